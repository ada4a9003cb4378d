/*
 * A list row that shows a weapon with its name, quality colour and stars, and passes it to the
 * list's `choose` callback when its button is tapped. The star row comes from starsOf, which the
 * rebirth screen uses as well, so both light the same stars.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { StarListItem } from '#modules/items/stars/StarListItem';
import { EquipHeroSelectItemUI } from '#res/equip/EquipHeroSelectItemUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { SweaponVo } from '../../master/SweaponVo.ts';

/** The stars that a weapon can get, those lit that it has. */
export const starsOf = ({ typeId, star }: SweaponVo) =>
  Array.from({ length: ConfigManager.cfg_sweaponStarCache.get(typeId)?.size ?? 0 }, (_, index) => index < star);

/** A divine weapon to be chosen. */
export class SweaponRecycleSelectItem extends EquipHeroSelectItemUI {
  private weapon!: SweaponVo;
  private choose!: (weapon: SweaponVo) => void;
  private stars!: UIList<StarListItem>;

  protected override initUI(): void {
    this.stars = UIList.SetUIList(this, this.starBox, StarListItem);
  }

  protected override addClick(): void {
    // The arrow function looks up both fields at the tap, as they are set only later, by
    // UpdateItem.
    this.addOnClick(this, this.selectBtn, () => this.choose(this.weapon));
  }

  UpdateItem({ data, parameter }: UIListItemData<SweaponVo, { choose(weapon: SweaponVo): void }>): void {
    this.weapon = data;
    this.choose = parameter.choose;
    this.goodsItem.SetItemData(data.typeId);
    // Undefined if the item has no configuration row; the name then gets the normal font colour.
    const color = ConfigManager.cfg_itemCache.get(data.typeId)?.color;
    this.titleTxt.text = data.cfgStar?.name ?? '';
    this.titleTxt.color = color === undefined ? ColorUtil.FONT_NORAML : ColorUtil.GetQualityToColor(color);
    // With five star rows in the configuration and `star` 2, this is true, true, false, false,
    // false.
    this.stars.array = starsOf(data);
  }
}
