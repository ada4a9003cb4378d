/*
 * Checks how dialogs open, stack, load, resize and close, on a simulated stage whose clock and
 * taps the tests control. Most of them use `Screen`, which builds no scene and writes the hooks
 * that run into `heard`, so that the order of calls can be compared. Where loading matters,
 * `BaseDialog.toLoadRes` is replaced by a list of callbacks, and a test runs these when, and in
 * the order in which, resources are to arrive. Others install small scenes or subclasses to check
 * layout, lists and redrawing, and the last one uses a fake server to lose a request.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { LayerManager } from '#core/LayerManager';
import { Connection } from '#core/net/Connection';
import { changesWith } from '#core/reading';
import type { Handler } from '#engine/core/Handler';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { scenes } from '#engine/scene/buildScene';
import { classes } from '#engine/scene/classes';
import type { SceneDescription } from '#engine/scene/description';
import { Box as PlainBox } from '#engine/ui/Box';
import { dialogs } from '#engine/ui/dialogs';
import { Image } from '#engine/ui/Image';
import { m_shop_buy_toc, m_shop_buy_tos } from '#modules/shop/shop/shopMessages';
import { preview_reward_dialogUI } from '#res/common/preview_reward_dialogUI';
import { arrive, serveContent, servePictures } from '#test/fakes/fakeContent';
import { FakeServer } from '#test/fakes/fakeServer';
import { useScenes } from '#test/screens/scenes';
import { startStage, type TestStage } from '#test/testStage';
import { Box, Screen as FullScreen, ListArea, Page } from '../../com/ui/res/kit.tsx';
import { EmptyTips } from '../lists/EmptyTips.ts';
import { UIList } from '../lists/UIList.ts';
import { BaseDialog } from './BaseDialog.ts';
import { DialogLoadingProgress } from './DialogLoadingProgress.ts';
import { TopInsAuto } from './TopInsAuto.ts';

let play: TestStage;
let heard: string[];

beforeEach(() => {
  play = startStage();
  servePictures();
  LayerManager.init();
  heard = [];
});

// Closing changes the children, so a copy is walked. The loading veil is a shared instance and has
// to be closed as well, or it would still lie over the next test's stage.
afterEach(() => {
  for (const child of [...dialogs.children]) if (child instanceof BaseDialog) child.close();
  play.wait(100);
  DialogLoadingProgress.instance.Close();
});

/** Tells which of its hooks ran. */
class Screen extends BaseDialog {
  /**
   * Takes the place of building a scene, so the dialog needs no description. The fixed size gives
   * the layout something to work with.
   */
  protected override createChildren(): void {
    this.size(600, 400);
    heard.push('built');
  }
  protected override initUI(): void {
    heard.push('initUI');
  }
  override onOpen(param: unknown): void {
    heard.push(`open ${param}`);
  }
  protected override onClose(): void {
    heard.push('close');
  }
}

/**
 * The order is set before `open`, because opening may raise it. `open(false)` leaves the other
 * dialogs open, which the tests on stacking need.
 */
function opened(order = 0, type: new () => BaseDialog = Screen): BaseDialog {
  const dialog = new type();
  dialog.zOrder = order;
  dialog.open(false);
  return dialog;
}

test('a new dialog stands at or above every ordinary one, and the mask under it', () => {
  opened(5);
  opened(LayerManager.DIALOG_ZORDE_99999 + 1).isModal = false;
  // The first dialog has order 5, so one asked for at 0 is raised to 5, while 8 is high enough and
  // stays. The dialog above `DIALOG_ZORDE_99999` isn't an ordinary one: counted in, it would have
  // lifted both far higher.
  const [second, third] = [opened(0), opened(8)];
  expect([second.zOrder, third.zOrder, dialogs.modalMask.zOrder]).toEqual([5, 8, 8]);

  // A dialog that isn't modal doesn't pull the mask to itself. When the modal one at 8 closes, the
  // mask goes down to the next modal one, at 5.
  opened(-2).isModal = false;
  expect(dialogs.modalMask.zOrder).toBe(8);
  third.close();
  expect(dialogs.modalMask.zOrder).toBe(5);
});

