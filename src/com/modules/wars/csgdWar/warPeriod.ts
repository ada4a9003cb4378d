import { ConfigManager } from '#core/config/ConfigManager';
import { roleState } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { clockOf, type WarTypeVO } from '../wars/WarTypeVO.ts';

/**
 * Which ranking of a war is asked for: that of the last time that it was fought, or of this time. Sent as the server type.
 */
export const RankedPeriod = { Last: 1, Present: 2 } as const;

interface Period {
  /** The beginning of the war on its first day. */
  readonly first: Date;
  /** The same time on its last day. */
  readonly last: Date;
}

const isSameDay = (one: Date, other: Date) => one.toDateString() === other.toDateString();

function daysLater(date: Date, days: number): Date {
  const other = new Date(date);
  other.setDate(date.getDate() + days);
  return other;
}

/** The days of a war in this week, which goes from Monday to Sunday, or in a later one. */
export function warPeriod({ start_week, duration, war_start_time }: WarTypeVO, weeksLater = 0): Period {
  const [hour = 0, minute = 0] = clockOf(war_start_time).map(Number);
  const first = daysLater(DateUtil.getNowDate(), start_week - DateUtil.getWeek() + 7 * weeksLater);
  first.setHours(hour, minute, 0, 0);
  return { first, last: daysLater(first, duration - 1) };
}

/** The present or next days on which a war is fought. A new server joins only some days after it has opened. */
export function comingPeriod(war: WarTypeVO): Period {
  const { openDays = 0 } = ConfigManager.getSysOpenLvConfig(war.panelEvent) ?? {};
  const earliest = daysLater(DateUtil.getNowDate(), Math.max(0, openDays - roleState.originalOpenedDay));
  earliest.setHours(0, 0, 0, 0);
  let weeksLater = 0;
  while (warPeriod(war, weeksLater).last < earliest) weeksLater++;
  return warPeriod(war, weeksLater);
}

/** Seconds until the next days of a war that this server fights in; 0 on one of them. */
export function secondsAhead(war: WarTypeVO): number {
  const now = DateUtil.getNowDate();
  const { first } = comingPeriod(war);
  return isSameDay(first, now) ? 0 : Math.max(0, Math.ceil((first.getTime() - now.getTime()) / 1000));
}

/** How many days before its first one a war is announced. */
export const announcedAhead = () => Number(ConfigManager.cfg_wars_misc_configCache.get('open_tips_day') ?? 0);

/** The period that is to be announced now: some days before it, and each morning of its days. */
export function announcedPeriod(war: WarTypeVO): Period | undefined {
  const now = DateUtil.getNowDate();
  const isDue = ({ first, last }: Period) => {
    const from = daysLater(first, -announcedAhead());
    from.setHours(0, 0, 0, 0);
    const today = new Date(now);
    today.setHours(first.getHours(), first.getMinutes(), 0, 0);
    const isInIt = today >= first && (today <= last || isSameDay(today, last));
    return (now >= from && now < first) || (isInIt && now < today);
  };
  return [warPeriod(war), warPeriod(war, 1)].find(isDue);
}
