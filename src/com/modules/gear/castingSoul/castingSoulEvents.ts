/*
 * Declares what the two events carry: nothing, or an optional link.
 */
import type { PanelLink } from '#core/EventData';

export interface CastingSoulEvents {
  OPEN_CASTING_SOUL_ALL_ATTR_DIALOG: null;
  OPEN_CASTING_SOUL_DIALOG: PanelLink | null;
}
