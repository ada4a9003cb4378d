/*
 * Checks that maps, dialogs and team orders keep to the right war while several wars exist side by
 * side. A test enters the demo game, brings about a situation by changing the demo world or
 * pushing server messages, and then looks at the texts, the views or the last request that the
 * server got. The waits on the stage between these steps give answers and views the time to catch
 * up. The national war and the war for the throne share one list of teams, so several tests act in
 * one of them and look at the other.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { p_war_city } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import type { Army } from '#demo/world/wars/Army';
import { contestsOf } from '#demo/world/wars/Contest';
import { warriorOf } from '#demo/world/wars/warriors';
import { Dialog } from '#engine/ui/Dialog';
import { returnFromFight } from '#modules/campaign/fight/fightReturns';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroHeadItem } from '#modules/heroes/hero/HeroHeadItem';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakes/fakeContent';
import { TiledMapVo } from '#world/TiledMapVo';
import { CsgdWarDataCenter } from '../csgdWar/CsgdWarDataCenter.ts';
import { CsgdWarSceneDialog } from '../csgdWar/dialog/CsgdWarSceneDialog.ts';
import { CrossrealmwarLobbyItem } from '../csgdWar/view/CrossrealmwarLobbyItem.ts';
import { FamilyPalaceDialog } from '../familyPalace/dialog/FamilyPalaceDialog.ts';
import { KingWarSceneDialog } from '../kingWar/dialog/KingWarSceneDialog.ts';
import { KingWarState } from '../kingWar/KingWarState.ts';
import { m_king_match_status_toc } from '../kingWar/kingWarMessages.ts';
import { WarWorldSceneDialog } from '../war/dialog/WarWorldSceneDialog.ts';
import { WarManorSignItem } from '../war/view/WarManorSignItem.ts';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import { m_war_fight_help_toc, m_war_fight_help_tos, p_war_fight_help } from '../war/warMessages.ts';
import { CrossbaseDataCenter } from './CrossbaseDataCenter.ts';
import { WarFightDialog } from './dialog/WarFightDialog.ts';
import { WarHeroFuHuoDialog } from './dialog/WarHeroFuHuoDialog.ts';
import { editTeam } from './editTeam.ts';
import { reviveTeams } from './fallenTeams.ts';
import { recallTeam } from './teamOrders.ts';
import { WarTroopsCityItem } from './view/WarTroopsCityItem.ts';
import { WorldCityMenuView } from './view/WorldCityMenuView.ts';
import { WarCodes } from './WarCodes.ts';
import { WarState } from './WarState.ts';
import { WarTeamInfoItem } from './WarTeamInfoItem.ts';
import {
  m_wars_city_info_toc,
  m_wars_city_sm_list_toc,
  m_wars_city_sm_list_tos,
  m_wars_fight_tips_toc,
  m_wars_operate_tos,
  m_wars_team_info_toc,
  m_wars_team_info_tos,
  m_wars_team_op_tos,
  m_wars_team_revive_tos,
  m_wars_team_single_toc,
  m_wars_team_update_toc,
  m_wars_update_city_toc,
  m_wars_walk_tos,
  p_war_city_sm,
  p_war_family_team,
  p_war_my_team,
  p_war_role_team,
} from './warsMessages.ts';

const demo = useDemoWorld();
const { MATCH_TYPE_WAR: national, MATCH_TYPE_KING_WAR: throne, MATCH_TYPE_CSGD_WAR: guandu } = GameConst;
/**
 * The first two cities lie on the land of the national war, the last two on that of the throne.
 * Where a test pairs a city with the other war, it does so to see what happens to a place that
 * this land doesn't have.
 */
const wancheng = 8;
const xiangyang = 27;
const gate = 206;
const capital = 213;

async function openThroneMap(game: DemoGame): Promise<void> {
  // The map needs its content first and then some time on the stage; callers that look for the
  // scene dialog before that may not find it ready.
  game.raise(ModuleCommand.OPEN_KING_WAR_CITY_DIALOG, null);
  await arrive(game.stage);
  game.stage.wait(1000);
}

