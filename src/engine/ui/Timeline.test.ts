/*
 * Runs keyed animations by letting time pass on a test stage: one that a pointer event starts on
 * its parent button, and one played by hand on a named member of its parent. Waits are in
 * milliseconds but keys in frames, 24 to the second, so the expected values follow from turning
 * one into the other.
 */
import { expect, test } from 'vitest';
import { EventType } from '#engine/core/EventType';
import { engine } from '#engine/Engine';
import { startStage } from '#test/testStage';
import { Box } from './Box.ts';
import { Button } from './Button.ts';
import { EffectAnimation } from './EffectAnimation.ts';
import { Timeline } from './Timeline.ts';

class PressEffect extends EffectAnimation {
  override tracks = {
    '': {
      lookScale: [
        [0, 1],
        [3, 0.9],
        [6, 1],
      ],
    },
  } as const;
}

test('a pressed button gives way and springs back, without a change of its scale or place', () => {
  const play = startStage();
  const button = play.stage.addChild(new Button());
  button.size(100, 50);
  const effect = button.addChild(new PressEffect());
  effect.playEvent = EventType.MOUSE_DOWN;

  engine.pointer.down(50, 25);
  // 125 ms are 3 frames, the key with 0.9; the next wait leads to 275 ms, past the end at frame 6,
  // which is 250 ms.
  play.wait(125);
  expect([button.lookScale, button.scaleX, button.x]).toEqual([expect.closeTo(0.9, 2), 1, 0]);
  play.wait(150);
  expect([button.lookScale, effect.isPlaying]).toEqual([1, false]);
  engine.pointer.up(50, 25);

  effect.playEvent = '';
  engine.pointer.down(50, 25);
  play.wait(100);
  expect(button.lookScale).toBe(1);
  effect.playEvent = EventType.MOUSE_DOWN;
  engine.pointer.down(50, 25);
  play.wait(100);
  // Taken away in the middle of the effect, the button must not keep a scale below 1.
  button.removeSelf();
  expect(button.lookScale).toBe(1);
  button.destroy();
  expect(play.leftBehind()).toEqual({});
});

test("a scene's animation moves its members, ends once or goes round", () => {
  const play = startStage();
  // The track finds `star` as a property of the parent, so it needs no place among the children.
  const view = play.stage.addChild(Object.assign(new Box(), { star: new Box() }));
  const animation = view.addChild(new Timeline());
  animation.tracks = {
    star: {
      x: [
        [0, 0],
        [24, 240],
      ],
      alpha: [[12, 0.5]],
    },
    missing: { x: [[0, 1]] },
  };
  let ends = 0;
  animation.on(EventType.COMPLETE, null, () => ends++);
  animation.play();
  play.wait(500);
  expect([view.star.x, view.star.alpha]).toEqual([expect.closeTo(120, 0), 0.5]);
  play.wait(600);
  expect([view.star.x, ends]).toEqual([240, 1]);
  animation.play(12, true);
  // From frame 12, 24 more frames lead to 36, and 36 % 24 is 12 again: x is 120, and a loop raises
  // no COMPLETE.
  play.wait(1000);
  expect([view.star.x, ends]).toEqual([expect.closeTo(120, 0), 1]);
});
