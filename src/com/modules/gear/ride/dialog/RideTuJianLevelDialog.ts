/*
 * Pages through the bonds, one to a page, and lets the player activate the one in view. Refresh
 * hands the bonds to the page view, whose callback showBond fills the rest of the dialog and
 * remembers the bond. The buttons work on that remembered bond, so what a tap does matches what is
 * drawn. A tap on a bond that isn't ready leads to what it lacks.
 */
import { numberList } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { has } from '#modules/items/bag/canPay';
import { showPrices } from '#modules/items/goods/CommonXiaoHaoItem';
import { RideTuJianLevelDialogUI } from '#res/ride/RideTuJianLevelDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { UIPageView } from '#ui/lists/UIPageView';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { type Bond, bonds } from '../codex.ts';
import { RideDataCenter } from '../RideDataCenter.ts';
import { costsOfStep } from '../RideTuJian.ts';
import { RideTuJianLevelAttrItem } from '../view/RideTuJianLevelAttrItem.ts';
import { RideTuJianLevelItem } from '../view/RideTuJianLevelItem.ts';

/** The mounts' collection book: pairs of mounts, whose levels make all heroes stronger. */
export class RideTuJianLevelDialog extends RideTuJianLevelDialogUI {
  private pages!: UIPageView<RideTuJianLevelItem>;
  private attributes!: UIList<RideTuJianLevelAttrItem>;
  /**
   * The bond last drawn by showBond. It is null until then, so both buttons that use it check it
   * first.
   */
  private bond: Bond | null = null;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg4.jpg`;
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.pages = UIPageView.setUIPageView(this, this.pageBox, RideTuJianLevelItem, this.showBond);
    this.attributes = UIList.SetUIList(this, this.attrBox, RideTuJianLevelAttrItem);
    this.attributes.SetSpace(0, 6);
    this.cost1.isNotShowTips = this.cost2.isNotShowTips = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.leftBtn, () => this.pages.turn(-1));
    this.addOnClick(this, this.rightBtn, () => this.pages.turn(1));
    this.addOnClick(this, this.activeBtn, this.activate);
    this.addOnClick(this, this.showBtn, () => {
      if (this.bond) this.dispatchEvent(ModuleCommand.OPEN_RIDE_TUJIAN_LEVEL_ATTR_DIALOG, this.bond.row.tujian_id);
    });
  }

  override onOpen(): void {
    this.Refresh();
    RideDataCenter.instance.m_ride_tujian_info_tos();
  }

  protected override Refresh(): void {
    this.pages.array = bonds();
  }

  private showBond({ data: bond }: UIListItemData<Bond | null>): void {
    // A page without data leaves the former bond and its drawing in place.
    if (!bond) return;
    const { row, isDone, isReady } = bond;
    this.bond = bond;
    this.titleImg.skin = UrlConfig.getResUIUrl('rideTuJian', `${row.name_img}.png`);
    this.attributes.array = FightAttrMgr.instance.parseAttrVo(row);
    this.costBox.visible = this.activeBtn.visible = !isDone;
    this.doneImg.visible = isDone;
    showPrices(this.cost1, costsOfStep(row));
    // Gray and not disabled, because activate also has an answer for a bond that isn't ready.
    this.activeBtn.gray = !isReady;
    this.lightButton(this.activeBtn, isReady);
    this.SetRedPoint(this.activeBtn, isReady, this.activeBtn.width - 20, 0);
    this.showArrows();
  }

  /** Shows the arrows to the other pages, with a red point where something waits on that side. */
  private showArrows(): void {
    const { selectedIndex, length } = this.pages;
    // The page in view is left out on both sides, as its own button carries the red point. At
    // index 2 of 5 pages, the left arrow looks at pages 0 and 1, the right one at 3 and 4.
    const isReady = [...this.pages.array.values()].map(({ data }) => data.isReady);
    this.leftBtn.visible = selectedIndex > 0;
    this.rightBtn.visible = selectedIndex < length - 1;
    this.SetRedPoint(this.leftBtn, isReady.slice(0, selectedIndex).includes(true), 38, -4);
    this.SetRedPoint(this.rightBtn, isReady.slice(selectedIndex + 1).includes(true), 38, -4);
  }

  private activate(): void {
    const { bond } = this;
    if (!bond) return;
    const { row, isReady } = bond;
    const { TYPE_TUJIAN_LEVEL, instance: rides } = RideDataCenter;
    // A mount that isn't in the list counts as level 0. For a row of level 3, a mount at level 2
    // is untrained and one at level 3 is not.
    const isUntrained = (type: number) => (rides.tujian_level_info_list.get(type) ?? 0) < row.level;
    if (isReady) rides.m_ride_tujian_active_tos(TYPE_TUJIAN_LEVEL, row.tujian_id);
    else if (numberList(row.ride_list).some(isUntrained)) {
      // Levels are looked at before costs: while a mount is too low, the player sees which mounts
      // the bond waits for and hears nothing about items.
      this.dispatchEvent(ModuleCommand.OPEN_RIDE_TUJIAN_LEVEL_ACTIVE_DIALOG, row.tujian_id);
    } else {
      // Names just the first cost that the player can't pay, even if several are short.
      const missing = costsOfStep(row).find(({ typeId, num }) => !has(typeId, num));
      if (missing) TipsUtil.ShowPathTypeIdToTips(missing.typeId, true);
    }
  }
}
