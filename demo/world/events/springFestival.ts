import { ItemConst } from '#core/constants/ItemConst';
import { p_activity_exam, p_activity_time, p_kv_reward, p_score_gift } from '#core/net/sharedRecords';
import { FestivalStatus, SpringShopDataCenter } from '#modules/events/springShop/SpringShopDataCenter';
import { m_spring_act_gift_toc, m_spring_act_info_toc } from '#modules/events/springShop/springShopMessages';
import { type Player, perDay, perPlayer } from '../../server/World.ts';
import { type Price, stacksOf } from '../costs.ts';
import { chestOfHeroes, firecracker, wine } from '../items/itemTypes.ts';
import { roleOf } from '../role.ts';
import { byKind, hasPlayedToday } from '../stages.ts';
import { day, midnight, now, today } from '../time.ts';
import { autoAnswers, prizesOf, questions } from './springRiddles.ts';

const {
  SUB_TYPE_SPRING_SIGN: signIn,
  SUB_TYPE_SPRING_MISSION: riddles,
  SUB_TYPE_SPRING_MONSTER: monster,
  SUB_TYPE_SPRING_MISSION_PAY: payments,
} = SpringShopDataCenter;

const { COST_GOLD: gold, COST_SILVER: silver, COST_SPRING_SCORE: score } = ItemConst;

// ---- the days ----

/** When the festival began. A player finds it on its third day. */
const startOf = perPlayer(() => ({ start: midnight(today() - 2) }));
/** The festival's present day for a player, from 1 to 7. */
export const dayOf = (player: Player) => Math.min(7, 1 + Math.floor((now() - startOf(player).start) / day));
export const timeOf = (player: Player) => {
  const end_time = startOf(player).start + 7 * day;
  return new p_activity_time({
    act_status: now() < end_time ? FestivalStatus.Running : FestivalStatus.Closing,
    end_time,
    close_time: end_time + day,
  });
};
export const isRunning = (player: Player) => timeOf(player).act_status === FestivalStatus.Running;
/** Whether the festival can still be visited. Some of it is open for a day after the end. */
export const isOpen = (player: Player) => now() < timeOf(player).close_time;

export const giftOfDay = (number: number): Price[] => [
  [firecracker, 1],
  number === 7 ? [chestOfHeroes, 2] : [wine, 20 * number],
  [silver, 20_000 * number],
];

// ---- gifts for scores ----

/** What a part of the festival gives for scores. */
interface Track {
  readonly goals: readonly number[];
  readonly gifts: readonly Price[][];
}
export const tracks = new Map<number, Track>([
  [signIn, { goals: [2, 5, 7], gifts: [[[wine, 50]], [[gold, 300]], [[chestOfHeroes, 3]]] }],
  [riddles, { goals: [50, 100, 150], gifts: [[[firecracker, 2]], [[wine, 100]], [[chestOfHeroes, 2]]] }],
  [monster, { goals: [1, 3, 6], gifts: [[[wine, 30]], [[gold, 200]], [[chestOfHeroes, 2]]] }],
]);
/** What a victory over the monster brings. */
export const spoils: Price[] = [
  [chestOfHeroes, 1],
  [score, 20],
  [wine, 10],
];

// ---- a player's festival ----

/** How far a player has come with a part of the festival. */
interface PartState {
  score: number;
  /** The stages whose gifts the player has taken. */
  readonly fetched: number[];
  /** The missions whose rewards he has taken. */
  readonly taken: number[];
}
const begun = (score = 0, fetched: number[] = []): PartState => ({ score, fetched, taken: [] });

/** The days on which the player has signed so far. */
const signedBy = (player: Player) => byKind(player, { newcomer: [], returning: [1, 2, 3], tester: [1] });

/** The player's state that lasts as long as the festival. */
export const festivalOf = perPlayer((player) => ({
  signed: signedBy(player),
  parts: new Map([
    [signIn, begun(signedBy(player).length, hasPlayedToday(player) ? [1] : [])],
    [payments, begun()],
  ]),
  paidBefore: roleOf(player).attr.pay_money,
  paid: 0,
  lastGold: roleOf(player).attr.gold,
  /** The gold spent and the money paid, as the client knows them. */
  told: '0 0',
}));

/** The player's state of one day. If he was here earlier today, he has answered the day's riddles. */
export const festivalDayOf = perDay((player, isFirst) => {
  const isDone = isFirst && hasPlayedToday(player);
  return {
    riddles: questions.map(([, answer], index) => {
      return new p_activity_exam({
        id: index + 1,
        answer,
        select: isDone ? answer : 0,
        rewards: stacksOf(prizesOf(isDone)),
      });
    }),
    autoLeft: autoAnswers,
    parts: new Map([
      [riddles, isDone ? begun(tracks.get(riddles)!.goals.at(-1), [1, 2, 3]) : begun()],
      [monster, begun()],
    ]),
    spent: 0,
  };
});

/** How far the player has come with a part of the festival. */
export const stateOf = (player: Player, part: number): PartState =>
  festivalOf(player).parts.get(part) ?? festivalDayOf(player).parts.get(part)!;

export const info = (player: Player) =>
  new m_spring_act_info_toc({
    today_id: dayOf(player),
    signed_days: festivalOf(player).signed,
    end_time: timeOf(player),
    boss_rewards: stacksOf(spoils),
    all_sign_rewards: [1, 2, 3, 4, 5, 6, 7].map((key) => new p_kv_reward({ key, rewards: stacksOf(giftOfDay(key)) })),
  });

export function giftsOf(player: Player, act_type: number): m_spring_act_gift_toc {
  const { goals, gifts } = tracks.get(act_type)!;
  const { score, fetched: fetched_gifts } = stateOf(player, act_type);
  const rewards = goals.map((val, index) => new p_kv_reward({ key: index + 1, val, rewards: stacksOf(gifts[index]) }));
  return new m_spring_act_gift_toc({ act_type, score_gift: new p_score_gift({ score, fetched_gifts, rewards }) });
}

export function addScore(player: Player, part: number, amount: number): m_spring_act_gift_toc {
  stateOf(player, part).score += amount;
  return giftsOf(player, part);
}
