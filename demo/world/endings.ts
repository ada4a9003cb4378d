/**
 * What players get by letter when an activity, a day or a week ends: the rewards that they have earned and not taken,
 * and those for their places in rankings.
 */
import { cfg_rank_rewards } from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { RankKeys } from '#core/constants/RankKeys';
import type { Player } from '../server/World.ts';
import { type Price, packedBy, rewardCells } from './costs.ts';
import { leaveGoods } from './people/letter.ts';
import { type PlaceBand, placeBands, rowsOf } from './rows.ts';

/** A ranking that rewards its places. */
export interface RewardedList {
  readonly rankKey: number;
  readonly bands: readonly PlaceBand[];
  /**
   * The whole reward of a band of places with so much gold. Given a player, it includes what his post in the legion
   * adds.
   */
  readonly gainsOf: (gold: number, player?: Player) => readonly Price[];
}

/** What players are owed when something ends, such as an activity. All of it comes by letter. */
export interface Debt {
  readonly name: string;
  /** Claims for the player whatever he could take now, in the same way as his own requests do. */
  readonly claim?: (player: Player) => unknown;
  readonly lists?: readonly RewardedList[];
}

export interface Ending extends Debt {
  /** When it ends next, in server seconds. With `endOfDay` or `endOfWeek` it ends again and again. */
  readonly endFor: (player: Player) => number;
}

/**
 * The endings of all features. A state that is kept with `perDay` or `perWeek` begins anew only after they are settled:
 *
 *     const boxesOf = perDay(() => new Boxes());
 *     endings.push({ name: '宝箱', endFor: endOfDay, claim: (player) => openAll(player) });
 */
export const endings: Ending[] = [];

/** A player's place in a ranking. The ranking lists fill this in, as importing them here would go in a circle. */
export const ranks = { placeOf: (_rankKey: number, _player: Player): number => 0 };

/** Sends the player what he is owed. To be called before the state is cleared from which it follows. */
export function settle(player: Player, { name, claim, lists = [] }: Debt): void {
  const left = packedBy(() => claim?.(player));
  if (left.length > 0) leaveGoods(player, `${name}未领奖励`, `主公尚未领取${name}的奖励，特此奉上。`, left);
  for (const list of lists) payPlace(player, name, list);
}

function payPlace(player: Player, name: string, { rankKey, bands, gainsOf }: RewardedList): void {
  const place = ranks.placeOf(rankKey, player);
  const band = bands.find(([from, to]) => from <= place && place <= to);
  if (!band) return;
  const who = RankKeys.isFamily(rankKey) ? '主公的军团' : '主公';
  const words = `${name}已结算，${who}位列第${place}名，特此奉上排行奖励。`;
  leaveGoods(player, `${name}奖励`, words, gainsOf(band[2], player));
}

/** The table rows of a ranking's rewards, which players read beside it. */
export const placeRows = ({ rankKey, bands, gainsOf }: RewardedList) =>
  rowsOf(
    cfg_rank_rewards,
    bands.map(([min_rank, max_rank, gold]) => ({
      rank_key: rankKey,
      min_rank,
      max_rank,
      ...rewardCells(gainsOf(gold)),
    })),
  );

/** The rewards of most rankings. */
export const usualRewards = (rankKey: number): RewardedList => ({
  rankKey,
  bands: placeBands(600, 200),
  gainsOf: (gold) => [
    [ItemConst.COST_GOLD, gold],
    [ItemConst.COST_SILVER, gold * 500],
    [ItemConst.ITEM_HERO_EXP_CARD, gold / 20],
  ],
});
