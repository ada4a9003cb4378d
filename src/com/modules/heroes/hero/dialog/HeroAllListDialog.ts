/*
 * Holds two tab pages, one listing heroes and one for chips. Another screen can jump to the chips
 * of one hero by sending a command with its type_id. That id travels through the shared
 * HeroDataCenter, not through the tab itself.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { UrlConfig } from '#core/UrlConfig';
import { HeroDialogUI } from '#res/hero/HeroDialogUI';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { HeroAllListView } from '../view/HeroAllListView.ts';
import { HeroDebrisView } from '../view/HeroDebrisView.ts';

/**
 * Serves as the tab's id, as the red dot id of the hero tab and as a selectedIndex, so it has to
 * agree with the place of the chip entry in the tab array.
 */
const { TAB_DEBRIS: chipTab } = HeroDataCenter;

/** All heroes, and the chips that the player has of them. */
export class HeroAllListDialog extends HeroDialogUI {
  private tabs!: UITab<TabPageWItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    const { ALL_HERO } = PanelEventConstants;
    this.tabs = UITab.SetUITab(this, this.topIns.p_tab, TabPageWItem, this.viewBox);
    this.tabs.SetSpace(8);
    this.tabs.array = [
      systemTab(ALL_HERO, 0, '武将', { page: HeroAllListView, redId: chipTab }),
      UITab.GetItemData(chipTab, '碎片', null, HeroDebrisView),
    ];
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.OPEN_HERO_DEBRIS_DIALOG, this, this.showChip);
  }

  private showChip({ type_id }: { type_id: number }): void {
    // Stored before the tab changes, so that whatever the change sets off already finds the wanted
    // chip.
    HeroDataCenter.instance.select_chip_id = type_id;
    this.tabs.selectedIndex = chipTab;
  }
}
