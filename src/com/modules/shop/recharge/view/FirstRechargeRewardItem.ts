/*
 * Draws one day's gifts as a title and a list of goods, and fits the size of the list to their
 * number. initUI builds the list once; UpdateItem sets everything that depends on the day anew,
 * since a cell may be filled again with another day.
 */
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { FirstRechargeRewardItemUI } from '#res/recharge/FirstRechargeRewardItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** Many gifts stand smaller in two columns, so that the player sees all of them before he pays. */
const oneColumn = { width: 80, itemScale: 80 / 96, columns: 1, lines: 2 };
const twoColumns = { width: 116, itemScale: 0.56, columns: 2, lines: 3 };

/** The gifts of one day. */
export interface FirstPayDay {
  readonly title: string;
  readonly goods: readonly GoodsVO[];
  readonly isTaken: boolean;
}

export class FirstRechargeRewardItem extends FirstRechargeRewardItemUI {
  private rewards!: UIGoodsListViewH;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'center');
    this.rewards.SetSpace(8, 8);
  }

  UpdateItem({ data: { title, goods, isTaken } }: UIListItemData<FirstPayDay>): void {
    this.titleTxt.text = title;
    for (const vo of goods) vo.isShowReward = isTaken;
    // Up to two gifts stay in one column. A third makes 3 > 2 true and picks two columns of three
    // lines.
    const { width, itemScale, columns, lines } = goods.length > oneColumn.lines ? twoColumns : oneColumn;
    this.rewardBox.width = width;
    this.rewards.itemScale = itemScale;
    this.rewards.SetRepeat(columns, lines);
    this.rewards.array = goods;
  }
}
