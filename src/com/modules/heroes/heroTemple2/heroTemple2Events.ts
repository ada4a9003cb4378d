/*
 * Ties event names of the temple to the data they carry, so that a chooser opens with the place it
 * is to fill.
 */
import type { PanelLink } from '#core/EventData';
import type { p_temple_grid, p_temple_pos } from './heroTemple2Messages.ts';

export interface HeroTemple2Events {
  OPEN_HERO_TEMPLE2_DIALOG: PanelLink | null;
  OPEN_HERO_TEMPLE2_LOAD_HERO_SUCCESS_DIALOG: p_temple_grid;
  OPEN_HERO_TEMPLE2_SELECT_HERO_DIALOG: p_temple_grid;
  OPEN_HERO_TEMPLE2_SELECT_MAIN_HERO_DIALOG: p_temple_pos;
  OPEN_HERO_TEMPLE2_UN_LOAD_HERO_DIALOG: p_temple_grid;
  UPDATE_HERO_TEMPLE2_GRID_LIST: null;
}
