/*
 * Checks how dialogs open, stack, share one mask and close, driven by simulated taps and a clock
 * that the tests move on themselves. A small dialog subclass writes its openings, close events and
 * closings into a shared log, so a test compares the order of calls as well as the outcome. Each
 * test starts with a new stage of 720 by 1560 and an empty log; many expected positions follow
 * from that size and from the dialog's 600 by 1280.
 */
import { beforeEach, expect, test } from 'vitest';
import { EventType } from '#engine/core/EventType';
import { engine } from '#engine/Engine';
import { startStage, type TestStage } from '#test/testStage';
import { Box } from './Box.ts';
import { Button } from './Button.ts';
import { Dialog } from './Dialog.ts';
import { dialogs } from './dialogs.ts';

let play: TestStage;
let told: string[];

beforeEach(() => {
  play = startStage(720, 1560);
  told = [];
});

/** Tells what happens to it. Its title can only be read between building and the end. */
class TestDialog extends Dialog {
  /**
   * Typed without creating a field: it is undefined until createChildren has run in the first
   * opening.
   */
  declare title: Box;
  declare closeButton: Button;

  /**
   * Listens for CLOSE from the start, so that a dialog closed before it was ever opened is logged
   * too.
   */
  constructor(name: string, isModal = true) {
    super();
    this.name = name;
    this.isModal = isModal;
    this.on(EventType.CLOSE, null, () => told.push(`${name} close event`));
  }

  protected override createChildren(): void {
    this.size(600, 1280);
    this.title = this.addChild(new Box());
    this.closeButton = this.addChild(new Button());
    this.closeButton.pos(500, 0).size(60, 60).name = 'close';
  }

  /**
   * The position is logged because show has placed the dialog by then: (720 - 600) / 2 = 60 and
   * (1560 - 1280) / 2 = 140.
   */
  protected override onOpened(param?: unknown): void {
    told.push(`${this.name} opened ${param} at ${this.x},${this.y}`);
  }

  protected override onClosed(type?: string): void {
    told.push(`${this.name} closed ${type} ${this.title.destroyed}`);
  }
}

/**
 * Names from back to front; a hidden mask drops out of the list.
 */
const order = () => dialogs.children.filter((child) => child.visible).map((child) => child.name);

test('a dialog is built when it opens, stands in the middle, and ends after it was told to close', () => {
  const dialog = new TestDialog('bag');
  expect([dialog.isViewBuilt, dialog.numChildren]).toEqual([false, 0]);
  dialog.open(true, 7);
  expect(told.splice(0)).toEqual(['bag opened 7 at 60,140']);
  dialog.open(true, 8); // it lives: no second building
  expect([told.splice(0), dialog.numChildren]).toEqual([['bag opened 8 at 60,140'], 2]);

  dialog.closeButton.on(EventType.CLICK, dialog, dialog.close, ['cross']);
  // The dialog has just opened, but a tap on a Button is exempt from the fresh period.
  play.tap(dialog.closeButton); // by its own handler and by its name: the first one counts
  expect(told).toEqual(['bag close event', 'bag closed cross false']);
  // A destroyed dialog returns from open at once, so nothing is built or shown.
  dialog.open();
  expect([dialog.destroyed, order()]).toEqual([true, []]);
  play.frame();
  expect(play.leftBehind()).toEqual({});
});

test('closed by its name, by a click on the mask, or by the next one that closes others', () => {
  const [first, second, third] = [new TestDialog('first'), new TestDialog('second', false), new TestDialog('third')];
  first.open();
  play.tap(first.closeButton);
  second.open();
  third.open(false);
  // Nobody taps so soon on what has just come up.
  play.tapAt(10, 700);
  // He still drags what lay there before, as in a game that has just ended.
  engine.pointer.down(10, 700);
  play.wait(400);
  // The press came while the dialog was fresh and was stored as null, so this release can't count
  // as a tap.
  engine.pointer.up(10, 700);
  engine.pointer.down(10, 700);
  // 600 away from the press, far beyond the reach of 40, so it is a drag.
  engine.pointer.up(10, 100);
  expect(told).not.toContain('third closed close false');
  play.wait(400);
  play.tapAt(10, 700);
  new TestDialog('last').open();
  expect(told.filter((line) => line.includes('closed'))).toEqual([
    'first closed close false',
    'third closed close false',
    'second closed cancel false',
  ]);
  expect(order()).toEqual(['modalMask', 'last']);
});

