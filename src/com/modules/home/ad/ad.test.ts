import { expect, onTestFinished, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { Point } from '#engine/geom/Point';
import { useDemoWorld } from '#test/demoGame';
import { AdDialog } from './dialog/AdDialog.ts';

const demo = useDemoWorld();

test('makers drag the button to a new place, and read where it is', () => {
  const { IsDebug } = GlobalConfig;
  onTestFinished(() => {
    GlobalConfig.IsDebug = IsDebug;
  });
  GlobalConfig.IsDebug = true;
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_AD_DIALOG);
  const [ad] = game.findAll(AdDialog);
  const { btnGo, hintTxt } = ad!;
  const [x, y] = [btnGo.x - 40, btnGo.y - 100];
  game.tapOn('进入编辑');
  const { x: fromX, y: fromY } = btnGo.localToGlobal(new Point(20, 20));
  game.stage.drag(fromX, fromY, fromX - 40, fromY - 100);
  expect([hintTxt.text, ad!.destroyed]).toEqual([`按钮坐标：x:${x} y:${y}`, false]);
});
