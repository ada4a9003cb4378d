import { afterEach, expect, test, vi } from 'vitest';

/** `npm run evening` prints what calls. */
const isPrinting = Boolean(process.env.EVENING_REPORT);
/** A Saturday, on which most events run. */
const start = Date.UTC(2026, 0, 10, 19);
const minute = 60_000;

/**
 * How many red points there may be in the town of somebody who comes back, so many minutes later, when he has followed
 * them and fought so often. Where everything is red, nothing is.
 */
const evening = [
  { after: 0, fights: 0, most: 9 },
  { after: 10, fights: 3, most: 5 },
  { after: 30, fights: 2, most: 3 },
];

afterEach(() => {
  vi.resetModules();
});

test('few things call in the town, and fewer and fewer the longer somebody plays', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'], now: start });
  vi.resetModules();
  for (const channel of ['log', 'info', 'warn', 'error'] as const) {
    vi.spyOn(console, channel).mockImplementation(() => {});
  }
  const { Life } = await import('../week/Life.ts');
  const life = new Life(() => 0.5, { width: 720, height: 1280, isDesktop: false }, 'player');
  await life.begin();
  for (const { after, fights, most } of evening) {
    const left = () => start + after * minute - Date.now();
    for (let fight = fights; fight > 0; fight--) {
      await life.claim(left() / (2 * fight + 1));
      await life.fight();
    }
    if (after > 0) await life.claim(left());
    const dots = await life.dotsAtHome();
    if (isPrinting) {
      process.stderr.write(`After ${after} minutes: ${dots.length} red points\n  ${dots.join('\n  ')}\n`);
      process.stderr.write(`They come from:\n  ${life.reports.join('\n  ')}\n`);
    }
    expect(dots.length, `after ${after} minutes:\n${dots.join('\n')}`).toBeLessThanOrEqual(most);
  }
}, 600_000);
