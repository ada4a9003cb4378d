/*
 * Tests the room of a team from the inside: who is in it, what its leader sets, and what happens
 * when he is removed or the line is cut. Changes come from three sides, namely the player's taps,
 * messages pushed by hand and turns of the other players through letOthersAct. The checks compare
 * the room on the screen with the shared team data and with the requests sent. For settings, it
 * matters that a value from the server is shown without being sent back.
 */
import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { freeOf, roomOf } from '#demo/world/adventures/bossTeams';
import { refusal } from '#demo/world/refusal';
import { roleOf } from '#demo/world/role';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { Attend, JoinLimit, Operation } from './CrossTeamDataCenter.ts';
import { found, letOthersAct, members, room, teamBoss } from './crossTeam.fixture.ts';
import {
  m_team_boss_attend_tos,
  m_team_boss_info_toc,
  m_team_boss_update_status_toc,
  m_team_boss_update_toc,
  p_fb_team,
  p_team_status,
} from './crossTeamMessages.ts';
import { CrossTeamDifficultyDialog } from './dialog/CrossTeamDifficultyDialog.ts';
import { CrossTeamInviteDialog } from './dialog/CrossTeamInviteDialog.ts';
import { CrossPlayerItem } from './view/CrossPlayerItem.ts';
import { TeamMemberView } from './view/TeamMemberView.ts';

const demo = useDemoWorld();

test('whoever is removed has no team, whatever the message shows him of it', () => {
  const game = demo.enter();
  found(game);
  // Asked anew each time, as the icon has to be there with the team and gone after the removal.
  const hasIcon = () => MenuDataCenter.instance.showIconList.has(PanelEventConstants.CROSS_TEAM);
  expect(hasIcon()).toBe(true);
  game.raise(ModuleCommand.OPEN_CROSSTEAM_INVITE_DIALOG, teamBoss().team!.team_id);
  // A team with another leader, sent along with the removal. If the client went by the list and
  // not by kick_type, the player would find himself in this team.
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
  // The button is of use again only if the client really takes the player for one without a team.
  game.tapOn('创建队伍');
  expect(game.findAll(CrossTeamDifficultyDialog)).toHaveLength(1);
});

test('whoever is removed while he is asked about his heroes isn’t asked any more', () => {
  const game = demo.enter();
  found(game);
  // Makes the check for untrained heroes strike whatever the line-up is, so that the question
  // surely comes up.
  vi.spyOn(HeroDataCenter.instance, 'CheckLineUpListInitialHero').mockReturnValue(true);
  game.tapOn('开始战斗');
  expect(game.texts).toContain('当前阵容有未养成的武将,是否继续操作?');
  // The message has no team list at all this time, so the removal has to be read from kick_type
  // alone.
  game.server.push(new m_team_boss_update_toc({ kick_type: 2 }));
  game.stage.wait(300);
  // Looks for the confirm button, since an open question would still let the player start a fight
  // for a team he isn't in.
  expect(game.texts).not.toContain('确 认');
});

test('the friend who has asked the player along comes first', () => {
  const game = demo.enter();
  found(game);
  letOthersAct(game, 1);
  // The first entry is the founder himself and is cut off. What remains must be just the friend
  // who came in the first turn.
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
  // The second in the order, whose figure stands at place2 in the room that is checked below.
  const mate = order_list[1];
  // Closes the room before the message, so no view is there to take it in. The change must survive
  // in the data and be drawn from it on the way back.
  game.closeDialogs();
  const status_list = [
    new p_team_status({ type: 2, role_id: mate, status: 1 }),
    new p_team_status({ type: 3, role_id: leader_id, status: JoinLimit.Invited }),
  ];
  game.server.push(new m_team_boss_update_status_toc({ team_id, status_list }));
  game.raise(ModuleCommand.TO_MY_CROSS_TEAM);
  // The first status marks the mate at place2, the second turns the tick for open joining off.
  // Both come from the one message sent in the meantime.
  const { place2, allowjoin } = room(game)!;
  expect([place2.zhu.visible, allowjoin.selected]).toEqual([true, false]);
});

test('a room is right after a cut line', () => {
  const game = demo.enter();
  found(game);
  // A full copy of the team with one field changed, as the server would send it after the line is
  // back.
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
  // A status about something else, which says nothing of who may join. Drawing it must not put the
  // tick back from older data.
  const times = new p_team_status({ type: 4, role_id: DataCenter.myRoleID, status: 1 });
  game.server.push(new m_team_boss_update_status_toc({ status_list: [times] }));
  expect(allowjoin.selected).toBe(false);
});

