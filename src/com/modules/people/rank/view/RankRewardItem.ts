import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { textColor } from '#core/util/palette';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RankRewardItemUI } from '#res/rank/RankRewardItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** The smallest form of a reward: icon and count. */
export class RankRewardItem extends RankRewardItemUI {
  /** The list may say which colour can be read on its ground. */
  UpdateItem({ data: goods, parameter }: UIListItemData<GoodsVO | null, { color?: string } | null>): void {
    this.txtNum.color = parameter?.color ?? textColor.onPaper;
    if (goods) this.setInfoByVo(goods);
  }

  setInfoByVo({ skin, num }: GoodsVO): void {
    this.imgGood.skin = skin;
    this.txtNum.text = MoneyTransformUtil.MoneyFormat(num);
  }
}
