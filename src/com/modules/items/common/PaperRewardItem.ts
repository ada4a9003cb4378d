/*
 * Gives reward names the plain quality colour and no outline.
 */
import { ColorUtil } from '#core/util/ColorUtil';
import type { GoodsVO } from '../goods/GoodsVO.ts';
import { CommonRewardItem, type RewardLook } from './CommonRewardItem.ts';

/** As `CommonRewardItem`, for names that stand on paper. */
export class PaperRewardItem extends CommonRewardItem {
  override setGoodsData(vo: GoodsVO, look: RewardLook | null): void {
    super.setGoodsData(vo, look);
    // Must follow the base method, which sets the colour and outline meant for pictures and would
    // overwrite these.
    Object.assign(this.item.nameTxt, { color: ColorUtil.GetQualityToColor(vo.color), stroke: 0 });
  }
}
