/*
 * Maps each siegelord command to the type of the data it carries; null stands for no data.
 */
import type { PanelLink } from '#core/EventData';
import type { SiegelordResult } from './dialog/SiegelordResultDialog.ts';

export interface SiegelordEvents {
  OPEN_SIEGELORD_GAME_DIALOG: PanelLink | null;
  OPEN_SIEGELORD_RESULT_DIALOG: SiegelordResult;
  /** The level. */
  OPEN_SIEGELORD_SCENE_DIALOG: number;
  CLSOE_SIEGELORD_SCENE_DIALOG: null;
  RESET_SIEGELORD_CITY_DATA: null;
}
