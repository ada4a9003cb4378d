/*
 * Checks that boxes in a line close up around hidden and reordered children, and that a centred
 * column doesn't narrow the room of its texts.
 */
import { expect, test } from 'vitest';
import { startStage } from '#test/testStage';
import { Box } from './Box.ts';
import { HBox } from './HBox.ts';
import { Label } from './Label.ts';
import { VBox } from './VBox.ts';

test('children stand one behind the other, in whatever order they get', () => {
  startStage();
  const line = new HBox();
  line.gap = 5;
  const [wide, narrow, hidden] = [30, 10, 99].map((width) => {
    const child = line.addChild(new Box());
    child.size(width, 20);
    return child;
  });
  hidden.visible = false;
  // 30 + 5 puts the second at 35. The hidden one adds neither its 99 nor a gap: 30 + 5 + 10 = 45.
  expect([wide.x, narrow.x, line.width]).toEqual([0, 35, 45]);
  line.setChildIndex(wide, 2);
  expect([wide.x, narrow.x]).toEqual([15, 0]);
});

test('in the middle of a column, each text has the whole width, also after the column has grown', () => {
  startStage();
  const column = new VBox();
  column.width = 120;
  column.align = 'center';
  const [count, limit] = [new Label(), new Label()].map((label) => column.addChild(label)) as [Label, Label];
  count.fontSize = limit.fontSize = 20;
  limit.text = '国\n国';
  count.text = '国国国国国';
  // Five letters of 20 are 100 wide, which leaves 10 on either side.
  expect([count.x, count.width, limit.y]).toEqual([10, 100, count.height]);
});