test('what the server refuses isn’t ticked', () => {
  const game = demo.enter();
  found(game);
  // Refuses every change in the room, whichever box it comes from.
  game.server.answer(m_team_boss_attend_tos, () => [refusal('锁定状态，无法修改')].flat());
  const boxes = () => [room(game)!.allowjoin, room(game)!.autoUse, room(game)!.checkbox1];
  // Taken before the taps, because the boxes need not start alike. Each has to end as it began,
  // ticked or not.
  const before = boxes().map(({ selected }) => selected);
  for (const box of boxes()) game.tap(box);
  expect(boxes().map(({ selected }) => selected)).toEqual(before);
});

test('after a cut line the server knows whether the fight begins by itself as the leader has left it', () => {
  const game = demo.enter();
  found(game);
  // Turns the tick off. The state left by the leader is then the one that differs from the start,
  // and a simple reset would show.
  game.tap(room(game)!.autocheck);
  game.cutLine();
  game.stage.wait(1000);
  const told = game.server.sent(m_team_boss_attend_tos);
  const choices = told.filter(({ op_type }) => op_type === Attend.AutoStart).map(({ target_id }) => target_id);
  // The last request decides, as the choice is told again after the cut: target_id 0 stands for
  // off.
  expect([room(game)!.autocheck.selected, choices.at(-1)]).toEqual([false, 0]);
});

test('whoever comes to lead a team finds there what its leader has chosen, and chooses nothing by that', () => {
  const game = demo.enter();
  // Pushes the team twice: first as the player's room under its present leader, then with the
  // player as leader. The box must follow auto_start of that team, 0 for off and 1 for on, and not
  // what the player had before.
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
  // Taking over the box's state must not count as a tap on it, so no request at all may have gone
  // out.
  expect(game.server.sent(m_team_boss_attend_tos)).toEqual([]);
});

test('nobody waits for a fight that can’t begin by itself: its leader has no attempt left', () => {
  const game = demo.enter();
  // Changes the server's world only. The request for the info after it makes the client learn of
  // it before the team is founded.
  freeOf(game.player).left = 0;
  teamBoss().m_team_boss_operate_tos(Operation.Info);
  found(game);
  letOthersAct(game, 8);
  game.stage.wait(1000);
  // The team is full, which would otherwise start the countdown. The text stays empty because the
  // leader can't pay for the fight.
  expect([members(game).length, room(game)!.downtext.text]).toEqual([3, '']);
  // Allows tokens to be used in place of free attempts, and with that the countdown starts from 10
  // seconds.
  game.tap(room(game)!.autoUse);
  game.stage.wait(1000);
  expect(room(game)!.downtext.text).toBe('10秒后自动开始');
});

test('the own place stops warning when there are attempts again', () => {
  const game = demo.enter();
  found(game);
  const isWarned = (free_times: number) => {
    // Pins the number of tokens to 0, as tokens would count as attempts, too. It has to be
    // configurable, or the second call could not define it again.
    Object.defineProperty(teamBoss(), 'goodsCount', { value: 0, configurable: true });
    game.server.push(new m_team_boss_info_toc({ ...teamBoss().bossinfo, free_times }));
    game.stage.wait(300);
    return game.findAll(TeamMemberView)[0].vigortip.visible;
  };
  // With 0 free attempts the warning shows, with 2 it goes, on the same view and without leaving
  // the room.
  expect([0, 2].map(isWarned)).toEqual([true, false]);
});

test('a friend whom the leader invites comes', () => {
  const game = demo.enter();
  found(game);
  // A place whose memberBox is hidden is a free one, and a tap on it opens the dialog for
  // inviting.
  game.tap(game.findAll(TeamMemberView).find(({ memberBox }) => !memberBox.visible)!);
  game.stage.wait(500);
  const [friend] = game.findAll(CrossPlayerItem);
  // Noted before the dialog closes, since the entry is gone with it and the name is needed at the
  // end.
  const name = friend.nameTxt.text;
  game.tap(friend.btninvite);
  game.findAll(CrossTeamInviteDialog)[0].close();
  letOthersAct(game, 3);
  expect(members(game)).toContain(name);
});

test('whoever has become stronger since he came is so in his room, too', () => {
  const game = demo.enter();
  found(game);
  const before = teamBoss().team!.team_role_list[0].profile.power;
  // Raises the power in the server's world after the player has entered the room, where his
  // profile still has the old value. The next turn has to bring it up by exactly 1000.
  roleOf(game.player).attr.power += 1000;
  letOthersAct(game, 1);
  expect(teamBoss().team!.team_role_list[0].profile.power).toBe(before + 1000);
});
