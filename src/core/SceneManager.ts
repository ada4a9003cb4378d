import { engine } from '#engine/Engine';
import { GlobalConfig } from './GlobalConfig.ts';
import { hooks } from './hooks.ts';
import { roleState } from './roleState.ts';

/** What goes on every second, whatever is on the screen. */
export class SceneManager {
  /** Unused pictures and skeletons may be freed. Not while a loading screen fetches what nobody shows yet. */
  static ENABLE_FREE = false;
  private static seconds = 0;

  static init(): void {
    engine.timer.loop(1000, SceneManager, SceneManager.SecondTimer);
  }

  private static SecondTimer(): void {
    hooks.fights.checkMultiFight();
    if (!SceneManager.ENABLE_FREE) return;
    SceneManager.seconds++;
    hooks.animations.free();
    if (SceneManager.seconds % 2 !== 0) return;
    hooks.animations.checkUnused();
    GlobalConfig.updateRechargeStatus(roleState.vipLevel);
  }
}
