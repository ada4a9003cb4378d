import { expect, test, vi } from 'vitest';
import { m_fight_start_toc } from '#battle/recordMessages';
import { FinishType } from '#battle/SceneBaseMap';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { WelfareConst } from '#core/constants/WelfareConst';
import { type p_hero_profile, p_kv } from '#core/net/sharedRecords';
import { screenInFront } from '#core/sight';
import { teamFights, win } from '#demo/world/adventures/bossFights';
import { enterTeam, freeOf, hunterOf, memberOf, roomOf } from '#demo/world/adventures/bossTeams';
import { crossTeam } from '#demo/world/adventures/crossTeam';
import { beginFight } from '#demo/world/campaign/fights';
import { others } from '#demo/world/others';
import { refusal } from '#demo/world/refusal';
import { roleOf } from '#demo/world/role';
import { sumOf } from '#demo/world/sides';
import { engine } from '#engine/Engine';
import type { Box } from '#engine/ui/Box';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { Label } from '#engine/ui/Label';
import { FightDialog } from '#modules/campaign/fight/dialog/FightDialog';
import { FightSuccCommon } from '#modules/campaign/fight/dialog/FightSuccCommon';
import { m_fight_start_tos, m_team_boss_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroHeadItem } from '#modules/heroes/hero/HeroHeadItem';
import { m_chat_channel_toc } from '#modules/people/chat/chatMessages';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { m_simp_mission_update_toc } from '#modules/start/mission/missionMessages';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { visibleIn } from '#test/screens/visible';
import { HtmlLinkHandler } from '#ui/controls/HtmlLinkHandler';
import { Attend, CrossTeamDataCenter, JoinLimit, Operation } from './CrossTeamDataCenter.ts';
import {
  m_team_boss_activity_toc,
  m_team_boss_activity_tos,
  m_team_boss_attend_tos,
  m_team_boss_create_team_tos,
  m_team_boss_info_toc,
  m_team_boss_look_lineup_toc,
  m_team_boss_look_teams_toc,
  m_team_boss_operate_tos,
  m_team_boss_update_status_toc,
  m_team_boss_update_toc,
  p_fb_team,
  p_team_status,
} from './crossTeamMessages.ts';
import { CrossBookDialog } from './dialog/CrossBookDialog.ts';
import { CrossFirstPassDialog } from './dialog/CrossFirstPassDialog.ts';
import { CrossTeamCreateTeamDialog } from './dialog/CrossTeamCreateTeamDialog.ts';
import { CrossTeamDialog } from './dialog/CrossTeamDialog.ts';
import { CrossTeamDifficultyDialog } from './dialog/CrossTeamDifficultyDialog.ts';
import { CrossTeamInviteDialog } from './dialog/CrossTeamInviteDialog.ts';
import { CrossTeamJoinTeamDialog } from './dialog/CrossTeamJoinTeamDialog.ts';
import { guardsOf } from './dialog/CrossTeamUnlockDialog.ts';
import { BossReward, FirstPassRewards } from './FirstPassRewards.ts';
import { CrossPlayerItem } from './view/CrossPlayerItem.ts';
import { CrossTeamItem } from './view/CrossTeamItem.ts';
import { TeamMemberView } from './view/TeamMemberView.ts';
import { WelfareCrossTeamView } from './view/WelfareCrossTeamView.ts';

const demo = useDemoWorld();
/** Long enough for a result to count as news from elsewhere, and not as the answer to the player's last tap. */
const longWait = 20_000;
const teamBoss = () => CrossTeamDataCenter.instance;

/** Gives the other players of the demo world so many turns. */
function letOthersAct(game: DemoGame, looks: number): void {
  for (let look = 0; look < looks; look++) {
    game.hearOf(crossTeam);
    game.stage.wait(200);
  }
}

const room = (game: DemoGame) => game.findAll(CrossTeamCreateTeamDialog)[0];
const members = (game: DemoGame) =>
  game
    .findAll(TeamMemberView)
    .filter(({ memberBox }) => memberBox.visible)
    .map(({ rolenamelabel }) => rolenamelabel.text.split('[S')[0]);

