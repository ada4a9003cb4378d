/*
 * Checks how the tabs at the bottom, the screens, the pop-ups and Escape act on one another, in
 * narrow and in wide pages. Each test sets GlobalConfig.pageGameType before it enters the demo
 * world, then taps tabs or raises module commands and lets the stage run on. What it compares is
 * mostly the name of the topmost dialog and which parts of the bar are visible.
 */
import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { EventName } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { doings } from '#core/net/Doings';
import { sampleFor } from '#demo/play/sampleFor';
import type { Handler } from '#engine/core/Handler';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { pressEscape } from '#engine/ui/escapeKey';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroSkinDialog } from '#modules/heroes/heroSkin/dialog/HeroSkinDialog';
import { BagDialog } from '#modules/items/bag/dialog/BagDialog';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { WarDataCenter } from '#modules/wars/war/WarDataCenter';
import { useDemoWorld } from '#test/demoGame';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { MainTopIconLayer } from '../menu/MainTopIconLayer.ts';
import { MainUIBottomLayer } from './MainUIBottomLayer.ts';

const demo = useDemoWorld();
/**
 * Pop-ups that are BaseDialogs count as well, such as HelpDialog. It looks anew at each call, so
 * what it returned before a wait may be out of date. The cast takes for granted that something is
 * open, which openCity sees to.
 */
const topScreen = () => dialogs.topDialog((dialog) => dialog instanceof BaseDialog) as BaseDialog;

// Tab 1 is the city itself, and tab 4, the campaign, has tests of its own below. The const
// assertion keeps the numbers literal, so that names such as icon2 are known to the type checker.
test.each([2, 3, 5, 6, 7] as const)(
  'in wide pages the city is marked again when the screen of tab %i closes',
  (tab) => {
    GlobalConfig.pageGameType = 1;
    const game = demo.enter();
    game.openCity();
    const bar = game.findAll(MainUIBottomLayer)[0];
    const marks = () => [bar.selectImg1.visible, bar[`selectImg${tab}`].visible];
    game.tap(bar[`icon${tab}`]);
    expect(marks()).toEqual([false, true]);
    const screen = dialogs.topDialog((dialog) => dialog instanceof BaseDialog) as BaseDialog;
    screen.close(Dialog.CLOSE);
    game.stage.wait(500);
    expect(marks()).toEqual([true, false]);
  },
);

test('whoever comes back to the campaign is one click from the national war', () => {
  GlobalConfig.pageGameType = 1;
  const game = demo.enter();
  game.openCity();
  const bar = game.findAll(MainUIBottomLayer)[0];
  game.tap(bar.icon4);
  expect(bar.guozhan.visible).toBe(true);
  // The bag covers the campaign without ending it. Closing the bag alone must therefore bring the
  // way to the war back, with no further tap on tab 4.
  game.tap(bar.icon3);
  expect(bar.guozhan.visible).toBe(false);
  topScreen().close(Dialog.CLOSE);
  game.stage.wait(500);
  expect(bar.guozhan.visible).toBe(true);
});

/** The player is in the city, and may go to the national war. */
function beforeWar() {
  GlobalConfig.pageGameType = 0;
  const game = demo.enter();
  game.openCity();
  // Without this the state of the demo player would decide whether the tab turns.
  vi.spyOn(WarDataCenter.instance, 'checkWar').mockReturnValue(true);
  return { game, bar: game.findAll(MainUIBottomLayer)[0] };
}

test('the turned tab says where it leads, until the player has gone there', () => {
  const { game, bar } = beforeWar();
  const explains = () => game.texts.includes('再点前往国战');
  game.tap(bar.icon4);
  // Looked up now, since the words have to be gone by the time the results are compared.
  const first = explains();
  game.stage.wait(1000);
  game.tap(bar.icon4);
  game.stage.wait(1000);
  expect([first, topScreen().name, explains()]).toEqual([true, 'WarDialog', false]);
  // This third tap leads from the war back to the campaign. The tab is turned again but no longer
  // explains itself, as the player has been to the war.
  game.tap(bar.icon4);
  expect([bar.guozhan.visible, explains()]).toEqual([true, false]);
});

test('from a screen that a mission has opened over the march, the turned tab leads back to the march, and says so', () => {
  const { game, bar } = beforeWar();
  game.tap(bar.icon4);
  game.stage.wait(1000);
  const march = topScreen().name;
  game.raise(ModuleCommand.OPEN_DAILY_MISSION_DIALOG);
  game.stage.wait(1000);
  const look = () => [topScreen().name, bar.guozhan.visible];
  // Begins with the look before any tap, so that three states are compared after two taps: the
  // mission's screen, the march, the war.
  const seen = [look()];
  for (const _ of [1, 2]) {
    game.tap(bar.icon4);
    game.stage.wait(1000);
    seen.push(look());
  }
  expect(seen).toEqual([
    ['DailyMissionDialog', false],
    [march, true],
    ['WarDialog', false],
  ]);
});

