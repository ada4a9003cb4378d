import type { p_rank_row } from '#core/net/sharedRecords';

/** What is told of a ranking to one who may be in it: all rows and his own place, 0 for none. */
export function rankingFor(ownId: number | undefined, ranking_list: p_rank_row[]) {
  const own = ranking_list.find(({ entity_id }) => entity_id === ownId);
  return { ranking_list, self_ranking: own?.order_id ?? 0, self_progress: own?.sort_val ?? 0 };
}
