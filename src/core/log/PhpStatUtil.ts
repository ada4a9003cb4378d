import { engine } from '#engine/Engine';
import { GlobalConfig } from '../GlobalConfig.ts';
import { hooks } from '../hooks.ts';
import { finishKey } from '../host/BootShell.ts';
import { LocalStorageUtil } from '../util/LocalStorageUtil.ts';
import { ConsoleUtils } from './ConsoleUtils.ts';

/** The way into the game, up to the main screen's loading. */
type EntryStep =
  | 'login_ui'
  | 'start_sdklogin'
  | 'finish_sdklogin'
  | 'entergame_ui'
  | 'start_loadcnfgrp'
  | 'finish_loadcnfgrp'
  | 'start_loaduigrp'
  | 'finish_loaduigrp'
  | 'finish_parsecnfgrp';

/** The way of an account from the server list to the end of the guide's first words. */
type LoginStep =
  | 'start_getserver'
  | 'finish_getserver'
  | 'start_connectserver'
  | 'finish_connectserver'
  | 'start_login'
  | 'finish_login'
  | 'enter_mainscene'
  | 'start_guidebgdesc'
  | 'finish_guidebgdesc';

/**
 * Marks the steps of a new player's way into the game. They go to the log of debug builds, with the time since the
 * start, and nowhere else.
 */
export class PhpStatUtil {
  static act2Reg(step: EntryStep): void {
    mark(step);
  }

  static reg2Login(step: LoginStep): void {
    mark(step);
  }

  /** The player has arrived: from now on the boot shell counts this device's starts no more. */
  static finishStat(): void {
    LocalStorageUtil.SetLocalStorage(finishKey, true);
    hooks.platform.finishPhpStat();
  }
}

function mark(step: string): void {
  ConsoleUtils.log(`step ${step} after ${engine.clock.now() - GlobalConfig.gameclientstarttime} ms`);
}
