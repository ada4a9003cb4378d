/*
 * Drags a scene on a test stage and reads the window's corner, to pin down when a drag, a followed
 * sprite or a lock decides where the camera stands.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { MainIconConst } from '#core/constants/MainIconConst';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { Sprite } from '#engine/display/Sprite';
import { startStage } from '#test/testStage';
import { GuaJiCamera2d } from './GuaJiCamera2d.ts';

/**
 * The camera runs in the engine's frame loop until it is destroyed, so that is tied to the end of
 * the test.
 */
function cameraOver() {
  const play = startStage(720, 1280);
  const scene = play.stage.addChild(new Sprite());
  scene.mouseEnabled = true;
  const camera = new GuaJiCamera2d(scene, 3000, 3000, 720, 1280);
  onTestFinished(() => camera.destroy());
  camera.addClick(scene);
  return { play, camera };
}

// Dragging 300 pixels moves the window by 300 × 1.2 = 360. The sprite's place means corner 0, but
// following rests for 3000 ms after the drag: 2500 ms change nothing, 5000 more bring it back.
test('the player drags the ground, and the camera follows nobody until he has looked around', () => {
  const { play, camera } = cameraOver();
  camera.focus(new Sprite().pos(360, 640));
  play.drag(600, 600, 300, 600);
  const { x } = camera.cameraRect;
  expect(x).toBeGreaterThan(300);
  play.wait(2500);
  expect(camera.cameraRect.x).toBe(x);
  play.wait(5000);
  expect(camera.cameraRect.x).toBe(0);
  camera.setPos(900, 100, true);
  play.wait(5000);
  expect(camera.cameraRect.x).toBe(900);
});

// Each try starts again from corner 0, or an earlier drag would pass for a new one.
test('on the wide layout only the idle tab can be dragged, and what has to be', () => {
  const { play, camera } = cameraOver();
  vi.spyOn(GlobalConfig, 'isYeGame', 'get').mockReturnValue(true);
  const selected = vi.spyOn(hooks.menu, 'selectedTab').mockReturnValue(MainIconConst.TAB_CITY);
  const dragged = () => {
    camera.setPos(0, 0);
    play.drag(600, 600, 300, 600);
    return camera.cameraRect.x > 0;
  };
  expect(dragged()).toBe(false);
  selected.mockReturnValue(MainIconConst.TAB_GUAJI);
  expect(dragged()).toBe(true);
  selected.mockReturnValue(MainIconConst.TAB_CITY);
  camera.mustMove = true;
  expect(dragged()).toBe(true);
});
