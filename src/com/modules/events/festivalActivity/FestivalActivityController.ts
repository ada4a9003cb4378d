/*
 * Connects the festivals with the server, the dialogs and the red points. Mission lists, news of
 * missions and claimable parts are stored in FestivalActivityDataCenter, whose checkRedPoint reads
 * them again. Everything is set up per entry of `festivals`, so the callbacks are bound to one
 * festival. ACTIVITY_LIST also sets end times in TimeActivityDataCenter, and askFor consults them
 * before it sends a request.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { roleState } from '#core/roleState';
import { SocketCommand } from '#modules/SocketCommand';
import type { m_simp_mission_list_toc, m_simp_mission_update_toc } from '#modules/start/mission/missionMessages';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { ActivityShopDataCenter } from '../activity/ActivityShopDataCenter.ts';
import type { p_activity_list } from '../activity/activityMessages.ts';
import { askWhileRunning } from '../timeActivity/askWhileRunning.ts';
import { TimeActivityDataCenter } from '../timeActivity/TimeActivityDataCenter.ts';
import { FestivalActivityDataCenter, festivals } from './FestivalActivityDataCenter.ts';

const { FestivalActivityDialog, FestivalShengDanActivityDialog } = lateDialogs(() => import('./dialogs.ts'));

/** The festivals of the year. */
export class FestivalActivityController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    // Both dialogs share this closing event with the time activities; the two listeners below
    // close one festival's dialog alone.
    const closeEvent = command.CLOSE_TIME_ACT_DIALOG;
    this.registerDialog(FestivalActivityDialog, command.OPEN_FESTIVAL_ACT_YUANDAN_DIALOG, { closeEvent });
    this.registerDialog(FestivalShengDanActivityDialog, command.OPEN_FESTIVAL_ACT_SHENGDAN_DIALOG, { closeEvent });
    this.addEventListener(command.CLOSE_FESTIVAL_ACT_YUANDAN_DIALOG, this, () => {
      this.closeDialog(FestivalActivityDialog);
    });
    this.addEventListener(command.CLOSE_FESTIVAL_ACT_SHENGDAN_DIALOG, this, () => {
      this.closeDialog(FestivalShengDanActivityDialog);
    });
    for (const festival of festivals) {
      this.followMissions(festival);
      askWhileRunning(this, festival.bigType, (subType) => this.askFor(festival, subType));
      keepCounted(this, () => FestivalActivityDataCenter.instance.checkRedPoint(festival));
    }
  }

  /**
   * Listens under `missionsOf` but stores under `bigType`. The activity number is part of the
   * event name, so the two festivals don't receive each other's missions.
   */
  private followMissions(festival: (typeof festivals)[number]): void {
    const { SIMP_MISSION_LIST_ACTIVITY, SIMP_MISSION_UPDATE_ACTIVITY, UPDATE_FESTIVAL_MISSION } = ModuleCommand;
    const { missionsOf } = festival;
    this.addEventListener(`${SIMP_MISSION_LIST_ACTIVITY}${missionsOf}`, this, (list: m_simp_mission_list_toc) => {
      FestivalActivityDataCenter.instance.setMissionList(festival, list.mission_list);
      // Sent after storing, so that listeners who read the mission list find the new one.
      this.dispatchEvent(UPDATE_FESTIVAL_MISSION);
    });
    this.addEventListener(`${SIMP_MISSION_UPDATE_ACTIVITY}${missionsOf}`, this, (news: m_simp_mission_update_toc) => {
      FestivalActivityDataCenter.instance.updateMission(festival, news.mission);
      // Goes out even when updateMission has dropped the news because no list has come yet.
      this.dispatchEvent(UPDATE_FESTIVAL_MISSION);
    });
  }

  private onOpen({ big_type, type_end_time }: p_activity_list): void {
    const festival = festivals.find(({ bigType }) => bigType === big_type);
    // Activities that aren't in `festivals` are passed over.
    if (!festival) return;
    // The whole festival lasts as long as any part of it.
    const end = Math.max(0, ...type_end_time.map(({ val }) => val));
    // With an end of 0 nothing is set, and end times stored earlier stay as they are.
    for (const page of end > 0 ? [festival.missions, festival.shop] : []) {
      TimeActivityDataCenter.instance.setActEndTime(big_type, page, end);
    }
  }

  /**
   * Asks for a part of a festival, as some of its goods may be free, and a red point tells of them. After the end
   * nobody is led there any more.
   */
  private askFor({ bigType, shop }: (typeof festivals)[number], subType: number): void {
    const { instance: activities } = TimeActivityDataCenter;
    const end = activities.getActEndTime(bigType, subType);
    // An end of 0 doesn't hold the request back. An end of 500 does so from server time 500 on,
    // not just after it.
    if (end > 0 && end <= roleState.serverTimeSeconds) return;
    // The goods come by a request of their own, and checkRedPoint counts the free ones from
    // ActivityShopDataCenter.
    if (subType === shop) ActivityShopDataCenter.instance.activity_shop_info_tos(bigType, subType);
    else activities.m_activity_info_tos(bigType, subType);
  }

  protected override initNetListeners(): void {
    // Here `fetch_list` is a single record, while ACTIVITY_LIST brings several. Either way the new
    // list replaces the one stored for its big type.
    this.addSocketListener(SocketCommand.ACTIVITY_UPDATE_FETCH, ({ fetch_list: { big_type, type_list } }) => {
      FestivalActivityDataCenter.instance.setRedPointList(big_type, type_list);
    });
    this.addSocketListener(SocketCommand.ACTIVITY_LIST, ({ open_list, fetch_list }) => {
      for (const activity of open_list) this.onOpen(activity);
      for (const { big_type, type_list } of fetch_list) {
        FestivalActivityDataCenter.instance.setRedPointList(big_type, type_list);
      }
    });
  }
}
