/*
 * Lists the bonds that are configured for one type of weapon, an item for each row. Opening stores
 * the type, so that Refresh can build the list again without being given it.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { MasterWeaponLianXieDialogUI } from '#res/master/MasterWeaponLianXieDialogUI';
import { UIList } from '#ui/lists/UIList';
import { WeaponLianXieItem } from '../view/WeaponLianXieItem.ts';

/** The bonds of a weapon, and what each of them waits for. */
export class MasterWeaponLianxieDialog extends MasterWeaponLianXieDialogUI {
  private weapon = 0;
  private bonds!: UIList<WeaponLianXieItem>;

  protected override initData(): void {
    this.resName = [UrlConfig.MASTER_RES, UrlConfig.MASTER_HALO_RES];
  }

  protected override initUI(): void {
    this.bonds = UIList.SetUIList(this, this.showList, WeaponLianXieItem);
    this.bonds.SetSpace(0, 10);
  }

  override onOpen(typeId: number): void {
    this.weapon = typeId;
    this.Refresh();
  }

  protected override Refresh(): void {
    // A type without bonds gets an empty list, so no rows of a weapon shown earlier remain.
    this.bonds.array = ConfigManager.cfg_sweapon_karmaCache.get(this.weapon) ?? [];
  }
}
