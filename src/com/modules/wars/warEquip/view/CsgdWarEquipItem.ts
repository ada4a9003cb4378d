/*
 * Draws one place in a list: its background, the worn piece and a hint if something waits for it.
 * UpdateItem sets all of these again, so an item can be reused for another slot.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { TweenUtil } from '#core/util/TweenUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { CsgdWarEquipItemUI } from '#res/warEquip/CsgdWarEquipItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { p_war_equip } from '../../csgdWar/csgdWarMessages.ts';
import { WarEquipDataCenter } from '../WarEquipDataCenter.ts';

const pulseMs = 1000;

/** A place for a commander's piece. */
export class CsgdWarEquipItem extends CsgdWarEquipItemUI {
  protected override initUI(): void {
    this.goodsItem.clickEnable = false;
    TweenUtil.onLight(this.addImg, pulseMs);
  }

  UpdateItem({ data: slot }: UIListItemData<p_war_equip>, isSelected: boolean): void {
    const equipment = WarEquipDataCenter.instance;
    const typeId = equipment.itemOf(slot);
    const isWaiting = equipment.isWaiting(slot);
    // The pictures are numbered from 1, beginning with the kind of CROSSREALM_WAT_EQUIP_JIAN; a
    // kind two above it uses kind_3.png.
    this.imgBg.skin = `csgdwarEquip/kind_${slot.kind - ItemConst.CROSSREALM_WAT_EQUIP_JIAN + 1}.png`;
    this.goodsItem.visible = typeId > 0;
    if (typeId > 0) this.goodsItem.SetGoodsVoData(GoodsVO.GetVoByTypeId(typeId));
    // The same flag shows as addImg in an empty place and as a red dot on a filled one, never as
    // both.
    this.addImg.visible = typeId === 0 && isWaiting;
    this.SetRedPoint(this, typeId > 0 && isWaiting, 78, 0);
    this.isSelect = isSelected;
  }

  set isSelect(value: boolean) {
    this.imgSelect.visible = value;
  }
}
