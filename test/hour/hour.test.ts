import { expect, test } from 'vitest';
import { play, styles } from './hour.ts';

const sensible = styles.filter(({ name }) => name.startsWith('sensible'));

test.each(sensible)('$name: seven victories, then a defeat that one moved hero turns', (style) => {
  const { fights } = play(style, 8);
  expect(fights.map(({ pass, isWon }) => (isWon ? pass : -pass))).toEqual([1, 2, 3, 4, 5, 6, 7, -8, 8]);
  for (const { pass, chance } of fights.slice(0, 7)) expect(chance, `pass ${pass}`).toBeGreaterThan(90);
  const [inFront, behind] = fights.slice(7);
  expect(inFront!.heroes.toSorted()).toEqual(behind!.heroes.toSorted());
  expect(inFront!.chance).toBeLessThan(40);
  expect(behind!.chance).toBeGreaterThan(75);
});

test('a fight that is being lost is won when 关羽 comes', () => {
  const rescued = play(sensible[1]!, 12).fights.at(-1);
  expect(rescued).toMatchObject({ pass: 12, isWon: true });
  expect(rescued!.chance).toBeGreaterThan(90);
  expect(rescued!.alone).toBeLessThan(40);
});
