/*
 * Plays the server for a demo game and checks what the national war and the king war make of its
 * messages. Each test starts with enterWar, which sends the legions and then four cities, and goes
 * on to push updates of its own. Results are read from WarState and WarDataCenter, from a dialog,
 * or from the requests and hints that the game gives in return. A push takes effect at once, so a
 * check between two pushes sees the state between them.
 */
import { expect, test } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { p_item, p_war_family_info } from '#core/net/sharedRecords';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { features } from '#demo/world/features';
import { warMap } from '#demo/world/wars/warMap';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { WarCodes } from '../wars/WarCodes.ts';
import { WarState } from '../wars/WarState.ts';
import {
  m_wars_city_sm_list_toc,
  m_wars_family_city_toc,
  m_wars_family_city_tos,
  m_wars_family_list_toc,
  m_wars_operate_toc,
  m_wars_team_info_toc,
  m_wars_team_update_toc,
  m_wars_update_city_toc,
  m_wars_walk_list_toc,
  m_wars_walk_tos,
  p_war_city_sm,
  p_war_family_city,
  p_war_my_team,
  p_war_walk,
} from '../wars/warsMessages.ts';
import { WarManorInfoDialog } from './dialog/WarManorInfoDialog.ts';
import { WarDataCenter } from './WarDataCenter.ts';
import { p_war_city_speciality } from './warMessages.ts';

/** These tests tell themselves which cities there are. */
const demo = useDemoWorld({ features: features.filter((feature) => feature !== warMap) });
const { MATCH_TYPE_WAR: national, MATCH_TYPE_KING_WAR: king } = GameConst;
const war = () => WarDataCenter.instance;
/**
 * Must differ from the id of the player's legion, or cities of strangers would count as his.
 */
const others = 77;

const city = (city_id: number, owner_id = 0, more: Partial<p_war_city_sm> = {}) =>
  new p_war_city_sm({ city_id, owner_id, ...more });

/** The player's legion began in 蓟城 (1); 北平 (2) lies beside it, and 洛阳 (6) belongs to others. */
function enterWar(): DemoGame {
  const game = demo.enter();
  const family_list = [
    new p_war_family_info({ family_id: others, family_name: '虎贲', flag_name: '虎' }),
    new p_war_family_info({ family_id: DataCenter.myFamilyId }),
  ];
  // The legions go first: when cities arrive, WarController looks for owners that are still
  // strangers and would ask for the legions again.
  game.server.push(new m_wars_family_list_toc({ war_type: national, family_list }));
  // City 1 is sent without an owner. That it still belongs to the player's legion follows from
  // init_city_id in the message below.
  const city_list = [city(1), city(2), city(6, others), city(4)];
  game.server.push(new m_wars_city_sm_list_toc({ war_type: national, init_city_id: 1, city_list }));
  return game;
}

const team = (team_id: number, more: Partial<p_war_my_team> = {}) => new p_war_my_team({ team_id, ...more });

test('the first hour of a city tells what it will bring', () => {
  const game = enterWar();
  // Opens the dialog afresh for each number of hours and closes it again, so that the next call
  // can't find the old one and read its texts.
  const yieldAfter = (acc_hour: number) => {
    const city_list = [new p_war_family_city({ city_id: 2, capture_time: 1, acc_hour })];
    game.server.answer(m_wars_family_city_tos, () => [new m_wars_family_city_toc({ war_type: national, city_list })]);
    game.raise(ModuleCommand.OPEN_WAR_MANOR_INFO_DIALOG, null);
    game.stage.wait(100);
    const [{ sumTxt, silverTxt }] = game.findAll(WarManorInfoDialog);
    game.closeDialogs();
    return [sumTxt.text, silverTxt.text];
  };
  // The yield of one hour is the measure for the other two cases, so no amount is written down
  // here. It must be above 0, or doubling it would prove nothing.
  const [, silver] = yieldAfter(1);
  expect(Number(silver)).toBeGreaterThan(0);
  expect(yieldAfter(0)).toEqual(['每小时收益', silver]);
  expect(yieldAfter(2)).toEqual(['累计收益', String(2 * Number(silver))]);
});

