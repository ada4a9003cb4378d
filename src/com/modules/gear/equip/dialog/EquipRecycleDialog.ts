/*
 * Shows the page for the rebirth of divine weapons in the frame of EquipDialog, with its own title
 * and background. Unlike the base, which selects the first tab, it opens at the tab whose id it is
 * given.
 */
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { UrlConfig } from '#core/UrlConfig';
import { systemTab } from '#ui/tabs/systemTab';
import { RecycleTabType } from '../RecycleTabType.ts';
import { SweaponRecycleView } from '../view/SweaponRecycleView.ts';
import { EquipDialog } from './EquipDialog.ts';

/** Where divine weapons are reborn. */
export class EquipRecycleDialog extends EquipDialog {
  protected override initData(): void {
    super.initData();
    // Has to come after the call to super, which sets the background of the base and would replace
    // this one.
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override setTab(): void {
    this.topIns.setTitle('重 生');
    const { SWEAPON } = RecycleTabType;
    this.tabs.array = [systemTab(PanelEventConstants.RECYCLE, SWEAPON, '神\n兵', { page: SweaponRecycleView })];
  }

  /** The first tab is shown where there is none of that id. */
  override onOpen(tabId: number): void {
    this.tabs.selectedIndex = Math.max(0, this.tabs.getIdToIndex(tabId));
  }
}
