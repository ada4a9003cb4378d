/*
 * Plays through the life of the badges on a simulated stage: systems open by level, recharge state
 * or hour, panels get opened, and the notices and badge states that follow are compared. Each test
 * starts from a role of level 20 whose open systems already count as seen. Tests that need other
 * systems refill the table after that, so the manager meets those rows as unknown.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable } from '#core/config/table';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { provideRoleState, roleState } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { startStage, type TestStage } from '#test/testStage';
import { NewTipsMgr } from './NewTipsMgr.ts';
import type { NewTipsVo } from './NewTipsVo.ts';

const { ARENA_COMMON, ARENA_TYPE, MATCH, MAZE, MENU_TAB_5, RANK, TRIAL } = PanelEventConstants;
const { RANDOM_BOSS, RIDE_STABLE, TRAVEL, WORLD_BOSS } = PanelEventConstants;

let play: TestStage;
let badges: NewTipsMgr;
/** The panels and their badges that each notice told of. */
let notices: [number, boolean][][];
/**
 * The caller for the tests' own listeners, which lets one call remove them all afterwards.
 */
const listener = {};

/**
 * The level must be in place before the event, because the manager looks for open systems as soon
 * as it hears of it. The wait of 200 ms outlasts the 150 ms by which a notice is delayed.
 */
function reach(level: number): void {
  provideRoleState({ ...roleState, myRoleID: 7, myLevel: level });
  DispatchManager.dispatchEvent(ModuleCommand.LEVEL_UP);
  play.wait(200);
}

function openPanel(panelId: number): void {
  const openEvent = PanelEventConstants.panelIdEventDic.get(panelId)!;
  // An empty listener plays the panel's part; with the badge manager alone watching, the dispatch
  // returns false.
  DispatchManager.addEventListener(openEvent, listener, () => {});
  DispatchManager.dispatchEvent(openEvent);
  play.wait(200);
}

beforeEach(() => {
  play = startStage();
  badges = NewTipsMgr.ins;
  notices = [];
  // MAZE has two places that open together. TRIAL opens at 30 too but has no open_tips_index, and
  // the first notice leaves it out.
  fillTable(ConfigManager.cfg_sys_openlv, [
    { eventId: ARENA_COMMON, openLevel: 10, open_tips_index: 1 },
    { eventId: MAZE, openLevel: 30, open_tips_index: 12, tabIndex: 5 },
    { eventId: MAZE, childId: 2, openLevel: 30, open_tips_index: 13, tabIndex: 5 },
    { eventId: TRIAL, openLevel: 30 },
  ]);
  DispatchManager.addEventListener(ModuleCommand.NEW_MENU_CHANGE, listener, (...changes: NewTipsVo[]) =>
    notices.push(changes.map(({ eventId, isTips }) => [eventId, isTips])),
  );
  provideRoleState({ ...roleState, myRoleID: 7, myLevel: 20 });
  // Has to follow the role: at level 20 this marks ARENA_COMMON (10) as seen and leaves MAZE (30)
  // to open during play.
  badges.init();
});

afterEach(() => {
  DispatchManager.removeEventListenerAllCaller(listener);
  DispatchManager.removeEventListenerAllCaller(badges);
  fillTable(ConfigManager.cfg_sys_openlv, []);
  provideRoleState();
});

test('a system that opens during play has a badge until its panel was opened', () => {
  expect(badges.IsCheckNewTip(ARENA_COMMON)).toBe(false);
  reach(30);
  // One entry for each panel, though MAZE opened two places: changes are collected by panel id,
  // and the later one replaces the earlier.
  expect(notices).toEqual([
    [
      [ARENA_COMMON, false],
      [MAZE, true],
    ],
  ]);
  // The main tab shows it as well.
  expect([badges.IsCheckNewTip(MAZE), badges.IsCheckNewTip(MENU_TAB_5)]).toEqual([true, true]);

  const openMaze = PanelEventConstants.panelIdEventDic.get(MAZE)!;
  // The badge itself doesn't pass for the panel.
  expect(DispatchManager.dispatchEvent(openMaze)).toBe(false);
  openPanel(MAZE);
  expect(notices[1]).toEqual([[MAZE, false]]);
  expect([badges.IsCheckNewTip(MAZE), badges.IsCheckNewTip(MENU_TAB_5)]).toEqual([false, false]);
  // Another level collects all open systems again, but a stored place keeps its seen mark.
  reach(31);
  expect(badges.IsCheckNewTip(MAZE)).toBe(false);
});

