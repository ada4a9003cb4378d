import { expect, onTestFinished, test } from 'vitest';
import { Sprite } from '#engine/display/Sprite';
import { startStage } from '#test/harness';
import { GuaJiCamera2d } from './GuaJiCamera2d.ts';

test('the player drags the ground, and the camera follows nobody until he has looked around', () => {
  const play = startStage(720, 1280);
  const scene = play.stage.addChild(new Sprite());
  scene.mouseEnabled = true;
  const camera = new GuaJiCamera2d(scene, 3000, 3000, 720, 1280);
  onTestFinished(() => camera.destroy());
  camera.addClick(scene);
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
