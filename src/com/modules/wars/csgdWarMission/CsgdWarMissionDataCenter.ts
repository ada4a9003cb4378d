import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { send } from '#core/net/send';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { entryOf } from '#engine/core/entryOf';
import { byStatus } from '#modules/start/mission/missions';
import { PlotDataCenter } from '#modules/start/plot/PlotDataCenter';
import type { m_csm_war_bless_toc } from '../csgdWar/csgdWarMessages.ts';
import { WarCodes } from '../wars/WarCodes.ts';
import { WarState } from '../wars/WarState.ts';
import { m_wars_operate_tos } from '../wars/warsMessages.ts';

/** Changes of a mission beside its new status: none at all, or the player has got the mission. */
const ECsgdMissionStatus = { none: -1, active: 10 } as const;

/** The missions that lead through a war against the land itself, and the blessings of those who fight it. */
export class CsgdWarMissionDataCenter {
  static readonly news = [ModuleCommand.UPDATE_CSGD_WAR_MISSION, ModuleCommand.UPDATE_CSGD_WAR_BLESS];

  static get instance(): CsgdWarMissionDataCenter {
    return perRole(CsgdWarMissionDataCenter);
  }

  private readonly missions = new Map<number, Map<number, p_simp_mission>>();
  private readonly blessings = new Map<number, m_csm_war_bless_toc>();

  // ---- missions ----

  private of(warType: number): Map<number, p_simp_mission> {
    return entryOf(this.missions, warType, () => new Map<number, p_simp_mission>());
  }

  setMissionList(warType: number, list: readonly p_simp_mission[]): void {
    this.missions.set(warType, new Map(list.map((mission) => [mission.id, mission])));
  }

  /** Keeps missions that have changed, and tells the story that may belong to the new status. */
  updateMission(warType: number, list: readonly p_simp_mission[]): void {
    for (const mission of list) {
      const known = this.of(warType).get(mission.id);
      const change = changeOf(known, mission);
      this.of(warType).set(mission.id, mission);
      if (change !== ECsgdMissionStatus.none) this.tell(warType, mission.id, change);
    }
  }

  private tell(warType: number, missionId: number, timing: number): void {
    const { plot_id = 0 } = ConfigManager.cfg_csfjj_war_missionCache.get(missionId) ?? {};
    PlotDataCenter.instance.startMissionPlot(plot_id, WarState.of(warType).type.panelEvent, timing);
  }

  /** Tells the story of the first mission, with which the war begins. */
  checkFirstEnterPlot(warType: number): void {
    const [first] = [...this.of(warType).values()].sort((one, other) => one.id - other.id);
    if (first) this.tell(warType, first.id, first.status);
  }

  /** The missions of a war; those with a reward to take come first. */
  listOf(warType: number): p_simp_mission[] {
    return [...this.of(warType).values()].sort(byStatus);
  }

  // ---- blessings ----

  /** Keeps the blessings of a war. Returns the one that the player has just gained, if there is one. */
  setBlessToc(answer: m_csm_war_bless_toc): number | undefined {
    const { war_type, op_type, id_list } = answer;
    const known = this.blessings.get(war_type)?.id_list;
    this.blessings.set(war_type, answer);
    if (op_type === 0) return undefined;
    return known ? id_list.findLast((id) => !known.includes(id)) : id_list[0];
  }

  /** The ids of the player's blessings in a war. */
  getBlessToc(warType: number): readonly number[] {
    return this.blessings.get(warType)?.id_list ?? [];
  }

  sendSelectBless(war_type: number, blessing: number): void {
    send(new m_wars_operate_tos({ war_type, op_type: WarCodes.TYPE_SELECT_BLESS, args: [blessing] }));
  }
}

function changeOf(known: p_simp_mission | undefined, { status }: p_simp_mission): number {
  if (!known) return ECsgdMissionStatus.active;
  return known.status === status ? ECsgdMissionStatus.none : status;
}