/** Opens the map of a war between servers through the lobby, on a day on which the war is fought. */
function goAbroad(game: DemoGame): void {
  // The contest is called up before the map is asked for, so that the war is already being fought
  // when the lobby and the map look at it.
  contestsOf(game.player).get(guandu)!.callUp();
  game.raise(ModuleCommand.OPEN_CROSSREALM_WAR_LOBBY_DIALOG);
  CsgdWarDataCenter.instance.OpenCsgdWar(guandu, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  game.stage.wait(500);
}

/**
 * Without a list no gate counts as lost. A test breaks one by pushing the same round again with
 * the gate's id.
 */
const pushRound = (game: DemoGame, lose_door_list: number[] = []) =>
  game.server.push(new m_king_match_status_toc({ status: KingWarState.ROUND_START, round: 1, lose_door_list }));

test('forage is collected where armies eat it', async () => {
  const game = demo.enter();
  await openThroneMap(game);
  game.tap(game.findAll(KingWarSceneDialog)[0].supplyBtn);
  expect(game.texts).toContain('粮草征收');
});

test('help on the land of the throne tells how emperors are made, not how legions take cities', async () => {
  const game = demo.enter();
  await openThroneMap(game);
  game.tap(game.findAll(KingWarSceneDialog)[0].helpBtn);
  expect(game.texts.join()).toContain('登基为帝');
  // Both halves matter: the help of the throne has to be there, and that of the city war must not
  // be shown along with it.
  expect(game.texts).not.toContain('城战助手');
});

test('a team that stands on the land of one war comes to the other by its legion’s home', async () => {
  const game = demo.enter();
  await openThroneMap(game);
  game.raise(ModuleCommand.OPEN_WAR_WORLD_SCENE_DIALOG);
  const [team] = WarState.of(national).teams.list;
  // Each row puts the team into a city of the other land: 27 is unknown to the war for the throne
  // and 206 to the national war. Both therefore have to fall back on their own `bornCityId`.
  for (const [war_type, city_id] of [
    [throne, xiangyang],
    [national, gate],
  ] as const) {
    const war = WarState.of(war_type);
    const home = war.type.cityCfg.get(war.bornCityId)!;
    const { x, y } = war.startOf(new p_war_my_team({ ...team, city_id, status: WarCodes.WAR_TEAM_STATUS_IDLE }))!;
    // `startOf` gives two numbers while the configuration keeps a tile as one string, so 12 and 7
    // would be compared as "12_7".
    expect(`${x}_${y}`).toBe(home.tiledxy);
  }
  // An answer about the war without teams of its own must not replace the shared ones.
  game.server.push(new m_wars_team_info_toc({ war_type: throne }));
  // `toContain` compares objects by identity, so a list that was replaced by equal copies would
  // fail here as well.
  expect(WarState.of(national).teams.list).toContain(team);
});

test('a team that marches over the land of one war is looked for at home in the other', async () => {
  const game = demo.enter();
  await openThroneMap(game);
  const [team] = WarState.of(national).teams.list;
  // The march leads to city 8 on the national land, while the map that is open shows the land of
  // the throne. The tap on the team therefore can't find the march there and has to go to the
  // legion's home.
  const march = { status: WarCodes.WAR_TEAM_STATUS_WALK, to_city_id: wancheng };
  const my_team = new p_war_my_team({ ...team!, ...march });
  game.server.push(new m_wars_team_update_toc({ war_type: national, my_team }));
  game.stage.wait(100);
  // Starting from the middle gives a known position, and any move that the tap causes shows up as
  // a difference from it.
  TiledMapVo.now!.showMiddle();
  const before = TiledMapVo.now!.getSmallMapPos();
  game.tap(game.findAll(WarTeamInfoItem)[0]);
  expect(TiledMapVo.now!.getSmallMapPos()).not.toEqual(before);
});

test('a rally before a gate is led in the war for the throne', () => {
  const game = demo.enter();
  const { gates, legion } = warriorOf(game.player);
  const { war, camps, teams } = gates;
  const { leader } = teams.armies[0];
  // The rally is declared without an army in it. That is why the dialog first says that no troops
  // have come, and offers to send some.
  camps.declare(war.cities.get(gate)!, legion, leader, 0);
  game.raise(ModuleCommand.OPEN_WAR_ATK_DIALOG, { cityid: gate, war_type: throne });
  expect(game.texts).toContain('该集结暂未入驻城池部队');
  game.tapOn('派遣部队');
  game.tapOn('确 定');
  const order = game.server.sent(m_wars_operate_tos).at(-1);
  expect(order).toMatchObject({ war_type: throne, city_id: gate, op_type: WarCodes.TYPE_JOIN_CAMP });
  expect(game.texts).toContain('撤回');
  game.tapOn('撤回');
  // The offer to withdraw has to vanish with the withdrawal, or the same team could be called back
  // twice.
  expect(game.texts).not.toContain('撤回');
});

test('nobody attacks a gate that is broken for good', async () => {
  const game = demo.enter();
  await openThroneMap(game);
  // Goes to the gate again for each look, so that the answer comes from a menu that has seen the
  // latest status.
  const isOffered = () => {
    game.raise(ModuleCommand.MOVE_KING_WAR_CITY_EVENT, gate);
    game.stage.wait(500);
    return game.findAll(WorldCityMenuView)[0].atkBtn.visible;
  };
  pushRound(game);
  expect(isOffered()).toBe(true);
  // The look before this one is the control: the gate could be attacked in the same round, so it
  // is the list of lost gates that takes the button away.
  pushRound(game, [gate]);
  expect(isOffered()).toBe(false);
});

test('on the land of the throne, the capital leads to its palace, not to where the player is already', async () => {
  const game = demo.enter();
  await openThroneMap(game);
  pushRound(game);
  game.raise(ModuleCommand.MOVE_KING_WAR_CITY_EVENT, capital);
  game.stage.wait(500);
  const { orders, joinBtn } = game.findAll(WorldCityMenuView)[0];
  // Comparing the whole list of visible orders also catches one too many, which a look at
  // `joinBtn` alone would miss.
  expect(orders.children.filter(({ visible }) => visible)).toEqual([joinBtn]);
});

test('whoever has no legion on a land looks at its middle', async () => {
  const game = demo.enter();
  // The one city in the answer has an id but no owner, so the player's legion has neither a home
  // nor any other place on this land that the map could turn to.
  const city_list = [new p_war_city_sm({ city_id: gate })];
  game.server.answer(m_wars_city_sm_list_tos, ({ war_type }) => new m_wars_city_sm_list_toc({ war_type, city_list }));
  await openThroneMap(game);
  const { nowMapCfg: land } = TiledMapVo.now!;
  const { x, y } = TiledMapVo.now!.getSmallMapPos();
  expect([x, y]).toEqual([land.truewidth / 2, land.trueheight / 2]);
});

test('from a duel the player comes back to the war in which it was fought', async () => {
  const game = demo.enter();
  // Counts the open maps, the national one first: [0, 1] means that the map of the war between
  // servers is open and the national one isn't. The counts would also show a map that was opened
  // twice.
  const shown = () => [WarWorldSceneDialog, CsgdWarSceneDialog].map((map) => game.findAll<never>(map as never).length);
  game.raise(ModuleCommand.OPEN_CROSSREALM_WAR_LOBBY_DIALOG);
  game.closeDialogs();
  WarDataCenter.instance.m_wars_team_info_tos_req(national);
  // A battlefield of another war, which the player has watched before, doesn't matter.
  Object.assign(WarDataCenter.instance, { cityWar: national, cityId: xiangyang });
  returnFromFight(guandu);
  game.stage.wait(500);
  expect(shown()).toEqual([0, 1]);
  // The watched battlefield and the war to return to are now swapped. If the return went by the
  // battlefield instead of its argument, one of the two halves would fail.
  Object.assign(WarDataCenter.instance, { cityWar: guandu, cityId: 5 });
  returnFromFight(national);
  game.stage.wait(500);
  expect(shown()).toEqual([1, 0]);
});

test('cities around an empty camp are on no land, and all others can be tapped', () => {
  const game = demo.enter();
  goAbroad(game);
  game.raise(ModuleCommand.OPEN_CSGD_WAR_TEAM_DIALOG);
  const { hiddenCities, type } = WarState.of(guandu);
  // Names make a failure readable, and `toEqual` also checks their order, so the order in which
  // the set was filled counts.
  expect([...hiddenCities].map((id) => type.cityCfg.get(id)!.name)).toEqual(['荆州', '襄城']);
  // The cast reaches the configuration that a mark holds for itself; its id is the one way used
  // here to tell which city the mark stands for.
  const marked = game.findAll(WarManorSignItem).map((mark) => (mark as unknown as { cfg: { id: number } }).cfg.id);
  // Filtering down to an empty list, instead of asking for a boolean, makes a failure name the
  // cities that are marked by mistake.
  expect(marked.filter((id) => hiddenCities.has(id))).toEqual([]);
  game.closeDialogs();

  // On the small land the pictures of specialities lie above the cities' marks, which can still be tapped.
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  game.tap(game.findAll(WarManorSignItem)[5]);
  game.stage.wait(500);
  expect(game.findAll(WarWorldSceneDialog)).toHaveLength(1);
});

test('who only reads about another war stays in his own', () => {
  const game = demo.enter();
  goAbroad(game);
  game.raise(ModuleCommand.OPEN_CROSSREALM_WAR_LOBBY_DIALOG);
  game.tap(game.findAll(CrossrealmwarLobbyItem)[1].helpBtn);
  expect(game.texts).toContain('六国争霸助手');
  expect(game.itemCell('军魂令')).toBeDefined();
  // The second entry of the lobby belongs to another war than the one entered by `goAbroad`. Its
  // help may show that war's rules and goods, but the current war has to stay as it was.
  expect(CsgdWarDataCenter.instance.warType).toBe(guandu);
});

test('who has looked into the palace goes on with the war whose map is still open', async () => {
  const game = demo.enter();
  contestsOf(game.player).get(guandu)!.callUp();
  // Three things are opened in turn: the land of the throne, the national map and the palace. Once
  // the palace is closed, the national map is the latest one left, and the attack below has to be
  // judged by its war.
  await openThroneMap(game);
  game.raise(ModuleCommand.OPEN_WAR_WORLD_SCENE_DIALOG);
  await arrive(game.stage);
  game.raise(ModuleCommand.OPEN_FAMILY_PALACE_DIALOG);
  game.findAll(FamilyPalaceDialog)[0].close();
  const { cities } = WarState.of(national);
  const target = [...cities.values()].find((city) => WarState.of(national).isCityCanAttack(city))!;
  game.raise(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, target.city_id);
  game.stage.wait(500);
  game.tapOn('进 攻');
  // Joining the texts finds the truce message also as a part of a longer text. It would show that
  // the order was measured against a war that isn't being fought.
  expect(game.texts.join()).not.toContain('国战暂时休战');
});

test('whoever has only watched a battlefield comes back to the map, too', () => {
  const game = demo.enter();
  goAbroad(game);
  // Without teams of his own the player can't take part in the fight, so the return to the map
  // can't depend on a team.
  WarState.of(guandu).teams.set([]);
  game.raise(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { city_id: 2, war_type: guandu });
  // The map is gone while the battlefield is open. The one found at the end has therefore been
  // opened anew and wasn't just left lying below.
  expect(game.findAll(CsgdWarSceneDialog)).toHaveLength(0);
  game.findAll(WarFightDialog)[0].close(Dialog.CLOSE);
  game.stage.wait(500);
  expect(game.findAll(CsgdWarSceneDialog)).toHaveLength(1);
});

test('between servers, who stands in a city can be seen while nobody may attack it', async () => {
  const game = demo.enter();
  goAbroad(game);
  await arrive(game.stage);
  const { cities } = WarState.of(guandu);
  // Leaves out homes and the legion's own cities, for which the menu may offer other orders than
  // for a foreign city.
  const city = [...cities.values()].find((one) => !one.isBorn && !one.isMyFamily)!;
  city.take(new p_war_city_sm({ ...city.cityInfo, status: WarCodes.CITY_STATUS_AVOID_WAR }));
  // This command takes the city together with its war, unlike `MOVE_TO_WAR_CITY_EVENT`, which gets
  // the bare id.
  game.raise(ModuleCommand.MOVE_TO_CSGD_WAR_CITY_EVENT, [city.city_id, guandu]);
  game.stage.wait(500);
  game.tapOn('观 战');
  expect(game.findAll(WarFightDialog)).toHaveLength(1);
});

test('before legions can attack, a team is offered to defend a city against those who come over it', () => {
  const game = demo.enter();
  const opening = vi.spyOn(SystemAccess, 'isOpen');
  onTestFinished(() => opening.mockRestore());
  // Each part but the city war counts as open, which is the time when cities can be defended
  // against bandits but not yet taken from other legions.
  opening.mockImplementation((_, part) => part !== WarDataCenter.TYPE_CITY_WAR);
  WarDataCenter.instance.m_wars_team_info_tos_req(national);
  game.stage.wait(200);
  // Teams that have just come back to life are free, too.
  const revived = WarDataCenter.instance.my_teams.map(
    (team) => new p_war_my_team({ ...team, status: WarCodes.WAR_TEAM_STATUS_REVIV }),
  );
  // Without this answer, a new request for the teams would bring back their old status and undo
  // the revival.
  game.server.answer(m_wars_team_info_tos, () => new m_wars_team_info_toc({ war_type: national, my_teams: revived }));
  // The request for help stays unanswered, so the list is still loading at the first tap. It
  // arrives when `tell` pushes it.
  game.server.answer(m_war_fight_help_tos, () => undefined);
  game.raise(ModuleCommand.OPEN_WAR_CITY_TIP_DIALOG);
  // While the list is loading, nobody is told that there are no fights.
  game.tapOn('协助防守');
  expect(game.texts).not.toContain('没有可参与的城战');
  const horde = new p_war_fight_help({ city_id: xiangyang, robot_type: 1, family_name: '山贼' });
  const tell = () => {
    game.server.push(new m_war_fight_help_toc({ robot_declare: [horde] }));
    game.stage.wait(100);
  };
  tell();
  game.tapOn('协助防守');
  // The cost of the march isn't fixed here: the pattern asks for some number of forage, so a
  // change of prices doesn't break the test.
  expect(game.texts.join()).toMatch(/派遣队伍前往防守.+，本次派遣消耗\d+粮草/);
  game.tapOn('确 认');
  const order = game.server.sent(m_wars_operate_tos).at(-1);
  expect(order).toMatchObject({ war_type: national, city_id: xiangyang, op_type: WarCodes.TYPE_DEFEND });
  // With one team on its way, no other is offered.
  const march = { city_id: 1, to_city_id: xiangyang, status: WarCodes.WAR_TEAM_STATUS_WALK };
  const my_teams = [new p_war_my_team({ ...WarDataCenter.instance.my_teams[0], ...march })];
  game.server.push(new m_wars_team_info_toc({ war_type: national, my_teams }));
  // The same attack is told once more after the team has set out, so that what differs from the
  // first time is the march alone.
  tell();
  expect(game.texts).toContain('我的部队');
});

test('a team that waits for a rally of one war is called back from the map of the other', () => {
  const game = demo.enter();
  const { nation, gates, legion } = warriorOf(game.player);
  const [army] = nation.teams.armies;
  // Each row holds the front with the rally, a city on its land and the war from whose map the
  // team is called back. The national rally before 27 is left from the throne's map, and the one
  // before gate 206 from the national map.
  for (const [front, city, elsewhere] of [
    [nation, xiangyang, throne],
    [gates, gate, national],
  ] as const) {
    front.camps.join(front.camps.declare(front.war.cities.get(city)!, legion, army.leader), army);
    game.raise(ModuleCommand.OPEN_WAR_TROOPS_DIALOG);
    // Until it is called back, the team counts for no city.
    const cities = game.findAll(WarTroopsCityItem).map(({ cityTxt }) => cityTxt.text);
    // One team is missing from the number in brackets: with five armies, of which one waits for
    // the rally, the single city shown would say （4）.
    expect(cities).toEqual([expect.stringContaining(`（${nation.teams.armies.length - 1}）`)]);
    game.closeDialogs();
    recallTeam(elsewhere, WarDataCenter.instance.my_teams[0]);
    game.stage.wait(200);
    // The war's type stands on both sides only to show in a failure which of the two rounds went
    // wrong; what is checked is that the army is free again.
    expect([front.war.type, army.isFree]).toEqual([front.war.type, true]);
  }
});

test('a team holds the city that it defends or has taken, not the one that it attacks', () => {
  const game = demo.enter();
  const { TYPE_ATTACK, TYPE_DEFEND, TYPE_NONE } = WarCodes;
  const { WAR_TEAM_STATUS_DEAD, WAR_TEAM_STATUS_FIGHT, WAR_TEAM_STATUS_IDLE } = WarCodes;
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_DIALOG);
  // Replaces the whole list by one team at city 27 and counts the cities shown: 1 if the team is
  // taken to hold that city, 0 if not.
  const held = (op_type: number, status: number) => {
    const my_teams = [new p_war_my_team({ team_id: 1, city_id: xiangyang, op_type, status })];
    game.server.push(new m_wars_team_info_toc({ war_type: national, my_teams }));
    game.stage.wait(100);
    return game.findAll(WarTroopsCityItem).length;
  };
  // Fighting is no proof by itself. An attacker that fights at 27 gives 0 here, while a defender
  // with the same status gives 1 below, so the order has to be looked at, too.
  expect([held(TYPE_ATTACK, WAR_TEAM_STATUS_FIGHT), held(TYPE_ATTACK, WAR_TEAM_STATUS_DEAD)]).toEqual([0, 0]);
  expect([held(TYPE_DEFEND, WAR_TEAM_STATUS_FIGHT), held(TYPE_NONE, WAR_TEAM_STATUS_IDLE)]).toEqual([1, 1]);
});

