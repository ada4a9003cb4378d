/*
 * Leads a mouse and a finger over one named cell and looks for its name among the stage's texts.
 * The steps build on each other: where the pointer was left, and whether it pressed, decides what
 * comes next.
 */
import { expect, test } from 'vitest';
import { EventType } from '#engine/core/EventType';
import { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { dialogs } from '#engine/ui/dialogs';
import { textsIn } from '#test/screens/visible';
import { startStage } from '#test/testStage';
import { nameAtRest } from './nameAtRest.ts';

test('a mouse that rests on a picture learns its name; a finger does not', () => {
  const play = startStage();
  const screen = dialogs.addChild(new Sprite());
  const cell = Object.assign(screen.addChild(new Sprite()), { nameAtRest: '进阶丹' });
  cell
    .size(96, 96)
    .pos(300, 300)
    .on(EventType.CLICK, null, () => {});
  nameAtRest(screen);
  const named = () => textsIn(engine.stage).includes('进阶丹');
  const restAt = (x: number, touch = false) => {
    if (touch) engine.pointer.down(x, 340, 0, true);
    engine.pointer.move(x, 340);
    if (touch) engine.pointer.up(x, 340);
    // Outlasts the 400 ms of rest that a name takes to appear.
    play.wait(500);
    return named();
  };

  expect([restAt(340), restAt(350), restAt(10)]).toEqual([true, true, false]);
  restAt(340);
  engine.pointer.down(340, 340);
  expect(named()).toBe(false);
  engine.pointer.up(340, 340);
  // At 342 the press still counts; leaving for 10 lifts it, so 340 names the cell again.
  expect([restAt(342), restAt(10), restAt(340)], 'whoever taps gets one answer').toEqual([false, false, true]);
  restAt(10);
  engine.pointer.move(340, 340);
  // Comes before the 400 ms are over and stops their timer.
  engine.pointer.down(340, 340);
  engine.pointer.up(340, 340);
  play.wait(500);
  expect(named()).toBe(false);
  restAt(10);
  expect(restAt(345, true)).toBe(false);
  restAt(340);
  cell.removeSelf();
  expect(named()).toBe(false);
  screen.destroy();
  // The listeners on the stage have the screen as their caller.
  engine.stage.offAllCaller(screen);
});
