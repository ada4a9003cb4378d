import { ColorUtil } from '#core/util/ColorUtil';
import { CommonRewardItem, type RewardLook } from '#modules/items/common/CommonRewardItem';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';

/** Something that came with a letter, named on its paper. */
export class LetterRewardItem extends CommonRewardItem {
  override setGoodsData(vo: GoodsVO, look: RewardLook | null): void {
    super.setGoodsData(vo, look);
    Object.assign(this.item.nameTxt, { color: ColorUtil.GetQualityToColor(vo.color), stroke: 0 });
  }
}