test('nobody pays for a march to where his team stands already, unless it joins a fight there', () => {
  const game = demo.enter();
  const war = WarState.of(national);
  // Counting the requests can prove that none was sent, which a look at the last one couldn't.
  const marches = () => game.server.sent(m_wars_walk_tos).length;
  WarDataCenter.instance.m_wars_city_sm_list_tos_req(national);
  game.stage.wait(200);
  const city_id = war.bornCityId;
  const order = { type: WarCodes.TYPE_DEFEND, city_id, war_type: national };
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, order);
  game.tapOn('驻 守');
  // Nothing has been chosen yet, so the first tap asks for a team instead of taking the first one.
  expect(game.texts).toContain('请选择出征队伍');
  game.tapOn('队伍一');
  game.tapOn('驻 守');
  expect([game.texts.includes('该部队已驻守此城'), marches()]).toEqual([true, 0]);
  // City, team and order stay the same and only the city's status turns to war. The tap that was
  // refused a moment ago now has to send exactly one march.
  const city_info = new p_war_city_sm({ city_id, status: WarCodes.CITY_STATUS_WAR });
  game.server.push(new m_wars_update_city_toc({ war_type: national, city_info }));
  game.tapOn('驻 守');
  expect(marches()).toBe(1);
});

test('an army in the camp isn’t shown with the heroes of the one before it', () => {
  const game = demo.enter();
  const { nation, legion } = warriorOf(game.player);
  const [{ leader, team }] = nation.camps.waitingOf(legion) as [Army];
  const { role_id, role_name } = leader;
  const army = new p_war_family_team({ role_id, role_name, role_team_id: team });
  game.raise(ModuleCommand.OPEN_FAMILY_CAMP_LOCK_INFO_DIALOG, { army, war_type: national });
  game.stage.wait(200);
  const heads = () => game.findAll(HeroHeadItem).length;
  // Heads and texts are noted after the wait, when the heroes of this army have come. They are the
  // state that the stray answer below must not change.
  const before = [heads(), game.texts];
  // The answer belongs to a neighbouring role id and has no heroes. A dialog that took it for its
  // own would lose its heads or change its texts.
  const team_list = new p_war_role_team({ role_id: role_id + 1, level: 3 });
  game.server.push(new m_wars_team_single_toc({ war_type: national, team_list }));
  game.stage.wait(200);
  // Guards the comparison after it: a dialog that never showed any heroes would have 0 heads
  // before and after, and would pass.
  expect(heads()).toBeGreaterThan(0);
  expect([heads(), game.texts]).toEqual(before);
});

