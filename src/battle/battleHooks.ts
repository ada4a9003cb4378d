import type { ConfigManager } from '#core/config/ConfigManager';
import { owedBy } from '#core/owed';
import type { Dialog } from '#engine/ui/Dialog';

/** Somebody who joins a fight when a guide has told of him. */
export interface LateFighter {
  readonly actor: number;
  /** Who he is, by his type: the server may have found another place for him. */
  readonly hero?: number;
  readonly guide: number;
}

/** What the fight on the stage asks of the features above it. */
export const battleHooks = {
  ends: owedBy('fight', {
    /** The fight has been seen to its end, or skipped: the server hears of it. False where the player may not skip it. */
    tell: (_matchType: number, _finishType: number): boolean => true,
    /** One that was watched once more is over: its result shows again. */
    leaveReview(_matchType: number): void {},
  }),
  /** A dialog that isn't open yet. */
  introduceBoss: owedBy('fight', (_heroId: number): Dialog | null => null),
  /** What the campaign has planned for its present pass. */
  currentPass: owedBy('guaJi', (): ConfigManager.cfg_main_battle | undefined => undefined),
  lateFighters: owedBy('guide', [] as readonly LateFighter[]),
  /** Whether the tab's screen comes back by itself after the fight. */
  keepScreens: owedBy('mainui', (_areKept: boolean): void => {}),
};
