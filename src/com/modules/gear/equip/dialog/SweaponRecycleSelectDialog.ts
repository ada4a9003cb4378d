import type { Handler } from '#engine/core/Handler';
import { EquipHeroSelectDialogUI } from '#res/equip/EquipHeroSelectDialogUI';
import { UIList } from '#ui/lists/UIList';
import { MasterDataCenter } from '../../master/MasterDataCenter.ts';
import type { SweaponVo } from '../../master/SweaponVo.ts';
import { SweaponRecycleSelectItem } from '../view/SweaponRecycleSelectItem.ts';

/** Lets the player choose a divine weapon to be reborn. */
export class SweaponRecycleSelectDialog extends EquipHeroSelectDialogUI {
  private selectHandler!: Handler;
  private weapons!: UIList<SweaponRecycleSelectItem>;

  protected override initUI(): void {
    this.weapons = UIList.SetUIList(this, this.listBox, SweaponRecycleSelectItem);
    this.weapons.SetSpace(0, 8);
    this.weapons.parameter = { choose: (weapon) => this.choose(weapon) };
    this.emptyTips.UpdateInfo('主公，还没有可重生的神兵哦~');
  }

  /** The handler gets the type of the chosen weapon. */
  override onOpen({ selectHandler }: { selectHandler: Handler }): void {
    this.selectHandler = selectHandler;
    this.Refresh();
  }

  /** Lists the weapons that can be reborn. One may be reborn while the player looks. */
  protected override Refresh(): void {
    const master = MasterDataCenter.instance;
    const weapons = master.sweaponVos.filter(({ typeId }) => master.isCanSwaponRecycle(typeId));
    this.weapons.array = weapons;
    this.emptyTips.visible = weapons.length === 0;
  }

  private choose({ typeId }: SweaponVo): void {
    this.selectHandler.runWith(typeId);
    this.close();
  }
}