function found(game: DemoGame): void {
  game.raise(ModuleCommand.OPEN_CROSSTEAM_DIALOG);
  game.stage.wait(300);
  game.tapOn('创建队伍');
  game.tapOn('创建队伍');
  game.stage.wait(300);
}

test('a room fills, its order changes, its fight is won, and the first victory has a reward', () => {
  const game = demo.enter();
  found(game);
  expect(members(game)).toEqual([DataCenter.myRoleName]);
  game.tapOn('自动开始');
  letOthersAct(game, 7);
  expect(members(game)).toHaveLength(3);

  const [first, second] = members(game);
  game.tap(game.findAll(TeamMemberView)[0].btnr);
  game.tapOn('中战');
  expect(members(game).slice(0, 2)).toEqual([second, first]);

  const { free_times } = teamBoss();
  game.tapOn('自动开始');
  game.tapOn('确 认');
  letOthersAct(game, 5);
  game.stage.wait(1500);
  expect([teamBoss().free_times, teamBoss().getRewardCount()]).toEqual([free_times - 1, 2]);
  game.closeDialogs();

  game.raise(ModuleCommand.OPEN_CROSS_BOOK_DIALOG, 1);
  game.stage.wait(300);
  game.tapOn('领 奖');
  expect([game.findAll(CrossBookDialog).length, teamBoss().getRewardCount()]).toEqual([1, 1]);
});

test('whoever has let a full team begin by itself watches its fight, also if he was inviting others, and is alone after it', () => {
  const game = demo.enter();
  found(game);
  game.raise(ModuleCommand.OPEN_CROSSTEAM_INVITE_DIALOG, teamBoss().team!.team_id);
  game.stage.wait(longWait);
  letOthersAct(game, 12);
  expect(game.findAll(FightDialog)).toHaveLength(1);
  GuaJiDataCenter.instance.m_fight_finish_tos(GameConst.MATCH_TYPE_TM_MULTI_BOSS_TEAM, FinishType.Skipped);
  game.stage.wait(1000);
  const results = game.findAll(FightSuccCommon);
  expect([results.length, teamBoss().team!.team_role_list.length]).toEqual([1, 1]);
  results[0].close();
  game.stage.wait(1000);
});

test('whoever taps on before the answer founds one team', () => {
  const game = demo.enter();
  game.server.delayMs = 700;
  game.raise(ModuleCommand.OPEN_CROSSTEAM_DIFFICULTY_DIALOG, { boss_id: 1, isAssisting: false });
  for (const _ of [1, 2]) game.tapOn('创建队伍');
  game.stage.wait(1000);
  expect(game.server.sent(m_team_boss_create_team_tos)).toHaveLength(1);
  game.server.delayMs = 0;
});

test('a reward for everybody is asked for once, also while the page still learns how all stands', () => {
  const game = demo.enter();
  const { instance: rewards } = FirstPassRewards;
  rewards.m_team_boss_activity_tos(BossReward.Info, 0);
  game.stage.wait(100);
  const boss_list = [...rewards.bossinfo.values()];
  game.server.answer(m_team_boss_activity_tos, () => []);
  game.raise(ModuleCommand.OPEN_WELFARE_DIALOG, { child_id: WelfareConst.CROSS_TEAM });
  const [page] = game.findAll(WelfareCrossTeamView);
  game.tap(page.btnShared);
  // As it was before the claim.
  game.server.push(new m_team_boss_activity_toc({ op_type: BossReward.Info, boss_list }));
  game.tap(page.btnShared);
  const asked = game.server.sent(m_team_boss_activity_tos);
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
  expect(game.findAll(WelfareCrossTeamView)).toHaveLength(1);
});