test('whoever is in the national war is one tap from the campaign, also after a look at its map', () => {
  GlobalConfig.pageGameType = 0;
  const game = demo.enter();
  game.openCity();
  const bar = game.findAll(MainUIBottomLayer)[0];
  // The second round starts where the first has ended, on the GuaJiDialog.
  for (const hasSeenMap of [false, true]) {
    game.tap(bar.icon4);
    // checkWar is not replaced in this test, so the war is opened by its event and not by a second
    // tap on the tab.
    game.raise(ModuleCommand.OPEN_WAR_DIALOG, null);
    game.stage.wait(1000);
    if (hasSeenMap) {
      game.tapOn('前往战场');
      game.stage.wait(1000);
      expect(topScreen().name).toBe('WarWorldSceneDialog');
      topScreen().close(Dialog.CLOSE);
      game.stage.wait(1000);
    }
    expect([topScreen().name, bar.guozhan.visible]).toEqual(['WarDialog', false]);
    game.tap(bar.icon4);
    game.stage.wait(1000);
    expect([topScreen().name, bar.guozhan.visible]).toEqual(['GuaJiDialog', true]);
  }
});

test.each([0, 1])('a war that was entered from the legion leads back there (wide: %i)', (pageGameType) => {
  GlobalConfig.pageGameType = pageGameType;
  const game = demo.enter();
  game.openCity();
  game.tap(game.findAll(MainUIBottomLayer)[0].icon6);
  // The name is read before the war covers the legion's screen, as this is the screen that has to
  // come back.
  const { name } = topScreen();
  game.raise(ModuleCommand.OPEN_FAMILY_TRIAL_WAR_SCENE_DIALOG);
  game.stage.wait(1000);
  expect(topScreen().name).toBe('FamilyTrialWarSceneDialog');
  topScreen().close(Dialog.CLOSE);
  game.stage.wait(1000);
  expect(topScreen().name).toBe(name);
});

test('whoever taps back once too often stays in the city, and opens his profile after a rest', () => {
  GlobalConfig.pageGameType = 0;
  const game = demo.enter();
  game.openCity();
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  // The first tap closes the bag. The next two come 600 ms apart and must not reach the head that
  // now lies bare at the same place. Only the last, after a rest of 1200 ms, opens the profile.
  const seen = [2000, 600, 600, 1200].map((restMs) => {
    game.stage.wait(restMs);
    // At this place lie the page's way back and, below it, the player's head.
    game.stage.tapAt(46, 38);
    return topScreen().name;
  });
  expect(seen).toEqual(['CityDialog', 'CityDialog', 'CityDialog', 'RoleDialog']);
});

/**
 * What is on top after each of two taps: the first only closes the window, and the second reaches
 * the tab and opens the bag.
 */
const leavesIt = ['CityDialog', 'BagDialog'];
test.for([
  ['a tall window', ModuleCommand.OPEN_ARENA_AWARD_DIALOG, leavesIt],
  ['a small one with a cross', ModuleCommand.OPEN_HELP_DIALOG, leavesIt],
  ['one that only a tap beside it closes', ModuleCommand.OPEN_RIDE_SKILL_DETAIL_DIALOG, leavesIt],
  ['a choice that has to be made', ModuleCommand.OPEN_TRIAL_BUFF_DIALOG, ['TrialBuffDialog', 'TrialBuffDialog']],
] as const)('a tap on the dark tabs below %s is one beside it', ([, event, screens]) => {
  GlobalConfig.pageGameType = 0;
  const game = demo.enter();
  game.openCity();
  // Each event wants a parameter of its own kind, which sampleFor supplies. The casts are there
  // because the table mixes the kinds.
  game.raise(event as EventName, sampleFor(event, game.player) as never);
  const seen = [1, 2].map(() => {
    game.stage.wait(2000);
    game.tap(game.findAll(MainUIBottomLayer)[0].icon3);
    return topScreen().name;
  });
  expect(seen).toEqual(screens);
});

