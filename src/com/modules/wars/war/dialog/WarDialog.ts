/*
 * Gathers the pages about this war in tabs, with buttons that lead to reward screens and to the
 * map. The list of tabs depends on whether fights for cities are open, so each refresh computes it
 * anew and replaces the tabs when their number differs. Opening sends requests for the area and
 * the kills, refreshes tabs, red points and counts, and then goes on to the screen that a link
 * asked for. News of a new area comes by event and puts up a banner with a sound.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { Handler } from '#engine/core/Handler';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { DataCenter } from '#modules/start/login/DataCenter';
import { WarDialogUI } from '#res/war/WarDialogUI';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { UITab } from '#ui/tabs/UITab';
import type { TabPageClass, UITabData } from '#ui/tabs/UITabData';
import { OpenTipsEffectView } from '#ui/tips/OpenTipsEffectView';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { askForHeroes } from '../../wars/askForHeroes.ts';
import { tellIfGreaterWar } from '../../wars/obstacles.ts';
import { WarCodes } from '../../wars/WarCodes.ts';
import { WarTroopsIns } from '../../wars/WarTroopsIns.ts';
import { FamilyCampIns } from '../FamilyCampIns.ts';
import { loadLandSoon } from '../loadLandSoon.ts';
import { WarManorIns } from '../view/WarManorIns.ts';
import { WarXuanZhanIns } from '../view/WarXuanZhanIns.ts';
import { WarDataCenter } from '../WarDataCenter.ts';
import { WarTabItem } from '../WarTabItem.ts';

const { WAR, KING_WAR } = PanelEventConstants;
const { RED_BOX, RED_CITY, RED_KILL, RED_SPECIALTY } = WarDataCenter;
const { WAR_TEAM_STATUS_FML_CAMP } = WarCodes;
/**
 * Ids of the pages, not their places: with two tabs Troops has id 5 but place 1, with four it
 * stands at place 3.
 */
const Page = { Manor: 0, Rallies: 1, Camp: 4, Troops: 5 } as const;
const bannerTop = 420;

const war = () => WarDataCenter.instance;

/**
 * Gives two pages, or four once city fights are open, with Rallies and Camp between Manor and
 * Troops. A page without a red id passes 0 instead of WAR.
 */
function pagesNow(): UITabData[] {
  const page = (id: number, name: string, view: TabPageClass, redId?: number) =>
    UITab.GetItemData(id, name, GameConst.MATCH_TYPE_WAR, view, '', redId ? WAR : 0, redId);
  return [
    page(Page.Manor, '军团领地', WarManorIns, RED_CITY),
    ...(WarDataCenter.isCityWarOpen
      ? [page(Page.Rallies, '城池集结', WarXuanZhanIns), page(Page.Camp, '军团大营', FamilyCampIns)]
      : []),
    page(Page.Troops, '部队部署', WarTroopsIns),
  ];
}

/** Everything about the national war: the legion's land, its rallies and camp, the player's teams, and all rewards. */
export class WarDialog extends WarDialogUI {
  private tabs!: UITab<WarTabItem>;
  private banner: OpenTipsEffectView | null = null;

  protected override initData(): void {
    this.resName = [UrlConfig.WAR_RES, UrlConfig.WAR_COLOR_RES];
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.tabs = UITab.SetUITab(this, this.tab, WarTabItem, this.viewBox);
    this.tabs.SetTabSize(160, 60);
    this.tabs.SetSpace(8);
    // The handler answers whether the tab may be chosen, hence the negation.
    this.tabs.checkSelectHandler = new Handler(this, ({ childId }: UITabData) => !this.isRefused(childId));
    this.tabs.array = pagesNow();
    this.tongYiBtn.visible = !GlobalConfig.is_ios_shenhe;
  }

