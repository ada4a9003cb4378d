import * as tables from '#core/config/allTables';
import { ActBigType } from '#core/constants/ActBigType';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_kv } from '#core/net/sharedRecords';
import {
  m_activity_info_toc,
  m_activity_info_tos,
  m_activity_list_toc,
  m_activity_update_fetch_toc,
  m_page_list_toc,
  m_page_switch_toc,
  p_activity_list,
} from '#modules/events/activity/activityMessages';
import { IconSwitch } from '#modules/start/icons/MenuDataCenter';
import { type Activity, activities } from '../../server/activities.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { roleOf } from '../role.ts';
import { hasVipPresent } from '../shop/payment.ts';
import { day, now } from '../time.ts';
import { hasGiftsOfDays } from './eightDays.ts';

/** The answers of activities without a tab of the hub, by their big types. */
export const activityStates = new Map<number, (player: Player, subType: number) => Answers>();

/** When the player first came, and what he was last told of the activities. */
const visitOf = perPlayer(() => ({ since: now(), open: '', waiting: new Map<number, string>() }));

/** When an activity ends for a player, in server seconds. */
export const endOf = (player: Player, { days = 7, endsAt }: Pick<Activity, 'days' | 'endsAt'>): number =>
  endsAt?.() ?? visitOf(player).since + days * day;

/** The level at which the hub's icon comes. Before, only the gifts of the first days call the player there. */
const hubLevel = 8;

/** Whether the player was told that an activity is open. It may have ended since, without his having heard of it. */
export const hasHeardOf = (player: Player, subType: number): boolean =>
  visitOf(player).open.split(',').includes(String(subType));

function isOpenFor(player: Player, activity: Activity): boolean {
  const { bigType, level = bigType === ActBigType.LIMIT_TIME ? hubLevel : 0, beginsAfter = 0, isOn } = activity;
  if (roleOf(player).attr.level < level) return false;
  return visitOf(player).since + beginsAfter <= now() && now() < endOf(player, activity) && isOn?.() !== false;
}

const openFor = (player: Player) => activities.filter((activity) => isOpenFor(player, activity));

function byBigType(player: Player, list: readonly Activity[]): p_activity_list[] {
  const types = [...new Set(list.map(({ bigType }) => bigType))];
  return types.map((big_type) => {
    const parts = list.filter(({ bigType }) => bigType === big_type);
    return new p_activity_list({
      big_type,
      type_list: parts.map(({ subType }) => subType),
      type_end_time: parts.map((part) => new p_kv({ key: part.subType, val: endOf(player, part) })),
    });
  });
}

function listFor(player: Player): m_activity_list_toc {
  const open = openFor(player);
  const visit = visitOf(player);
  visit.open = open.map(({ subType }) => subType).join();
  const open_list = byBigType(player, open);
  // The client takes other activities as ended when they are missing in the list, but races only when their list is
  // empty.
  const hasRaces = open_list.some(({ big_type }) => big_type === ActBigType.LIMIT_TIME_RANK);
  if (!hasRaces) open_list.push(new p_activity_list({ big_type: ActBigType.LIMIT_TIME_RANK }));
  const waiting = byBigType(
    player,
    open.filter(({ isWaiting }) => isWaiting?.(player)),
  );
  // Types where nothing waits are listed as well, to put out the red point of an earlier list.
  const fetch_list = open_list.map(
    ({ big_type }) => waiting.find((one) => one.big_type === big_type) ?? new p_activity_list({ big_type }),
  );
  visit.waiting = new Map(fetch_list.map(({ big_type, type_list }) => [big_type, type_list.join()]));
  return new m_activity_list_toc({ open_list, fetch_list });
}

/** Tells the player when an activity has begun or ended. */
function changesFor(player: Player): Answers {
  const open = openFor(player).map(({ subType }) => subType);
  return open.join() === visitOf(player).open ? undefined : listFor(player);
}

