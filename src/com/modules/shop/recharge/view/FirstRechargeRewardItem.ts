import { GoodsItem } from '#modules/items/goods/GoodsItem';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { FirstRechargeRewardItemUI } from '#res/recharge/FirstRechargeRewardItemUI';
import type { UIListItemData } from '#ui/UIListItemData';

/** The gifts of one day. */
export interface FirstPayDay {
  readonly title: string;
  readonly goods: readonly GoodsVO[];
  readonly isTaken: boolean;
}

export class FirstRechargeRewardItem extends FirstRechargeRewardItemUI {
  private rewards!: UIGoodsListViewH;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'center', GoodsItem, 80 / 96);
    this.rewards.SetRepeat(1, 2);
    this.rewards.SetSpace(0, 8);
  }

  UpdateItem({ data: { title, goods, isTaken } }: UIListItemData<FirstPayDay>): void {
    this.titleTxt.text = title;
    for (const vo of goods) vo.isShowReward = isTaken;
    this.rewards.array = goods;
  }
}
