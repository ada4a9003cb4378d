/*
 * Hosts the three equipment pages in the same layout that the weapon dialog extends. The tabs are
 * built once in initUI, but no page is chosen there; onOpen does that, going by the link or
 * falling back to the base page.
 */
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { PanelLink } from '#core/EventData';
import { UrlConfig } from '#core/UrlConfig';
import { MasterDialogUI } from '#res/master/MasterDialogUI';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { MasterEquipDataCenter } from '../MasterEquipDataCenter.ts';
import { MasterEquipInsView } from '../view/equip/MasterEquipInsView.ts';
import { MasterEquipRefineView } from '../view/equip/MasterEquipRefineView.ts';
import { MasterEquipStrengthView } from '../view/equip/MasterEquipStrengthView.ts';

const { TAB_BASE, TAB_STRENGTH, TAB_REFINE } = MasterEquipDataCenter;

/** What the lord wears: put on and composed, strengthened, refined. */
export class MasterEquipDialog extends MasterDialogUI {
  private tabs!: UITab<TabPageWItem>;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('hero_act', 'bg.jpg');
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.topIns.title = '主公装备';
    // The layout brings a list of weapons, which has no use here.
    this.itemList.visible = false;
    this.tabs = UITab.SetUITab(this, this.tab, TabPageWItem, this.container, null, false);
    this.tabs.SetTabSize(200, 60);
    this.tabs.SetSpace(10);
    const tab = UITab.GetItemData;
    const { MASTER_EQUIP } = PanelEventConstants;
    this.tabs.array = [
      tab(TAB_BASE, '基 础', null, MasterEquipInsView, '', MASTER_EQUIP),
      tab(TAB_STRENGTH, '强 化', null, MasterEquipStrengthView, '', MASTER_EQUIP),
      tab(TAB_REFINE, '精 炼', null, MasterEquipRefineView, '', MASTER_EQUIP),
    ];
  }

  override onOpen({ child_id = TAB_BASE }: Partial<PanelLink>): void {
    // Links carry a tab's id, while the control selects by position. Translating here lets the
    // tabs be reordered without breaking links.
    this.tabs.selectedIndex = this.tabs.getIdToIndex(child_id);
  }
}
