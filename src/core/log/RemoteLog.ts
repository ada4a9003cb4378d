import { engine } from '#engine/Engine';
import { Socket, type SocketListener } from '#engine/io/Socket';
import { GlobalConfig } from '../GlobalConfig.ts';
import { withoutSecrets } from './secrets.ts';

/** Parts one entry from the next. */
const endOfEntry = '~&%*#@';
const reconnectMs = 5000;

/**
 * Sends the log to a developer's computer while somebody watches it there. Off until a developer switches it on;
 * entries that can't go out are lost.
 */
export class RemoteLog implements SocketListener {
  static readonly instance = new RemoteLog();
  private static level = 0;

  private readonly socket = new Socket(this);
  private address = '';
  private lastConnectTime = 0;

  /** 0 sends errors, 1 also warnings, 2 everything. */
  static setLogLevel(level: number): void {
    RemoteLog.level = level;
  }

  /** A line that stands goes on; the address counts from the next one. Secure pages may only call secure addresses. */
  connect(address: string): void {
    console.log(address);
    if (GlobalConfig.isHttps && !address.startsWith('wss://')) return;
    this.address = address;
    if (!this.socket.connected) this.call();
  }

  /** The next entry opens the line again. */
  close(): void {
    this.socket.close();
  }

  error(text: string): void {
    if (RemoteLog.level >= 0) this.sendLog(text);
  }

  warning(text: string): void {
    if (RemoteLog.level >= 1) this.sendLog(text);
  }

  log(text: string): void {
    if (RemoteLog.level >= 2) this.sendLog(text);
  }

  private sendLog(text: string): void {
    if (!this.address || !text) return;
    if (this.socket.connected) this.socket.send(withoutSecrets(text) + endOfEntry);
    else if (engine.clock.now() - this.lastConnectTime > reconnectMs) this.call();
  }

  private call(): void {
    this.lastConnectTime = engine.clock.now();
    this.socket.connect(this.address);
  }

  onSocketOpen(): void {
    console.log('remote Socket opened');
  }

  onSocketMessage(): void {}

  onSocketClose(): void {}

  onSocketError(error: unknown): void {
    console.log('error', error);
  }
}
