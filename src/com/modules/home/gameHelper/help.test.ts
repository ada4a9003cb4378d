/*
 * Plays through the help sheets and the guidebook in a demo game, raising commands and tapping as
 * a player would, then reading texts, heights and pictures from the stage. One test works without
 * a game: it compares the help buttons in the packed scenes with the configured pages.
 */
import { readFileSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { HelpDialog } from '#modules/start/help/HelpDialog';
import { useDemoWorld } from '#test/demoGame';
import { packFile } from '../../../../../tools/generate/scenes.ts';
import { GameHelperHelperDialog } from './dialog/GameHelperHelperDialog.ts';
import { GameHelperHelperItem } from './view/GameHelperHelperItem.ts';
import { GameHelperPageItem } from './view/GameHelperPageItem.ts';
import { GameHelperSelectItem } from './view/GameHelperSelectItem.ts';

const demo = useDemoWorld();
const { OPEN_HELP_DIALOG } = ModuleCommand;

test('a help text has a sheet of its height, and stays until it is closed', () => {
  const game = demo.enter();
  const sheetHeight = () => game.findAll(HelpDialog)[0].bg.height;
  game.raise(OPEN_HELP_DIALOG, { desc: '一行' });
  // Asks for another page while the first sheet is open; the first text must still be there.
  game.raise(OPEN_HELP_DIALOG, 44);
  expect([game.texts, sheetHeight()]).toEqual([expect.arrayContaining(['一行']), 260]);
  game.raise(ModuleCommand.CLOSE_HELP_DIALOG);
  game.raise(OPEN_HELP_DIALOG, { desc: '很长<br/>'.repeat(60) });
  expect(sheetHeight()).toBe(850);
});

test('the help buttons of all scenes lead to a page', () => {
  // Excluding braces between label and name keeps a match within one object, so a label can't be
  // paired with the button of another.
  const buttons = readFileSync(packFile, 'utf8').matchAll(/"label":"(\d+)"[^{}]*"name":"helpbtn"/g);
  // With 0 the dialog itself knows its page.
  const pages = [...buttons].map(([, page]) => Number(page)).filter(Boolean);
  // Without this, a pattern that finds nothing would leave an empty list, and the check below
  // would pass.
  expect(pages.length).toBeGreaterThan(10);
  expect(pages.filter((page) => !ConfigManager.cfg_game_descCache.has(page))).toEqual([]);
});

test('a missing help page is told', () => {
  const game = demo.enter();
  // Keeps the expected error out of the test's output, and records its arguments for the check.
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  game.raise(OPEN_HELP_DIALOG, 987);
  expect([game.texts.includes('不存在 helpId：987'), error.mock.lastCall]).toEqual([true, [expect.any(String), 987]]);
});

test('one topic is open at a time', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GAME_HELPER_HELPER_DIALOG);
  const topics = () => game.findAll(GameHelperHelperItem);
  const open = () => topics().map(({ height }) => height > 60);
  const content = () => game.findAll(GameHelperHelperDialog)[0].itemBox.height;
  expect(open()).toEqual([true, false, false]);
  const whole = content();
  game.tap(topics()[0].imgArrow);
  // Tapping the open topic closes it and opens no other, so the content shrinks to three closed
  // items with their gaps.
  expect([open(), content()]).toEqual([[false, false, false], 3 * 72]);
  game.tap(topics()[0].imgArrow);
  expect(content()).toBe(whole);
  game.tap(topics()[2].imgArrow);
  expect(open()).toEqual([false, false, true]);
  // Another tab begins with its first topic open, whichever was open before.
  game.tapOn('养成');
  expect(open()).toEqual([true, false, false]);
});

test('the pictures of the front page turn round without an end', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GAME_HELPER_DIALOG);
  const shown = () => {
    // The picture in the middle is the one drawn largest.
    const [middle] = game.findAll(GameHelperPageItem).sort((a, b) => b.scaleX - a.scaleX);
    // The chosen mark is the one at full opacity.
    const bead = game.findAll(GameHelperSelectItem).findIndex(({ alpha }) => alpha === 1);
    // Takes the digit right before the ending, so “loading_3.jpg” with the third mark gives “3 2”.
    return `${middle.img.skin.match(/\d(?=\.jpg)/)} ${bead}`;
  };
  // Waits as long as the dialog takes for one turn. Nine looks span eight turns, and so pass the
  // jump back to the middle copy twice.
  const seen = Array.from({ length: 9 }, () => {
    const now = shown();
    game.stage.wait(3000);
    return now;
  });
  expect(seen).toEqual(['1 0', '2 1', '3 2', '4 3', '1 0', '2 1', '3 2', '4 3', '1 0']);
});