test('the scene is built at the first opening, the set-up runs once', () => {
  const dialog = new Screen();
  expect(heard).toEqual([]);
  // Opening the same instance again runs just `onOpen`, with the new parameter. Building and
  // `initUI` belong to the first opening, so what a dialog needs anew each time has to be in
  // `onOpen`.
  dialog.open(false, 1);
  dialog.open(false, 2);
  dialog.close();
  expect(heard).toEqual(['built', 'initUI', 'open 1', 'open 2', 'close']);
});

test('opening on its own closes the others, but not the held ones', () => {
  const plain = opened();
  const held = opened();
  held._hold_ = true;
  const next = new Screen();
  // Opened twice on purpose: the second time the dialog itself is among the open ones, and it
  // mustn't close itself.
  for (let i = 0; i < 2; i++) next.open();
  expect([plain, held, next].map(({ destroyed }) => destroyed)).toEqual([true, false, false]);
});

test('while a dialog loads, a veil keeps the player from tapping', () => {
  const taps: string[] = [];
  // Lies at the bottom of the stage and covers all of it, so a tap that gets past the veil is
  // counted in `taps`.
  const below = play.stage.addChildAt(new PlainBox(), 0);
  below.size(720, 1280).on('click', null, () => taps.push('below'));
  const loads: Handler[] = [];
  vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation((_res, callback) => loads.push(callback));
  const openLoading = () => {
    const dialog = new Screen();
    dialog.resName = 'res/atlas/bag.atlas';
    dialog.open(false);
    return dialog;
  };

  // Until the callback runs nothing is built, the tap at (300, 300) reaches nobody, and the
  // progress display hangs in the top layer. Running the callback builds and opens the dialog and
  // takes the veil away.
  openLoading();
  play.tapAt(300, 300);
  expect([heard.length, taps.length, DialogLoadingProgress.instance.parent]).toEqual([0, 0, LayerManager._layer_top]);
  loads.pop()!.run();
  expect([heard.at(-1), DialogLoadingProgress.instance.parent, dialogs.mouseEnabled]).toEqual([
    'open null',
    null,
    true,
  ]);

  // One that is closed meanwhile never shows, and blocks nothing.
  heard = [];
  openLoading().close();
  loads.pop()!.run();
  expect([heard, dialogs.mouseEnabled, DialogLoadingProgress.instance.parent]).toEqual([['close'], true, null]);

  // Nor does one that fails as it is built.
  const failing = openLoading();
  // The error still reaches whoever ran the callback, but the veil has to go all the same.
  // Otherwise one broken scene would block every later tap.
  vi.spyOn(failing, 'buildView').mockImplementation(() => {
    throw new Error('no such scene');
  });
  expect(() => loads.pop()!.run()).toThrow('no such scene');
  expect([dialogs.mouseEnabled, DialogLoadingProgress.instance.parent]).toEqual([true, null]);

  // Nor does one whose resources never come.
  openLoading();
  // The callback is never run here. After 10.1 seconds the veil has to be gone by itself.
  play.wait(10_100);
  expect([dialogs.mouseEnabled, DialogLoadingProgress.instance.parent]).toEqual([true, null]);
});

