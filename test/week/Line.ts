import { readRequest } from '#core/net/serverFrames';
import type { GameServer, Session } from '#demo/server/GameServer';
import type { WebSocketLike } from '#engine/io/Socket';
import { m_payment_confirm_tos } from '#modules/shop/payment/paymentMessages';

interface OnItsWay {
  readonly bytes: Uint8Array<ArrayBuffer>;
  /** When it gets there, in ms. */
  readonly due: number;
  /** What the player has spent, and hears of with this. */
  spent: string;
}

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
  /** How long answers take. */
  delayMs = 0;
  /** Whether everything gets lost without a word. */
  isSilent = false;
  private listener: Line | null = null;
  private isListening = false;
  private isOver = false;
  private readonly session: Session;
  private readonly onPaidTwice: (request: string) => void;
  private readonly unheard = new Set<string>();
  private toClient: OnItsWay[] = [];
  private toServer: Uint8Array<ArrayBuffer>[] = [];

  constructor(server: GameServer, onPaidTwice: (request: string) => void) {
    this.onPaidTwice = onPaidTwice;
    this.session = server.accept((bytes) => {
      this.post(bytes);
      this.listener?.post(bytes);
    });
  }

  private post(bytes: Uint8Array<ArrayBuffer>): void {
    const due = Math.max(Date.now() + this.delayMs, this.toClient.at(-1)?.due ?? 0);
    if (!this.isSilent) this.toClient.push({ bytes, due, spent: '' });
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
    listener.isListening = true;
    this.listener = listener;
  }

  private receive(data: Uint8Array<ArrayBuffer>): void {
    if (this.isSilent) return;
    const { request } = readRequest(data);
    // Both have heard of the order, but the player pays for it only once.
    if (this.isListening && request instanceof m_payment_confirm_tos) return;
    const spent = request?.isSpending() ? `${request.constructor.name} ${JSON.stringify(request)}` : '';
    if (this.unheard.has(spent)) this.onPaidTwice(spent);
    const before = this.toClient.length;
    this.session.receive(data);
    if (!spent || this.toClient.length === before) return;
    this.unheard.add(spent);
    this.toClient.at(-1)!.spent = spent;
  }

  /** Lets everything arrive that is due. */
  carry(): void {
    if (this.isOver) return;
    if (!this.isOpen) {
      this.isOpen = true;
      this.onopen?.();
    }
    for (const request of this.toServer.splice(0)) this.receive(request);
    const late = this.toClient.findIndex(({ due }) => due > Date.now());
    for (const { bytes, spent } of this.toClient.splice(0, late < 0 ? this.toClient.length : late)) {
      this.unheard.delete(spent);
      if (this.isOpen) this.onmessage?.({ data: bytes.buffer });
    }
  }

  /** The line breaks. Some requests still reach the server, and of its answers so many bytes the client. */
  cut(requests: number, bytes: number): void {
    if (!this.isOpen) return;
    for (const request of this.toServer.splice(0, requests)) this.receive(request);
    const answers = Buffer.concat(this.toClient.map((one) => one.bytes)).subarray(0, bytes);
    if (answers.length > 0) this.onmessage?.({ data: new Uint8Array(answers).buffer });
    this.close();
    this.onclose?.();
  }
}
