/*
 * Checks how the main screen behaves as a whole: its tabs, its top and bottom bars, the links to
 * panels, and the calls to wars and the arena. Each test enters a game at a chosen level, taps
 * something or raises an event, lets the stage's time run on, and then compares what can be seen.
 * Many gather one value per step in an array and compare it at the end, so that a failure shows
 * the whole course. Hooks, LayerManager and the dialogs are shared by the tests, so whoever
 * changes them by hand puts them back.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { SystemAccess } from '#core/SystemAccess';
import { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { ArenaDataCenter } from '#modules/contests/arena/ArenaDataCenter';
import { m_arena_op_tos } from '#modules/contests/arena/arenaMessages';
import { BagDialog } from '#modules/items/bag/dialog/BagDialog';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { buildings } from '#res/city/buildings';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { TopInsAuto } from '#ui/dialogs/TopInsAuto';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { Toast } from '#ui/tips/Toast';
import { UIUtil } from '#ui/UIUtil';
import { MenuActivityIconView } from '../menu/MenuActivityIconView.ts';
import { MainUITopLayer } from './MainUITopLayer.ts';
import { MenuChatView } from './MenuChatView.ts';
import { bottomOf, city, heard, screens, useMainScreen } from './mainScreen.fixture.ts';

/**
 * Has to run while the file loads, before the tests, because it registers the hooks that run
 * around each of them.
 */
const { enter } = useMainScreen();

test('tabs lead from screen to screen; closed ones, and fights for beginners, hold the player back', () => {
  const game = enter(10);
  const { icon1, icon3, icon6 } = bottomOf(game);
  expect(screens()).toEqual(['CityDialog']);
  game.tap(icon3);
  expect(screens()).toEqual(['BagDialog']);
  // The sixth tab is still closed at level 10, so the bag must stay open and the third tab must
  // stay marked.
  game.tap(icon6);
  expect([screens(), bottomOf(game).selectImg3.visible]).toEqual([['BagDialog'], true]);

  const { fights } = hooks;
  // The original object is kept and a copy with a running fight takes its place, so putting it
  // back later restores everything at once.
  hooks.fights = { ...fights, isInFight: true };
  game.tap(icon1);
  expect([screens(), game.texts]).toEqual([['BagDialog'], expect.arrayContaining(['战斗结束后才能离开哦'])]);
  hooks.fights = fights;
  game.tap(icon1);
  expect(screens()).toEqual(['CityDialog']);
  // The bag was only put aside.
  game.tap(icon3);
  expect(screens()).toEqual(['BagDialog']);
});

test('whoever comes in with a guide that begins at a closed tab finds the town', () => {
  const toLegion = { step: 0, main_tab: MainIconConst.TAB_FAMILY } as ReturnType<GuideMgr['getCurCfg']>;
  // Mocked on the prototype before the game starts, so that whichever instance is asked on the way
  // in gives this guide.
  vi.spyOn(GuideMgr.prototype, 'getCurCfg').mockReturnValue(toLegion);
  enter(10);
  expect(screens()).toEqual(['CityDialog']);
});

// Each row gives a title, the system and child ids of the link, and the event with the data
// expected from it. The shape differs by system: child 3 of the rankings arrives as the bare
// number 3, while child 0 of the shop becomes shop 0 on floor 1.
test.each<[string, number, number, ModuleCommand, unknown]>([
  ['its screen', id.RECYCLE, 2, ModuleCommand.OPEN_EQUIP_RECYCLE_DIALOG, { child_id: 2 }],
  ['the floor of the shop', id.OTHER_SHOP, 0, ModuleCommand.OPEN_OTHER_SHOP_DIALOG, { shop_id: 0, floor: 1 }],
  ['one of the rankings', id.RANK, 3, ModuleCommand.OPEN_RANK_LIST_DIALOG, 3],
  ['the page of the payments', id.PAYMENT, 8, ModuleCommand.OPEN_PAYMENT_DIALOG, { grandchildId: 0, child_id: 8 }],
])('a panel link leads to %s', (_, system, child, event, data) => {
  const game = enter();
  const opened = heard(event);
  SystemAccess.gotoSystemPanelById(system, child);
  game.stage.wait(100);
  expect(opened).toEqual([data]);
});

