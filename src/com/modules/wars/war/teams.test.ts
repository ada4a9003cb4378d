/*
 * Plays out the orders that a player gives his teams in the national war and checks what comes of
 * them, both on the screen and in the demo server's world. The tests enter the demo game, act by
 * raising dialog commands, tapping on labels or sending requests through WarDataCenter, and then
 * let time pass so that answers can arrive. What they expect is mostly computed from the demo's
 * own nation, teams and cities rather than written down as fixed numbers. Waits have to stand
 * between a request and the check on its result.
 */
import { expect, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DateUtil } from '#core/util/DateUtil';
import { roleOf } from '#demo/world/role';
import { pass, wancheng } from '#demo/world/wars/war.fixture';
import { warriorOf } from '#demo/world/wars/warriors';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { useDemoWorld } from '#test/demoGame';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { WarAutoDialog } from '../warAuto/dialog/WarAutoDialog.ts';
import { WarAutoDataCenter } from '../warAuto/WarAutoDataCenter.ts';
import { WarTroopsListDialog } from '../wars/dialog/WarTroopsListDialog.ts';
import { WarCodes } from '../wars/WarCodes.ts';
import { WarState } from '../wars/WarState.ts';
import { WarTeamItem } from '../wars/WarTeamItem.ts';
import { m_wars_team_info_toc, m_wars_team_info_tos, p_war_my_team } from '../wars/warsMessages.ts';
import { WarDataCenter } from './WarDataCenter.ts';

const demo = useDemoWorld();
const war = () => WarDataCenter.instance;

test('a team that is fighting under its order can’t be chosen: the one that is sent stays marked', () => {
  const game = demo.enter();
  const war_type = GameConst.MATCH_TYPE_WAR;
  const { TYPE_ATTACK, WAR_TEAM_STATUS_FIGHT, WAR_TEAM_STATUS_IDLE } = WarCodes;
  const team = (team_id: number, fields: Partial<p_war_my_team> = {}) =>
    new p_war_my_team({ team_id, hero_list: [team_id], status: WAR_TEAM_STATUS_IDLE, ...fields });
  // Team 1 fights under the very kind of order that the dialog is opened for, while 2 and 3 are
  // idle.
  const my_teams = [team(1, { status: WAR_TEAM_STATUS_FIGHT, op_type: TYPE_ATTACK }), team(2), team(3)];
  game.server.answer(m_wars_team_info_tos, () => new m_wars_team_info_toc({ war_type, my_teams }));
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, { type: TYPE_ATTACK, city_id: wancheng, war_type });
  // The position counts from 0, so 2 is the third team; without a visible mark it is -1.
  const marked = () => game.findAll(WarTeamItem).findIndex(({ select }) => select.visible);
  game.tapOn('队伍三');
  game.tapOn('队伍一');
  // The tap on team 3 marks position 2. The one on team 1 brings up the hint to choose an idle
  // team, and the mark doesn't move.
  expect([marked(), game.texts.includes('请选择空闲部队')]).toEqual([2, true]);
});

test('whoever is asked to help a city reads how strong its enemies are, and how soon he can be there', () => {
  const game = demo.enter();
  const { war: land, teams } = warriorOf(game.player).nation;
  // The city must belong to the player's legion and be free of any siege before the raid begins,
  // so that there is something to defend.
  const city = Object.assign(land.cities.get(wancheng)!, { owner: warriorOf(game.player).legion, siege: null });
  land.raid(city, '南蛮', 5);
  // Sorted by travel time, the first team is the one that arrives soonest. The sorting works on a
  // copy, so the order of the ready teams stays as it is.
  const [first] = teams.ready.toSorted((one, other) => land.secondsTo(one, wancheng) - land.secondsTo(other, wancheng));
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, { type: WarCodes.TYPE_DEFEND, city_id: wancheng });
  game.stage.wait(100);
  const arrival = `${teams.nameOf(first)}最快，${DateUtil.GetMS(land.secondsTo(first, wancheng))}可到，守军死守待援。`;
  // The text is found by its ending, and the pattern then checks its beginning: the enemies, and a
  // strength that ends in a digit before 万. If no text has that ending, the match fails too.
  expect(game.texts.find((text) => text.endsWith(arrival))).toMatch(/^来敌.*战力.*\d万。/);
  // Once one of his teams stands there, he no longer has to know.
  game.closeDialogs();
  teams.armies[0].stand(wancheng);
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, { type: WarCodes.TYPE_DEFEND, city_id: wancheng });
  game.stage.wait(100);
  expect(game.texts.filter((text) => text.includes('可到'))).toEqual([]);
});

