/*
 * Plays the wars between servers through in a demo world, which answers the client as a server
 * would. Most tests enter the lobby first, where the contests are called up: `OpenCsgdWar` refuses
 * a war that hasn't started, so the map comes second. Then they push messages, send orders or tap
 * on screens, let the stage run for a while, and compare what the client holds in `WarState` or
 * shows in `game.texts`. Where a test takes `war` and `teams` from `warriorOf`, these are the demo
 * world's own records, not the client's.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { send } from '#core/net/send';
import { p_kv, p_kv3, p_war_family_info } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { foreigners } from '#demo/world/wars/abroad';
import { csgdWar } from '#demo/world/wars/csgdWar';
import { warriorOf } from '#demo/world/wars/warriors';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { lineUpsOf } from '#modules/heroes/hero/lineUpWarning';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakes/fakeContent';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TiledMapVo } from '#world/TiledMapVo';
import { WorldSmallMapCityItem } from '#world/WorldSmallMapCityItem';
import { CityOrders } from '../wars/CityOrders.ts';
import { WarCityInfoView } from '../wars/view/WarCityInfoView.ts';
import { WorldCityMenuView } from '../wars/view/WorldCityMenuView.ts';
import { WarCodes } from '../wars/WarCodes.ts';
import { WarState } from '../wars/WarState.ts';
import {
  m_wars_fight_tips_toc,
  m_wars_operate_toc,
  m_wars_team_info_toc,
  m_wars_team_update_toc,
  m_wars_walk_tos,
  p_war_city_sm,
  p_war_family_city,
  p_war_my_team,
} from '../wars/warsMessages.ts';
import { CsgdWarPhase } from './CsgdWarState.ts';
import { conquest, enterLobby, guandu, states, wars } from './csgdWar.fixture.ts';
import {
  m_csm_war_city_info_tos,
  m_csm_war_kill_info_toc,
  m_csm_war_score_info_toc,
  m_csm_war_status_toc,
} from './csgdWarMessages.ts';
import { CsgdWarSceneDialog } from './dialog/CsgdWarSceneDialog.ts';
import { CsgdWarTeamDialog } from './dialog/CsgdWarTeamDialog.ts';

const demo = useDemoWorld();

test('all of them begin when somebody comes, and each has its own land, legions and teams', () => {
  const game = enterLobby(demo.enter());
  for (const warType of [guandu, states, conquest]) {
    expect(wars().getIsStart(warType)).toBe(true);
    // True means that the whole gate was passed: there is an emperor, the player is in his legion,
    // and the war has started. The second argument is the event that closes the lobby once the
    // gate is open.
    expect(wars().OpenCsgdWar(warType, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG)).toBe(true);
    game.stage.wait(100);
    const war = WarState.of(warType);
    expect(war.cities.get(war.bornCityId)?.isMyFamily).toBe(true);
    // The own legion is expected at index 1 of six. This fits its fixed side 2 in the test of the
    // colours below.
    expect([war.families.size, war.teams.list.length, war.familyIds[1]]).toEqual([6, 3, DataCenter.myFamilyId]);
    expect(game.texts).toContain(war.type.showName);
  }
});

test('who stands in a team abroad is no free hero, though its screens were never open', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.JOIN_FAMILY);
  // The lobby wasn't entered and no map was opened, so the teams must have reached the client by
  // the login and the joining of the legion alone.
  const [first] = WarState.of(guandu).teams.list[0].hero_list;
  expect(lineUpsOf(HeroDataCenter.instance.getHero(first)!)).toContain('官渡之战');
});

test('whoever is missed in a war is missed in this one alone', () => {
  const game = demo.enter();
  const heroIds = HeroDataCenter.instance.hero_list.slice(-12).map(({ hero_id }) => hero_id);
  // Within this test the name hides the imported `wars()`.
  const wars = [GameConst.MATCH_TYPE_CROSSREALM_WAR, GameConst.MATCH_TYPE_FLY_WAR, GameConst.MATCH_TYPE_WAR];
  for (const [index, war_type] of wars.entries()) {
    // Twelve heroes for three wars: index 0 takes heroes 0 to 5, index 1 takes 6 to 11, and index
    // 2 gets an empty slice. So the national war is told of no team at all.
    const hero_list = heroIds.slice(6 * index, 6 * index + 6);
    const my_teams = hero_list.length > 0 ? [new p_war_my_team({ team_id: 1, hero_list })] : [];
    game.server.push(new m_wars_team_info_toc({ war_type, my_teams }));
  }
  const placesOf = (heroId: number) => lineUpsOf(HeroDataCenter.instance.getHero(heroId)!);
  // With the flag `g`, `match` returns every name found. A list of one name therefore also shows
  // that the other war isn't mentioned.
  const warsOf = (heroId: number) => placesOf(heroId).match(/六国争霸|飞将崛起/g);
  expect([warsOf(heroIds[0]), warsOf(heroIds[6])]).toEqual([['六国争霸'], ['飞将崛起']]);
  // The player has no team in the national war yet: the heroes that are proposed for the first one don't count as placed.
  const [best] = HeroDataCenter.instance.getLineUpListByType(HeroDataCenter.LINE_UP_FIGHT);
  expect(placesOf(best)).not.toContain('国战');
});

test('the first city of any legion isn’t alone: its camp lies beside it', () => {
  const game = enterLobby(demo.enter());
  wars().OpenCsgdWar(guandu, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  game.stage.wait(100);
  const war = WarState.of(guandu);
  const { family_id, init_city_id } = [...war.families.values()].find(
    (one) => one.family_id !== DataCenter.myFamilyId,
  )!;
  const [first] = war.neighboursOf(init_city_id);
  // Changes the client's record directly, as if the legion had just taken its first city. The
  // camp, `init_city_id`, is then the neighbour that keeps it from being lonely.
  first.cityInfo.owner_id = family_id;
  expect(war.isLonelyCity(first.city_id)).toBe(false);
});

test('whoever enters the game during a war finds it there, whatever else there is to tell', () => {
  const { player } = enterLobby(demo.enter());
  const start = Date.now();
  // Asks at five successive seconds, so that the result can't hang on the moment at which somebody
  // enters.
  for (let seconds = 0; seconds < 5; seconds++) {
    vi.setSystemTime(start + 1000 * seconds);
    // `flat` lets `onEnter` return either one message or a list of them.
    const told = [csgdWar.onEnter!(player)].flat();
    const running = told.filter((one) => one instanceof m_csm_war_status_toc && one.is_start);
    // One running status for each of the three wars is the least that is needed. The messages are
    // counted, not their war types.
    expect(running.length).toBeGreaterThanOrEqual(3);
  }
});

test('where payments are hidden, hall and map have no shops', () => {
  const game = enterLobby(demo.enter());
  // `showRecharge` is read through a getter, hence the 'get'. It is replaced before the map and
  // the hall are opened, so that both are built with payments hidden.
  const isShown = vi.spyOn(GlobalConfig, 'showRecharge', 'get').mockReturnValue(false);
  // Runs even if an expectation fails. Otherwise the replaced getter would stay on the shared
  // `GlobalConfig` for the tests after this one.
  onTestFinished(() => isShown.mockRestore());
  wars().OpenCsgdWar(guandu, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  const [map] = game.findAll(CsgdWarSceneDialog);
  expect([map.shopBtn.visible, map.shopGiftBtn.visible]).toEqual([false, false]);
  game.raise(ModuleCommand.OPEN_CSGD_WAR_TEAM_DIALOG);
  expect(game.findAll(CsgdWarTeamDialog)[0].shopBtn.visible).toBe(false);
});

test('an open map learns after a cut line what has happened meanwhile', () => {
  const game = enterLobby(demo.enter());
  wars().OpenCsgdWar(guandu, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  game.stage.wait(100);
  const war = WarState.of(guandu);
  const { city_id } = [...war.cities.values()].find(({ isMyFamily }) => !isMyFamily)!;
  // Looked up anew at each check, so it doesn't matter whether news changes the city or puts
  // another object in its place.
  const city = () => war.cities.get(city_id)!;
  // The client still believes that the city is the player's, as others have taken it while the line was cut.
  city().take(new p_war_city_sm({ ...city().cityInfo, owner_id: DataCenter.myFamilyId }));
  // Makes sure that the wrong belief has taken hold. Without this, the last check could pass
  // although nothing was learnt.
  expect(city().isMyFamily).toBe(true);
  game.cutLine();
  expect(city().isMyFamily).toBe(false);
});

test('news, orders and marks of one war leave the others alone', () => {
  const { server, stage } = enterLobby(demo.enter());
  // Both wars get a team with the same id and the same heroes, so that `war_type` is all that
  // tells them apart.
  const team = (city_id: number) => new p_war_my_team({ team_id: 1, city_id, hero_list: [1, 2, 3, 4, 5, 6] });
  for (const war_type of [guandu, states]) server.push(new m_wars_team_info_toc({ war_type, my_teams: [team(7)] }));
  // Hero 3 belongs to the team and has 4 stamina left. One hero who can't pay for a march is
  // enough to make the team tired.
  const tili_list = [new p_kv({ key: 3, val: 4 })];
  server.push(new m_wars_team_update_toc({ war_type: states, my_team: team(9), tili_list }));
  server.push(new m_wars_fight_tips_toc({ war_type: states, tips: [new p_kv3({ key: 9 })] }));
  const held = [new p_war_family_city({ city_id: 9, capture_time: 1, acc_hour: 13 })];
  // Both wars are handed the very same array. Giving up city 9 in one of them must still leave it
  // in the other.
  for (const warType of [guandu, states]) WarState.of(warType).familyCities = held;
  server.push(new m_wars_operate_toc({ war_type: states, op_type: WarCodes.TYPE_GIVE_UP, city_id: 9 }));
  // 100 points reach at least one goal that hasn't been claimed, so `checkRed` sets the mark for
  // the player's own score. It is 1 however many goals wait.
  server.push(new m_csm_war_score_info_toc({ war_type: states, score: 100 }));
  stage.wait(100);

  const seen = [guandu, states].map((warType) => {
    const { teams, fightTips, familyCities, type } = WarState.of(warType);
    const red = RedPointMgr.ins.getRedNum(type.panelEvent, type.RED_SCORE_SOLO);
    const [own] = teams.list;
    return [own.city_id, WarState.of(warType).isTired(own), fightTips.length, familyCities.length, red];
  });
  // Each row holds the team's city, whether it is tired, the number of fight tips, the number of
  // cities held, and the red point. All the news after the first message was for the second war.
  expect(seen).toEqual([
    [7, false, 0, 1, 0],
    [9, true, 1, 0, 1],
  ]);
});

test('the capital between the servers is attacked like any other city, by a legion beside it', () => {
  const game = enterLobby(demo.enter());
  const { cityCfg } = WarState.of(states).type;
  const capital = [...cityCfg.values()].find(({ type }) => type === GameConst.WARS_CITY_TYPE_KING)!;
  wars().OpenCsgdWar(states, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  game.stage.wait(1000);
  // The menu is put on the stage by hand, not by a tap on the map, so the test also has to destroy
  // it at the end.
  const menu = game.stage.stage.addChild(new WorldCityMenuView(states));
  menu.setData(capital.id);
  // The server of the national war knows nothing of these cities.
  expect(game.server.requests.at(-1)).toBeInstanceOf(m_csm_war_city_info_tos);
  game.stage.wait(1000);
  expect([menu.atkBtn.visible, menu.kingBtn.visible]).toEqual([true, false]);

  // Officers hear what they can do, but only beside cities that their legion can reach.
  const war = WarState.of(states);
  const hint = '调集军团成员部队';
  expect(game.texts).not.toContain(hint);
  menu.setData(war.neighboursOf(war.bornCityId)[0].city_id);
  game.stage.wait(1000);
  expect(game.texts).toContain(hint);
  menu.setData(capital.id);
  game.stage.wait(1000);
  expect(game.texts).not.toContain(hint);
  // The hint covers the city, so it disappears by itself.
  menu.setData(war.neighboursOf(war.bornCityId)[0].city_id);
  game.stage.wait(1000);
  expect(game.texts).toContain(hint);
  // The hint was still there 1 second after the city was chosen, and has to be gone after 6.
  game.stage.wait(5000);
  expect(game.texts).not.toContain(hint);

  // After quick taps on several cities, the buttons still come to stand beside the last one.
  const beside = menu.orders.x;
  for (const { city_id } of [...war.neighboursOf(war.bornCityId), war.cities.get(capital.id)!]) {
    menu.setData(city_id);
    // Far shorter than the second that the menu is given to settle elsewhere, so the next city is
    // chosen while the last change may still be under way.
    game.stage.wait(80);
  }
  game.stage.wait(1000);
  expect(menu.orders.x).toBe(beside);
  menu.destroy();
});

test('whoever attacks a city that his legion can’t keep is asked first', () => {
  const game = enterLobby(demo.enter());
  wars().OpenCsgdWar(states, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  game.stage.wait(1000);
  const { cities, type } = WarState.of(states);
  const outer = [...cities.values()].filter(({ cfgCity }) => type.cityGroups[0].types.includes(cfgCity!.type));
  // `reverse` turns `outer` itself round, so `next` is also `outer[0]`, which the loop below knows
  // as place 0.
  const [next, ...others] = outer.reverse();
  const isAskedWith = (count: number) => {
    for (const [place, city] of outer.entries()) {
      // Place 0 is the city to be attacked and stays free. With a count of 7, places 1 to 7 go to
      // the player's legion and all others to nobody.
      const owner_id = place > 0 && place <= count ? DataCenter.myFamilyId : 0;
      city.take(new p_war_city_sm({ city_id: city.city_id, owner_id }));
    }
    // Takes the land out of the question: the attack must not be refused because the city is out
    // of reach.
    vi.spyOn(WarState.of(states), 'isNeighborCity').mockReturnValue(true);
    new CityOrders(next).attack();
    // The count is part of the text, so a question left from an earlier call can't be taken for
    // this one.
    return game.texts.some((text) => text.includes(`已占领${count}座【环城】，达到占城上限`));
  };
  // Eight cities must be there to be given away beside the attacked one, or the counts below
  // wouldn't be what they say.
  expect(others.length).toBeGreaterThan(8);
  // The limit is eight cities of this group. With 7 held, the attacked one would be the eighth and
  // nobody is asked; with 8 it would be one too many.
  expect([isAskedWith(7), isAskedWith(8)]).toEqual([false, true]);
});

test('the hall of the legion shows what scores bring, also before a war was opened', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CSGD_WAR_TEAM_DIALOG);
  game.tap(game.findAll(CsgdWarTeamDialog)[0].scoreRewardBtn);
  // The goals come from the tables, and `scoreOf` gives 0 as long as no score is known. So the
  // list can be shown without a war having been opened.
  expect(game.texts.join()).toContain('军团总积分达到');
});

test('the hall of the legion leads back to where it began, also on an open map', async () => {
  const game = enterLobby(demo.enter());
  wars().OpenCsgdWar(guandu, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  await arrive(game.stage);
  const { bornCityId } = WarState.of(guandu);
  // `TiledMapVo.now` is there only once the map has arrived, so the spy has to come after the
  // waiting.
  const moves = vi.spyOn(TiledMapVo.now!, 'MoveToCity');
  const shows = (cityId: number) => {
    game.stage.wait(1000);
    expect(moves.mock.lastCall![0]).toBe(cityId);
    // At the legion's home there is no card of the city: it would cover the player's teams.
    expect(game.findAll(WarCityInfoView)).toHaveLength(cityId === bornCityId ? 0 : 1);
  };
  const next = WarState.of(guandu).neighboursOf(bornCityId)[0].city_id;
  // The map must first move away from home. Otherwise a later move to the home city couldn't be
  // told from one made before.
  game.raise(ModuleCommand.MOVE_TO_CSGD_WAR_CITY_EVENT, [next, guandu]);
  shows(next);
  game.raise(ModuleCommand.OPEN_CSGD_WAR_TEAM_DIALOG);
  game.tapOn('前往战场');
  shows(bornCityId);
});

test('where all legions fight together, the small map tells cities of the common enemy from theirs', async () => {
  const game = enterLobby(demo.enter());
  const namesOn = async (warType: number) => {
    wars().OpenCsgdWar(warType, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
    await arrive(game.stage);
    game.stage.wait(1000);
    game.raise(ModuleCommand.OPEN_GUA_JI_WROLD_SMALL_MAP_DIALOG);
    const free = game.findAll(WorldSmallMapCityItem).filter(({ boxFlag }) => !boxFlag.visible);
    // Closes the map and the small map, so that the next war's search doesn't find the cities of
    // this one.
    game.closeDialogs();
    return new Set(free.map(({ txtName }) => txtName.color));
  };
  // A set with a single colour means that all cities without a flag look alike, and that there is
  // at least one of them.
  expect(await namesOn(states)).toEqual(new Set([ColorUtil.WHITE]));
  expect(await namesOn(conquest)).toEqual(new Set([ColorUtil.qualityOnPicture(ColorUtil.QUALITY_RED)]));
});

test('a march costs stamina, at night twice as much, and tired teams stay', () => {
  const game = enterLobby(demo.enter());
  wars().OpenCsgdWar(guandu);
  game.stage.wait(100);
  const { war, teams } = warriorOf(game.player).frontOf(guandu)!;
  const home = war.cities.get(war.legions.get(DataCenter.myFamilyId)!.home)!;
  const target = war.neighboursOf(home)[0];
  // Clears whatever the demo world has set up in the target city, so that neither an owner, a
  // siege nor a truce stands in the way of the march.
  Object.assign(target, { owner: 0, siege: null, truceUntil: 0 });
  send(new m_wars_walk_tos({ war_type: guandu, team_id: 1, to_city: target.id }));
  game.stage.wait(100);
  const own = () => WarState.of(guandu).teams.find(1)!;
  expect(own()).toMatchObject({ status: WarCodes.WAR_TEAM_STATUS_WALK, to_city_id: target.id });
  // A march by day costs 10, so 90 is left of 100.
  expect(WarState.of(guandu).teams.staminaOf(own())).toBe(90);
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, {
    type: WarCodes.TYPE_ATTACK,
    city_id: target.id,
    war_type: guandu,
  });
  game.stage.wait(100);
  // What is left, followed by the price of a march, for each of the six heroes who have marched.
  expect(game.texts.filter((text) => text === '90-10')).toHaveLength(6);
  game.server.push(new m_csm_war_status_toc({ war_type: guandu, is_start: true, state: CsgdWarPhase.Night }));
  // The pushed status tells the client of the night, which doubles the usual price: 2 * 10 = 20.
  expect(WarState.of(guandu).staminaCost).toBe(20);
  // Ten marches by day, and no more.
  const marches = Array.from({ length: 11 }, () => teams.stamina!.spend([900]));
  expect(marches.filter(Boolean).length).toBe(10);
});

test('whoever waits at the map until a tired team has rested sees when it can march again', () => {
  const game = enterLobby(demo.enter());
  const { teams } = warriorOf(game.player).frontOf(guandu)!;
  const heroIds = teams.heroesOf(teams.armies[0]);
  // The work is done in the condition: it spends the price of one march after another until the
  // heroes can't pay any more.
  while (teams.stamina!.spend(heroIds));
  wars().OpenCsgdWar(guandu);
  game.stage.wait(100);
  const isTired = () => WarState.of(guandu).isTired(WarState.of(guandu).teams.find(1)!);
  const now = Date.now();
  // The times are counted from `now` and don't add up. The map stays open and the test asks for
  // nothing, so the change at 120 seconds has to reach the client by itself.
  const later = [0, 60, 120].map((seconds) => {
    vi.setSystemTime(now + 1000 * seconds);
    game.liveOn();
    return isTired();
  });
  expect(later).toEqual([true, true, false]);
});

test('the own legion has the same colour in all wars, wherever its number stands', () => {
  demo.enter();
  const family = (family_id: number) => new p_war_family_info({ family_id });
  const own = DataCenter.myFamilyId;
  const war = WarState.of(states);
  // The own legion comes last in the list, after none, one and three others, and must be on side 2
  // each time.
  for (const others of [[], [9], [1, 9, 25]]) {
    war.setFamilies([...others, own].map(family));
    expect(war.sideOf(own)).toBe(2);
    expect(new Set(others.map((one) => war.sideOf(one))).size).toBe(others.length);
  }
  // However many servers take part, there are only six colours.
  const many = Array.from({ length: 9 }, (_, index) => 100 + index);
  war.setFamilies([...many, own].map(family));
  // Nine legions share the five sides that are left. Side 2 is missing, as it is kept for the own
  // legion.
  expect(new Set(many.map((one) => war.sideOf(one)))).toEqual(new Set([1, 3, 4, 5, 6]));
  expect(id.CROSSREALM_WAR).toBe(war.type.panelEvent);
});

test('what is told of a war within the server leaves its red points alone', () => {
  const game = demo.enter();
  const { MATCH_TYPE_WAR: war_type } = GameConst;
  const { panelEvent, RED_DAILY_GIFT } = WarState.of(war_type).type;
  // Set by hand, as a mark that `checkRed` would wipe out: this war has no status in
  // `CsgdWarState`, so it counts as not started and its daily gift would be set to 0.
  RedPointMgr.ins.SetRedData(panelEvent, RED_DAILY_GIFT, 1);
  game.server.push(new m_csm_war_kill_info_toc({ war_type }), new m_csm_war_score_info_toc({ war_type }));
  expect(RedPointMgr.ins.getRedNum(panelEvent, RED_DAILY_GIFT)).toBe(1);
});

test('a team waits in the camp until it is called back, and the land brings its yield once', () => {
  const game = enterLobby(demo.enter());
  const status = () => WarState.of(guandu).teams.list.map((team) => team.status);
  const { WAR_TEAM_STATUS_IDLE: idle, WAR_TEAM_STATUS_FML_CAMP: inCamp } = WarCodes;
  // The hall shows the current war, and no map has been opened here to choose one.
  wars().warType = guandu;
  game.raise(ModuleCommand.OPEN_CSGD_WAR_TEAM_DIALOG);
  game.tapOn('军团大营');
  game.stage.wait(500);
  game.tapOn('派遣部队');
  game.stage.wait(500);
  game.tapOn('确 定');
  game.stage.wait(500);
  // One team of three was sent; the others must stay idle.
  expect(status()).toEqual([inCamp, idle, idle]);
  game.tapOn('撤回');
  game.stage.wait(500);
  expect(status()).toEqual([idle, idle, idle]);

  game.tapOn('军团领地');
  game.stage.wait(500);
  const merits = () => GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.COST_WAR_BUFF_COIN);
  const before = merits();
  game.tapOn('一键领取');
  game.stage.wait(500);
  expect(merits()).toBeGreaterThan(before);
  // The button goes away with the yield, so the same yield can't be taken twice from here.
  expect(game.texts).not.toContain('一键领取');
});

test('lords of other servers, who stand in the rankings of the wars, can be looked at', () => {
  const game = demo.enter();
  // The id is that of a leader from abroad, whom the player's own server has to be able to look up
  // too.
  TipsUtil.openRoleOtherInfo(foreigners[0].leaders[0].role_id);
  game.stage.wait(400);
  expect(game.texts).toContain('玩家详情');
  game.tapOn('战力对比');
  expect(game.texts).not.toContain('该玩家不存在');
});
