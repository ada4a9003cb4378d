/*
 * Plays the hub in a demo game: the tests raise the command that opens it, let time pass, tap rows
 * and read what the stage shows. Rows are found by their name, which holds the number of their
 * system. `offersAround` carries the tests about packs: it visits a system, comes back and reports
 * when an offer was made.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { p_kv } from '#core/net/sharedRecords';
import { DateUtil } from '#core/util/DateUtil';
import { GrowDailyMissionDataCenter } from '#modules/campaign/growDailyMission/GrowDailyMissionDataCenter';
import { RechargeDataCenter } from '#modules/shop/recharge/RechargeDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { peaceMs } from '#ui/dialogs/comingUp/whenFree';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { GrowDataCenter } from './GrowDataCenter.ts';
import { GrowItem } from './view/GrowItem.ts';

const demo = useDemoWorld();

const order = () => GrowDataCenter.instance.systems.map(({ sysID }) => sysID);

test('open systems come first, then the ones that open next', () => {
  const game = demo.enter();
  // Level 11 lies just below the 12 that the maze asks for, so the list holds both open and closed
  // systems.
  game.setRole({ level: 11 });
  // The open systems share one rank, and a stable sort leaves them in the order of the data
  // centre's own list; the closed ones follow by level.
  expect(order()).toEqual([
    ...[id.DAILY_COPY, id.TRIAL],
    ...[id.MAZE, id.RANDOM_BOSS, id.CROSS_TEAM, id.TRAINING, id.SIEGELORD, id.CHAOS],
  ]);
  game.raise(ModuleCommand.OPEN_GROW_DIALOG);
  game.stage.wait(500);
  expect(game.texts).toEqual(expect.arrayContaining(['每日挑战，积攒军资', '12级解锁']));
  expect(game.texts).not.toContain('8级解锁');
});

test('a row leads to its system, or says when that opens', () => {
  const game = demo.enter();
  game.setRole({ level: 11 });
  let opened = 0;
  DispatchManager.addEventListener(ModuleCommand.OPEN_TRIAL_DIALOG, null, () => opened++);
  game.raise(ModuleCommand.OPEN_GROW_DIALOG);
  game.stage.wait(500);
  const rowOf = (system: number) => game.findAll(GrowItem).find(({ name }) => name === String(system));
  game.tap(rowOf(id.MAZE));
  // The tap on the closed maze ends in a tip and opens nothing, so the hub is still there for the
  // next tap.
  expect(game.texts).toContain('主公12级解锁平定中原');
  game.tap(rowOf(id.TRIAL));
  expect(opened).toBe(1);
  DispatchManager.removeEventListenerAll(ModuleCommand.OPEN_TRIAL_DIALOG);
});

test('a row shows that something waits in its system', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GROW_DIALOG);
  game.stage.wait(500);
  const isMarked = () =>
    game.findAll(GrowItem).some((row) => row.name === String(id.TRIAL) && row.getChildByName('redPoint')?.visible);
  expect(isMarked()).toBe(false);
  RedPointMgr.ins.SetRedData(id.TRIAL, 0, 1);
  game.stage.wait(100);
  expect(isMarked()).toBe(true);
  RedPointMgr.ins.SetRedData(id.TRIAL, 0, 0);
});

test('the row of the daily copies leads to the kind that calls', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GROW_DIALOG);
  game.stage.wait(500);
  // Only 1004 calls: the other two get `false`, which also clears what they may have held.
  for (const kind of [1001, 1002, 1004]) RedPointMgr.ins.SetRedData(id.DAILY_COPY, kind, kind === 1004);
  game.tap(game.findAll(GrowItem).find(({ name }) => name === String(id.DAILY_COPY)));
  expect(GrowDailyMissionDataCenter.tarTabIndex).toBe(3);
});

test('whatever calls in a row calls from the main tab, too', () => {
  const game = demo.enter();
  const open = GrowDataCenter.instance.systems.flatMap(({ sysID, isOpen }) => (isOpen ? sysID : []));
  const callsAlone = (system: number) => {
    // The marks of the other systems have to go first, or the main tab might light up for one of
    // them.
    for (const panel of open) RedPointMgr.ins.cleanRedData(panel);
    RedPointMgr.ins.SetRedData(system, 1, 1);
    game.stage.wait(1000);
    return RedPointMgr.ins.IsCheckRedPoint(id.MENU_TAB_5);
  };
  expect(open).toContain(id.SIEGELORD);
  // Keeps the systems whose call is lost, so that a failure names them.
  expect(open.filter((system) => !callsAlone(system))).toEqual([]);
});

test('a system opens under the player when its daily hours begin', () => {
  const game = demo.enter();
  game.setRole({ level: 11 });
  const rule = ConfigManager.getSysOpenLvConfig(id.TRIAL)!;
  // The test changes the shared rule in place; this puts it back even if an expectation fails.
  onTestFinished(() => void Object.assign(rule, { open_hour: '' }));
  const clock = (seconds: number) => DateUtil.GetHMS(seconds - DateUtil.getDateStartTime());
  const now = DataCenter.serverTimeSeconds;
  // Opens 5 seconds from now and closes after 600. The first check comes about 1 second in and
  // finds the lock, the second about 8 seconds in and finds it gone.
  rule.open_hour = `${clock(now + 5)}|${clock(now + 600)}`;
  game.raise(ModuleCommand.OPEN_GROW_DIALOG);
  game.stage.wait(1000);
  const isLocked = () => game.findAll(GrowItem).find(({ name }) => name === String(id.TRIAL))!.lock.visible;
  expect(isLocked()).toBe(true);
  game.stage.wait(7000);
  expect(isLocked()).toBe(false);
});

/** Visits a system by its row, and returns whether its pack is offered over it, and when the player is back. */
function offersAround(game: DemoGame, system: number, onTheWay?: () => void): boolean[] {
  const offers = vi.fn();
  DispatchManager.addEventListener(ModuleCommand.OPEN_CONTINUE_PAY_DIALOG, null, offers);
  onTestFinished(() => DispatchManager.removeEventListenerAll(ModuleCommand.OPEN_CONTINUE_PAY_DIALOG));
  game.raise(ModuleCommand.OPEN_GROW_DIALOG);
  game.stage.wait(500);
  game.tap(game.findAll(GrowItem).find(({ name }) => name === String(system)));
  game.stage.wait(6000);
  const seen = [offers.mock.calls.length > 0];
  onTheWay?.();
  game.closeDialogs();
  game.stage.wait(6000);
  // The count runs on from the first look, so an offer made over the system would make both values
  // true.
  return [...seen, offers.mock.calls.length > 0];
}

