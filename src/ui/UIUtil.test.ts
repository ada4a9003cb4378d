/*
 * Checks how dialogs hide and reveal one another, how a shared back bar replaces their own close
 * buttons, and how a price is centred on its button. Small dialog classes play the parts, and
 * `open` returns each instance so that its `visible` or `destroyed` can be read later. Where
 * loading matters, `BaseDialog.toLoadRes` is replaced, so the test itself decides when loading
 * ends. Dialogs left open are closed after each test, because `dialogs` is shared by them all.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { LayerManager } from '#core/LayerManager';
import { EventType } from '#engine/core/EventType';
import type { Handler } from '#engine/core/Handler';
import { engine } from '#engine/Engine';
import { Button } from '#engine/ui/Button';
import { dialogs } from '#engine/ui/dialogs';
import { Image } from '#engine/ui/Image';
import { Label } from '#engine/ui/Label';
import { servePictures } from '#test/fakes/fakeContent';
import { startStage } from '#test/testStage';
import { BaseDialog } from './dialogs/BaseDialog.ts';
import { DialogBackManager } from './dialogs/DialogBackManager.ts';
import { DialogLoadingProgress } from './dialogs/DialogLoadingProgress.ts';
import { UIUtil } from './UIUtil.ts';

beforeEach(() => {
  startStage();
  servePictures();
  LayerManager.init();
});

afterEach(() => {
  // The loop runs over a copy, since closing a dialog may change `children` on the way.
  for (const child of [...dialogs.children]) if (child instanceof BaseDialog) child.close();
  DialogLoadingProgress.instance.Close();
});

class PopUp extends BaseDialog {
  /**
   * The name matters: `backButton` looks the button up by 'close' to see whether the dialog still
   * shows its own.
   */
  protected override createChildren(): void {
    const close = this.addChild(new Button('common/btn_back.png'));
    close.name = 'close';
  }
}

class FullScreen extends PopUp {
  override get isFullScreen(): boolean {
    return true;
  }
}

function open<Screen extends BaseDialog>(type: new () => Screen): Screen {
  const dialog = new type();
  dialog.open(false);
  return dialog;
}

// ---- what a full-screen dialog covers ----

test('a full-screen dialog hides what it covers until it has gone', () => {
  vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation((_res, callback) => callback.run());
  const plain = open(PopUp);
  const held = open(PopUp);
  // Of the two dialogs beneath the cover, only this one is held, and so it alone is expected to
  // stay visible.
  held._hold_ = true;
  const cover = open(FullScreen);
  const above = open(PopUp);
  engine.stage.step();
  expect([plain, held, cover, above].map(({ visible }) => visible)).toEqual([false, true, true, true]);
  cover.close();
  expect(plain.visible).toBe(true);
});

test('what a dialog covers stays in sight until its ground has come', () => {
  class Hall extends PopUp {
    protected override initData(): void {
      this.panelBgURL = 'res/ui/dialogBg/hall.jpg';
    }
    protected override createChildren(): void {
      this.addChild(new Image()).name = 'bgimg';
    }
  }
  vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation((_res, callback) => callback.run());
  const below = open(PopUp);
  const hall = open(Hall);
  expect(below.visible).toBe(true);
  // The picture's arrival is played by hand. `Hall` doesn't override `isFullScreen`, so it is its
  // ground that covers `below`, and not before this event.
  hall.getbgImage()!.event(EventType.LOADED);
  expect(below.visible).toBe(false);
});

test('only what was hidden for its sake is shown again', () => {
  /** Shows itself when its map has come. */
  class WarMap extends FullScreen {
    override onOpen(): void {
      this.visible = false;
    }
  }
  const map = open(WarMap);
  // Another full-screen dialog comes and goes over the map. Its closing must not reveal the map,
  // which had hidden itself in `onOpen` before it was covered.
  open(FullScreen).close();
  expect(map.visible).toBe(false);
});

test('a dialog that was loading meanwhile opens where it can be seen', () => {
  const loads: Handler[] = [];
  // Callbacks are kept instead of run, so `next` is still loading while one cover opens and the
  // other closes.
  vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation((_res, callback) => loads.push(callback));
  const before = open(FullScreen);
  const next = new PopUp();
  next.resName = 'res/atlas/bag.atlas';
  next.open(false);
  open(FullScreen);
  before.close();
  loads[0].run();
  expect(next.visible).toBe(true);
});

// ---- the back bar ----

class TravelDialog extends PopUp {}
class TrialDialog extends PopUp {}

const backButton = (dialog: BaseDialog) => dialog.getChildByName('close')!;

test('one back bar serves all panels, and closes them one by one', () => {
  const bar: unknown[] = [];
  // The rest parameter stores the arguments of each event as one array, so `bar.at(-1)` is the
  // latest state of the bar.
  DispatchManager.addEventListener(ModuleCommand.SHOW_BOTTOM_BACK, null, (...state) => bar.push(state));
  const travel = open(TravelDialog);
  const trial = open(TrialDialog);
  const plain = open(PopUp);
  expect([bar.at(-1), backButton(plain).visible]).toEqual([[true, 49], false]);
  const playCloseMusic = vi.spyOn(plain, 'playCloseMusic');

  // Panels go in reverse order of opening: first `plain`, then `trial`, and `travel` last, after
  // which the bar is told to hide with `[false, 0]`.
  DialogBackManager.instance.removeOnePanel();
  expect([plain.destroyed, playCloseMusic.mock.calls.length, bar.at(-1)]).toEqual([true, 1, [true, 36]]);
  DialogBackManager.instance.removeOnePanel();
  DialogBackManager.instance.removeOnePanel();
  expect([trial.destroyed, travel.destroyed, bar.at(-1)]).toEqual([true, true, [false, 0]]);
});

test('when the bar goes first, the panels above get their own buttons back', () => {
  const travel = open(TravelDialog);
  const plain = open(PopUp);
  travel.close();
  expect(backButton(plain).visible).toBe(true);
});

// ---- prices ----

test.each([
  [ItemConst.COST_GOLD, 0, '免 费', false],
  [ItemConst.COST_RMB, 0, '免 费', false],
  [ItemConst.COST_RMB, 30, '30元', false],
  [ItemConst.COST_SILVER, 500, '500', true],
])('a price stands in the middle of its button: %s × %s', (type, price, text, hasIcon) => {
  const button = new Button();
  const icon = new Image();
  const label = new Label();
  button.width = 160;
  icon.width = 30;
  UIUtil.setPayButtonUiByPriceType(button, icon, label, type, price);
  const left = hasIcon ? icon.x : label.x;
  // Icon and label are centred as one block, whose left edge is the icon's, or the label's when no
  // icon shows. With a label 40 wide, that is (160 - 40 - 30) / 2 = 45 with the icon and (160 -
  // 40) / 2 = 60 without.
  expect([label.text, icon.visible, left]).toEqual([text, hasIcon, (160 - label.width - (hasIcon ? 30 : 0)) / 2]);
});
