/*
 * Runs a dialog of three pages, each made when its tab is first chosen and then hidden rather than
 * removed. `choose` is the handler of the tabs and lets `refusalOf` decide whether a page may be
 * seen. `onOpen` sends its requests and picks the first tab from the state already stored, without
 * waiting for the answers. `Refresh` applies the same test again, since a page that was allowed
 * can become forbidden while the dialog is open.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { MatchDialogUI } from '#res/match/MatchDialogUI';
import { drawReading } from '#ui/dialogs/drawReading';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ArenaDataCenter } from '../../arena/ArenaDataCenter.ts';
import { hourOf, MatchDataCenter } from '../MatchDataCenter.ts';
import { MatchFinalView } from '../view/MatchFinalView.ts';
import { MatchMainView } from '../view/MatchMainView.ts';
import { MatchMyFightView } from '../view/MatchMyFightView.ts';

const { MATCH, ARENA_TYPE, OTHER_SHOP } = PanelEventConstants;
/**
 * The numbers are positions in `pages` and in the list of tab names, so all three must keep the
 * same order.
 */
const Tab = { Main: 0, MyFights: 1, Finals: 2 } as const;
const pages = [MatchMainView, MatchMyFightView, MatchFinalView];

type Page = InstanceType<(typeof pages)[number]>;

/** The match of the day. */
export class MatchDialog extends MatchDialogUI {
  private tabs!: UITab<TabPageWItem>;
  /**
   * The pages made so far, by tab.
   */
  private pages: Map<number, Page> = new Map();
  /**
   * The last page that was allowed, to which a refused choice returns.
   */
  private shown: number = Tab.Main;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.ARENA_TYPE_URL}arena_type_bg.jpg`;
  }

  protected override initUI(): void {
    MenuDataCenter.instance.delTipsIcon(MATCH);
    this.rankBtn.visible = !GlobalConfig.is_ios_shenhe;
    this.shopBtn.visible = GlobalConfig.showRecharge;
    this.tabs = UITab.SetUITab(this, this.topIns.p_tab, TabPageWItem, null, this.choose, false);
    this.tabs.SetSpace(10);
    this.tabs.array = ['主赛区', '我的赛程', '决赛区'].map((name, index) => UITab.GetItemData(index, name));
  }

  protected override addClick(): void {
    const command = ModuleCommand;
    const squads = () => this.dispatchEvent(command.OPEN_MATCH_LINEUP_DIALOG, GameConst.MATCH_TYPE_ARENA_MATCH);
    this.addOnClick(this, this.buZhengBtn, squads);
    this.addOnClick(this, this.gambleBtn, () => this.dispatchEvent(command.OPEN_GAMBLE_DIALOG));
    this.addOnClick(this, this.rankBtn, () => this.dispatchEvent(command.OPEN_MATCH_RANK_DIALOG));
    this.addOnClick(this, this.shopBtn, () => SystemAccess.gotoSystemPanelById(OTHER_SHOP, ShopVO.BI_WU_GAOJI));
    this.addOnClick(this, this.lastBtn, () => {
      if (MatchDataCenter.instance.isOpenMatch) TipsUtil.showTips('暂无上期战报');
      else this.dispatchEvent(command.OPEN_MATCH_LAST_FINALS_DIALOG);
    });
  }

  /** The guide leads to the sign-up, so it begins only while players can sign up. */
  override firstOpenGuide(): void {
    if (MatchDataCenter.instance.isNotOpen) super.firstOpenGuide();
  }

  override onOpen(): void {
    const { instance: match } = MatchDataCenter;
    match.m_squad_lineup_get_tos(GameConst.MATCH_TYPE_ARENA_MATCH);
    match.m_arena_match_simple_info_tos();
    // The finals come before the player's own fights, even if he has signed up. While `info` is
    // null, neither applies and the main page opens.
    const isFinal = match.info !== null && match.isFinalGame;
    const first = match.info?.is_sign ? Tab.MyFights : Tab.Main;
    this.tabs.selectedIndex = isFinal ? Tab.Finals : first;
    this.Refresh();
  }

  protected override Refresh(): void {
    // With a new day, the player hasn't signed up yet, and the finals haven't begun: he goes back to the first page.
    if (refusalOf(this.shown)) this.tabs.selectedIndex = Tab.Main;
    // Runs at each refresh before the finals; if the page was never made, nothing happens.
    if (refusalOf(Tab.Finals)) this.forgetFinals();
    const isRed = (panel: number, dot: number) => RedPointMgr.ins.IsCheckRedPoint(panel, dot);
    this.SetRedPoint(this.gambleBtn, isRed(MATCH, MatchDataCenter.MATCH_GUESS));
    this.SetRedPoint(this.buZhengBtn, isRed(ARENA_TYPE, ArenaDataCenter.MATCH_LINE_UP_RED_ID));
  }

  // ---- pages ----

  /** Shows a page. If it can't be seen yet, the player is told why, and stays where he is. */
  private choose({ childId: tab }: UITabData): void {
    const refusal = refusalOf(tab);
    if (refusal) {
      TipsUtil.showTips(refusal);
      // The tab bar has already moved to the refused tab, so it is set back to the page that is
      // still visible.
      this.tabs.SetIndex(this.shown);
      return;
    }
    this.shown = tab;
    // The page is kept in the map, so a second visit finds the same one.
    if (!this.pages.has(tab)) this.pages.set(tab, this.container.addChild(new pages[tab]()));
    for (const [other, page] of this.pages) page.visible = other === tab;
    const page = this.pages.get(tab)!;
    // `onOpen` runs at each choice of the tab, not only when the page is made.
    drawReading(page, () => page.onOpen());
  }

  /**
   * Makes the page of the finals anew the next time: the server may tell only of some games, and the old players would
   * stay in the places of the others.
   */
  private forgetFinals(): void {
    this.pages.get(Tab.Finals)?.destroy();
    // Without this, `choose` would find the destroyed page in the map and show it instead of
    // making another.
    this.pages.delete(Tab.Finals);
  }

  protected override onClosed(): void {
    MatchDataCenter.instance.m_arena_match_leave_tos();
  }

  protected override leadBack(): void {
    this.dispatchEvent(ModuleCommand.OPEN_ARENA_TYPE_DIALOG);
  }
}

/**
 * Gives the reason why a tab can't be seen, or an empty text if it can; the main page is never
 * refused. An unknown state counts as not signed up. A start of the finals at "20:00:00" is shown
 * as "20:00". Without a table row that start is infinitely far away, so the finals stay refused.
 */
function refusalOf(tab: number): string {
  const { info, cfgMatch, isBeforeFinals } = MatchDataCenter.instance;
  if (tab === Tab.MyFights && !info?.is_sign) return '你没有报名，不能查看';
  const isEarly = tab === Tab.Finals && isBeforeFinals;
  return isEarly ? `决赛尚未开始，请 ${hourOf(cfgMatch?.final_start_time)} 再来!` : '';
}