test('a member fights where his leader leads him, and takes the place of a leader who leaves', () => {
  const game = demo.enter();
  game.opensAtOnce = false;
  game.raise(ModuleCommand.OPEN_CROSSTEAM_JOIN_DIALOG, 1);
  game.stage.wait(300);
  game.tap(game.findAll(CrossTeamItem)[0].btnjoin);
  expect([members(game).length, room(game)!.btnstart.visible]).toEqual([2, false]);
  game.stage.wait(longWait);
  letOthersAct(game, 9);
  expect(game.findAll(FightDialog)).toHaveLength(1);
  GuaJiDataCenter.instance.m_fight_finish_tos(GameConst.MATCH_TYPE_TM_MULTI_BOSS_TEAM, FinishType.Skipped);
  game.stage.wait(1000);
  // The first tap closes the victory.
  game.tap(room(game)!.btnstart);
  game.stage.wait(1000);
  expect([members(game).length, room(game)!.btnstart.visible]).toEqual([2, true]);
  game.tap(room(game)!.btnstart);
  expect(game.texts.join()).toMatch(/队伍征战战斗中，不能开始战斗（\d+秒）/);
  // The team that he has left has another leader now.
  game.tap(room(game)!.btnexit);
  game.raise(ModuleCommand.OPEN_CROSSTEAM_JOIN_DIALOG, 1);
  expect(game.findAll(CrossTeamItem).map(({ leaderTxt }) => leaderTxt.text)).not.toContain('');
});

test('nobody leaves his team while it fights: the fight would end without a result', () => {
  const game = demo.enter();
  found(game);
  game.tap(room(game)!.btnstart);
  game.tapOn('确 认');
  game.stage.wait(1500);
  const { team_id } = teamBoss().team!;
  teamBoss().m_team_boss_attend_tos(Attend.Leave, team_id, DataCenter.myRoleID);
  game.stage.wait(300);
  expect([teamBoss().team?.team_id, teamBoss().free_times]).toEqual([team_id, 2]);
  GuaJiDataCenter.instance.m_fight_finish_tos(GameConst.MATCH_TYPE_TM_MULTI_BOSS_TEAM, FinishType.Skipped);
  game.stage.wait(1500);
  expect(game.texts).toContain('点击空白处关闭');
  dialogs.clickOutside();
  game.stage.wait(1000);
  teamBoss().m_team_boss_attend_tos(Attend.Leave, team_id, DataCenter.myRoleID);
  game.stage.wait(300);
  expect(teamBoss().team).toBeNull();
});

test('those who have beaten the guards of a boss were strong enough for it', () => {
  const game = demo.enter();
  const [boss] = CrossTeamDataCenter.allBosses;
  game.raise(ModuleCommand.OPEN_CROSSTEAM_UNLOCK_DIALOG, boss);
  game.tapOn('推荐阵容');
  const winners = game.findAll(HeroHeadItem).map(({ data }) => (data as p_hero_profile).hero_info.level);
  const guard = ConfigManager.cfg_monsterCache.get(
    guardsOf(ConfigManager.cfg_team_bossCache1.get(boss.boss_id)!)[0][0],
  );
  expect(Math.min(...winners)).toBeGreaterThanOrEqual(guard!.level);
});

test('whoever has beaten the guards of a boss comes back to all bosses', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CROSSTEAM_DIALOG);
  game.raise(ModuleCommand.OPEN_CROSSTEAM_UNLOCK_DIALOG, CrossTeamDataCenter.allBosses[4]);
  game.tapOn('开始挑战');
  game.stage.wait(1500);
  expect(game.findAll(FightDialog)).toHaveLength(1);
  GuaJiDataCenter.instance.m_fight_finish_tos(GameConst.MATCH_TYPE_TM_BOSS_TEAM, FinishType.Skipped);
  game.stage.wait(2500);
  dialogs.clickOutside();
  game.stage.wait(1000);
  expect(screenInFront()).toBeInstanceOf(CrossTeamDialog);
});

