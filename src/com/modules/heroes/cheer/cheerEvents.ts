import type { PanelLink } from '#core/EventData';

export interface CheerEvents {
  /** The place of the system to go on to at once. */
  OPEN_CHEER_DIALOG: number | PanelLink | null;
}
