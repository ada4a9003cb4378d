import type { Player } from '../server/World.ts';
import type { Price } from './costs.ts';
import type { PlaceBand } from './rows.ts';

/** An event that ranks its players or their legions. What their places bring comes by mail when it is over. */
export interface RankedEvent {
  readonly name: string;
  readonly rankKey: number;
  readonly bands: readonly PlaceBand[];
  /** What a band's gold comes with. */
  readonly gainsOf: (gold: number) => readonly Price[];
  /** In server seconds. */
  readonly endFor: (player: Player) => number;
}

/** Of all features. */
export const rankedEvents: RankedEvent[] = [];
