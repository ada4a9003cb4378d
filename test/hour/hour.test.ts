/*
 * Plays the first chapter with simulated players and holds its difficulty within limits: which
 * fights are won, how likely that was, and what helps after a defeat. `play` yields the fights of
 * one style in order, with their chances in percent, and most tests read these records. Two tests
 * about the rescue call `assault` directly with a line-up of their own. The later tests share
 * `hours`, one full playthrough for each style.
 */
import { expect, test } from 'vitest';
import { personNamed } from '#demo/content/people';
import { assault } from '#demo/world/campaign/assaults';
import { rescue, strongholds } from '#demo/world/campaign/chapterOne';
import { recruit, rosterOf } from '#demo/world/heroes/heroes';
import { play, styles } from './hour.ts';
import { Newcomer } from './Newcomer.ts';
import { defeatsOfObedient } from './obedient.ts';

/**
 * These styles come first in `styles`, and `hours` keeps that order; `hours.slice(0,
 * sensible.length)` below relies on it.
 */
const sensible = styles.filter(({ name }) => name.startsWith('sensible'));

test.each(sensible)('$name: seven victories, then a defeat that one moved hero turns', (style) => {
  const { fights } = play(style, 8);
  // A lost fight counts as minus its pass. The player stays where he is after a defeat, so -8 is
  // followed by 8, and `play` stops there. Even who listens at once gets his counsel for this pass
  // only after one defeat.
  expect(fights.map(({ pass, isWon }) => (isWon ? pass : -pass))).toEqual([1, 2, 3, 4, 5, 6, 7, -8, 8]);
  for (const { pass, chance } of fights.slice(0, 7)) expect(chance, `pass ${pass}`).toBeGreaterThan(90);
  // The first seven fights are left out, so these are the lost and the won attempt at pass 8.
  const [inFront, behind] = fights.slice(7);
  // Equal levels on both sides show that no training lies between the attempts: the changed place
  // alone has to explain the better chance.
  expect(inFront.heroes.toSorted()).toEqual(behind.heroes.toSorted());
  expect(inFront.chance).toBeLessThan(40);
  expect(behind.chance).toBeGreaterThan(75);
});

test('nobody is spared that defeat by choosing the two who strike hardest', () => {
  const { fights } = play({ ...sensible[1], second: '郭嘉' }, 8);
  const [inFront, behind] = fights.slice(7);
  expect([inFront, behind]).toMatchObject([{ isWon: false }, { isWon: true }]);
  expect(inFront.chance).toBeLessThan(40);
});

test('a fight that is being lost is won when 关羽 comes', () => {
  const rescued = play(sensible[1], 12).fights.at(-1);
  expect(rescued).toMatchObject({ pass: 12, isWon: true });
  expect(rescued!.chance).toBeGreaterThan(90);
  // `alone` is the chance of the same line-up without the helper, so the two limits together show
  // that he makes the difference.
  expect(rescued!.alone).toBeLessThan(40);
  // He strikes twice.
  expect(rescued!.rounds).toBeLessThanOrEqual(rescue.round + 1);
});

test('whoever has 关羽 already sees only the one who comes late', () => {
  const { player } = new Newcomer('with 关羽');
  recruit(player, rescue.hero);
  const everybody = rosterOf(player).map(({ hero_id }) => hero_id);
  // The fight is made directly, so the newcomer needn't have won the passes before it.
  const { left_actors } = assault(player, rescue.pass, everybody).turn;
  const riders = left_actors.filter(({ hero_type_id }) => hero_type_id === rescue.hero);
  expect(riders.map(({ level }) => level)).toEqual([rescue.level]);
});

