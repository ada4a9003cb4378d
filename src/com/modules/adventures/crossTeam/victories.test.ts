/*
 * Plays the boss-team screens in a demo game whose server answers and pushes what a test tells it
 * to. The tests enter through the shared `demo`, cause a change by a tap, a raised command, a won
 * fight or a pushed message, and then look at the requests sent, the texts shown or the data held.
 * Waits on the stage stand between a step and its check where an answer or a dialog needs time.
 * `win` settles a fight in the demo world and returns the resulting messages, which reach the
 * client only when a test pushes them.
 */
import { expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { WelfareConst } from '#core/constants/WelfareConst';
import { win } from '#demo/world/adventures/bossFights';
import { hunterOf } from '#demo/world/adventures/bossTeams';
import { engine } from '#engine/Engine';
import { Dialog } from '#engine/ui/Dialog';
import { DataCenter } from '#modules/start/login/DataCenter';
import { m_simp_mission_update_toc } from '#modules/start/mission/missionMessages';
import { useDemoWorld } from '#test/demoGame';
import { Operation } from './CrossTeamDataCenter.ts';
import { found, teamBoss } from './crossTeam.fixture.ts';
import {
  m_team_boss_activity_toc,
  m_team_boss_activity_tos,
  m_team_boss_look_lineup_toc,
  m_team_boss_operate_tos,
} from './crossTeamMessages.ts';
import { CrossFirstPassDialog } from './dialog/CrossFirstPassDialog.ts';
import { CrossTeamDialog } from './dialog/CrossTeamDialog.ts';
import { BossReward, FirstPassRewards } from './FirstPassRewards.ts';
import { WelfareCrossTeamView } from './view/WelfareCrossTeamView.ts';

const demo = useDemoWorld();

test('a reward for everybody is asked for once, also while the page still learns how all stands', () => {
  const game = demo.enter();
  const { instance: rewards } = FirstPassRewards;
  rewards.m_team_boss_activity_tos(BossReward.Info, 0);
  game.stage.wait(100);
  // Spreading keeps the list as it stands before the claim, so that it can be pushed again below
  // as old news.
  const boss_list = [...rewards.bossinfo.values()];
  // With an empty answer the claim stays unconfirmed, and the page has to remember by itself that
  // it has asked.
  game.server.answer(m_team_boss_activity_tos, () => []);
  game.raise(ModuleCommand.OPEN_WELFARE_DIALOG, { child_id: WelfareConst.CROSS_TEAM });
  const [page] = game.findAll(WelfareCrossTeamView);
  game.tap(page.btnShared);
  // As it was before the claim.
  game.server.push(new m_team_boss_activity_toc({ op_type: BossReward.Info, boss_list }));
  game.tap(page.btnShared);
  const asked = game.server.sent(m_team_boss_activity_tos);
  // Requests of this type also carry other operations, such as `Info`, so only those for the
  // shared reward are counted: two taps, one request.
  expect(asked.filter(({ op_type }) => op_type === BossReward.Shared)).toHaveLength(1);
});

test('whoever goes from the rewards to the bosses finds his way back to them', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WELFARE_DIALOG, { child_id: WelfareConst.CROSS_TEAM });
  game.tapOn('孟获');
  game.tapOn('前往讨伐');
  game.stage.wait(500);
  game.findAll(CrossTeamDialog)[0].close(Dialog.CLOSE);
  game.stage.wait(500);
  // Exactly one page: none would mean that the way back is lost, two that it was opened twice.
  expect(game.findAll(WelfareCrossTeamView)).toHaveLength(1);
});

test('a victory for others counts among the player’s achievements', () => {
  const game = demo.enter();
  found(game);
  const team = hunterOf(game.player).membership!.team;
  // Set before the fight is won, so that this victory is one in which a member only helps.
  team.team_role_list[0].assist_status = 1;
  const news = win(game.player, team).filter((one) => one instanceof m_simp_mission_update_toc);
  // The ids of the updated missions are looked up among the achievements. An id without an entry
  // there makes the test fail by throwing.
  const names = news.map(({ mission }) => ConfigManager.cfg_achievementCache.get(mission.id)!.event_name);
  expect(names).toContain('组队讨伐助战1次');
});

