import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { PanelLink } from '#core/EventData';
import { UrlConfig } from '#core/UrlConfig';
import { MasterDialogUI } from '#res/master/MasterDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { forgeChoice } from '../forgeChoice.ts';
import { MasterDataCenter } from '../MasterDataCenter.ts';
import type { SweaponCfgVo } from '../SweaponCfgVo.ts';
import { MasterInfoView2 } from '../view/MasterInfoView2.ts';
import { MasterWeaponForgeView } from '../view/MasterWeaponForgeView.ts';
import { MasterWeaponItem } from '../view/MasterWeaponItem.ts';
import { MasterWeaponLianXieView } from '../view/MasterWeaponLianXieView.ts';
import { MasterWeaponSkillView2 } from '../view/MasterWeaponSkillView2.ts';

const { TAB_SUM, TAB_SHENBIN, TAB_KARMA, TAB_FORGE } = MasterDataCenter;

interface WeaponPage extends Partial<PanelLink> {
  /** The type of the weapon to begin with. Links name none: then it is one that calls. */
  readonly weapon?: number;
}

/** The lord and his divine weapons: what they give him, and everything that makes them better. */
export class MasterDialog extends MasterDialogUI {
  private tabs!: UITab<TabPageWItem>;
  private weapons!: UIList<MasterWeaponItem>;
  /**
   * The last page for any weapon. The dialog returns to it when the player wants to forge a weapon that he hasn't got.
   */
  private _lastTabChildId = 0;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('hero_act', 'bg.jpg');
    this.resName = [UrlConfig.MASTER_RES, UrlConfig.FIGHT_ATTR_RES];
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.weapons = UIList.SetUIList(this, this.itemList, MasterWeaponItem, this.onSelectWeaponItem);
    this.weapons.SetSpace(4);
    this.weapons.isBoxCenter = true;
    this.tabs = UITab.SetUITab(this, this.tab, TabPageWItem, this.container, this.OnSelectTab, false);
    this.tabs.SetTabSize(150, 60);
    this.tabs.SetSpace(10);
    const tab = UITab.GetItemData;
    const { MASTAR_WEAPON } = PanelEventConstants;
    const star = tab(TAB_SHENBIN, '升 星', null, MasterWeaponSkillView2, '', MASTAR_WEAPON);
    // Never locked, as new weapons are won on this tab.
    star.isLockOpen = true;
    this.tabs.array = [
      tab(TAB_SUM, '信 息', null, MasterInfoView2, '', MASTAR_WEAPON),
      star,
      tab(TAB_KARMA, '连 携', null, MasterWeaponLianXieView, '', MASTAR_WEAPON),
      tab(TAB_FORGE, '进 阶', null, MasterWeaponForgeView, '', MASTAR_WEAPON),
    ];
    this.Refresh();
  }

  override onOpen({ child_id = TAB_SUM, weapon }: WeaponPage): void {
    forgeChoice.selectStoneId = 0;
    MasterDataCenter.instance.m_sweapon_info_tos_req();
    if (weapon) this.choose(({ type_id }) => type_id === weapon);
    else this.chooseCalling(child_id);
    this.openTab(child_id);
  }

  get pageParam(): WeaponPage {
    return { child_id: this.tabs.selectData.childId, weapon: this.chosen?.type_id };
  }

  private openTab(id: number): void {
    this.tabs.selectedIndex = this.tabs.getIdToIndex(id);
  }

  /** The red points tell of all weapons again, as the menu shows them. */
  protected override onClose(): void {
    MasterDataCenter.instance.showRedOf(0);
  }

  // ---- which page ----

  private OnSelectTab({ childId }: UITabData): void {
    // Beside the lord, the tabs call for all weapons.
    if (!this.weapons.visible) this.chooseCalling(childId);
    if (childId === TAB_FORGE && !this.checkIsSelectWeaponActive()) {
      this.openTab(this._lastTabChildId);
      return;
    }
    this.weapons.visible = childId !== TAB_SUM;
    if (childId === TAB_SUM) MasterDataCenter.instance.showRedOf(0);
    else this.weapons.refresh();
    if (childId !== TAB_SUM && childId !== TAB_FORGE) this._lastTabChildId = childId;
  }

  // ---- which weapon ----

  /** Lists the weapons anew. One that has just been won moves up, and stays the chosen one. */
  protected override Refresh(): void {
    const { chosen } = this;
    this.weapons.array = MasterDataCenter.instance.allWeapons;
    if (chosen) this.choose(({ type_id }) => type_id === chosen.type_id);
  }

  private get chosen(): SweaponCfgVo | null {
    return this.weapons.array.get(this.weapons.selectedIndex)?.data ?? null;
  }

  /** Whoever follows a red point stands before a weapon that calls on that page: the chosen one, if it does. */
  private chooseCalling(page: number): void {
    const isCalling = ({ type_id }: SweaponCfgVo) => MasterDataCenter.instance.isCalling(type_id, page);
    if (!this.chosen || !isCalling(this.chosen)) this.choose(isCalling);
  }

  private choose(isWanted: (weapon: SweaponCfgVo) => boolean): void {
    const place = MasterDataCenter.instance.allWeapons.findIndex(isWanted);
    if (place >= 0) this.weapons.choose(place);
  }

  checkIsSelectWeaponActive(isShowTip = true): boolean {
    const isActive = Boolean(this.chosen?.sweaponVo);
    if (!isActive && isShowTip) TipsUtil.showTips('请先激活神兵');
    return isActive;
  }

  private onSelectWeaponItem({ data }: UIListItemData<SweaponCfgVo>): void {
    const { childId } = this.tabs.selectData;
    if (childId === TAB_FORGE && !this.checkIsSelectWeaponActive()) {
      this.openTab(TAB_SHENBIN);
      return;
    }
    this.dispatchEvent(ModuleCommand.SWEAPON_INFO_UPDATE, data);
    MasterDataCenter.instance.showRedOf(childId === TAB_SUM ? 0 : data.type_id);
  }
}
