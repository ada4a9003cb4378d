/*
 * Types the cat's events; the news carry null, as FortuneCatDataCenter holds the data.
 */
import type { PanelLink } from '#core/EventData';

export interface FortuneCatEvents {
  OPEN_TE_HUI_RETURN: null;
  OPEN_FORTUNE_CAT_DIALOG: PanelLink | null;
  OPEN_FORTUNE_CAT_LOOK_DIALOG: null;
  CAT_ACTIVITY_INFO_TOC: null;
  CAT_ACTIVITY_LOGS_UPDATE: null;
}
