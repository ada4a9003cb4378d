/*
 * Checks that an open dialog draws itself again when data it has read changes: the getter names
 * its event while being read, and dispatching that event later leads to another Refresh. Setting
 * the coins alone announces nothing, so each test dispatches the event itself and then runs a
 * frame.
 */
import { expect, test } from 'vitest';
import { DispatchManager } from '#core/DispatchManager';
import { changesWith } from '#core/reading';
import { startStage } from '#test/testStage';
import { BaseDialog } from './BaseDialog.ts';

const news = 'SILVER_CHANGE';
const purse = {
  coins: 0,
  get silver(): number {
    changesWith(news);
    return this.coins;
  },
};

class PurseDialog extends BaseDialog {
  readonly shown: number[] = [];
  isShut = false;

  protected override Refresh(): void {
    if (!this.isShut) this.shown.push(purse.silver);
  }

  tapOnPurse(): void {
    this.isShut = false;
    this.Refresh();
  }
}

test('a screen draws anew, once a frame, when what it has read is another', () => {
  const game = startStage();
  purse.coins = 5;
  const dialog = new PurseDialog();
  dialog.open();
  purse.coins = 7;
  // Three events before one frame lead to a single redraw, so 7 is added once.
  for (let change = 0; change < 3; change++) DispatchManager.dispatchEvent(news);
  game.frame();
  expect(dialog.shown).toEqual([5, 7]);
  dialog.close();
  DispatchManager.dispatchEvent(news);
  game.frame();
  expect(dialog.shown).toEqual([5, 7]);
  expect(DispatchManager.hasListener(news)).toBe(false);
});

test('what a screen reads only after a tap brings it back, too', () => {
  const game = startStage();
  purse.coins = 5;
  const dialog = new PurseDialog();
  // While shut, Refresh skips the getter, so opening records nothing and 5 comes from the tap.
  dialog.isShut = true;
  dialog.open();
  dialog.tapOnPurse();
  purse.coins = 7;
  DispatchManager.dispatchEvent(news);
  game.frame();
  expect(dialog.shown).toEqual([5, 7]);
});
