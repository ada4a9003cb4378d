/*
 * Names the race events with what each carries: a panel link, the number of a race, or a tapped
 * card.
 */
import type { PanelLink } from '#core/EventData';
import type { RaceCard } from './view/TopsActivityRoleItem.ts';

export interface TopsActivityEvents {
  OPEN_TOPS_ACTIVITY_DIALOG: PanelLink | null;
  /** The race. */
  TOPS_ACTIVITY_INFO_TOC: number;
  TOPS_ACTIVITY_ITEM_CLICK: RaceCard;
  /** The race. */
  TOPS_ACTIVITY_UPDATE_TOC: number;
}
