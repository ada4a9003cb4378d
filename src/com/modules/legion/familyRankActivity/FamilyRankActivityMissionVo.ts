import { ConfigManager } from '#core/config/ConfigManager';
import type { p_simp_mission } from '#core/net/sharedRecords';

/** What members can do in the race of the legions, and how far the player is with it. */
export class FamilyRankActivityMissionVo {
  /** Missing where the tables don't know the mission: no tab shows it. */
  readonly cfg: ConfigManager.cfg_family_buildup_act_missions | undefined;
  readonly status: number;
  readonly cur_progress: number;

  constructor({ id, status, cur_progress }: p_simp_mission) {
    this.cfg = ConfigManager.cfg_family_buildup_act_missionsCache.get(id);
    this.status = status;
    this.cur_progress = cur_progress;
  }
}