test('dialogs come up in the order in which they were asked for, whichever has its pictures first', () => {
  const loads: Handler[] = [];
  vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation((_res, callback) => loads.push(callback));
  const ask = (what: string) => {
    const dialog = new Screen();
    dialog.resName = 'res/atlas/bag.atlas';
    dialog.open(false, what);
    return dialog;
  };
  // Lets one frame pass, then empties `heard` and returns just the openings, so that each check
  // sees what is new since the last.
  const seen = () => {
    play.frame();
    return heard.splice(0).filter((what) => what.startsWith('open'));
  };
  // `pop` takes the newest callback, so the hint has its resources first. It must wait unseen
  // until the page has its own; then both open, the page first.
  ask('page');
  ask('hint');
  loads.pop()!.run();
  expect(seen()).toEqual([]);
  loads.pop()!.run();
  expect(seen()).toEqual(['open page', 'open hint']);

  // One that is given up, or never comes, keeps the others waiting no longer.
  const page = ask('page');
  ask('hint');
  loads.pop()!.run();
  page.close();
  expect(seen()).toEqual(['open hint']);
  // This time the page's callback is never run. The hint is ready at once, but opens only when the
  // waiting for the page is given up, within the 10.1 seconds.
  ask('page');
  ask('hint');
  loads.pop()!.run();
  play.wait(10_100);
  expect([seen(), dialogs.mouseEnabled]).toEqual([['open hint'], true]);
});

test('a dialog that comes after a long wait leaves alone who has turned to something else', () => {
  const loads: Handler[] = [];
  vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation((_res, callback) => loads.push(callback));
  // Opens from within a click and then waits until the veil has been given up, so the player can
  // tap again before the resources arrive.
  const askInVain = () => {
    const dialog = new Screen();
    dialog.resName = 'res/atlas/shop.atlas';
    engine.pointer.replaceClick(() => dialog.open(false));
    play.wait(10_100);
    return dialog;
  };
  const patient = askInVain();
  loads.pop()!.run();
  expect(patient.parent).toBe(dialogs);

  // The dialog remembers the click that asked for it. Another click opens something else
  // meanwhile, so the late one is destroyed on arrival instead of covering that. `patient` had no
  // such click after it and still comes up.
  const late = askInVain();
  engine.pointer.replaceClick(() => opened());
  loads.pop()!.run();
  expect([late.destroyed, dialogs.mouseEnabled]).toEqual([true, true]);
});

test('words that come unasked end with the screen that they were meant for', () => {
  const loads: Handler[] = [];
  vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation((_res, callback) => loads.push(callback));
  const speak = () => {
    const words = new Screen();
    words.resName = 'res/ui/speaker.png';
    // The last `false` marks a dialog for which the player hasn't asked. No click ties it to him,
    // so the test opens another screen in between: then the words are dropped when their picture
    // arrives.
    words.open(false, null, true, false);
    return words;
  };
  const heardHere = speak();
  loads.pop()!.run();
  expect([heardHere.parent, dialogs.mouseEnabled]).toEqual([dialogs, true]);

  const late = speak();
  opened();
  loads.pop()!.run();
  expect(late.destroyed).toBe(true);
});

test('what floats by while it loads leaves the player free to tap', () => {
  vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation(() => undefined);
  const text = new Screen();
  text.resName = 'res/atlas/flyFont.atlas';
  text.open(false, null, false, false);
  expect([dialogs.mouseEnabled, DialogLoadingProgress.instance.parent]).toEqual([true, null]);
});

// The dialog is open but transparent, and taps are blocked, while its poster loads. Just the 600
// by 240 poster is asked for; the 96 by 96 icon holds nothing up. The first offer shows as soon as
// the callback runs. For the second it never runs, and after one frame and 320 ms the offer shows
// without its poster.
test('a window comes up with its large pictures, but waits for none for long, and for icons not at all', () => {
  const loads: [files: string | string[], onLoaded: Handler][] = [];
  vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation((files, onLoaded) => loads.push([files, onLoaded]));
  class Offer extends Screen {
    override onOpen(): void {
      this.addChild(new Image('res/goods/jade.png')).size(96, 96);
      this.addChild(new Image('res/ui/poster.png')).size(600, 240);
    }
  }
  const state = ({ alpha }: BaseDialog) => [alpha, dialogs.mouseEnabled];
  const offer = opened(0, Offer);
  play.frame();
  expect([state(offer), loads[0][0]]).toEqual([[0, false], ['res/ui/poster.png']]);
  loads[0][1].run();
  expect(state(offer)).toEqual([1, true]);

  const late = opened(0, Offer);
  play.frame();
  expect(state(late)).toEqual([0, false]);
  play.wait(320);
  expect(state(late)).toEqual([1, true]);
});