test('after a fight over a map, the bottom bar stays away until the map is left', () => {
  const game = enter();
  const bar = bottomOf(game);
  const [map, fight] = [new Sprite(), new Sprite()].map((screen) => dialogs.addChild(screen));
  // The map goes under first, then the fight over it. When the fight reports its end, the map
  // still holds the bar back, so the third value is false; only the map's own report brings the
  // bar back.
  const seen = (
    [
      [false, map],
      [false, fight],
      [true, fight],
      [true, map],
    ] as const
  ).map((news) => {
    // Spreading makes a plain array of the row, which is a readonly tuple because of the const
    // assertion.
    DispatchManager.dispatchEvent(ModuleCommand.HIDE_BOTTOM_LAYER, [...news]);
    return bar.visible;
  });
  // These sprites were added to the dialogs by hand, so they are destroyed here, before the
  // expectation, and a failure leaves none behind for later tests.
  for (const screen of [map, fight]) screen.destroy();
  expect(seen).toEqual([false, false, false, true]);
});

test('a page keeps its tabs while a map opens below it, and the map has none when the page has gone', () => {
  const game = enter();
  const page = new BaseDialog();
  page.isFullScreen = true;
  page.open(false);
  const map = new BaseDialog();
  map.isFullScreen = true;
  // The map opens after the page and would otherwise lie above it; this order puts it below, so
  // the page remains what the player sees.
  map.SuperzOrder(LayerManager.STAGE_ZORDE_BOTTOM);
  map.open(false);
  game.raise(ModuleCommand.HIDE_BOTTOM_LAYER, [false, map]);
  // The three steps are: nothing yet, the page closes, the map closes. The tabs belong to the page
  // at first, are gone while the map alone is seen, and come back with the main screen.
  const seen = [() => {}, () => page.close(), () => map.close()].map((step) => {
    step();
    if (map.destroyed) game.raise(ModuleCommand.HIDE_BOTTOM_LAYER, [true, map]);
    game.stage.wait(100);
    return hooks.menu.hasTabs();
  });
  expect(seen).toEqual([true, false, true]);
});

test('screens that leave their way back to the main screen have it where it was, and the tabs at hand', () => {
  const game = enter();
  const bar = bottomOf(game);
  bar.bottomMenuItemClick(3);
  game.stage.wait(100);
  const { topIns } = dialogs.getChildByName('BagDialog') as BagDialog;
  DispatchManager.dispatchEvent(ModuleCommand.SHOW_BOTTOM_BACK, [true, 49]);
  // The two buttons have different parents, so their own x and y can't be compared. Both origins
  // are turned into places on the stage first.
  const [way, own] = [bar.backBtn, topIns.closeBtn].map((node) => node.localToGlobal(new Point(0, 0)));
  expect([way, bar.tabs.visible]).toEqual([own, true]);
});

test('a pop-up has its own way out: the arrow of the screen below doesn’t shine above its veil', () => {
  const game = enter();
  const bar = bottomOf(game);
  DispatchManager.dispatchEvent(ModuleCommand.SHOW_BOTTOM_BACK, [true, 0]);
  const popUp = new BaseDialog();
  const seen = [() => {}, () => popUp.open(false), () => popUp.close()].map((step) => {
    step();
    game.stage.wait(400);
    return bar.backBtn.visible;
  });
  expect(seen).toEqual([true, false, true]);
});

