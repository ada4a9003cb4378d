/*
 * Keeps a calendar of daily gifts for each player, with chests for the number of days signed.
 * Sixty rows form two months that take turns, and a player's calendar points at the start of the
 * current one. Reads and changes go through signsOf, which first brings the calendar up to today;
 * using calendarOf directly would miss days that have passed since. Gifts and chests are marked as
 * taken in that calendar before their rewards are made.
 */
import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Message } from '#core/net/codec';
import { p_kv, p_kv3 } from '#core/net/sharedRecords';
import { SignState } from '#modules/rewards/welfare/WelfareDataCenter';
import {
  m_fuli_sign_acc_toc,
  m_fuli_sign_acc_tos,
  m_fuli_sign_fetch_toc,
  m_fuli_sign_fetch_tos,
  m_fuli_sign_info_toc,
  m_fuli_sign_info_tos,
} from '#modules/rewards/welfare/welfareMessages';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { cellOf, type Price, reward, rewardCells, summed } from '../costs.ts';
import { armySupplies, chestOfHeroes, chestOfNations, vintageWine, wine } from '../items/itemTypes.ts';
import { leaveGoods } from '../people/letter.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { byKind } from '../stages.ts';
import { rewardStatus } from '../tasks.ts';
import { today } from '../time.ts';

const daily: readonly Price[] = [
  [ItemConst.COST_SILVER, 100_000],
  [ItemConst.ITEM_HERO_EXP_CARD, 20],
  [ItemConst.COST_JIAN_LIAN_SHI_1, 50],
  [wine, 10],
  [ItemConst.ITEM_HERO_STAGE_SMALL, 30],
  [ItemConst.COST_GOLD, 100],
];
const daysOfMonth = 30;
/** The gifts of two months that take turns. The second has the same ones in another order. */
const days = Array.from({ length: 2 * daysOfMonth }, (_, index) => {
  const month = Math.floor(index / daysOfMonth);
  const day = index % daysOfMonth;
  // The first month runs forwards through the six gifts and the second backwards: its second day
  // takes entry (30 - 1) % 6 = 5, the gold.
  const [typeId, num] = daily[(month === 0 ? day : daysOfMonth - day) % daily.length];
  // The amount grows by one share with each full round of six days. Day index 7 is in the second
  // round, so its 20 experience cards become 40.
  const gift: Price = [typeId, num * (1 + Math.floor(day / daily.length))];
  // On some days, players with a VIP level get the gift twice.
  return { id: index + 1, gift, recharge_again: day % 3 === 1 ? 3 + Math.floor(day / 4) : 0 };
});

/**
 * The day, not the id, marks a chest as taken and is what the client sends to open it.
 */
const steps: readonly { id: number; day: number; gifts: Price[] }[] = [
  { id: 1, day: 3, gifts: [[ItemConst.ITEM_HERO_EXP_CARD, 50]] },
  {
    id: 2,
    day: 7,
    gifts: [
      [armySupplies, 3],
      [wine, 30],
    ],
  },
  {
    id: 3,
    day: 15,
    gifts: [
      [chestOfHeroes, 1],
      [ItemConst.COST_GOLD, 300],
    ],
  },
  {
    id: 4,
    day: 30,
    gifts: [
      [chestOfNations, 1],
      [ItemConst.COST_GOLD, 1000],
      [vintageWine, 50],
    ],
  },
];

/**
 * The player's calendar: how often he has taken each day's gift, and which chests. Returning players were here on the
 * days before.
 */
const calendarOf = perPlayer((player) => ({
  day: today(),
  /** The number of the last row before this month's. */
  start: player.isNewcomer ? 0 : daysOfMonth,
  taken: byKind(player, { newcomer: [0], returning: [2, 2, 2, 2, 2, 2, 0], tester: [2, 1, 1, 1, 1, 1, 0] }),
  chests: new Set(player.isNewcomer ? [] : [3]),
}));

/** The player's calendar with today in it. After the last day of a month, the next month begins. */
function signsOf(player: Player) {
  const calendar = calendarOf(player);
  // Adds an entry for each day since the last visit, so the length of taken is the current day of
  // the month. Somebody who was away for three days gets three zeros, and can still sign for those
  // days.
  for (; calendar.day < today(); calendar.day++) {
    if (calendar.taken.length === daysOfMonth) {
      // This has to come before the reset, which throws away the counts and chests that it reads.
      sendChests(player, calendar);
      // Moves between 0 and 30, as (30 + 30) % 60 is 0 again.
      const start = (calendar.start + daysOfMonth) % days.length;
      // Changes the object in place, so that it stays the one kept for the player. The old array
      // of counts is replaced, not emptied.
      Object.assign(calendar, { start, taken: [], chests: new Set() });
    }
    calendar.taken.push(0);
  }
  return calendar;
}

