/*
 * Shows one team with its heroes and power, and three tabs for stages, packs and ranking. Two
 * choices are kept apart: tabIndex decides what the title says, team decides whose heroes are
 * drawn. onOpen asks for the activity, fills both bars and ends in Refresh; a tap on a team or on
 * the edit button goes through showTeam, which refreshes as well. The title's figures cover both
 * teams, while txtPower covers the shown one alone.
 */
import { GameConst } from '#core/constants/GameConst';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { PanelLink } from '#core/EventData';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { WarDataCenter } from '#modules/wars/war/WarDataCenter';
import { editTeam } from '#modules/wars/wars/editTeam';
import { WarState } from '#modules/wars/wars/WarState';
import { WarUpActDailogUI } from '#res/warUpAct/WarUpActDailogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { countDown } from '../../activity/countDown.ts';
import { WarUpActHeroTabItem } from '../view/WarUpActHeroTabItem.ts';
import { WarUpActHeroUpgradeView } from '../view/WarUpActHeroUpgradeView.ts';
import { WarUpActPaymentShopView } from '../view/WarUpActPaymentShopView.ts';
import { WarUpActRankRewardView } from '../view/WarUpActRankRewardView.ts';
import { WarUpActDataCenter } from '../WarUpActDataCenter.ts';

const { TAB_1, TAB_2, TAB_3 } = WarUpActDataCenter;
const { WAR_UP_ACT } = PanelEventConstants;
const activity = () => WarUpActDataCenter.instance;

/** The first two teams of the national war, and what their growth brings. */
export class WarUpActDialog extends WarUpActDailogUI {
  private tabs!: UITab<TabPageWItem>;
  private teams!: UIList<WarUpActHeroTabItem>;
  private tabIndex: number = TAB_1;
  /** The place of the team that is shown, from 0. */
  private team = 0;

  protected override initData(): void {
    this.isTopDialog = true;
    this.panelBgURL = UrlConfig.getResUIUrl('events', 'stage_lineUp.jpg');
    this.resName = UrlConfig.FAMILY_RANK_ACTIVITY;
  }

  protected override initUI(): void {
    this.tabs = UITab.SetUITab(this, this.p_tab, TabPageWItem, this.viewBox, this.onTab, false);
    this.tabs.SetTabSize(216, 60);
    this.tabs.SetSpace(14);
    this.teams = UIList.SetUIList(this, this.hero_tab, WarUpActHeroTabItem, this.onTeam, false);
    this.teams.SetSpace(8);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.linupbtn, this.editShown);
  }

  override onOpen({ child_id = TAB_1 }: Partial<PanelLink>): void {
    activity().ask();
    this.tabs.array = [
      systemTab(WAR_UP_ACT, TAB_1, '升级有礼', { page: WarUpActHeroUpgradeView }),
      systemTab(WAR_UP_ACT, TAB_2, '超值礼包', { page: WarUpActPaymentShopView }),
      systemTab(WAR_UP_ACT, TAB_3, '战力排行', { page: WarUpActRankRewardView }),
    ];
    // A child_id that is none of the three gives -1, which becomes 0, the first tab. TAB_3 gives
    // 2.
    this.tabs.selectedIndex = Math.max(0, [TAB_1, TAB_2, TAB_3].indexOf(child_id));
    this.teams.array = ['国战队伍一', '国战队伍二'];
    this.teams.SetIndex(this.team);
    this.Refresh();
  }

  private onTab({ childId }: { childId: number }): void {
    this.tabIndex = childId;
    // The heroes don't depend on the tab, so the title alone is written anew.
    this.showTitle();
  }

  private onTeam({ index }: UIListItemData): void {
    // For a team that isn't open yet, showTeam gets the old place again, so that SetIndex puts the
    // selection back on the team that is still shown. The tip has already come from isOpen.
    this.showTeam(isOpen(index) ? index : this.team);
  }

  private showTeam(team: number): void {
    this.team = team;
    this.teams.SetIndex(team);
    this.Refresh();
  }

  /**
   * Opens the editor of the shown team. Teams are founded one after the other: without any, the player begins with the
   * first.
   */
  private editShown(): void {
    // With no team, min(1, 0) = 0 leads to the first even if the second is shown. With one team,
    // min(1, 1) = 1 lets the player found the second. With two or more, the shown place stays as
    // it is.
    const team = Math.min(this.team, WarState.of(GameConst.MATCH_TYPE_WAR).teams.list.length);
    if (!isOpen(team)) return;
    // The team to edit may differ from the shown one, so the dialog switches to it before the
    // editor opens.
    this.showTeam(team);
    editTeam(GameConst.MATCH_TYPE_WAR, team);
  }

  protected override Refresh(): void {
    const { end_time } = activity();
    // Refresh also runs right after ask in onOpen, when the end may not be known yet; no countdown
    // starts then.
    if (end_time > 0) countDown(this, this.txtTime, end_time);
    const { instance: heroes } = HeroDataCenter;
    const lineUp = activity().heroesOf(this.team);
    [this.hero1, this.hero2, this.hero3, this.hero4, this.hero5, this.hero6].forEach((head, place) => {
      // A team may have fewer than six heroes. A free place is looked up as 0, and wherever no
      // hero is found the head is cleaned, or it would still show a hero of the team that was
      // drawn before.
      const hero = heroes.getHero(lineUp[place] ?? 0);
      if (hero) head.SetInfo(hero);
      else head.Clean();
    });
    this.txtPower.text = StringUtil.powerFormat(heroes.teamHeroPower(lineUp));
    this.showTitle();
  }

  private showTitle(): void {
    // Stages open by average level, so the first tab shows that; the other two show the total
    // power.
    const isByLevel = this.tabIndex === TAB_1;
    this.txtTitle2.text = isByLevel ? '队伍平均等级：' : '队伍累计战力：';
    this.txtTitle.text = isByLevel
      ? `${activity().getRoleAvgLv()}级`
      : StringUtil.powerFormat(activity().getRoleTotalPower());
  }
}

/** Whether the player may have a team in that place. If not, he learns from which level on. */
function isOpen(team: number): boolean {
  // Places count from 0 here but warAutoTeam counts teams from 1, hence team + 1. A level equal to
  // the needed one is enough. Each refusal shows a tip, so this belongs in answers to a tap and
  // not in Refresh, which would repeat the tip with every piece of news.
  const level = WarDataCenter.instance.warAutoTeam(team + 1);
  if (level > roleState.myLevel) TipsUtil.showTips(`主公${level}级解锁国战队伍${StringUtil.numberToCN(team + 1)}`);
  return level <= roleState.myLevel;
}
