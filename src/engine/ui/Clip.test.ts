/*
 * Checks how a clip lays out its letters: each pair holds the x at which a letter was cut from the
 * picture and the x at which it was drawn.
 */
import { expect, test } from 'vitest';
import type { TextureCommand } from '#engine/display/Graphics';
import { loader } from '#engine/io/Loader';
import { arrive, picture, serveContent } from '#test/fakes/fakeContent';
import { startStage } from '#test/testStage';
import { Clip } from './Clip.ts';

test('a number is written with the cells of its picture, and knows its width at once', async () => {
  const play = startStage();
  serveContent({ 'digits.png': picture(50, 20) });
  const clip = new Clip();
  clip.sheet = '01234';
  clip.value = 320;
  clip.skin = 'digits.png';
  expect(clip.width).toBe(0);
  await arrive(play);

  const letters = () => (clip.graphics.commands as TextureCommand[]).map(({ texture, x }) => [texture.x, x]);
  // Five characters share 50 pixels, so the 3 is cut at 30.
  expect([clip.width, letters()]).toEqual([
    30,
    [
      [30, 0],
      [20, 10],
      [0, 20],
    ],
  ]);
  clip.spaceX = -2;
  clip.value = '4 亿';
  // Spacing counts only between letters: one alone stays 10 wide, two make 10 - 2 + 10 = 18.
  expect([clip.width, letters()]).toEqual([10, [[40, 0]]]);
  clip.value = 11;
  expect(clip.width).toBe(18);
  clip.align = 'right';
  clip.width = 100;
  expect(letters()).toEqual([
    [10, 82],
    [10, 90],
  ]);

  // Points stand closer than digits; units keep their whole cell.
  clip.sheet = '01.3万';
  clip.align = 'left';
  clip.value = '3.1万';
  // With cells of 10 and a spacing of -2, the point is drawn at 8 - 2 = 6 and the unit at 20 + 1 =
  // 21.
  expect(letters().map(([, x]) => x)).toEqual([0, 6, 12, 21]);

  clip.skin = '';
  expect(letters()).toEqual([]);
  clip.destroy();
  expect(play.leftBehind()).toEqual({});
  loader.clearRes('digits.png');
});
