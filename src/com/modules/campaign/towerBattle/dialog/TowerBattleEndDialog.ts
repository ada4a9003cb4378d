/*
 * Shows the result of a level and, after a first victory, its rewards, and reports that victory to
 * the server. Closing it also closes the game dialog.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { TowerBattleEndDialogUI } from '#res/towerBattle/TowerBattleEndDialogUI';
import { MiniGameResult } from '../../fight/MiniGameResult.ts';
import { TowerBattleDataCenter } from '../TowerBattleDataCenter.ts';

export const TowerResult = { won: 1, lost: 2 };

/** How a level of the tower game has ended. The game below goes with it. */
export class TowerBattleEndDialog extends TowerBattleEndDialogUI {
  protected override initData(): void {
    this.resName = MiniGameResult.pictures;
    this.isTopDialog = true;
  }

  override onOpen({ type, gameLevel }: { type: number; gameLevel: number }): void {
    const isWon = type === TowerResult.won;
    // With level 8 as the next one, winning 8 counts as the first time, while winning 7 again
    // brings no rewards and no report.
    const isFirst = isWon && gameLevel >= TowerBattleDataCenter.instance.cur_game_level;
    const row = ConfigManager.cfg_tower_battle_Game_rewardCache.get(gameLevel);
    // A level without a row in the table shows an empty list.
    this.result.show(isWon, isFirst && row ? GoodsVO.parseRewards(row, 'rewards_') : []);
    if (isFirst) TowerBattleDataCenter.instance.reportVictory(gameLevel);
  }

  protected override onClose(): void {
    this.dispatchEvent(ModuleCommand.CLOSE_TOWER_BATTLE_GAME_DIALOG);
    // In the first step of the tower guide the player is led back to the tower game's panel.
    if (GuideConst.isTowerGuide && GuideMgr.ins.curStep === 1) {
      SystemAccess.gotoSystemPanelById(PanelEventConstants.TOWER_BATTLE);
    }
  }
}
