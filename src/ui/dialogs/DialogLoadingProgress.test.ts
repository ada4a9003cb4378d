/*
 * Checks the shared wait overlay on a test stage whose clock moves only as far as a test tells it.
 * The overlay is a single instance that outlives each test, and `Show` refuses while it is still
 * on a layer. So every test has to leave it closed, by `Close`, by `release` or by letting its
 * time run out.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { ResManager } from '#core/ResManager';
import { dialogs } from '#engine/ui/dialogs';
import { arrive, picture, serveContent, servePictures } from '#test/fakes/fakeContent';
import { startStage, type TestStage } from '#test/testStage';
import { AnimationManager } from '../animation/AnimationManager.ts';
import { CCAnimation } from '../animation/CCAnimation.ts';
import { DialogLoadingProgress } from './DialogLoadingProgress.ts';

let play: TestStage;
const { instance: wait } = DialogLoadingProgress;

beforeEach(() => {
  play = startStage();
  servePictures();
  LayerManager.init();
});

// The second call gets false and its 60,000 ms count for nothing: 9,900 and 10,100 lie on either
// side of the first one's 10,000.
test('a wait ends by itself, and the first one decides when', () => {
  expect([wait.Show(), wait.Show(true, 60_000, '进入战场')]).toEqual([true, false]);
  play.wait(9900);
  expect(wait.parent).not.toBe(null);
  play.wait(200);
  expect(wait.parent).toBe(null);
});

test('whoever waits in vain for what he has tapped for is told so', () => {
  const tips = vi.spyOn(hooks.tips, 'showTips').mockImplementation(() => {});
  wait.Show(true);
  // Closed 100 ms before its end; the next 1,000 ms would bring the tip if `Close` left the timer
  // running.
  play.wait(9900);
  wait.Close();
  play.wait(1000);
  expect(tips).not.toHaveBeenCalled();
  wait.Show(true);
  play.wait(10_100);
  expect(tips.mock.calls).toEqual([['网络不给力，请重试']]);
  tips.mockRestore();
});

test('short waits show nothing that moves', () => {
  const before = CCAnimation.icount;
  wait.Show(true);
  play.wait(400);
  wait.Close();
  // 800 ms in all, past the 500 at which the animations would start.
  play.wait(400);
  expect(CCAnimation.icount).toBe(before);
});

test('its rider is there at any time, however long everything else takes', async () => {
  const silence = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const effect = (image: string) => ({
    meta: { image },
    num: { action: 1 },
    frames: { 'action_0.png': { x: 0, y: 0, w: 9, h: 9 } },
  });
  serveContent({
    'res/effects/loading.atlas': effect('loading.png'),
    'res/effects/loading.png': picture(9, 9),
    'res/effects/loading_guanyu.atlas': effect('loading_guanyu.png'),
    'res/effects/loading_guanyu.png': picture(9, 9),
  });
  ResManager.loadResEnterGameNeed();
  await arrive(play);
  const picturesShown = () => {
    wait.Show(true);
    play.wait(600);
    const shown = wait.children.map((child) => child instanceof CCAnimation && child.frameCount);
    wait.Close();
    return shown.filter(Boolean).length;
  };
  // From here on nothing more can be fetched, so both riders must come from what was loaded on
  // entering the game.
  serveContent({});
  const shownAtFirst = picturesShown();
  for (let second = 0; second < 300; second++) {
    play.frame(1000);
    AnimationManager.free();
    AnimationManager.checkUnused();
  }
  expect([shownAtFirst, picturesShown()]).toEqual([2, 2]);
  silence.mockRestore();
});

test('nobody sees or feels it in a store review', () => {
  const taps: unknown[] = [];
  play.stage.on('mousedown', null, () => taps.push('stage'));
  wait.Show();
  play.tapAt(100, 100);
  wait.Close();
  GlobalConfig.reviewstatus = '1';
  wait.Show();
  // `Show` settles the visibility, so the flag can go back before the tap.
  GlobalConfig.reviewstatus = '';
  play.tapAt(100, 100);
  wait.Close();
  expect(taps).toEqual(['stage']);
});

test('only the return of a lost line ends the wait for it', () => {
  wait.Show(true);
  wait.hold();
  // While held, neither this nor the timeout at 10,000 ms closes it.
  wait.Close();
  play.wait(20_000);
  expect([wait.parent, wait.Show()]).toEqual([dialogs, false]);
  wait.release();
  expect(wait.parent).toBe(null);
});