test('the one mask lies directly under the topmost modal dialog', () => {
  const layer = dialogs.addChild(new Box());
  layer.name = 'layer';
  const [a, b, c] = [new TestDialog('a'), new TestDialog('b'), new TestDialog('c', false)];
  for (const dialog of [a, b, c]) dialog.open(false);
  expect(order()).toEqual(['layer', 'a', 'modalMask', 'b', 'c']);

  // Raised with the mask after it, as the client does it: the mask came to this level later than the dialog.
  a.zOrder = 8;
  dialogs.modalMask.zOrder = 8;
  expect(order()).toEqual(['layer', 'b', 'c', 'modalMask', 'a']);

  // A dialog that only loads yet claims the mask; and one is hidden by hand.
  dialogs.modalMask.zOrder = 50;
  // No dialog has z-order 50, so the mask goes back only when the deferred checkMask runs in this
  // frame.
  play.frame();
  expect(order()).toEqual(['layer', 'b', 'c', 'modalMask', 'a']);
  a.visible = false;
  play.frame();
  expect(order()).toEqual(['layer', 'modalMask', 'b', 'c']);
  // Closing checks the mask at once, without a frame; a is hidden and c isn't modal, so no dialog
  // claims it.
  b.close();
  expect(order()).toEqual(['layer', 'c']);
});

test('an unseen mask still takes clicks; a replaced outside step is the one that runs', () => {
  const below = dialogs.addChild(new Box());
  below.size(720, 1560);
  below.on(EventType.CLICK, null, () => told.push('below'));
  new TestDialog('bag').open();
  told.length = 0;
  dialogs.modalMask.alpha = 0;
  dialogs.clickOutside = () => told.push('outside');
  play.wait(400);
  play.tapAt(10, 700);
  expect(told).toEqual(['outside']);
});

test('input is locked while a dialog loads, until it is open or has ended', () => {
  const button = dialogs.addChild(new Button());
  button.size(100, 100);
  button.on(EventType.CLICK, null, () => told.push('click'));
  const slow = new TestDialog('slow', false);
  const given = new TestDialog('given up', false);
  dialogs.lock(slow);
  dialogs.lock(given);
  play.tap(button);
  // Ending it releases its own lock only; slow still keeps the input locked for the next tap.
  given.close(); // never opened: nothing to close on the screen, but whoever keeps it is told
  play.tap(button);
  expect(told).toEqual(['given up close event']);
  slow.open(false);
  slow.x = 200;
  play.tap(button);
  expect(told.at(-1)).toBe('click');
  given.open();
  expect(given.numChildren).toBe(0);
});

test('another stage size places open dialogs again, scaled to fit, except where their own distances hold', () => {
  const [middle, foot] = [new TestDialog('middle'), new TestDialog('foot')];
  for (const dialog of [middle, foot]) dialog.open(false);
  foot.bottom = 0;
  // A plain field that moves nothing by itself: the resize below lays the dialogs out with it. The
  // width becomes 600 * 0.75 = 450, so x is (720 - 450) / 2 = 135.
  dialogs.dialogScaleX = 0.75;
  engine.stage.size(720, 960);
  expect([middle.x, middle.y, middle.scaleX]).toEqual([135, 0, 0.75]);
  foot.height = 400;
  dialogs.layOut();
  // Its bottom distance decides y: 960 - 400 * 0.75 = 660.
  expect([foot.x, foot.y]).toEqual([135, 660]);
  expect(dialogs.modalMask.height).toBe(960);
});

test('a dialog may want more darkness below it: the mask has its usual one again when it is gone', () => {
  const usual = new TestDialog('usual');
  const result = new TestDialog('result');
  result.maskAlpha = 0.8;
  usual.open(false);
  result.open(false);
  expect(dialogs.modalMask.alpha).toBe(0.8);
  // The topmost modal dialog is now one without its own maskAlpha, so the mask falls back to the
  // manager's.
  result.close();
  play.frame();
  expect(dialogs.modalMask.alpha).toBe(dialogs.maskAlpha);

  // Out of sight, it stays so whatever opens.
  dialogs.modalMask.alpha = 0;
  result.open(false);
  expect(dialogs.modalMask.alpha).toBe(0);
});

test('a finger that hammers on doesn’t put away at once what it has brought', () => {
  const button = dialogs.addChild(new Button());
  button.pos(0, 600).size(100, 100);
  const reward = new TestDialog('reward');
  button.on(EventType.CLICK, null, () => reward.open(false));
  const begun = engine.clock.now();
  while (!reward.destroyed) {
    // The first tap hits the button; later ones land on the mask, as x 20 is left of the dialog's
    // edge at 60.
    play.tapAt(20, 650);
    play.wait(250);
  }
  // With the ordinary 400 ms alone, the tap at 500 would close it and the loop would end at 750.
  expect(engine.clock.now() - begun).toBeGreaterThan(1500);
});
