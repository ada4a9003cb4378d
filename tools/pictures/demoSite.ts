/*
 * Bundles the demo's sources in memory and serves them together with the demo server. The build's
 * output becomes a map from address to content, to which an HTML page is added for each page
 * script. The server asks this map for each path and gets null for what it doesn't hold.
 */
import path from 'node:path';
import type { Rolldown } from 'vite';
import type { ContentFile } from '../../demo/content/ContentStore.ts';
import { DemoServer } from '../../demo/server/DemoServer.ts';
import { pageOf } from '../../demo/server/demoPages.ts';
import { type ServedGame, serveClient } from '../../demo/server/serveClient.ts';
import { runBuild } from '../build/runBuild.ts';

const pages = ['demo/play/main.ts', 'demo/scenes/main.ts'];
/**
 * These are entries as well, so that each keeps an address under which a running page can import
 * it.
 */
const calledInPages = [
  ...['demo/play/beginFight.ts', 'demo/play/openings.ts', 'demo/play/posing.ts', 'demo/play/tabPages.ts'],
  'demo/showcase/showcase.page.ts',
];

const types: Readonly<Record<string, string>> = {
  '.ts': 'text/javascript',
  '.js': 'text/javascript',
  '.css': 'text/css',
};

/**
 * Serves the pages that pictures are taken of. Their sources are bundled first: to fetch thousands of them one by one would
 * take a minute each time.
 */
export async function startDemoSite(): Promise<ServedGame> {
  const demo = new DemoServer();
  // Neither needs the other's result, so they run side by side; serving starts when both are done.
  const [files] = await Promise.all([bundle(), demo.prepare()]);
  return serveClient(async (pathname) => files.get(pathname) ?? null, demo);
}

/** All files by their addresses: scripts keep those of their sources. */
async function bundle(): Promise<Map<string, ContentFile>> {
  // Strict signatures keep the exports of each entry as they are, because `callInPage` asks for
  // them by name.
  const { output } = (await runBuild([...pages, ...calledInPages], {
    write: false,
    minify: false,
    rolldownOptions: {
      preserveEntrySignatures: 'strict',
      output: { format: 'es', entryFileNames: '[name]' },
    },
  })) as Rolldown.RolldownOutput;
  const files = new Map<string, ContentFile>();
  for (const file of output) {
    const body = Buffer.from(file.type === 'chunk' ? file.code : file.source);
    // What has no ending from `types` is served as a font.
    files.set(`/${file.fileName}`, { body, type: types[path.extname(file.fileName)] ?? 'font/woff2' });
  }
  const style = [...files.keys()].find((name) => name.endsWith('.css'));
  for (const script of pages) {
    const page = pageOf(`/${script}`).replace('</head>', `<link rel="stylesheet" href="${style}" /></head>`);
    // The script `demo/play/main.ts` gets its page at `/demo/play/`.
    files.set(`/${path.dirname(script)}/`, { body: Buffer.from(page), type: 'text/html' });
  }
  return files;
}
