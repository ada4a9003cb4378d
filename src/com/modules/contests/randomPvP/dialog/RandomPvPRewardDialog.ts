/*
 * Builds a window with one tab for each reward page. The resources and the background are named
 * first, then the tab bar is made inside the window's view box, and a short list of page
 * descriptions is turned into its tabs. Each tab carries an id from RandomPvPDataCenter and the
 * class of the view that it shows.
 */
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { RandomPvPRewardDialogUI } from '#res/randomPvP/RandomPvPRewardDialogUI';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { RandomPvPDataCenter } from '../RandomPvPDataCenter.ts';
import { RandomPvPDailyMissionView } from '../view/RandomPvPDailyMissionView.ts';
import { RandomPvPGradeRewardView } from '../view/RandomPvPGradeRewardView.ts';
import { RandomPvPRewardShowView } from '../view/RandomPvPRewardShowView.ts';

const { TAB_DAILY_MISSION, TAB_GRADE_MISSION, TAB_REWARD_SHOW } = RandomPvPDataCenter;

/** The rewards of the duels: for daily missions, for grades, and for the place at the end of the season. */
export class RandomPvPRewardDialog extends RandomPvPRewardDialogUI {
  protected override initData(): void {
    this.resName = [UrlConfig.RANDOM_PVP_RES, UrlConfig.RANK_RES];
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    const tabs = UITab.SetUITab(this, this.topIns.p_tab, TabPageWItem, this.viewBox, null, false);
    tabs.SetSpace(10);
    // With is_ios_shenhe set there are two tabs, otherwise three. The ranking rewards come last,
    // so leaving them out doesn't move the others.
    const pages = [
      { id: TAB_DAILY_MISSION, name: '每日奖励', page: RandomPvPDailyMissionView },
      { id: TAB_GRADE_MISSION, name: '段位奖励', page: RandomPvPGradeRewardView },
      ...(GlobalConfig.is_ios_shenhe ? [] : [{ id: TAB_REWARD_SHOW, name: '排行奖励', page: RandomPvPRewardShowView }]),
    ];
    tabs.array = pages.map(({ id, name, page }) => systemTab(PanelEventConstants.RANDOM_PVP, id, name, { page }));
    // An index only means something once the tabs are there, so this has to follow the filling of
    // the array.
    tabs.selectedIndex = tabs.callingIndex;
  }
}
