/*
 * Tests the fights of a team from the start to the result: who may start, who watches, what an
 * attempt costs and what the room looks like afterwards. Most go through the dialogs, while some
 * call the demo world directly to see the turns or strengths that a screen doesn't show. A fight
 * is ended by skipping it or by a pushed result. Where a result has to count as news, longWait
 * comes before it, so that it isn't taken for the answer to a tap.
 */
import { expect, test } from 'vitest';
import { m_fight_start_toc } from '#battle/recordMessages';
import { FinishType } from '#battle/SceneBaseMap';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { teamFights } from '#demo/world/adventures/bossFights';
import { enterTeam, freeOf, hunterOf, memberOf } from '#demo/world/adventures/bossTeams';
import { beginFight } from '#demo/world/campaign/fights';
import { others } from '#demo/world/others';
import { sumOf } from '#demo/world/sides';
import { dialogs } from '#engine/ui/dialogs';
import { FightDialog } from '#modules/campaign/fight/dialog/FightDialog';
import { FightSuccCommon } from '#modules/campaign/fight/dialog/FightSuccCommon';
import { m_fight_start_tos, m_team_boss_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { Attend, Operation } from './CrossTeamDataCenter.ts';
import { found, letOthersAct, members, room, teamBoss } from './crossTeam.fixture.ts';
import { m_team_boss_update_toc } from './crossTeamMessages.ts';
import { CrossBookDialog } from './dialog/CrossBookDialog.ts';
import { CrossTeamItem } from './view/CrossTeamItem.ts';

const demo = useDemoWorld();
/** Long enough for a result to count as news from elsewhere, and not as the answer to the player's last tap. */
const longWait = 20_000;

test('whoever has let a full team begin by itself watches its fight, also if he was inviting others, and is alone after it', () => {
  const game = demo.enter();
  found(game);
  // The dialog for inviting lies over the room when the fight begins by itself, and must not keep
  // the fight from opening.
  game.raise(ModuleCommand.OPEN_CROSSTEAM_INVITE_DIALOG, teamBoss().team!.team_id);
  game.stage.wait(longWait);
  // Enough turns for the others to fill the team and for its fight to begin, without any tap by
  // the player.
  letOthersAct(game, 12);
  expect(game.findAll(FightDialog)).toHaveLength(1);
  GuaJiDataCenter.instance.m_fight_finish_tos(GameConst.MATCH_TYPE_TM_MULTI_BOSS_TEAM, FinishType.Skipped);
  game.stage.wait(1000);
  const results = game.findAll(FightSuccCommon);
  // One result, and a team of one: the player keeps a team, but the others have gone.
  expect([results.length, teamBoss().team!.team_role_list.length]).toEqual([1, 1]);
  results[0].close();
  game.stage.wait(1000);
});

test('a member fights where his leader leads him, and takes the place of a leader who leaves', () => {
  const game = demo.enter();
  game.opensAtOnce = false;
  game.raise(ModuleCommand.OPEN_CROSSTEAM_JOIN_DIALOG, 1);
  game.stage.wait(300);
  game.tap(game.findAll(CrossTeamItem)[0].btnjoin);
  // Two members, the leader and the player. The start button is hidden, as the player only follows
  // here.
  expect([members(game).length, room(game)!.btnstart.visible]).toEqual([2, false]);
  game.stage.wait(longWait);
  letOthersAct(game, 9);
  expect(game.findAll(FightDialog)).toHaveLength(1);
  GuaJiDataCenter.instance.m_fight_finish_tos(GameConst.MATCH_TYPE_TM_MULTI_BOSS_TEAM, FinishType.Skipped);
  game.stage.wait(1000);
  // The first tap closes the victory.
  game.tap(room(game)!.btnstart);
  game.stage.wait(1000);
  // Still two, but the old leader has left and the player has moved up, which gives him the start
  // button.
  expect([members(game).length, room(game)!.btnstart.visible]).toEqual([2, true]);
  // The team still counts as fighting, so the start is refused with the seconds that are left. The
  // pattern takes any number, as it depends on the time passed.
  game.tap(room(game)!.btnstart);
  expect(game.texts.join()).toMatch(/队伍征战战斗中，不能开始战斗（\d+秒）/);
  // The team that he has left has another leader now.
  game.tap(room(game)!.btnexit);
  game.raise(ModuleCommand.OPEN_CROSSTEAM_JOIN_DIALOG, 1);
  // An entry without a name would be a team whose leader is no longer among its members.
  expect(game.findAll(CrossTeamItem).map(({ leaderTxt }) => leaderTxt.text)).not.toContain('');
});

test('nobody leaves his team while it fights: the fight would end without a result', () => {
  const game = demo.enter();
  found(game);
  game.tap(room(game)!.btnstart);
  game.tapOn('确 认');
  game.stage.wait(1500);
  const { team_id } = teamBoss().team!;
  // Sent straight through the data center, past whatever the screen would allow, so that the
  // server's own answer is tested.
  teamBoss().m_team_boss_attend_tos(Attend.Leave, team_id, DataCenter.myRoleID);
  game.stage.wait(300);
  // Same team as before, and still 2 free attempts: the refused leave has neither ended the team
  // nor cost anything.
  expect([teamBoss().team?.team_id, teamBoss().free_times]).toEqual([team_id, 2]);
  GuaJiDataCenter.instance.m_fight_finish_tos(GameConst.MATCH_TYPE_TM_MULTI_BOSS_TEAM, FinishType.Skipped);
  game.stage.wait(1500);
  expect(game.texts).toContain('点击空白处关闭');
  dialogs.clickOutside();
  game.stage.wait(1000);
  // The very same request as during the fight. It works now, which shows that only the running
  // fight stood in its way.
  teamBoss().m_team_boss_attend_tos(Attend.Leave, team_id, DataCenter.myRoleID);
  game.stage.wait(300);
  expect(teamBoss().team).toBeNull();
});

test('a fight that nobody watches ends with its result before whoever waits for it in the room', () => {
  const game = demo.enter();
  found(game);
  game.stage.wait(longWait);
  const { MATCH_TYPE_TM_MULTI_BOSS_TEAM: match_type } = GameConst;
  // Pushes a result without any fight having been shown, and returns how many victory dialogs are
  // open a second later.
  const end = () => {
    game.server.push(new m_team_boss_fight_result_toc({ is_success: true, match_type, boss_id: 1, role_num: 3 }));
    game.stage.wait(1000);
    return game.findAll(FightSuccCommon).length;
  };
  game.raise(ModuleCommand.OPEN_CROSS_BOOK_DIALOG, 1);
  game.stage.wait(longWait);
  // The book lies over the room, so the result is held back.
  expect(end()).toBe(0);
  // The result waits until he is back in the room.
  game.findAll(CrossBookDialog)[0].close();
  game.stage.wait(1000);
  expect(game.findAll(FightSuccCommon)).toHaveLength(1);
  game.findAll(FightSuccCommon)[0].close();
  game.stage.wait(longWait);
  // This time nothing covers the room, and the result opens at once.
  expect(end()).toBe(1);
});

test('whoever starts the fight himself is asked for a token when no free attempt is left', () => {
  const game = demo.enter();
  freeOf(game.player).left = 0;
  teamBoss().m_team_boss_operate_tos(Operation.Info);
  found(game);
  // Counted before the start, so that the cost can be tied to the question that causes it.
  const tokens = teamBoss().goodsCount;
  game.server.answer(m_fight_start_tos, ({ target_id }) => [teamFights.begin(game.player, target_id, [])].flat());
  game.tapOn('开始战斗');
  // The first question: he fights alone.
  game.tapOn('确 认');
  // Agreeing to fight alone costs nothing. Only the second question is about the token, and its
  // answer takes exactly one.
  expect(teamBoss().goodsCount).toBe(tokens);
  game.tapOn('确 认');
  expect([tokens - teamBoss().goodsCount, game.texts.includes('讨伐次数不足')]).toEqual([1, false]);
});

test('whom the boss has beaten is followed by the next lord, against those who are left', () => {
  const game = demo.enter();
  found(game);
  const { team } = hunterOf(game.player).membership!;
  // Puts two strangers into the player's team directly, which makes three without waiting for
  // turns of the others.
  for (const stranger of others.slice(8, 10)) enterTeam(team, memberOf(stranger));
  const { MATCH_TYPE_TM_MULTI_BOSS_TEAM: match_type } = GameConst;
  const fight = (target_id: number) => {
    team.fb_id = target_id;
    return beginFight(game.player, new m_fight_start_tos({ match_type, target_id }));
  };
  // The first lord beats some of them alone.
  const { turns, result } = [5, 6, 7, 8].map(fight).find((one) => one.turns.length > 1)!;
  const names = team.team_role_list.map(({ profile }) => profile.role_name);
  // Lords come up in the order of the team. If the second one wins, two turns are compared with
  // the first two names.
  expect(turns.map(({ left_name }) => left_name)).toEqual(names.slice(0, turns.length));
  expect(result).toBe(1);
  const life = turns.map(({ right_actors }) => right_actors.reduce((sum, { hp }) => sum + hp, 0));
  // What is left of the boss's side must fall from turn to turn, as in 900, 600, 200. Sorting a
  // copy shows that it doesn't rise, and the size of the set rules out two equal values, which
  // would mean a fresh start or a turn without effect.
  expect(life).toEqual([...life].sort((a, b) => b - a));
  expect(new Set(life).size).toBe(life.length);
});

test('beside friends the player fights as much better as his room says', () => {
  const game = demo.enter();
  found(game);
  const { team } = hunterOf(game.player).membership!;
  // Computed anew at each call from the team as it is then, so the same function gives the
  // strength alone and beside friends.
  const strength = () => sumOf(teamFights.own!(game.player, [], []), 'attack');
  const alone = strength();
  for (const friend of others.slice(0, 2)) enterTeam(team, memberOf(friend));
  // The friends were added in the server's world. The client needs this message before its room
  // can name the bonus.
  game.server.push(new m_team_boss_update_toc({ update_type: 1, team_list: [team] }));
  game.tap(room(game)!.btnjiacheng);
  game.stage.wait(300);
  const promised = Number(game.texts.join().match(/攻击加成\+(\d+)%/)?.[1]);
  // Turns the ratio into whole percent: 110 against 100 gives 10, which must equal the number read
  // from the text.
  expect(Math.round(100 * (strength() / alone - 1))).toBe(promised);
});

test('a fight that the server has decided alone can’t be watched again, nor an earlier one in its place', () => {
  const game = demo.enter();
  const { MATCH_TYPE_TM_MULTI_BOSS_TEAM: match_type } = GameConst;
  // Leaves a record of an earlier fight of the same type in the cache, the one that a later result
  // might wrongly offer.
  GuaJiDataCenter.FIGHT_DATA_CACHE.set(match_type, new m_fight_start_toc({ match_type }));
  const canWatch = () => {
    game.server.push(new m_team_boss_fight_result_toc({ is_success: true, match_type, boss_id: 1, role_num: 3 }));
    game.stage.wait(500);
    const dialog = game.findAll(FightSuccCommon)[0];
    const { visible } = dialog.huifang;
    dialog.close();
    return visible;
  };
  // The cached record serves the first result and is used up by it. The second one has no record
  // of its own, so its button must be hidden.
  expect([canWatch(), canWatch()]).toEqual([true, false]);
});