/** Sends the chests that the player has earned in a month and not taken. */
function sendChests(player: Player, { taken, chests }: ReturnType<typeof calendarOf>): void {
  const left = steps.filter(({ day }) => day <= signedIn(taken) && !chests.has(day));
  if (left.length === 0) return;
  const gifts = left.flatMap((step) => step.gifts);
  leaveGoods(player, '每日签到未领奖励', '主公上月的累计签到奖励尚未领取，特此奉上。', summed(gifts));
}

/**
 * Days count from 1 within the month: day 1 with a start of 30 is the row at index 30, whose id is
 * 31.
 */
const rowOf = (player: Player, day: number) => days[signsOf(player).start + day - 1];

function dayOf(player: Player, key: number): p_kv3 {
  const taken = signsOf(player).taken[key - 1];
  // A level of 0 means that the day has no second gift. Day 5 has index 4, so its level is 3 + 1 =
  // 4.
  const { recharge_again: level } = rowOf(player, key);
  const mayAgain = level > 0 && taken < 2;
  const stateOfSigned = mayAgain ? SignState.Signed : SignState.Done;
  const val = taken === 0 ? SignState.Open : stateOfSigned;
  // The third value is 1 when the player's VIP level allows the second gift. sign depends on it.
  return new p_kv3({ key, val, three: Number(mayAgain && roleOf(player).attr.vip_level >= level) });
}

/**
 * Counts days, not gifts: [2, 1, 0] makes 2.
 */
const signedIn = (taken: readonly number[]) => taken.filter((times) => times > 0).length;
const signedDays = (player: Player) => signedIn(signsOf(player).taken);

function signInfo(player: Player): m_fuli_sign_info_toc {
  const { start: start_id, taken, chests } = signsOf(player);
  const acc_day = signedDays(player);
  return new m_fuli_sign_info_toc({
    acc_day,
    start_id,
    sign_list: taken.map((_, index) => dayOf(player, index + 1)),
    acc_reward: steps.map(({ day: key }) => {
      return new p_kv({ key, val: rewardStatus(chests.has(key), key <= acc_day) });
    }),
  });
}

function sign(player: Player, key: number): Message | Message[] {
  const { taken } = signsOf(player);
  // Days beyond the length haven't come yet; earlier ones may be signed late.
  if (key < 1 || key > taken.length) return refusal('还没到签到的日子');
  const { val, three } = dayOf(player, key);
  // A signed day passes again just when its second gift is open to this player.
  if (val === SignState.Done || (val === SignState.Signed && three === 0)) return refusal('已经签到过了');
  // Counted before the day is read again, so that the answer shows its new state.
  taken[key - 1]!++;
  const sign_info = dayOf(player, key);
  return [new m_fuli_sign_fetch_toc({ sign_info }), ...reward(player, [rowOf(player, key).gift])];
}

function openChest(player: Player, days: number): Message | Message[] {
  const step = steps.find((one) => one.day === days);
  const { chests } = signsOf(player);
  // The parameter hides the table of the same name here; it is the number of days that the chest
  // asks for.
  if (!step || days > signedDays(player) || chests.has(days)) return refusal('签到天数不足');
  chests.add(days);
  return [new m_fuli_sign_acc_toc(), ...reward(player, step.gifts)];
}

/** Gifts for the days on which a player comes. */
export const signIn = feature()
  .table(
    tables.cfg_fuli_sign,
    days.map(({ id, gift, recharge_again }) => ({ id, recharge_again, reward_1: cellOf(gift) })),
  )
  .table(
    tables.cfg_fuli_sign_acc,
    steps.map((step) => ({ id: step.id, day: step.day, ...rewardCells(step.gifts) })),
  )
  .answer(m_fuli_sign_info_tos, (_, player) => signInfo(player))
  .answer(m_fuli_sign_fetch_tos, ({ sign_day }, player) => sign(player, sign_day))
  .answer(m_fuli_sign_acc_tos, ({ acc_day }, player) => openChest(player, acc_day))
  .opensWith(ModuleCommand.OPEN_WELFARE_REWARD_DIALOG, () => ({
    day: 7,
    ...rewardCells(steps[3].gifts),
  }));
