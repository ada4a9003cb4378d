/*
 * Shows one tier of damage with its goods, the player's progress and a button that suits its
 * state. The list hands the tier to UpdateItem, which stores it for the button, so a tap claims
 * the tier that the row shows at that time.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { WorldBossTierItemUI } from '#res/randomBoss/WorldBossTierItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { RandomBossDataCenter, TierState } from '../RandomBossDataCenter.ts';

const goodsScale = 0.8;

/** A tier of damage with its rewards. */
export class WorldBossRankRewardItem extends WorldBossTierItemUI {
  /**
   * Missing until the first UpdateItem, and replaced by each later one.
   */
  private tier!: ConfigManager.cfg_world_boss_hurt_rewards;
  private goods!: UIGoodsListViewH;

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.rewardBox, 'left', GoodsItem, goodsScale);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.getBtn, () => {
      RandomBossDataCenter.instance.m_world_boss_fetch_tos(this.tier.id, false);
    });
  }

  UpdateItem({ data: tier }: UIListItemData<ConfigManager.cfg_world_boss_hurt_rewards>): void {
    this.tier = tier;
    const state = RankDataCenter.instance.getworldBossSumRewardState(tier.id);
    const hurt = RandomBossDataCenter.instance.world_boss_info?.acc_hurt ?? 0;
    // Both amounts go through the same format, so that they can be compared at a glance.
    const [done, needed] = [hurt, tier.acc_hurt].map((amount) => MoneyTransformUtil.MoneyFormat(amount));
    this.indexLabel.text = `今日累计伤害达到：${needed}`;
    this.powerTxt.text = `${done}/${needed}`;
    this.goods.array = GoodsVO.parseRewards(tier);
    // A waiting tier has a gray button and a ready one a marked button. For a taken tier,
    // finishBtn replaces both the button and the progress.
    this.getBtn.gray = state === TierState.Waiting;
    this.getBtn.visible = this.powerTxt.visible = state !== TierState.Taken;
    this.finishBtn.visible = state === TierState.Taken;
    this.markButton(this.getBtn, state === TierState.Ready);
  }
}
