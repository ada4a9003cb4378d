/*
 * Scrolls panels by code and by finger and reads the result from their bars, whose range is the
 * content's size less the panel's. Changes to children reach the bars with the next frame or
 * through `refresh`, so the tests call one of them before they read a new range.
 */
import { expect, test } from 'vitest';
import { EventType } from '#engine/core/EventType';
import { startStage } from '#test/testStage';
import { Box } from './Box.ts';
import { Panel } from './Panel.ts';

function cell(y: number, height = 200): Box {
  const box = new Box();
  box.size(300, height).y = y;
  return box;
}

test('a panel scrolls as far as its children reach, and clips them for eyes and fingers', () => {
  const play = startStage();
  const panel = play.stage.addChild(new Panel());
  panel.size(300, 400);
  const [first, last] = [panel.addChild(cell(0)), panel.addChild(cell(800))];
  const clicks: string[] = [];
  first.on(EventType.CLICK, null, () => clicks.push('first'));
  last.on(EventType.CLICK, null, () => clicks.push('last'));
  panel.scrollTo(0, 9999);
  // The cells reach down to 800 + 200 = 1000, so 9999 is cut to 1000 − 400 = 600.
  expect([panel.vScrollBar.value, panel.content.scrollRect?.y]).toEqual([600, 600]);
  // At 600 of scroll, a tap at 300 meets the content at 900, which is in the last cell.
  play.tapAt(150, 300);
  play.tapAt(150, 450); // below the panel
  expect(clicks).toEqual(['last']);

  // Between the cells the panel still takes the finger.
  play.drag(150, 100, 150, 200, 400);
  play.wait(2000);
  expect(panel.vScrollBar.value).toBeLessThan(550);

  last.height = 100; // noticed by itself at the end of the frame
  play.frame();
  expect(panel.vScrollBar.max).toBe(500);
  last.y = 500;
  panel.refresh();
  // The content now ends at 500 + 100 = 600. That leaves a range of 200, and the value, which was
  // beyond it, is pulled back.
  expect([panel.vScrollBar.max, panel.vScrollBar.value]).toEqual([200, 200]);

  panel.destroyChildren();
  expect([last.destroyed, panel.numChildren, panel.content.destroyed]).toEqual([true, 0, false]);
  panel.addChild(cell(0)).name = 'new';
  expect(panel.getChildByName('new')?.parent).toBe(panel.content);
  panel.destroy();
  expect(play.leftBehind()).toEqual({});
});

test('a panel whose content fits stands still and leaves the finger to the panel around it', () => {
  const play = startStage();
  const outer = play.stage.addChild(new Panel());
  outer.size(300, 400);
  outer.addChild(cell(0, 1000));
  const inner = outer.addChild(new Panel());
  inner.size(300, 400);
  inner.addChild(cell(0));
  play.frame();
  play.drag(150, 300, 150, 100);
  play.wait(500);
  expect([inner.vScrollBar.value, outer.vScrollBar.value > 150]).toEqual([0, true]);
});

test('a panel that is drawn to the side stays at its height', () => {
  const panel = startStage().stage.addChild(new Panel());
  panel.size(200, 100);
  panel.direction = 'horizontal';
  panel.addChild(cell(0));
  panel.scrollTo(9999, 9999);
  // 300 − 200 = 100 across. The cell is also higher than the panel, but a horizontal panel gives
  // its vertical bar no range.
  expect([panel.hScrollBar.value, panel.vScrollBar.value]).toEqual([100, 0]);
});
