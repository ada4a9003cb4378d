/*
 * Ties each event of the rankings to the data that must be raised with it; null where there is
 * nothing to tell.
 */
import type { PanelLink } from '#core/EventData';
import type { RankVO } from './RankVO.ts';

export interface RankEvents {
  OPEN_RANK_DIALOG: PanelLink | null;
  /** The key of the list. */
  OPEN_RANK_LIST_DIALOG: number;
  OPEN_RANK_MORE_TAB_DIALOG: readonly [lists: readonly (readonly [key: number, name: string])[]];
  COLSE_RANK_MORE_TAB_DIALOG: null;
  UPDATE_RANK_LIST_DIALOG: RankVO;
  OPEN_WORLD_BOSS_LIST_DIALOG: null;
}
