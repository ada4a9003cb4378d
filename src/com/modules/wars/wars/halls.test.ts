/*
 * Follows the ways that lead from halls and dialogs to the map of a war, and checks that the map
 * ends up on top. Each entry of `ways` names its start, the dialog expected at the end and the
 * steps between them; one test runs them all, each in a newly entered game. The last test takes
 * the way from the hub with a player who has no legion, and who therefore has to stay there.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { sampleFor } from '#demo/play/sampleFor';
import type { Front } from '#demo/world/wars/Front';
import { warriorOf } from '#demo/world/wars/warriors';
import { dialogs } from '#engine/ui/dialogs';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CsgdWarDataCenter } from '../csgdWar/CsgdWarDataCenter.ts';
import { FamilyPalaceDialog } from '../familyPalace/dialog/FamilyPalaceDialog.ts';
import { KingWarData } from '../kingWar/KingWarData.ts';
import { KingWarState } from '../kingWar/KingWarState.ts';
import { WarAssembleItem } from '../war/view/WarAssembleItem.ts';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import { WarTeChanTipsItem } from '../war/WarTeChanTipsItem.ts';
import { m_war_fight_help_toc, p_war_fight_help } from '../war/warMessages.ts';

const demo = useDemoWorld();

/**
 * Declares a rally of the player's own legion directly in the demo world, led by the leader of the
 * front's first army. The target is the first city that isn't of type `WARS_CITY_TYPE_BORN`, so
 * the front needs at least one other city. Callers declare before they open the dialog in which
 * the rally is tapped.
 */
function declareRally(game: DemoGame, { war, camps, teams }: Front): void {
  const city = [...war.cities.values()].find(({ type }) => type !== GameConst.WARS_CITY_TYPE_BORN)!;
  camps.declare(city, warriorOf(game.player).legion, teams.armies[0].leader, 0);
}

const openHub = (game: DemoGame) => game.raise(ModuleCommand.OPEN_WAR_DIALOG);

const ways: [from: string, map: string, go: (game: DemoGame) => void][] = [
  [
    'the hub',
    'WarWorldSceneDialog',
    (game) => {
      WarDataCenter.instance.m_wars_team_info_tos_req(GameConst.MATCH_TYPE_WAR);
      openHub(game);
      game.tapOn('前往战场');
    },
  ],
  [
    'a speciality in the hub',
    'WarWorldSceneDialog',
    (game) => {
      openHub(game);
      game.tap(game.findAll(WarTeChanTipsItem).at(-1));
    },
  ],
  [
    'an alert above the hub',
    'WarWorldSceneDialog',
    (game) => {
      openHub(game);
      game.raise(ModuleCommand.OPEN_WAR_CITY_TIP_DIALOG);
      // The alert comes from the server: a declaration against city 4, pushed once the dialog for
      // it has been raised.
      const other_declare = [new p_war_fight_help({ city_id: 4, family_id: 302, owner_family_id: 0 })];
      game.server.push(new m_war_fight_help_toc({ other_declare }));
      game.stage.wait(50);
      game.tapOn('查 看');
    },
  ],
  [
    'the question that a truce raises in the hub',
    'KingWarSceneDialog',
    (game) => {
      openHub(game);
      // Raises the question by hand, so no truce has to begin in the demo world.
      TipsUtil.kingWarJionTips();
      game.stage.wait(100);
      game.tapOn('前 往');
    },
  ],
  [
    'the palace',
    'KingWarSceneDialog',
    (game) => {
      game.raise(ModuleCommand.OPEN_FAMILY_PALACE_DIALOG);
      // Set after the palace has opened and before the tap, so that the button is used during a
      // round.
      KingWarData.instance.status = KingWarState.ROUND_START;
      game.tap(game.findAll(FamilyPalaceDialog)[0].btnKingWar);
    },
  ],
  [
    'a rally in the legion’s camp',
    'WarWorldSceneDialog',
    (game) => {
      WarDataCenter.instance.m_wars_team_info_tos_req(GameConst.MATCH_TYPE_WAR);
      declareRally(game, warriorOf(game.player).nation);
      game.raise(ModuleCommand.OPEN_FAMILY_CAMP_DIALOG);
      game.tap(game.findAll(WarAssembleItem)[0].click);
    },
  ],
  [
    'a rally at a gate',
    'KingWarSceneDialog',
    (game) => {
      declareRally(game, warriorOf(game.player).gates);
      game.raise(ModuleCommand.OPEN_KING_WAR_DOOR_DIALOG);
      game.tapOn('军团大营');
      game.tap(game.findAll(WarAssembleItem)[0].click);
    },
  ],
  [
    'a team in the hall of a war between servers',
    'CsgdWarSceneDialog',
    (game) => {
      // The war type is kept in the data center, and is set here before the hall opens.
      CsgdWarDataCenter.instance.warType = GameConst.MATCH_TYPE_CSGD_WAR;
      game.raise(ModuleCommand.OPEN_CSGD_WAR_TEAM_DIALOG);
      const [data] = warriorOf(game.player).frontOf(GameConst.MATCH_TYPE_CSGD_WAR)!.teams.info.my_teams;
      // Changes the demo world's own record, so that the team stands in a city to which the button
      // can lead.
      data.city_id = 2;
      game.raise(ModuleCommand.OPEN_WAR_TROOPS_RETIRE_DIALOG, {
        data: data,
        war_type: GameConst.MATCH_TYPE_CSGD_WAR,
      });
      game.tapOn('前往城池');
    },
  ],
  [
    'the hall of a war between servers',
    'CsgdWarSceneDialog',
    (game) => {
      CsgdWarDataCenter.instance.warType = GameConst.MATCH_TYPE_CSGD_WAR;
      game.raise(ModuleCommand.OPEN_CSGD_WAR_TEAM_DIALOG, sampleFor('OPEN_CSGD_WAR_TEAM_DIALOG', game.player) as never);
      game.tapOn('前往战场');
    },
  ],
];

// `test.for` hands over each entry as one argument, unlike `test.each`, so it is taken apart here.
test.for(ways)('from %s the player comes to the map, and nothing lies over it', ([, map, go]) => {
  const game = demo.enter();
  game.openCity();
  go(game);
  game.stage.wait(500);
  // Children are drawn in their order, so the last one left by the filter is the dialog the player
  // sees on top. Hidden and held ones don't count, as they don't lie over the map.
  const seen = dialogs.children.filter((one) => one instanceof BaseDialog && one.visible && !one._hold_);
  expect(seen.at(-1)?.name).toBe(map);
});

test('whoever may not enter the war stays in its hub, and learns why', () => {
  const game = demo.enter();
  openHub(game);
  // A legion of 0 stands for none. It is set after the hub has opened, so it matters only for the
  // tap.
  const legion = vi.spyOn(DataCenter, 'myFamilyId', 'get').mockReturnValue(0);
  // Registered at once, so that the getter is restored even if an expectation fails, and later
  // tests have a legion again.
  onTestFinished(() => legion.mockRestore());
  game.tapOn('前往战场');
  // The label of the button is expected beside the hint, because it shows that the hub is still
  // open.
  expect(game.texts).toEqual(expect.arrayContaining(['加入军团,才能参加国战', '前往战场']));
});
