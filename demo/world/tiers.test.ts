/*
 * Checks how activities with several goals hand out rewards, rankings and letters, by reading the
 * messages that a player is sent. The tests share one world, so each enters with an account of its
 * own and sets the date first. Questions go through `world.ask`, while levels and payments are
 * written straight into the role.
 */
import { expect, test, vi } from 'vitest';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import type { Message } from '#core/net/codec';
import { m_activity_info_tos } from '#modules/events/activity/activityMessages';
import { m_time_activity_info_toc } from '#modules/events/timeActivity/timeActivityMessages';
import { type m_letter_open_toc, m_letter_open_tos, m_letter_send_toc } from '#modules/people/letter/letterMessages';
import { m_tax_silver_fetch_tos } from '#modules/rewards/tax/taxMessages';
import { MissionStatus } from '#modules/start/mission/missions';
import { type Player, World } from '../server/World.ts';
import { features } from './features.ts';
import { armySupplies } from './items/itemTypes.ts';
import { roleOf } from './role.ts';

const { Running, Ready } = MissionStatus;
const world = new World(features);

/** Sets the date to a day of June 2026, whose 13th is a Saturday. */
function goTo(date: number): void {
  // Only `Date` is faked, so timers keep running for real. Months count from 0, which makes 5
  // June.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 5, date, 12) });
}

function enter(account: string): Player {
  const player = world.playerOf(account);
  world.greetingsTo(player);
  return player;
}

const openPage = (type: number) => new m_activity_info_tos({ big_type: ActBigType.LIMIT_TIME, type });
const toldBy = (answers: readonly Message[]) => answers.find((one) => one instanceof m_time_activity_info_toc)!;
const statesOf = (player: Player, type: number) =>
  toldBy(world.ask(openPage(type), player)).info.map(({ status }) => status);

// The payment comes before the level, and the goals it meets must still be Ready, not Taken. For
// the tax, the set ignores how many goals there are, yet an empty list would fail.
test('what a newcomer reaches before he hears of the activities waits for him, and nothing else is taken', () => {
  goTo(10);
  const player = enter('newcomer');
  const { attr } = roleOf(player);
  attr.pay_money += 30;
  world.lookAfter(player);
  attr.level = 8;
  expect(statesOf(player, ActSubType.LIMIT_TIME_ACC_RECHARGE)).toEqual([Ready, Ready, Running, Running]);
  expect(new Set(statesOf(player, ActSubType.LIMIT_TIME_TAX))).toEqual(new Set([Running]));
});

// Rank 0 means no place yet. The second answer must hold the activity's state as well, or `toldBy`
// finds nothing and the test fails.
test('whoever gets onto the ranking of an activity is told his place at once', () => {
  goTo(10);
  const player = enter('new rival');
  roleOf(player).attr.level = 8;
  expect(toldBy(world.ask(openPage(ActSubType.LIMIT_TIME_TAX), player)).rank).toBe(0);
  expect(toldBy(world.ask(new m_tax_silver_fetch_tos({ tax_type: 1 }), player)).rank).toBeGreaterThan(0);
});

test('each day of a weekend brings a chest, and those that are left come by letter', () => {
  goTo(12);
  const player = enter('lord');
  const live = () => world.features.flatMap(({ happenings }) => happenings.flatMap(({ push }) => push(player) ?? []));
  const chests = [13, 14, 15].map((date) => {
    goTo(date);
    live();
    return statesOf(player, ActSubType.LIMIT_TIME_WEEK);
  });
  // Nothing is taken in between, so each row keeps the Ready chests of the day before and adds
  // one.
  expect(chests).toEqual([
    [Ready, Running, Running],
    [Ready, Ready, Running],
    [Ready, Ready, Ready],
  ]);
  goTo(16);
  const letters = live().flatMap((one) => (one instanceof m_letter_send_toc ? one.letter : []));
  const { id: letter_id } = letters.find(({ title }) => title.startsWith('周末狂欢'))!;
  const [letter] = world.ask(new m_letter_open_tos({ letter_id }), player) as m_letter_open_toc[];
  // These supplies lie in the last chest only.
  expect(letter.info.goods_list.map(({ type_id }) => type_id)).toContain(armySupplies);
});