test('what a window shows comes before what the screen below it still waits for', async () => {
  const { asked } = servePictures();
  const show = (name: string) => new Image(`res/goods/${name}.png`).size(96, 96);
  class Letter extends Screen {
    override onOpen(): void {
      this.addChild(show('gift'));
    }
  }
  // These seven are asked for before the letter opens. Its picture comes eighth, and must still be
  // fetched before the last of them. Nothing is claimed about the earlier ones, and `waitFor` is
  // needed because the fetches don't all start at once.
  for (const name of 'abcdefg') show(name);
  opened(0, Letter);
  play.frame();
  await vi.waitFor(() => expect(asked).toHaveLength(8));
  expect(asked.indexOf('res/goods/gift.png')).toBeLessThan(asked.indexOf('res/goods/g.png'));
});

test('pictures that the scene names are fetched beside the atlas, not after it', () => {
  const { asked } = servePictures();
  vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation(() => undefined);
  const skin = 'res/ui/events/harvest.png';
  scenes.install({ 'test/Harvest': { type: 'Box', child: [{ type: 'Image', props: { skin } }] } });
  class Harvest extends Screen {
    static override readonly scene = 'test/Harvest';
    override resName = 'res/atlas/harvest.atlas';
  }
  // The atlas never arrives and `Screen` doesn't build the scene, so the picture can have been
  // asked for only from the scene's description, while the atlas is still loading.
  opened(0, Harvest);
  expect(asked).toEqual([skin]);
});

test('changes within a frame redraw a screen once; one that is away waits until it is back', () => {
  const news = [ModuleCommand.GOODS_UPDATE, ModuleCommand.LEVEL_UP];
  class Redrawing extends Screen {
    override onOpen(): void {
      this.Refresh();
    }
    /**
     * `changesWith` is called while `Refresh` runs and ties the redraw to both events. Each
     * `change` sends the two within one frame, and a single `redrawn` may come of it.
     */
    protected override Refresh(): void {
      changesWith(...news);
      heard.push('redrawn');
    }
  }
  const dialog = opened(0, Redrawing);
  const change = () => {
    for (const event of news) DispatchManager.dispatchEvent(event);
    play.frame();
    return heard.splice(0);
  };
  heard = [];
  expect([change(), change()]).toEqual([['redrawn'], ['redrawn']]);

  // While the dialog is off the stage, four events pass without a redraw. Coming to the front
  // makes up for them with one. The second `onFront` has missed nothing, so `heard` keeps its
  // single entry.
  dialog.onBack();
  dialog.removeSelf();
  expect([change(), change()]).toEqual([[], []]);
  dialogs.addChild(dialog);
  dialog.onFront();
  play.frame();
  expect(heard).toEqual(['redrawn']);
  dialog.onFront();
  play.frame();
  expect(heard).toEqual(['redrawn']);
});

test('a tap beside a pop-up closes it, one on its panel does not', () => {
  useScenes();
  class PopUp extends preview_reward_dialogUI {}
  const dialog = opened(0, PopUp);
  // Its pictures never come.
  play.wait(800);
  // The point at y 500 lies on the panel and that at y 100 above it. Both taps come after the
  // wait, since a dialog that still waits for pictures takes none.
  play.tapAt(360, 500);
  expect(dialog.destroyed).toBe(false);
  play.tapAt(360, 100);
  expect(dialog.destroyed).toBe(true);
});

