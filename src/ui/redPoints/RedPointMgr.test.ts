/*
 * Checks the red dot manager by the events it sends and the answers it gives, on a test stage
 * whose clock the tests move. A report is passed on at once, while panel totals and the dots of
 * tabs and buildings come with a later notice, so most tests report, wait 1000 and compare the
 * counts they heard. Role, level table and recharge flag decide what a notice tells, and are put
 * back after each test.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable } from '#core/config/table';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import type { EventName } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { forgetRole } from '#core/perRole';
import { readAs } from '#core/reading';
import { provideRoleState, roleState } from '#core/roleState';
import { Sprite } from '#engine/display/Sprite';
import { picture, serveContent } from '#test/fakes/fakeContent';
import { startStage, type TestStage } from '#test/testStage';
import { RedPointMgr } from './RedPointMgr.ts';
import type { RedPointVo } from './RedPointVo.ts';

const { ARENA_COMMON, MAZE, MENU_TAB_1, MENU_TAB_5, OTHER_SHOP, PALACE, WAR } = PanelEventConstants;

let play: TestStage;
let red: RedPointMgr;
/**
 * One caller for all listening, so that a single call after each test drops every listener.
 */
const listener = {};

function logIn(level: number): void {
  provideRoleState({ ...roleState, myRoleID: 7, myLevel: level });
}

/** Hears an event, and notes the counts that came with it. */
function countsOf(event: EventName): number[] {
  const counts: number[] = [];
  // Notes the number at once, because the manager changes and sends the same entry again: place 5
  // comes with 1 and then 0 as one object.
  DispatchManager.addEventListener(event, listener, (entry: RedPointVo) => counts.push(entry.redCount));
  return counts;
}

beforeEach(() => {
  play = startStage();
  red = RedPointMgr.ins;
  // The role starts at level 20, so MAZE with its 30 is closed until a test raises the level.
  fillTable(ConfigManager.cfg_sys_openlv, [{ eventId: MAZE, openLevel: 30 }]);
  logIn(20);
});

afterEach(() => {
  DispatchManager.removeEventListenerAllCaller(listener);
  GlobalConfig.showRecharge = true;
  fillTable(ConfigManager.cfg_sys_openlv, []);
  provideRoleState();
  forgetRole();
});

test('a place changes at once, its panel once for many reports', () => {
  const places = countsOf(ModuleCommand.RED_CHILD_CHANGE);
  const panels = countsOf(`${ModuleCommand.RED_MENU_CHANGE}_${ARENA_COMMON}`);
  red.SetRedData(ARENA_COMMON, 3, 5);
  red.SetRedData(ARENA_COMMON, 4, 2);
  red.SetRedData(ARENA_COMMON, 5, 1);
  red.SetRedData(ARENA_COMMON, 5, 0);
  expect([places, panels]).toEqual([[5, 2, 1, 0], []]);
  play.wait(1000);
  // Places count, not what waits in them.
  expect(panels).toEqual([2]);

  red.cleanRedData(ARENA_COMMON, 3);
  expect([red.IsCheckRedPoint(ARENA_COMMON, 3), red.IsCheckRedPoint(ARENA_COMMON)]).toEqual([false, true]);
  red.cleanRedData(ARENA_COMMON);
  expect(red.IsCheckRedPoint(ARENA_COMMON)).toBe(false);
  play.wait(1000);
  expect(panels).toEqual([2, 0]);
});

test("whoever shows a panel's dot hears when its counts change, and only then", () => {
  const heard: EventName[] = [];
  readAs({ hear: (event) => heard.push(event) }, () => red.IsCheckRedPoint(ARENA_COMMON, 3));
  let news = 0;
  for (const event of new Set(heard)) DispatchManager.addEventListener(event, listener, () => news++);
  red.SetRedData(MAZE, 3, 1);
  expect(news).toBe(0);
  red.SetRedData(ARENA_COMMON, 3, 1);
  // The count is 1 already, so this report changes nothing and sends no news.
  red.SetRedData(ARENA_COMMON, 3, 1);
  expect(news).toBe(1);
});

test('a closed system stays dark until a new level opens it, and main tabs follow', () => {
  const tab = countsOf(`${ModuleCommand.RED_MENU_CHANGE}_${MENU_TAB_5}`);
  red.SetRedData(MAZE, 0, 1);
  play.wait(1000);
  expect(tab.at(-1)).toBe(0);
  logIn(30);
  // A new level sends no notice by itself; this collects the known panels again. The tab's own
  // stored 0 is told first and its new count after it, hence the last number is compared.
  red.updateAll();
  play.wait(1000);
  expect(tab.at(-1)).toBe(1);
});

test("the city doesn't call for its shops while they are hidden", () => {
  const city = countsOf(`${ModuleCommand.RED_MENU_CHANGE}_${MENU_TAB_1}`);
  GlobalConfig.showRecharge = false;
  red.SetRedData(OTHER_SHOP, 1, 1);
  play.wait(1000);
  expect(city).toEqual([0]);
  GlobalConfig.showRecharge = true;
  red.updateAll();
  play.wait(1000);
  expect(city.at(-1)).toBe(1);
});

test("a building's own former dot doesn't keep it red", () => {
  const palace = countsOf(PALACE);
  red.SetRedData(WAR, 1, 1);
  play.wait(1000);
  // The first notice stored 1 as the palace's own place 0. The next one sets it to 0 before it
  // looks at PALACE and WAR, or the palace would find its own 1 and never go dark.
  red.cleanRedData(WAR);
  play.wait(1000);
  expect(palace).toEqual([1, 0]);
});

test('what is reported before the role is there is told later', () => {
  provideRoleState();
  const panels = countsOf(`${ModuleCommand.RED_MENU_CHANGE}_${ARENA_COMMON}`);
  red.SetRedData(ARENA_COMMON, 1, 1);
  play.wait(1000);
  expect(panels).toEqual([]);
  logIn(20);
  // Logging in starts no notice, but this report does. It also carries the ARENA_COMMON total,
  // kept when the earlier notice found no role.
  red.SetRedData(WAR, 1, 1);
  play.wait(1000);
  expect(panels).toEqual([1]);
});

test('a dot is placed once, and only where one is needed', () => {
  serveContent({ 'common/red_point.png': picture(30, 30) });
  const button = new Sprite();
  button.size(100, 50);
  red.SetRedPoint(button, false);
  expect(button.numChildren).toBe(0);
  red.SetRedPoint(button, true);
  red.SetRedPoint(button, true, 10, 10);
  const [dot] = button.children;
  // The width of 100 less ceil(30 * 0.8) = 24 and 1 more gives x = 75. The 10, 10 of the second
  // call moves nothing, as a dot that exists is only shown or hidden.
  expect([button.numChildren, dot.x, dot.y]).toEqual([1, 75, 0]);
  red.SetRedPoint(button, false);
  expect(dot.visible).toBe(false);
});
