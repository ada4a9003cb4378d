/*
 * Checks the pop-up queue by what reaches the event bus. Listeners stand in for the dialogs and
 * push the data they get into `shown`, so its order is the order in which pop-ups came up. A call
 * of `clearPopUpWindows` plays the part of a closing dialog and lets the next entry come. The
 * queue is static, so each test has to leave it empty for the next.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import type { EventName } from '#core/EventData';
import { Dialog } from '#engine/ui/Dialog';
import { startStage, type TestStage } from '#test/testStage';
import { FlyTexts } from '../flyText/FlyTexts.ts';
import { tipsHooks } from '../tips/tipsHooks.ts';
import { PopUpWindows } from './PopUpWindows.ts';

// Any data will do here.
const reward: EventName = ModuleCommand.OPEN_COMMON_REWARD_TIP_DIALOG;
const hero: EventName = ModuleCommand.OPEN_CCTEST_DIALOG;
const offer: EventName = ModuleCommand.OPEN_AD_DIALOG;
const firstRecharge: EventName = ModuleCommand.OPEN_FIRST_RECHARGE_DIALOG;
const power: EventName = ModuleCommand.OPEN_FLY_FIGHTING_CHANGE_DIALOG;

let play: TestStage;
let shown: unknown[];

const { power: ownPower } = tipsHooks;

beforeEach(() => {
  play = startStage();
  shown = [];
  // An event without data leaves its own name in `shown`, as the first-recharge offer does.
  for (const event of [reward, hero, firstRecharge]) {
    DispatchManager.addEventListener(event, null, (data) => shown.push(data ?? event));
  }
});

afterEach(() => {
  // Each call drops at most one entry, hence the loop.
  while (PopUpWindows.HasPopUpWindow(reward) || PopUpWindows.HasPopUpWindow(hero)) PopUpWindows.clearPopUpWindows();
  tipsHooks.power = ownPower;
});

test('pop-ups come one after another, the lowest order first', () => {
  PopUpWindows.setPopUpWindows(reward, 'first');
  PopUpWindows.setPopUpWindows(reward, 'third');
  PopUpWindows.setPopUpWindows(hero, 'Guan Yu');
  // The same pop-up, still waiting: it shows the newest.
  PopUpWindows.setPopUpWindows(hero, 'Zhao Yun', -1);
  // `multiple` gives this one an entry of its own at order -1, ahead of the two at 0. Zhao Yun
  // only replaced Guan Yu's data, and that entry kept its order 0, so it comes last.
  PopUpWindows.setPopUpWindows(hero, 'Ma Chao', -1, true);
  expect(shown).toEqual(['first']);
  for (let i = 0; i < 4; i++) PopUpWindows.clearPopUpWindows();
  expect(shown).toEqual(['first', 'Ma Chao', 'third', 'Zhao Yun']);
});

test('an event that nobody answers holds nothing up', () => {
  PopUpWindows.setPopUpWindows(reward, 1);
  PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_EQUIP_SUIT_ACTIVATE_DIALOG, { suitId: 1, breed_pos: 0 });
  PopUpWindows.setPopUpWindows(reward, 2);
  // One call is enough: the unheard event drops out as it is raised, and the second reward follows
  // at once.
  PopUpWindows.clearPopUpWindows();
  expect(shown).toEqual([1, 2]);
});

test('neither does a handler that refuses', () => {
  // The handler takes out its entry while the event is still being raised.
  DispatchManager.addEventListener(offer, null, () => PopUpWindows.removePopUpWindowVO(offer));
  PopUpWindows.setPopUpWindows(reward, 1);
  PopUpWindows.setPopUpWindows(offer);
  PopUpWindows.setPopUpWindows(reward, 2);
  PopUpWindows.clearPopUpWindows();
  expect(shown).toEqual([1, 2]);
});

test('a dialog that has come by itself ends only its own pop-up', () => {
  PopUpWindows.setPopUpWindows(reward, 1);
  PopUpWindows.setPopUpWindows(reward, 2);
  // No entry of this event is queued, so nothing is dropped and the first reward still holds up
  // the second.
  PopUpWindows.clearPopUpWindows(hero);
  expect(shown).toEqual([1]);
  PopUpWindows.clearPopUpWindows(reward);
  expect(shown).toEqual([1, 2]);
});

test('when all have gone, the power that has grown meanwhile shows once', () => {
  DispatchManager.addEventListener(power, null, (data) => shown.push(data));
  // This pop-up ends within its own event, so the single call below empties the whole queue.
  DispatchManager.addEventListener(offer, null, () => PopUpWindows.clearPopUpWindows());
  PopUpWindows.setPopUpWindows(reward, 1);
  PopUpWindows.setPopUpWindows(offer);
  FlyTexts.isAutoFlyPower = false;
  tipsHooks.power = { current: 150, _oldPower: 100 };
  PopUpWindows.clearPopUpWindows();
  expect(shown).toEqual([1, { old: 100, new: 150 }]);
});

test('the first-recharge offer waits for a free screen', () => {
  const dialog = new Dialog();
  dialog.open();
  PopUpWindows.setPopUpWindows(firstRecharge);
  PopUpWindows.showfirstEecharge();
  expect(shown).toEqual([]);
  dialog.close();
  PopUpWindows.showfirstEecharge();
  // `afterEach` looks only for the other two events, so the offer is ended here.
  PopUpWindows.clearPopUpWindows();
  expect(shown).toEqual([firstRecharge]);
});

test('pop-ups that were kept come together, by their index', () => {
  PopUpWindows.setPopUpWindowsTimeOut(reward, 5, 'last');
  PopUpWindows.setPopUpWindowsTimeOut(reward, 1, 'first');
  PopUpWindows.ShowTimeOutWindow();
  PopUpWindows.clearPopUpWindows();
  expect(shown).toEqual(['first', 'last']);
  PopUpWindows.oncePopUpWindows(hero, 'later', 500);
  // Ends 'last'. Otherwise the delayed one would have to wait behind it when its 500 ms are over.
  PopUpWindows.clearPopUpWindows();
  play.wait(510);
  expect(shown.at(-1)).toBe('later');
});
