/*
 * Fills one row icon by icon, as each addition also shifts those already there.
 */
import { expect, test } from 'vitest';
import { Image } from '#engine/ui/Image';
import { startStage } from '#test/testStage';
import { SoulRow } from './SoulRow.ts';

test('fight souls stand side by side over their fighter', () => {
  const row = startStage().stage.addChild(new SoulRow());
  const places = [1, 2, 3, 4].map((count) => {
    expect(row.addIcon(new Image())).toBe(count);
    return row.children.map(({ x }) => x);
  });
  // With four icons, indices 0 to 3 become -2, -1, 1 and 2 half steps of 40.
  expect(places).toEqual([[0], [-40, 40], [-80, 0, 80], [-80, -40, 40, 80]]);
  row.destroy();
});