test('a fight that nobody watches ends with its result before whoever waits for it in the room', () => {
  const game = demo.enter();
  found(game);
  game.stage.wait(longWait);
  const { MATCH_TYPE_TM_MULTI_BOSS_TEAM: match_type } = GameConst;
  const end = () => {
    game.server.push(new m_team_boss_fight_result_toc({ is_success: true, match_type, boss_id: 1, role_num: 3 }));
    game.stage.wait(1000);
    return game.findAll(FightSuccCommon).length;
  };
  game.raise(ModuleCommand.OPEN_CROSS_BOOK_DIALOG, 1);
  game.stage.wait(longWait);
  expect(end()).toBe(0);
  // The result waits until he is back in the room.
  game.findAll(CrossBookDialog)[0].close();
  game.stage.wait(1000);
  expect(game.findAll(FightSuccCommon)).toHaveLength(1);
  game.findAll(FightSuccCommon)[0].close();
  game.stage.wait(longWait);
  expect(end()).toBe(1);
});

test('whoever is removed has no team, whatever the message shows him of it', () => {
  const game = demo.enter();
  found(game);
  const hasIcon = () => MenuDataCenter.instance.showIconList.has(PanelEventConstants.CROSS_TEAM);
  expect(hasIcon()).toBe(true);
  game.raise(ModuleCommand.OPEN_CROSSTEAM_INVITE_DIALOG, teamBoss().team!.team_id);
  const others = new p_fb_team({ team_id: 9, fb_id: 1, leader_id: 5 });
  game.server.push(new m_team_boss_update_toc({ update_type: 1, kick_type: 2, team_list: [others] }));
  game.stage.wait(300);
  expect([game.texts.includes('您被队长请离队伍'), room(game), teamBoss().team, hasIcon()]).toEqual([
    true,
    undefined,
    null,
    false,
  ]);
  // The dialog for inviting others is gone as well.
  expect(game.findAll(CrossTeamInviteDialog)).toEqual([]);
  game.tapOn('创建队伍');
  expect(game.findAll(CrossTeamDifficultyDialog)).toHaveLength(1);
});

test('whoever is removed while he is asked about his heroes isn’t asked any more', () => {
  const game = demo.enter();
  found(game);
  vi.spyOn(HeroDataCenter.instance, 'CheckLineUpListInitialHero').mockReturnValue(true);
  game.tapOn('开始战斗');
  expect(game.texts).toContain('当前阵容有未养成的武将,是否继续操作?');
  game.server.push(new m_team_boss_update_toc({ kick_type: 2 }));
  game.stage.wait(300);
  expect(game.texts).not.toContain('确 认');
});

test('the friend who has asked the player along comes first', () => {
  const game = demo.enter();
  found(game);
  letOthersAct(game, 1);
  expect(
    teamBoss()
      .team!.team_role_list.map(({ profile }) => profile.role_name)
      .slice(1),
  ).toEqual(['陆听澜']);
});

test('what the others do while the player is elsewhere is there when he comes back to the room', () => {
  const game = demo.enter();
  found(game);
  letOthersAct(game, 2);
  const { team_id, leader_id, order_list } = teamBoss().team!;
  const mate = order_list[1];
  game.closeDialogs();
  const status_list = [
    new p_team_status({ type: 2, role_id: mate, status: 1 }),
    new p_team_status({ type: 3, role_id: leader_id, status: JoinLimit.Invited }),
  ];
  game.server.push(new m_team_boss_update_status_toc({ team_id, status_list }));
  game.raise(ModuleCommand.TO_MY_CROSS_TEAM);
  const { place2, allowjoin } = room(game)!;
  expect([place2.zhu.visible, allowjoin.selected]).toEqual([true, false]);
});

test('a room is right after a cut line', () => {
  const game = demo.enter();
  found(game);
  const team = new p_fb_team({ ...teamBoss().team!, power_limit: 300_000 });
  game.server.push(new m_team_boss_update_toc({ update_type: 1, team_list: [team] }));
  expect(room(game)!.combo1.selectedLabel).toBe('30万');
  // The new limit was set by the server, and isn't sent back as the player's choice.
  const asked = game.server.sent(m_team_boss_attend_tos);
  expect(asked.filter(({ op_type }) => op_type === 8)).toEqual([]);
});