test('who is told at which city his team stands can go there, also at home', () => {
  const game = demo.enter();
  const war = WarDataCenter.instance;
  war.m_wars_team_info_tos_req(national);
  war.m_wars_city_sm_list_tos_req(national);
  game.stage.wait(200);
  const [data] = war.my_teams;
  // A team at home carries city 0, which is no place on the map. The button therefore has to lead
  // to `bornCityId` and not to the team's own number.
  expect(data.city_id).toBe(0);
  const shown = vi.spyOn(DispatchManager, 'dispatchEvent');
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_RETIRE_DIALOG, { data: data, war_type: national });
  game.tapOn('前往城池');
  expect(shown).toHaveBeenCalledWith(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, WarState.of(national).bornCityId);
  shown.mockRestore();
});

test('a marching team is sent elsewhere also by somebody who hasn’t seen the map yet', () => {
  const game = demo.enter();
  const war = WarDataCenter.instance;
  war.m_wars_team_info_tos_req(national);
  war.m_wars_city_sm_list_tos_req(national);
  game.stage.wait(200);
  const own = [...WarState.of(national).cities.values()].filter((city) => city.isMyFamily);
  // Two cities of the player's legion are needed besides its home: the team sets out for the first
  // and is then redirected to the second.
  const [there, elsewhere] = own.filter((city) => !city.isBorn).map(({ city_id }) => city_id);
  war.WarsWalk(war.my_teams[0].team_id, there);
  game.stage.wait(200);
  expect(war.my_teams[0].status).toBe(WarCodes.WAR_TEAM_STATUS_WALK);
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_DIALOG);
  // The mark of a marching team is a time such as 01:30. The anchors in the pattern make sure that
  // the mark holds nothing else.
  expect(game.findAll(WarTeamInfoItem).map(({ markTxt }) => markTxt.text)).toContainEqual(
    expect.stringMatching(/^\d\d:\d\d$/),
  );
  // A marching team is shown where it goes, not where it comes from.
  const shown = vi.spyOn(DispatchManager, 'dispatchEvent');
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_RETIRE_DIALOG, { data: war.my_teams[0], war_type: national });
  game.tapOn('前往城池');
  expect(shown).toHaveBeenCalledWith(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, there);
  shown.mockRestore();
  game.closeDialogs();
  // As after a login, when no marches are known.
  CrossbaseDataCenter.instance.walkList.clear();
  // No `war_type` is given here, so the dialog has to find the war by itself as well as do without
  // the march that was cleared.
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, { type: WarCodes.TYPE_DEFEND, city_id: elsewhere });
  game.tapOn('队伍一');
  game.tapOn('驻 守');
  // The march to the first city is also among the requests, hence the look at the last one.
  expect(game.server.sent(m_wars_walk_tos).at(-1)).toMatchObject({ to_city: elsewhere });
});

