/*
 * Tests how a controller opens, refills, closes and remembers its dialogs when events arrive on
 * the bus. `NoteDialog` and its subclasses record what they were made with and what was called on
 * them, and `NoteDialog.made` keeps them in the order of their making until `afterEach` empties
 * it. Making a controller is enough to connect it, since the base constructor runs
 * `initModuleListeners`. The second half replaces the dialog class by a promise that the test
 * settles by hand, to try events that come before the class does.
 */
import { setImmediate } from 'node:timers/promises';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { EventType } from '#engine/core/EventType';
import { Sprite } from '#engine/display/Sprite';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { startStage, type TestStage } from '#test/testStage';
import { BaseController } from './BaseController.ts';
import { DispatchManager } from './DispatchManager.ts';
import { hooks } from './hooks.ts';
import { LayerManager } from './LayerManager.ts';
import { lateDialogs } from './lateDialogs.ts';
import { doings } from './net/Doings.ts';

/** A dialog that writes down what is done with it. */
class NoteDialog extends Dialog {
  static made: NoteDialog[] = [];
  /** What a dialog shows is still on its way. */
  static isLoading = false;
  readonly notes: unknown[] = [];
  readonly madeWith: unknown[];
  /**
   * The controller reads `isWaiting` and `isSingle` to choose between closing, keeping and making
   * anew; subclasses and tests set these flags as they need them.
   */
  _hold_ = false;
  isWaiting = false;
  isSingle = false;
  isFullScreen = false;
  /**
   * A test may put its own function here, to act in the middle of the closing.
   */
  onClosing = () => {};

  constructor(...values: unknown[]) {
    super();
    this.madeWith = values;
    // Fields of a subclass are set only after this constructor, so at this moment a `MapDialog`
    // doesn't have its `isSingle` yet.
    NoteDialog.made.push(this);
  }

  override open(closeOther?: boolean, param?: unknown): void {
    // Without the engine's `open` the view is never built and `onOpen` never runs, yet the
    // controller already knows the dialog: just the state of one that still loads.
    if (NoteDialog.isLoading) return;
    super.open(closeOther, param);
  }

  /**
   * `showLatest` calls `onOpen` by itself, too, so a dialog that is filled again notes a second
   * 'open' without being opened twice.
   */
  protected override onOpened(param: unknown): void {
    this.onOpen(param);
  }

  onOpen(param: unknown): void {
    this.notes.push(['open', param]);
  }

  protected override onClosed(): void {
    this.onClosing();
  }

  onFront(param: unknown): void {
    this.notes.push(['front', param]);
  }

  onBack(): void {
    this.notes.push('back');
  }
}

class BagDialog extends NoteDialog {
  /**
   * The controller asks `dialogs.isComing` by this name, and `closeAllDialog` spares a dialog by
   * it.
   */
  override name = 'BagDialog';
}

class ResultDialog extends NoteDialog {}

class MapDialog extends NoteDialog {
  override isSingle = true;
}

class BagController extends BaseController {
  protected override initModuleListeners(): void {
    // No `closeEvent` is given, so the closing events follow from the opening ones: `CLOSE_BAG`
    // and `CLOSE_MAP`.
    this.registerDialog(BagDialog, 'OPEN_BAG');
    this.registerDialog(MapDialog, 'OPEN_MAP', { isModal: false });
    this.addEventListener('SHOW_RESULT', this, (result: unknown) => this.showLatest(ResultDialog, result));
  }
}

afterEach(() => {
  NoteDialog.made = [];
});

