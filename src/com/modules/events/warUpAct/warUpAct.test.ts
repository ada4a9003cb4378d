/*
 * Plays the activity in the demo world and checks the texts on the stage, the red point and the
 * figures of WarUpActDataCenter. In tests that begin with open(), the first team has six heroes,
 * and tellTeams then changes the teams while the dialog stays open. The test of the disbanded team
 * sends requests to the demo server instead of pushing teams itself, and the last one calls
 * rewardedPlaces without any dialog.
 */
import { expect, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { send } from '#core/net/send';
import { roleState } from '#core/roleState';
import { heroesAtWar } from '#demo/world/wars/warriors';
import { ScrollBar } from '#engine/ui/ScrollBar';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { RankItemVO } from '#modules/people/rank/RankItemVO';
import { WarCodes } from '#modules/wars/wars/WarCodes';
import { WarState } from '#modules/wars/wars/WarState';
import {
  m_wars_team_info_toc,
  m_wars_team_info_tos,
  m_wars_team_op_tos,
  p_war_my_team,
} from '#modules/wars/wars/warsMessages';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { UpgradePackItem } from '../upgradeAct/UpgradePackItem.ts';
import { rewardedPlaces } from '../upgradeAct/UpgradeRankView.ts';
import { WarUpActHeroUpgradeView } from './view/WarUpActHeroUpgradeView.ts';
import { WarUpActDataCenter } from './WarUpActDataCenter.ts';

const { ROLE_TEAM_OP_DEL } = WarCodes;
const demo = useDemoWorld();
const activity = () => WarUpActDataCenter.instance;
const isRed = () => RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.WAR_UP_ACT, WarUpActDataCenter.TAB_1);

/** Tells the client of the player's teams in the national war. */
function tellTeams(game: DemoGame, ...teams: number[][]): void {
  // Team ids count from 1, places from 0. Without further arguments the player has no team at all,
  // which differs from tellTeams(game, []), where he has one team without heroes.
  const my_teams = teams.map((hero_list, index) => new p_war_my_team({ team_id: index + 1, hero_list }));
  game.server.push(new m_wars_team_info_toc({ war_type: GameConst.MATCH_TYPE_WAR, my_teams }));
  // Gives the client time to take in the message before the test goes on.
  game.stage.wait(400);
}

/**
 * Takes the first six of hero_list in the order in which they stand there.
 */
const bestHeroes = () => HeroDataCenter.instance.hero_list.slice(0, 6).map(({ hero_id }) => hero_id);

/** Opens the dialog of a player whose best heroes are at war. */
function open() {
  const game = demo.enter();
  tellTeams(game, bestHeroes());
  game.raise(ModuleCommand.OPEN_WAR_UP_ACT_DIALOG, null);
  game.stage.wait(400);
  return game;
}

test('a reached stage gives its pack once', () => {
  const game = open();
  const first = () => game.findAll(UpgradePackItem)[0].txtTitle.text;
  expect(first()).toBe('队伍平均等级10级');
  game.tap(game.findAll(UpgradePackItem)[0].btn);
  game.stage.wait(400);
  expect(activity().isFinished(1)).toBe(true);
  // The next one doesn't come under his finger before he looks again.
  expect(first()).toBe('队伍平均等级10级');
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_WAR_UP_ACT_DIALOG, null);
  game.stage.wait(400);
  // Only after the dialog is opened anew has the finished stage left the first place.
  expect(first()).toBe('队伍平均等级20级');
});

test('the player stays where he is among the stages when his heroes change', () => {
  const game = open();
  const list = game.findAll(WarUpActHeroUpgradeView)[0].itemBox;
  const bar = list.children.find((child) => child instanceof ScrollBar)!;
  bar.value = 150;
  // Five heroes instead of six change the average and make the view refresh. If Refresh scrolled
  // to the top as onOpen does, the bar would no longer stand at 150.
  tellTeams(game, bestHeroes().slice(0, 5));
  expect(bar.value).toBe(150);
});

