import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { Connection } from '#core/net/Connection';
import { EventType } from '#engine/core/EventType';
import type { Method } from '#engine/core/Handler';
import { engine } from '#engine/Engine';
import { host } from '#engine/platform/host';
import { dialogs } from '#engine/ui/dialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { isToldWhy } from '#modules/start/login/refusedLogin';
import type { m_system_error_toc } from '#modules/start/sys/sysMessages';
import { AlertDialog, type AlertOptions } from '#ui/dialogs/AlertDialog';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { m_common_error_toc, m_common_tips_toc } from './commonMessages.ts';

/** Kinds of system errors beyond the ordinary ones. */
const ErrorType = { Notice: 8, Maintenance: 9 } as const;
/** The account is in use elsewhere: platforms want it signed out. */
const accountTaken = 10002;

/** Shows what the server refuses, says and announces, and asks the player when the connection can't be had back. */
export class TipsController extends BaseController {
  /** Alerts without a way out that speak of a connection that was lost since. */
  private outdated: AlertDialog[] = [];
  /** The alert that asks whether to reconnect. */
  private question: AlertDialog | null = null;
  /** Whether a server has answered, so that the login screens are gone. */
  private hasLoggedIn = false;

  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.OPEN_TIPS_DIALOG, this, this.openTipsDialog);
    this.addEventListener(ModuleCommand.SOCKET_OPENED, this, () => {
      this.hasLoggedIn = true;
    });
    this.addEventListener(ModuleCommand.SOCKET_CLOSED, this, this.onConnectionLost);
    this.addEventListener(ModuleCommand.RECONNECT_SUCCESS, this, this.onConnectionBack);
    hooks.connection.askToReconnect = this.askToReconnect.bind(this);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.COMMON_ERROR, this.onRefusal);
    this.addSocketListener(SocketCommand.SYSTEM_ERROR, this.onSystemError);
    this.addSocketListener(SocketCommand.COMMON_TIPS, this.onTip);
  }

  private openTipsDialog(options: AlertOptions): void {
    new AlertDialog().open(false, options);
  }

  private onRefusal({ err_code, err_msg, params }: m_common_error_toc): void {
    TipsUtil.showErrCode(err_code, err_msg, params);
  }

  private onTip({ tip_code, tip_msg, params }: m_common_tips_toc): void {
    TipsUtil.showTipsCode(tip_code, tip_msg, params);
  }

  private onSystemError({ type, err_code, can_reconnect, err_msg }: m_system_error_toc): void {
    const connection = Connection.instance;
    connection.canReConnectServer = can_reconnect;
    if (type === ErrorType.Maintenance) {
      showHeld(err_msg, '停服维护', AlertDialog.TYPE_NONE);
    } else if (type === ErrorType.Notice) {
      showHeld(err_msg, '系统提示', AlertDialog.TYPE_NONE).maskAlpha = 0.8;
      dialogs.checkMask();
    } else if (err_code === accountTaken && hasPlatformAccount()) {
      connection.canReConnectServer = false;
      showHeld(err_msg, '错误提示', AlertDialog.TYPE_OK, () => hooks.platform.logout());
    } else if (can_reconnect) {
      connection.showReconnectDialog(err_msg);
    } else {
      showHeld(err_msg, '错误提示', AlertDialog.TYPE_NONE);
    }
  }

  // ---- a lost connection that comes back ----

  private onConnectionLost(): void {
    this.outdated = dialogs.children.filter(
      (child) => child instanceof AlertDialog && !child.hasButtons,
    ) as AlertDialog[];
  }

  /**
   * Closes the alerts about the connection that was lost; those that have come since then stay. Also runs at the first
   * login.
   */
  private onConnectionBack(): void {
    for (const alert of this.outdated) alert.close();
    this.outdated = [];
    this.question?.close();
  }

  private askToReconnect(text: string, onConfirm: () => void, countdownSeconds: number, onClosed: () => void): void {
    // A full or closed server hangs up, too. Its own alert stays, and the client connects again when the time has come.
    if (countdownSeconds > 0 && isToldWhy()) {
      engine.timer.once(1000 * countdownSeconds, this, onConfirm);
      return;
    }
    const alert = this.hasLoggedIn
      ? showHeld(text, '提示', AlertDialog.TYPE_OK, onConfirm)
      : showHeld(text, '提示', AlertDialog.TYPE_DEFAULT, onConfirm, {
          cancelName: '重新选服',
          cancelCall: chooseServer,
        });
    alert.once(EventType.CLOSE, this, () => {
      this.question = null;
      onClosed();
    });
    if (countdownSeconds > 0) alert.setCountDown(countdownSeconds, '{0}秒后自动重连');
    this.question = alert;
  }
}

/** Leads back to the choice of servers: the chosen one may never answer. */
function chooseServer(): void {
  Connection.instance.leaveServer();
  DispatchManager.dispatchEvent(ModuleCommand.OPEN_LOGIN_DIALOG);
}

/** An alert that closing all dialogs leaves open. Not even a story may cover it: the game doesn't go on. */
function showHeld(
  text: string,
  title: string,
  btnType: number,
  onOk: Method | null = null,
  options: Partial<AlertOptions> = {},
): AlertDialog {
  const alert = TipsUtil.showDialog(null, text, title, onOk, { ...options, btnType })!;
  alert._hold_ = true;
  alert.zOrder = LayerManager.STAGE_ZORDE_TOPEST;
  return alert;
}

const hasPlatformAccount = () => GlobalConfig.sdkInstance !== null || host.native !== null || GlobalConfig.Iswkwebview;