// The constructor gets the values one by one, while `onOpen` gets a lone value bare and anything
// else as a list. So 'a' arrives as ['a'] and 'a', and no data as an empty list in both places.
test.each([
  ['nothing', null, [], []],
  ['a value', 'a', ['a'], 'a'],
  ['a list', ['a', 'b'], ['a', 'b'], ['a', 'b']],
])('an open event with %s opens the dialog with it, once', (_name, data, madeWith, param) => {
  startStage();
  new BagController();
  DispatchManager.dispatchEvent('OPEN_BAG', data);
  DispatchManager.dispatchEvent('OPEN_BAG', 'ignored while it is open');
  expect(NoteDialog.made.map((dialog) => [dialog.madeWith, dialog.notes])).toEqual([[madeWith, [['open', param]]]]);
});

test('a closed dialog is made anew; a single one only leaves the screen and comes back', () => {
  startStage();
  new BagController();
  DispatchManager.dispatchEvent('OPEN_BAG');
  NoteDialog.made[0].close();
  DispatchManager.dispatchEvent('OPEN_BAG');
  DispatchManager.dispatchEvent('CLOSE_BAG');
  // The first event has already made the controller forget the dialog, so this one finds nothing
  // to close.
  DispatchManager.dispatchEvent('CLOSE_BAG');
  expect(NoteDialog.made.map(({ destroyed }) => destroyed)).toEqual([true, true]);

  DispatchManager.dispatchEvent('OPEN_MAP', 1);
  const map = NoteDialog.made[2];
  DispatchManager.dispatchEvent('CLOSE_MAP');
  expect([map.parent, map.destroyed]).toEqual([null, false]);
  DispatchManager.dispatchEvent('OPEN_MAP', 2);
  // The second value comes through `onFront`, not `onOpen`, because the dialog was kept and not
  // made again.
  expect(map.notes).toEqual([['open', 1], 'back', ['front', 2]]);
  expect([map.parent, map.visible, NoteDialog.made.length]).toEqual([dialogs, true, 3]);
});

test('a new result takes the place of the one in sight, and comes above a page that covers it', () => {
  startStage();
  new BagController();
  // The first result is still in sight when the second comes, so one dialog notes both.
  for (const result of [1, 2]) DispatchManager.dispatchEvent('SHOW_RESULT', result);
  const page = new NoteDialog();
  // Covers the open result. `dialogInSight` then finds none, so the third result closes the old
  // dialog and makes a new one above the page.
  page.isFullScreen = true;
  page.open(false);
  DispatchManager.dispatchEvent('SHOW_RESULT', 3);
  const results = NoteDialog.made.filter((dialog) => dialog instanceof ResultDialog);
  expect(results.map(({ notes, destroyed }) => [notes, destroyed])).toEqual([
    [
      [
        ['open', 1],
        ['open', 2],
      ],
      true,
    ],
    [[['open', 3]], false],
  ]);
  expect(dialogs.getChildIndex(results[1])).toBeGreaterThan(dialogs.getChildIndex(page));
});

test('a kept dialog comes back to the middle of a window that has changed meanwhile', () => {
  const { stage } = startStage();
  new BagController();
  DispatchManager.dispatchEvent('OPEN_MAP');
  const map = NoteDialog.made[0];
  DispatchManager.dispatchEvent('CLOSE_MAP');
  stage.size(1400, 1280);
  DispatchManager.dispatchEvent('OPEN_MAP');
  // Half of the new width of 1400: `bringBack` has the dialog placed again before `onFront`.
  expect(map.x).toBe(700);
});

test('a dialog whose end opens the next one of its class leaves that one open', () => {
  startStage();
  new BagController();
  DispatchManager.dispatchEvent('OPEN_BAG');
  NoteDialog.made[0].onClosing = () => DispatchManager.dispatchEvent('OPEN_BAG');
  DispatchManager.dispatchEvent('CLOSE_BAG');
  // Finds the second dialog still known and makes none. Had closing the first dropped the entry
  // without comparing, a third would appear here.
  DispatchManager.dispatchEvent('OPEN_BAG');
  expect(NoteDialog.made.map(({ destroyed }) => destroyed)).toEqual([true, false]);
});

