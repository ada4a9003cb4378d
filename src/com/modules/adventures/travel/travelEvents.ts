/*
 * Gives the type of the data raised with each travel event, where null stands for an event that
 * carries none.
 */
import type { PanelLink } from '#core/EventData';
import type { TravelMissionVo } from './TravelMissionVo.ts';

export interface TravelEvents {
  GOODS_PATH_OPEN: null;
  OPEN_TRAVEL_DIALOG: PanelLink | null;
  OPEN_TRAVEL_HERO_DIALOG: TravelMissionVo;
  OPEN_TRAVEL_PRIVILEGE_DIALOG: null;
  /** The id of the mission that begins. */
  ACCEPT_TRAVEL_EFFECT: number;
  UPDATE_TRAVEL_INFO: null;
}