test('officers call to arms before a city that nobody attacks, and attack together where their legion has gathered', () => {
  const game = demo.enter();
  WarDataCenter.instance.m_wars_city_sm_list_tos_req(national);
  game.stage.wait(200);
  const city = WarState.of(national).city(xiangyang)!;
  // The menu is put on the stage by hand, without a map around it. No dialog closes it, so the
  // test has to destroy it at the end.
  const menu = game.stage.stage.addChild(new WorldCityMenuView(national));
  menu.setData(xiangyang);
  game.stage.wait(200);
  const { CITY_STATUS_NONE, CITY_STATUS_XUAN_WAR, CITY_STATUS_WAR } = WarCodes;
  const own = DataCenter.myFamilyId;
  // The rows go through a quiet city, a rally of the player's own legion, that legion's fight, and
  // a fight of somebody else. The id `own + 1` just has to differ from the player's legion.
  const offered = [
    [CITY_STATUS_NONE, 0],
    [CITY_STATUS_XUAN_WAR, own],
    [CITY_STATUS_WAR, own],
    [CITY_STATUS_WAR, own + 1],
  ].map(([status, attack_family]) => {
    // The short record and the detailed one have to agree, since the menu is given both: the
    // status from the city list and the attacking legion from the city's own message.
    city.take(new p_war_city_sm({ ...city.cityInfo, status: status }));
    const city_info = new p_war_city({ city_id: xiangyang, status: status, attack_family: attack_family });
    game.server.push(new m_wars_city_info_toc({ war_type: national, city_info }));
    game.stage.wait(100);
    const { jijieBtn, zonggongBtn, cityWarBtn } = menu;
    // A button for the joint attack that is visible but gray counts as not offered, so the second
    // value needs both conditions.
    return [jijieBtn.visible, zonggongBtn.visible && !zonggongBtn.gray, cityWarBtn.y];
  });
  expect(offered.map(([calls, attacks]) => [calls, attacks])).toEqual([
    [true, false],
    [false, true],
    [false, false],
    [false, false],
  ]);
  // The third button keeps its place when the fight begins, so that a tap isn't lost.
  const [, gathering, fighting] = offered.map(([, , y]) => y);
  expect(fighting).toBe(gathering);
  menu.destroy();
});

