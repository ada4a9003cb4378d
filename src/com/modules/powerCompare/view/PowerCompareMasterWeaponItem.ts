/*
 * Shows one weapon type side by side for two players, with the stars that each has given it. Both
 * sides draw the goods by type id, so a weapon that one player lacks still has its picture, in
 * gray.
 */
import type { p_sweapon } from '#core/net/sharedRecords';
import type { Label } from '#engine/ui/Label';
import { PowerCompareMasterWeaponItemUI } from '#res/powerCompare/PowerCompareMasterWeaponItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import type { GoodsItem } from '#widgets/GoodsItem';

export interface WeaponPair {
  readonly typeId: number;
  /**
   * null when the player doesn't own the weapon; the same holds for the other side.
   */
  readonly mine: p_sweapon | null;
  readonly other: p_sweapon | null;
}

/** A divine weapon in the hands of both players. */
export class PowerCompareMasterWeaponItem extends PowerCompareMasterWeaponItemUI {
  UpdateItem({ data: { typeId, mine, other } }: UIListItemData<WeaponPair>): void {
    const show = (item: GoodsItem, label: Label, weapon: p_sweapon | null) => {
      item.SetItemData(typeId);
      item.gray = weapon === null;
      label.text = weapon ? `${weapon.star}星` : '未拥有';
    };
    show(this.leftItem, this.leftTxt, mine);
    show(this.rightItem, this.rightTxt, other);
    // The name is read from the left item's goods, so this has to follow the show calls that set
    // them.
    this.nameTxt.text = this.leftItem.goodsVo?.name ?? '';
  }
}
