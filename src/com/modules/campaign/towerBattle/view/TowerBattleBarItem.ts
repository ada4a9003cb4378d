/*
 * Shows one reward row of the tower battle as a gift box. The number, icon and amount are set once
 * from the row, while show() draws what changes with progress, as TowerBattleDataCenter reports
 * it. A tap doesn't redraw the box; that takes another call of show().
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { StringUtil } from '#core/util/StringUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { TowerBattleBarItemUI } from '#res/towerBattle/TowerBattleBarItemUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TowerBattleDataCenter } from '../TowerBattleDataCenter.ts';

const glow = { name: 'boxEff', x: 27, y: 30 };

/** A gift for passed levels. A tap takes it, or tells what it is. */
export class TowerBattleBarItem extends TowerBattleBarItemUI {
  row!: ConfigManager.cfg_tower_battle_reward;
  /**
   * Undefined if the row holds no reward: the icon and amount stay empty then.
   */
  private gift!: GoodsVO | undefined;

  protected override initData(row: ConfigManager.cfg_tower_battle_reward): void {
    this.row = row;
    this.gift = GoodsVO.parseRewards(row, 'rewards_')[0];
  }

  protected override initUI(): void {
    this.val.text = String(this.row.num);
    this.icon.skin = this.gift?.skin ?? '';
    this.goodsNum.text = this.gift ? StringUtil.numberToString(this.gift.showUINum) : '';
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      // Asked anew at the tap, since the gift may have been taken after the last show().
      if (TowerBattleDataCenter.instance.canTake(this.row)) TowerBattleDataCenter.instance.takeGift(this.row.id);
      else if (this.gift) TipsUtil.ShowGoodsVoToTips(this.gift);
    });
  }

  show(): void {
    const isReady = TowerBattleDataCenter.instance.canTake(this.row);
    this.box.gray = TowerBattleDataCenter.instance.isGetReward(this.row.id);
    this.SetRedPoint(this.box, isReady, 52, -6);
    // The glow keeps running by itself, so it is removed here once the gift can't be taken.
    if (isReady) this.ShowEffect(glow.name, this.showeff, true, glow.x, glow.y);
    else this.showeff.destroyChildren();
  }
}
