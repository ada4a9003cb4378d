/*
 * Plays the chat button on an entered main screen: its stacking order as tabs change, a tap
 * against a long press, and its place after the window changes size. Input goes through the
 * engine's pointer and time passes on the stage, so the thresholds in MenuChatView decide what a
 * press means.
 */
import { expect, test, vi } from 'vitest';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { engine } from '#engine/Engine';
import { host } from '#engine/platform/host';
import { MenuChatView } from './MenuChatView.ts';
import { heard, resizeWindow, useMainScreen } from './mainScreen.fixture.ts';

const { enter } = useMainScreen();

test('the way into the chat comes back with the city, also from a screen that is only put aside', () => {
  const game = enter();
  const [chat] = game.findAll(MenuChatView);
  const { TAB_BAG, TAB_CITY } = MainIconConst;
  const orders = [TAB_BAG, TAB_CITY, TAB_BAG].map((tab) => {
    game.raise(ModuleCommand.ON_MAIN_TAB_CHANGER, tab);
    game.stage.wait(500);
    return chat.zOrder;
  });
  const { STAGE_ZORDE_BEHIND: behind, DIALOG_ZORDE_99992: above } = LayerManager;
  expect(orders).toEqual([behind, above, behind]);
});

test('the way into the chat opens it by a tap and follows a long press to where it stays', () => {
  const game = enter();
  const opened = heard(ModuleCommand.OPEN_CHAT_DIALOG);
  const chat = game.findAll(MenuChatView)[0];
  game.tap(chat.btnChat);
  expect(opened).toHaveLength(1);
  const { x, y } = chat;
  engine.pointer.down(x, y, 0, true);
  // 300 ms is past the 250 ms at which a press becomes a drag; before that, the move would be
  // ignored.
  game.stage.wait(300);
  engine.pointer.move(300, 500);
  engine.pointer.up(300, 500);
  expect([opened.length, chat.x, chat.y]).toEqual([1, 300, 500]);
  // On a phone that stutters, a frame may take longer than a tap.
  engine.pointer.down(300, 500, 0, true);
  // A frame counts for 40 ms at most, so this press comes to 80 ms or less and stays within the
  // 200 ms of a tap.
  for (let frames = 0; frames < 2; frames++) game.stage.frame(400);
  engine.pointer.up(300, 500);
  expect(opened).toHaveLength(2);
  resizeWindow(game, 720, 1480);
  // A dragged button gets its chosen place back after placeStrip, within the new limits.
  expect([chat.x, chat.y]).toEqual([300, 500]);
});

test('on a phone on its side the way into the chat stands at the edge as it does upright', () => {
  const game = enter();
  const chat = game.findAll(MenuChatView)[0];
  const upright = chat.x;
  vi.spyOn(host, 'isPC', 'get').mockReturnValue(false);
  resizeWindow(game, 2340, 1080);
  expect(chat.x / GlobalConfig.uiScale).toBeCloseTo(upright, 0);
  resizeWindow(game, 720, 1280);
});
