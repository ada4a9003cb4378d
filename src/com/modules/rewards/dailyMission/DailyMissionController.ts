/*
 * Carries the state of the daily missions from the server into `DailyMissionDataCenter` and then
 * dispatches `UPDATE_DAILY_MISSION_LIST`. Full lists, opened boxes and single mission updates each
 * have their own handler with that same order. Completed missions of all kinds arrive by a
 * separate event and become news on the screen once the player has entered a map.
 */
import { BaseController } from '#core/BaseController';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { SocketCommand } from '#modules/SocketCommand';
import type { m_simp_mission_update_toc } from '#modules/start/mission/missionMessages';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { DailyMissionDataCenter } from './DailyMissionDataCenter.ts';
import { DailyMissionDialog } from './DailyMissionDialog.ts';
import type { m_daily_mission_gift_toc, m_daily_mission_info_toc } from './dailyMissionMessages.ts';
import { MissionCompleteTipView } from './MissionCompleteTipView.ts';

/**
 * Keeps the missions of the day as the server tells them, opens the dialog of all missions, and tells of completed
 * ones.
 */
export class DailyMissionController extends BaseController {
  /** Whether the player is in the game: missions that were completed before are no news. */
  private isEntered = false;

  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(DailyMissionDialog, command.OPEN_DAILY_MISSION_DIALOG);
    // The event's payload is a pair of mission and tab, which reaches `openCompleteView` as its
    // two arguments.
    this.addEventListener(command.ON_COMPLETE_MISSION_ITEM, this, this.openCompleteView);
    this.addEventListener(command.FIRST_MAP_ENTER, this, () => {
      this.isEntered = true;
    });
    this.addEventListener(command.ASK_FOR_STATE, this, () =>
      DailyMissionDataCenter.instance.m_daily_mission_info_tos(),
    );
    keepCounted(this, () => DailyMissionDataCenter.instance.checkRedPoint());
    // The mission type is part of the event's name, so updates of achievements or VIP missions
    // don't reach `onUpdate`.
    const ownUpdate = `${command.SIMP_MISSION_UPDATE}${MissionConst.MISSION_TYPE_DAILY}`;
    this.addEventListener(ownUpdate, this, this.onUpdate);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.DAILY_MISSION_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.DAILY_MISSION_GIFT, this.onGift);
  }

  /**
   * All three values are stored before the event goes out, so that listeners reading the data
   * center find score, boxes and missions of the same message.
   */
  private onInfo({ daily_score, fetched_score_gifts, mission_list }: m_daily_mission_info_toc): void {
    const { instance: missions } = DailyMissionDataCenter;
    missions.daily_score = daily_score;
    missions.fetchedGiftList = fetched_score_gifts;
    missions.setMissionList(mission_list);
    this.dispatchEvent(ModuleCommand.UPDATE_DAILY_MISSION_LIST);
  }

  /**
   * The message brings the whole list of opened boxes, which replaces the old one instead of being
   * added to it.
   */
  private onGift({ fetched_gift_scores }: m_daily_mission_gift_toc): void {
    DailyMissionDataCenter.instance.fetchedGiftList = fetched_gift_scores;
    this.dispatchEvent(ModuleCommand.UPDATE_DAILY_MISSION_LIST);
  }

  private onUpdate({ mission }: m_simp_mission_update_toc): void {
    DailyMissionDataCenter.instance.updateMission(mission);
    this.dispatchEvent(ModuleCommand.UPDATE_DAILY_MISSION_LIST);
  }

  /**
   * After this, completed missions stay silent until `FIRST_MAP_ENTER` comes again.
   */
  override reset(): void {
    this.isEntered = false;
  }

  private openCompleteView(mission: p_simp_mission, kind: number): void {
    const isOpen = SystemAccess.isOpen(PanelEventConstants.DAIL_MISSION);
    if (this.isEntered && isOpen) MissionCompleteTipView.show(mission, kind);
  }
}
