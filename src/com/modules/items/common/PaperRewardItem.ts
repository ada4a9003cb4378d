import { ColorUtil } from '#core/util/ColorUtil';
import type { GoodsVO } from '../goods/GoodsVO.ts';
import { CommonRewardItem, type RewardLook } from './CommonRewardItem.ts';

/** The same where its name stands on paper. */
export class PaperRewardItem extends CommonRewardItem {
  override setGoodsData(vo: GoodsVO, look: RewardLook | null): void {
    super.setGoodsData(vo, look);
    Object.assign(this.item.nameTxt, { color: ColorUtil.GetQualityToColor(vo.color), stroke: 0 });
  }
}
