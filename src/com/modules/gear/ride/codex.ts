import { ConfigManager } from '#core/config/ConfigManager';
import { RideDataCenter } from './RideDataCenter.ts';

type BondRow = ConfigManager.cfg_ride_tujian_level;

/** A group of mounts that is raised together, step by step. */
export interface Bond {
  /** The next step; the last one when all are done. */
  readonly row: BondRow;
  readonly isDone: boolean;
  /** Whether the next step can be activated now. */
  readonly isReady: boolean;
}

export function stepsOfBond(group: number): BondRow[] {
  const rows = ConfigManager.cfg_ride_tujian_levelCache.get(group) ?? [];
  return [...rows].sort((a, b) => a.sort_index - b.sort_index);
}

export function bonds(): Bond[] {
  const { TYPE_TUJIAN_LEVEL, instance: rides } = RideDataCenter;
  return [...ConfigManager.cfg_ride_tujian_levelCache.keys()].map((group) => {
    const steps = stepsOfBond(group);
    const reached = rides.getTuJianGourpActiveId(TYPE_TUJIAN_LEVEL, group);
    const row = steps[Math.min(reached, steps.length - 1)];
    return { row, isDone: reached >= steps.length, isReady: rides.CheckTuJianLevel(reached, row) };
  });
}
