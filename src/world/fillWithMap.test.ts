/*
 * Plays through the waits around `fillWithMap` with a stub map that never finishes by itself: its
 * `build` only keeps the callback it gets. A test moves time on with `play.wait`, lets the map
 * come or fail with `arrive`, and answers questions with `press`. What the player sees is read
 * from the parent of the shared waiting overlay and from the open AlertDialogs.
 */
import { expect, test } from 'vitest';
import { LayerManager } from '#core/LayerManager';
import { Sprite } from '#engine/display/Sprite';
import { dialogs } from '#engine/ui/dialogs';
import { useScenes } from '#test/screens/scenes';
import { startStage } from '#test/testStage';
import { AlertDialog } from '#ui/dialogs/AlertDialog';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { DialogLoadingProgress } from '#ui/dialogs/DialogLoadingProgress';
import { fillWithMap } from './fillWithMap.ts';
import type { TiledMapVo } from './TiledMapVo.ts';

const waiting = DialogLoadingProgress.instance;

/** A dialog whose map comes when `arrive` says so. */
function openMap() {
  const play = startStage();
  useScenes();
  LayerManager.init();
  let arrive = (_isThere: boolean) => {};
  let builds = 0;
  const map = {
    nowMapCfg: { truewidth: 300, trueheight: 200 },
    resize() {},
    destroy() {},
    build(...[, , , done]: Parameters<TiledMapVo['build']>) {
      builds++;
      arrive = done;
    },
  };
  const dialog = new BaseDialog();
  dialog.popup();
  // The overlay already runs with its usual time here, so `fillWithMap` has to start it anew with
  // its own longer one.
  waiting.Show(true);
  fillWithMap(dialog, map as unknown as TiledMapVo, { host: new Sprite(), onReady() {} });
  const questions = () => dialogs.children.filter((child) => child instanceof AlertDialog) as AlertDialog[];
  return {
    play,
    dialog,
    // Looks the callback up at each call: a retry builds again and puts a newer one in its place.
    arrive: (isThere: boolean) => arrive(isThere),
    builds: () => builds,
    questions,
    press(name: 'okBtn' | 'cancelBtn') {
      // Taps don't count before the question has been seen.
      play.wait(1000);
      play.tap(questions()[0][name]);
      play.wait(1000);
    },
  };
}

test('whoever waits long for a map sees all the while that it is on its way, also if he has waited for its dialog', () => {
  const { play, arrive, questions, press } = openMap();
  play.wait(DialogLoadingProgress.TIMEOUT + 5000);
  expect(waiting.parent).not.toBeNull();
  play.wait(60_000);
  // A map that is on its way isn't given up, but he may leave.
  expect([waiting.parent, questions().length]).toEqual([null, 1]);
  press('okBtn');
  expect([waiting.parent === null, questions()]).toEqual([false, []]);
  play.wait(60_000);
  // The second minute has passed, so the question of patience is open again. The failure closes it
  // before asking about a retry: one question is left, not two.
  arrive(false);
  expect([waiting.parent, questions().length]).toEqual([null, 1]);
});

test('a map that can’t be had is fetched again if the player wants it, or left', () => {
  const { dialog, arrive, builds, press } = openMap();
  arrive(false);
  press('okBtn');
  expect([builds(), waiting.parent === null]).toEqual([2, false]);
  arrive(false);
  press('cancelBtn');
  expect([builds(), waiting.parent, dialog.parent]).toEqual([2, null, null]);
});
