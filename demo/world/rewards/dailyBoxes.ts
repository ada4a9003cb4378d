import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import { p_status_item } from '#core/net/sharedRecords';
import {
  m_daily_fuli_fetch_tos,
  m_daily_fuli_info_toc,
  m_daily_fuli_info_tos,
} from '#modules/rewards/welfare/welfareMessages';
import { feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import { type Price, reward, stacksOf, summed } from '../costs.ts';
import { callingToken } from '../heroes/drawKinds.ts';
import { chestOfHeroes } from '../items/itemTypes.ts';
import { sendGoods } from '../people/letter.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { hasPlayedToday } from '../stages.ts';
import { now, today } from '../time.ts';

const Box = { Waiting: 0, Ready: 1, Taken: 2 } as const;

interface Period {
  readonly type: number;
  /** The hour from which the box can be taken, until the day ends: whoever comes in the evening finds all of them. */
  readonly from: number;
  readonly draws: number;
  readonly gift: Price;
  /** What beginners get instead of the heroes' chest. */
  readonly beginnersGift?: Price;
}

const { COST_SILVER: silver, COST_GOLD: gold, ITEM_HERO_EXP_CARD: books } = ItemConst;

/** The boxes of a day. Together they have a hundred draws. */
const periods: readonly Period[] = [
  { type: 1, from: 0, draws: 30, gift: [silver, 100_000] },
  { type: 2, from: 12, draws: 30, gift: [chestOfHeroes, 2], beginnersGift: [books, 20] },
  { type: 3, from: 18, draws: 40, gift: [gold, 100] },
];

/**
 * Which share of the draws beginners get, as they would have more heroes than they can get to know otherwise. The
 * poster says so.
 */
const beginnersShare = 0.1;
export const fullFromLevel = 30;

function giftsOf(player: Player, { draws, gift, beginnersGift = gift }: Period): Price[] {
  const isBeginner = roleOf(player).attr.level < fullFromLevel;
  return isBeginner ? [[callingToken, draws * beginnersShare], beginnersGift] : [[callingToken, draws], gift];
}

const isDue = ({ from }: Period) => new Date(now() * 1000).getHours() >= from;

/** The boxes that the player has taken today. If he was here earlier, these are all that were due by then. */
const takenOf = perDay((player, isFirst) => {
  const taken = isFirst && hasPlayedToday(player) ? periods.filter(isDue) : [];
  return new Set(taken.map(({ type }) => type));
});
/** The boxes that have waited while the player was in the game, and since which day. */
const waitingOf = perPlayer(() => new Map<Period, number>());

function statusOf(player: Player, period: Period): number {
  if (takenOf(player).has(period.type)) return Box.Taken;
  return isDue(period) ? Box.Ready : Box.Waiting;
}

const readyFor = (player: Player) => periods.filter((period) => statusOf(player, period) === Box.Ready);

const boxes = (player: Player) =>
  new m_daily_fuli_info_toc({
    reward_list: periods.map(
      (period) =>
        new p_status_item({
          id: period.type,
          status: statusOf(player, period),
          rewards: stacksOf(giftsOf(player, period)),
        }),
    ),
  });

const allGiftsOf = (player: Player, some: readonly Period[]) =>
  summed(some.flatMap((period) => giftsOf(player, period)));

/** The request doesn't name a box: it takes all that wait. */
function takeBoxes(player: Player): Message | Message[] {
  const ready = readyFor(player);
  if (ready.length === 0) return refusal('还没到领取的时间');
  const waiting = waitingOf(player);
  for (const period of ready) {
    takenOf(player).add(period.type);
    // The box of the day before may still wait.
    if (waiting.get(period) === today()) waiting.delete(period);
  }
  return [...reward(player, allGiftsOf(player, ready)), boxes(player)];
}

/**
 * The boxes that were waiting when a newcomer first came. He doesn't know of them yet, so they aren't sent if he misses
 * them.
 */
const firstOf = perPlayer((player) => ({ ready: player.isNewcomer ? readyFor(player) : [], day: today() }));

/** Sends the boxes of an earlier day that have waited while the player was in the game: nobody who plays loses one. */
function sendForgotten(player: Player): Message[] {
  const waiting = waitingOf(player);
  const forgotten = [...waiting].filter(([, day]) => day !== today()).map(([period]) => period);
  waiting.clear();
  const first = firstOf(player);
  for (const period of readyFor(player)) {
    if (first.day !== today() || !first.ready.includes(period)) waiting.set(period, today());
  }
  if (forgotten.length === 0) return [];
  const text = '主公忙于军务，昨日的礼箱未及领取，已代为收好。';
  return [sendGoods(player, '代收礼箱', text, allGiftsOf(player, forgotten))];
}

/** A page of the welfare panel: boxes for the hours of the day. */
export const dailyBoxes = feature()
  .table(
    tables.cfg_daily_fuli,
    periods.map(({ type, from }) => ({ type, desc: from === 0 ? '全天可领' : `${from}:00后可领` })),
  )
  .happens(30, sendForgotten)
  .answer(m_daily_fuli_info_tos, (_, player) => boxes(player))
  .answer(m_daily_fuli_fetch_tos, (_, player) => takeBoxes(player));
