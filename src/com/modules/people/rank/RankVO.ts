import { RankKeys } from '#core/constants/RankKeys';
import { RankItemVO } from './RankItemVO.ts';
import type { m_ranking_list_toc } from './rankMessages.ts';

/** What a list message says; the legion's own ranking message knows nothing of yesterday. */
export type RankListInfo = Pick<m_ranking_list_toc, 'rank_key' | 'self_ranking' | 'self_progress' | 'ranking_list'> &
  Partial<Pick<m_ranking_list_toc, 'server_type' | 'yesterday_ranking' | 'has_reward'>> & { readonly param?: number };

/** Where players of one server are ranked. */
export const ownServer = 1;

/** A ranking list as the server sent it last. */
export class RankVO extends RankKeys {
  rank_key = 0;
  /** 1 own server, 2 server group. */
  server_type = ownServer;
  /** The city of the legion's trials whose list it is; 0 for any other list. */
  param = 0;
  /** The player's place as the server counts it, 0 while unranked, and what he is ranked by. */
  self_ranking = 0;
  self_progress = 0;
  yesterday_ranking = 0;
  has_reward = false;
  item_list: readonly RankItemVO[] = [];

  setInfo(info: RankListInfo): void {
    this.rank_key = info.rank_key;
    this.server_type = info.server_type || ownServer;
    this.param = info.param ?? 0;
    this.self_ranking = Math.max(0, info.self_ranking);
    this.self_progress = info.self_progress;
    this.yesterday_ranking = info.yesterday_ranking ?? 0;
    this.has_reward = info.has_reward ?? false;
    this.item_list = info.ranking_list.map((row) => RankItemVO.newInstance(row, info.rank_key));
  }

  get item_list_length(): number {
    return this.item_list.length;
  }
}
