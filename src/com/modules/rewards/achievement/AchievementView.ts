/*
 * Shows one mission of each achievement chain, and a button that takes all waiting rewards at
 * once. Building the tab asks the server for the list, and `Refresh` fills the list and the button
 * from `AchievementDataCenter`.
 */
import { allMissions } from '#modules/start/mission/missions';
import { AchievementViewUI } from '#res/achievement/AchievementViewUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { AchievementDataCenter } from './AchievementDataCenter.ts';
import { AchievementItem } from './view/AchievementItem.ts';

/** The tab of the achievements. */
export class AchievementView extends AchievementViewUI {
  private list!: UIList<AchievementItem>;

  protected override initUI(): void {
    this.list = UIList.SetUIList(this, this.missionBox, AchievementItem);
    this.list.keepPlacesBy(({ id }) => id);
    this.list.SetSpace(0, 10);
    AchievementDataCenter.instance.m_achievement_info_tos();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnOneKey, this.takeAll);
  }

  protected override Refresh(): void {
    const { instance: achievements } = AchievementDataCenter;
    this.list.array = achievements.getMissionList();
    // The grey look isn't the only guard: `takeAll` asks for the number again and shows a hint
    // when it is 0.
    this.btnOneKey.gray = achievements.getMissionRedPointNum() === 0;
  }

  private takeAll(): void {
    // Comes before the request, so that the list is prepared when the changed missions arrive.
    this.list.sortNext();
    const { instance: achievements } = AchievementDataCenter;
    if (achievements.getMissionRedPointNum() > 0) achievements.m_simp_mission_fetch_tos(allMissions);
    else TipsUtil.showTips('当前没有可领取奖励');
  }
}
