import { ConfigManager } from '#core/config/ConfigManager';
import { costsOf } from './chartCosts.ts';
import { type ChartEntry, entryRow, lastEntryLevel } from './chartRows.ts';
import { ZhenTuDataCenter } from './ZhenTuDataCenter.ts';

export const PathState = { Closed: 1, Open: 2, Finished: 3, Learnt: 4 } as const;

/** An entry whose next step takes the item. */
export interface ChartPath {
  readonly row: ChartEntry;
  readonly state: number;
}

/** The entries that an item is for. */
export function pathsOf(typeId: number): ChartPath[] {
  const charts = ZhenTuDataCenter.instance;
  const ids = [...ConfigManager.cfg_zhentu_upgrade_mission_id_Cache.keys()].sort((a, b) => a - b);
  return ids.flatMap((missionId) => {
    const row = entryRow(missionId, charts.levelOf(missionId));
    return row && costsOf(row).some((cost) => cost.typeId === typeId) ? [{ row, state: stateOf(row) }] : [];
  });
}

function stateOf({ mission_id, chapter, level }: ChartEntry): number {
  const chart = ZhenTuDataCenter.instance.getSingleinfo(chapter);
  if (!chart || !ZhenTuDataCenter.instance.isOpenChapter(chapter)) return PathState.Closed;
  if (level === 0) return PathState.Open;
  const isFull = level >= lastEntryLevel(mission_id);
  return chart.isCanUpdateStar() && !isFull ? PathState.Learnt : PathState.Finished;
}
