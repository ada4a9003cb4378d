/*
 * Plays the team bosses through the demo world: founding a room, fighting, claiming rewards,
 * choosing a boss and running out of attempts. Each test enters the game itself, then raises
 * commands, taps buttons by their text or pushes server messages, and checks the screens, the data
 * centre or the requests sent. Waiting on the stage comes between an action and the check wherever
 * dialogs or fights need time to pass.
 */
import { expect, test } from 'vitest';
import { FinishType } from '#battle/SceneBaseMap';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { type p_hero_profile, p_kv } from '#core/net/sharedRecords';
import { screenInFront } from '#core/sight';
import { win } from '#demo/world/adventures/bossFights';
import { hunterOf } from '#demo/world/adventures/bossTeams';
import { dialogs } from '#engine/ui/dialogs';
import { FightDialog } from '#modules/campaign/fight/dialog/FightDialog';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { HeroHeadItem } from '#modules/heroes/hero/HeroHeadItem';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { CrossTeamDataCenter } from './CrossTeamDataCenter.ts';
import { found, letOthersAct, members, teamBoss } from './crossTeam.fixture.ts';
import { m_team_boss_create_team_tos, m_team_boss_info_toc } from './crossTeamMessages.ts';
import { CrossBookDialog } from './dialog/CrossBookDialog.ts';
import { CrossTeamDialog } from './dialog/CrossTeamDialog.ts';
import { guardsOf } from './dialog/CrossTeamUnlockDialog.ts';
import { TeamMemberView } from './view/TeamMemberView.ts';

const demo = useDemoWorld();

test('a room fills, its order changes, its fight is won, and the first victory has a reward', () => {
  const game = demo.enter();
  found(game);
  expect(members(game)).toEqual([DataCenter.myRoleName]);
  // The room must still be open when it is full, because the order is changed next. The fight
  // comes only after the second tap on this button, further down.
  game.tapOn('自动开始');
  letOthersAct(game, 7);
  expect(members(game)).toHaveLength(3);

  // `members` lists names by fighting order, so moving the first member to the middle place must
  // swap these two and leave the third alone.
  const [first, second] = members(game);
  game.tap(game.findAll(TeamMemberView)[0].btnr);
  game.tapOn('中战');
  expect(members(game).slice(0, 2)).toEqual([second, first]);

  // Read before the fight: the getter follows `bossinfo`, while this number stays as it was.
  const { free_times } = teamBoss();
  game.tapOn('自动开始');
  game.tapOn('确 认');
  letOthersAct(game, 5);
  game.stage.wait(1500);
  // The victory costs one free attempt, and two bosses now stand at `RewardWaits`.
  expect([teamBoss().free_times, teamBoss().getRewardCount()]).toEqual([free_times - 1, 2]);
  game.closeDialogs();

  game.raise(ModuleCommand.OPEN_CROSS_BOOK_DIALOG, 1);
  game.stage.wait(300);
  game.tapOn('领 奖');
  // Claiming takes one boss off the count, from 2 to 1, and leaves the book open.
  expect([game.findAll(CrossBookDialog).length, teamBoss().getRewardCount()]).toEqual([1, 1]);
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
  // The weakest hero shown is compared with the first guard, so one hero below that level is
  // enough to fail.
  expect(Math.min(...winners)).toBeGreaterThanOrEqual(guard!.level);
});

test('whoever has beaten the guards of a boss comes back to all bosses', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CROSSTEAM_DIALOG);
  // Index 4 is the fifth boss, as the normal ones come first in `allBosses`.
  game.raise(ModuleCommand.OPEN_CROSSTEAM_UNLOCK_DIALOG, CrossTeamDataCenter.allBosses[4]);
  game.tapOn('开始挑战');
  game.stage.wait(1500);
  expect(game.findAll(FightDialog)).toHaveLength(1);
  // Ends the fight at once as skipped, so that the test needn't sit through it. The result still
  // has to appear and be clicked away before the boss dialog is in front again.
  GuaJiDataCenter.instance.m_fight_finish_tos(GameConst.MATCH_TYPE_TM_BOSS_TEAM, FinishType.Skipped);
  game.stage.wait(2500);
  dialogs.clickOutside();
  game.stage.wait(1000);
  expect(screenInFront()).toBeInstanceOf(CrossTeamDialog);
});

test.each([
  ['the last one that can be fought', [3, 3, 1], '颜良'],
  ['the elite ones after all others', [3, 3, 3, 3, 3, 3], '董卓'],
])('the choice begins with %s', (_, states, chosen) => {
  const game = demo.enter();
  // The states belong to the bosses with ids from 1 up: [3, 3, 1] means that 1 and 2 are beaten
  // and rewarded and 3 is open. Bosses left out of the list count as locked.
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
  // The team's boss is changed before `win` is called with that team, so that the victory counts
  // for boss 4 without a fight being played.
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
  // `goodsCount` has only a getter, so a plain assignment would throw. An own property on the
  // instance hides the getter, and with no free attempts `allTimes` is 0.
  Object.defineProperty(teamBoss(), 'goodsCount', { value: 0 });
  game.raise(ModuleCommand.OPEN_CROSSTEAM_DIALOG);
  // Sent again with the dialog open, so that the count is 0 whatever opening it may have loaded.
  game.server.push(new m_team_boss_info_toc({ free_times: 0 }));
  game.stage.wait(300);
  game.tapOn('创建队伍');
  game.tapOn('确 认');
  game.tapOn('创建队伍');
  const [request] = game.server.sent(m_team_boss_create_team_tos);
  expect(request).toMatchObject({ boss_id: 1, assist_status: 1 });
});

test('a new day brings new attempts', () => {
  const game = demo.enter();
  const { instance: center } = CrossTeamDataCenter;
  game.raise(ModuleCommand.OPEN_CROSSTEAM_DIALOG);
  game.closeDialogs();
  // Opening the dialog has filled `bossinfo` by now. The number is taken out before the next line
  // overwrites it with 0.
  const { free_times } = center.bossinfo!;
  Object.assign(center.bossinfo!, { free_times: 0 });
  game.raise(ModuleCommand.CHANGE_DAY);
  // `bossinfo` is read anew here, because `setInfo` puts another object in its place when the
  // server answers.
  expect(center.bossinfo!.free_times).toBe(free_times);
});
