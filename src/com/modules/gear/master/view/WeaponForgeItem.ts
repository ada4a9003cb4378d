/*
 * Fills one row of a weapon's stone list from a goods record and the weapon's id, which arrives as
 * the list's parameter. UpdateItem also stores the stone's type id, because the tap handler bound
 * in addClick reads it later to show where the stone comes from. The row is in one of three
 * states: full, held or lacking.
 */
import { ColorUtil } from '#core/util/ColorUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { WeaponForgeItemUI } from '#res/master/WeaponForgeItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { MasterDataCenter } from '../MasterDataCenter.ts';

/** A stone that a weapon takes: its count is what the present stage needs. */
export class WeaponForgeItem extends WeaponForgeItemUI {
  private stone!: number;

  protected override initData(): void {
    this.stone = 0;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.getBtn, () => TipsUtil.ShowPathTypeIdToTips(this.stone));
  }

  UpdateItem({ data, parameter: weapon }: UIListItemData<GoodsVO, number>): void {
    const { typeId, num, name, color, item } = data;
    const master = MasterDataCenter.instance;
    const held = GoodsManager.instance.GetGoodsNumByTypeId(typeId);
    this.stone = typeId;
    this.goodsItem.SetItemData(typeId, held);
    this.nameTxt.text = name;
    this.nameTxt.color = ColorUtil.GetQualityToColor(color);
    // Reads the stone's first attribute alone; if none can be read from it, the line is left
    // empty.
    const attribute = FightAttrMgr.instance.getStrToAttrVO(item.ft_attr_1 ?? '');
    this.attrTxt.text = attribute ? `${attribute.name}+${attribute.valString}` : '';
    this.progressTxt.text = `进度：${master.getWeaponForgeNum(master.getIdToSweapon(weapon), typeId)}/${num}`;
    // A need of 0 counts as full. With a need of 10 and room left, 3 held stones show the tick box
    // and 0 show the get button; a full stone shows neither, and no red point.
    const isFull = num === 0 || master.getForgeCostIsMax(weapon, typeId);
    this.maxImg.visible = isFull;
    this.checkImg.visible = !isFull && held > 0;
    this.getBtn.visible = !isFull && held === 0;
    this.SetRedPoint(this.goodsItem, !isFull && master.getForgeCostRed(weapon, typeId));
  }

  set isSelect(isSelected: boolean) {
    this.checkImg.selected = isSelected;
  }
}
