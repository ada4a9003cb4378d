import { afterEach, expect, test, vi } from 'vitest';
import { randomFrom } from '#test/fakes/randomFrom';

/** `npm run week` lives through a whole one, with as many failures of the line; here it is the minutes around a midnight. */
const { WEEK_DAYS = '0', WEEK_CUTS = '1', WEEK_SEED = '1' } = process.env;
const [days, cuts, seed] = [WEEK_DAYS, WEEK_CUTS, WEEK_SEED].map(Number) as [number, number, number];
const isLong = days > 0;

const start = Date.UTC(2026, 0, 5, 23, 59);
const dayMs = 86_400_000;
const tapsBeforeFailure = 40;
/** Of what lives in the client at home. Icons come and go. */
const mostGrowth = 1.2;

/** There are no models and effects here. */
const missingFile = /answer 404|onResLoadError/;

afterEach(() => {
  vi.resetModules();
});

/** In order; in the short form, right after the start. */
function momentsOfFailures(random: () => number): number[] {
  return Array.from({ length: cuts }, () => start + days * dayMs * random()).sort((one, other) => one - other);
}

function tell(text: string): void {
  if (isLong) process.stderr.write(`${new Date().toISOString().slice(0, 16)} ${text}\n`);
}

test.each([
  ['a phone', { width: 720, height: 1280, isDesktop: false }],
  ['a wide window', { width: 1600, height: 900, isDesktop: true }],
])(
  'on %s, a player knows after each failure of the line what the server knows',
  async (name, screen) => {
    vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'], now: start });
    const random = randomFrom(seed);
    vi.spyOn(Math, 'random').mockImplementation(random);
    vi.resetModules();
    const { Life } = await import('./Life.ts');
    const life = new Life(random, screen);
    for (const channel of ['log', 'info'] as const) vi.spyOn(console, channel).mockImplementation(() => {});
    for (const channel of ['warn', 'error'] as const) {
      vi.spyOn(console, channel).mockImplementation((...words) => {
        const text = words.join(' ');
        if (!missingFile.test(text)) life.note(new Error(text));
      });
    }

    await life.begin();
    let told = 0;
    let atFirst = await life.leftAtHome();
    for (const [index, moment] of momentsOfFailures(random).entries()) {
      await life.restUntil(moment);
      await life.play(tapsBeforeFailure);
      await life.fail();
      tell([`${name}, failure ${index + 1} of the line`, ...life.faults.slice(told)].join('\n'));
      told = life.faults.length;
      if (moment < start + dayMs) atFirst = await life.leftAtHome();
    }
    const atLast = await life.leftAtHome();
    tell(`${name}: at first ${JSON.stringify(atFirst)}, at last ${JSON.stringify(atLast)}`);
    expect(life.faults).toEqual([]);
    for (const [kind, count] of Object.entries(atLast)) {
      expect(count, kind).toBeLessThan(mostGrowth * atFirst[kind as keyof typeof atFirst] + 100);
    }
  },
  3_600_000,
);
