/** What ends owes its players something: what they have earned and not taken, and what their places bring. */
import { cfg_rank_rewards } from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { RankKeys } from '#core/constants/RankKeys';
import type { Player } from '../server/World.ts';
import { type Price, packedBy, rewardCells } from './costs.ts';
import { leaveGoods } from './people/letter.ts';
import { type PlaceBand, placeBands, rowsOf } from './rows.ts';

/** A list whose places bring something. */
export interface RewardedList {
  readonly rankKey: number;
  readonly bands: readonly PlaceBand[];
  /** What a band's gold comes with; for a certain player, with what his post adds. */
  readonly gainsOf: (gold: number, player?: Player) => readonly Price[];
}

/** What something owes when it ends. All of it comes by letter. */
export interface Debt {
  readonly name: string;
  /** Takes whatever the player could take now, by the way that his own claims go. */
  readonly claim?: (player: Player) => unknown;
  readonly lists?: readonly RewardedList[];
}

export interface Ending extends Debt {
  /** When it ends next, in server seconds. With `endOfDay` or `endOfWeek` it ends again and again. */
  readonly endFor: (player: Player) => number;
}

/**
 * Of all features. What is kept with `perDay` or `perWeek` begins anew once they are settled:
 *
 *     const boxesOf = perDay(() => new Boxes());
 *     endings.push({ name: '宝箱', endFor: endOfDay, claim: (player) => openAll(player) });
 */
export const endings: Ending[] = [];

/** Filled by the lists themselves: those who are ranked can't import them. */
export const ranks = { placeOf: (_rankKey: number, _player: Player): number => 0 };

/** Gives the player what he is owed, while all of it still stands. */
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

/** What the places bring, as players read it beside the ranking. */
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

/** What most lists bring. */
export const usualRewards = (rankKey: number): RewardedList => ({
  rankKey,
  bands: placeBands(600, 200),
  gainsOf: (gold) => [
    [ItemConst.COST_GOLD, gold],
    [ItemConst.COST_SILVER, gold * 500],
    [ItemConst.ITEM_HERO_EXP_CARD, gold / 20],
  ],
});
