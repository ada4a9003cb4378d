/*
 * Shows one row of a race's list, which is either a mission with progress and a button or a range
 * of places with its rewards. UpdateItem wipes the row, keeps the number of the race that comes as
 * the list's parameter, and fills the row by the class of the data. The button works from the
 * stored mission: it claims the reward or follows the mission's link.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { p_simp_mission } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { MissionStatus } from '#modules/start/mission/missions';
import { showMissionStatus } from '#modules/start/mission/showMissionStatus';
import { TopsActivityTaskItemUI } from '#res/topsActivity/TopsActivityTaskItemUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { RaceRequest, RaceStatus, TopsActDataCenter } from '../TopsActDataCenter.ts';

type PlaceRow = ConfigManager.cfg_tops_activity_rewards;

/** A mission of a race, or what some of its places bring. */
export class TopsActivityTaskItem extends TopsActivityTaskItemUI {
  private actType!: number;
  private mission!: p_simp_mission | null;
  private goods!: UIGoodsListViewH;
  private progress!: UIProgressBar;

  /**
   * Clean empties the goods list, so that list has to exist before it is called.
   */
  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, 0.8);
    this.progress = UIProgressBar.SetUIProgressBar(this, this.missionProgress);
    this.Clean();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () => {
      const { mission, actType } = this;
      // Rows for places have no mission, so a tap there does nothing.
      if (!mission) return;
      const link = ConfigManager.cfg_tops_activity_missionCache.get(mission.id)?.link;
      if (mission.status !== MissionStatus.Running) {
        TopsActDataCenter.ins.m_tops_activity_operate_tos_req(actType, RaceRequest.Claim, mission.id);
      } else if (link) SystemAccess.followLink(link);
    });
  }

  UpdateItem({ data, parameter }: UIListItemData<p_simp_mission | PlaceRow, number>): void {
    // List items are reused: without this, a row of places that follows a mission would keep its
    // button and stamp, and a tap would still act on the old mission.
    this.Clean();
    this.actType = parameter;
    if (data instanceof p_simp_mission) this.showMission(data);
    else this.showPlace(data);
  }

  private showPlace(row: PlaceRow): void {
    const { from_rank, end_rank } = row;
    // Places 4 to 10 read 4~10, while a row from 1 to 1 reads just 1.
    this.txtTitle.text = `排行榜第 ${from_rank === end_rank ? from_rank : `${from_rank}~${end_rank}`} 名可获得`;
    this.tips.visible = true;
    this.goods.array = GoodsVO.parseRewards(row);
  }

  private showMission(mission: p_simp_mission): void {
    this.mission = mission;
    const row = ConfigManager.cfg_tops_activity_missionCache.get(mission.id);
    // A mission that the table lacks still shows its rewards, with an empty title, a maximum of 0
    // and no link.
    const { event_name = '', max_progress = 0, link = '' } = row ?? {};
    this.txtTitle.text = event_name;
    this.goods.array = GoodsVO.GetPItemToVos(mission.rewards);
    const race = TopsActDataCenter.ins.getInfo(this.actType);
    // The status alone isn't enough: a race that still lies ahead doesn't count as running.
    const isRunning = race?.act_status === RaceStatus.Running && !TopsActDataCenter.ins.isAhead(race);
    const { btn: button, imgFetched: stamp, missionProgress } = this;
    this.progress.SetValue(mission.cur_progress, max_progress);
    showMissionStatus(mission.status, {
      button,
      stamp,
      progress: missionProgress,
      take: '领 取',
      leadsOn: SystemAccess.leadsOn(link),
    });
    // Has to follow showMissionStatus, whose choice it overrides: outside the running race a
    // mission shows just its title and rewards.
    if (!isRunning) button.visible = stamp.visible = missionProgress.visible = false;
  }

  Clean(): void {
    this.mission = null;
    this.txtTitle.text = '';
    this.goods.array = [];
    this.btn.visible = this.missionProgress.visible = this.tips.visible = this.imgFetched.visible = false;
  }
}
