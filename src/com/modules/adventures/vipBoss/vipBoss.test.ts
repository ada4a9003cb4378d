/*
 * Plays the boss screens against a demo server and checks what the player sees, what is asked of
 * the server and which boss is remembered as the last one fought. Most tests enter the game, open
 * a screen by its event and change the boss's state with `tell`. They cover the warning before the
 * fight, the change of day, the last day, the way back from other screens and the VIP level.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { LayerManager } from '#core/LayerManager';
import { p_pre_fight_event } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { openAfterFight } from '#core/wayBack';
import { vipBossFights } from '#demo/world/adventures/vipBoss';
import type { Battle } from '#demo/world/campaign/battle';
import { Dialog } from '#engine/ui/Dialog';
import { m_fight_start_tos } from '#modules/campaign/fight/fightMessages';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { VipBossDialog } from './dialog/VipBossDialog.ts';
import { VipBossFightTipDialog } from './dialog/VipBossFightTipDialog.ts';
import { VipBossDataCenter } from './VipBossDataCenter.ts';
import { m_vip_boss_info_toc, m_vip_boss_info_tos } from './vipBossMessages.ts';

const demo = useDemoWorld();
const vipBoss = () => VipBossDataCenter.instance;

/**
 * Lays the changes over the stored state of boss 1, so fields that aren't named keep their values,
 * and pushes the result as if the server had sent it. The wait lets the message arrive and the
 * screens follow.
 */
function tell(game: DemoGame, changes: Partial<m_vip_boss_info_toc>): void {
  game.server.push(new m_vip_boss_info_toc({ ...vipBoss().getInfo(1), ...changes }));
  game.stage.wait(100);
}

test('whom nothing has weakened is fought after a warning only', () => {
  const game = demo.enter();
  // The request to start is answered with no messages, so no battle covers the screens;
  // `currVipBossType` shows that `fight` was reached.
  game.server.answer(m_fight_start_tos, () => []);
  game.raise(ModuleCommand.OPEN_VIP_BOSS_DIALOG, 1);
  // Two tasks with the same progress but different goals. With 0 neither is done; with 1 the first
  // stands at 1 of 1 and the second at 1 of 5, which shows that one finished task is enough.
  const events = (done: number) =>
    [1, 5].map((max_progress) => new p_pre_fight_event({ progress: done, max_progress }));
  tell(game, { event_list: events(0) });
  game.tapOn('挑 战');
  expect(game.findAll(VipBossFightTipDialog)).toHaveLength(1);
  expect(game.texts).toContain('首领尚未被削弱，是否继续挑战？');
  tell(game, { event_list: events(1) });
  expect(game.texts).toContain('首领已被削弱，是否继续挑战？');
  game.tapOn('返 回');
  // The same button now leads past the warning, as a task is done.
  game.tapOn('挑 战');
  expect([game.findAll(VipBossFightTipDialog), vipBoss().currVipBossType]).toEqual([[], 1]);
});

test('whom nothing weakens is fought at once', () => {
  const game = demo.enter();
  game.server.answer(m_fight_start_tos, () => []);
  game.raise(ModuleCommand.OPEN_VIP_BOSS_DIALOG, 1);
  // An empty list counts as prepared: there is nothing to do beforehand, so no warning may appear.
  tell(game, { event_list: [] });
  expect(game.texts).toContain('无需准备，可直接挑战');
  game.tapOn('挑 战');
  expect([game.findAll(VipBossFightTipDialog), vipBoss().currVipBossType]).toEqual([[], 1]);
});

test('whoever has beaten him can fight again on the next day, also from the idle screen', () => {
  const game = demo.enter();
  tell(game, { is_pass: true });
  // The controller answers this event by asking for both bosses; the stored `is_pass` changes only
  // through the server's reply.
  game.raise(ModuleCommand.CHANGE_DAY);
  expect(VipBossDataCenter.instance.getInfo(1)?.is_pass).toBe(false);
});

test('whoever beats him in a fight that goes on over midnight can fight the next day’s, too', () => {
  const game = demo.enter();
  // The order matters: the fight begins on the old day and its result is pushed on the new one,
  // where it mustn't mark the new boss as beaten.
  vipBossFights.begin(game.player, 0, [1]);
  game.nextDay();
  game.server.push(...vipBossFights.end(game.player, 0, { isWon: true } as Battle, [1], true));
  expect(vipBoss().getInfo(1)?.is_pass).toBe(false);
  game.stage.wait(500);
});

