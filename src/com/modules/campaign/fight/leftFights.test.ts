/*
 * Follows fights that the player leaves, goes back to or covers with other screens, and checks
 * what stays visible, what the server is told and when the result appears. TO_AUTO_FIGHT is the
 * usual way out of a fight here, and the go function of startFight the way back. Many tests depend
 * on timing: they set a server delay and then act before the delayed answer can arrive. In the
 * finish messages, operate_type is 0 where the player watches the end and 1 where the fight ends
 * without him.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { m_fight_start_toc } from '#battle/recordMessages';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { hooks } from '#core/hooks';
import { others } from '#demo/world/others';
import { engine } from '#engine/Engine';
import { dialogs } from '#engine/ui/dialogs';
import { copyOf } from '#test/fakes/changedMessages';
import { arrive } from '#test/fakes/fakeContent';
import { openDialogs } from '#test/screens/openPages';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { FightDataCenter } from './FightDataCenter.ts';
import { FightKeeper } from './FightKeeper.ts';
import { m_fight_finish_toc, m_fight_finish_tos } from './fightMessages.ts';
import { letFightsEnd, minute, result, second, useFights } from './fights.fixture.ts';

const { enter, startFight } = useFights();

test('whoever leaves a fight sees its fighters until something else is there, but not for long', () => {
  const { game, scene } = startFight();
  const fighters = scene.allRole.size;
  game.raise(ModuleCommand.TO_AUTO_FIGHT);
  game.stage.wait(second);
  // The count from before leaving has to be above 0, or an empty scene would pass as unchanged.
  expect([fighters > 0, scene.allRole.size]).toEqual([true, fighters]);
  game.stage.wait(3 * second);
  expect(scene.allRole.size).toBe(0);
});

// The second entry becomes the _visible_ flag of the dialog, so that both kinds of covering screen
// take the same course.
test.for([
  ['a screen', false],
  ['a screen that has put others out of sight', true],
] as const)('a duel can be seen where %s has covered the stage, and it comes back after it', async ([, isAlone]) => {
  const { game, stage } = enter();
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  (dialogs.getChildByName('FriendDialog') as BaseDialog)._visible_ = isAlone;
  await arrive(game.stage);
  game.stage.wait(second);
  // Makes sure that the dialog really covers the stage; otherwise the check during the duel would
  // prove nothing.
  expect(stage.visible).toBe(false);
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_CONTEST, others[0].role_id);
  game.stage.wait(5 * second);
  // This label belongs to the friend dialog, so its absence shows that the dialog is out of sight,
  // and its return below that it is back.
  expect([stage.visible, game.texts.includes('一键领赠')]).toEqual([true, false]);
  game.raise(ModuleCommand.CLOSE_FIGHT_DIALOG);
  game.stage.wait(second);
  expect(game.texts).toContain('一键领赠');
});

test('whoever leaves a duel as soon as it has begun finds the screen from which he came', async () => {
  const { game } = enter();
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  await arrive(game.stage);
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_CONTEST, others[0].role_id);
  // After 300 ms the duel has only just begun, whereas the test above leaves it after 5 seconds.
  game.stage.wait(300);
  game.raise(ModuleCommand.CLOSE_FIGHT_DIALOG);
  game.stage.wait(second);
  expect(game.texts).toContain('一键领赠');
});

test('what a screen has covered can be seen when that closes while a fight has the whole stage', async () => {
  const { game, stage } = enter();
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  await arrive(game.stage);
  game.stage.wait(second);
  // Stands for a fight that takes the whole stage. Closing the dialog meanwhile must not show the
  // stage yet; that has to wait until the interface is no longer hidden.
  game.raise(ModuleCommand.HIDE_ALL_UI, true);
  game.raise(ModuleCommand.CLOSE_FRIEND_DIALOG);
  expect(stage.visible).toBe(false);
  game.raise(ModuleCommand.HIDE_ALL_UI, false);
  expect(stage.visible).toBe(true);
});

test('a fight that was left goes on, and can be gone back to', () => {
  const { game, go, ends, round } = startFight();
  game.raise(ModuleCommand.TO_AUTO_FIGHT);
  // Away from the fight there is no round to read, which gives NaN.
  expect(round()).toBeNaN();
  game.stage.wait(20 * second);
  go();
  game.stage.wait(second);
  // The fight has moved on during the 20 seconds of absence: it neither starts again at round 1
  // nor has it ended.
  expect(round()).toBe(2);
  game.stage.wait(2 * minute);
  expect(ends()).toMatchObject([{ finish_type: 1, operate_type: 0 }]);
});

test('one whose end the server has not heard of yet still shows its fighters', () => {
  const { game, scene, go, ends } = startFight();
  game.server.answer(m_fight_finish_tos, () => []);
  game.stage.wait(2 * minute);
  // The end may have been sent more than once by now, so the check below compares with this count
  // and not with a fixed number.
  const asked = ends().length;
  game.raise(ModuleCommand.TO_AUTO_FIGHT);
  go();
  game.stage.wait(10 * second);
  expect(scene.findRole(1)).not.toBeNull();
  expect(ends().length).toBeGreaterThan(asked);
});

test.for([
  ['that was left', true],
  ['on the stage', false],
] as const)('a fight %s goes on while the player watches a replay of its kind', ([, isLeft]) => {
  const matchType = GameConst.MATCH_TYPE_MAIN_BATTLE;
  const { game, ends } = startFight(matchType, 7);
  if (isLeft) game.raise(ModuleCommand.TO_AUTO_FIGHT);
  // The replay is made from a copy, as setting replay_type on the cached record would mark the
  // fight itself as a replay.
  game.answer(Object.assign(copyOf(FightKeeper.FIGHT_DATA_CACHE.get(matchType)!), { replay_type: 1 }));
  game.stage.wait(5 * second);
  // This leaves the replay. The fight behind it then ends unwatched in both cases, hence
  // operate_type 1 below.
  game.raise(ModuleCommand.TO_AUTO_FIGHT);
  letFightsEnd(game);
  expect(ends()).toMatchObject([{ match_type: matchType, operate_type: 1 }]);
  expect(game.texts).toEqual(expect.arrayContaining([result, '统 计', '回 放']));
});

test.for([
  ['leads the player back to the war', false],
  ['doesn’t call back whoever has left it, though that is told late', true],
] as const)('the end of a duel in a war %s', ([, isLeft]) => {
  const { game } = enter();
  const { MATCH_TYPE_WAR: match_type, MATCH_TYPE_CONTEST } = GameConst;
  // The duel is requested as a contest, and its start message is changed on the way to the client,
  // which therefore takes it for one of a war. The answer to its end has to carry the same match
  // type.
  game.server.change = (message) =>
    message instanceof m_fight_start_toc ? Object.assign(message, { match_type }) : message;
  game.server.answer(m_fight_finish_tos, () => new m_fight_finish_toc({ match_type, finish_type: 1 }));
  const goToWar = vi.fn();
  DispatchManager.addEventListener(ModuleCommand.WAR_RETURN_FIGHT, game, goToWar);
  onTestFinished(() => DispatchManager.removeEventListener(ModuleCommand.WAR_RETURN_FIGHT, game, goToWar));
  FightDataCenter.instance.m_fight_start_tos(MATCH_TYPE_CONTEST, others[0].role_id, { isLineUp: false });
  game.stage.wait(second);
  game.server.delayMs = 700;
  // Steps of 100 ms notice the end soon after it was sent. With an answer that takes 700 ms, this
  // leaves time to go away before it arrives; a single long wait would miss that gap.
  for (let passed = 0; passed < 2 * minute && game.server.sent(m_fight_finish_tos).length === 0; passed += 100) {
    game.stage.wait(100);
  }
  if (isLeft) game.raise(ModuleCommand.TO_AUTO_FIGHT);
  // Longer than the delay of 700 ms, so the answer has arrived in both cases.
  game.stage.wait(second);
  expect(goToWar).toHaveBeenCalledTimes(isLeft ? 0 : 1);
});

test('one that nobody goes back to ends by itself, with its result', () => {
  const { game, ends } = startFight();
  game.raise(ModuleCommand.TO_AUTO_FIGHT);
  letFightsEnd(game);
  expect(ends()).toMatchObject([{ finish_type: 1, operate_type: 1 }]);
  expect(game.texts).toContain(result);
});

test('whoever taps on elsewhere as his fight ends sees its result when he has paused', () => {
  const { game } = startFight(GameConst.MATCH_TYPE_MAIN_BATTLE, 7);
  game.raise(ModuleCommand.TO_AUTO_FIGHT);
  // One tap in each second for two minutes: the player never pauses, and the result has to stay
  // away even though the fight is over by the end.
  for (let passed = 0; passed < 2 * minute; passed += second) {
    game.stage.tapAt(5, 5);
    game.stage.wait(second);
    // Asks for the check of the fights directly, so that the result is held back by the taps and
    // not by a check that hasn't run yet.
    hooks.fights.checkMultiFight();
    expect(game.texts).not.toContain(result);
  }
  game.stage.wait(3 * second);
  expect(game.texts).toContain(result);
});

test('whoever reads a page as his fight ends hears of it, and of what it has brought, after that', () => {
  const { game } = startFight(GameConst.MATCH_TYPE_MAIN_BATTLE, 7);
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  letFightsEnd(game);
  // The last open dialog is the topmost, so the result has not pushed itself over the page.
  expect(openDialogs().at(-1)?.name).toBe('FriendDialog');
  dialogs.getChildByName('FriendDialog')!.destroy();
  game.stage.wait(2 * second);
  expect(game.texts).toEqual(expect.arrayContaining(['获得奖励', result]));
});

test('whoever opens a page just before the server ends his fight finds its result when he closes that', () => {
  const { game } = startFight(GameConst.MATCH_TYPE_MAIN_BATTLE, 7);
  game.stage.wait(5 * second);
  // The page opens before the answer comes.
  game.server.delayMs = 1000;
  game.tapOn('跳 过');
  engine.pointer.replaceClick(() => game.raise(ModuleCommand.OPEN_FRIEND_DIALOG));
  // Three seconds outlast the delay of one second: the server has ended the fight while the page
  // is open.
  game.stage.wait(3 * second);
  expect(openDialogs().at(-1)?.name).toBe('FriendDialog');
  dialogs.getChildByName('FriendDialog')!.destroy();
  game.stage.wait(3 * second);
  expect(game.texts).toEqual(expect.arrayContaining(['获得奖励', result]));
});
