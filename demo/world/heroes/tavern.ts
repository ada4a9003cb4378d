import { p_kv } from '#core/net/sharedRecords';
import { m_lottery_info_toc, p_lottery_free_info, p_lottery_wish_info } from '#modules/heroes/lottery/lotteryMessages';
import { type Player, perDay, perPlayer } from '../../server/World.ts';
import { bagOf, save } from '../items/items.ts';
import { pairsOf } from '../pairs.ts';
import { hasPlayedToday } from '../stages.ts';
import { serverDayOf } from '../start/serverDays.ts';
import { midnight, today } from '../time.ts';
import { advanced, common, kinds, seekingToken, tokens } from './drawKinds.ts';
import { comingHeroes, lastComes, rosterOf } from './heroes.ts';

/** A hero for whom the player waits. */
export interface Wish {
  hero: number;
  /** The day on which the wished hero has come. On the next day the player can get him again. */
  metOn: number;
}

const firstOf = (heroes: readonly number[], num: number) => heroes.slice(0, num).map((hero) => ({ hero, metOn: 0 }));
export const isMet = ({ metOn }: Wish) => metOn === today();

/** How many draws a returning player has made before he comes. */
const drawsBefore = (type: number) => (type === advanced ? 33 : 12);

/** How many tokens of most kinds a newcomer begins with. */
export const firstTokens = 3;

/** What a player has done in the tavern so far. */
export const tavernOf = perPlayer((player) => {
  const { isNewcomer } = player;
  for (const { type_id } of tokens) {
    if (isNewcomer) bagOf(player).add(type_id, type_id === seekingToken ? 2 : firstTokens);
    else save(player, type_id, 36);
  }
  return {
    score: isNewcomer ? 0 : 160,
    opened: [] as number[],
    /** The heroes whom a newcomer has got by common draws. */
    newFaces: [] as number[],
    /** How many draws the player has made, by type. */
    draws: new Map(kinds.map(({ type }) => [type, isNewcomer ? 0 : drawsBefore(type)])),
    wishes: new Map<number, Wish[]>(
      hasPlayedToday(player)
        ? kinds.map(({ type, wishes, heroes }) => [type, firstOf(whoMayCome(player, heroes), wishes)])
        : [],
    ),
  };
});

/** How many free draws the player has used today, by type. Returning players have kept the best one. */
export const freeDrawsOf = perDay(
  (player, isFirst) => new Map<number, number>(isFirst && hasPlayedToday(player) ? [[common, 3]] : []),
);

/** For how many seconds after a free draw the next one doesn't light a red point. */
const restAfterFreeDraw = 300;
/** The times of the last free draws, by type. */
export const lastFreeDrawsOf = perPlayer(() => new Map<number, number>());

export const wishInfo = (player: Player, type: number) =>
  new p_lottery_wish_info({
    lottery_type: type,
    hero_list: (tavernOf(player).wishes.get(type) ?? []).map(
      (wish) => new p_kv({ key: wish.hero, val: Number(isMet(wish)) }),
    ),
  });

export function info(player: Player): m_lottery_info_toc {
  const { score, opened, draws } = tavernOf(player);
  return new m_lottery_info_toc({
    lottery_score: score,
    fetched_scores: opened,
    free_lottery_times: kinds.map(
      ({ type, freeDraws }) =>
        new p_lottery_free_info({
          lottery_type: type,
          lottery_times: freeDrawsOf(player).get(type) ?? 0,
          max_times: freeDraws,
          last_free_time: lastFreeDrawsOf(player).get(type) ?? 0,
          cfg_count: restAfterFreeDraw,
          next_reset_free_time: midnight(today() + 1),
        }),
    ),
    lottery_times: pairsOf(draws),
    wish_list: kinds.filter(({ wishes }) => wishes > 0).map(({ type }) => wishInfo(player, type)),
  });
}

/** The heroes whom the player can't draw yet, as the story brings them later. The campaign fills this in. */
export const awayFrom = { current: (_: Player): readonly number[] => [] };

/**
 * The heroes who can come to the player today. Those who are held back on a young server only come to players who have
 * them.
 */
export function whoMayCome(player: Player, heroes: readonly number[]): number[] {
  const day = serverDayOf(player);
  const late = heldBack.find(({ min_day, max_day }) => min_day <= day && day <= max_day)?.heroes ?? [];
  const owned = rosterOf(player).map(({ type_id }) => type_id);
  const away = awayFrom.current(player);
  return heroes.filter((hero) => !away.includes(hero) && (!late.includes(hero) || owned.includes(hero)));
}

/** The heroes who can't be drawn on some days of the server. */
export const heldBack = [
  { min_day: 1, max_day: 40, heroes: comingHeroes },
  { min_day: 41, max_day: 75, heroes: comingHeroes.slice(1) },
  { min_day: 76, max_day: lastComes - 1, heroes: comingHeroes.slice(2) },
];
