/*
 * Checks when a war is announced, counted down to, open or closed, both in the calendar functions
 * of warPeriod.ts and in the dialogs and icons of a demo world. Time is set in different ways,
 * depending on what the tested code reads: spies on DateUtil, the system time, or
 * serverTimeSeconds. In the dated cases guandu is fought from Saturday to Sunday and begins at
 * 01:00, from which the expected days follow.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { hooks } from '#core/hooks';
import { SystemAccess } from '#core/SystemAccess';
import { isAtHome } from '#core/sight';
import { DateUtil } from '#core/util/DateUtil';
import { Dialog } from '#engine/ui/Dialog';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakes/fakeContent';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { endsAt, WarTypeVO } from '../wars/WarTypeVO.ts';
import { CsgdWarPhase } from './CsgdWarState.ts';
import { enterLobby, guandu, states, wars } from './csgdWar.fixture.ts';
import { m_csm_war_status_toc } from './csgdWarMessages.ts';
import { CsgdWarABDialog } from './dialog/CsgdWarABDialog.ts';
import { CsgdWarSceneDialog } from './dialog/CsgdWarSceneDialog.ts';
import { announcedPeriod, comingPeriod, secondsAhead } from './warPeriod.ts';

const demo = useDemoWorld();

test('the icon of a war comes and goes with it, and while it is there links lead to the land', () => {
  const { cfg_activity_iconCache: icons } = ConfigManager;
  // Borrows the first configured icon under the war's own id and takes it out again at the end, so
  // that later tests find the config without it.
  icons.set(id.CSGD_WAR, { ...icons.values().next().value!, id: id.CSGD_WAR, openType: 1 });
  onTestFinished(() => void icons.delete(id.CSGD_WAR));
  const game = enterLobby(demo.enter());
  const isLedThere = [true, false].map((is_start) => {
    game.server.push(new m_csm_war_status_toc({ war_type: guandu, is_start, state: CsgdWarPhase.Running }));
    return [MenuDataCenter.instance.isIconOpen(id.CSGD_WAR), SystemAccess.gotoSystemPanel(String(id.CSGD_WAR))];
  });
  expect(isLedThere).toEqual([
    [true, true],
    [false, false],
  ]);
});

test('who comes back to town from the war for the throne finds the icon of the war that has rested meanwhile', async () => {
  // A Saturday at noon, when the war is already running, so its icon is there from the start.
  vi.setSystemTime(new Date(2030, 0, 5, 12));
  const game = demo.enter();
  game.openCity();
  const isShown = () => MenuDataCenter.instance.showIconList.has(id.CSGD_WAR);
  const seen = [isShown()];
  game.raise(ModuleCommand.OPEN_KING_WAR_CITY_DIALOG, null);
  await arrive(game.stage);
  game.stage.wait(1000);
  seen.push(isShown());
  // By the land and the hub of the national war.
  while (!isAtHome()) {
    // Closes one dialog per round. If none were left before home is reached, this call would
    // throw, so the loop can't run on for ever.
    BaseDialog.getTopShowDialog()!.close(Dialog.CLOSE);
    game.stage.wait(1000);
  }
  expect([...seen, isShown()]).toEqual([true, false, true]);
});

/**
 * Months count from 0, so at(26, 0) is midnight at the start of 26 December 2026, a Saturday.
 */
const at = (day: number, hour: number) => new Date(2026, 11, day, hour);

test.for([
  ['before its days', at(24, 12), undefined],
  ['in the night of its first day', at(26, 0), 26],
  ['after it has begun that day', at(26, 21), undefined],
  ['on its Sunday, which belongs to the same week', at(27, 0), 26],
  ['across the end of a month', new Date(2027, 0, 30, 0), 30],
] as const)('a war is announced %s: %s', ([, now, first]) => {
  demo.enter();
  vi.spyOn(DateUtil, 'getNowDate').mockImplementation(() => new Date(now));
  // getDay gives 0 for Sunday, but the week here ends with 7. On Sunday the 27th the first day is
  // then 6 - 7 = -1 days away, the 26th; with 0 it would land in the next week.
  vi.spyOn(DateUtil, 'getWeek').mockReturnValue(now.getDay() || 7);
  expect(announcedPeriod(new WarTypeVO(guandu))?.first.getDate()).toBe(first);
});

test.for([
  ['on its last evening', at(27, 21), 0, 26, 0],
  ['after it', at(28, 0), 0, 2, 5],
  ['to a server that takes part from its second day on', at(24, 12), 3, 26, 1],
  ['to one that is too young for this week', at(24, 12), 4, 2, 8],
] as const)('the poster of a war names days on which players can fight %s', ([, now, untilOpen, first, daysAhead]) => {
  demo.enter();
  vi.spyOn(DateUtil, 'getNowDate').mockImplementation(() => new Date(now));
  vi.spyOn(DateUtil, 'getWeek').mockReturnValue(now.getDay() || 7);
  // comingPeriod subtracts the days since opening again, so untilOpen is what remains. On the
  // 24th, 3 days lead to the 27th, still a day of this war; 4 lead to the 28th, so the period
  // moves on to 2 January.
  const openDays = DataCenter.originalOpenedDay + untilOpen;
  const rule = { openDays } as ConfigManager.cfg_sys_openlv;
  vi.spyOn(ConfigManager.cfg_sys_openlvCache, 'get').mockReturnValue(new Map([[0, rule]]));
  const war = new WarTypeVO(guandu);
  expect(comingPeriod(war).first.getDate()).toBe(first);
  expect(Math.floor(secondsAhead(war) / 86_400)).toBe(daysAhead);
});

