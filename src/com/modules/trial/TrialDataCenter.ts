import { ConfigManager } from '#core/config/ConfigManager';
import { hooks } from '#core/hooks';
import type { m_climb_tower_info_toc } from './trialMessages.ts';

/** The trial tower. */
export class TrialDataCenter {
  static readonly instance = new TrialDataCenter();

  info: m_climb_tower_info_toc | null = null;

  /** The best floor that the role has finished. */
  GetHistoryFloor(): number {
    const { cur_pass = 0, history_max_pass = 0 } = this.info ?? {};
    if (history_max_pass === 0) return 0;
    const passes = ConfigManager.cfg_climb_towerCache;
    const best = passes.get(history_max_pass)?.floor ?? 0;
    const next = passes.get(cur_pass + 1);
    // A floor counts when its last pass is won.
    return next && next.floor === best ? best - 1 : best;
  }
}

hooks.progress.trialFloor = () => TrialDataCenter.instance.GetHistoryFloor();