test('a single dialog that is closed while it still loads stays closed', () => {
  startStage();
  new BagController();
  NoteDialog.isLoading = true;
  DispatchManager.dispatchEvent('OPEN_MAP');
  NoteDialog.isLoading = false;
  DispatchManager.dispatchEvent('CLOSE_MAP');
  // Being single doesn't save it: only a dialog whose view is built is kept for later.
  expect(NoteDialog.made[0].destroyed).toBe(true);
});

test('whoever has waited in vain for a dialog may ask for it anew', () => {
  startStage();
  new BagController();
  NoteDialog.isLoading = true;
  DispatchManager.dispatchEvent('OPEN_BAG', 'first');
  const lost = NoteDialog.made[0];
  // While locked it counts as still coming, so the next event leaves it alone. Once unlocked and
  // still not built it is given up, and the following event closes it and makes another.
  dialogs.lock(lost);
  DispatchManager.dispatchEvent('OPEN_BAG', 'at once');
  expect([NoteDialog.made.length, lost.destroyed]).toEqual([1, false]);
  dialogs.unlock(lost);
  NoteDialog.isLoading = false;
  DispatchManager.dispatchEvent('OPEN_BAG', 'later');
  expect([lost.destroyed, NoteDialog.made[1]?.notes]).toEqual([true, [['open', 'later']]]);
});

