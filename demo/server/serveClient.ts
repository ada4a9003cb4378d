import { createServer, type IncomingHttpHeaders, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { ContentFile } from '../content/ContentStore.ts';
import type { DemoServer } from './DemoServer.ts';
import { send } from './send.ts';

type FileAt = (pathname: string, headers: IncomingHttpHeaders) => Promise<ContentFile | null>;

export interface ServedGame {
  url: string;
  close(): void;
}

/** Serves the files of a client, and the demo world for all other addresses. Port 0 takes a free port. */
export async function serveClient(fileAt: FileAt, demo: DemoServer, port = 0): Promise<ServedGame> {
  const answer = async (request: IncomingMessage, response: ServerResponse) => {
    const { pathname } = new URL(request.url ?? '/', 'http://localhost');
    const file = await fileAt(pathname, request.headers);
    if (file) send(request, response, file);
    else if (!(await demo.handle(request, response))) response.writeHead(404).end();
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