test('a page that a pop-up has led to can be left by the arrow, though its ground never comes', () => {
  const game = enter();
  const bar = bottomOf(game);
  const popUp = new BaseDialog();
  popUp.open(false);
  const page = new BaseDialog();
  page.open(false, null, false);
  // Defined after opening, so the page opens like a plain dialog and counts as a full page without
  // its ground only from here on. Values defined this way can't be overwritten by assignment, so
  // the ground stays missing however long the test waits.
  Object.defineProperties(page, { isFullScreen: { value: true }, isGroundMissing: { value: true } });
  DispatchManager.dispatchEvent(ModuleCommand.SHOW_BOTTOM_BACK, [true, 0]);
  game.stage.wait(1000);
  // The pop-up must still be visible, or the arrow could answer merely because nothing lay over it
  // any more.
  expect([popUp.visible, bar.takesPointer]).toEqual([true, true]);
});

test('the bars stay as they are until the next page has its pictures', () => {
  const game = enter();
  const [top] = game.findAll(MainUITopLayer);
  const page = new BaseDialog();
  Object.defineProperties(page, { isFullScreen: { value: true }, topIns: { value: page.addChild(new TopInsAuto()) } });
  page.open(false);
  game.stage.wait(50);
  // The page is made to report itself anew in both states. While it is held back the top bar
  // stays, and once it is free the bar gives way to it.
  const seen = [true, false].map((isHeldBack) => {
    page.isHeldBack = isHeldBack;
    page.onDialogOpenOrClose();
    page.updateDialog();
    game.stage.wait(50);
    return top.visible;
  });
  expect(seen).toEqual([true, false]);
});

test('a fight offers no way back out of the screens that it hides', () => {
  const game = enter();
  const bar = bottomOf(game);
  LayerManager.currentMap = { isAutoFight: false } as typeof LayerManager.currentMap;
  onTestFinished(() => {
    LayerManager.currentMap = null;
  });
  // Going from hidden to shown also leaves isHideAllUi at false for the tests that follow, so only
  // the map needs a clean-up.
  const seen = [true, false].map((isHidden) => {
    UIUtil.isHideAllUi = isHidden;
    DispatchManager.dispatchEvent(ModuleCommand.SHOW_BOTTOM_BACK, [true, 0]);
    return bar.visible;
  });
  expect(seen).toEqual([false, true]);
});

test('a screen that comes back after a fight has room for its title, and until then the bar lies on no battlefield', () => {
  const game = enter();
  const [topBar] = game.findAll(MainUITopLayer);
  bottomOf(game).bottomMenuItemClick(3);
  game.stage.wait(100);
  const seen = [topBar.visible];
  const bag = dialogs.getChildByName('BagDialog') as BagDialog;
  for (const isShown of [false, true]) {
    bag.visible = isShown;
    // Meanwhile the fight's own dialogs have come and gone.
    if (!isShown) bag.updateDialog();
    game.stage.wait(100);
    seen.push(topBar.visible);
  }
  expect(seen).toEqual([false, false, false]);
});

test('whatever is tapped on the main screen answers, also where a screen is missing', () => {
  const game = enter(99);
  const toasts = vi.spyOn(Toast, 'show');
  // Sums up the screen as one string of toasts, open screens, texts and activity icons. A tap has
  // answered if the string changes, for instance when the count of toasts goes from 0 to 1.
  const shown = () =>
    [toasts.mock.calls.length, screens(), game.texts.length, game.findAll(MenuActivityIconView).length].join();
  const [top] = game.findAll(MainUITopLayer);
  const [chat] = game.findAll(MenuChatView);
  const { l1 } = city();
  // As numbers, false is 0 and true is 1, so sorting by this puts the pedlar last. The sort is
  // stable and leaves the other buildings in their order.
  const isPedlar = ({ name }: Sprite) => name === 'qiao';
  const places = buildings
    .map(({ member }) => (city() as unknown as Record<string, Sprite>)[member])
    // What the pedlar offers lies over the other buildings.
    .sort((one, other) => Number(isPedlar(one)) - Number(isPedlar(other)));
  // The list is complete before the first tap, so icons that a tap brings or removes don't change
  // what is tried. The filter does the tapping itself and keeps those nodes after which nothing
  // changed.
  const silent = [...places, ...game.findAll(MenuActivityIconView), top.headBox, top.btnItem1Add, chat.btnChat]
    .filter((node) => {
      // Moves the city so that the middle of the building comes to 360, 600. One at x 1000 with a
      // width of 200 gives 360 - 1000 - 100 = -740, and its middle at 1100 then lies at 360.
      if (places.includes(node)) l1.pos(360 - node.x - node.width / 2, 600 - node.y - node.height / 2);
      // Taken after the city has been moved, so that the move itself can't pass for an answer.
      const before = shown();
      game.tap(node);
      game.stage.wait(600);
      return shown() === before;
    })
    .map(({ name }) => name);
  expect(silent).toEqual([]);
});

