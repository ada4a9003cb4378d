/*
 * Ties two events to their payloads; a null step asks for all current posters.
 */
import type { LevelStep } from './adsToShow.ts';

export interface AdEvents {
  OPEN_AD_DIALOG: LevelStep | null;
  CHECK_BANNER_SHOP_TIPS_AD: null;
}
