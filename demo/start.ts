/**
 * Starts the whole game on this machine: builds the client as players get it, draws its pictures, and serves both with
 * the demo world. What is there from the last time is taken as it is.
 */
import { createReadStream, existsSync, statSync } from 'node:fs';
import { createServer, type ServerResponse } from 'node:http';
import path from 'node:path';
import { buildClient, clientFolder, scriptFolder } from '../tools/buildClient.ts';
import { contentRoot, DemoServer } from './server/DemoServer.ts';

const port = Number(process.env.PORT ?? 8080);

const types: Readonly<Record<string, string>> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.woff2': 'font/woff2',
};

const demo = new DemoServer();
await Promise.all([buildClient({ force: false }), demo.prepare()]);
await demo.drawAtlases(showProgress);

const server = createServer(async (request, response) => {
  const { pathname } = new URL(request.url ?? '/', 'http://localhost');
  if (sendClientFile(pathname, response) || (await demo.handle(request, response))) return;
  response.writeHead(404).end();
});
server.on('upgrade', (request, socket, head) => demo.upgrade(request, socket, head));
server.on('error', (error: NodeJS.ErrnoException) => {
  if (error.code !== 'EADDRINUSE') throw error;
  console.error(`Port ${port} is in use. Another one: PORT=${port + 1} npm start`);
  process.exit(1);
});
server.listen(port, '127.0.0.1', () => console.log(`The game runs at http://127.0.0.1:${port}/`));

/** The page, and the scripts that lie among the other content. */
function sendClientFile(pathname: string, response: ServerResponse): boolean {
  const isContent = pathname.startsWith(contentRoot);
  const folder = isContent ? scriptFolder : clientFolder;
  const file = path.join(
    folder,
    isContent ? pathname.slice(contentRoot.length) : pathname,
    pathname === '/' ? 'index.html' : '',
  );
  const type = types[path.extname(file)];
  if (!type || !file.startsWith(folder) || !existsSync(file) || !statSync(file).isFile()) return false;
  response.writeHead(200, { 'Content-Type': type });
  createReadStream(file).pipe(response);
  return true;
}

function showProgress(done: number, total: number): void {
  if (!process.stdout.isTTY && done < total) return;
  process.stdout.write(`\rPictures: ${done} of ${total}${done === total ? '\n' : ''}`);
}
