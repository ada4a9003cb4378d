/*
 * Checks when a system is open, which reason is given when it isn't, and where links into systems
 * lead. Each test starts from the same rules, role and progress. Toasts and, in the link test, bus
 * events gather in one list, so that their order and their absence can be checked. The last test
 * covers the texts for victory conditions.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ConfigManager } from './config/ConfigManager.ts';
import { fillTable, forgetRows } from './config/table.ts';
import { ModuleCommand } from './constants/ModuleCommand.ts';
import { PanelEventConstants } from './constants/PanelEventConstants.ts';
import { DispatchManager } from './DispatchManager.ts';
import { GameValues } from './GameValues.ts';
import { GlobalConfig } from './GlobalConfig.ts';
import { hooks } from './hooks.ts';
import { provideRoleState, type RoleState, roleState } from './roleState.ts';
import { SystemAccess } from './SystemAccess.ts';

const { cfg_sys_openlv, victoryMacro } = ConfigManager;
const higherParts = { ...hooks };
/**
 * In seconds. The text names no zone, so it is read as local time.
 */
const at = (clock: string) => new Date(`2025-05-07T${clock}`).getTime() / 1000;

function logIn(role: Partial<RoleState>): void {
  provideRoleState({ ...roleState, myLevel: 50, vipLevel: 3, originalOpenedDay: 5, ...role });
}

/** The toasts and bus events of a test. */
let seen: unknown[] = [];

beforeEach(() => {
  seen = [];
  logIn({ serverTimeSeconds: at('22:00:00') });
  hooks.tips = { ...hooks.tips, showTips: (...tip) => seen.push(tip) };
  // One short of system 6's stage 13 and of system 7's floor 4. System 7's stage 12 is just
  // reached, so its reason names the floor alone.
  hooks.progress = { ...hooks.progress, campaignPass: () => 12, trialFloor: () => 3 };
  const rule = { childId: 0, systemName: '竞技场', open_hour: '' };
  fillTable(cfg_sys_openlv, [
    { ...rule, eventId: 1 },
    { ...rule, eventId: 2, openLevel: 60, open_vip: 4 },
    { ...rule, eventId: 3, openLevel: 60 },
    { ...rule, eventId: 4, openLevel: 999 },
    { ...rule, eventId: 5, openDays: 7 },
    { ...rule, eventId: 6, guaji_pass: 13 },
    { ...rule, eventId: 7, guaji_pass: 12, tower_pass: 4 },
    { ...rule, eventId: 8, open_hour: '10:00:00|22:00:00' },
    { ...rule, eventId: PanelEventConstants.WELFARE, openLevel: 60 },
  ]);
});

afterEach(() => {
  forgetRows(cfg_sys_openlv);
  forgetRows(victoryMacro);
  provideRoleState();
  Object.assign(hooks, higherParts);
  GlobalConfig.showRecharge = true;
});

// The role has level 50, VIP 3 and day 5: day 7 is 2 days off, and level 999 gives the general
// text instead of a number. System 8 is asked at the very second its hours end, which still counts
// as open; 99 has no rule and is open.
test.each([
  [1, ''],
  [2, '竞技场需要VIP4'],
  [3, '主公60级解锁竞技场'],
  [4, '暂未开放'],
  [5, '竞技场开服第7天解锁(2天后开放)'],
  [6, '主线13关解锁'],
  [7, '无双试炼4层解锁'],
  [8, ''],
  [99, ''],
])('system %i: "%s"', (system, reason) => {
  expect(SystemAccess.getSysOpenDesc(system)).toBe(reason);
  expect(SystemAccess.isOpen(system)).toBe(reason === '');
  expect(seen).toEqual([]);
});

test('the question may leave out the name, the hours, or ask for another level', () => {
  expect(SystemAccess.getSysOpenDesc(3, { isSimple: true, isSystemName: false })).toBe('60级解锁');
  expect(SystemAccess.isSysOpen(3, 0, false, true, true, 60)).toBe(true);
  logIn({ serverTimeSeconds: at('22:00:01') });
  expect(SystemAccess.getSysOpenDesc(8)).toContain('每天10:00-22:00点开启');
  // Still one second past closing time, but asked this way the hours don't count.
  expect(SystemAccess.isSysOpen(8, 0, false, false)).toBe(true);
});

