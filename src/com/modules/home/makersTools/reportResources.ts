import { ResStatisticsManager } from '#core/lazyLoad/ResStatisticsManager';
import { callNumMap } from '#core/log/callNumMap';
import { live } from '#engine/core/live';
import { Pool } from '#engine/core/Pool';
import { loader } from '#engine/io/Loader';
import { sweepResources } from '#engine/resource/sweep';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { WarDataCenter } from '#modules/wars/war/WarDataCenter';
import { SkeletonManager } from '#ui/animation/SkeletonManager';

/** In which order the report lists the files that were loaded; without one it leaves them out. */
export const FileLists = { AS_LOADED: 1, BY_NAME: 2 } as const;

/** Prints what the client keeps, and frees what nobody uses any more. */
export function reportResources(order: unknown): void {
  for (const [name, contents] of Object.entries(loader.maps)) console.log(name, contents);
  console.log('SkeletonManager', SkeletonManager.ins);
  console.table({ ...live });
  console.table(loader.statistics);
  console.log('对象调用次数:', callNumMap);
  console.log('对象池数据:', Pool.all());
  console.log('已经完成的指引:', GuideMgr.ins.finishMissions);
  console.log('team_list', WarDataCenter.instance.my_teams);
  console.log('lineupList', HeroDataCenter.instance.getLineUpListByType(HeroDataCenter.LINE_UP_FIGHT));
  if (order) listFiles(order === FileLists.BY_NAME);
  sweepResources();
}

/** Prints which files the client has wanted up to which level of the role. Only debug builds note that. */
function listFiles(isByName: boolean): void {
  const { loadNumLevel_15, loadNumLevel_30, loadNumLevel_100, loadNumLevel_total } = ResStatisticsManager;
  const levels = { 15: loadNumLevel_15, 30: loadNumLevel_30, 100: loadNumLevel_100, 所有: loadNumLevel_total };
  for (const [level, urls] of Object.entries(levels)) {
    const files = [...urls];
    console.log(`资源加载统计,${level}级:`, isByName ? files.sort((a, b) => a.localeCompare(b)) : files);
  }
}