test('the middle tab calls to the march only as long as it leads there', () => {
  const game = enter();
  const { icon4, redPo4 } = bottomOf(game);
  game.tap(icon4);
  game.stage.wait(1000);
  // Read now, while the player is still at the march, since the next event changes it.
  const seen = [redPo4.visible];
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_CITY);
  expect([...seen, redPo4.visible]).toEqual([false, true]);
});

test('the tab of the city calls only those who are elsewhere', () => {
  const game = enter();
  const { redPo1 } = bottomOf(game);
  const { TAB_CITY, TAB_BAG } = MainIconConst;
  const seen = [TAB_CITY, TAB_BAG].map((tab) => {
    game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, tab);
    game.stage.wait(1000);
    return redPo1.visible;
  });
  expect(seen).toEqual([false, true]);
});

test('whoever has gone to war by any way is no longer called to it', () => {
  const game = enter();
  // Puts the call there by hand; without it the last expectation would hold even if going to war
  // removed nothing.
  MenuDataCenter.instance.addTipsIcon(id.WAR);
  game.raise(ModuleCommand.OPEN_WAR_WORLD_SCENE_DIALOG, null);
  expect(MenuDataCenter.instance.showIconList.has(id.WAR)).toBe(false);
});

test('whoever has read who challenged him in the arena has read its reports', () => {
  const game = enter();
  MenuDataCenter.instance.addTipsIcon(id.ARENA_TYPE, []);
  game.raise(ModuleCommand.OPEN_MENU_SYSTEM_TIPS_LOG_DIALOG, MenuDataCenter.instance.showIconList.get(id.ARENA_TYPE)!);
  expect(game.server.sent(m_arena_op_tos).at(-1)).toMatchObject({ op_type: ArenaDataCenter.OP_TYPE_LOG });
});

test('after a fight, whoever leaves the screen that led to it finds the town', () => {
  const game = enter();
  game.raise(ModuleCommand.CLOSE_CITY_DIALOG);
  // The city has been closed before, so when the bag closes later there is no town waiting beneath
  // it and it has to be opened again.
  LayerManager.runMap(true);
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  game.stage.wait(1000);
  const [bag] = game.findAll(BagDialog);
  expect(screens()).toEqual(['BagDialog']);
  bag.close(Dialog.CLOSE);
  game.stage.wait(1000);
  expect(screens()).toEqual(['CityDialog']);
});

test('each tab has its own sound', () => {
  // Set before entering, so the exact list below also proves that coming in plays no effect
  // through this method. The first tab sounds although its screen is already open.
  const play = vi.spyOn(GameSoundManager.instance, 'playEffect');
  onTestFinished(() => play.mockRestore());
  const game = enter();
  const { icon1, icon3 } = bottomOf(game);
  for (const tab of [icon1, icon3]) game.tap(tab);
  expect(play.mock.calls.map(([name]) => name)).toEqual(['main_menu_click_1', 'main_menu_click_3']);
});