test('who leaves his legion takes his teams along, from its camp and from the field', () => {
  const game = demo.enter();
  const warrior = warriorOf(game.player);
  const { legion } = warrior;
  const { war: land, camps } = warrior.nation;
  // Only cities that aren't besieged and to whose attack the land has no objection, which it tells
  // by an empty text.
  const targets = [...land.cities.values()].filter((city) => !city.siege && land.safetyOf(city, legion, true) === '');
  // The team's number is also the index of its target: team 1 goes to targets[1] and team 2 to
  // targets[2], so the list needs at least three cities.
  for (const team of [1, 2]) {
    const order = { teamList: [team], auto_attack_hour: 24 };
    war().m_wars_operate_tos_req(WarCodes.TYPE_DECLARE_WAR, targets[team].id, order);
    game.stage.wait(50);
  }
  const [waiting, launched] = [1, 2].map((team) => camps.at(legion, targets[team].id)!);
  // The siege exists only from the launch on, so it can't be read before this. The camp of team 1
  // stays unlaunched, which gives one team in a camp and one on its way.
  camps.launch(launched);
  const siege = launched.city.siege!;
  const isOnField = () => siege.field.some(({ army }) => army.leader.role_id === game.player.id);
  // How long the march takes depends on the target, so time goes on in small steps until the army
  // is on the field.
  while (!isOnField()) {
    pass(1);
    game.liveOn();
  }
  FamilyDataCenter.instance.m_family_leave_tos();
  game.stage.wait(50);
  game.liveOn();
  // Launched only after the player has left: a team that was still in this camp would set out now.
  camps.launch(waiting);
  game.liveOn();
  const { WAR_TEAM_STATUS_IDLE: idle } = WarCodes;
  expect(isOnField()).toBe(false);
  // City 0 means that a team is nowhere. Team 3, which got no order, must look the same as the two
  // that were taken back.
  expect(war().my_teams.map(({ city_id, status }) => [city_id, status])).toEqual([1, 2, 3].map(() => [0, idle]));
});

test('a team takes along the forage that it costs when it gathers for a rally, and brings it back if it is called home', () => {
  const game = demo.enter();
  const { nation } = warriorOf(game.player);
  const { war: country, teams } = nation;
  const forage = () => roleOf(game.player).attr.forage;
  const before = forage();
  // Taken before any team is sent; costs[0] belongs to team 1 and costs[1] to team 2.
  const costs = teams.armies.map((army) => war().forageXiaoHao(teams.heroesOf(army)));
  // Gives the forage spent since the start of the test, not that of the single order. With costs
  // of 300 and 200, the three orders below would give 300, then 500, and 200 after team 1 is
  // called home.
  const send = (order: number, team_id: number) => {
    war().m_wars_operate_tos_req(order, 0, { team_id });
    game.stage.wait(100);
    return before - forage();
  };
  expect(send(WarCodes.TYPE_JOIN_CAMP, 1)).toBe(costs[0]);
  expect(send(WarCodes.TYPE_JOIN_CAMP, 2)).toBe(costs[0] + costs[1]);
  expect(send(WarCodes.TYPE_CHEHUI, 1)).toBe(costs[1]);
  // A team that has set out has eaten its forage: it doesn't come back.
  country.send(teams.armies[1], wancheng);
  pass(600);
  game.liveOn();
  // The sum is the same as before the march: nothing is paid a second time on setting out, and
  // nothing is returned.
  expect(before - forage()).toBe(costs[1]);
});