/** Tells the player when a red point of an activity has to light up or go out. */
function changedRedPoints(player: Player): Message[] {
  const { waiting } = visitOf(player);
  const open = openFor(player);
  return [...new Set(open.map(({ bigType }) => bigType))].flatMap((big_type) => {
    const ready = open.filter(({ bigType, isWaiting }) => bigType === big_type && isWaiting?.(player));
    const type_list = ready.map(({ subType }) => subType);
    if ((waiting.get(big_type) ?? '') === type_list.join()) return [];
    waiting.set(big_type, type_list.join());
    return new m_activity_update_fetch_toc({ fetch_list: new p_activity_list({ big_type, type_list }) });
  });
}

function tell(player: Player, big_type: number, type: number): Answers {
  const activity = activities.find(({ bigType, subType }) => bigType === big_type && subType === type);
  if (!activity || !isOpenFor(player, activity)) return activityStates.get(big_type)?.(player, type);
  const end_time = endOf(player, activity);
  return [new m_activity_info_toc({ big_type, type, end_time }), activity.info?.(player, end_time) ?? []].flat();
}

/** When the page of the last race closes; 0 for beginners, who aren't called to races. */
function endOfRaces(player: Player): number {
  if (roleOf(player).attr.level < moreLevel) return 0;
  const races = activities.filter(({ bigType }) => bigType === ActBigType.LIMIT_TIME_RANK);
  return Math.max(...races.map((race) => endOf(player, race)));
}

/** The level at which festivals and races appear, so that not too many things call beginners at once. */
const moreLevel = 17;

const pages: readonly number[] = [id.SEND_VIP, id.EIGHT_DAYS, id.BLESS_ACT];
const numberOf = (page: number) => 1 + pages.indexOf(page);
/** Whether a page for newcomers is still open: it closes when all its gifts are taken. */
const isPageOpen = (player: Player, page: number) =>
  page === id.SEND_VIP ? hasVipPresent(player) : page !== id.EIGHT_DAYS || hasGiftsOfDays(player);

const vipPage = perPlayer(() => ({ isOpen: false }));

function openPages(player: Player): m_page_list_toc {
  vipPage(player).isOpen = hasVipPresent(player);
  return new m_page_list_toc({ page_list: pages.filter((page) => isPageOpen(player, page)).map(numberOf) });
}

/** Opens the page of a VIP level's present while that waits, and closes it afterwards. */
function followVipPresent(player: Player): Answers {
  const isOpen = hasVipPresent(player);
  if (vipPage(player).isOpen === isOpen) return undefined;
  vipPage(player).isOpen = isOpen;
  return new m_page_switch_toc({
    page_id: numberOf(id.SEND_VIP),
    op_type: isOpen ? IconSwitch.Open : IconSwitch.Close,
  });
}

/** The hub of activities: it tells which ones are open, and each answers for itself. */
export const timeActivity = feature()
  // Before the hub has an icon, the one of the first eight days leads there, and also marks what waits on its other
  // pages.
  .system(id.LIMIT_TIME_ACT, { name: '限时活动', isPart: true })
  .system(id.LIMIT_TIME_RANK, { name: '限时冲榜', level: moreLevel, isPart: true })
  .icon(id.LIMIT_TIME_ACT, { at: 'topRight', order: 30, level: hubLevel })
  .icon(id.LIMIT_TIME_RANK, { at: id.GENG_DUO, order: 6, until: endOfRaces })
  .icon(id.GENG_DUO, { at: 'topRight', order: 90, level: moreLevel })
  .table(
    tables.cfg_activity_page,
    pages.map((sys_id, index) => ({ id: index + 1, sys_id, sub_id: 0 })),
  )
  .answer(m_activity_info_tos, ({ big_type, type }, player) => tell(player, big_type, type))
  .afterwards((player) => [...changedRedPoints(player), followVipPresent(player) ?? []].flat())
  .happens(2, changesFor)
  .newDay(openPages)
  .enter((player) => [listFor(player), openPages(player)]);
