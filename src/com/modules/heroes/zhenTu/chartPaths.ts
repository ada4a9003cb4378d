import { ConfigManager } from '#core/config/ConfigManager';
import { costsOf } from './chartCosts.ts';
import { type ChartEntry, entryRow, lastEntryLevel } from './chartRows.ts';
import { ZhenTuDataCenter } from './ZhenTuDataCenter.ts';
import { isListed } from './ZhenTuVo.ts';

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

/**
 * What an entry waits for: its chapter, or the campaign, before which the chapter doesn't list it; empty for nothing.
 */
export function whatOpens({ mission_id, chapter, level, pass_limit }: ChartEntry): string {
  if (!ZhenTuDataCenter.instance.isOpenChapter(chapter)) return `第${chapter}章开启此条目`;
  return isListed({ key: mission_id, val: level }) ? '' : `主线${pass_limit}关解锁`;
}

function stateOf(row: ChartEntry): number {
  const { mission_id, chapter, level } = row;
  if (whatOpens(row)) return PathState.Closed;
  if (level === 0) return PathState.Open;
  const isFull = level >= lastEntryLevel(mission_id);
  const canRise = ZhenTuDataCenter.instance.getSingleinfo(chapter)?.isCanUpdateStar() && !isFull;
  return canRise ? PathState.Learnt : PathState.Finished;
}