test('the badge of a system that announces one of its pages only goes as well', () => {
  fillTable(ConfigManager.cfg_sys_openlv, [{ eventId: RIDE_STABLE, childId: 2, openLevel: 30, open_tips_index: 14 }]);
  reach(30);
  expect(badges.IsCheckNewTip(RIDE_STABLE, 2)).toBe(true);
  // The event names no page, so every stored place of the panel is marked, here just page 2.
  openPanel(RIDE_STABLE);
  expect(badges.IsCheckNewTip(RIDE_STABLE, 2)).toBe(false);
});

test('what shows together with recharging, some time after each login, is nothing new', () => {
  const showsRecharge = vi.spyOn(GlobalConfig, 'showRecharge', 'get').mockReturnValue(false);
  fillTable(ConfigManager.cfg_sys_openlv, [{ eventId: RANK, openLevel: 1, open_tips_index: 1 }]);
  showsRecharge.mockReturnValue(true);
  DispatchManager.dispatchEvent(ModuleCommand.UPDATE_SHOW_RECHARGE_STATE);
  play.wait(200);
  expect(badges.IsCheckNewTip(RANK)).toBe(false);
});

test('what opens every day at its hour is nothing new then', () => {
  const row = { eventId: TRAVEL, openLevel: 1, open_tips_index: 12, open_hour: '12:00:00|14:00:00' };
  fillTable(ConfigManager.cfg_sys_openlv, [row]);
  const setClock = (time: string) =>
    provideRoleState({ ...roleState, serverTimeSeconds: DateUtil.GetTodaySecondsTime(time) });
  setClock('11:00:00');
  // At 11:00 only the hour is missing, which is enough to be stored as seen; otherwise 13:00 would
  // bring a badge.
  badges.takeOpenAsSeen();
  setClock('13:00:00');
  DispatchManager.dispatchEvent(ModuleCommand.CHANGE_SYSTEM_HOURS);
  play.wait(200);
  expect(notices).toEqual([[[TRAVEL, false]]]);
});

test('systems that share a screen are seen together', () => {
  const rows = [WORLD_BOSS, RANDOM_BOSS].map((eventId) => ({ eventId, openLevel: 40, open_tips_index: 1 }));
  fillTable(ConfigManager.cfg_sys_openlv, rows);
  const areNew = () => [WORLD_BOSS, RANDOM_BOSS].map((system) => badges.IsCheckNewTip(system));
  reach(40);
  expect(areNew()).toEqual([true, true]);
  // Both panels open by the same event, and each stored panel with that event is marked.
  openPanel(WORLD_BOSS);
  expect(areNew()).toEqual([false, false]);
});

test('a main tab is new no longer than the contests on it', () => {
  fillTable(ConfigManager.cfg_sys_openlv, [
    { eventId: ARENA_TYPE, openLevel: 50, open_tips_index: 20, tabIndex: 5 },
    { eventId: MATCH, openLevel: 50, open_tips_index: 1 },
  ]);
  reach(50);
  expect(badges.IsCheckNewTip(MENU_TAB_5)).toBe(true);
  // MATCH has no tabIndex and reaches the tab through ARENA_TYPE. The notice recounts ARENA_TYPE
  // from its contests first and the tab last, so both lose their badge in one pass.
  openPanel(MATCH);
  expect(badges.IsCheckNewTip(MENU_TAB_5)).toBe(false);
});
