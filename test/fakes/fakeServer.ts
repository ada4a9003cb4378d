import { onTestFinished } from 'vitest';
import { BaseController } from '#core/BaseController';
import { DispatchManager } from '#core/DispatchManager';
import { LayerManager } from '#core/LayerManager';
import type { ControllerClass } from '#core/ModuleController';
import { Connection } from '#core/net/Connection';
import { commandOf, type Message } from '#core/net/codec';
import { m_system_heartbeat_toc, m_system_heartbeat_tos } from '#core/net/connectionMessages';
import { frameOf, readRequest } from '#core/net/serverFrames';
import { engine } from '#engine/Engine';
import type { WebSocketLike } from '#engine/io/Socket';
import { host } from '#engine/platform/host';
// Makes all messages known, to the client as well.
import '#modules/SocketCommand';

export type ChangeMessage = (message: Message) => Message;
interface OnTheWay {
  /** When it arrives, in ms. */
  readonly due: number;
  readonly frame: Uint8Array<ArrayBuffer>;
}

type Answering<Request> = (request: Request) => Message | Message[] | undefined;

/**
 * A game server inside the test. It speaks real bytes through the same codecs as the client. What it says unasked
 * arrives at once, an answer with the next frame, and a request that the test didn't foresee is an error.
 */
export class FakeServer {
  /** What the client sent, oldest first, without heartbeats. */
  readonly requests: Message[] = [];
  readonly serials: number[] = [];
  /** The counters of the heartbeats. */
  readonly heartbeats: number[] = [];
  /** When the client called, in ms. */
  readonly calls: number[] = [];
  onCall: 'open' | 'openAndClose' | 'refuse' | 'ignore' = 'open';
  /**
   * How the bytes of the server reach the client: a frame, a byte, or everything that waits in one message. In pieces, each
   * frame breaks off wherever the client may have to wait: within its length, its head and its content.
   */
  delivery: 'frames' | 'pieces' | 'bytes' | 'together' = 'pieces';
  answersHeartbeat = true;
  /** Days that the player has stayed, which no test waits for. */
  daysPassed = 0;
  /** How long answers are held back. */
  delayMs = 0;
  /** The line is dead, and nobody knows it yet: what the client has sent since, without heartbeats. */
  lost: Message[] | null = null;
  /** Leaves requests without an answer that the test didn't foresee. */
  isSilent = false;
  /** What it says once the answers of a frame are on their way. */
  lastWords: () => Message[] = () => [];
  /** What becomes of its messages on their way. */
  change: ChangeMessage = (message) => message;
  /** How many bytes the client has got. */
  bytesSent = 0;
  /** The client's latest call. */
  link: FakeLink | null = null;

  private readonly answers = new Map<unknown, Answering<never>>();
  private readonly waiting: OnTheWay[] = [];
  private readonly openSocket = host.adapter.openSocket;
  private bytesUntilCut = Number.POSITIVE_INFINITY;

  constructor() {
    Connection.reset();
    host.adapter.openSocket = () => this.takeCall();
    this.answer(m_system_heartbeat_tos, ({ time }) =>
      this.answersHeartbeat ? new m_system_heartbeat_toc({ time, server_time: this.seconds }) : undefined,
    );
  }

  /** Goes home: the next test starts without a connection. */
  close(): void {
    Connection.reset();
    engine.timer.clearAll(this);
    host.adapter.openSocket = this.openSocket;
  }

  get now(): number {
    return engine.clock.now();
  }

  /** What its own clock shows. */
  get seconds(): number {
    return Math.floor(this.now / 1000) + this.daysPassed * 86_400;
  }

  get isConnected(): boolean {
    return this.link?.isOpen ?? false;
  }

  /** Connects the client and lets it in, without the login's messages. */
  letIn(): Connection {
    // The wait overlay needs its layer as soon as any feature has brought it.
    LayerManager.init();
    Connection.instance.connect('ws://game.test');
    this.settleCall();
    Connection.instance.authSuccess();
    return Connection.instance;
  }

  answer<Request extends Message>(request: new () => Request, answering: Answering<Request>): void {
    this.answers.set(request, answering);
  }

  push(...messages: Message[]): void {
    this.deliver(messages.map((message) => frameOf(this.change(message))));
  }

  deliver(frames: Uint8Array<ArrayBuffer>[]): void {
    for (const piece of this.cutToPieces(frames)) {
      if (!this.link?.isOpen) return;
      const data = piece.slice(0, this.bytesUntilCut);
      this.bytesUntilCut -= data.length;
      this.bytesSent += data.length;
      if (data.length > 0) this.link.onmessage?.({ data: data.buffer });
      if (this.bytesUntilCut <= 0) this.cut();
    }
  }

  /** The line breaks. */
  cut(): void {
    this.bytesUntilCut = Number.POSITIVE_INFINITY;
    this.loseAnswers();
    engine.timer.clear(this, this.settleCall);
    this.link?.end();
  }

  /** What is on its way never arrives. */
  loseAnswers(): void {
    this.lastWords();
    this.waiting.length = 0;
  }

  /** The line breaks once the client has got that many more bytes. */
  cutAfter(bytes: number): void {
    this.bytesUntilCut = bytes;
  }

