/*
 * Lets the emperor tick cities in a list, where each tap writes straight into the shared
 * selCityIds. To make that revocable, the dialog remembers the choice it found and puts it back
 * when it is destroyed. Confirming replaces the remembered choice with the new one, so the same
 * path then keeps it.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { FamilyPalaceSpecialityPreviewDialogUI } from '#res/familypalace/FamilyPalaceSpecialityPreviewDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import type { p_war_city_speciality } from '../../war/warMessages.ts';
import { FamilyPalaceDataCenter } from '../FamilyPalaceDataCenter.ts';
import { FamilyPalaceSpecialityPreviewItem } from '../view/FamilyPalaceSpecialityPreviewItem.ts';

const palace = () => FamilyPalaceDataCenter.instance;
const { WIELD_CITIES } = FamilyPalaceDataCenter;

/** The emperor chooses the cities of his sacrifice. Unless he confirms, the choice stays as it was. */
export class FamilyPalaceSpecialityPreviewDialog extends FamilyPalaceSpecialityPreviewDialogUI {
  private cities!: UIList<FamilyPalaceSpecialityPreviewItem>;
  /**
   * Holding the array itself is enough, because choose never changes it in place but assigns a new
   * one each time.
   */
  private former: number[] = palace().selCityIds;

  protected override initUI(): void {
    this.cities = UIList.SetUIList(this, this.list, FamilyPalaceSpecialityPreviewItem, this.choose, false);
    this.cities.SetSpace(9, 10);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, this.confirm);
  }

  override onOpen(): void {
    WarDataCenter.instance.m_war_city_speciality_tos_req();
    this.Refresh();
  }

  protected override Refresh(): void {
    this.cities.array = [...WarDataCenter.instance.war_city_speciality_list];
    this.btn.gray = palace().selCityIds.length < WIELD_CITIES;
  }

  private choose({ data: { city_id } }: UIListItemData<p_war_city_speciality>): void {
    const { selCityIds } = palace();
    // Clears the list's own selection: what is chosen is told by selCityIds alone.
    this.cities.SetIndex(-1);
    if (!palace().isCanWield()) return;
    // A tap toggles. With three cities chosen, a tap on the second leaves the first and third,
    // while a tap on a fourth changes nothing and shows the tip.
    if (selCityIds.includes(city_id)) palace().selCityIds = selCityIds.filter((city) => city !== city_id);
    else if (selCityIds.length < WIELD_CITIES) palace().selCityIds = [...selCityIds, city_id];
    else TipsUtil.showTips('最多选择3个城池');
    this.Refresh();
  }

  private confirm(): void {
    const { selCityIds, selFiveCityIds } = palace();
    if (!palace().isCanWield()) return;
    if (selCityIds.length < WIELD_CITIES) {
      TipsUtil.showTips('不足3个城池');
      return;
    }
    // Has to happen before close, or destroy would bring back the old choice.
    this.former = selCityIds;
    // A city that is no longer chosen must not stay marked for the fivefold yield, which costs
    // gold.
    palace().selFiveCityIds = selFiveCityIds.filter((city) => selCityIds.includes(city));
    this.dispatchEvent(ModuleCommand.UPDATE_FAMILY_PALACE_WIELD);
    this.close();
  }

  override destroy(destroyChild = true): void {
    // Restores once only: a second call must not overwrite a choice made since then.
    if (!this.destroyed) {
      palace().selCityIds = this.former;
      // Other cities may have got the specialities while the dialog was open.
      palace().keepWieldCityIds(WarDataCenter.instance.war_city_speciality_list.map(({ city_id }) => city_id));
    }
    super.destroy(destroyChild);
  }
}
