/** The times of the fights in a match, in server seconds. Each day has a match of its own. */
import { day, midnight, now, today } from '../time.ts';

const signUpSeconds = 300;
export const fights = { count: 9, every: 20, last: 12 };
export const finalRounds = { count: 3, every: 36, fight: 11 };
export const wholeSeconds = fights.count * fights.every + finalRounds.count * finalRounds.every + 30;

/** The beginning of today. */
export const toDay = () => midnight(today());
export const lastDay = () => toDay() - day;

/**
 * When the first fight begins, after the beginning of the day: soon after the server was started, so that everything
 * can be seen. If the day is nearly over by then, it is early on each day.
 */
function firstFight(): number {
  const soon = now() - toDay() + signUpSeconds;
  return soon + wholeSeconds < day ? soon : signUpSeconds;
}
export const fightsStart = firstFight();
export const finalStart = fightsStart + fights.count * fights.every + 10;
export const hasBegun = () => now() >= toDay() + fightsStart;
