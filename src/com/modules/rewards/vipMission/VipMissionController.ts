/*
 * Passes what the server tells about the VIP missions to `VipMissionDataCenter` and announces it
 * to the views. A full answer replaces the whole state, a gift answer only the opened boxes, and
 * an update a single mission; `UPDATE_VIP_MISSION_LIST` follows each of them. Completed missions
 * come back from the data centre as an event, which may show a tip.
 */
import { BaseController } from '#core/BaseController';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { SocketCommand } from '#modules/SocketCommand';
import type { m_simp_mission_update_toc } from '#modules/start/mission/missionMessages';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { MissionCompleteTipView } from '../dailyMission/MissionCompleteTipView.ts';
import { VipMissionDialog } from './dialog/VipMissionDialog.ts';
import { VipTaskLinkDialog } from './dialog/VipTaskLinkDialog.ts';
import { VipMissionDataCenter } from './VipMissionDataCenter.ts';
import type { m_vip_daily_mission_gift_toc, m_vip_daily_mission_info_toc } from './vipMissionMessages.ts';

/** Keeps the missions for VIPs as the server tells them, and opens their dialog. */
export class VipMissionController extends BaseController {
  /** Whether the player is in the game: missions that were completed before are no news. */
  private isEntered = false;

  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(VipMissionDialog, command.OPEN_VIP_MISSION_DIALOG);
    this.registerDialog(VipTaskLinkDialog, command.OPEN_VIP_SHOP_LINK_DIALOG);
    // `VipMissionDataCenter.onCompleted` sends this event; its array of mission and tab arrives as
    // the two arguments of `openCompleteView`.
    this.addEventListener(command.ON_COMPLETE_VIP_MISSION_ITEM, this, this.openCompleteView);
    this.addEventListener(command.FIRST_MAP_ENTER, this, () => {
      this.isEntered = true;
    });
    keepCounted(this, () => VipMissionDataCenter.instance.checkRedPoint());
    this.addEventListener(command.ASK_FOR_STATE, this, () => {
      VipMissionDataCenter.instance.m_vip_daily_mission_info_tos();
    });
    // The command's name with the mission type appended, so only updates of VIP missions arrive
    // here.
    const ownUpdate = `${command.SIMP_MISSION_UPDATE}${MissionConst.MISSION_TYPE_VIP}`;
    this.addEventListener(ownUpdate, this, this.onUpdate);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.VIP_DAILY_MISSION_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.VIP_DAILY_MISSION_GIFT, this.onGift);
  }

  /**
   * Tips stay off after a reset until `FIRST_MAP_ENTER` comes again.
   */
  override reset(): void {
    this.isEntered = false;
  }

  /**
   * Score, kind of boxes, opened boxes and missions belong together, so all are stored before the
   * event lets views read them.
   */
  private onInfo({ daily_score, type, fetched_score_gifts, mission_list }: m_vip_daily_mission_info_toc): void {
    const { instance: missions } = VipMissionDataCenter;
    missions.daily_score = daily_score;
    missions.GiftType = type;
    missions.fetchedGiftList = fetched_score_gifts;
    missions.setMissionList(mission_list);
    this.dispatchEvent(ModuleCommand.UPDATE_VIP_MISSION_LIST);
  }

  private onGift({ fetched_gift_scores }: m_vip_daily_mission_gift_toc): void {
    // The answer holds the full list of opened boxes, so it replaces the old one and nothing has
    // to be added up.
    VipMissionDataCenter.instance.fetchedGiftList = fetched_gift_scores;
    this.dispatchEvent(ModuleCommand.UPDATE_VIP_MISSION_LIST);
  }

  private onUpdate({ mission }: m_simp_mission_update_toc): void {
    VipMissionDataCenter.instance.updateMission(mission);
    this.dispatchEvent(ModuleCommand.UPDATE_VIP_MISSION_LIST);
  }

  private openCompleteView(mission: p_simp_mission, kind: number): void {
    // Missions completed while the feature is still closed to the player bring no tip either.
    if (this.isEntered && VipMissionDataCenter.instance.isOpenVipMission2) MissionCompleteTipView.show(mission, kind);
  }
}
