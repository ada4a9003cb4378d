import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer } from 'ws';
import { features } from '../world/features.ts';
import { fromAfar } from './distance.ts';
import { answerEndpoint } from './endpoints.ts';
import { GameContent } from './GameContent.ts';
import { GameServer } from './GameServer.ts';
import { send } from './send.ts';
import { World } from './World.ts';

/** Below this path lie the content server's files; the other servers' addresses stand beside it. */
export const contentRoot = '/content/';

/** All servers that the client is given, in one: content, endpoints and the game server. */
export class DemoServer {
  private readonly world = new World(features);
  private readonly content = new GameContent(this.world);
  private readonly game = new GameServer(this.world);
  private readonly sockets = new WebSocketServer({ noServer: true });

  /** A built client brings its own pack of scenes. */
  prepare(clientScenes?: string): Promise<void> {
    return this.content.prepare(clientScenes);
  }

  /** Draws what the client wants at its start; a second start takes what is there. */
  drawAtlases(onProgress: (done: number, total: number) => void): Promise<void> {
    return this.content.drawAtlases(onProgress);
  }

  /** Answers whether the request was one of these servers'. */
  async handle(request: IncomingMessage, response: ServerResponse): Promise<boolean> {
    const url = new URL(request.url ?? '/', `http://${request.headers.host}`);
    const file = url.pathname.startsWith(contentRoot)
      ? await this.content.get(decodeURIComponent(url.pathname.slice(contentRoot.length)), request.headers)
      : answerEndpoint(url);
    if (!file) return false;
    send(request, response, file);
    return true;
  }

  /** Takes game clients, whatever path they call. */
  upgrade(request: IncomingMessage, socket: Duplex, head: Buffer): void {
    this.sockets.handleUpgrade(request, socket, head, (client) => {
      const session = this.game.accept((bytes) => client.send(bytes));
      const later = fromAfar();
      client.on('message', (data: Buffer) => later(() => session.receive(new Uint8Array(data))));
      client.on('close', () => later(() => session.close()));
    });
  }

  close(): void {
    for (const client of this.sockets.clients) client.terminate();
    this.sockets.close();
    this.content.close();
  }
}
