/*
 * Connects the achievement messages with `AchievementDataCenter`. `ASK_FOR_STATE` sends the
 * request whose answer replaces the whole list, while changes of single missions come by an event
 * of the mission module. Both ways store first and then dispatch `UPDATE_ACHIEVEMENT_LIST`, so
 * that whoever hears it already reads the new state.
 */
import { BaseController } from '#core/BaseController';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '#modules/SocketCommand';
import type { m_simp_mission_update_toc } from '#modules/start/mission/missionMessages';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { AchievementDataCenter } from './AchievementDataCenter.ts';

/** Keeps the achievements as the server tells them. They are a tab in the dialog of the daily missions. */
export class AchievementController extends BaseController {
  protected override initModuleListeners(): void {
    // The mission type is part of the event's name, so updates of other kinds of missions don't
    // arrive here.
    const ownUpdate = `${ModuleCommand.SIMP_MISSION_UPDATE}${MissionConst.MISSION_TYPE_ACHIEVE}`;
    this.addEventListener(ownUpdate, this, ({ mission }: m_simp_mission_update_toc) => {
      AchievementDataCenter.instance.updateMission(mission);
      this.dispatchEvent(ModuleCommand.UPDATE_ACHIEVEMENT_LIST);
    });
    this.addEventListener(ModuleCommand.ASK_FOR_STATE, this, () =>
      AchievementDataCenter.instance.m_achievement_info_tos(),
    );
    keepCounted(this, () => AchievementDataCenter.instance.checkRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.ACHIEVEMENT_INFO, ({ mission_list }) => {
      AchievementDataCenter.instance.setMissionList(mission_list);
      this.dispatchEvent(ModuleCommand.UPDATE_ACHIEVEMENT_LIST);
    });
  }
}
