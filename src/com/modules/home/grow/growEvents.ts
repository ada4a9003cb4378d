/*
 * Types the data that comes with the command opening the hub.
 */
import type { PanelLink } from '#core/EventData';

export interface GrowEvents {
  OPEN_GROW_DIALOG: PanelLink | null;
}