test('whoever is online as a boss’s first day begins hears of him', () => {
  // Replaces each boss state on its way to the client by a blank one, so that no boss is on offer
  // at first.
  const game = demo.enter((message) => (message instanceof m_vip_boss_info_toc ? new m_vip_boss_info_toc() : message));
  // Drops what was asked at login, so that only the requests caused by the new day are counted.
  game.server.requests.length = 0;
  game.raise(ModuleCommand.CHANGE_DAY);
  const asked = game.server.sent(m_vip_boss_info_tos);
  expect(asked.map(({ type }) => type)).toEqual([1, 2]);
});

test('he comes back to those who play for longer than he stays', () => {
  const game = demo.enter();
  const now = Date.now();
  // Moves the clock ten days on (86,400,000 ms are one day).
  vi.setSystemTime(now + 10 * 86_400_000);
  game.raise(ModuleCommand.CHANGE_DAY);
  expect(vipBoss().checkHasConfig(1)).toBe(true);
});

test('his screens go as his last day ends', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_VIP_BOSS_DIALOG, 1);
  game.raise(ModuleCommand.OPEN_VIP_BOSS_FIGHT_TIP_DIALOG, 1);
  const open = () => game.findAll(VipBossDialog).length + game.findAll(VipBossFightTipDialog).length;
  expect(open()).toBe(2);
  tell(game, { remain_days: 0 });
  expect(open()).toBe(0);
});

test.each([
  ['boss', ModuleCommand.OPEN_VIP_BOSS_DIALOG],
  ['warning', ModuleCommand.OPEN_VIP_BOSS_FIGHT_TIP_DIALOG],
])('what weakens him is asked for again when the player comes back from doing it to the %s', (_, screen) => {
  const game = demo.enter();
  game.raise(screen, 1);
  const asked = () => game.server.sent(m_vip_boss_info_tos).length;
  // Counted after opening, because the boss dialog already asks once in `onOpen`.
  const before = asked();
  game.tapOn('前往');
  // Leaving for the task asks nothing yet; the request belongs to the return.
  expect(asked()).toBe(before);
  BaseDialog.getTopShowDialog()!.close();
  game.stage.wait(500);
  expect(asked()).toBeGreaterThan(before);
});

test('after fights for what weakens him, the way back leads to him', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_VIP_BOSS_DIALOG, 1);
  game.tapOn('前往');
  LayerManager.clearScreens(GameConst.MATCH_TYPE_CLIMB_TOWER);
  openAfterFight(GameConst.MATCH_TYPE_CLIMB_TOWER, () => game.raise(ModuleCommand.OPEN_TRIAL_DIALOG));
  // The trials come first after the fight; the boss's dialog reopens only when they are closed.
  expect(game.findAll(VipBossDialog)).toEqual([]);
  BaseDialog.getTopShowDialog()!.close(Dialog.CLOSE);
  game.stage.wait(500);
  expect(game.findAll(VipBossDialog)[0]?.nameTxt.text).toBe('袁绍');
});

test('he is offered for some days, to players of his VIP level', () => {
  const game = demo.enter();
  const isOffered = () => vipBoss().checkHasConfig(1);
  expect(isOffered()).toBe(true);
  tell(game, { remain_days: 0 });
  expect(isOffered()).toBe(false);
  // Offers him again, so that the VIP level alone is to blame for the next refusal.
  tell(game, { remain_days: 1 });
  game.setRole({ vip_level: 2 });
  expect(isOffered()).toBe(false);
});

test.each([
  [PanelEventConstants.VIP_BOSS_7, '袁绍'],
  [PanelEventConstants.VIP_BOSS_10, '董卓'],
])('the panel link %i leads to %s', (panel, name) => {
  const game = demo.enter();
  SystemAccess.gotoSystemPanelById(panel);
  game.stage.wait(300);
  expect(game.findAll(VipBossDialog)[0]?.nameTxt.text).toBe(name);
});

test('whoever has too low a VIP level for him learns so before he prepares a fight', () => {
  const game = demo.enter();
  game.setRole({ vip_level: 0 });
  game.raise(ModuleCommand.OPEN_VIP_BOSS_DIALOG, 2);
  game.tapOn('挑 战');
  expect(game.texts.join()).toMatch(/提升至VIP\d+级/);
  expect(game.findAll(VipBossFightTipDialog)).toEqual([]);
});

test('whoever is led back to a fight against the other boss returns from it to where that one began', () => {
  demo.enter();
  vipBoss().currVipBossType = 1;
  // Pretends that there is a fight to go back to, so `fight(2)` returns before it stores the new
  // kind.
  const goBack = vi.spyOn(LayerManager, 'rebackFight').mockReturnValue(true);
  onTestFinished(() => goBack.mockRestore());
  vipBoss().fight(2);
  expect(vipBoss().currVipBossType).toBe(1);
});