test.each([0, 800])('whoever was about to tap on a tab as an offer came gets there (%i ms after it)', (ms) => {
  GlobalConfig.pageGameType = 0;
  const game = demo.enter();
  game.openCity();
  // Its pictures take a moment.
  vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation((_, done: Handler) => {
    engine.timer.once(100, {}, () => done.run());
  });
  const offer = ModuleCommand.OPEN_HERO_ACT_TIPS_AD_DIALOG;
  doings.unasked(() => PopUpWindows.setPopUpWindows(offer, sampleFor(offer, game.player) as never));
  // The delay counts from the moment when the offer is on top, not from when it was raised.
  game.stage.waitUntil(() => topScreen().name === 'HeroActTipsAdDialog');
  game.stage.wait(ms);
  game.stage.tap(game.findAll(MainUIBottomLayer)[0].icon3);
  game.stage.wait(500);
  // Asks only whether the bag is open, not whether it lies above the offer.
  expect(game.findAll(BagDialog)).toHaveLength(1);
});

test('Escape leaves pop-ups and screens, the topmost first, and stays in the city', () => {
  GlobalConfig.pageGameType = 1;
  const game = demo.enter();
  game.openCity();
  game.raise(ModuleCommand.OPEN_FORGE_DIALOG, null);
  // Help opens over the forge. The three presses then uncover the forge, then the city, and the
  // last one changes nothing.
  game.raise(ModuleCommand.OPEN_HELP_DIALOG, 48);
  expect(topScreen().name).toBe('HelpDialog');
  const left = [1, 2, 3].map(() => {
    pressEscape();
    game.stage.wait(1000);
    return topScreen().name;
  });
  expect(left).toEqual(['ForgeDialog', 'CityDialog', 'CityDialog']);
});

test('Escape leaves a screen at which only a hint points', () => {
  GlobalConfig.pageGameType = 0;
  const game = demo.enter();
  game.openCity();
  GuideMgr.ins.isStartGuide = true;
  GuideMgr.ins.setGranchGuideId(201001);
  game.raise(ModuleCommand.OPEN_EQUIP_DIALOG, null);
  game.stage.wait(1000);
  // Makes sure that the guide really runs. Otherwise the rest would show no more than that Escape
  // leaves an ordinary screen.
  expect(GuideMgr.ins.isGuideing).toBe(true);
  pressEscape();
  game.stage.wait(1000);
  expect([topScreen().name, GuideMgr.ins.curGuideId]).toEqual(['CityDialog', 0]);
});

test.each([
  ['a page whose ground comes late has sides, and locks what lies beside it', ModuleCommand.OPEN_MAZE_DIALOG, true],
  ['so has a page on the common ground', ModuleCommand.OPEN_EQUIP_COMPOUND_DIALOG, true],
  ['the land of the campaign fills the window', ModuleCommand.OPEN_GUA_JI_WROLD_MAP_DIALOG, false],
] as const)('in wide windows %s', (_, event, isPage) => {
  GlobalConfig.pageGameType = 1;
  const game = demo.enter();
  game.openCity();
  game.raise(event);
  const screen = topScreen();
  // Looked at right after the event, without a wait: sides and lock must be there before a ground
  // that comes late.
  expect([screen.getChildByName('leftside') !== null, screen.isModal]).toEqual([isPage, isPage]);
});

test('in wide windows, too, a hero stands in the middle of the page of his skins', () => {
  GlobalConfig.pageGameType = 1;
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_SKIN_DIALOG, HeroDataCenter.instance.hero_list[0].type_id);
  const [page] = game.findAll(HeroSkinDialog);
  // Goes through stage coordinates, because the picture may lie several levels deep in the page.
  // The result is the picture's origin as the page measures it, so it can be compared with the
  // page's width and height.
  const feet = page.globalToLocal(page.heroImg.localToGlobal(new Point(0, 0)));
  expect(Math.abs(feet.x - page.width / 2)).toBeLessThan(60);
  expect(feet.y).toBeGreaterThan(page.height / 3);
});

test('a wide page leaves neither half an icon beside it nor the empty ends of the bar that it covers', () => {
  GlobalConfig.pageGameType = 1;
  const game = demo.enter();
  game.openCity();
  const bar = game.findAll(MainUIBottomLayer)[0];
  const icons = game.findAll(MainTopIconLayer)[0].children;
  // Visibility is read at each call. One visible icon is enough for true, so false means that all
  // of them are hidden.
  const shown = () => [bar.visible, icons.some(({ visible }) => visible)];
  game.raise(ModuleCommand.OPEN_SEVEN_GOAL_DIALOG);
  game.stage.wait(100);
  expect(shown()).toEqual([false, false]);
  topScreen().close(Dialog.CLOSE);
  game.stage.wait(100);
  expect(shown()).toEqual([true, true]);
});
