/*
 * Tests the ways into a team: founding one, joining from the list and following a call in the
 * chat. They tap through the real dialogs against the demo server, then check what was sent or
 * which dialogs are left. Several of them hinge on timing, such as a late answer, a cut line or a
 * team that fills up after the list was drawn.
 */
import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { hunterOf } from '#demo/world/adventures/bossTeams';
import type { Box } from '#engine/ui/Box';
import { Label } from '#engine/ui/Label';
import { m_chat_channel_toc } from '#modules/people/chat/chatMessages';
import { useDemoWorld } from '#test/demoGame';
import { visibleIn } from '#test/screens/visible';
import { HtmlLinkHandler } from '#ui/controls/HtmlLinkHandler';
import { Operation } from './CrossTeamDataCenter.ts';
import { letOthersAct, members, room, teamBoss } from './crossTeam.fixture.ts';
import {
  m_team_boss_create_team_tos,
  m_team_boss_look_teams_toc,
  m_team_boss_operate_tos,
} from './crossTeamMessages.ts';
import { CrossTeamDifficultyDialog } from './dialog/CrossTeamDifficultyDialog.ts';
import { CrossTeamJoinTeamDialog } from './dialog/CrossTeamJoinTeamDialog.ts';

const demo = useDemoWorld();

test('whoever taps on before the answer founds one team', () => {
  const game = demo.enter();
  // The answer is held back for 700 ms, so both taps fall before it. The wait of 1000 ms then lets
  // it arrive before the requests are counted.
  game.server.delayMs = 700;
  game.raise(ModuleCommand.OPEN_CROSSTEAM_DIFFICULTY_DIALOG, { boss_id: 1, isAssisting: false });
  for (const _ of [1, 2]) game.tapOn('创建队伍');
  game.stage.wait(1000);
  expect(game.server.sent(m_team_boss_create_team_tos)).toHaveLength(1);
  game.server.delayMs = 0;
});

test('whoever founds a team from the list of teams doesn’t find the list under his room', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CROSSTEAM_JOIN_DIALOG, 1);
  game.stage.wait(300);
  // Two different buttons have this text: the first tap opens the terms from the list, the second
  // founds the team on these terms.
  for (const _ of ['list', 'terms']) game.tapOn('创建队伍');
  game.stage.wait(300);
  // The one member is the founder himself, which shows that the room is there, while the list is
  // gone.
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
    // Founding needs one tap more, to get from the list to the terms. That way the tap during the
    // cut is the one that sends the request in both cases.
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
  // Fills the teams in the server's world only. The client still shows its old list, with buttons
  // for teams that have no place left.
  for (const team of hunterOf(game.player).teams) team.order_list = [1, 2, 3];
  game.tapOn('加 入');
  // The count before guards against an empty pass: without any button at the start, 0 at the end
  // would prove nothing.
  expect([before > 0, open()]).toEqual([true, 0]);
});

test('the power that a leader asks for stays as he turns to another boss', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CROSSTEAM_DIFFICULTY_DIALOG, { boss_id: 1, isAssisting: false });
  const wheels = () => game.findAll(CrossTeamDifficultyDialog)[0];
  const turnTo = (wheel: Box, word: string) =>
    game.tap(visibleIn(wheel).find((node) => node instanceof Label && node.text === word));
  // Turns away and back again, so that the limit is the player's last choice and not just the one
  // the wheel started with.
  for (const word of ['30万', '不限', '30万']) turnTo(wheels().powerList, word);
  // Changing the boss refills the power wheel. The request below must still carry 300000, now with
  // boss 2.
  turnTo(wheels().bossList, '华雄');
  game.tapOn('创建队伍');
  expect(game.server.sent(m_team_boss_create_team_tos).at(-1)).toMatchObject({
    boss_id: 2,
    power_limit: 300_000,
  });
});

test('whoever looks for teams again finds that others have come', () => {
  // Fixes chance, so that the outcome is the same in each run.
  vi.spyOn(Math, 'random').mockReturnValue(0.9);
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CROSSTEAM_JOIN_DIALOG, 1);
  const look = () => {
    game.tapOn('刷新列表');
    const teams = teamBoss().teaminfo.get(1)!;
    const all = teams.flatMap(({ team_role_list }) => team_role_list.map(({ role_id }) => role_id));
    // Three teams, and nobody in two of them: a role id that came twice would make the set smaller
    // than the list.
    expect([teams.length, new Set(all).size]).toEqual([3, all.length]);
    return all.join();
  };
  // Each look returns the ids of all members as one text. Four different texts make a set of 4,
  // while one repeated list would leave 3.
  expect(new Set([look(), look(), look(), look()]).size).toBe(4);
});

test('an empty list of teams is an answer', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CROSSTEAM_JOIN_DIALOG, 1);
  // Forgets what opening the dialog has asked, so that only requests after the pushed answer
  // count.
  game.server.requests.length = 0;
  // The message names a boss but no teams. Were that taken for a missing answer, the dialog would
  // ask again, and the filter below would find the request.
  game.server.push(new m_team_boss_look_teams_toc({ boss_id: 1 }));
  const asked = game.server.sent(m_team_boss_operate_tos);
  expect(asked.filter(({ op_type }) => op_type === Operation.Teams)).toEqual([]);
});

test('whoever follows a leader’s call in the chat comes into his room', () => {
  const calls: m_chat_channel_toc[] = [];
  // Listens in on the server's messages and passes each one on unchanged, so the game runs as it
  // would without the listener.
  const game = demo.enter((message) => {
    if (message instanceof m_chat_channel_toc && message.msg.includes('invite_team_boss')) calls.push(message);
    return message;
  });
  letOthersAct(game, 1);
  const [call] = calls;
  // Builds the link from the call's own parameters, joined by colons: 4 and 7 would give
  // event:join_boss:4:7.
  HtmlLinkHandler.linkHandler(`event:join_boss:${call.params.join(':')}`);
  game.stage.wait(500);
  expect(room(game)).toBeDefined();
  expect(teamBoss().team!.leader_id).toBe(call.from_role.role_id);
});
