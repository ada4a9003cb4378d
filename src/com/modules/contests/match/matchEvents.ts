import type { PanelLink } from '#core/EventData';
import type {
  m_arena_match_finals_info_toc,
  m_arena_match_finals_toc,
  m_arena_match_guess_info_toc,
  m_arena_match_top_info_toc,
} from './matchMessages.ts';

export interface MatchEvents {
  SQUAD_LINEUP_SET_TOC: null;
  OPEN_GAMBLE_DIALOG: null;
  /** A game of the finals. With type 1 it belongs to the last match. */
  OPEN_INFO_DIALOG: { readonly id: number; readonly type: number };
  OPEN_MATCH_DIALOG: PanelLink | null;
  OPEN_MATCH_LAST_FINALS_DIALOG: null;
  /** The match type of its fights. */
  OPEN_MATCH_LINEUP_DIALOG: number;
  OPEN_MATCH_RANK_DIALOG: null;
  ARENA_MATCH_FETCH: null;
  ARENA_MATCH_FINALS: m_arena_match_finals_toc;
  ARENA_MATCH_FINALS_INFO: m_arena_match_finals_info_toc;
  ARENA_MATCH_GUESS_INFO: m_arena_match_guess_info_toc;
  ARENA_MATCH_INFO: null;
  ARENA_MATCH_TOP_INFO: m_arena_match_top_info_toc;
  MATCH_SIMPLE_INFO: null;
}
