import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { EventName } from '#core/EventData';
import { SocketCommand } from '#modules/SocketCommand';
import type { m_simp_mission_list_toc, m_simp_mission_update_toc } from './missionMessages.ts';

/**
 * Hands missions on to the features that they belong to. Each hears its own, by an event that ends in their type:
 * `SIMP_MISSION_UPDATE` and `MISSION_TYPE_DAILY`, or for activities `SIMP_MISSION_UPDATE_ACTIVITY` and their big type.
 */
export class MissionController extends BaseController {
  protected override initNetListeners(): void {
    const { SIMP_MISSION_LIST, SIMP_MISSION_UPDATE } = SocketCommand;
    const command = ModuleCommand;
    this.addSocketListener(SIMP_MISSION_LIST, (list) => {
      this.handOn(list, command.SIMP_MISSION_LIST, command.SIMP_MISSION_LIST_ACTIVITY);
    });
    this.addSocketListener(SIMP_MISSION_UPDATE, (update) => {
      this.handOn(update, command.SIMP_MISSION_UPDATE, command.SIMP_MISSION_UPDATE_ACTIVITY);
    });
  }

  private handOn(
    missions: m_simp_mission_list_toc | m_simp_mission_update_toc,
    ofType: EventName,
    ofActivity: EventName,
  ): void {
    const { big_type, mission_type } = missions;
    this.dispatchEvent(big_type > 0 ? `${ofActivity}${big_type}` : `${ofType}${mission_type}`, missions);
  }
}
