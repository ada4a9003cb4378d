import { ModuleCommand } from '#core/constants/ModuleCommand';
import { faults, reasonOf } from '#engine/core/faults';
import { engine } from '#engine/Engine';
import { ByteBuffer } from '#engine/io/ByteBuffer';
import { Socket, type SocketListener } from '#engine/io/Socket';
import { DispatchManager } from '../DispatchManager.ts';
import { GlobalConfig } from '../GlobalConfig.ts';
import { hooks } from '../hooks.ts';
import { ConsoleUtils } from '../log/ConsoleUtils.ts';
import { LogManager } from '../log/LogManager.ts';
import { withoutSecretValues } from '../log/secrets.ts';
import { perRole } from '../perRole.ts';
import { roleState } from '../roleState.ts';
import { askToTryAgain } from './askToTryAgain.ts';
import type { CommandId, Message } from './codec.ts';
import { m_login_auth_tos, m_system_heartbeat_tos } from './connectionMessages.ts';
import { doings } from './Doings.ts';
import { type Frame, FrameReader, LostStreamError } from './FrameReader.ts';
import { answerClass } from './messageRegistry.ts';
import { NetManager } from './NetManager.ts';
import { ConnectState, LOST_LINE, Reconnection } from './Reconnection.ts';
import { Spendings } from './Spendings.ts';
import { Unanswered } from './Unanswered.ts';
import { Unheard } from './Unheard.ts';

const LOGIN_MODULE = new m_login_auth_tos().protoId();
const HEARTBEAT = new m_system_heartbeat_tos().childProtoId();

const MAX_SERIAL = 28672;
/** A busy server lets players in one after the other. */
const LOGIN_PATIENCE_MS = 30_000;
/** How long the server goes on telling what it has, at most, when the role has come. */
const TELLING_MS = 500;
/** For so long, at most, the player waits for what the server tells of his lost press. */
const ANSWERING_MS = 3000;
/** After so long, the player learns that what he has set waits for a better line. */
const HEARING_MS = 3000;
/** After a longer absence the line is taken for dead, whatever the socket says. */
const MAX_ABSENCE_MS = 15_000;

/** Who waits for an answer: the player after his press, a screen for what it shows, or nobody but the client itself. */
type Asker = 'player' | 'screen' | 'client';

/**
 * The one connection to the game server. Answers are raised on the event bus under their command id, one after
 * the other, while the bytes arrive. Of the requests that can't go out now, or are lost with the line, only what the
 * player has chosen is sent later: see `keeping`.
 *
 * A lost connection comes back by itself, as `Reconnection` tells. Until his role is in the game again, the player presses
 * into nothing.
 *
 * Several classes follow a request from when it goes out, each for a purpose of its own:
 *
 * - `Spendings`: what costs something isn't sent twice. `LatestPress` sees to the same for all other presses.
 * - `Unanswered`: screens know what the server has still to tell them.
 * - `Unheard`: what is lost with the line is sent again, or the player learns of it. `PromisedChoices` keep the former on
 *   the device.
 * - `doings`: a message that answers the player comes at once, any other one waits until he is free.
 */
export class Connection extends Reconnection implements SocketListener {
  private static _instance: Connection | null = null;

  readonly netManager = new NetManager(this);

  private readonly spendings = new Spendings();
  private readonly unanswered = new Unanswered();
  private readonly socket = new Socket(this);
  private readonly received = new FrameReader();
  private readonly packecontent = new ByteBuffer();
  /** The serial of the last request; the first one carries 1. */
  private id = MAX_SERIAL;

  private noted: Message[] | null = null;
  private isOnlyNoting = false;
  /** When the role was in the game again, in ms. */
  private backAt = 0;
  /** Whether the features know that the last line has ended. */
  private isLossTold = true;

  static get instance(): Connection {
    if (!Connection._instance) {
      const connection = new Connection();
      Connection._instance = connection;
      connection.netManager.Init();
      DispatchManager.addEventListener(ModuleCommand.RECONNECT_SUCCESS, connection, connection.onRoleBack);
    }
    return Connection._instance;
  }

