import type { GameServer, Session } from '#demo/server/GameServer';
import type { WebSocketLike } from '#engine/io/Socket';

/**
 * The client's socket, with the demo world's game server at its other end. Bytes are on their way until `carry`, so that a
 * cut loses some of them.
 */
export class Line implements WebSocketLike {
  binaryType = '';
  onopen: (() => void) | null = null;
  onmessage: ((event: { data: unknown }) => void) | null = null;
  onclose: (() => void) | null = null;
  onerror: ((error: unknown) => void) | null = null;
  isOpen = false;
  private listener: Line | null = null;
  private isOver = false;
  private readonly session: Session;
  private toClient: Uint8Array<ArrayBuffer>[] = [];
  private toServer: Uint8Array<ArrayBuffer>[] = [];

  constructor(server: GameServer) {
    this.session = server.accept((bytes) => {
      this.toClient.push(bytes);
      this.listener?.toClient.push(bytes);
    });
  }

  send(data: Uint8Array<ArrayBuffer>): void {
    if (this.isOpen) this.toServer.push(data.slice());
  }

  close(): void {
    this.isOpen = false;
    this.isOver = true;
    this.session.close();
  }

  /** What happens, the server tells a player once: the other line hears from now on what this one hears. */
  share(listener: Line): void {
    listener.session.close();
    this.listener = listener;
  }

  /** Lets everything arrive that has been sent. */
  carry(): void {
    if (this.isOver) return;
    if (!this.isOpen) {
      this.isOpen = true;
      this.onopen?.();
    }
    for (const request of this.toServer.splice(0)) this.session.receive(request);
    for (const answer of this.toClient.splice(0)) if (this.isOpen) this.onmessage?.({ data: answer.buffer });
  }

  /** The line breaks. Some requests still reach the server, and of its answers so many bytes the client. */
  cut(requests: number, bytes: number): void {
    if (!this.isOpen) return;
    for (const request of this.toServer.splice(0, requests)) this.session.receive(request);
    const answers = Buffer.concat(this.toClient).subarray(0, bytes);
    if (answers.length > 0) this.onmessage?.({ data: new Uint8Array(answers).buffer });
    this.close();
    this.onclose?.();
  }
}
