/** Heroes that can't be drawn before a day of the server. */
import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { roleState, secondsUntil } from '#core/roleState';
import { DateUtil, secondsPerDay } from '#core/util/DateUtil';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';

type Days = ConfigManager.cfg_lottery_day_limit;

const allDays = () => [...ConfigManager.cfg_lottery_day_limitCache.values()];

/** The heroes who can't be drawn today. */
export function getTodayLimitHeroIds(): readonly number[] {
  const day = roleState.serverOpenedDay;
  const row = allDays().findLast(({ min_day, max_day }) => min_day <= day && day <= max_day);
  return row ? numberList(row.limit_hero_list) : [];
}

/** Heroes that the player has can be drawn on any day. */
export const isHeldBack = (heroType: number) =>
  getTodayLimitHeroIds().includes(heroType) && HeroDataCenter.instance.getHeroByTypeId(heroType) === null;

/**
 * Tells when a hero comes who can't be drawn yet; empty for all others. He comes at midnight, and the rest of today
 * counts as a day.
 */
export function arrivalOf(heroType: number): string {
  if (!isHeldBack(heroType)) return '';
  const days = Math.ceil(secondsUntil(getUnLockHeroTime(heroType)) / secondsPerDay);
  return days > 1 ? `${days}天后到来` : '明日到来';
}

/** When a hero comes, in seconds; 0 for one that is never held back. */
export function getUnLockHeroTime(heroType: number): number {
  const byLatest = (a: Days, b: Days) => b.id - a.id;
  const last = allDays()
    .sort(byLatest)
    .find(({ limit_hero_list }) => numberList(limit_hero_list).includes(heroType));
  return last ? DateUtil.getEndTimeByOpenServerDay(last.max_day) : 0;
}

/** All heroes that the calendar announces, the next to come first. */
export function getTodayLimitClientHeroIds(): number[] {
  const [first] = allDays().sort((a, b) => a.id - b.id);
  const heroes = first ? numberList(first.limit_hero_show) : [];
  return [...heroes].sort((a, b) => getUnLockHeroTime(a) - getUnLockHeroTime(b));
}
