import { existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { loadEnv, type Rolldown } from 'vite';
import { firstWords } from '../../demo/server/endpoints.ts';
import { enginePlace } from '../../src/boot/scripts/enginePlace.ts';
import { buildScenes, packFile } from '../generate/scenes.ts';
import { packedForms } from '../packedForms.ts';
import { root } from '../root.ts';
import { embedFirstFonts } from './firstFonts.ts';
import { type Built, buildMainScript, stamped } from './mainScript.ts';
import { writeMiniGame } from './miniGamePackage.ts';
import { isOfEngine, runBuild } from './runBuild.ts';
import { sourcesDigest } from './sourcesDigest.ts';

/** What players get: the page, and a folder of scripts for the content server. */
export const clientFolder = path.join(root, 'dist');
export const scriptFolder = path.join(clientFolder, 'bin');
/** What mini-game hosts get instead of the page. */
const miniGameFolder = path.join(clientFolder, 'miniGame');

interface Script {
  /** Its place below the folder that it is built for. */
  file: string;
  entry: string;
  /** The engine has a script of its own, and all others share it. */
  hasEngine?: boolean;
  /** What it imports, but gets in another way. */
  leavesOut?: RegExp;
}

const settings = loadEnv('production', root);

/** Loaded at once, in this order. */
const firstScripts: readonly Script[] = [
  { file: 'vela.ss.js', entry: 'src/boot/scripts/engine.ts', hasEngine: true },
  { file: 'js/preload.ss.js', entry: 'src/boot/scripts/preload.ts' },
];
/**
 * Mini-games begin with the first one. Their hosts load no more than the package, so the second has all late scripts in it,
 * but for the largest: that one is a part of its own.
 */
const packageScripts: readonly Script[] = [
  { file: 'game.js', entry: 'src/boot/scripts/miniGame.ts', hasEngine: true },
  { file: 'core/bundle.ss.js', entry: 'src/client.ts', leavesOut: /model3d\/shows\.ts$/ },
  { file: 'shows/game.js', entry: 'src/boot/scripts/shows.ts' },
];

/** More to load before the game begins would keep players waiting. */
const largestStart = 960 * 1024;

/** Builds the client unless it is there already, made from the same sources. */
export async function buildClient({ force = true } = {}): Promise<void> {
  await buildScenes();
  const page = readFileSync(path.join(root, 'index.html'));
  const sources = sourcesDigest(['src'], page, JSON.stringify(settings), firstWords);
  const stateFile = path.join(clientFolder, 'sources.txt');
  if (!force && existsSync(stateFile) && readFileSync(stateFile, 'utf8') === sources) return;
  console.log('Building the client');
  rmSync(clientFolder, { recursive: true, force: true });
  const [first, { main, late }] = await Promise.all([
    buildAll(firstScripts, scriptFolder),
    buildMainScript(scriptFolder),
    buildAll(packageScripts, miniGameFolder),
  ]);
  await embedFirstFonts(
    scriptFolder,
    first.map(({ body }) => body),
  );
  await writePage(first.map(stamped), [stamped(main)]);
  writeMiniGame(miniGameFolder, {
    scripts: first.map(({ file }) => path.join(scriptFolder, file)),
    main: 'bundle.ss.js',
    scenes: packFile,
  });
  await packTexts(clientFolder, ['index.html']);
  await packTexts(scriptFolder, readdirSync(scriptFolder, { recursive: true, encoding: 'utf8' }));
  checkSizes([...first, main], late);
  writeFileSync(stateFile, sources);
}

function buildAll(scripts: readonly Script[], folder: string): Promise<Built[]> {
  return Promise.all(
    scripts.map(async (script) => {
      await buildScript(script, folder);
      return { file: script.file, body: readFileSync(path.join(folder, script.file)) };
    }),
  );
}

function buildScript({ file, entry, hasEngine = false, leavesOut }: Script, folder: string): Promise<unknown> {
  return runBuild(entry, {
    outDir: folder,
    emptyOutDir: false,
    rolldownOptions: {
      external: hasEngine ? undefined : isOfEngine,
      plugins: leavesOut && [{ name: 'leave-out', load: { filter: { id: leavesOut }, handler: () => 'export {}' } }],
      output: {
        entryFileNames: file,
        globals: (id) => `vela[${JSON.stringify(enginePlace(id))}]`,
        assetFileNames: '[name]-[hash][extname]',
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

/** Puts packed forms beside the files, for servers that send them instead. */
async function packTexts(folder: string, names: readonly string[]): Promise<void> {
  const texts = names.filter((name) => /\.(html|js|json|css)$/.test(name)).map((name) => path.join(folder, name));
  await Promise.all(
    texts.map(async (file) => {
      const packed = await packedForms(file, readFileSync(file));
      for (const [name, body] of Object.entries(packed)) writeFileSync(name, body);
    }),
  );
}

function checkSizes(start: Built[], late: Built[]): void {
  const sizeOnLine = ({ file, body }: Built) =>
    statSync(path.join(scriptFolder, `${file}.br`), { throwIfNoEntry: false })?.size ?? body.length;
  const sizeOf = (scripts: Built[]) => scripts.reduce((sum, script) => sum + sizeOnLine(script), 0);
  const report = (name: string, scripts: Built[]) =>
    console.log(`${name.padEnd(20)}${String(Math.ceil(sizeOf(scripts) / 1024)).padStart(5)} kB`);
  for (const script of start) report(script.file, [script]);
  report('together, packed', start);
  report('late, in parts', late);
  if (sizeOf(start) <= largestStart) return;
  throw new Error(
    `The start is larger than ${largestStart / 1024} kB: what few players open can come late (lateDialogs)`,
  );
}