test('the land of a legion grows around the city where it began', () => {
  const game = enterWar();
  const land = WarState.of(national);
  const { isMyFamily, owner_id } = land.cities.get(1)!;
  expect([isMyFamily, owner_id]).toEqual([true, DataCenter.myFamilyId]);
  expect(land.cities.get(6)).toMatchObject({ ownerName: '虎贲', flag_name: '虎', statusName: '和平' });
  // The legion's own city counts as a neighbour, too. getNearBornCity therefore has to leave out
  // city 1 by its owner, and 2 is the first that remains.
  expect([1, 2, 6].map((id) => land.isNeighborCity(id))).toEqual([true, true, false]);
  expect(war().getNearBornCity()).toBe(2);

  // Only a city that has just come to the legion, and has a speciality, raises the red point.
  war().war_city_speciality_list = [2, 4].map((city_id) => new p_war_city_speciality({ city_id }));
  const update = (city_info: p_war_city_sm) =>
    game.server.push(new m_wars_update_city_toc({ war_type: national, city_info }));
  // onCity raises this flag but doesn't lower it, so the one win that should raise it has to come
  // after the two that shouldn't.
  war().isSpecialtyRed = false;
  // City 2 has a speciality, but a win that brings rewards isn't taken as news.
  update(city(2, DataCenter.myFamilyId, { rewards: [new p_item()] }));
  expect(war().isSpecialtyRed).toBe(false);
  // This win has no rewards, but city 6 isn't in the list of specialities.
  update(city(6, DataCenter.myFamilyId));
  expect(war().isSpecialtyRed).toBe(false);
  update(city(4, DataCenter.myFamilyId));
  expect(war().isSpecialtyRed).toBe(true);
  // A loss asks for the yield as well: three wins and this loss make the four requests below.
  update(city(4, others));
  // Each city that is won or lost changes the yield of the legion: it is asked for again.
  expect(game.server.sent(m_wars_family_city_tos)).toHaveLength(4);
});

test('each war keeps to its own cities', () => {
  const game = enterWar();
  // Nothing is known of the king war yet.
  game.server.push(new m_wars_update_city_toc({ war_type: king, city_info: city(1) }));
  const nationalWar = WarState.of(national);
  const kingWar = WarState.of(king);
  expect(kingWar.cities.size).toBe(0);
  // No init_city_id is given here, yet 209 becomes the home in the king war, as the list gives it
  // to the player's legion.
  game.server.push(new m_wars_city_sm_list_toc({ war_type: king, city_list: [city(209, DataCenter.myFamilyId)] }));
  expect([kingWar.bornCityId, kingWar.cities.has(6), nationalWar.cities.get(6)?.owner_id]).toEqual([
    209,
    false,
    others,
  ]);
});

test('teams change in place, and new ones find a line-up', () => {
  const game = enterWar();
  // Sent in the wrong order on purpose: team 5 has to come first, which makes 8 the second team.
  const my_teams = [team(8, { hero_list: [3, 4] }), team(5, { hero_list: [1, 2], status: 4, rest_end_time: 99 })];
  game.server.push(new m_wars_team_info_toc({ war_type: national, my_teams }));
  const [first] = war().my_teams;
  expect([first?.team_id, war().teamName(8)]).toEqual([5, '队伍二']);
  const update = (my_team: p_war_my_team) =>
    game.server.push(new m_wars_team_update_toc({ war_type: national, my_team }));
  // This update says nothing of rest_end_time, so the 99 from the list has to survive it.
  update(team(5, { hero_list: [1, 9], status: 4 }));
  update(team(9, { hero_list: [7] }));
  expect(first).toMatchObject({ hero_list: [1, 9], rest_end_time: 99 });
  // A list of all teams, too, changes the records in place: open screens hold them.
  const again = [team(5, { city_id: 2 }), team(8), team(9, { hero_list: [7] })];
  game.server.push(new m_wars_team_info_toc({ war_type: national, my_teams: again }));
  expect([war().my_teams[0] === first, first?.city_id]).toEqual([true, 2]);
  const firstLineUp = [...war().typeToTeamId.keys()][0];
  // Three teams fill the line-ups in a row, and the fourth, still empty, gives 0.
  expect([0, 1, 2, 3].map((slot) => war().typeToTeamId.get(firstLineUp + slot))).toEqual([5, 8, 9, 0]);
});

