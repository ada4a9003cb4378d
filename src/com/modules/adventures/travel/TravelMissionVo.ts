import { ConfigManager } from '#core/config/ConfigManager';
import type { p_travel_mission } from './travelMessages.ts';

/** A mission as the list shows it: offered, under way, or finished. */
export class TravelMissionVo {
  /** None for an offer. */
  readonly doingInfo: p_travel_mission | null;
  readonly mission_type: number;

  constructor(mission: p_travel_mission | number) {
    this.doingInfo = typeof mission === 'number' ? null : mission;
    this.mission_type = typeof mission === 'number' ? mission : mission.mission_type;
  }

  get cfg(): ConfigManager.cfg_travel | undefined {
    return ConfigManager.cfg_travelCache.get(this.mission_type);
  }

  /** Quality, and the number of stars. */
  get star(): number {
    return this.cfg?.color ?? 0;
  }
}
