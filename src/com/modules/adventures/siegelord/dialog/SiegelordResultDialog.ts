/*
 * Shows who has won a siege and reports a first victory to the server. `onOpen` sets up the view
 * from the result it is given. Every way out leads through `onClose`, which also closes the map,
 * unless `retry` has marked the game as starting again.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { MiniGameResult } from '#modules/campaign/fight/MiniGameResult';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SiegelordResultDialogUI } from '#res/siegelord/SiegelordResultDialogUI';
import { SiegelordOwner } from '../SiegelordCityCfgVo.ts';
import { SiegelordDataCenter } from '../SiegelordDataCenter.ts';

export interface SiegelordResult {
  /** Who has won. */
  type: number;
  gameLevel: number;
}

const roomForButtons = 100;

/** How a siege has ended. The map of the siege closes with this dialog, unless the player tries again. */
export class SiegelordResultDialog extends SiegelordResultDialogUI {
  private isRetry = false;

  protected override initData(): void {
    this.resName = MiniGameResult.pictures;
    this.isTopDialog = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.skipBtn, () => this.close());
    this.addOnClick(this, this.retryBtn, this.retry);
  }

  override onOpen({ type, gameLevel }: SiegelordResult): void {
    const isWon = type === SiegelordOwner.PLAYER;
    // Repeated wins show no rewards and aren't reported.
    const isFirst = isWon && !SiegelordDataCenter.instance.isPassLevel(gameLevel);
    const row = ConfigManager.cfg_siegelord_level_rewardCache.get(gameLevel);
    this.skipBtn.visible = this.retryBtn.visible = !isWon;
    // The buttons appear only after a defeat, so only then is the box made higher.
    if (!isWon) this.result.height += roomForButtons;
    this.result.show(isWon, isFirst && row ? GoodsVO.parseRewards(row) : []);
    if (isFirst) SiegelordDataCenter.instance.reportVictory(gameLevel);
  }

  private retry(): void {
    // Has to be set before `close`, or `onClose` would close the map in which the new game has
    // just been set up.
    this.isRetry = true;
    this.dispatchEvent(ModuleCommand.RESET_SIEGELORD_CITY_DATA);
    this.close();
  }

  protected override onClose(): void {
    if (!this.isRetry) this.dispatchEvent(ModuleCommand.CLSOE_SIEGELORD_SCENE_DIALOG);
  }
}