test.each([1, 2, 4])(
  '关羽 takes the place that is free (%i), and all others stand where they have been put',
  (free) => {
    const { player } = new Newcomer('with a free place');
    for (const name of ['许褚', '夏侯惇', '华雄', '太史慈', '郭嘉']) recruit(player, personNamed(name).id);
    // A newcomer may already have heroes; those recruited last stand at the end of the roster.
    const five = rosterOf(player).slice(-5);
    // The id 0 marks an empty place. With `free` 2, five heroes a to e are sent as a, b, 0, c, d,
    // e.
    const sent = five.map(({ hero_id }) => hero_id).toSpliced(free, 0, 0);
    const { left_actors } = assault(player, rescue.pass, sent).turn;
    // Sorted by `actor_sn` the fighters stand in the order of their places, so the helper must
    // appear just where the 0 was sent.
    const placed = left_actors.toSorted((one, other) => one.actor_sn - other.actor_sn).map((one) => one.hero_type_id);
    expect(placed).toEqual(five.map(({ type_id }) => type_id).toSpliced(free, 0, rescue.hero));
  },
);

/**
 * Played while the file loads and not inside a test, since `test.each` below needs the results to
 * name its cases.
 */
const hours = styles.map((style) => play(style));

test('the fitting line-up turns fights that the strongest six would lose', () => {
  for (const pass of [10, 14, 20, 21]) {
    // `find` takes the first attempt at a pass, so chances after later training don't count.
    const fights = hours.slice(0, sensible.length).map((hour) => hour.fights.find((fight) => fight.pass === pass)!);
    const mean = (chances: number[]) => chances.reduce((sum, chance) => sum + chance, 0) / chances.length;
    expect(mean(fights.map(({ untold }) => untold)), `pass ${pass}, untold`).toBeLessThan(50);
    expect(mean(fights.map(({ chance }) => chance)), `pass ${pass}, told`).toBeGreaterThan(85);
  }
});

test('the power of the enemies is that of a usual line-up for which they are a match', () => {
  const misleading = strongholds.flatMap(({ power }, index) => {
    const fights = hours.slice(0, sensible.length).map((hour) => hour.fights.find(({ pass }) => pass === index + 1)!);
    const even = fights.reduce((sum, fight) => sum + fight.even, 0) / fights.length;
    // Up to 15 percent off is allowed: 1100 against an even power of 1000 passes, 1200 is
    // reported. The empty array vanishes in `flatMap`.
    return Math.abs(power / even - 1) > 0.15 ? `pass ${index + 1}: ${power} instead of ${Math.round(even)}` : [];
  });
  expect(misleading).toEqual([]);
});

test('whoever of the first three is chosen and trained, he acts in each fight', () => {
  const wasted = hours
    .slice(0, sensible.length)
    .flatMap(({ style, fights }) =>
      fights.filter(({ isWasted }) => isWasted).map(({ pass }) => `${style.name} ${pass}`),
    );
  expect(wasted).toEqual([]);
});

test.each(hours.map((hour) => [hour.style.name, hour] as const))('%s: reaches 蓟城', (name, { fights }) => {
  expect(fights.at(-1)).toMatchObject({ pass: 24, isWon: true });
  // The defeat at pass 8 is meant for everybody and isn't counted. Beyond it the sensible may lose
  // twice at most, and the others have to lose at least twice.
  const others = fights.filter(({ pass, isWon }) => !isWon && pass !== 8).length;
  if (name.startsWith('sensible')) expect(others).toBeLessThanOrEqual(2);
  else expect(others).toBeGreaterThan(1);
});

test.each(['许褚', '夏侯惇', '郭嘉'])('with %s: who does what defeats tell him goes on after one or two', (choice) => {
  const defeats = defeatsOfObedient(choice);
  expect(defeats.length).toBeGreaterThan(0);
  for (const { pass, before, after } of defeats) {
    // Two defeats at the same pass are allowed, a third fails.
    expect(defeats.filter((defeat) => defeat.pass === pass).length, `defeats at ${pass}`).toBeLessThan(3);
    expect(after - before, `pass ${pass}`).toBeGreaterThan(15);
  }
});