const { WAR_TEAM_STATUS_WALK: walking, WAR_TEAM_STATUS_DEAD: dead, WAR_TEAM_STATUS_FIGHT: fighting } = WarCodes;

// The last column is the city whose tile the march starts from, 'way' for the tile of the walk
// under way, or empty if the team can't march. In the first row the team has no city, so the
// legion's home, 1, stands in. A fighting team may leave while it only prepares, but not once it
// attacks.
test.each([
  ['空闲蓟城', { status: WarCodes.WAR_TEAM_STATUS_REVIV }, '1'],
  ['驻守北平', { city_id: 2 }, '2'],
  ['备战北平', { status: fighting, city_id: 2 }, '2'],
  ['进攻北平', { status: fighting, city_id: 2, op_type: WarCodes.TYPE_ATTACK }, ''],
  ['前往洛阳', { status: walking, city_id: 1, to_city_id: 6 }, 'way'],
  ['阵亡北平', { status: dead, city_id: 2 }, ''],
])('%s: where a team would set out from', (text, record, from) => {
  const game = enterWar();
  const mine = team(5, record);
  game.server.push(new m_wars_team_info_toc({ war_type: national, my_teams: [mine] }));
  expect(HtmlUtil.filterHtml(war().troopsStatusDesc(mine))).toBe(text);
  // Packed as 10_000 * x + y, this is the tile 7, 9. Every row gets this walk, so the rows of
  // standing teams also show that it is ignored for them.
  const walk = new p_war_walk({ role_id: DataCenter.myRoleID, team_id: 5, from_tile: 70_009 });
  game.server.push(new m_wars_walk_list_toc({ war_type: national, list: [walk] }));
  game.server.answer(m_wars_walk_tos, () => []);
  war().WarsWalk(5, 4);
  const sent = game.server.sent(m_wars_walk_tos)[0];
  const tileOf = (id: string) => {
    const [x, y] = WarState.of(national).cities.get(Number(id))!.cfgCity!.tiledxy.split('_').map(Number);
    return 10_000 * x + y;
  };
  // Without a starting tile WarsWalk returns before it sends anything, so there is no order to
  // read a tile from.
  expect(sent?.from_tile).toBe(from === '' ? undefined : from === 'way' ? 70_009 : tileOf(from));
  if (!from) expect(game.texts).toContain('当前状态无法行军');
});

test('a city that was given up has gone before anybody hears of it', () => {
  const game = enterWar();
  WarState.of(national).familyCities = [{ city_id: 1, capture_time: 1, acc_hour: 13 }] as never;
  const seen: number[] = [];
  // Notes how many cities are left at the moment of each event. A check after the push alone would
  // miss a city that is removed too late.
  const look = () => seen.push(war().family_citys.length);
  DispatchManager.addEventListenerOnce(ModuleCommand.UPDATE_FAMILY_CITY_LIST, null, look);
  DispatchManager.addEventListenerOnce(ModuleCommand.M_WAR_OPERATE_TOC, null, look);
  const op_type = WarCodes.TYPE_GIVE_UP;
  game.server.push(new m_wars_operate_toc({ war_type: national, op_type, city_id: 1 }));
  // One entry for each event; a 1 would mean that its listeners still saw the city.
  expect(seen).toEqual([0, 0]);
  expect(game.texts).toContain('放弃成功');
});
