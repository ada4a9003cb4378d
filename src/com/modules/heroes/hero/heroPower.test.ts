/*
 * Weighs one kind of attribute at a time: `powerOfAttributes` gets it next to a fixed attack of
 * 1000, so whatever the result has above 1000 comes from that attribute. The last test compares
 * the scores of worn pieces, taken singly and together.
 */
import { expect, test } from 'vitest';
import { ForgeDataCenter } from '#modules/gear/forge/ForgeDataCenter';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { useDemoWorld } from '#test/demoGame';
import { HeroEquipManager } from './HeroEquipManager.ts';
import { powerOfAttributes } from './heroPower.ts';

const demo = useDemoWorld();

const attack = { code: 1, attrKey: 'attack', show_type: 1, get_type: 1, val: 1000 };
const listed = { code: 31, attrKey: '', show_type: 3, get_type: 3 };
const ofChart = { attrKey: '', show_type: 4, get_type: 1 };

// The chart against four nations puts 500 under four codes, 2000 in all; half of that is 1000
// ten-thousandths, so 1000 becomes 1100.
test.each([
  ['nothing else', {}, 1000],
  ['2000 against one nation, which count by half', { ...listed, val: 2000 }, 1100],
  ['a chart for both defences', { ...ofChart, code: 21, val: 10 }, 1010],
  ['a chart against all four nations', { ...ofChart, code: 23, val: 500 }, 1100],
  ['a chart that fights don’t know', { ...ofChart, code: 25, val: 500 }, 1000],
])('an attack of 1000 and %s', (_what, other, power) => {
  expect(powerOfAttributes([attack, other] as FightAttrVO[])).toBe(power);
});

test('pieces that are worn together are worth more than each by itself', () => {
  demo.enter();
  const goods = HeroEquipManager.instance.getEquips(1).map((piece) => piece.goods!);
  const { instance } = ForgeDataCenter;
  const alone = goods.map((piece) => instance.getEquipScore([piece]));
  // Rules out pieces worth nothing, which would make the comparison of the sums easy to pass.
  expect(Math.min(...alone)).toBeGreaterThan(0);
  expect(instance.getEquipScore(goods)).toBeGreaterThan(alone.reduce((sum, score) => sum + score));
});
