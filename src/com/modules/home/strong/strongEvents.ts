/*
 * Types what the event that opens the guide carries.
 */
import type { PanelLink } from '#core/EventData';

export interface StrongEvents {
  OPEN_STRONG_DIALOG: PanelLink | null;
}
