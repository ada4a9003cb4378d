import { expect, test } from 'vitest';
import { GlobalConfig } from '#core/GlobalConfig';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { useDemoWorld } from '#test/demoGame';
import { BaseDialog } from '#ui/BaseDialog';
import { MainUIBottomLayer } from './MainUIBottomLayer.ts';

const demo = useDemoWorld();

test.each([2, 3, 5, 6, 7] as const)(
  'in wide pages the city is marked again when the screen of tab %i closes',
  (tab) => {
    GlobalConfig.pageGameType = 1;
    const game = demo.enter();
    game.openCity();
    const bar = game.findAll(MainUIBottomLayer)[0]!;
    const marks = () => [bar.selectImg1.visible, bar[`selectImg${tab}`].visible];
    game.tap(bar[`icon${tab}`]);
    expect(marks()).toEqual([false, true]);
    const screen = dialogs.topDialog((dialog) => dialog instanceof BaseDialog) as BaseDialog;
    screen.close(Dialog.CLOSE);
    game.stage.wait(500);
    expect(marks()).toEqual([true, false]);
  },
);
