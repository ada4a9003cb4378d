/*
 * Maps each event of the city activity to what its listeners receive. Events typed `null` are bare
 * signals, after which listeners read the current state for themselves; the others carry a record,
 * a message or a link.
 */
import type { PanelLink } from '#core/EventData';
import type {
  m_city_activity_game_update_toc,
  p_city_activity_game_info,
  p_city_activity_game_log,
} from './cityActMessages.ts';

export interface CityActEvents {
  OPEN_CITY_ACT_ANSWER_DIALOG: p_city_activity_game_info;
  OPEN_CITY_ACT_DIALOG: PanelLink | null;
  OPEN_CITY_ACT_REWARD_DIALOG: p_city_activity_game_log;
  /** The page to show. */
  CITY_ACT_DIALOG_CHOOSE: number;
  CITY_ACT_GAME_CHOOSE: p_city_activity_game_info;
  CITY_ACT_GAME_CHOOSE_CLOSE: null;
  CITY_ACT_GAME_INFO: null;
  CITY_ACT_GAME_SCORE_UPDATE: null;
  CITY_ACT_GAME_UPDATE: m_city_activity_game_update_toc;
  CITY_ACT_INFO_UPDATE: null;
}