// The start is later than the end, so the open time is two pieces of the day: from 21:00 on, and
// up to 01:00. Both bounds belong to it.
test.each([
  ['20:59:59', true],
  ['21:00:00', false],
  ['01:00:00', false],
  ['01:00:01', true],
])('hours that go on over midnight: %s', (time, isClosed) => {
  fillTable(cfg_sys_openlv, [{ eventId: 1, childId: 0, open_hour: '21:00:00|01:00:00' }]);
  logIn({ serverTimeSeconds: at(time) });
  expect(SystemAccess.getSysOpenDesc(1).includes('每天21:00-01:00点开启')).toBe(isClosed);
});

test('paid systems are hidden where recharging is', () => {
  const { WELFARE } = PanelEventConstants;
  expect([SystemAccess.hideIosShenheIcon(WELFARE), SystemAccess.getSysOpenDesc(WELFARE)]).toEqual([
    false,
    '主公60级解锁竞技场',
  ]);
  // With recharging off the general text takes the place of the level reason, while system 1,
  // which isn't paid, stays visible.
  GlobalConfig.showRecharge = false;
  expect([SystemAccess.hideIosShenheIcon(1), SystemAccess.getSysOpenDesc(WELFARE)]).toEqual([false, '暂未开放']);
});

test('a link leads to an open system and closes the panel it came from', () => {
  for (const event of [ModuleCommand.DO_CONFIG_EVENT, ModuleCommand.CLOSE_GUA_JI_DIALOG]) {
    DispatchManager.addEventListener(event, null, (data) => seen.push([event, data]));
  }
  expect(SystemAccess.gotoSystemPanel('1|2|3', ModuleCommand.CLOSE_GUA_JI_DIALOG)).toBe(true);
  expect(seen).toEqual([
    ['DO_CONFIG_EVENT', { sysId: 1, childId: 2, otherParam: { grandchildId: 3 } }],
    ['CLOSE_GUA_JI_DIALOG', undefined],
  ]);

  seen = [];
  expect(SystemAccess.gotoSystemPanel('4', ModuleCommand.CLOSE_GUA_JI_DIALOG)).toBe(false);
  for (const nowhere of ['', '0', '0|0']) {
    expect(SystemAccess.gotoSystemPanel(nowhere, ModuleCommand.CLOSE_GUA_JI_DIALOG)).toBe(false);
  }
  hooks.menu = { ...hooks.menu, isEventClosed: (system) => system === 1 };
  expect(SystemAccess.gotoSystemPanel('1|2', ModuleCommand.CLOSE_GUA_JI_DIALOG)).toBe(false);
  hooks.menu = { ...hooks.menu, isEventClosed: () => false, isIconOpen: (system) => system !== 1 };
  const path = { link: '1|0', check_act_open: 1 };
  expect(SystemAccess.gotoSystemPanelByHuoqutujing(path, null, null, '活动尚未开启')).toBe(false);
  // Three toasts for six refusals: links that lead nowhere are refused silently. A bus event would
  // show up here by its name, so none was sent.
  expect(seen.map((tip) => (tip as string[])[0])).toEqual(['暂未开放', '活动未开启', '活动尚未开启']);
});

test('conditions for victory', () => {
  fillTable(victoryMacro, [
    { type: 1, desc: '{0}回合内获胜', value: '10' },
    { type: 4, desc: '剩余血量{0}以上', value: '3000' },
  ]);
  // A number after the bar replaces the table's value. Type 4 counts in ten-thousandths: 5000
  // becomes 50%, and the table's own 3000 becomes 30%. An unknown type gives an empty text.
  expect(['1', '1|5', '4|5000', '4', '9'].map((text) => GameValues.getvictoryMacroDesc(text))).toEqual([
    '10回合内获胜',
    '5回合内获胜',
    '剩余血量50%以上',
    '剩余血量30%以上',
    '',
  ]);
});