  /** While a greater war is fought, nobody gathers for this one: the player is told so, and stays on his page. */
  private isRefused(page: number): boolean {
    // The page is tested first, because the second call also shows the message, which must not
    // appear on other tabs.
    return page === Page.Camp && tellIfGreaterWar(GameConst.MATCH_TYPE_WAR);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.killBtn, () => this.openScreenOf(RED_KILL));
    this.addOnClick(this, this.fenShangBtn, () => this.openScreenOf(RED_BOX));
    this.addOnClick(this, this.awardBtn, () => this.openScreenOf(RED_SPECIALTY));
    this.addOnClick(this, this.tongYiBtn, () => this.dispatchEvent(ModuleCommand.OPEN_WAR_UNIFY_DIALOG));
    this.addOnClick(this, this.getBtn, this.goToWar);
  }

  /** Red points and links use the same sub ids for these screens. */
  private openScreenOf(subId: number): void {
    // An id that matches none of the three opens nothing.
    if (subId === RED_KILL) this.dispatchEvent(ModuleCommand.OPEN_WAR_KILL_DNEMY_DIALOG);
    else if (subId === RED_BOX) this.openTreasury();
    else if (subId === RED_SPECIALTY) this.dispatchEvent(ModuleCommand.OPEN_WAR_MANOR_TESHE_DIALOG);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.M_WAR_CITY_AREA_TOC, this, this.announceArea);
  }

  override onOpen(param: { child_id?: number } | null = null): void {
    war().m_war_city_area_tos_req();
    war().m_war_kill_info_tos_req();
    this.dispatchEvent(ModuleCommand.SHOW_GUOZHAN);
    this.Refresh();
    // A link names its screen in child_id; opened without one, the dialog passes 0.
    this.openScreenOf(param?.child_id ?? 0);
    loadLandSoon(this);
    if (!GuideConst.isWar) askForHeroes(GameConst.MATCH_TYPE_WAR, { canBeMuted: true });
  }

  /**
   * New pages have to be in place before the counts are set, because setCount looks for the page
   * among the present tabs.
   */
  protected override Refresh(): void {
    this.awardBtn.visible = WarDataCenter.isCityWarOpen;
    this.showNewPages();
    const isRed = (subId: number) => RedPointMgr.ins.getRedNum(WAR, subId) > 0;
    this.SetRedPoint(this.killBtn, isRed(RED_KILL));
    this.SetRedPoint(this.fenShangBtn, isRed(RED_BOX));
    this.SetRedPoint(this.awardBtn, isRed(RED_SPECIALTY));
    // Rewards of the war for the throne are taken on the map, to which this button leads.
    this.SetRedPoint(this.getBtn, isRed(KING_WAR));
    const { my_teams } = war();
    // With three teams, one of them in the camp, Camp shows 1 and Troops 3. While there is no Camp
    // page, its count is simply dropped.
    this.setCount(Page.Camp, my_teams.filter(({ status }) => status === WAR_TEAM_STATUS_FML_CAMP).length);
    this.setCount(Page.Troops, my_teams.length);
  }

  /** On the day when legions begin to fight for cities, new pages appear while the dialog is open. */
  private showNewPages(): void {
    const pages = pagesNow();
    // Comparing lengths is enough, as pagesNow gives either two pages or four. Without this exit
    // each refresh would replace the tabs.
    if (pages.length === this.tabs.length) return;
    // The id is remembered rather than the place, which shifts: Troops moves from place 1 to 3
    // when two pages come in before it.
    const shown = this.tabs.array.get(this.tabs.selectedIndex)?.childId;
    this.tabs.array = pages;
    this.tabs.selectedIndex = pages.findIndex(({ childId }) => childId === shown);
  }

  private setCount(page: number, count: number): void {
    for (const [place, { childId }] of this.tabs.array) {
      if (childId === page) this.tabs.GetItem(place)?.setCount(count);
    }
  }

  /**
   * A player without a legion gets a tip, and no request is sent for him.
   */
  private openTreasury(): void {
    if (DataCenter.myFamilyId > 0) war().m_war_family_box_info_tos_req();
    else TipsUtil.showTips('请先加入军团');
  }

  /** Opens the map, which closes this dialog. Players who may not enter stay here. The tutorial shows a target. */
  private goToWar(): void {
    this.dispatchEvent(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, GuideConst.isWar ? war().getNearBornCity() : null);
  }

  private announceArea(isNew: boolean): void {
    // Each opening requests the area, so only an answer marked as new gets the banner and the
    // sound.
    if (!isNew) return;
    // The banner is made at the first announcement and used again for later ones.
    this.banner ??= this.addChild(new OpenTipsEffectView());
    this.banner.y = bannerTop;
    this.banner.setTitleImg(UrlConfig.getResUIUrl('war', 'war_city_open.png'));
    GameSoundManager.instance.musicIdPlay(MusicUtil.WAR_CITY_OPEN);
  }

  override getShowItemID1(): number {
    return GameConst.ITEM_TYPE_FORAGE;
  }
}
