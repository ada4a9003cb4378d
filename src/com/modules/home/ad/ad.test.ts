/*
 * Plays posters and greetings through in a demo game, where time passes by `stage.wait`. Each test
 * enters a game of its own, raises events or taps, lets time pass, and then looks for an open
 * `AdDialog` or for calls of a spy. Most of them turn on order: what is open or has been touched
 * before an offer is made decides when it may come. Settings, hooks and table rows outlive a game,
 * so tests that change them put them back in `onTestFinished`, which runs after a failure too.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { SystemAccess } from '#core/SystemAccess';
import { Point } from '#engine/geom/Point';
import { dialogs } from '#engine/ui/dialogs';
import { LotteryDialog } from '#modules/heroes/lottery/dialog/LotteryDialog';
import { useDemoWorld } from '#test/demoGame';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { asGreeting, peaceMs, whenAtRest } from '#ui/dialogs/comingUp/whenFree';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { AdDialog } from './dialog/AdDialog.ts';

const demo = useDemoWorld();

test('makers drag the button to a new place, and read where it is', () => {
  const { IsDebug } = GlobalConfig;
  onTestFinished(() => {
    GlobalConfig.IsDebug = IsDebug;
  });
  // Has to precede the opening: `initUI` reads it once to decide whether the edit button shows.
  GlobalConfig.IsDebug = true;
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_AD_DIALOG);
  const [ad] = game.findAll(AdDialog);
  const { btnGo, hintTxt } = ad;
  // The drag below goes 40 left and 100 up, so a button at (300, 900) has to end at (260, 800).
  const [x, y] = [btnGo.x - 40, btnGo.y - 100];
  // Without edit mode a press drags nothing, and the click would follow the link and close the
  // poster.
  game.tapOn('进入编辑');
  // Any point on the button would do: `dragButton` subtracts the grip, so only the pointer's way
  // counts.
  const { x: fromX, y: fromY } = btnGo.localToGlobal(new Point(20, 20));
  game.stage.drag(fromX, fromY, fromX - 40, fromY - 100);
  expect([hintTxt.text, ad.destroyed]).toEqual([`按钮坐标：x:${x} y:${y}`, false]);
});

test('a poster for the new level waits until the fight that has brought it, and its result, are over', () => {
  const game = demo.enter();
  game.openCity();
  const { fights } = hooks;
  onTestFinished(() => {
    hooks.fights = fights;
  });
  const [ad] = ConfigManager.cfg_ad_showCache.values();
  game.setRole({ level: ad.open_lv });
  // A changed copy leaves the original object untouched, to be put back when the fight ends.
  hooks.fights = { ...fights, isInFight: true };
  // With `open_lv` 30 this is a step from 29 to 30, which `adsToShow` counts as reaching the
  // poster: 29 < 30 and 30 >= 30.
  game.raise(ModuleCommand.LEVEL_UP, { old_level: ad.open_lv - 1, new_level: ad.open_lv });
  game.raise(ModuleCommand.OPEN_GUA_JI_QUICK_FIGHT_DIALOG);
  game.stage.wait(3000);
  // The fight is over, but the window opened during it still holds the poster back.
  hooks.fights = fights;
  game.stage.wait(3000);
  expect(game.findAll(AdDialog)).toEqual([]);
  game.closeDialogs();
  // Maps of wars lie as deep as the main screens.
  game.raise(ModuleCommand.OPEN_ARENA_DIALOG);
  // The city gives itself this same depth, so depth alone can't tell that the player is elsewhere.
  BaseDialog.getTopShowDialog()!.SuperzOrder(LayerManager.STAGE_ZORDE_BOTTOM);
  game.stage.wait(3000);
  expect(game.findAll(AdDialog)).toEqual([]);
  game.closeDialogs();
  game.stage.wait(500);
  expect(game.findAll(AdDialog)).toHaveLength(1);
});

test('a tap beside a poster turns to the next one, and closes the last', () => {
  const game = demo.enter();
  const posters = [...ConfigManager.cfg_ad_showCache.values()];
  const { open_lv: level } = posters[0];
  // The rows belong to the shared table and are written to below, so their old values are copied
  // first.
  const before = posters.map((poster) => ({ ...poster }));
  onTestFinished(() => posters.forEach((poster, place) => void Object.assign(poster, before[place])));
  // One level for all, and type 1, which asks for no date, put every poster into the same step.
  for (const poster of posters) Object.assign(poster, { open_lv: level, show_type: 1 });
  game.setRole({ level });
  game.raise(ModuleCommand.OPEN_AD_DIALOG, { old_level: level - 1, new_level: level });
  // Opening shows the first poster. With three of them, two taps lead to the third, and one more
  // closes it.
  for (let tap = 1; tap < posters.length; tap++) dialogs.clickOutside();
  expect(game.findAll(AdDialog)).toHaveLength(1);
  dialogs.clickOutside();
  expect(game.findAll(AdDialog)).toEqual([]);
});

test('what waits for whoever comes in is there as his letter closes, or else as another window does', () => {
  const game = demo.enter();
  game.openCity();
  const offers = [1, 2].map(() => () => PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_AD_DIALOG, null));
  const isShown = () => game.findAll(AdDialog).length > 0;
  game.raise(ModuleCommand.OPEN_GUA_JI_QUICK_FIGHT_DIALOG);
  asGreeting({}, offers[0]);
  game.stage.wait(3000);
  expect(isShown()).toBe(false);
  game.closeDialogs();
  game.stage.wait(100);
  expect(isShown()).toBe(true);
  game.closeDialogs();
  game.stage.wait(peaceMs);
  // The player has reached for something.
  game.stage.tapAt(1, 700);
  // After the tap the offer no longer comes by itself, even in ten seconds. It takes the closing
  // of a window.
  asGreeting({}, offers[1]);
  game.stage.wait(10_000);
  expect(isShown()).toBe(false);
  game.raise(ModuleCommand.OPEN_GUA_JI_QUICK_FIGHT_DIALOG);
  game.stage.wait(100);
  game.closeDialogs();
  game.stage.wait(100);
  expect(isShown()).toBe(true);
});

test('whoever comes back to the city on his way elsewhere is greeted as he closes a window there', () => {
  const game = demo.enter();
  game.openCity();
  const turnBackFrom = (event: 'OPEN_BAG_DIALOG' | 'OPEN_GUA_JI_QUICK_FIGHT_DIALOG') => {
    game.raise(event);
    game.stage.wait(2000);
    game.closeDialogs();
    game.stage.wait(100);
  };
  game.stage.tapAt(1, 700);
  const greet = vi.fn();
  asGreeting({}, greet);
  // Coming back from the bag isn't enough here, as the player had hardly been in the city before
  // he opened it.
  turnBackFrom('OPEN_BAG_DIALOG');
  game.stage.wait(5000);
  expect(greet).not.toHaveBeenCalled();
  turnBackFrom('OPEN_GUA_JI_QUICK_FIGHT_DIALOG');
  expect(greet).toHaveBeenCalledOnce();
});

test('whoever has looked around for long in the city is greeted when he comes there again', () => {
  const game = demo.enter();
  game.openCity();
  const turnBack = () => {
    game.raise(ModuleCommand.OPEN_BAG_DIALOG);
    game.stage.wait(2000);
    game.closeDialogs();
  };
  turnBack();
  game.stage.wait(3500);
  const greet = vi.fn();
  asGreeting({}, greet);
  // Together with the wait above, this makes a stay of 8.5 seconds, after which a return from the
  // bag does greet.
  game.stage.wait(5000);
  expect(greet).not.toHaveBeenCalled();
  turnBack();
  game.stage.wait(100);
  expect(greet).toHaveBeenCalledOnce();
});

test('nothing greets a player whom a link only leads through the city', () => {
  const { LOTTERY_NORMAL } = PanelEventConstants;
  const game = demo.enter();
  const rule = { ...ConfigManager.getSysOpenLvConfig(LOTTERY_NORMAL)!, tabIndex: MainIconConst.TAB_CITY };
  // `get` now answers with this rule for every key, so the real rule has to be read and copied
  // before.
  const rules = vi.spyOn(ConfigManager.cfg_sys_openlvCache, 'get').mockReturnValue(new Map([[0, rule]]));
  onTestFinished(() => rules.mockRestore());
  game.openCity();
  // The player starts from another tab, so that the link has to take him through the city.
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  game.opensAtOnce = false;
  const greet = vi.fn();
  asGreeting({}, greet);
  game.stage.wait(3000);
  SystemAccess.gotoSystemPanelById(LOTTERY_NORMAL);
  game.stage.wait(3000);
  // Both are compared at once: the link has arrived, and the greeting was not spent on the way.
  expect([game.findAll(LotteryDialog).length, greet.mock.calls.length]).toEqual([1, 0]);
  // Closing the lottery leaves the player in the city, where the greeting that was kept comes
  // within 100 ms.
  game.raise(ModuleCommand.CLOSE_LOTTERY_DIALOG);
  game.stage.wait(100);
  expect(greet).toHaveBeenCalledOnce();
});

test('of several offers each comes long after the last', () => {
  const game = demo.enter();
  game.openCity();
  const shown: number[] = [];
  for (const one of [1, 2]) {
    whenAtRest({}, () => {
      shown.push(one);
      // The first offer really opens a window, so the second has to wait for its closing as well
      // as for its own time.
      PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_AD_DIALOG, null);
    });
  }
  game.stage.wait(6000);
  expect([shown, game.findAll(AdDialog).length]).toEqual([[1], 1]);
  game.closeDialogs();
  // A minute after the closing is still too soon. The second offer comes during the further
  // `peaceMs`.
  game.stage.wait(60_000);
  expect(shown).toEqual([1]);
  game.stage.wait(peaceMs);
  expect(shown).toEqual([1, 2]);
});
