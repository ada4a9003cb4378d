/*
 * Shows one gift of the luck bar and answers taps on it. `setData` keeps the tier, and the reward
 * and readiness are worked out from it at each reading, so a tap goes by the present state and not
 * by what was last drawn. `setData` has to come before a tap, since there is no tier until then.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { StringUtil } from '#core/util/StringUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { TreasureBarItemUI } from '#res/treasure/TreasureBarItemUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TreasureDataCenter } from '../TreasureDataCenter.ts';

const glow = { name: 'boxEff', x: 27, y: 30 };

/** A gift for luck, above the bar that leads to it. A tap takes it, or tells what it is. */
export class TreasureBarItem extends TreasureBarItemUI {
  private tier!: ConfigManager.cfg_hunt_gift;

  protected override addClick(): void {
    this.addOnClick(this, this, this.onTap);
  }

  setData(tier: ConfigManager.cfg_hunt_gift): void {
    this.tier = tier;
    const { reward } = this;
    this.val.text = String(tier.lucky_score);
    this.icon.skin = reward?.skin ?? '';
    this.goodsNum.text = reward ? StringUtil.numberToString(reward.showUINum) : '';
    this.box.gray = TreasureDataCenter.instance.isFetchedGift(tier.lucky_score, tier.type);
    this.SetRedPoint(this.box, this.isReady, 52, -6);
    // The effect has to be cleared when the gift isn't ready, or a cell drawn again after its gift
    // was taken would go on glowing.
    if (this.isReady) this.ShowEffect(glow.name, this.showeff, true, glow.x, glow.y);
    else this.showeff.destroyChildren();
  }

  private get reward(): GoodsVO | undefined {
    return GoodsVO.parseRewards(this.tier)[0];
  }

  private get isReady(): boolean {
    return TreasureDataCenter.instance.scoreRedPoint(this.tier.lucky_score, this.tier.type) > 0;
  }

  private onTap(): void {
    const { reward, tier } = this;
    if (this.isReady) TreasureDataCenter.instance.m_hunt_gift_tos_req(tier.type, tier.lucky_score);
    else if (reward) TipsUtil.ShowGoodsVoToTips(reward);
  }
}
