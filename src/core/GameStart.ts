import { engine } from '#engine/Engine';
import { ModuleCommand } from './constants/ModuleCommand.ts';
import { DispatchManager } from './DispatchManager.ts';
import { GlobalConfig } from './GlobalConfig.ts';
import { hooks } from './hooks.ts';
import { loginHandOver } from './host/loginHandOver.ts';
import { Connection } from './net/Connection.ts';
import { roleState } from './roleState.ts';

/**
 * The bridge between the preloader with its login dialog and the client. Neither calls the other: they raise events on
 * the stage, and here those become events of the bus and the other way round.
 */
export class GameStart {
  static init(): void {
    const { stage } = engine;
    stage.on(ModuleCommand.SOCKET_CONNECT, GameStart, GameStart.connect);
    stage.once(ModuleCommand.OPEN_LOADING_DIALOG, GameStart, toBus, [ModuleCommand.OPEN_LOADING_DIALOG]);
    stage.on(ModuleCommand.UPDATE_SHOW_RECHARGE_STATE, GameStart, toBus, [ModuleCommand.UPDATE_SHOW_RECHARGE_STATE]);
    for (const event of [
      ModuleCommand.SOCKET_OPENED,
      ModuleCommand.SOCKET_CLOSED,
      ModuleCommand.CLOSE_LOGIN_DIALOG,
      ModuleCommand.OPEN_LOGIN_DIALOG,
    ] as const) {
      DispatchManager.addEventListener(event, GameStart, toStage, [event]);
    }
  }

  /** The client is ready. A player who has pressed the login button already connects within this call. */
  static onStartGame(): void {
    toStage(ModuleCommand.START_GAME);
  }

  private static connect(url: string, account: string, serverId: number, login: object): void {
    if (!url) hooks.tips.showTips('请选择服务器');
    roleState.loginaccount = account;
    roleState.loginserverid = serverId;
    roleState.curLoginInfo = login;
    const { age, isWatched } = loginHandOver();
    roleState.age = age;
    if (isWatched) GlobalConfig.enableGuide = false;
    Connection.instance.connect(url);
  }
}

function toBus(event: ModuleCommand): void {
  DispatchManager.dispatchEvent(event);
}

function toStage(event: ModuleCommand): void {
  engine.stage.event(event);
}