test('who may join stays as the leader has chosen it, whatever else changes in the room', () => {
  const game = demo.enter();
  found(game);
  const { allowjoin } = room(game)!;
  expect(allowjoin.selected).toBe(true);
  game.tap(allowjoin);
  const times = new p_team_status({ type: 4, role_id: DataCenter.myRoleID, status: 1 });
  game.server.push(new m_team_boss_update_status_toc({ status_list: [times] }));
  expect(allowjoin.selected).toBe(false);
});

test('what the server refuses isn’t ticked', () => {
  const game = demo.enter();
  found(game);
  game.server.answer(m_team_boss_attend_tos, () => [refusal('锁定状态，无法修改')].flat());
  const boxes = () => [room(game)!.allowjoin, room(game)!.autoUse, room(game)!.checkbox1];
  const before = boxes().map(({ selected }) => selected);
  for (const box of boxes()) game.tap(box);
  expect(boxes().map(({ selected }) => selected)).toEqual(before);
});

test('after a cut line the server knows whether the fight begins by itself as the leader has left it', () => {
  const game = demo.enter();
  found(game);
  game.tap(room(game)!.autocheck);
  game.cutLine();
  game.stage.wait(1000);
  const told = game.server.sent(m_team_boss_attend_tos);
  const choices = told.filter(({ op_type }) => op_type === Attend.AutoStart).map(({ target_id }) => target_id);
  expect([room(game)!.autocheck.selected, choices.at(-1)]).toEqual([false, 0]);
});

test('whoever comes to lead a team finds there what its leader has chosen, and chooses nothing by that', () => {
  const game = demo.enter();
  const boxWith = (auto_start: number) => {
    const team = new p_fb_team({ ...roomOf(game.player, 1), auto_start });
    game.server.push(new m_team_boss_update_toc({ update_type: 2, team_list: [team] }));
    game.stage.wait(300);
    const led = new p_fb_team({ ...team, leader_id: DataCenter.myRoleID });
    game.server.push(new m_team_boss_update_toc({ update_type: 1, team_list: [led] }));
    game.stage.wait(300);
    return room(game)!.autocheck.selected;
  };
  expect([boxWith(0), boxWith(1)]).toEqual([false, true]);
  expect(game.server.sent(m_team_boss_attend_tos)).toEqual([]);
});

test.each([
  ['the last one that can be fought', [3, 3, 1], '颜良'],
  ['the elite ones after all others', [3, 3, 3, 3, 3, 3], '董卓'],
])('the choice begins with %s', (_, states, chosen) => {
  const game = demo.enter();
  const boss_list = states.map((val, index) => new p_kv({ key: index + 1, val }));
  game.server.push(new m_team_boss_info_toc({ free_times: 1, boss_list }));
  game.raise(ModuleCommand.OPEN_CROSSTEAM_DIALOG);
  game.stage.wait(300);
  expect(game.findAll(CrossTeamDialog)[0].labelother.text).toBe(chosen);
});

test('a boss that a victory has opened is the next choice', () => {
  const game = demo.enter();
  found(game);
  const { team } = hunterOf(game.player).membership!;
  team.fb_id = 4;
  game.server.push(...win(game.player, team));
  game.stage.wait(300);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_CROSSTEAM_DIALOG);
  expect(game.findAll(CrossTeamDialog)[0].labelother.text).toBe('孟获');
});

test('without attempts the player can only assist', () => {
  const game = demo.enter();
  game.server.push(new m_team_boss_info_toc({ free_times: 0 }));
  Object.defineProperty(teamBoss(), 'goodsCount', { value: 0 });
  game.raise(ModuleCommand.OPEN_CROSSTEAM_DIALOG);
  game.server.push(new m_team_boss_info_toc({ free_times: 0 }));
  game.stage.wait(300);
  game.tapOn('创建队伍');
  game.tapOn('确 认');
  game.tapOn('创建队伍');
  const [request] = game.server.sent(m_team_boss_create_team_tos);
  expect(request).toMatchObject({ boss_id: 1, assist_status: 1 });
});

