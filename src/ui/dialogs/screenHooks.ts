import { owedBy } from '#core/owed';
import type { Sprite } from '#engine/display/Sprite';

/** What features add to the life of every screen; they fill it at start-up. */
export const screenHooks = {
  /** A screen ends: whatever it registered with a feature goes, as its item-change listeners do. */
  onScreenEnd: owedBy('bag', (_screen: Sprite): void => {}),
  /** The full screen that the player sees has changed; null for none over the main screen. */
  onScreenChange: owedBy('mainui', (_screen: Sprite | null): void => {}),
  /** A guide leads the player step by step: whatever came up now would cover its next one. */
  isGuided: owedBy('guide', (): boolean => false),
};
