import type { PanelLink } from '#core/EventData';

export interface BuddyEvents {
  /** The id of the fate. */
  OPEN_ACTIVE_BUDDY_DIALOG: number;
  OPEN_BUDDY_DIALOG: PanelLink | null;
  /** The type of a hero. */
  OPEN_ONE_BUDDY_DIALOG: number;
  BUDDY_UPDATE: null;
  BUDDY_UPDATE_LEVEL: null;
}