test('a full screen reaches from the upper edge to the lower, on every phone', () => {
  useScenes();
  classes.register('TopInsAuto', TopInsAuto);
  const page = Page({ title: '背 包', children: Box({ name: 'actions', bottom: 24, height: 60 }) });
  scenes.install({ 'test/Page': page as SceneDescription });
  class BagDialog extends BaseDialog {
    static override readonly scene = 'test/Page';
    declare topIns: TopInsAuto;
    declare actions: Sprite;
  }
  // The lower box is 60 high and 24 from the edge, so its `y` is the height less 84: 1196 on the
  // shorter screen, 1476 on the taller. A fresh stage needs `LayerManager.init` again before
  // anything opens on it.
  for (const height of [1280, 1560]) {
    play = startStage(720, height);
    LayerManager.init();
    const { topIns, actions, y } = opened(0, BagDialog) as BagDialog;
    expect([topIns.titleNameTxt.text, y, topIns.y, actions.y]).toEqual(['背 包', 0, 0, height - 84]);
  }
});

test('what stands for an empty list stands in its middle, on every phone', () => {
  useScenes();
  classes.register('EmptyTips', EmptyTips);
  // The list has 200 above it and 340 below, so its middle isn't that of the screen. A tip centred
  // on the screen would fail the check.
  const page = FullScreen({
    children: ListArea({ name: 'list', top: 200, bottom: 340, width: 640, empty: 'emptyTips' }),
  });
  scenes.install({ 'test/Log': page as SceneDescription });
  class LogDialog extends BaseDialog {
    static override readonly scene = 'test/Log';
    declare list: Sprite;
    declare emptyTips: EmptyTips;
  }
  for (const height of [1280, 1560]) {
    play = startStage(720, height);
    LayerManager.init();
    const { list, emptyTips } = opened(0, LogDialog) as LogDialog;
    expect(emptyTips.y - list.y).toBe((list.height - emptyTips.height) / 2);
  }
});

test('a page whose own ground can’t be had stands on the common one', async () => {
  // No file is served, so the ground named in `initData` can't arrive. The page must still end up
  // with a large ground, and not with the mark that its ground is missing.
  serveContent({});
  class Lost extends Screen {
    protected override initData(): void {
      this.panelBgURL = 'res/ground/lost.jpg';
    }
    protected override createChildren(): void {
      super.createChildren();
      this.addChild(new Image()).name = 'bgimg';
    }
  }
  const page = opened(0, Lost);
  await arrive(play);
  expect([page.isShowBigBg, page.isGroundMissing]).toEqual([true, false]);
});

test("the chat's button gives way to all but places, and comes back with the last of them", () => {
  class CityDialog extends Screen {
    static override readonly wideLayout = { isPlace: true };
  }
  class FlyText extends Screen {}
  const orders: number[] = [];
  DispatchManager.addEventListener(ModuleCommand.MENU_CHAT_VIEW_ZORDER, orders, (order: number) => orders.push(order));
  // Neither the city, marked as a place, nor the text opened with `false` as its third argument
  // moves the button. The two screens after them each send it behind. Closing the upper one sends
  // nothing, as the lower still covers the place; closing that brings the button back, with one
  // more entry.
  opened(0, CityDialog);
  new FlyText().open(false, null, false);
  expect(orders).toEqual([]);

  const below = opened();
  const above = opened();
  expect(orders).toEqual([LayerManager.STAGE_ZORDE_BEHIND, LayerManager.STAGE_ZORDE_BEHIND]);
  above.close();
  play.wait(100);
  below.close();
  play.wait(100);
  expect(orders.slice(2)).toEqual([LayerManager.DIALOG_ZORDE_99992]);
});

/**
 * Rows are exactly 100 high, so the heights expected below can be worked out from the number of
 * rows.
 */
class Row extends PlainBox {
  isSelect = false;
  constructor() {
    super();
    this.size(580, 100);
  }
  UpdateItem(): void {}
}

class ListPopUp extends BaseDialog {
  readonly box = new PlainBox();
  rows!: UIList<Row>;
  protected override createChildren(): void {
    this.size(640, 900);
    // The list's box keeps 100 free above and 50 below, so the dialog is 150 higher than the rows
    // it shows. Being tied to both edges, the box grows along with the dialog.
    this.addChild(Object.assign(this.box, { top: 100, bottom: 50 }));
  }
  protected override initUI(): void {
    this.rows = UIList.SetUIList(this, this.box, Row);
    this.rows.SetRepeat(1);
  }
}

