/*
 * Shows a weapon's icon and stars, in lists through UpdateItem and alone through setData or
 * setCfgData. Both ways call show first and setMaskImgVisible after it, because the mask can only
 * take away from what show has set for showImg. Only UpdateItem keeps the row in data and sets the
 * red point.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { FilterUtil } from '#core/util/FilterUtil';
import { MasterWeaponItemUI } from '#res/master/MasterWeaponItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { MasterDataCenter } from '../MasterDataCenter.ts';
import type { SweaponCfgVo } from '../SweaponCfgVo.ts';
import type { SweaponVo } from '../SweaponVo.ts';
import { lit, StarRow } from './StarRow.ts';

/** A divine weapon with its stars. In lists it also shows whether the player has it, and whether it calls. */
export class MasterWeaponItem extends MasterWeaponItemUI {
  /** Set by lists only. */
  data!: SweaponCfgVo | null;
  private stars!: StarRow;
  private isFrameless!: boolean;

  protected override initData(): void {
    this.data = null;
    this.isFrameless = false;
  }

  protected override initUI(): void {
    this.goodsItem.clickEnable = false;
    this.stars = new StarRow(this, this.starList);
  }

  UpdateItem({ data }: UIListItemData<SweaponCfgVo>, isSelected = false): void {
    this.data = data;
    this.isSelect = isSelected;
    this.show(data.type_id, data.star);
    this.setMaskImgVisible(data.sweaponVo === null);
    this.UpdateRedponit();
  }

  /** Shows a weapon that stands alone on a screen, and its name if `showsName`. */
  setData(weapon: SweaponVo | SweaponCfgVo, showsName = false): void {
    // The two kinds name their id differently, so the presence of type_id tells them apart.
    this.setCfgData('type_id' in weapon ? weapon.type_id : weapon.typeId, weapon.star, showsName);
  }

  setCfgData(typeId: number, star: number, showsName = false): void {
    this.show(typeId, star);
    // A weapon that stands alone is drawn as if the player had it, whether or not that is so.
    this.setMaskImgVisible(false);
    if (!showsName) return;
    const { goodsItem, starList } = this;
    goodsItem.setGoodsName();
    // Puts the name at the lower end of the stars, reckoned from goodsItem: stars at 90 with a
    // height of 20 and goodsItem at 10 give 100.
    goodsItem.nameTxt.top = starList.y + starList.height - goodsItem.y;
  }

  private show(typeId: number, star: number): void {
    this.goodsItem.SetItemData(typeId);
    this.showImg.visible = ConfigManager.cfg_sweaponCache.get(typeId)?.show_img === 1;
    this.setStar(star);
  }

  /** Darkens a weapon that the player hasn't got, and hides its stars. */
  setMaskImgVisible(isVisible: boolean): void {
    this.goodsItem.filters = isVisible ? FilterUtil.veilFilter : null;
    this.lockImg.visible = isVisible;
    this.starList.visible = !isVisible;
    // showImg stays only on a masked weapon whose show_img is 1. Once hidden here, it comes back
    // only after show has run again.
    this.showImg.visible &&= isVisible;
  }

  setStar(count: number): void {
    this.stars.show(lit(count));
  }

  hideSelectImg(): void {
    // This lasts: a later isSelect = true still shows no frame, as the setter checks the flag.
    this.isFrameless = true;
    this.isSelect = false;
  }

  set isSelect(isSelected: boolean) {
    this.selecticon.visible = isSelected && !this.isFrameless;
  }

  private UpdateRedponit(): void {
    const { data } = this;
    if (!data) return;
    // One calling tab is enough for the red point.
    const isRed = MasterDataCenter.weaponTabs.some((tab) => MasterDataCenter.instance.isCalling(data.type_id, tab));
    this.SetRedPoint(this, isRed, 78, 0);
  }
}
