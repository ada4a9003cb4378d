/*
 * Keeps the role's achievements and works out from them the list to show and the red point. A full
 * list from the server replaces the old one, and a single update changes the known record in
 * place. Taking a reward only sends a request; the status here stays until the server tells of a
 * new one.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { request } from '#core/net/send';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { SystemAccess } from '#core/SystemAccess';
import { byStatus, fetchMission, isReady, MissionStatus } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { MissionTab } from '../dailyMission/DailyMissionDataCenter.ts';
import { m_achievement_info_tos } from './achievementMessages.ts';

const { DAIL_MISSION } = PanelEventConstants;

/** Missions that last for the whole game. They form chains, and players see one mission of each. */
export class AchievementDataCenter {
  static readonly news = [ModuleCommand.UPDATE_ACHIEVEMENT_LIST];

  static get instance(): AchievementDataCenter {
    return perRole(AchievementDataCenter);
  }

  private missions: readonly p_simp_mission[] = [];

  // ---- what the server says ----

  setMissionList(missions: readonly p_simp_mission[]): void {
    this.missions = missions;
  }

  updateMission(changed: p_simp_mission): void {
    const mission = this.missions.find(({ id }) => id === changed.id);
    // A mission that isn't in the list is dropped, so an update before the first full list has no
    // effect.
    if (!mission) return;
    // Has to be worked out before the status is overwritten below; afterwards both would be equal
    // and nothing would ever be news.
    const isNews = isReady(changed) && !isReady(mission);
    mission.cur_progress = changed.cur_progress;
    mission.status = changed.status;
    if (isNews && SystemAccess.isOpen(DAIL_MISSION, MissionTab.Achievement)) {
      DispatchManager.dispatchEvent(ModuleCommand.ON_COMPLETE_MISSION_ITEM, [changed, MissionTab.Achievement]);
    }
  }

  // ---- questions ----

  /** The mission that each chain shows: the first one whose reward wasn't taken, or the last one of all. */
  getMissionList(): p_simp_mission[] {
    const chains = new Map<number, Link>();
    for (const mission of this.missions) {
      const row = ConfigManager.cfg_achievementCache.get(mission.id);
      // In a chain of events 1, 2 and 3 with only the first reward taken, 1 is passed because its
      // `next_event_id` isn't 0, and 2 is shown since its `event_id` is lower than 3. The last
      // one, with `next_event_id` 0, is never passed and so stays in sight when its reward is
      // taken.
      const isPassed = mission.status === MissionStatus.Taken && row?.next_event_id !== 0;
      if (!row || isPassed) continue;
      const shown = chains.get(row.group);
      if (!shown || row.event_id < shown.row.event_id) chains.set(row.group, { mission, row });
    }
    // The spread makes a new array, so sorting leaves `missions` in the server's order.
    return [...chains.values()].map(({ mission }) => mission).sort(byStatus);
  }

  /** 1 when any reward waits. */
  getMissionRedPointNum(): number {
    return this.missions.some(isReady) ? 1 : 0;
  }

  checkRedPoint(): void {
    RedPointMgr.ins.SetRedData(DAIL_MISSION, MissionTab.Achievement, this.getMissionRedPointNum());
  }

  // ---- requests ----

  readonly m_achievement_info_tos = request(m_achievement_info_tos);

  /** Takes a mission's reward, or with id 0 all that wait. */
  m_simp_mission_fetch_tos(id: number): void {
    fetchMission(MissionConst.MISSION_TYPE_ACHIEVE, id);
  }
}

/**
 * Keeps the row beside its mission, so that the next one of the same group can be compared by
 * `event_id` without another lookup.
 */
interface Link {
  readonly mission: p_simp_mission;
  readonly row: ConfigManager.cfg_achievement;
}
