import { UrlConfig } from '#core/UrlConfig';
import { TweenUtil } from '#core/util/TweenUtil';
import { Image } from '#engine/ui/Image';
import { type GoodsCellLook, GoodsItem } from '#modules/items/goods/GoodsItem';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { EquipDataCenter } from '../../equip/EquipDataCenter.ts';

/** A piece to be worked on. An arrow bobs on it while something can be made of it. */
export class EquipGoodsListItem extends GoodsItem {
  private risingArrow?: Image;

  protected override initData(): void {
    super.initData();
    this.isShowEquipInfo = true;
  }

  /** Adds nothing, as the list hears the taps. */
  protected override addClick(): void {}

  override UpdateItem(item: UIListItemData<GoodsVO | null, GoodsCellLook | null>, isSelect: boolean): void {
    super.UpdateItem(item, isSelect);
    const canGrow = item.data !== null && EquipDataCenter.instance.countForgings(item.data.goods) > 0;
    if (canGrow) this.risingArrow ??= this.addChild(createArrow());
    if (this.risingArrow) this.risingArrow.visible = canGrow;
  }
}

function createArrow(): Image {
  const arrow = new Image(`${UrlConfig.COMMON_PATH}img_11.png`);
  // In the middle of the side, as other marks stand in the corners.
  arrow.pos(4, 36);
  TweenUtil.onUpDown(arrow, 7, 800);
  return arrow;
}
