/*
 * Pairs the names of the arena's events with the type of the data that travels with them; `null`
 * stands for an event without data. It is a type only, so nothing of it exists at run time.
 */
import type { PanelLink } from '#core/EventData';
import type { m_role_look_lineup_toc } from '#modules/people/role/roleMessages';
import type { m_arena_logs_toc } from './arenaMessages.ts';

export interface ArenaEvents {
  EVENT_GET_ITEM_YUANG_WU_LING: null;
  OPEN_ARENA_AWARD_DIALOG: null;
  OPEN_ARENA_DIALOG: PanelLink | null;
  OPEN_ARENA_HINT_UP_DIALOG: null;
  OPEN_ARENA_LINEUP_DIALOG: m_role_look_lineup_toc;
  OPEN_ARENA_LOG_DIALOG: null;
  OPEN_ARENA_RANK_PREVIEW_DIALOG: null;
  OPEN_ARENA_SWEEP_TIP_DIALOG: null;
  OPEN_ARENA_TYPE_DIALOG: PanelLink | null;
  ARENA_INFO: null;
  ARENA_LOGS: m_arena_logs_toc;
  /** Whether the list has changed. */
  ARENA_ROLE_LIST: boolean;
  ARENA_SHOW_3D: null;
  /** The id of the other player. */
  REQUEST_DUEL: number;
  REVIEW_ARENA_FIGHT: null;
}
