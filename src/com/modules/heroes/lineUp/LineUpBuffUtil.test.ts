/*
 * Checks which gain a list of nations yields, by a table that writes one digit per hero: '1115'
 * becomes [1, 1, 1, 5] and must give 4, as the immortal joins the other three.
 */
import { expect, test } from 'vitest';
import { LineUpBuffUtil } from './LineUpBuffUtil.ts';

/** Nations 1 to 4, 5 immortals, 6 demons, 7 gods; 0 and 8 are none of them. */
const lineUps: [nations: string, buff: number][] = [
  ['', 0],
  ['112233', 1],
  ['11223', 0],
  ['111222', 3],
  ['111223', 2],
  ['111', 2],
  ['1115', 4],
  ['1167', 4],
  ['111111', 6],
  ['17', 0],
  ['111088', 2],
  ['777', 2],
  ['7777', 4],
  ['555666', 3],
  ['557', 2],
  ['55667', 3],
  ['5555', 4],
  ['56', 0],
];

test('heroes of one nation strengthen each other', () => {
  const buffs = lineUps.map(([nations]) => [
    nations,
    LineUpBuffUtil.getLineUpBuffByNationList([...nations].map(Number)),
  ]);
  expect(buffs).toEqual(lineUps);
});