test('the poster of a war stays away from a fight that has begun meanwhile, and comes another time', () => {
  const game = enterLobby(demo.enter());
  const { fights } = hooks;
  onTestFinished(() => {
    hooks.fights = fights;
  });
  const announce = () => {
    // Raised before the poster is asked for. During a fight the flag must fall back to false,
    // which leaves room for another time.
    wars().of(guandu).isAnnounced = true;
    PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_CSGD_WAR_ABDIALOG, guandu);
    game.stage.wait(1000);
    return [game.findAll(CsgdWarABDialog).length, wars().of(guandu).isAnnounced];
  };
  hooks.fights = { ...fights, isInFight: true };
  expect(announce()).toEqual([0, false]);
  hooks.fights = fights;
  expect(announce()).toEqual([1, true]);
});

test.for([
  ['before its days', at(24, 1), 2],
  ['on its Sunday', at(27, 21), 0],
  ['in the next week', at(28, 1), 5],
] as const)('a war is so many days ahead %s: %s', ([, now, days]) => {
  demo.enter();
  vi.spyOn(DateUtil, 'getNowDate').mockImplementation(() => new Date(now));
  vi.spyOn(DateUtil, 'getWeek').mockReturnValue(now.getDay() || 7);
  // From 01:00 on the 24th to 01:00 on the 26th are exactly 2 days. On Sunday the first day lies
  // behind, and the result stops at 0.
  expect(Math.round(secondsAhead(new WarTypeVO(guandu)) / 86_400)).toBe(days);
});

test('before the days of a war, nothing counts down to its truce', () => {
  const game = demo.enter();
  const now = at(24, 12);
  vi.spyOn(DateUtil, 'getNowDate').mockImplementation(() => new Date(now));
  vi.spyOn(DateUtil, 'getWeek').mockReturnValue(now.getDay());
  game.raise(ModuleCommand.OPEN_CSGD_WAR_TIME_TIPS_DIALOG);
  expect(game.texts).toContain('活动开始时间：每日01:00');
  game.closeDialogs();
});

test('a truce that begins at half past is counted down to its minute', () => {
  demo.enter();
  const war = new WarTypeVO(guandu);
  vi.spyOn(war, 'war_truce_time', 'get').mockReturnValue('{22,30}');
  const untilTruce = [10, 40].map((minute) => {
    // Seconds, not milliseconds. At 22:10 the truce is 20 minutes off, which gives 1200; at 22:40
    // it has begun, and -2 comes back instead of a negative distance.
    DataCenter.serverTimeSeconds = new Date(2026, 5, 13, 22, minute).getTime() / 1000;
    return wars().restTimeOf(war);
  });
  expect(untilTruce).toEqual([20 * 60, -2]);
});

test('a war whose last day is a Sunday is over on Monday', () => {
  // Replaces just Date, so timers go on as before. 14 June 2026 is a Sunday.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 5, 14, 12) });
  const game = demo.enter();
  const isFought = () => {
    wars().m_csm_war_status_tos(guandu);
    game.stage.wait(200);
    return wars().getIsStart(guandu);
  };
  expect(isFought()).toBe(true);
  vi.setSystemTime(new Date(2026, 5, 15, 12));
  expect(isFought()).toBe(false);
});

test('who may not enter is told why', () => {
  const game = enterLobby(demo.enter());
  // Closes the dialogs after each check, so that the text of one refusal can't satisfy the next.
  const refuses = (text: string) => {
    expect(wars().OpenCsgdWar(states)).toBe(false);
    expect(game.texts.join()).toContain(text);
    game.closeDialogs();
  };
  game.server.push(new m_csm_war_status_toc({ war_type: states, state: CsgdWarPhase.Truce }));
  refuses('六国争霸目前处于休战期，请于01:00-24:00时间段再进入');
  // Links don't lead past the gate either.
  SystemAccess.gotoSystemPanelById(id.CROSSREALM_WAR);
  // Gives a dialog time to open, so that finding none means something.
  game.stage.wait(500);
  expect(game.findAll(CsgdWarSceneDialog)).toEqual([]);
  game.server.push(new m_csm_war_status_toc({ war_type: states, state: CsgdWarPhase.TooFewServers }));
  refuses('由于服务器数量不足');
  DataCenter.instance.mergeTime = 0;
  vi.spyOn(DataCenter, 'myFamilyId', 'get').mockReturnValue(5);
  refuses('您所在的军团不是皇城军团，不能参加六国争霸');
  vi.restoreAllMocks();
  // An end at midnight is written as the close of the day, not as 00:00.
  expect(endsAt('{0,0}')).toBe('24:00');
});
