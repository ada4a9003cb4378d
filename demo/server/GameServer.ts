import type { Message } from '#core/net/codec';
import { m_login_auth_tos, m_system_heartbeat_toc, m_system_heartbeat_tos } from '#core/net/connectionMessages';
import { frameOf, readRequest } from '#core/net/serverFrames';
import { guarded } from '#engine/core/faults';
// Registers all messages.
import '#modules/SocketCommand';
import { now } from '../world/time.ts';
import { type Answers, messagesIn, type Player, type World } from './World.ts';

/** Messages of this size or more are sent compressed, so that the client's way to unpack them is used as well. */
const compressedFrom = 4096;

/**
 * Speaks the game's protocol for the demo world. It has no sockets of its own: bytes come in and go out by function
 * calls.
 */
export class GameServer {
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
  }

  /** Begins the session of a client. `send` passes bytes on to it. */
  accept(send: (bytes: Uint8Array<ArrayBuffer>) => void): Session {
    return new Session(this.world, send);
  }
}

/** The connection of one client. */
export class Session {
  player: Player | null = null;
  private readonly world: World;
  private readonly send: (bytes: Uint8Array<ArrayBuffer>) => void;
  private readonly timers: NodeJS.Timeout[] = [];

  constructor(world: World, send: (bytes: Uint8Array<ArrayBuffer>) => void) {
    this.world = world;
    this.send = send;
  }

  /** Handles a message from the client. If it fails, the connection and the server go on. */
  receive(data: ArrayBuffer | Uint8Array<ArrayBuffer>): void {
    guarded(() => this.take(data));
  }

  private take(data: ArrayBuffer | Uint8Array<ArrayBuffer>): void {
    const { commandId, request } = readRequest(data);
    if (!request) {
      console.warn(`Game server: unknown command ${commandId}`);
      return;
    }
    if (request instanceof m_system_heartbeat_tos) {
      this.push(new m_system_heartbeat_toc({ time: request.time, server_time: now() }));
      if (this.player) this.player.heardAt = now();
      return;
    }
    if (request instanceof m_login_auth_tos) this.player = this.world.playerOf(request.account_name);
    if (!this.player) {
      console.warn(`Game server: ${request.constructor.name} before the login`);
      return;
    }
    const answering = this.world.answering(request);
    if (answering) this.pushAll(answering(request, this.player, this));
    else console.warn(`Game server: nobody answers ${request.constructor.name}`);
  }

  /** Sends what the features tell a player who enters the game, and goes on with what happens while he is there. */
  enter(player: Player): void {
    this.close();
    for (const greeting of this.world.greetingsTo(player)) this.push(...greeting);
    for (const { everySeconds, push } of this.world.features.flatMap(({ happenings }) => happenings)) {
      this.timers.push(setInterval(() => guarded(() => this.pushAll(push(player))), everySeconds * 1000));
    }
  }

  /** Ends what goes on for the player, as the client has disconnected. */
  close(): void {
    for (const timer of this.timers.splice(0)) clearInterval(timer);
  }

  /** The player has gone elsewhere: he hears why, and nothing more on this line. */
  leave(why: Message): void {
    this.close();
    this.push(why);
    this.player = null;
  }

  pushAll(answers: Answers): void {
    this.push(...messagesIn(answers));
  }

  /** Sends messages in one piece, so that the client draws no frame and runs no timer between them. */
  push(...messages: Message[]): void {
    if (messages.length > 0) this.send(joined(messages.map(compactFrameOf)));
  }
}

function compactFrameOf(message: Message): Uint8Array<ArrayBuffer> {
  const frame = frameOf(message);
  return frame.length < compressedFrom ? frame : frameOf(message, true);
}

function joined(frames: readonly Uint8Array<ArrayBuffer>[]): Uint8Array<ArrayBuffer> {
  const bytes = new Uint8Array(frames.reduce((length, frame) => length + frame.length, 0));
  let end = 0;
  for (const frame of frames) {
    bytes.set(frame, end);
    end += frame.length;
  }
  return bytes;
}
