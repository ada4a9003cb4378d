import { expect, test } from 'vitest';
import { LayerManager } from '#core/LayerManager';
import { Sprite } from '#engine/display/Sprite';
import { servePictures } from '#test/fakes/fakeContent';
import { startStage } from '#test/testStage';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { DialogLoadingProgress } from '#ui/dialogs/DialogLoadingProgress';
import { fillWithMap } from './fillWithMap.ts';
import type { TiledMapVo } from './TiledMapVo.ts';

test('whoever waits long for a map sees all the while that it is on its way, also if he has waited for its dialog', () => {
  const play = startStage();
  servePictures();
  LayerManager.init();
  const waiting = DialogLoadingProgress.instance;
  let arrive = (_isThere: boolean) => {};
  const map = {
    resize() {},
    destroy() {},
    build: (...[, , , done]: Parameters<TiledMapVo['build']>) => (arrive = done),
  };
  const dialog = new BaseDialog();

  waiting.Show(true);
  fillWithMap(dialog, map as unknown as TiledMapVo, { host: new Sprite(), onReady() {} });
  play.wait(DialogLoadingProgress.TIMEOUT + 5000);
  expect(waiting.parent).not.toBeNull();
  arrive(false);
  expect(waiting.parent).toBeNull();
});
