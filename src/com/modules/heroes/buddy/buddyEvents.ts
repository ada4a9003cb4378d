import type { PanelLink } from '#core/EventData';

export interface BuddyEvents {
  /** The id of the fate. */
  OPEN_ACTIVE_BUDDY_DIALOG: number;
  CLOSE_ACTIVE_BUDDY_DIALOG: null;
  OPEN_BUDDY_DIALOG: PanelLink | null;
  CLOSE_BUDDY_DIALOG: null;
  /** The type of a hero. */
  OPEN_ONE_BUDDY_DIALOG: number;
  CLOSE_ONE_BUDDY_DIALOG: null;
  BUDDY_UPDATE: null;
  BUDDY_UPDATE_LEVEL: null;
}
