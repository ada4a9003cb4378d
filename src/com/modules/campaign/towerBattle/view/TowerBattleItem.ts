/*
 * Draws one level by comparing it with the player's current one, and opens it when tapped. show()
 * has to run before the first tap, which uses the level it stored.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { TowerBattleItemUI } from '#res/towerBattle/TowerBattleItemUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TowerBattleDataCenter } from '../TowerBattleDataCenter.ts';

/** A level on the road. */
export class TowerBattleItem extends TowerBattleItemUI {
  private level!: number;

  protected override addClick(): void {
    this.addOnClick(this, this, this.play);
  }

  show(level: number): void {
    const { cur_game_level } = TowerBattleDataCenter.instance;
    this.level = level;
    // Numbers without a level in the config are hidden.
    this.visible = ConfigManager.cfg_tower_battleCache.has(level);
    this.labGameLevel.text = String(level);
    // With 5 as the current level, 4 is marked as passed, 5 carries the flag and 6 is gray.
    this.labYitongguan.visible = level < cur_game_level;
    this.flag.visible = level === cur_game_level;
    this.sign.gray = level > cur_game_level;
  }

  private play(): void {
    // Passed levels can be played again; only later ones are refused.
    if (this.level > TowerBattleDataCenter.instance.cur_game_level) TipsUtil.showTips('请先通关前面的关卡');
    else this.dispatchEvent(ModuleCommand.OPEN_TOWER_BATTLE_GAME_DIALOG, this.level);
  }
}