test('a team is arranged with its own heroes, whatever happens to those of other wars', () => {
  const game = demo.enter();
  const [one, other] = [GameConst.MATCH_TYPE_CROSSREALM_WAR, GameConst.MATCH_TYPE_FLY_WAR].map((type) => {
    WarDataCenter.instance.m_wars_team_info_tos_req(type);
    game.stage.wait(200);
    return WarState.of(type);
  });
  const { hero_list: heroes } = one.teams.list[0];
  const [first, ...rest] = heroes;
  // Moves the first hero to the end, so [a, b, c] becomes [b, c, a]. Even if both wars had the
  // same heroes, the order would now give away a mix-up.
  const my_team = new p_war_my_team({ ...other!.teams.list[0], hero_list: [...rest, first] });
  game.server.push(new m_wars_team_update_toc({ war_type: other.type.warType, my_team }));
  editTeam(one.type.warType, 0);
  game.stage.wait(200);
  game.tapOn('确 定');
  const order = game.server.sent(m_wars_team_op_tos).at(-1);
  // The arrangement is confirmed without touching a hero, so the request has to repeat the list
  // that was taken from the first war before the other one changed.
  expect(order).toMatchObject({ war_type: one.type.warType, hero_list: heroes });
});

test('teams that were beaten abroad are revived from wherever the player asks for it', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CROSSREALM_WAR_LOBBY_DIALOG);
  const { teams } = WarState.of(guandu);
  WarDataCenter.instance.m_wars_team_info_tos_req(guandu);
  game.stage.wait(200);
  // Turns the whole list of this war into beaten teams at rest, none of them in a city. The
  // revival should then list as many teams as there are.
  teams.set(
    teams.list.map((team) => new p_war_my_team({ ...team, city_id: 0, status: WarCodes.WAR_TEAM_STATUS_REST })),
  );
  reviveTeams(guandu, 2);
  game.stage.wait(200);
  expect(game.findAll(WarTeamInfoItem)).toHaveLength(teams.list.length);
});

