import { engine } from '#engine/Engine';
import { GlobalConfig } from '../GlobalConfig.ts';
import { hooks } from '../hooks.ts';
import type { Connection } from './Connection.ts';
import { m_system_heartbeat_toc, m_system_heartbeat_tos } from './connectionMessages.ts';

const tickMs = 20;
const heartbeatMs = 1000;
/** The server echoes the counter in a signed byte. */
const maxCounter = 127;
const reconnectCheckMs = 2000;
const poorDelayMs = 3000;
const tipIntervalMs = 3000;
/**
 * After so long without any message the line counts as dead: routers that drop it, or a machine that slept, raise no
 * close event.
 */
const maxSilenceMs = 15_000;
/** More than this between two heartbeats means that the page was asleep, and reads only now what came meanwhile. */
const sleepMs = 5000;
/** What 20 ms ticks can reach; more means that the tab slept. */
const MAX_FPS = 31;

/** The last few measurements, and their mean. */
class Samples {
  private readonly values: number[];
  private next = 0;

  constructor(count: number, value: number) {
    this.values = new Array(count).fill(value);
  }

  push(value: number): void {
    this.values[this.next] = value;
    this.next = (this.next + 1) % this.values.length;
  }

  get mean(): number {
    return this.values.reduce((sum, value) => sum + value, 0) / this.values.length;
  }
}

/**
 * Keeps the logged-in connection alive with a heartbeat a second and measures by it: the server's clock, the
 * delay, the frame rate. While the connection is down it sees to it that somebody tries to bring it back.
 */
export class NetManager {
  static readonly MAX_DELAY_NUM = 10;
  static readonly MAX_FPS_NUM = 10;

  private readonly connection: Connection;
  /** When each heartbeat went out that has no answer yet, by its counter. */
  private readonly heartRecord = new Map<number, number>();
  private heartbitcount = 0;
  private delays = new Samples(NetManager.MAX_DELAY_NUM, 0);
  private frameRates = new Samples(NetManager.MAX_FPS_NUM, 0);
  private lastnetpackage = 0;
  private lastHeartbeatTime = 0;
  /** The first heartbeat since which nothing has come. */
  private silentSince: number | null = null;
  private lastTipTime = 0;
  private ticks = 0;

  constructor(connection: Connection) {
    this.connection = connection;
  }

  /** Comes before every other listener: they find the server's time set. */
  Init(): void {
    this.connection.addSocketListener(m_system_heartbeat_toc.commandId, this, this.OnHeartBeat);
  }

  destroy(): void {
    this.connection.removeSocketListener(m_system_heartbeat_toc.commandId, this, this.OnHeartBeat);
    engine.timer.clearAll(this);
  }

  startHeartBeat(): void {
    engine.timer.clear(this, this.reconnectSocket);
    this.lastnetpackage = engine.clock.now();
    this.silentSince = null;
    this.forgetDelays();
    this.frameRates = new Samples(NetManager.MAX_FPS_NUM, 30);
    engine.timer.loop(tickMs, this, this.requestHeartBeat);
  }

  stopHeartBeat(): void {
    engine.timer.clear(this, this.requestHeartBeat);
    engine.timer.loop(reconnectCheckMs, this, this.reconnectSocket);
  }

  private reconnectSocket(): void {
    this.connection.tryLoopReconnect();
  }

  private requestHeartBeat(): void {
    const now = engine.clock.now();
    const passed = now - this.lastHeartbeatTime;
    this.ticks++;
    if (passed < heartbeatMs) return;
    // After a sleep, answers are read late: such delays say nothing about the line.
    if (passed > sleepMs) this.forgetDelays();

    this.measureFrameRate(passed);
    this.lastHeartbeatTime = now;
    this.beat();
    this.warnOfPoorNetwork(now);
    this.watchSilence(now, passed);
  }

  /** Its answer comes after all that the server is telling now. */
  beat(): void {
    const now = engine.clock.now();
    this.heartRecord.set(this.heartbitcount, now);
    this.connection.sendMessage(new m_system_heartbeat_tos({ time: this.heartbitcount }));
    this.countSilence(now);
    this.heartbitcount = this.heartbitcount >= maxCounter ? 0 : this.heartbitcount + 1;
  }

  /** When the last answered heartbeat went out. */
  get answeredUntil(): number {
    return this.lastnetpackage;
  }

  /** Something has come from the server. */
  hear(): void {
    this.silentSince = null;
  }

  private forgetDelays(): void {
    this.heartRecord.clear();
    this.delays = new Samples(NetManager.MAX_DELAY_NUM, 80);
  }

  private watchSilence(now: number, passed: number): void {
    if (this.silentSince === null || passed > sleepMs) this.silentSince = now;
    else if (now - this.silentSince >= maxSilenceMs) this.connection.hangUp();
  }

  private measureFrameRate(passed: number): void {
    const frameRate = Math.round((1000 * this.ticks) / passed);
    this.ticks = 0;
    if (frameRate <= MAX_FPS) this.frameRates.push(frameRate);
    GlobalConfig.FPS = Math.ceil(this.frameRates.mean);
  }

  /** Two heartbeats in a row without an answer: the delay is at least the time since the last answered one. */
  private countSilence(now: number): void {
    const before = previousCounter(this.heartbitcount);
    const earlier = this.heartRecord.get(previousCounter(before));
    if (!this.heartRecord.has(before) || earlier === undefined) return;
    this.delays.push(now - (this.lastnetpackage > 0 ? this.lastnetpackage : earlier));
  }

  private OnHeartBeat(answer: m_system_heartbeat_toc): void {
    if (answer.time === 0 && answer.server_time === 0) return;
    const sentAt = this.heartRecord.get(answer.time);
    if (sentAt !== undefined) {
      this.heartRecord.delete(answer.time);
      this.delays.push(engine.clock.now() - sentAt);
      this.lastnetpackage = sentAt;
    }
    GlobalConfig.serverTime = answer.server_time;
  }

  private warnOfPoorNetwork(now: number): void {
    if (this.delays.mean < poorDelayMs || now - this.lastTipTime <= tipIntervalMs) return;
    if (!hooks.connection.isLoginComplete()) return;
    hooks.tips.showTips('您的网络状况较差，请检查网络!');
    this.lastTipTime = now;
  }
}

function previousCounter(counter: number): number {
  return counter === 0 ? maxCounter : counter - 1;
}
