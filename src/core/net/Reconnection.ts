import { engine } from '#engine/Engine';
import { hooks } from '../hooks.ts';
import { ConsoleUtils } from '../log/ConsoleUtils.ts';

export const ConnectState = {
  NeverOpened: -2,
  Closed: -1,
  /** Every request may go out. */
  Authenticated: 0,
  /** Only the login request may go out. */
  Open: 1,
} as const;

const MAX_TRIES = 10;
const TRY_INTERVAL_MS = 2000;
/**
 * From this try on, a socket that is still connecting isn't given up: slow lines need longer than `TRY_INTERVAL_MS`.
 */
const PATIENT_FROM_TRY = 5;
const DIALOG_COUNTDOWN_SECONDS = 30;
export const LOST_LINE = '网络异常，是否进行重新连接？';

/** How a lost connection comes back by itself: by a run of ten tries, then a dialog that goes on after half a minute. */
export abstract class Reconnection {
  /** Cleared when the server says that coming back makes no sense. */
  canReConnectServer = true;
  reConnectState: number = ConnectState.NeverOpened;
  currentURL = '';

  private isDialogOpen = false;
  private _isLoopingReconn = false;
  private _tryReconnectCount = 0;
  /** The number of tries before the socket opened. */
  private triesBeforeOpen = 0;
  protected lastTryTime = 0;

  /** A socket is still connecting. */
  protected abstract readonly isCalling: boolean;

  abstract connect(url: string): void;

  /** One step of a run of tries. While a run is under way only its own timer, which forces the step, goes on. */
  tryLoopReconnect(isForce = false): void {
    ConsoleUtils.info(`tryLoopReconnect ${this._tryReconnectCount}`);
    if (this.reConnectState >= ConnectState.Authenticated) {
      this.endRun();
      return;
    }
    this._tryReconnectCount += this.triesBeforeOpen;
    this.triesBeforeOpen = 0;
    if (!this.canReConnectServer || !this.currentURL || this.isDialogOpen || (this._isLoopingReconn && !isForce))
      return;

    const pause = this.lastTryTime + TRY_INTERVAL_MS - engine.clock.now();
    if (pause > 0 && !isForce) {
      this.continueRunIn(pause);
      return;
    }
    hooks.connection.waiting.Close();
    if (this._tryReconnectCount < MAX_TRIES) {
      this.reconnectServer();
      this.continueRunIn(TRY_INTERVAL_MS);
    } else {
      this.endRun();
      this.showReconnectDialog(LOST_LINE, true);
    }
  }

  reconnectServer(): void {
    this.isDialogOpen = false;
    if (this.isCalling && this._tryReconnectCount >= PATIENT_FROM_TRY) hooks.connection.waiting.Show();
    else this.connect(this.currentURL);
    this._tryReconnectCount++;
    ConsoleUtils.log('<<<<<<<< reconnectServer');
  }

  /** Lets the player decide, or with `isAutoReConn` only for half a minute. */
  showReconnectDialog(text: string, isAutoReConn = false): void {
    if (!this.canReConnectServer || this.isDialogOpen) return;
    this.isDialogOpen = true;
    const countdown = isAutoReConn ? DIALOG_COUNTDOWN_SECONDS : 0;
    const onClosed = () => {
      this.isDialogOpen = false;
    };
    hooks.connection.askToReconnect(text, () => this.reconnectServer(), countdown, onClosed);
  }

  private continueRunIn(ms: number): void {
    this._isLoopingReconn = true;
    engine.timer.once(ms, this, this.tryLoopReconnect, [true]);
  }

  protected endRun(): void {
    this._isLoopingReconn = false;
    this._tryReconnectCount = 0;
    engine.timer.clear(this, this.tryLoopReconnect);
  }

  /** The socket is open. If the server closes it at once, as one that is starting up does, the tries count on. */
  protected pauseRun(): void {
    this.triesBeforeOpen = this._tryReconnectCount;
    this.endRun();
  }

  /** The server has taken the login: when the line is lost again, the tries begin anew, and at once. */
  protected forgetTries(): void {
    this.triesBeforeOpen = 0;
    this.lastTryTime = 0;
  }
}
