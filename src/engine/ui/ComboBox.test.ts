/*
 * Taps a combo box so low on the stage that its list opens upwards, and counts CHANGE and SELECT
 * separately.
 */
import { expect, test } from 'vitest';
import { EventType } from '#engine/core/EventType';
import { startStage } from '#test/testStage';
import { ComboBox } from './ComboBox.ts';

test('a combo box drops its list where there is room, and closes it by a choice or a press elsewhere', () => {
  const play = startStage();
  const box = play.stage.addChild(new ComboBox('', '不限,五万,十万'));
  box.pos(100, 1200).size(200, 50);
  const chosen: string[] = [];
  box.on(EventType.CHANGE, null, () => chosen.push(box.selectedLabel));
  let selections = 0;
  box.on(EventType.SELECT, null, () => selections++);
  box.selectedIndex = 0;

  play.tap(box);
  // Three rows of 50 reach from 1050 to 1200, so 1125 hits the middle one.
  play.tapAt(200, 1200 - 75); // above the box: the second of three rows
  expect([chosen, box.label, box.isOpen]).toEqual([['不限', '五万'], '五万', false]);

  play.tap(box);
  play.tapAt(200, 1200 - 75); // the same again
  // Choosing the row that already holds raises SELECT but no CHANGE.
  expect([selections, chosen.length]).toEqual([2, 2]);

  play.tap(box);
  play.tapAt(600, 100);
  expect(box.isOpen).toBe(false);
  play.tap(box);
  // The press on the box itself must not close the list, or the click that follows would open it
  // again.
  play.tap(box);
  expect([box.isOpen, chosen.length]).toEqual([false, 2]);

  play.tap(box);
  box.labels = '不限,五万,十万'; // drawn anew
  expect(box.isOpen).toBe(true);
  box.labels = '一,二,三,四,五,六,七,八';
  expect(box.isOpen).toBe(false);
  box.visibleNum = 2;
  box.selectedIndex = 5;
  play.tap(box);
  play.tapAt(200, 1200 - 25); // the row below the present choice, at which the list opens
  expect(box.label).toBe('七');

  play.tap(box);
  // The open list hangs on the stage and not in the box, so it has to be destroyed along with it.
  box.destroy();
  play.frame();
  expect(play.leftBehind()).toEqual({});
});