test('a team that rests at home can be revived by who wants to send it elsewhere', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, { type: WarCodes.TYPE_ATTACK, city_id: 2 });
  game.stage.wait(200);
  const [team] = WarDataCenter.instance.my_teams;
  const my_team = new p_war_my_team({ ...team!, city_id: 9, status: WarCodes.WAR_TEAM_STATUS_REST });
  game.server.push(new m_wars_team_update_toc({ war_type: national, my_team }));
  game.stage.wait(200);
  // A tap on a resting team can't choose it for the attack. It opens the revival instead, where
  // this one team is expected.
  game.tapOn('队伍一');
  game.stage.wait(200);
  expect(game.findAll(WarTeamInfoItem)).toHaveLength(1);
});

test('whoever has no team yet to send is led to his first one', () => {
  const game = demo.enter();
  // The answer names the war but no teams, as for a player who has never arranged one. The dialog
  // can then offer nothing but the way to the arrangement.
  game.server.answer(m_wars_team_info_tos, ({ war_type }) => new m_wars_team_info_toc({ war_type }));
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, {
    type: WarCodes.TYPE_JOIN_CAMP,
    city_id: 0,
    war_type: guandu,
  });
  game.tapOn('前往布阵');
  expect(game.texts).toContain('布 阵');
});

test('a team that is drawn into a fight while the player chooses gives way to a free one', () => {
  const game = demo.enter();
  // Renamed to the fields of a team record, so that both can be put into `my_team` by shorthand.
  const { WAR_TEAM_STATUS_FIGHT: status, TYPE_DEFEND: op_type } = WarCodes;
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, { type: op_type, city_id: wancheng, war_type: national });
  game.stage.wait(200);
  const [first, second] = WarDataCenter.instance.my_teams;
  const my_team = new p_war_my_team({ ...first!, status, op_type });
  game.server.push(new m_wars_team_update_toc({ war_type: national, my_team }));
  game.stage.wait(50);
  // The player taps no other team in between. The dialog itself has to give up the first team when
  // its update arrives, and pass the choice on to the second.
  game.tapOn('驻 守');
  const order = game.server.sent(m_wars_walk_tos).at(-1);
  expect(order).toMatchObject({ team_id: second.team_id });
});

test('whoever is asked about the heroes of a team sends no other one if it falls meanwhile', () => {
  const game = demo.enter();
  // The check of the line-up is made to object, so that the attack stops at a question and leaves
  // time for the team to fall before the answer.
  const untrained = vi.spyOn(HeroDataCenter.prototype, 'CheckLineUpListInitialHero').mockReturnValue(true);
  onTestFinished(() => untrained.mockRestore());
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, { type: WarCodes.TYPE_ATTACK, city_id: wancheng });
  game.tapOn('进 攻');
  const [first] = WarDataCenter.instance.my_teams;
  const my_team = new p_war_my_team({ ...first!, status: WarCodes.WAR_TEAM_STATUS_DEAD });
  game.server.push(new m_wars_team_update_toc({ war_type: national, my_team }));
  game.stage.wait(50);
  game.tapOn('确 认');
  expect(game.texts).toContain('当前状态无法行军');
  // Here the choice must not pass on to a free team as it does before a question: the player
  // agreed to send this one. The march is refused and the server hears nothing.
  expect(game.server.sent(m_wars_walk_tos)).toEqual([]);
});

test('a team that falls while the player looks on is the one to be revived', () => {
  const game = demo.enter();
  WarDataCenter.instance.m_wars_team_info_tos_req(national);
  game.stage.wait(200);
  // Opened while nobody has fallen, so the dialog starts out empty. It has to pick up the team
  // from the update that comes afterwards, without being opened again.
  reviveTeams(national, 0);
  expect(game.texts).toContain('暂无已阵亡的部队');
  const [team] = WarDataCenter.instance.my_teams;
  const my_team = new p_war_my_team({ ...team!, status: WarCodes.WAR_TEAM_STATUS_DEAD });
  game.server.push(new m_wars_team_update_toc({ war_type: national, my_team }));
  game.stage.wait(50);
  game.tapOn('复 活');
  const order = game.server.sent(m_wars_team_revive_tos).at(-1);
  // The request takes a list of teams, also when it is a single one.
  expect(order).toMatchObject({ war_type: national, team_id: [team.team_id] });
});

