import { afterEach, expect, test, vi } from 'vitest';

/** `npm run evening` claims for a quarter of an hour; here it is until the first gifts have all been taken. */
const { EVENING_MINUTES } = process.env;
const minutes = Number(EVENING_MINUTES ?? 5);
/** A Saturday, on which most events run. */
const start = Date.UTC(2026, 0, 10, 19);
/** Red points in the town of somebody who comes back. Where everything is red, nothing is. */
const most = 8;
/** Those that are left when he has taken what there is: they call to fights, and to whatever can grow. */
const mostAtTheEnd = 5;
/** So long after that he has taken it. */
const moreMinutes = 15;

afterEach(() => {
  vi.resetModules();
});

test('few things call in the town, also when gifts have brought something to grow by, and fewer at the end', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'], now: start });
  vi.resetModules();
  for (const channel of ['log', 'info', 'warn', 'error'] as const) {
    vi.spyOn(console, channel).mockImplementation(() => {});
  }
  const { Life } = await import('../week/Life.ts');
  const life = new Life(() => 0.5, { width: 720, height: 1280, isDesktop: false }, 'player');
  await life.begin();
  const [before, after] = await life.claim(minutes * 60_000);
  if (EVENING_MINUTES) {
    for (const dots of [before, after]) process.stderr.write(`${dots.length} red points\n  ${dots.join('\n  ')}\n`);
    process.stderr.write(`The last ones come from:\n  ${life.reports.join('\n  ')}\n`);
  }
  expect(before.length).toBeLessThanOrEqual(most);
  expect(after.length).toBeLessThanOrEqual(EVENING_MINUTES ? before.length - 1 : most);
  if (EVENING_MINUTES) return;

  const [, left] = await life.claim(moreMinutes * 60_000);
  expect(left.length, left.join('\n')).toBeLessThanOrEqual(mostAtTheEnd);
}, 600_000);
