/*
 * Gives the player one gift for each day he was here, up to the number of rows in `gifts`. The
 * count of days and the numbers of the taken gifts live in one record per player. `stateOf` first
 * counts the current day and then turns that record into the message which is sent on entering and
 * on a new day. `take` asks the same `stateOf` whether a gift is ready, so the list the client
 * sees and the check of its request follow one rule.
 */
import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_kv } from '#core/net/sharedRecords';
import { ActivityDataCenter } from '#modules/events/activity/ActivityDataCenter';
import {
  m_eight_login_fetch_toc,
  m_eight_login_fetch_tos,
  m_eight_login_info_toc,
} from '#modules/events/activity/activityMessages';
import { type Answers, feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import { cellOf, type Price, reward, rewardCells } from '../costs.ts';
import { armySupplies, chestOfNations, vintageWine, wine } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { isAtTheBeginning } from '../role.ts';
import { byKind } from '../stages.ts';
import { day, now } from '../time.ts';

const { eight_state_1: ready, eight_state_2: taken } = ActivityDataCenter;
const { COST_GOLD, COST_SILVER, COST_HERO_EXP, ITEM_HERO_EXP_CARD, ITEM_HERO_STAGE_BIG } = ItemConst;

/** The gifts by day, with the best thing first. */
const gifts: readonly (readonly Price[])[] = [
  [
    [COST_GOLD, 200],
    [COST_HERO_EXP, 1000],
    [COST_SILVER, 50_000],
  ],
  [
    [armySupplies, 2],
    [ITEM_HERO_EXP_CARD, 60],
    [COST_SILVER, 60_000],
  ],
  [
    [wine, 20],
    [ITEM_HERO_STAGE_BIG, 5],
    [COST_SILVER, 70_000],
  ],
  [
    [COST_GOLD, 300],
    [ITEM_HERO_EXP_CARD, 80],
    [COST_SILVER, 80_000],
  ],
  [
    [ITEM_HERO_STAGE_BIG, 10],
    [wine, 20],
    [COST_SILVER, 90_000],
  ],
  [
    [vintageWine, 10],
    [ITEM_HERO_EXP_CARD, 100],
    [COST_SILVER, 100_000],
  ],
  [
    [COST_GOLD, 500],
    [armySupplies, 3],
    [COST_SILVER, 120_000],
  ],
  [
    [chestOfNations, 1],
    [COST_GOLD, 888],
    [COST_SILVER, 200_000],
  ],
];

/**
 * How many days the player was here, and which gifts he has taken. Newcomers begin with the first day, returning players
 * have taken all gifts, and test accounts are here for the third time.
 */
const visitsOf = perPlayer((player) =>
  byKind(player, {
    newcomer: { days: 0, taken: new Set<number>() },
    returning: { days: gifts.length, taken: new Set(gifts.map((_, index) => index + 1)) },
    tester: { days: 2, taken: new Set([1]) },
  }),
);
/**
 * `stateOf` calls this on entering, on a new day and for each gift that is asked for, so the count
 * relies on `perDay` running the function once a day. A newcomer goes from 0 to 1, a test account
 * from 2 to 3.
 */
const countToday = perDay((player) => ++visitsOf(player).days);

function stateOf(player: Player): m_eight_login_info_toc {
  // Must come before the record is read, because `days` is copied as a number: a newcomer would
  // otherwise see 0 days and no gift ready.
  countToday(player);
  const { days: login_days, taken: fetched } = visitsOf(player);
  const gift_list = gifts.map((_, index) => {
    const key = index + 1;
    // With 3 days, gifts 1 to 3 are open and 4 to 8 get 0. The days may exceed the number of
    // gifts, as a returning player comes to 9; the keys still end at 8.
    const untaken = key <= login_days ? ready : 0;
    return new p_kv({ key, val: fetched.has(key) ? taken : untaken });
  });
  return new m_eight_login_info_toc({ login_days, gift_list });
}

function take(player: Player, reward_id: number): Answers {
  const gift = stateOf(player).gift_list.find(({ key }) => key === reward_id);
  // An unknown number finds no gift and is refused like a day not reached yet, so the index into
  // `gifts` below is in range.
  if (gift?.val !== ready) return refusal(gift?.val === taken ? '已经领取过了' : '登录天数不足');
  visitsOf(player).taken.add(reward_id);
  return [new m_eight_login_fetch_toc({ reward_id }), ...reward(player, gifts[reward_id - 1])];
}

/**
 * Comparing sizes is enough, since `take` adds only numbers that `stateOf` has listed, and the set
 * ignores duplicates. Reading the record directly also keeps the icon from counting a day.
 */
export const hasGiftsOfDays = (player: Player) => visitsOf(player).taken.size < gifts.length;
const isShown = (player: Player) => !isAtTheBeginning(player) && hasGiftsOfDays(player);

/** A gift for each of the first eight days. */
export const eightDays = feature()
  .icon(id.EIGHT_DAYS, { at: 'topLeft', order: 35, until: (player) => (isShown(player) ? now() + day : 0) })
  .sparseTable(
    tables.cfg_eight_login,
    gifts.map((goods, index) => ({
      id: index + 1,
      day: index + 1,
      show_goods: cellOf(goods[0]),
      ...rewardCells(goods),
    })),
  )
  .answer(m_eight_login_fetch_tos, ({ reward_id }, player) => take(player, reward_id))
  .newDay(stateOf)
  .enter(stateOf);
