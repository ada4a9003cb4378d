import { readFileSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import type { IncomingHttpHeaders } from 'node:http';
import path from 'node:path';
import { transformWithOxc } from 'vite';
import { buildClient, clientFolder, scriptFolder } from '../../tools/build/buildClient.ts';
import type { ContentFile } from '../content/ContentStore.ts';
import { smallestForm } from '../content/forms.ts';
import { contentRoot, DemoServer } from './DemoServer.ts';
import { type ServedGame, serveClient } from './serveClient.ts';

const types: Readonly<Record<string, string>> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.css': 'text/css; charset=utf-8',
  '.woff2': 'font/woff2',
};

const channelScript = path.join(import.meta.dirname, '../channel/main.ts');

/**
 * Serves the built client, as players get it, and the demo world. Files from the last time are used again. Port 0 takes
 * a free port.
 */
export async function serveGame(
  port: number,
  onPicture: (done: number, total: number) => void = () => {},
): Promise<ServedGame> {
  const demo = new DemoServer();
  await buildClient({ force: false });
  await demo.prepare(path.join(scriptFolder, 'res/ui.json'));
  await demo.drawAtlases(onPicture);
  const fileAt = async (pathname: string, headers: IncomingHttpHeaders) =>
    (await channelFile(pathname)) ?? clientFile(pathname, headers);
  return serveClient(fileAt, demo, port);
}

/** The page of the channel, which holds the client as a real one does, and the script for its payments. */
async function channelFile(pathname: string): Promise<ContentFile | null> {
  if (pathname === '/') {
    const page = readFileSync(path.join(clientFolder, 'index.html'), 'utf8');
    const body = page.replace('</body>', '<script type="module" src="/channel.js"></script></body>');
    return { body: Buffer.from(body), type: types['.html'] };
  }
  if (pathname !== '/channel.js') return null;
  const { code } = await transformWithOxc(readFileSync(channelScript, 'utf8'), channelScript);
  return { body: Buffer.from(code), type: types['.js'] };
}

/** The client's scripts, which lie among the other content. */
async function clientFile(pathname: string, headers: IncomingHttpHeaders): Promise<ContentFile | null> {
  const file = path.join(scriptFolder, pathname.slice(contentRoot.length));
  const type = types[path.extname(file)];
  if (!type || !pathname.startsWith(contentRoot) || !file.startsWith(scriptFolder)) return null;
  const form = await smallestForm(headers, (ending) => readFile(file + ending).catch(() => undefined));
  return form ? { ...form, type } : null;
}
