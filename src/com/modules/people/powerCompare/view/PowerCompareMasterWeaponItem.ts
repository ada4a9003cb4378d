/*
 * Shows the same weapon once for each player, grey and marked 未拥有 where he lacks it, and opens the
 * tips of the weapon whose cell is tapped.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { Handler } from '#engine/core/Handler';
import type { Label } from '#engine/ui/Label';
import type { SweaponVo } from '#modules/gear/master/SweaponVo';
import type { GoodsItem } from '#modules/items/goods/GoodsItem';
import { PowerCompareMasterWeaponItemUI } from '#res/powerCompare/PowerCompareMasterWeaponItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

export interface WeaponPair {
  readonly typeId: number;
  readonly mine: SweaponVo | null;
  readonly other: SweaponVo | null;
}

/** A divine weapon in the hands of both players. A tap tells what it gives the one or the other. */
export class PowerCompareMasterWeaponItem extends PowerCompareMasterWeaponItemUI {
  UpdateItem({ data: { typeId, mine, other } }: UIListItemData<WeaponPair>): void {
    this.showSide(this.leftItem, this.leftTxt, typeId, mine);
    this.showSide(this.rightItem, this.rightTxt, typeId, other);
    // Read after showSide has given the cell its typeId, which it does even for a weapon that the
    // player lacks.
    this.nameTxt.text = this.leftItem.goodsVo?.name ?? '';
  }

  private showSide(item: GoodsItem, label: Label, typeId: number, weapon: SweaponVo | null): void {
    item.SetItemData(typeId);
    item.gray = weapon === null;
    // Set anew on each update, also without a weapon, so that a reused cell can't open the tips of
    // the one it showed before.
    item.OnClickCallback = new Handler(this, () => {
      if (weapon) this.dispatchEvent(ModuleCommand.OPEN_MASTER_WEAPON_TIPS_INFO_DIALOG, weapon);
    });
    label.text = weapon ? `${weapon.star}星\n天赋等级：${weapon.stage}` : '未拥有';
  }
}
