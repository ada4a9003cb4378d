/*
 * Shows one of two pictures in the same slot, chosen by the type of the data: a GoodsVO fills
 * goodsItem, a number picks the image of a kind.
 */
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { OtherHeroEquipGoodsItemUI } from '#res/roleOtherInfo/OtherHeroEquipGoodsItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A piece that a hero wears, or the kind that is missing. */
export class OtherHeroEquipGoodsItem extends OtherHeroEquipGoodsItemUI {
  protected override initUI(): void {
    this.goodsItem.isShowEquipInfo = true;
    this.goodsItem.mouseEnabled = false;
  }

  UpdateItem({ data }: UIListItemData<GoodsVO | number | null>): void {
    // Null and 0 both end here and leave the slot as it was.
    if (!data) return;
    const piece = data instanceof GoodsVO ? data : null;
    this.goodsItem.visible = piece !== null;
    this.imgKind.visible = piece === null;
    // Data of 3, for instance, loads heroInfo/kind_3.png.
    if (piece) this.goodsItem.SetData(piece);
    else this.imgKind.skin = `heroInfo/kind_${data}.png`;
  }
}