test('the server speaks of teams and their leader as the player knows them', () => {
  const game = demo.enter();
  const { teams, war: country } = warriorOf(game.player).nation;
  const type = GameConst.MATCH_TYPE_WAR;
  // Read before the team is deleted, as the new team is to get the same heroes.
  const heroes = teams.heroesOf(teams.armies[0]);
  war().m_wars_team_op_tos_req(type, WarCodes.ROLE_TEAM_OP_DEL, [], 1);
  game.stage.wait(100);
  // Without a team id the order makes a new team, which the player then finds at the end of his
  // list.
  war().m_wars_team_op_tos_req(type, WarCodes.ROLE_TEAM_OP_ADD, heroes);
  game.stage.wait(100);
  const names = teams.armies.map((army) => teams.nameOf(army));
  expect(names).toEqual(war().my_teams.map(({ team_id }) => war().teamName(team_id)));
  expect(war().my_teams.at(-1)!.hero_list).toEqual(heroes);
  // The name is changed on the role alone. The armies show it only if their leader is read from
  // the role, and the search through the whole country must yield just this player's armies, in
  // their order.
  roleOf(game.player).base.role_name = '新名字';
  expect([...country.armies.values()].filter(({ leader }) => leader.role_name === '新名字')).toEqual(teams.armies);
});

test('the server leads the teams until the player stops it', () => {
  const game = demo.enter();
  // This request makes the demo's wars between servers rest, as the player is in the national war.
  WarDataCenter.instance.m_war_fight_help_tos_req();
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  expect(WarAutoDataCenter.instance.forage).toBe(12_000);
  game.tapOn('+1000');
  game.tapOn('开始托管');
  expect(WarAutoDataCenter.instance.is_server_auto).toBe(true);
  pass(20);
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  game.tapOn('停止托管');
  expect(WarAutoDataCenter.instance.is_server_auto).toBe(false);
  // The button now says “start”: this late tap must not count.
  game.stage.tap(game.findAll(WarAutoDialog)[0].btnGo);
  // Leaves time for an answer, so that a start that was wrongly sent would show in the check
  // below.
  game.stage.wait(100);
  expect(WarAutoDataCenter.instance.is_server_auto).toBe(false);
});

test('the horn calls for an army that sets out, not for an order that is lost with the line', () => {
  const game = demo.enter();
  const war_type = GameConst.MATCH_TYPE_WAR;
  // Hides the function of the same name above, which is why WarDataCenter.instance is written out
  // in this test.
  const war = WarState.of(war_type);
  // This request makes the demo's wars between servers rest, as the player is in the national war.
  WarDataCenter.instance.m_war_fight_help_tos_req();
  // Teams and cities have to be known before a neighbouring city can be looked for.
  WarDataCenter.instance.m_wars_team_info_tos_req(war_type);
  WarDataCenter.instance.m_wars_city_sm_list_tos_req(war_type);
  const { city_id } = [...war.cities.values()].find((city) => war.isNeighborCity(city.city_id))!;
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, { type: WarCodes.TYPE_ATTACK, city_id, war_type });
  // The spy only listens: the sound is still played. Calls are counted by their id, so other
  // sounds don't matter.
  const playing = vi.spyOn(GameSoundManager.instance, 'musicIdPlay');
  const horns = () => playing.mock.calls.filter(([id]) => id === MusicUtil.ARMY_MARCH).length;
  // While this is a list, what the client sends is lost; null lets it through again. The line is
  // cut after the tap, so the order never gets an answer.
  game.server.lost = [];
  game.tapOn('进 攻');
  game.server.lost = null;
  game.cutLine();
  // Without an answer there is no horn, and the dialog stays open for another try. The second tap
  // sounds the horn once and closes it.
  expect([horns(), game.findAll(WarTroopsListDialog).length]).toEqual([0, 1]);
  game.tapOn('进 攻');
  expect([horns(), game.findAll(WarTroopsListDialog).length]).toEqual([1, 0]);
});
