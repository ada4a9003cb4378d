import { cfg_rank_rewards } from '#core/config/allTables';
import type { Player } from '../server/World.ts';
import { type Price, rewardCells } from './costs.ts';
import { type PlaceBand, rowsOf } from './rows.ts';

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

/** What the places bring, as players read it beside the ranking. */
export const placeRows = ({ rankKey, bands, gainsOf }: Pick<RankedEvent, 'rankKey' | 'bands' | 'gainsOf'>) =>
  rowsOf(
    cfg_rank_rewards,
    bands.map(([min_rank, max_rank, gold]) => ({
      rank_key: rankKey,
      min_rank,
      max_rank,
      ...rewardCells(gainsOf(gold)),
    })),
  );

/** Of all features. */
export const rankedEvents: RankedEvent[] = [];