test('whose team beats a boss before everybody else has a reward for the whole server', () => {
  const game = demo.enter();
  found(game);
  const { team } = hunterOf(game.player).membership!;
  // Turns the team to boss 6, the key under which both maps are read below.
  team.fb_id = 6;
  const { instance: rewards } = FirstPassRewards;
  rewards.m_team_boss_activity_tos(BossReward.Info, 0);
  game.stage.wait(300);
  // A function, because the state has to be read afresh after the victory, not kept from before
  // it.
  const sharedState = () => rewards.bossinfo.get(6)!.global_status;
  const before = sharedState();
  game.server.push(...win(game.player, team));
  game.stage.wait(300);
  // Comparing both states shows that the victory made the change from 0 to 1, not something
  // earlier.
  expect([before, sharedState()]).toEqual([0, 1]);
  // The player's team is listed at once.
  expect(teamBoss().firstpassinfo?.get(6)?.order_list).toContain(DataCenter.myRoleID);
});

test('what yesterday’s victories have brought isn’t today’s', () => {
  const game = demo.enter();
  found(game);
  win(game.player, teamBoss().team!);
  // Dialogs are closed before and after, so that the texts come from this request and not from an
  // earlier opening.
  const shown = () => {
    game.closeDialogs();
    engine.pointer.replaceClick(() => teamBoss().m_team_boss_operate_tos(Operation.Gains));
    game.stage.wait(300);
    const isNothing = game.texts.includes('今日还没有组队讨伐');
    game.closeDialogs();
    return isNothing;
  };
  // Without this check the second one would prove little: the notice has to be absent on the day
  // of the victory itself.
  expect(shown()).toBe(false);
  game.nextDay();
  expect(shown()).toBe(true);
});

test('the book names the first team to beat a boss also when the answer comes late', () => {
  const game = demo.enter();
  const open = () => game.raise(ModuleCommand.OPEN_CROSS_BOOK_DIALOG, 1);
  open();
  // The teams known now serve later as the late answer. Bosses that nobody has beaten can stand in
  // the map as null and are left out.
  const lineup_list = [...teamBoss().firstpassinfo!.values()].filter((team) => team !== null);
  const { texts: known } = game;
  game.closeDialogs();
  // Null means that the answer hasn't come yet, unlike a map without the boss, which means that
  // nobody has beaten it.
  teamBoss().firstpassinfo = null;
  game.server.answer(m_team_boss_operate_tos, () => []);
  open();
  // While waiting, the book may show neither the known victors nor the claim that there are none.
  expect(game.texts).not.toEqual(known);
  expect(game.texts).not.toContain('本服暂无队伍通关');
  game.server.push(new m_team_boss_look_lineup_toc({ lineup_list }));
  game.stage.wait(100);
  expect(game.texts).toEqual(known);
});

test('whoever looks at the first victors over a boss stays with them as others become known', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CROSSTEAM_DIALOG);
  const [first, second] = [...teamBoss().firstpassinfo!.values()].filter((team) => team !== null);
  // Only the second team is known at first, so that the first one arrives as news while the dialog
  // is open.
  teamBoss().firstpassinfo = new Map([[second.fb_id, second]]);
  game.raise(ModuleCommand.OPEN_CROSS_FIRST_PASS_DIALOG, second.fb_id);
  const { nameTxt } = game.findAll(CrossFirstPassDialog)[0];
  const { text: name } = nameTxt;
  game.server.push(new m_team_boss_look_lineup_toc({ lineup_list: [first] }));
  game.stage.wait(100);
  expect(nameTxt.text).toBe(name);
});