  /** Ends the connection for good; the next use of `instance` starts from nothing. */
  static reset(): void {
    const { _instance: connection } = Connection;
    if (!connection) return;
    connection.netManager.destroy();
    engine.timer.clearAll(connection);
    DispatchManager.removeEventListenerAllCaller(connection);
    connection.close();
    hooks.connection.waiting.release();
    Connection._instance = null;
  }

  /** Anything but a WebSocket address is ignored, and so is a call while the line stands. */
  connect(url: string): void {
    if (!/^wss?:\/\//.test(url) || url.length <= 6 || this.socket.connected) return;
    this.currentURL = url;
    this.lastTryTime = engine.clock.now();
    ConsoleUtils.log(`${url}  connect`);
    hooks.connection.waiting.Show();
    this.holdPresses();
    this.socket.connect(url);
  }

  protected get isCalling(): boolean {
    return this.socket.isCalling;
  }

  /** Hangs up without a close event. */
  close(): void {
    this.socket.close();
    if (this.reConnectState !== ConnectState.NeverOpened) this.reConnectState = ConnectState.Closed;
  }

  /** The player chooses another server: until he has, none is called. */
  leaveServer(): void {
    this.close();
    this.endRun();
    this.currentURL = '';
  }

  addSocketListener<M>(command: CommandId<M>, caller: object | null, listener: (answer: M) => void): void {
    DispatchManager.addEventListener(command, caller, listener);
  }

  removeSocketListener<M>(command: CommandId<M>, caller: unknown, listener: (answer: M) => void): void {
    DispatchManager.removeEventListener(command, caller, listener);
  }

  /**
   * Returns whether it was sent, or will surely be. Questions are noted for their screen, which asks them again later;
   * anything else is told to the server only once.
   */
  sendMessage(message: Message, isQuestion = !message.isSpending() && !message.isKeeping()): boolean {
    if (isQuestion) this.noted?.push(message);
    if (isQuestion && this.isOnlyNoting) return false;

    const asker = this.askerOf(message, isQuestion);
    if (asker === 'player') this.unheard.press(message);
    if (!this.canSend(message)) return this.unheard.miss(message, asker === 'player');

    if (isQuestion) this.unanswered.begin(message, asker === 'screen');
    const isFirst = this.spendings.begin(message, this.netManager.answeredUntil);
    // An equal one is under way: a choice arrives with that, and nothing is paid for twice.
    if (!isFirst) return message.isKeeping() && !message.isSpending();

    this.send(this.getMessageId(), message);
    this.follow(message, asker);
    return true;
  }

  private askerOf(message: Message, isQuestion: boolean): Asker {
    // What the player spends or claims may go out later than he has pressed, such as after a box has opened.
    if (message.isSpending()) return 'player';
    if (isQuestion && this.noted) return 'screen';
    return engine.pointer.isReleasing ? 'player' : 'client';
  }

  /** It has gone out: from now on it may be answered, or get lost with the line. */
  private follow(message: Message, asker: Asker): void {
    if (asker === 'player' || message.isKeeping()) this.unheard.begin(message, this.netManager.answeredUntil);
    const isPromise = message.isLasting() || (asker === 'player' && message.isKeeping());
    if (isPromise) engine.timer.once(HEARING_MS, this, this.tellOfWait, [message]);
    if (asker !== 'client') doings.begin(message, asker === 'screen');
    if (message instanceof m_login_auth_tos) engine.timer.once(LOGIN_PATIENCE_MS, this, this.giveUpLogin);
    print('-发送数据 = ', message);
  }

  /**
   * Tells the player that his choice waits for a better line. It holds even if he closes its screen, or gives it up there.
   */
  private tellOfWait(message: Message | null): void {
    const open = this.unheard.promise(this.netManager.answeredUntil);
    if (open.length === 0) return;
    if (message && open.includes(message)) hooks.tips.showTips('网络不给力，恢复后自动生效');
    engine.timer.once(HEARING_MS, this, this.tellOfWait, [null]);
  }

  /** The player is asked something: see `Spendings.ask`. */
  askPlayer(): (answer: () => void) => void {
    return this.spendings.ask();
  }

  /** The questions that are asked while `run` runs, sent or not. A call inside another one keeps its own to itself. */
  questionsDuring(run: () => void): Message[] {
    const { noted: outer } = this;
    const noted: Message[] = [];
    this.noted = noted;
    try {
      run();
    } finally {
      this.noted = outer;
    }
    return noted;
  }

  /** Whether the server has still to answer what a screen has asked for. */
  isWaitingFor(question: Message): boolean {
    return this.unanswered.has(question);
  }

  /** The questions that `run` would ask. They are only noted and not sent; other messages are. */
  questionsOf(run: () => void): Message[] {
    this.isOnlyNoting = true;
    try {
      return this.questionsDuring(run);
    } finally {
      this.isOnlyNoting = false;
    }
  }

  /**
   * What the player has asked for by his present press: `isAsking` says whether there is any, and `await` waits until the
   * server has heard it.
   */
  get unheard(): Unheard {
    return perRole(Unheard);
  }

  /** What changes now does so by itself: the player has asked for nothing lately. */
  get isPlayerQuiet(): boolean {
    return this.unheard.isQuiet(this.netManager.answeredUntil);
  }

  /** From the loss of the line until the role is in the game again a press would reach nobody. */
  private holdPresses(): void {
    const { waiting } = hooks.connection;
    if (roleState.myRoleID > 0 && this.canReConnectServer) waiting.hold();
    else waiting.release();
  }

  /** The role is in the game again, or for the first time. */
  private onRoleBack(): void {
    engine.timer.clear(this, this.giveUpLogin);
    // The line may have been gone for a blink only: he would think that nothing has come of his tap.
    if (hooks.connection.waiting.release()) askToTryAgain();
    for (const message of this.unheard.takeChosen()) this.sendMessage(message, false);
    this.backAt = engine.clock.now();
    engine.timer.frameOnce(1, this.netManager, this.netManager.beat);
    engine.timer.once(TELLING_MS, this, this.settleLost);
  }

  /**
   * Answers come in their order: with that to a later heartbeat, the player's bag has come, and all that screens have asked
   * for anew. On a slow line that takes its time, and what a lost press has brought would look as if it were nothing.
   */
  private settleLost(): void {
    const isAnswered = this.netManager.answeredUntil > this.backAt;
    const isTooLate = engine.clock.now() >= this.backAt + ANSWERING_MS;
    if (isAnswered || isTooLate) this.unheard.settleLost();
    else engine.timer.once(TELLING_MS, this, this.settleLost);
  }

  /** The server took the login. Unless the player has still to make his role, it comes next. */
  authSuccess(isRoleComing = false): void {
    this.reConnectState = ConnectState.Authenticated;
    this.forgetTries();
    this.netManager.startHeartBeat();
    engine.timer.clear(this, this.giveUpLogin);
    if (isRoleComing) engine.timer.once(LOGIN_PATIENCE_MS, this, this.giveUpLogin);
    else hooks.connection.waiting.release();
  }

  private canSend(message: Message): boolean {
    if (!this.socket.connected) return false;
    if (this.reConnectState === ConnectState.Authenticated) return true;
    return this.reConnectState === ConnectState.Open && message instanceof m_login_auth_tos;
  }

  private getMessageId(): number {
    this.id = this.id >= MAX_SERIAL ? 1 : this.id + 1;
    return this.id;
  }

  private send(serial: number, message: Message): void {
    const buffer = this.packecontent;
    buffer.clear();
    buffer.writeUint32(0);
    buffer.writeUint16(serial);
    buffer.writeUint8(message.protoId());
    buffer.writeUint16(message.childProtoId());
    message.pack(buffer);
    buffer.pos = 0;
    buffer.writeUint32(buffer.length - 4);
    this.socket.send(buffer.toBytes());
  }

  onSocketOpen(): void {
    ConsoleUtils.log(`${'-'.repeat(37)}Socket opened`);
    // What the last line cut off must not run into the first bytes of this one.
    this.received.clear();
    this.spendings.forget();
    this.unanswered.loseLine();
    this.unheard.loseLine(this.netManager.answeredUntil);
    doings.forget();
    this.reConnectState = ConnectState.Open;
    this.pauseRun();
    hooks.connection.waiting.Close();
    // Some hosts tell of an error and of no close.
    if (!this.isLossTold) DispatchManager.dispatchEvent(ModuleCommand.SOCKET_CLOSED);
    this.isLossTold = false;
    DispatchManager.dispatchEvent(ModuleCommand.SOCKET_OPENED);
  }

  onSocketMessage(data: ArrayBuffer | string): void {
    if (typeof data === 'string') return;
    this.netManager.hear();
    if (this.reConnectState === ConnectState.Open) engine.timer.clear(this, this.giveUpLogin);
    this.received.add(data);
    try {
      for (let frame = this.received.next(); frame; frame = this.received.next()) this.handle(frame);
    } catch (error) {
      if (!(error instanceof LostStreamError)) throw error;
      faults.report(error);
      this.hangUp();
    }
  }

  /** The line is of no use any more, whatever the socket says. */
  hangUp(): void {
    this.close();
    this.handleSocketClose();
  }

  /** Another try would end the same way at once: the player sees that something is wrong, and waits. */
  private giveUpLogin(): void {
    this.close();
    this.loseLine();
    this.showReconnectDialog(LOST_LINE, true);
  }

  /** Each frame fails alone: the ones behind it still count. */
  private handle(frame: Frame): void {
    const Answer = answerClass(frame.commandId);
    if (!Answer) return;
    try {
      const answer = new Answer(frame.payload());
      // Before the listeners: they may spend the next, and show what is known now.
      this.unheard.fulfil();
      this.spendings.hear(frame.commandId);
      this.unheard.hear(frame.commandId);
      const isAwaited = this.unanswered.hear(frame.commandId, this.netManager.answeredUntil);
      if (isAwaited) DispatchManager.dispatchEvent(ModuleCommand.QUESTIONS_CHANGE);
      print('-接收数据 = ', answer);
      doings.hear(frame.commandId, () => DispatchManager.dispatchEvent(frame.commandId, answer));
    } catch (error) {
      const fault = new Error(`${Answer.name} (command ${frame.commandId}): ${reasonOf(error)}`, { cause: error });
      // The report tells where it happened, not where it was caught.
      if (error instanceof Error) fault.stack = error.stack;
      faults.report(fault);
    }
  }

  onSocketClose(): void {
    ConsoleUtils.log(`${'-'.repeat(37)}Socket closed`);
    this.handleSocketClose();
  }

  /** Starts no try itself: a close follows, or the check that runs while the heartbeat stands still. */
  onSocketError(error: unknown): void {
    const { message = '' } = Object(error) as { message?: string };
    ConsoleUtils.log(`${'-'.repeat(17)}Socket onConnectError ${message}`);
    this.reConnectState = ConnectState.Closed;
    this.netManager.stopHeartBeat();
    this.holdPresses();
  }

  private handleSocketClose(): void {
    ConsoleUtils.warn('handleSocketClose');
    this.loseLine();
    this.tryLoopReconnect();
  }

  private loseLine(): void {
    this.reConnectState = ConnectState.Closed;
    engine.timer.clear(this, this.giveUpLogin);
    engine.timer.clear(this, this.settleLost);
    this.netManager.stopHeartBeat();
    this.holdPresses();
    this.isLossTold = true;
    DispatchManager.dispatchEvent(ModuleCommand.SOCKET_CLOSED);
  }

  /** Hangs up, and leaves it to the player when to come back. */
  forceCloseAndReConnect(text = ''): void {
    this.close();
    this.netManager.stopHeartBeat();
    this.showReconnectDialog(text);
  }

  toCLose(): void {
    this.forceCloseAndReConnect('网络断开是否进行重新连接');
  }

  /** The client comes back into view, both times in ms: hosts cut a hidden client's line without a word. */
  ChecekConnectIsOn(showTime: number, hideTime: number): void {
    if (this.socket.connected && showTime - hideTime > MAX_ABSENCE_MS) this.hangUp();
  }
}

/** For debug builds, and for testers who ask for it. What opens an account belongs into no log. */
function print(what: string, message: Message): void {
  const { IsDebug, needMonitorSendR } = GlobalConfig;
  if (!(IsDebug || needMonitorSendR) || message.childProtoId() === HEARTBEAT) return;
  if (needMonitorSendR) LogManager.RealLog([what, JSON.stringify(withoutKeys(message))]);
  else ConsoleUtils.log(what, message.protoId() === LOGIN_MODULE ? withoutKeys(message) : message);
}

function withoutKeys(message: Message): object {
  const values = withoutSecretValues({ message: message.constructor.name, ...message });
  return 'key' in values ? { ...values, key: '***' } : values;
}
