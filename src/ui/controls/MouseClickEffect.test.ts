/*
 * Checks that MouseClickEffect answers a tap whose click the button stops, and lets go of the
 * stage when destroyed.
 */
import { expect, test } from 'vitest';
import type { StageEvent } from '#engine/core/StageEvent';
import { Button } from '#engine/ui/Button';
import { startStage } from '#test/testStage';
import { MouseClickEffect } from './MouseClickEffect.ts';

test('every tap sparks, also one that is kept from its parents', () => {
  const play = startStage();
  const cell = play.stage.addChild(new Button());
  cell.size(100, 100).pos(200, 300);
  cell.on('click', null, (event: StageEvent) => event.stopPropagation());
  const sparks = play.stage.addChild(new MouseClickEffect());
  play.tap(cell);
  const spark = sparks.getChildAt(0)!;
  expect([spark.visible, spark.x, spark.y]).toEqual([true, 250, 350]);
  sparks.destroy();
  // Nothing is expected after this tap: a listener left on the stage would show itself by
  // throwing.
  play.tap(cell);
});
