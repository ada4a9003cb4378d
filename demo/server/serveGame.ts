import { createReadStream, existsSync, readFileSync, statSync } from 'node:fs';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import path from 'node:path';
import { transformWithOxc } from 'vite';
import { buildClient, clientFolder, scriptFolder } from '../../tools/buildClient.ts';
import { contentRoot, DemoServer } from './DemoServer.ts';

const types: Readonly<Record<string, string>> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.css': 'text/css; charset=utf-8',
  '.woff2': 'font/woff2',
};

const channelScript = path.join(import.meta.dirname, '../channel/main.ts');

interface ServedGame {
  url: string;
  close(): void;
}

/**
 * Serves the client as players get it, together with the demo world. What is there from the last time is taken as it is.
 * Port 0 takes a free one.
 */
export async function serveGame(
  port: number,
  onPicture: (done: number, total: number) => void = () => {},
): Promise<ServedGame> {
  const demo = new DemoServer();
  await Promise.all([buildClient({ force: false }), demo.prepare()]);
  await demo.drawAtlases(onPicture);
  const answer = async (request: IncomingMessage, response: ServerResponse) => {
    const { pathname } = new URL(request.url ?? '/', 'http://localhost');
    if (await sendChannel(pathname, response)) return;
    if (sendClientFile(pathname, response) || (await demo.handle(request, response))) return;
    response.writeHead(404).end();
  };
  const server = createServer((request, response) => {
    answer(request, response).catch((error) => {
      console.error(`${request.url}:`, error);
      response.writeHead(500).end();
    });
  });
  server.on('upgrade', (request, socket, head) => demo.upgrade(request, socket, head));
  await new Promise<void>((resolve, reject) => {
    server.on('error', reject);
    server.listen(port, '127.0.0.1', resolve);
  });
  return {
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`,
    close() {
      demo.close();
      server.close();
      server.closeAllConnections();
    },
  };
}

/** The channel's own page holds the client, as a real one does, and brings a script for payments. */
async function sendChannel(pathname: string, response: ServerResponse): Promise<boolean> {
  if (pathname === '/') {
    const page = readFileSync(path.join(clientFolder, 'index.html'), 'utf8');
    response.writeHead(200, { 'Content-Type': types['.html'] });
    response.end(page.replace('</body>', '<script type="module" src="/channel.js"></script></body>'));
    return true;
  }
  if (pathname !== '/channel.js') return false;
  const { code } = await transformWithOxc(readFileSync(channelScript, 'utf8'), channelScript);
  response.writeHead(200, { 'Content-Type': types['.js'] });
  response.end(code);
  return true;
}

/** The page, and the scripts that lie among the other content. */
function sendClientFile(pathname: string, response: ServerResponse): boolean {
  const isContent = pathname.startsWith(contentRoot);
  const folder = isContent ? scriptFolder : clientFolder;
  const name = isContent ? pathname.slice(contentRoot.length) : pathname;
  const file = path.join(folder, name === '/' ? 'index.html' : name);
  const type = types[path.extname(file)];
  if (!type || !file.startsWith(folder) || !existsSync(file) || !statSync(file).isFile()) return false;
  response.writeHead(200, { 'Content-Type': type });
  createReadStream(file).pipe(response);
  return true;
}
