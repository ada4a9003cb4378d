/** How far a player has come in the trial tower, and what waits for him there. */
import { RankKeys } from '#core/constants/RankKeys';
import { p_kv, p_kv3, p_pre_fight_event } from '#core/net/sharedRecords';
import { m_climb_tower_info_toc } from '#modules/adventures/trial/trialMessages';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { type Player, perDay, perPlayer, perWeek } from '../../server/World.ts';
import { endings, ranks, usualRewards } from '../endings.ts';
import { pairsOf } from '../pairs.ts';
import { roleOf } from '../role.ts';
import { vipExtra } from '../shop/payment.ts';
import { endOfWeek } from '../time.ts';
import { bonusOf, bonusPrices, experienceFor, hasFormation, longPast, passAt, passesOf } from './trialTower.ts';

export interface Climb {
  /** The difficulties at which the passes of this run were cleared, from the first pass on. */
  run: number[];
  /** The best difficulty at which each pass was ever cleared. */
  readonly best: number[];
  /** The most stars of any run. */
  bestStars: number;
  /** How many boxes of each floor were taken. They stay taken in later runs. */
  readonly boxes: Map<number, number>;
  /** The bonuses of this run. `spentStars` are the stars that they have cost. */
  bonuses: Map<number, number>;
  spentStars: number;
  /** The last floor whose bonus the player has chosen. */
  bonusFloor: number;
}

export const climbOf = perPlayer((player): Climb => {
  const best = player.isNewcomer ? [] : [3, 3, 3, 3, 3, 2, 2];
  const run = best.slice(0, 4);
  const bought = { bonuses: new Map<number, number>(), spentStars: 0, bonusFloor: player.isNewcomer ? 0 : 1 };
  return { run, best, bestStars: starsOf(best), boxes: new Map(), ...bought };
});

export const resetsOf = perDay(() => ({ count: 0 }));
export const mostResets = (player: Player) => 1 + vipExtra(player, PaymentDataCenter.CLIMB_TOWER_RESET_TIMES);

/** The most stars that the player had in a run this week. */
export const weekOf = perWeek((player, isFirst) => ({ stars: isFirst ? climbOf(player).bestStars : 0 }));
endings.push({ name: '无双试炼周榜', endFor: endOfWeek, lists: [usualRewards(RankKeys.RANK_KEY_CLIMB_TOWER)] });

const starsOf = (run: readonly number[]) => run.reduce((sum, difficulty) => sum + difficulty, 0);

/** How many floors somebody has finished who has cleared these passes. */
export function floorsFinished({ length: cleared }: readonly number[]): number {
  const floor = passAt(cleared)?.floor ?? 0;
  return passAt(cleared + 1)?.floor === floor ? floor - 1 : floor;
}

/**
 * The floor that the player has just finished, and whose box comes before the next pass; 0 in the middle of a floor.
 */
export const finishedFloor = (climb: Climb) =>
  passAt(climb.run.length)?.floor === floorsFinished(climb.run) ? floorsFinished(climb.run) : 0;

/** How many boxes of a floor the player has reached: as many as its passes have stars on average. */
export const boxesReached = ({ run }: Climb, floor: number) =>
  Math.floor(starsOf(run.filter((_, index) => passAt(index + 1)!.floor === floor)) / passesOf(floor));

export const freeStars = ({ run, spentStars }: Climb) => starsOf(run) - spentStars;

/** What the player has to look at before he climbs on: a box, and then the bonuses. */
export function waiting(climb: Climb) {
  const floor = finishedFloor(climb);
  const reached = boxesReached(climb, floor);
  const hasBox = floor > 0 && reached > (climb.boxes.get(floor) ?? 0);
  const last = floorsFinished(climb.run);
  return { floor, box: hasBox ? reached : 0, bonusFloor: last > climb.bonusFloor && !hasBox ? last : 0 };
}

/** The player's place this week. */
export const rankOf = (player: Player) => ranks.placeOf(RankKeys.RANK_KEY_CLIMB_TOWER, player);

export function info(player: Player): m_climb_tower_info_toc {
  const climb = climbOf(player);
  const { run, best, bestStars, boxes, bonuses } = climb;
  const { box, bonusFloor } = waiting(climb);
  const stars = starsOf(run);
  const next = run.length + 1;
  const max_progress = experienceFor(next);
  const { level } = roleOf(player).attr;
  const progress = Math.min(level, max_progress);
  const condition = new p_pre_fight_event({ event_type: 1, progress, max_progress });
  return new m_climb_tower_info_toc({
    cur_pass: run.length,
    cur_star: stars,
    remain_star: freeStars(climb),
    week_star: weekOf(player).stars,
    history_week_star: bestStars,
    reset_times: resetsOf(player).count,
    max_reset_times: mostResets(player),
    history_max_pass: best.length,
    floor_reward_id: box,
    floor_reward_list: pairsOf(boxes),
    attr_list: pairsOf(bonuses),
    floor_attr: bonusFloor ? bonusPrices.map((price, index) => offer(price, bonusOf(bonusFloor, index))) : [],
    pass_status: run.map((val, index) => new p_kv({ key: index + 1, val })),
    event_list: hasFormation(next) && level < max_progress + longPast ? [condition] : [],
  });
}

const offer = (key: number, [val, three]: readonly [code: number, value: number]) => new p_kv3({ key, val, three });

export function clear(player: Player, difficulty: number): void {
  const climb = climbOf(player);
  const week = weekOf(player);
  const pass = climb.run.push(difficulty);
  climb.best[pass - 1] = Math.max(difficulty, climb.best[pass - 1] ?? 0);
  const stars = starsOf(climb.run);
  climb.bestStars = Math.max(climb.bestStars, stars);
  week.stars = Math.max(week.stars, stars);
}
