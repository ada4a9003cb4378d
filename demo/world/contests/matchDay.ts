/** When the fights of a match take place: each day has its own. In seconds. */
import { day, midnight, now, today } from '../time.ts';

const signUpSeconds = 300;
export const fights = { count: 9, every: 20, last: 12 };
export const finalRounds = { count: 3, every: 36, fight: 11 };
export const wholeSeconds = fights.count * fights.every + finalRounds.count * finalRounds.every + 30;

/** When today began. */
export const toDay = () => midnight(today());
export const lastDay = () => toDay() - day;

/** Soon after the world begins, so that everything can be seen; early in the day when this one is nearly over. */
function firstFight(): number {
  const soon = now() - toDay() + signUpSeconds;
  return soon + wholeSeconds < day ? soon : signUpSeconds;
}
export const fightsStart = firstFight();
export const finalStart = fightsStart + fights.count * fights.every + 10;
export const hasBegun = () => now() >= toDay() + fightsStart;
