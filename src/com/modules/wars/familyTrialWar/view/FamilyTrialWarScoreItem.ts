/*
 * Shows what taking one city brings and lets the player claim it. Each update asks the data centre
 * for the reward's state, and that one value decides the button's text, whether it can be pressed
 * and its red point. A tap sends the claim with the city id stored by the last update.
 */
import type { cfg_fmlwar_fb } from '#core/config/tables/crossServerWar';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { FamilyTrialWarScoreItemUI } from '#res/familytrialwar/FamilyTrialWarScoreItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { Claim, FamilyTrialWarDataCenter, RewardState } from '../FamilyTrialWarDataCenter.ts';

const goodsScale = 0.86;
const labels: Readonly<Record<number, string>> = {
  [RewardState.Waiting]: '领 取',
  [RewardState.Taken]: '已领取',
  [RewardState.Ahead]: '未达成',
};

/** The reward for a city. */
export class FamilyTrialWarScoreItem extends FamilyTrialWarScoreItemUI {
  private cityId!: number;
  private goods!: UIGoodsListViewH;

  protected override initData(): void {
    this.cityId = 0;
  }

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, goodsScale);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () =>
      FamilyTrialWarDataCenter.instance.m_fmlwar_fb_op_tos(Claim.City, this.cityId),
    );
  }

  UpdateItem({ data: city }: UIListItemData<cfg_fmlwar_fb>): void {
    const state = FamilyTrialWarDataCenter.instance.rewardStateOf(city.id);
    this.cityId = city.id;
    this.txtTitle.text = `占领${city.name}`;
    this.goods.array = GoodsVO.parseRewards(city);
    this.btn.label = labels[state];
    // Only a waiting reward can be claimed: in state Taken the button reads 已领取, is disabled and
    // has no red point.
    this.btn.disabled = state !== RewardState.Waiting;
    this.SetRedPoint(this.btn, state === RewardState.Waiting);
  }
}
