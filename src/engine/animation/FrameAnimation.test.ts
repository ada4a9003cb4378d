/*
 * Runs one scenario twice against served files: once where the ".ani" file brings its own
 * pictures, once where they come from a separate atlas. Callbacks write into one log, and each
 * check empties it with `splice(0)`, so an expectation covers only what happened since the last
 * one.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { EventType } from '#engine/core/EventType';
import { Handler } from '#engine/core/Handler';
import type { TextureCommand } from '#engine/display/Graphics';
import { loader } from '#engine/io/Loader';
import { arrive, picture, serveContent } from '#test/fakes/fakeContent';
import { startStage, type TestStage } from '#test/testStage';
import { FrameAnimation } from './FrameAnimation.ts';
import type { FrameAnimationFile } from './frameFiles.ts';

/**
 * Each picture's `x` equals its index, so `shown()` can tell by the texture which one is drawn.
 */
const frames = Object.fromEntries([0, 1, 2].map((x) => [`run_${x}.png`, { x, y: 0, w: 1, h: 1 }]));
const horse: FrameAnimationFile = { num: { run: 3 }, origin: [0.5, 1], labels: { run: { 1: 'hoof' } } };
const atlas = { meta: { image: 'horse.png' }, frames };

let play: TestStage;

beforeEach(() => {
  play = startStage();
  serveContent({
    'horse.ani': { ...horse, ...atlas },
    'bare.ani': horse,
    'horse.atlas': atlas,
    'horse.png': picture(3, 1),
  });
});

afterEach(() => {
  for (const url of ['horse.ani', 'bare.ani', 'horse.atlas']) loader.clearRes(url);
});

test.each([
  ['its own pictures', 'horse.ani', ''],
  ['those of an atlas', 'bare.ani', 'horse.atlas'],
])('an action shows %s at its pace, on another node as well', async (_, url, from) => {
  const animation = new FrameAnimation();
  const log: string[] = [];
  animation.on(EventType.COMPLETE, null, () => log.push('complete'));
  animation.on(EventType.LABEL, null, (label: string) => log.push(label));
  animation.load(
    url,
    Handler.create(null, () => log.push('loaded')),
    from,
  );
  const shown = () => (animation.graphics.commands[0] as TextureCommand | undefined)?.texture.x;
  play.stage.addChild(animation);
  await arrive(play);
  expect([log.splice(0), animation.countOf('run'), animation.countOf('fly'), shown()]).toEqual([
    ['loaded'],
    3,
    0,
    undefined,
  ]);

  // Picture 1 raises `hoof` at once; after 50 of the 60 ms picture 2 follows.
  animation.play(1, false, 'run');
  play.wait(60);
  expect([log.splice(0), shown()]).toEqual([['hoof'], 2]);
  animation.removeSelf();
  play.wait(500);
  expect([log, shown()]).toEqual([[], 2]);
  // Off the stage no step ran, so the last picture's remaining time only passes now; without a
  // loop it then stays.
  play.stage.addChild(animation);
  play.wait(500);
  expect([log.splice(0), shown()]).toEqual([['complete'], 2]);

  animation.interval = 10; // several pictures in one frame of the screen
  animation.play(0, true, 'run');
  // Five changes fit into 59 ms: 1 (hoof), 2, 0 (complete), 1 (hoof), 2. One more ms would
  // complete a second round.
  play.wait(59);
  expect(log.splice(0)).toEqual(['hoof', 'complete', 'hoof']);
  animation.play(0, true, 'fly');
  expect(shown()).toBeUndefined();
  animation.destroy();
  expect(play.leftBehind()).toEqual({});
});
