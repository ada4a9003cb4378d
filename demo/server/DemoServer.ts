import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer } from 'ws';
import { features } from '../world/features.ts';
import { fromAfar } from './distance.ts';
import { answerEndpoint } from './endpoints.ts';
import { GameContent } from './GameContent.ts';
import { GameServer } from './GameServer.ts';
import { Presence } from './presence.ts';
import { send } from './send.ts';
import { World } from './World.ts';

/** The files of the content server lie below this path. The addresses of the other servers lie beside it. */
export const contentRoot = '/content/';

/**
 * All servers that the client needs, in one: the content, the addresses for updates and logins, and the game server.
 */
export class DemoServer {
  private readonly world = new World(features);
  private readonly content = new GameContent(this.world);
  private readonly game = new GameServer(this.world);
  private readonly presence = new Presence();
  private readonly sockets = new WebSocketServer({ noServer: true });

  /** `clientScenes` is the pack of scenes that a built client brings. */
  prepare(clientScenes?: string): Promise<void> {
    return this.content.prepare(clientScenes);
  }

  /** Makes the files that the client needs at its start, unless they are there from the last time. */
  drawAtlases(onProgress: (done: number, total: number) => void): Promise<void> {
    return this.content.drawAtlases(onProgress);
  }

  /** Answers a request. Returns false if it isn't meant for one of these servers. */
  async handle(request: IncomingMessage, response: ServerResponse): Promise<boolean> {
    const url = new URL(request.url ?? '/', `http://${request.headers.host}`);
    const file = url.pathname.startsWith(contentRoot)
      ? await this.content.get(decodeURIComponent(url.pathname.slice(contentRoot.length)), request.headers)
      : answerEndpoint(url);
    if (!file) return false;
    send(request, response, file);
    return true;
  }

  /** Accepts game clients, whatever path they call. */
  upgrade(request: IncomingMessage, socket: Duplex, head: Buffer): void {
    this.sockets.handleUpgrade(request, socket, head, (client) => {
      const session = this.game.accept((bytes) => client.send(bytes));
      const line = { session, hangUp: () => client.close() };
      const later = fromAfar();
      const hear = (data: Buffer) => {
        session.receive(new Uint8Array(data));
        this.presence.keep(line);
      };
      const end = () => {
        session.close();
        this.presence.end(session);
      };
      client.on('message', (data: Buffer) => later(() => hear(data)));
      client.on('close', () => later(end));
    });
  }

  close(): void {
    for (const client of this.sockets.clients) client.terminate();
    this.sockets.close();
    this.content.close();
  }
}