  /** What it has said last of each kind from now on, by the numbers of the messages. */
  rememberLatest(): Map<number, Message> {
    const latest = new Map<number, Message>();
    this.change = (message) => {
      latest.set(commandOf(message), message);
      return message;
    };
    return latest;
  }

  /** What the client has sent of a kind, oldest first. */
  sent<Request extends Message>(type: new () => Request): Request[] {
    return this.requests.filter((request): request is Request => request instanceof type);
  }

  receive(data: Uint8Array<ArrayBuffer>): void {
    const { serial, commandId, request } = readRequest(data);
    if (this.lost) {
      if (request && !(request instanceof m_system_heartbeat_tos)) this.lost.push(request);
      return;
    }
    const answering = this.answers.get(request?.constructor);
    if (!answering && this.isSilent) return;
    if (!request || !answering) {
      throw new Error(`The test didn't foresee the request ${request?.constructor.name ?? commandId}`);
    }
    if (request instanceof m_system_heartbeat_tos) this.heartbeats.push(request.time);
    else this.requests.push(request);
    this.serials.push(serial);
    const answers = [answering(request as never) ?? []].flat();
    const due = this.now + this.delayMs;
    this.waiting.push(...answers.map((answer) => ({ due, frame: frameOf(this.change(answer)) })));
    this.setOut();
  }

  /** Answers come a frame later at the soonest. */
  private setOut(): void {
    if (this.held === 0) return;
    const ms = Math.min(...this.waiting.map(({ due }) => due)) - this.now;
    if (ms > 0) engine.timer.once(ms, this, this.deliverDue);
    else engine.timer.frameOnce(1, this, this.deliverDue);
  }

  /** Nothing overtakes what was sent before it. */
  private deliverDue(): void {
    this.bring(this.waiting.findLastIndex(({ due }) => due <= this.now) + 1);
    this.setOut();
  }

  private bring(count: number): void {
    const frames = this.waiting.splice(0, count).map(({ frame }) => frame);
    const more = this.lastWords().map((message) => frameOf(this.change(message)));
    this.deliver([...frames, ...more]);
  }

  /** How many messages are on their way. */
  get held(): number {
    return this.waiting.length;
  }

  /** Brings now what would come later, as there is always a heartbeat: all of it, or so many messages. */
  finish(count = this.held): void {
    if (count === this.held) engine.timer.clear(this, this.deliverDue);
    this.bring(count);
  }

  private cutToPieces(frames: Uint8Array<ArrayBuffer>[]): Uint8Array<ArrayBuffer>[] {
    if (this.delivery === 'frames') return frames;
    if (this.delivery === 'pieces') return frames.flatMap(brokenUp);
    const bytes = frames.flatMap((frame) => [...frame]);
    return this.delivery === 'together' ? [new Uint8Array(bytes)] : bytes.map((byte) => new Uint8Array([byte]));
  }

  private takeCall(): WebSocketLike {
    this.calls.push(this.now);
    this.link = new FakeLink(this);
    engine.timer.frameOnce(1, this, this.settleCall);
    return this.link;
  }

  private settleCall(): void {
    engine.timer.clear(this, this.settleCall);
    const { link, onCall } = this;
    if (!link || onCall === 'ignore') return;
    if (onCall !== 'refuse') link.begin();
    if (onCall !== 'open') link.end();
  }
}

/** A request as people read it, with its name. */
export const described = (request: Message) => `${request.constructor.name} ${JSON.stringify(request)}`;

/** Within the length, within the rest of the head, and before the last byte. */
const breaks = [2, 7, -1];

const brokenUp = (frame: Uint8Array<ArrayBuffer>) =>
  [0, ...breaks].map((start, index) => frame.slice(start, breaks[index] ?? frame.length));

/**
 * Starts the controllers of the features under test, the player being in the game already. The server goes home with
 * the end of the test.
 *
 *     const server = startWithFakeServer(ArenaController);
 *     server.push(new m_arena_list_toc({ my_rank: 9 }));
 */
export function startWithFakeServer(...types: ControllerClass[]): FakeServer {
  const server = new FakeServer();
  BaseController.init();
  const controllers = types.map((type) => new type());
  onTestFinished(() => {
    for (const controller of controllers) DispatchManager.removeEventListenerAllCaller(controller);
    server.close();
  });
  server.letIn();
  return server;
}

class FakeLink implements WebSocketLike {
  binaryType = '';
  onopen: (() => void) | null = null;
  onmessage: ((event: { data: unknown }) => void) | null = null;
  onclose: (() => void) | null = null;
  onerror: ((error: unknown) => void) | null = null;
  isOpen = false;
  private readonly server: FakeServer;

  constructor(server: FakeServer) {
    this.server = server;
  }

  begin(): void {
    this.isOpen = true;
    this.onopen?.();
  }

  end(): void {
    if (!this.isOpen) this.onerror?.(new Error('no answer'));
    this.isOpen = false;
    this.onclose?.();
  }

  send(data: Uint8Array<ArrayBuffer>): void {
    if (this.isOpen) this.server.receive(data.slice());
  }

  close(): void {
    this.isOpen = false;
  }
}
