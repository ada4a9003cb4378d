import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';
import { gzipSync } from 'node:zlib';
import { type BuildOptions, build, loadEnv, type Rolldown } from 'vite';
import { writeMiniGame } from './miniGamePackage.ts';
import { buildScenes, packFile } from './scenes.ts';

const root = path.join(path.dirname(fileURLToPath(import.meta.url)), '..');

/** What players get: the page, and a folder of scripts for the content server. */
export const clientFolder = path.join(root, 'dist');
export const scriptFolder = path.join(clientFolder, 'bin');
/** What mini-game hosts get instead of the page. */
export const miniGameFolder = path.join(clientFolder, 'miniGame');

/** What holds for every script of the client. */
export const buildOptions = {
  target: 'es2022',
  modulePreload: false,
  assetsInlineLimit: 0,
  cssCodeSplit: false,
  reportCompressedSize: false,
  chunkSizeWarningLimit: Number.POSITIVE_INFINITY,
  // Class names are data: guides, music and the back bar find screens by them.
  rolldownOptions: { output: { keepNames: true } },
} satisfies BuildOptions;

interface Script {
  /** Its place below the script folder. */
  file: string;
  entry: string;
  /** The engine has a script of its own, and all others share it. */
  hasEngine?: boolean;
}

const settings = loadEnv('production', root);

/** Loaded at once, in this order. */
const firstScripts: readonly Script[] = [
  { file: 'vela.ss.js', entry: 'src/boot/scripts/engine.ts', hasEngine: true },
  { file: 'js/preload.ss.js', entry: 'src/boot/scripts/preload.ts' },
];
/** Loaded while the player logs in. */
const nextScripts: readonly Script[] = [{ file: 'js/bundle.ss.js', entry: 'src/client.ts' }];
/** Mini-games begin with it: their packages bring all scripts along. */
const packageScripts: readonly Script[] = [
  { file: 'miniGame.js', entry: 'src/boot/scripts/miniGame.ts', hasEngine: true },
];

/** More to load before the game begins would keep players waiting. */
const largestStart = 1200 * 1024;

/** Builds the client unless it is there already, made from the same sources. */
export async function buildClient({ force = true } = {}): Promise<void> {
  await buildScenes();
  const sources = sourcesDigest();
  const stateFile = path.join(clientFolder, 'sources.txt');
  if (!force && existsSync(stateFile) && readFileSync(stateFile, 'utf8') === sources) return;
  rmSync(clientFolder, { recursive: true, force: true });
  const [first, next, entry] = await Promise.all([firstScripts, nextScripts, packageScripts].map(buildAll));
  await writePage(first.map(stamped), next.map(stamped));
  writeMiniGame(miniGameFolder, {
    entry: placeOf(entry[0]!),
    scripts: [...first, ...next].map(placeOf),
    scenes: packFile,
  });
  reportSizes([...first, ...next]);
  writeFileSync(stateFile, sources);
}

interface Built {
  file: string;
  body: Buffer;
}

const placeOf = ({ file }: Built) => path.join(scriptFolder, file);

/** The address carries the digest: the shell runs nothing else than what was built. */
const stamped = ({ file, body }: Built) => `${file}?v=${createHash('md5').update(body).digest('hex')}`;

async function buildAll(scripts: readonly Script[]): Promise<Built[]> {
  return Promise.all(
    scripts.map(async (script) => {
      await buildScript(script);
      return { file: script.file, body: readFileSync(path.join(scriptFolder, script.file)) };
    }),
  );
}

const engineImport = /^#(engine|scene)\//;

/** `#engine/ui/Label` and `#scene/classes` are modules of the engine's script. */
function placeInEngine(id: string): string {
  return `vela[${JSON.stringify(id.replace(/^#engine\//, '').replace(/^#scene\//, 'scene/'))}]`;
}

function buildScript({ file, entry, hasEngine = false }: Script): Promise<unknown> {
  return runBuild(entry, {
    outDir: scriptFolder,
    emptyOutDir: false,
    rolldownOptions: {
      external: hasEngine ? undefined : (id) => engineImport.test(id),
      output: { entryFileNames: file, globals: placeInEngine, assetFileNames: '[name]-[hash][extname]' },
    },
  });
}

/** One script that runs at once, without modules of its own. */
function runBuild(entry: string, { rolldownOptions, ...options }: BuildOptions, define = {}): Promise<unknown> {
  const { output, ...rest } = rolldownOptions ?? {};
  return build({
    root,
    configFile: false,
    logLevel: 'error',
    base: './',
    publicDir: false,
    define,
    build: {
      ...buildOptions,
      ...options,
      rolldownOptions: {
        ...rest,
        input: path.join(root, entry),
        output: { ...buildOptions.rolldownOptions.output, ...output, format: 'iife' } as Rolldown.OutputOptions,
      },
    },
  });
}

/** Puts shell and start into the page itself: one request less before the first script comes. */
async function writePage(first: string[], next: string[]): Promise<void> {
  const result = await runBuild(
    'src/boot/scripts/page.ts',
    { write: false },
    { startScripts: JSON.stringify({ first, next }) },
  );
  const [{ code }] = (result as Rolldown.RolldownOutput).output;
  const source = readFileSync(path.join(root, 'index.html'), 'utf8');
  const start = [...linksTo(first), `<script>${code.trim()}</script>`].join('\n    ');
  writeFileSync(
    path.join(clientFolder, 'index.html'),
    source.replace(/<script type="module".*<\/script>/, () => start),
  );
}

/** The shell runs one script after the other, but they may come side by side. The fonts have to be known before. */
function linksTo(scripts: string[]): string[] {
  const { VITE_CONTENT_URL: folder } = settings;
  const styles = readdirSync(scriptFolder).filter((file) => file.endsWith('.css'));
  return [
    ...scripts.map((file) => `<link rel="preload" as="fetch" crossorigin href="${folder}${file}" />`),
    ...styles.map((file) => `<link rel="stylesheet" href="${folder}${file}" />`),
  ];
}

function reportSizes(scripts: Built[]): void {
  const sizes = scripts.map(({ file, body }) => ({ file, bytes: gzipSync(body).length }));
  const total = sizes.reduce((sum, { bytes }) => sum + bytes, 0);
  const line = (name: string, bytes: number) => `${name.padEnd(20)}${String(Math.ceil(bytes / 1024)).padStart(5)} kB`;
  console.log([...sizes.map(({ file, bytes }) => line(file, bytes)), line('together, gzipped', total)].join('\n'));
  if (total > largestStart) console.warn(`That is more than players should wait for: ${largestStart / 1024} kB`);
}

/** Changes when anything does that the client is made from. */
function sourcesDigest(): string {
  const hash = createHash('sha1');
  for (const folder of ['src', 'tools']) {
    const files = readdirSync(path.join(root, folder), { recursive: true, encoding: 'utf8' }).sort();
    for (const file of files.filter((name) => /\.tsx?$/.test(name) && !name.includes('.test.'))) {
      hash.update(file).update(readFileSync(path.join(root, folder, file)));
    }
  }
  for (const file of ['index.html', 'package-lock.json']) hash.update(readFileSync(path.join(root, file)));
  return hash.update(JSON.stringify(settings)).digest('hex');
}