test('whoever starts the fight himself is asked for a token when no free attempt is left', () => {
  const game = demo.enter();
  freeOf(game.player).left = 0;
  teamBoss().m_team_boss_operate_tos(Operation.Info);
  found(game);
  const tokens = teamBoss().goodsCount;
  game.server.answer(m_fight_start_tos, ({ target_id }) => [teamFights.begin(game.player, target_id, [])].flat());
  game.tapOn('开始战斗');
  // The first question: he fights alone.
  game.tapOn('确 认');
  expect(teamBoss().goodsCount).toBe(tokens);
  game.tapOn('确 认');
  expect([tokens - teamBoss().goodsCount, game.texts.includes('讨伐次数不足')]).toEqual([1, false]);
});

test('whom the boss has beaten is followed by the next lord, against those who are left', () => {
  const game = demo.enter();
  found(game);
  const { team } = hunterOf(game.player).membership!;
  for (const stranger of others.slice(8, 10)) enterTeam(team, memberOf(stranger));
  team.fb_id = 5;
  const { MATCH_TYPE_TM_MULTI_BOSS_TEAM: match_type } = GameConst;
  const { turns, result } = beginFight(game.player, new m_fight_start_tos({ match_type, target_id: team.fb_id }));
  const names = team.team_role_list.map(({ profile }) => profile.role_name);
  expect(turns.map(({ left_name }) => left_name)).toEqual(names.slice(0, turns.length));
  expect([turns.length > 1, result]).toEqual([true, 1]);
  const life = turns.map(({ right_actors }) => right_actors.reduce((sum, { hp }) => sum + hp, 0));
  expect(life).toEqual([...life].sort((a, b) => b - a));
  expect(new Set(life).size).toBe(life.length);
});

test('beside friends the player fights as much better as his room says', () => {
  const game = demo.enter();
  found(game);
  const { team } = hunterOf(game.player).membership!;
  const strength = () => sumOf(teamFights.own!(game.player, [], []), 'attack');
  const alone = strength();
  for (const friend of others.slice(0, 2)) enterTeam(team, memberOf(friend));
  game.server.push(new m_team_boss_update_toc({ update_type: 1, team_list: [team] }));
  game.tap(room(game)!.btnjiacheng);
  game.stage.wait(300);
  const promised = Number(game.texts.join().match(/攻击加成\+(\d+)%/)?.[1]);
  expect(Math.round(100 * (strength() / alone - 1))).toBe(promised);
});

test('nobody waits for a fight that can’t begin by itself: its leader has no attempt left', () => {
  const game = demo.enter();
  freeOf(game.player).left = 0;
  teamBoss().m_team_boss_operate_tos(Operation.Info);
  found(game);
  letOthersAct(game, 8);
  game.stage.wait(1000);
  expect([members(game).length, room(game)!.downtext.text]).toEqual([3, '']);
  game.tap(room(game)!.autoUse);
  game.stage.wait(1000);
  expect(room(game)!.downtext.text).toBe('10秒后自动开始');
});

test('the own place stops warning when there are attempts again', () => {
  const game = demo.enter();
  found(game);
  const isWarned = (free_times: number) => {
    Object.defineProperty(teamBoss(), 'goodsCount', { value: 0, configurable: true });
    game.server.push(new m_team_boss_info_toc({ ...teamBoss().bossinfo, free_times }));
    game.stage.wait(300);
    return game.findAll(TeamMemberView)[0].vigortip.visible;
  };
  expect([0, 2].map(isWarned)).toEqual([true, false]);
});

test('a new day brings new attempts', () => {
  const game = demo.enter();
  const { instance: center } = CrossTeamDataCenter;
  game.raise(ModuleCommand.OPEN_CROSSTEAM_DIALOG);
  game.closeDialogs();
  const { free_times } = center.bossinfo!;
  Object.assign(center.bossinfo!, { free_times: 0 });
  game.raise(ModuleCommand.CHANGE_DAY);
  expect(center.bossinfo!.free_times).toBe(free_times);
});

test('whoever founds a team from the list of teams doesn’t find the list under his room', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CROSSTEAM_JOIN_DIALOG, 1);
  game.stage.wait(300);
  for (const _ of ['list', 'terms']) game.tapOn('创建队伍');
  game.stage.wait(300);
  expect([members(game).length, game.findAll(CrossTeamJoinTeamDialog)]).toEqual([1, []]);
});

