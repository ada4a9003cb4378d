import { judge } from './compare.ts';

type Counts = Readonly<Record<string, number>>;

/** What there is now that wasn't before, by name; for each of so many times on the average. */
export function leftSince(before: Counts, now: Counts, times = 1): Record<string, number> {
  const left = Object.entries(now).map(([name, count]) => [name, Math.round((count - before[name]) / times)]);
  return Object.fromEntries(left);
}

export const told = (left: Counts): string =>
  Object.entries(left)
    .map(([name, count]) => `${name} ${count}`)
    .join(', ');

/** Tells what has stayed behind. Anything at all is a failure, however busy the machine is. */
export function judgeLeft(left: Counts, after: string): void {
  console.info(`left behind ${after}: ${told(left)} (0 each)`);
  const isAnyLeft = Object.values(left).some((count) => count > 0);
  judge(isAnyLeft, true);
}