test('stages close when heroes leave the teams, and say why', () => {
  const game = open();
  expect(isRed()).toBe(true);
  const [strongest] = bestHeroes();
  tellTeams(game, [], []);
  // Without heroes the sum is 0, and rounding up 0 / 12 still gives 0, so no stage counts as
  // reached and the red point goes out.
  expect([activity().getRoleAvgLv(), isRed()]).toEqual([0, false]);
  game.tap(game.findAll(UpgradePackItem)[0].btn);
  expect(game.texts).toContain('条件未达成');
  // One hero of twelve, rounded up. The other one isn't the player's any more, and doesn't count.
  tellTeams(game, [], [strongest, 999_999]);
  // A hero of level 30, for example, would give 30 / 12 = 2.5 and so 3. The unknown id adds
  // nothing to the sum, and the divisor stays 12 however many heroes are found.
  expect(activity().getRoleAvgLv()).toBe(Math.ceil(HeroDataCenter.instance.getHero(strongest)!.level / 12));
});

test('where the first team is disbanded, the next one counts in its place, here and for the ranking', () => {
  const game = demo.enter();
  // The teams come from the demo server here, because the total is compared with the heroes whom
  // that world itself counts as being at war.
  send(new m_wars_team_info_tos({ war_type: GameConst.MATCH_TYPE_WAR }));
  game.stage.wait(400);
  const { teams } = WarState.of(GameConst.MATCH_TYPE_WAR);
  const [first] = teams.list;
  const powerAtWar = () => heroesAtWar(game.player).reduce((sum, { power }) => sum + power, 0);
  send(
    new m_wars_team_op_tos({ war_type: GameConst.MATCH_TYPE_WAR, op_type: ROLE_TEAM_OP_DEL, team_id: first.team_id }),
  );
  game.stage.wait(400);
  // The list is read anew after the removal. The two teams that are left now stand at places 0 and
  // 1, which are the places that count.
  expect(teams.list.length).toBe(2);
  expect(activity().getRoleTotalPower()).toBe(powerAtWar());
});

test('who has no team yet founds the first one from the second place, too', () => {
  const game = open();
  tellTeams(game);
  expect([activity().getRoleAvgLv(), isRed()]).toEqual([0, false]);
  const edited = vi.fn();
  DispatchManager.addEventListener(ModuleCommand.OPEN_WAR_AUTO_LINE_UP_DIALOG, test, edited);
  // Shows the second team although none is founded, so that the edit button has to fall back to
  // the first.
  game.tapOn('国战队伍二');
  game.tapOn('调整阵容');
  DispatchManager.removeEventListener(ModuleCommand.OPEN_WAR_AUTO_LINE_UP_DIALOG, test, edited);
  // This is the line-up of the first team: editShown takes min(1, 0) = 0 and not the shown place.
  expect(edited.mock.calls[0][0]).toBe(HeroDataCenter.LINE_UP_WAR_AUTO);
});

test('whoever may not have a team yet learns from which level on', () => {
  const game = open();
  tellTeams(game);
  // Level 22 lies below the 26 that the first team needs in this world.
  const level = vi.spyOn(roleState, 'myLevel', 'get').mockReturnValue(22);
  game.tapOn('调整阵容');
  // Restored before the check, so that a failure there doesn't leave the false level to later
  // tests.
  level.mockRestore();
  expect(game.texts).toContain('主公26级解锁国战队伍一');
});

test('beside the ranks stands the power that the teams have by now', () => {
  const game = open();
  game.tapOn('战力排行');
  const powerOfTeams = () => `战力：${activity().getRoleTotalPower()}`;
  const before = powerOfTeams();
  expect(game.texts).toContain(before);
  tellTeams(game, []);
  // Checks both that the old text is gone and that the new one is there; a view that kept its
  // first text would fail on either count.
  expect([game.texts.includes(before), game.texts.includes(powerOfTeams())]).toEqual([false, true]);
});

test('each place gets the reward of its band, and bands without players an empty place', () => {
  const bands = [
    { from_rank: 1, end_rank: 1 },
    { from_rank: 2, end_rank: 3 },
    { from_rank: 11, end_rank: 20 },
  ];
  const ranked = [1, 2, 3, 4].map((place) => RankItemVO.freePlace(place, 404));
  // Places 2 and 3 share the second band, and place 4 lies in none and drops out. Nobody stands
  // between 11 and 20, so that band adds an empty place at its from_rank, 11.
  expect(rewardedPlaces(ranked, bands, 404).map(({ order_id }) => order_id)).toEqual([1, 2, 3, 11]);
});
