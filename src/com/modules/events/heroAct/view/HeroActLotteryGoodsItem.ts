import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { HeroActLotteryGoodsItemUI } from '#res/heroAct/HeroActLotteryGoodsItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { Chance } from '../HeroActLotteryVO.ts';

/** What a draw can bring, and how often. Without a type it is the hero whom nobody has chosen yet. */
export class HeroActLotteryGoodsItem extends HeroActLotteryGoodsItemUI {
  UpdateItem({ data: { typeId, num, rate } }: UIListItemData<Chance>): void {
    this.goods.visible = typeId > 0;
    this.imgNone.visible = typeId === 0;
    if (typeId > 0) this.goods.SetData(GoodsVO.GetVoByTypeId(typeId, num));
    this.txtRate.text = `${rate / 100}%`;
  }
}
