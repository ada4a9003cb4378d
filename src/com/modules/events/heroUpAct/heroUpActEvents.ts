/*
 * Types what goes along with each event of the activity; those typed null carry nothing.
 */
import type { PanelLink } from '#core/EventData';

export interface HeroUpActEvents {
  OPEN_HERO_UP_ACT_DIALOG: PanelLink | null;
  OPEN_HERO_UP_ACT_SELECT_HERO_DIALOG: null;
  /** The hero's type. */
  ON_HERO_UP_ACT_SELECT_HERO: number;
  UPDATE_HERO_UP_ACT_INFO: null;
  UPDATE_HERO_UP_ACT_VIEW: null;
}