test('a team that was revived as often as allowed leaves the first choice to the next one', () => {
  const game = demo.enter();
  WarDataCenter.instance.m_wars_team_info_tos_req(national);
  game.stage.wait(200);
  const { list, max_revive_times } = WarState.of(national).teams;
  const status = WarCodes.WAR_TEAM_STATUS_DEAD;
  // The first team has used up its revivals and the second has used none. With a limit of 3, they
  // would stand at 3 and 0.
  const fallen = [max_revive_times, 0].map((cur_revive_times, place) => {
    const my_team = new p_war_my_team({ ...list[place], status, cur_revive_times });
    return new m_wars_team_update_toc({ war_type: national, my_team });
  });
  game.server.push(...fallen);
  reviveTeams(national, 0);
  game.tapOn('复 活');
  // The whole list of requests is compared, so a second request or a second team in the first one
  // would fail, too.
  expect(game.server.sent(m_wars_team_revive_tos)).toMatchObject([{ team_id: [list[1].team_id] }]);
});

// Each row names the dialog that is open at the start and the number of taps on 复 活 that it takes
// from there to the revival.
test.for([
  [ModuleCommand.OPEN_WAR_TROOPS_DIALOG, 2],
  [ModuleCommand.OPEN_WAR_AUTO_DIALOG, 1],
] as const)('the sign over a fallen team leads to its revival, also after %s', ([list, taps]) => {
  const game = demo.enter();
  game.raise(list);
  game.stage.wait(200);
  const [team] = WarDataCenter.instance.my_teams;
  const my_team = new p_war_my_team({ ...team!, status: WarCodes.WAR_TEAM_STATUS_DEAD });
  game.server.push(new m_wars_team_update_toc({ war_type: national, my_team }));
  game.stage.wait(50);
  for (let tap = 0; tap < taps; tap++) game.tapOn('复 活');
  // Exactly one dialog is expected, so a way that opens the revival twice is noticed as well.
  expect(game.findAll(WarHeroFuHuoDialog)).toHaveLength(1);
});

test('a finger that taps on revives those whom the player has chosen, and nobody else', () => {
  const game = demo.enter();
  WarDataCenter.instance.m_wars_team_info_tos_req(national);
  game.stage.wait(200);
  // Builds one update per team with the given status. The default is a copy of the list taken at
  // the moment of the call, so it reflects earlier updates.
  const tell = (status: number, teams = [...WarDataCenter.instance.my_teams]) =>
    teams.map((team) => {
      return new m_wars_team_update_toc({ war_type: national, my_team: new p_war_my_team({ ...team, status }) });
    });
  game.server.push(...tell(WarCodes.WAR_TEAM_STATUS_DEAD));
  // The server revives just the teams that were asked for. The others stay fallen, so the dialog
  // has somebody left to offer for the following taps.
  game.server.answer(m_wars_team_revive_tos, ({ team_id: ids }) =>
    tell(
      WarCodes.WAR_TEAM_STATUS_REVIV,
      WarDataCenter.instance.my_teams.filter(({ team_id }) => ids.includes(team_id)),
    ),
  );
  reviveTeams(national, 0);
  game.stage.wait(2000);
  const press = () => game.stage.tap(game.findAll(WarHeroFuHuoDialog)[0].fuHuoBtn);
  const revivals = () => game.server.sent(m_wars_team_revive_tos).length;
  // The taps come at 0, 500 and 1000 milliseconds, and the later two must not reach the teams that
  // move up into the choice. The next one follows 2500 milliseconds after the first and counts
  // again.
  for (const _ of [1, 2, 3]) {
    press();
    game.stage.wait(500);
  }
  expect(revivals()).toBe(1);
  game.stage.wait(1000);
  press();
  expect(revivals()).toBe(2);
  game.stage.wait(2000);
  game.tapOn('全部复活');
  game.stage.wait(500);
  // With the last teams revived there is nobody left to choose, and the dialog has to close by
  // itself.
  expect(game.findAll(WarHeroFuHuoDialog)).toEqual([]);
});

test('alerts tell of all cities that are attacked, and of none when it is over', () => {
  const game = demo.enter();
  const { war, herald } = warriorOf(game.player).frontOf(guandu)!;
  const { legion } = warriorOf(game.player);
  const own = [...war.cities.values()].filter(({ type }) => type !== GameConst.WARS_CITY_TYPE_BORN).slice(0, 2);
  // Throws away what has gathered so far, so that the alerts read later stem from the raids below.
  herald.take();
  const alerts = () => {
    // Taking the messages also empties the herald, and the latest alert among them counts. No
    // alert gives `undefined`, which differs from an alert with an empty list: that one tells the
    // player that it is over.
    const told = herald.take().findLast((one) => one instanceof m_wars_fight_tips_toc) as m_wars_fight_tips_toc;
    return told?.tips.map(({ key }) => key);
  };
  for (const city of own) {
    city.owner = legion;
    war.raid(city, '山贼', 1);
  }
  expect(alerts()).toEqual(own.map(({ id }) => id));
  // Nothing has changed since the last look, so no alert may be repeated.
  expect(alerts()).toBeUndefined();
  // While an attack has yet to begin, it is also reported.
  own[0].siege!.begins += 60;
  // The beginning of one attack was moved, yet both cities are expected: an alert carries the full
  // list and not just what has changed.
  expect(alerts()).toHaveLength(2);
  for (const city of own) city.siege = null;
  // The end has to be told by an empty list. If the herald stayed silent, the player would go on
  // seeing the last alert.
  expect(alerts()).toEqual([]);
});