test.each([
  ['joins', '加 入'],
  ['founds', '创建队伍'],
])(
  'whoever %s a team as the line breaks is in its room when he is back, not among those who look for one',
  (_, button) => {
    const game = demo.enter();
    game.raise(ModuleCommand.OPEN_CROSSTEAM_JOIN_DIALOG, 1);
    game.stage.wait(300);
    if (button === '创建队伍') game.tapOn(button);
    game.stage.wait(300);
    game.cutLineDuring(() => game.tapOn(button));
    game.stage.wait(300);
    expect(room(game)).toBeDefined();
    expect([...game.findAll(CrossTeamJoinTeamDialog), ...game.findAll(CrossTeamDifficultyDialog)]).toEqual([]);
  },
);

test('a team that has filled up meanwhile says so after the first try', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CROSSTEAM_JOIN_DIALOG, 1);
  game.stage.wait(300);
  const open = () => game.texts.filter((text) => text === '加 入').length;
  const before = open();
  for (const team of hunterOf(game.player).teams) team.order_list = [1, 2, 3];
  game.tapOn('加 入');
  expect([before > 0, open()]).toEqual([true, 0]);
});

test('the power that a leader asks for stays as he turns to another boss', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CROSSTEAM_DIFFICULTY_DIALOG, { boss_id: 1, isAssisting: false });
  const wheels = () => game.findAll(CrossTeamDifficultyDialog)[0];
  const turnTo = (wheel: Box, word: string) =>
    game.tap(visibleIn(wheel).find((node) => node instanceof Label && node.text === word));
  for (const word of ['30万', '不限', '30万']) turnTo(wheels().powerList, word);
  turnTo(wheels().bossList, '华雄');
  game.tapOn('创建队伍');
  expect(game.server.sent(m_team_boss_create_team_tos).at(-1)).toMatchObject({
    boss_id: 2,
    power_limit: 300_000,
  });
});

test('whoever looks for teams again finds that others have come', () => {
  vi.spyOn(Math, 'random').mockReturnValue(0.9);
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CROSSTEAM_JOIN_DIALOG, 1);
  const look = () => {
    game.tapOn('刷新列表');
    const teams = teamBoss().teaminfo.get(1)!;
    const all = teams.flatMap(({ team_role_list }) => team_role_list.map(({ role_id }) => role_id));
    expect([teams.length, new Set(all).size]).toEqual([3, all.length]);
    return all.join();
  };
  expect(new Set([look(), look(), look(), look()]).size).toBe(4);
});

test('an empty list of teams is an answer', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CROSSTEAM_JOIN_DIALOG, 1);
  game.server.requests.length = 0;
  game.server.push(new m_team_boss_look_teams_toc({ boss_id: 1 }));
  const asked = game.server.sent(m_team_boss_operate_tos);
  expect(asked.filter(({ op_type }) => op_type === Operation.Teams)).toEqual([]);
});

test('a fight that the server has decided alone can’t be watched again, nor an earlier one in its place', () => {
  const game = demo.enter();
  const { MATCH_TYPE_TM_MULTI_BOSS_TEAM: match_type } = GameConst;
  GuaJiDataCenter.FIGHT_DATA_CACHE.set(match_type, new m_fight_start_toc({ match_type }));
  const canWatch = () => {
    game.server.push(new m_team_boss_fight_result_toc({ is_success: true, match_type, boss_id: 1, role_num: 3 }));
    game.stage.wait(500);
    const dialog = game.findAll(FightSuccCommon)[0];
    const { visible } = dialog.huifang;
    dialog.close();
    return visible;
  };
  expect([canWatch(), canWatch()]).toEqual([true, false]);
});