// The limit rises with the screen: 280 more in height, from 1280 to 1560, allow 280 more for the
// pop-up, from 900 to 1180.
test.each([
  [1280, 900],
  [1560, 1180],
])('on a screen %i high, a pop-up is as high as its first rows, and only grows, up to %i', (screen, highest) => {
  play = startStage(720, screen);
  LayerManager.init();
  const dialog = opened(0, ListPopUp) as ListPopUp;
  // Four rows need 400 + 150 = 550. Two would need 350, but the pop-up doesn't shrink. Six need
  // 750, and twenty would need 2150, so they stop at the limit. The array is set on one open
  // dialog, as its earlier height matters.
  const heights = [4, 2, 6, 20].map((count) => {
    dialog.rows.array = Array.from({ length: count }, (_, row) => row);
    play.frame();
    return dialog.height;
  });
  expect(heights).toEqual([550, 550, 750, highest]);
  // Somebody turns his tablet, or makes the window lower.
  play.stage.size(720, 1280);
  // The event makes the dialog measure again. One that had grown to 1180 has to come down to 900,
  // so the rule that it only grows doesn't hold against a lower window.
  DispatchManager.dispatchEvent(ModuleCommand.DEVICE_WH_CHANGE);
  expect(dialog.height).toBe(900);
});

test('a pop-up that changes its height under the finger keeps its head in place, as far as there is room below', () => {
  const dialog = opened();
  const headAt = (height: number) => {
    dialog.fitHeight(height);
    dialogs.layOut();
    return dialog.y;
  };
  // Nobody has seen it yet.
  expect(headAt(500)).toBe(390);
  play.wait(500);
  // At 700 the head stays at 390, for the lower edge is at 1090. At 1000 it would reach 1390, so
  // the head moves up to 150 and leaves 130 free below. Shrinking to 400 doesn't bring it down
  // again.
  expect([700, 1000, 400].map(headAt)).toEqual([390, 150, 150]);
});

test('a pop-up that a slow phone takes long to fill stands in the middle all the same', () => {
  class SlowPopUp extends Screen {
    override onOpen(): void {
      // Sets the clock half a second ahead while the dialog is still being filled. That time
      // mustn't count as having been seen, or the head would be held in place; instead it is
      // centred for its new height, (1280 - 200) / 2 = 540.
      vi.spyOn(engine.clock, 'now').mockReturnValue(engine.clock.now() + 500);
      this.fitHeight(200);
    }
  }
  expect(opened(0, SlowPopUp).y).toBe(540);
});

test('a pop-up that is confirmed goes at once, and is there again if that gets lost with the line', () => {
  const server = new FakeServer();
  onTestFinished(() => server.close());
  server.isSilent = true;
  server.letIn();
  const confirm = () => {
    const popUp = opened();
    // Sending and closing happen within one click, which ties the pop-up to the request: `close`
    // merely hides it until the answer comes, and then it is destroyed.
    engine.pointer.replaceClick(() => {
      Connection.instance.sendMessage(new m_shop_buy_tos({ shop_id: 1 }));
      popUp.close();
    });
    return popUp;
  };
  const heardOf = confirm();
  expect(heardOf.visible).toBe(false);
  server.push(new m_shop_buy_toc());
  expect(heardOf.destroyed).toBe(true);

  play.wait(3000);
  const lost = confirm();
  // The request is lost with the line. After three seconds the connection stands again, but the
  // pop-up is still hidden and not destroyed. It shows once the login has gone through and
  // `RECONNECT_SUCCESS` has been sent.
  server.cut();
  play.wait(3000);
  expect([server.isConnected, lost.visible, lost.destroyed]).toEqual([true, false, false]);
  Connection.instance.authSuccess();
  DispatchManager.dispatchEvent(ModuleCommand.RECONNECT_SUCCESS);
  // The server tells meanwhile what the player has.
  play.wait(500);
  expect(lost.visible).toBe(true);
});