describe('a dialog whose script comes late', () => {
  let stage: TestStage;
  const tips = vi.fn();
  const nextPopUp = vi.fn();
  // Settles the latest request for the script. Both functions are replaced whenever the loader
  // runs, so they have to be read from here at the time of the call.
  const script = { arrives: (_: { BagDialog: typeof BagDialog }) => {}, fails: (_: Error) => {} };

  beforeEach(() => {
    stage = startStage();
    LayerManager.init();
    // These two mocks are made once for the whole group, so calls from an earlier test would
    // otherwise be counted in the next.
    tips.mockClear();
    nextPopUp.mockClear();
    vi.spyOn(console, 'error').mockImplementation(() => {});
    vi.spyOn(hooks.tips, 'showTips').mockImplementation(tips);
    vi.spyOn(hooks.tips, 'clearPopUpWindows').mockImplementation(nextPopUp);
    const late = lateDialogs(
      () =>
        new Promise<{ BagDialog: typeof BagDialog }>((resolve, reject) => {
          Object.assign(script, { arrives: resolve, fails: reject });
        }),
    );
    class LateController extends BaseController {
      protected override initModuleListeners(): void {
        // Takes `late` from the surrounding function: a field of this class wouldn't be set yet,
        // as the base constructor makes this call.
        this.registerDialog(late.BagDialog, 'OPEN_BAG');
      }
    }
    new LateController();
  });

  const opened = () => NoteDialog.made.map(({ madeWith }) => madeWith);

  test('opens once, with what was asked for first, and from then on at once', async () => {
    DispatchManager.dispatchEvent('OPEN_BAG', 'first');
    DispatchManager.dispatchEvent('OPEN_BAG', 'second');
    expect(opened()).toEqual([]);
    script.arrives({ BagDialog });
    // Lets the reactions to the settled promise run, since the dialog is made in one of them.
    await setImmediate();
    expect(opened()).toEqual([['first']]);
    DispatchManager.dispatchEvent('CLOSE_BAG');
    DispatchManager.dispatchEvent('OPEN_BAG', 'third');
    // No waiting is needed here: the class is known by now, so the event makes the dialog
    // directly.
    expect(opened()).toEqual([['first'], ['third']]);
  });

  test('stays closed when it is closed meanwhile', async () => {
    DispatchManager.dispatchEvent('OPEN_BAG');
    // There is no dialog to find yet; it is `giveUp` on the late class that calls off the opening.
    DispatchManager.dispatchEvent('CLOSE_BAG');
    script.arrives({ BagDialog });
    await setImmediate();
    expect(opened()).toEqual([]);
  });

  test.each([
    ['leaves in peace whoever has turned to another page meanwhile', ['button', 'tab'], 0],
    ['opens for whoever has come back to ask once more', ['button', 'tab', 'button'], 1],
  ] as const)('%s', async (_, taps, count) => {
    // Tapping the button asks for the dialog, and tapping the tab counts as turning to something
    // else. They stand 100 apart and are 50 wide, so a tap hits only one.
    const places = { button: new Sprite(), tab: new Sprite() };
    places.button.on(EventType.CLICK, null, () => DispatchManager.dispatchEvent('OPEN_BAG'));
    places.tab.on(EventType.CLICK, null, () => doings.turn());
    stage.stage.addChild(places.button).size(50, 50);
    stage.stage.addChild(places.tab).size(50, 50).pos(100, 0);
    for (const place of taps) {
      stage.tap(places[place]);
      // By then nothing keeps him from tapping any more.
      stage.wait(10_000);
    }
    script.arrives({ BagDialog });
    await setImmediate();
    expect(opened()).toHaveLength(count);
  });

  test('opens with what was asked for after it had been closed', async () => {
    DispatchManager.dispatchEvent('OPEN_BAG', 'first');
    DispatchManager.dispatchEvent('CLOSE_BAG');
    DispatchManager.dispatchEvent('OPEN_BAG', 'second');
    script.arrives({ BagDialog });
    await setImmediate();
    // Closing drops the first request with its data; the second is a new one, and not a repeat
    // that would be ignored.
    expect(opened()).toEqual([['second']]);
  });

  test('comes later by itself, too, when the server has sent it while there was no line', async () => {
    // Asks on behalf of a message and not of a tap. That is why the failure shows no tip, unlike
    // in the next test.
    doings.hear(0, () => DispatchManager.dispatchEvent('OPEN_BAG', 'news'));
    script.fails(new Error('no line'));
    await setImmediate();
    stage.wait(10_100);
    // A promise that has been rejected can't be fulfilled any more, so this works only because the
    // loader has run again during the wait.
    script.arrives({ BagDialog });
    await setImmediate();
    expect([opened(), tips.mock.calls]).toEqual([[['news']], []]);
  });

  test('can be tried again when its script could not be had', async () => {
    DispatchManager.dispatchEvent('OPEN_BAG', 'first');
    script.fails(new Error('no line'));
    await setImmediate();
    expect([opened(), tips.mock.calls]).toEqual([[], [['网络不给力，请重试']]]);
    // It may have come out of the queue of pop-ups.
    expect(nextPopUp).toHaveBeenCalledTimes(1);
    DispatchManager.dispatchEvent('OPEN_BAG', 'second');
    // The failed request is over, so the second event has started another, and its own data are
    // what the dialog gets.
    script.arrives({ BagDialog });
    await setImmediate();
    expect(opened()).toEqual([['second']]);
  });
});

test('closing all dialogs spares the held ones and the one that is named', () => {
  startStage();
  const bag = new BagDialog();
  const plain = new NoteDialog();
  const held = new NoteDialog();
  const heldSingle = new MapDialog();
  held._hold_ = heldSingle._hold_ = true;
  plain.zOrder = LayerManager.DIALOG_ZORDE_99992;
  for (const dialog of [bag, plain, held, heldSingle]) dialog.open(false);
  // The highest order among the open dialogs is the one given to `plain`.
  expect([LayerManager.maxZOrder, LayerManager.topUI]).toEqual([99_992, false]);

  expect(LayerManager.closeAllDialog('BagDialog')).toBe(true);
  expect([bag, plain, held, heldSingle].map(({ destroyed }) => destroyed)).toEqual([false, true, false, false]);
  // The held single dialog is told `onBack` without being destroyed, while the other held one has
  // noted nothing since it opened.
  expect(heldSingle.notes.at(-1)).toBe('back');
  expect(held.notes).toHaveLength(1);
  expect(LayerManager.closeAllDialog('OtherDialog')).toBe(false);
});