test('a friend whom the leader invites comes', () => {
  const game = demo.enter();
  found(game);
  game.tap(game.findAll(TeamMemberView).find(({ memberBox }) => !memberBox.visible)!);
  game.stage.wait(500);
  const [friend] = game.findAll(CrossPlayerItem);
  const name = friend.nameTxt.text;
  game.tap(friend.btninvite);
  game.findAll(CrossTeamInviteDialog)[0].close();
  letOthersAct(game, 3);
  expect(members(game)).toContain(name);
});

test('a victory for others counts among the player’s achievements', () => {
  const game = demo.enter();
  found(game);
  const team = hunterOf(game.player).membership!.team;
  team.team_role_list[0].assist_status = 1;
  const news = win(game.player, team).filter((one) => one instanceof m_simp_mission_update_toc);
  const names = news.map(({ mission }) => ConfigManager.cfg_achievementCache.get(mission.id)!.event_name);
  expect(names).toContain('组队讨伐助战1次');
});

test('whose team beats a boss before everybody else has a reward for the whole server', () => {
  const game = demo.enter();
  found(game);
  const { team } = hunterOf(game.player).membership!;
  team.fb_id = 6;
  const { instance: rewards } = FirstPassRewards;
  rewards.m_team_boss_activity_tos(BossReward.Info, 0);
  game.stage.wait(300);
  const sharedState = () => rewards.bossinfo.get(6)!.global_status;
  const before = sharedState();
  game.server.push(...win(game.player, team));
  game.stage.wait(300);
  expect([before, sharedState()]).toEqual([0, 1]);
  // The player's team is listed at once.
  expect(teamBoss().firstpassinfo?.get(6)?.order_list).toContain(DataCenter.myRoleID);
});

test('whoever has become stronger since he came is so in his room, too', () => {
  const game = demo.enter();
  found(game);
  const before = teamBoss().team!.team_role_list[0].profile.power;
  roleOf(game.player).attr.power += 1000;
  letOthersAct(game, 1);
  expect(teamBoss().team!.team_role_list[0].profile.power).toBe(before + 1000);
});

test('what yesterday’s victories have brought isn’t today’s', () => {
  const game = demo.enter();
  found(game);
  win(game.player, teamBoss().team!);
  const shown = () => {
    game.closeDialogs();
    engine.pointer.replaceClick(() => teamBoss().m_team_boss_operate_tos(Operation.Gains));
    game.stage.wait(300);
    const isNothing = game.texts.includes('今日还没有组队讨伐');
    game.closeDialogs();
    return isNothing;
  };
  expect(shown()).toBe(false);
  game.nextDay();
  expect(shown()).toBe(true);
});

test('the book names the first team to beat a boss also when the answer comes late', () => {
  const game = demo.enter();
  const open = () => game.raise(ModuleCommand.OPEN_CROSS_BOOK_DIALOG, 1);
  open();
  const lineup_list = [...teamBoss().firstpassinfo!.values()].filter((team) => team !== null);
  const { texts: known } = game;
  game.closeDialogs();
  teamBoss().firstpassinfo = null;
  game.server.answer(m_team_boss_operate_tos, () => []);
  open();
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
  teamBoss().firstpassinfo = new Map([[second.fb_id, second]]);
  game.raise(ModuleCommand.OPEN_CROSS_FIRST_PASS_DIALOG, second.fb_id);
  const { nameTxt } = game.findAll(CrossFirstPassDialog)[0];
  const { text: name } = nameTxt;
  game.server.push(new m_team_boss_look_lineup_toc({ lineup_list: [first] }));
  game.stage.wait(100);
  expect(nameTxt.text).toBe(name);
});

test('whoever follows a leader’s call in the chat comes into his room', () => {
  const calls: m_chat_channel_toc[] = [];
  const game = demo.enter((message) => {
    if (message instanceof m_chat_channel_toc && message.msg.includes('invite_team_boss')) calls.push(message);
    return message;
  });
  letOthersAct(game, 1);
  const [call] = calls;
  HtmlLinkHandler.linkHandler(`event:join_boss:${call.params.join(':')}`);
  game.stage.wait(500);
  expect(room(game)).toBeDefined();
  expect(teamBoss().team!.leader_id).toBe(call.from_role.role_id);
});
