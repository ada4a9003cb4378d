import { expect, test } from 'vitest';
import { startStage } from '#test/harness';
import { Box } from './Box.ts';
import { HBox } from './HBox.ts';

test('children stand one behind the other, in whatever order they get', () => {
  startStage();
  const line = new HBox();
  line.gap = 5;
  const [wide, narrow, hidden] = [30, 10, 99].map((width) => {
    const child = line.addChild(new Box());
    child.size(width, 20);
    return child;
  });
  hidden!.visible = false;
  expect([wide!.x, narrow!.x, line.width]).toEqual([0, 35, 45]);
  line.setChildIndex(wide!, 2);
  expect([wide!.x, narrow!.x]).toEqual([15, 0]);
});
