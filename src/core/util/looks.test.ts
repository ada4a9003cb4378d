/*
 * Checks the look of nodes at chosen moments of TweenUtil's movements, with startStage passing the
 * time, and that FilterUtil hands out the same filters for the same glow.
 */
import { expect, test } from 'vitest';
import { Sprite } from '#engine/display/Sprite';
import { Label } from '#engine/ui/Label';
import { startStage } from '#test/testStage';
import { FilterUtil } from './FilterUtil.ts';
import { TweenUtil } from './TweenUtil.ts';

test('a node shakes, comes to rest where it was, and begins anew', () => {
  const stage = startStage();
  const node = stage.stage.addChild(new Sprite());
  node.rotation = 10;
  TweenUtil.shakeSelf(node, 100, 3, 5, true, 1000);
  // The looks fall at 100, 200, 300, 800 and 1400 ms: two swings, the return to 10, the pause, and
  // the first swing of the next round, which ends at 300 + 1000 + 100.
  const seen = [100, 100, 100, 500, 600].map((ms) => {
    stage.wait(ms);
    return Math.round(node.rotation);
  });
  expect(seen).toEqual([5, 15, 10, 10, 5]);
});

test('a node slides in after a while', () => {
  const stage = startStage();
  const node = stage.stage.addChild(new Sprite()).pos(100, 50);
  TweenUtil.slideFromSide(node, -100, 300, 200);
  const look = () => [node.visible, Math.round(node.x), node.alpha > 0.9];
  stage.wait(150);
  expect(look()).toEqual([false, 100, true]);
  // At 230 ms the delay of 200 is over and the node is fading in, so its x is somewhere on the
  // way.
  stage.wait(80);
  expect(look()).toEqual([true, expect.any(Number), false]);
  stage.wait(400);
  expect(look()).toEqual([true, 100, true]);
});

test('labels that glow alike share one filter', () => {
  const labels = [new Label('一'), new Label('二')];
  FilterUtil.setLabelGlow(labels, '#ff0000', 2);
  expect(labels[0].filters).toBe(labels[1].filters);
  expect(FilterUtil.getGlow('#ff0000', 3)).not.toBe(labels[0].filters);
});
