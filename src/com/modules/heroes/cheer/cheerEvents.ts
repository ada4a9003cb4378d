import type { PanelLink } from '#core/EventData';

export interface CheerEvents {
  /** The place in the hub of a system that opens at once, if there is one. */
  OPEN_CHEER_DIALOG: number | PanelLink | null;
}