test.for([true, false])(
  'a pack for the trial is offered to beginners who are back from it, if payments show: %s',
  (isShown) => {
    const game = demo.enter();
    vi.spyOn(GlobalConfig, 'showRecharge', 'get').mockReturnValue(isShown);
    vi.spyOn(RechargeDataCenter.instance, 'getContinuePayInfoById').mockReturnValue(new p_kv());
    game.setRole({ vip_level: 0 });
    // The first value is false in both cases, as the offer waits until the player is back.
    expect(offersAround(game, id.TRIAL)).toEqual([false, isShown]);
    // Whoever comes back is left in peace for the rest of the day.
    game.stage.wait(peaceMs);
    expect(offersAround(game, id.TRIAL)).toEqual([false, false]);
  },
);

test('whoever has bought the pack on the way isn’t offered another one', () => {
  const game = demo.enter();
  const pack = new p_kv();
  vi.spyOn(RechargeDataCenter.instance, 'getContinuePayInfoById').mockReturnValue(pack);
  game.setRole({ vip_level: 0 });
  // The spy hands out this same object each time, so the check after the return reads 1 instead of
  // 0 and holds the offer back.
  expect(offersAround(game, id.TRIAL, () => Object.assign(pack, { val: 1 }))).toEqual([false, false]);
});
