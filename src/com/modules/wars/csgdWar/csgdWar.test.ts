import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { send } from '#core/net/send';
import { p_kv, p_kv3, p_war_family_info } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { foreigners } from '#demo/world/wars/abroad';
import { contestsOf } from '#demo/world/wars/Contest';
import { conquestOf } from '#demo/world/wars/conquest';
import { csgdWar } from '#demo/world/wars/csgdWar';
import { warriorOf } from '#demo/world/wars/warriors';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { lineUpsOf } from '#modules/heroes/hero/lineUpWarning';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { LetterDataCenter } from '#modules/people/letter/LetterDataCenter';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { isReady } from '#modules/start/mission/missions';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakes/fakeContent';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TiledMapVo } from '#world/TiledMapVo';
import { WorldSmallMapCityItem } from '#world/WorldSmallMapCityItem';
import { CsgdWarMissionDataCenter } from '../csgdWarMission/CsgdWarMissionDataCenter.ts';
import { CsgdBlessActiveDialog } from '../csgdWarMission/dialog/CsgdBlessActiveDialog.ts';
import { CsgdAimItem } from '../csgdWarMission/view/CsgdAimItem.ts';
import { CsgdMissionItem } from '../csgdWarMission/view/CsgdMissionItem.ts';
import { KingWarState } from '../kingWar/KingWarState.ts';
import { m_king_match_info_toc, m_king_match_status_toc } from '../kingWar/kingWarMessages.ts';
import { CityOrders } from '../wars/CityOrders.ts';
import { WarFightDialog } from '../wars/dialog/WarFightDialog.ts';
import { WarCityInfoView } from '../wars/view/WarCityInfoView.ts';
import { WorldCityMenuView } from '../wars/view/WorldCityMenuView.ts';
import { WarCodes } from '../wars/WarCodes.ts';
import { WarState } from '../wars/WarState.ts';
import { endsAt, WarTypeVO } from '../wars/WarTypeVO.ts';
import {
  m_wars_family_city_toc,
  m_wars_fight_tips_toc,
  m_wars_operate_toc,
  m_wars_team_info_toc,
  m_wars_team_update_toc,
  m_wars_walk_tos,
  p_war_city_sm,
  p_war_family_city,
  p_war_my_team,
} from '../wars/warsMessages.ts';
import { CsgdWarDataCenter } from './CsgdWarDataCenter.ts';
import { CsgdWarPhase } from './CsgdWarState.ts';
import {
  m_csm_war_city_info_tos,
  m_csm_war_end_toc,
  m_csm_war_kill_info_toc,
  m_csm_war_score_info_toc,
  m_csm_war_status_toc,
} from './csgdWarMessages.ts';
import { CsgdWarABDialog } from './dialog/CsgdWarABDialog.ts';
import { CsgdWarSceneDialog } from './dialog/CsgdWarSceneDialog.ts';
import { CsgdWarScoreDialog } from './dialog/CsgdWarScoreDialog.ts';
import { CsgdWarTeamDialog } from './dialog/CsgdWarTeamDialog.ts';
import { announcedPeriod, comingPeriod, secondsAhead } from './warPeriod.ts';

const demo = useDemoWorld();
const { MATCH_TYPE_CSGD_WAR: guandu, MATCH_TYPE_CROSSREALM_WAR: states, MATCH_TYPE_FLY_WAR: conquest } = GameConst;
const wars = () => CsgdWarDataCenter.instance;

/** Opens the lobby of the wars between servers, on a day on which all of them are fought. */
function enterLobby(): DemoGame {
  const game = demo.enter();
  for (const contest of contestsOf(game.player).values()) contest.callUp();
  game.raise(ModuleCommand.OPEN_CROSSREALM_WAR_LOBBY_DIALOG);
  return game;
}

test('all of them begin when somebody comes, and each has its own land, legions and teams', () => {
  const game = enterLobby();
  for (const warType of [guandu, states, conquest]) {
    expect(wars().getIsStart(warType)).toBe(true);
    expect(wars().OpenCsgdWar(warType, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG)).toBe(true);
    game.stage.wait(100);
    const war = WarState.of(warType);
    expect(war.cities.get(war.bornCityId)?.isMyFamily).toBe(true);
    expect([war.families.size, war.teams.list.length, war.familyIds[1]]).toEqual([6, 3, DataCenter.myFamilyId]);
    expect(game.texts).toContain(war.type.showName);
  }
});

test('who stands in a team abroad is no free hero, though its screens were never open', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.JOIN_FAMILY);
  const [first] = WarState.of(guandu).teams.list[0].hero_list;
  expect(lineUpsOf(HeroDataCenter.instance.getHero(first)!)).toContain('官渡之战');
});

test('whoever is missed in a war is missed in this one alone', () => {
  const game = demo.enter();
  const heroIds = HeroDataCenter.instance.hero_list.slice(-12).map(({ hero_id }) => hero_id);
  const wars = [GameConst.MATCH_TYPE_CROSSREALM_WAR, GameConst.MATCH_TYPE_FLY_WAR, GameConst.MATCH_TYPE_WAR];
  for (const [index, war_type] of wars.entries()) {
    const hero_list = heroIds.slice(6 * index, 6 * index + 6);
    const my_teams = hero_list.length > 0 ? [new p_war_my_team({ team_id: 1, hero_list })] : [];
    game.server.push(new m_wars_team_info_toc({ war_type, my_teams }));
  }
  const placesOf = (heroId: number) => lineUpsOf(HeroDataCenter.instance.getHero(heroId)!);
  const warsOf = (heroId: number) => placesOf(heroId).match(/六国争霸|飞将崛起/g);
  expect([warsOf(heroIds[0]), warsOf(heroIds[6])]).toEqual([['六国争霸'], ['飞将崛起']]);
  // The player has no team in the national war yet: the heroes that are proposed for the first one don't count as placed.
  const [best] = HeroDataCenter.instance.getLineUpListByType(HeroDataCenter.LINE_UP_FIGHT);
  expect(placesOf(best)).not.toContain('国战');
});

test('the first city of any legion isn’t alone: its camp lies beside it', () => {
  const game = enterLobby();
  wars().OpenCsgdWar(guandu, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  game.stage.wait(100);
  const war = WarState.of(guandu);
  const { family_id, init_city_id } = [...war.families.values()].find(
    (one) => one.family_id !== DataCenter.myFamilyId,
  )!;
  const [first] = war.neighboursOf(init_city_id);
  first.cityInfo.owner_id = family_id;
  expect(war.isLonelyCity(first.city_id)).toBe(false);
});

test('whoever enters the game during a war finds it there, whatever else there is to tell', () => {
  const { player } = enterLobby();
  const start = Date.now();
  for (let seconds = 0; seconds < 5; seconds++) {
    vi.setSystemTime(start + 1000 * seconds);
    const told = [csgdWar.onEnter!(player)].flat();
    const running = told.filter((one) => one instanceof m_csm_war_status_toc && one.is_start);
    expect(running.length).toBeGreaterThanOrEqual(3);
  }
});

test('the icon of a war comes and goes with it, and while it is there links lead to the land', () => {
  const { cfg_activity_iconCache: icons } = ConfigManager;
  icons.set(id.CSGD_WAR, { ...icons.values().next().value!, id: id.CSGD_WAR, openType: 1 });
  onTestFinished(() => void icons.delete(id.CSGD_WAR));
  const game = enterLobby();
  const isLedThere = [true, false].map((is_start) => {
    game.server.push(new m_csm_war_status_toc({ war_type: guandu, is_start, state: CsgdWarPhase.Running }));
    return [MenuDataCenter.instance.isIconOpen(id.CSGD_WAR), SystemAccess.gotoSystemPanel(String(id.CSGD_WAR))];
  });
  expect(isLedThere).toEqual([
    [true, true],
    [false, false],
  ]);
});

test('where payments are hidden, hall and map have no shops', () => {
  const game = enterLobby();
  const isShown = vi.spyOn(GlobalConfig, 'showRecharge', 'get').mockReturnValue(false);
  onTestFinished(() => isShown.mockRestore());
  wars().OpenCsgdWar(guandu, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  const [map] = game.findAll(CsgdWarSceneDialog);
  expect([map.shopBtn.visible, map.shopGiftBtn.visible]).toEqual([false, false]);
  game.raise(ModuleCommand.OPEN_CSGD_WAR_TEAM_DIALOG);
  expect(game.findAll(CsgdWarTeamDialog)[0].shopBtn.visible).toBe(false);
});

test('an open map learns after a cut line what has happened meanwhile', () => {
  const game = enterLobby();
  wars().OpenCsgdWar(guandu, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  game.stage.wait(100);
  const war = WarState.of(guandu);
  const { city_id } = [...war.cities.values()].find(({ isMyFamily }) => !isMyFamily)!;
  const city = () => war.cities.get(city_id)!;
  // The client still believes that the city is the player's, as others have taken it while the line was cut.
  city().take(new p_war_city_sm({ ...city().cityInfo, owner_id: DataCenter.myFamilyId }));
  expect(city().isMyFamily).toBe(true);
  game.cutLine();
  expect(city().isMyFamily).toBe(false);
});

test('news, orders and marks of one war leave the others alone', () => {
  const { server, stage } = enterLobby();
  const team = (city_id: number) => new p_war_my_team({ team_id: 1, city_id, hero_list: [1, 2, 3, 4, 5, 6] });
  for (const war_type of [guandu, states]) server.push(new m_wars_team_info_toc({ war_type, my_teams: [team(7)] }));
  const tili_list = [new p_kv({ key: 3, val: 4 })];
  server.push(new m_wars_team_update_toc({ war_type: states, my_team: team(9), tili_list }));
  server.push(new m_wars_fight_tips_toc({ war_type: states, tips: [new p_kv3({ key: 9 })] }));
  const held = [new p_war_family_city({ city_id: 9, capture_time: 1, acc_hour: 13 })];
  for (const warType of [guandu, states]) WarState.of(warType).familyCities = held;
  server.push(new m_wars_operate_toc({ war_type: states, op_type: WarCodes.TYPE_GIVE_UP, city_id: 9 }));
  server.push(new m_csm_war_score_info_toc({ war_type: states, score: 100 }));
  stage.wait(100);

  const seen = [guandu, states].map((warType) => {
    const { teams, fightTips, familyCities, type } = WarState.of(warType);
    const red = RedPointMgr.ins.getRedNum(type.panelEvent, type.RED_SCORE_SOLO);
    const [own] = teams.list;
    return [own.city_id, WarState.of(warType).isTired(own), fightTips.length, familyCities.length, red];
  });
  expect(seen).toEqual([
    [7, false, 0, 1, 0],
    [9, true, 1, 0, 1],
  ]);
});

test('the capital between the servers is attacked like any other city, by a legion beside it', () => {
  const game = enterLobby();
  const { cityCfg } = WarState.of(states).type;
  const capital = [...cityCfg.values()].find(({ type }) => type === GameConst.WARS_CITY_TYPE_KING)!;
  wars().OpenCsgdWar(states, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  game.stage.wait(1000);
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
  game.stage.wait(5000);
  expect(game.texts).not.toContain(hint);

  // After quick taps on several cities, the buttons still come to stand beside the last one.
  const beside = menu.orders.x;
  for (const { city_id } of [...war.neighboursOf(war.bornCityId), war.cities.get(capital.id)!]) {
    menu.setData(city_id);
    game.stage.wait(80);
  }
  game.stage.wait(1000);
  expect(menu.orders.x).toBe(beside);
  menu.destroy();
});

test('whoever attacks a city that his legion can’t keep is asked first', () => {
  const game = enterLobby();
  wars().OpenCsgdWar(states, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  game.stage.wait(1000);
  const { cities, type } = WarState.of(states);
  const outer = [...cities.values()].filter(({ cfgCity }) => type.cityGroups[0].types.includes(cfgCity!.type));
  const [next, ...others] = outer.reverse();
  const isAskedWith = (count: number) => {
    for (const [place, city] of outer.entries()) {
      const owner_id = place > 0 && place <= count ? DataCenter.myFamilyId : 0;
      city.take(new p_war_city_sm({ city_id: city.city_id, owner_id }));
    }
    vi.spyOn(WarState.of(states), 'isNeighborCity').mockReturnValue(true);
    new CityOrders(next).attack();
    return game.texts.some((text) => text.includes(`已占领${count}座【环城】，达到占城上限`));
  };
  expect(others.length).toBeGreaterThan(8);
  expect([isAskedWith(7), isAskedWith(8)]).toEqual([false, true]);
});

test('the hall of the legion shows what scores bring, also before a war was opened', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CSGD_WAR_TEAM_DIALOG);
  game.tap(game.findAll(CsgdWarTeamDialog)[0].scoreRewardBtn);
  expect(game.texts.join()).toContain('军团总积分达到');
});

test('the hall of the legion leads back to where it began, also on an open map', async () => {
  const game = enterLobby();
  wars().OpenCsgdWar(guandu, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  await arrive(game.stage);
  const { bornCityId } = WarState.of(guandu);
  const moves = vi.spyOn(TiledMapVo.now!, 'MoveToCity');
  const shows = (cityId: number) => {
    game.stage.wait(1000);
    expect(moves.mock.lastCall![0]).toBe(cityId);
    // At the legion's home there is no card of the city: it would cover the player's teams.
    expect(game.findAll(WarCityInfoView)).toHaveLength(cityId === bornCityId ? 0 : 1);
  };
  const next = WarState.of(guandu).neighboursOf(bornCityId)[0].city_id;
  game.raise(ModuleCommand.MOVE_TO_CSGD_WAR_CITY_EVENT, [next, guandu]);
  shows(next);
  game.raise(ModuleCommand.OPEN_CSGD_WAR_TEAM_DIALOG);
  game.tapOn('前往战场');
  shows(bornCityId);
});

test('where all legions fight together, the small map tells cities of the common enemy from theirs', async () => {
  const game = enterLobby();
  const namesOn = async (warType: number) => {
    wars().OpenCsgdWar(warType, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
    await arrive(game.stage);
    game.stage.wait(1000);
    game.raise(ModuleCommand.OPEN_GUA_JI_WROLD_SMALL_MAP_DIALOG);
    const free = game.findAll(WorldSmallMapCityItem).filter(({ boxFlag }) => !boxFlag.visible);
    game.closeDialogs();
    return new Set(free.map(({ txtName }) => txtName.color));
  };
  expect(await namesOn(states)).toEqual(new Set([ColorUtil.WHITE]));
  expect(await namesOn(conquest)).toEqual(new Set([ColorUtil.qualityOnPicture(ColorUtil.QUALITY_RED)]));
});

test('a march costs stamina, at night twice as much, and tired teams stay', () => {
  const game = enterLobby();
  wars().OpenCsgdWar(guandu);
  game.stage.wait(100);
  const { war, teams } = warriorOf(game.player).frontOf(guandu)!;
  const home = war.cities.get(war.legions.get(DataCenter.myFamilyId)!.home)!;
  const target = war.neighboursOf(home)[0];
  Object.assign(target, { owner: 0, siege: null, truceUntil: 0 });
  send(new m_wars_walk_tos({ war_type: guandu, team_id: 1, to_city: target.id }));
  game.stage.wait(100);
  const own = () => WarState.of(guandu).teams.find(1)!;
  expect(own()).toMatchObject({ status: WarCodes.WAR_TEAM_STATUS_WALK, to_city_id: target.id });
  expect(WarState.of(guandu).teams.staminaOf(own())).toBe(90);
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, {
    type: WarCodes.TYPE_ATTACK,
    city_id: target.id,
    war_type: guandu,
  });
  game.stage.wait(100);
  expect(game.texts.filter((text) => text === '90-10')).toHaveLength(6);
  game.server.push(new m_csm_war_status_toc({ war_type: guandu, is_start: true, state: CsgdWarPhase.Night }));
  expect(WarState.of(guandu).staminaCost).toBe(20);
  // Ten marches by day, and no more.
  const marches = Array.from({ length: 11 }, () => teams.stamina!.spend([900]));
  expect(marches.filter(Boolean).length).toBe(10);
});

test('whoever waits at the map until a tired team has rested sees when it can march again', () => {
  const game = enterLobby();
  const { teams } = warriorOf(game.player).frontOf(guandu)!;
  const heroIds = teams.heroesOf(teams.armies[0]);
  while (teams.stamina!.spend(heroIds));
  wars().OpenCsgdWar(guandu);
  game.stage.wait(100);
  const isTired = () => WarState.of(guandu).isTired(WarState.of(guandu).teams.find(1)!);
  const now = Date.now();
  const later = [0, 60, 120].map((seconds) => {
    vi.setSystemTime(now + 1000 * seconds);
    game.liveOn();
    return isTired();
  });
  expect(later).toEqual([true, true, false]);
});

const at = (day: number, hour: number) => new Date(2026, 11, day, hour);

test.for([
  ['before its days', at(24, 12), undefined],
  ['in the night of its first day', at(26, 0), 26],
  ['after it has begun that day', at(26, 21), undefined],
  ['on its Sunday, which belongs to the same week', at(27, 0), 26],
  ['across the end of a month', new Date(2027, 0, 30, 0), 30],
] as const)('a war is announced %s: %s', ([, now, first]) => {
  demo.enter();
  vi.spyOn(DateUtil, 'getNowDate').mockImplementation(() => new Date(now));
  vi.spyOn(DateUtil, 'getWeek').mockReturnValue(now.getDay() || 7);
  expect(announcedPeriod(new WarTypeVO(guandu))?.first.getDate()).toBe(first);
});

test.for([
  ['on its last evening', at(27, 21), 0, 26, 0],
  ['after it', at(28, 0), 0, 2, 5],
  ['to a server that takes part from its second day on', at(24, 12), 3, 26, 1],
  ['to one that is too young for this week', at(24, 12), 4, 2, 8],
] as const)('the poster of a war names days on which players can fight %s', ([, now, untilOpen, first, daysAhead]) => {
  demo.enter();
  vi.spyOn(DateUtil, 'getNowDate').mockImplementation(() => new Date(now));
  vi.spyOn(DateUtil, 'getWeek').mockReturnValue(now.getDay() || 7);
  const openDays = DataCenter.originalOpenedDay + untilOpen;
  const rule = { openDays } as ConfigManager.cfg_sys_openlv;
  vi.spyOn(ConfigManager.cfg_sys_openlvCache, 'get').mockReturnValue(new Map([[0, rule]]));
  const war = new WarTypeVO(guandu);
  expect(comingPeriod(war).first.getDate()).toBe(first);
  expect(Math.floor(secondsAhead(war) / 86_400)).toBe(daysAhead);
});

test('the poster of a war stays away from a fight that has begun meanwhile, and comes another time', () => {
  const game = enterLobby();
  const { fights } = hooks;
  onTestFinished(() => {
    hooks.fights = fights;
  });
  const announce = () => {
    wars().of(guandu).isAnnounced = true;
    PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_CSGD_WAR_ABDIALOG, guandu);
    game.stage.wait(1000);
    return [game.findAll(CsgdWarABDialog).length, wars().of(guandu).isAnnounced];
  };
  hooks.fights = { ...fights, isInFight: true };
  expect(announce()).toEqual([0, false]);
  hooks.fights = fights;
  expect(announce()).toEqual([1, true]);
});

test.for([
  ['before its days', at(24, 1), 2],
  ['on its Sunday', at(27, 21), 0],
  ['in the next week', at(28, 1), 5],
] as const)('a war is so many days ahead %s: %s', ([, now, days]) => {
  demo.enter();
  vi.spyOn(DateUtil, 'getNowDate').mockImplementation(() => new Date(now));
  vi.spyOn(DateUtil, 'getWeek').mockReturnValue(now.getDay() || 7);
  expect(Math.round(secondsAhead(new WarTypeVO(guandu)) / 86_400)).toBe(days);
});

test('before the days of a war, nothing counts down to its truce', () => {
  const game = demo.enter();
  const now = at(24, 12);
  vi.spyOn(DateUtil, 'getNowDate').mockImplementation(() => new Date(now));
  vi.spyOn(DateUtil, 'getWeek').mockReturnValue(now.getDay());
  game.raise(ModuleCommand.OPEN_CSGD_WAR_TIME_TIPS_DIALOG);
  expect(game.texts).toContain('活动开始时间：每日01:00');
  game.closeDialogs();
});

test('a truce that begins at half past is counted down to its minute', () => {
  demo.enter();
  const war = new WarTypeVO(guandu);
  vi.spyOn(war, 'war_truce_time', 'get').mockReturnValue('{22,30}');
  const untilTruce = [10, 40].map((minute) => {
    DataCenter.serverTimeSeconds = new Date(2026, 5, 13, 22, minute).getTime() / 1000;
    return wars().restTimeOf(war);
  });
  expect(untilTruce).toEqual([20 * 60, -2]);
});

test('a war whose last day is a Sunday is over on Monday', () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 5, 14, 12) });
  const game = demo.enter();
  const isFought = () => {
    wars().m_csm_war_status_tos(guandu);
    game.stage.wait(200);
    return wars().getIsStart(guandu);
  };
  expect(isFought()).toBe(true);
  vi.setSystemTime(new Date(2026, 5, 15, 12));
  expect(isFought()).toBe(false);
});

test('who may not enter is told why', () => {
  const game = enterLobby();
  const refuses = (text: string) => {
    expect(wars().OpenCsgdWar(states)).toBe(false);
    expect(game.texts.join()).toContain(text);
    game.closeDialogs();
  };
  game.server.push(new m_csm_war_status_toc({ war_type: states, state: CsgdWarPhase.Truce }));
  refuses('六国争霸目前处于休战期，请于01:00-24:00时间段再进入');
  // Links don't lead past the gate either.
  SystemAccess.gotoSystemPanelById(id.CROSSREALM_WAR);
  game.stage.wait(500);
  expect(game.findAll(CsgdWarSceneDialog)).toEqual([]);
  game.server.push(new m_csm_war_status_toc({ war_type: states, state: CsgdWarPhase.TooFewServers }));
  refuses('由于服务器数量不足');
  DataCenter.instance.mergeTime = 0;
  vi.spyOn(DataCenter, 'myFamilyId', 'get').mockReturnValue(5);
  refuses('您所在的军团不是皇城军团，不能参加六国争霸');
  vi.restoreAllMocks();
  expect(endsAt('{0,0}')).toBe('24:00');
});

test('after a round, players find themselves in the list of the last time', () => {
  const game = enterLobby();
  wars().OpenCsgdWar(guandu);
  const contest = contestsOf(game.player).get(guandu)!;
  const isListed = () => contest.roleRows(contest.last.scores).some(({ entity_id }) => entity_id === game.player.id);
  const legions = () => contest.legionRows(contest.last).map(({ sort_val }) => sort_val);
  const before = legions();
  contest.front.war.kills.set(game.player.id, 50);
  contest.goOn();
  // Among players with equal points the player himself is listed first, as in his result.
  const [rival] = contest.front.war.armies.values();
  (contest.scores as Map<number, number>).set(rival.leader.role_id, contest.scores.get(game.player.id)!);
  expect(contest.roleRows().map(({ entity_id }) => entity_id)).toEqual([game.player.id, rival.leader.role_id]);
  const { round } = contest.status;
  while (contest.status.state !== CsgdWarPhase.Truce && contest.status.round === round) {
    vi.setSystemTime(Date.now() + 60_000);
    contest.goOn();
  }
  expect([isListed(), legions()]).toEqual([true, before]);
});

test('a round ends with the own place, the war with its winner, whose name is only a name', () => {
  const game = enterLobby();
  wars().warType = conquest;
  const contest = contestsOf(game.player).get(guandu)!;
  const ranking_list = contest.legionRows(contest.last).slice(0, 3);
  ranking_list[0].entity_name = '<b>英</b>';
  const end = { war_type: guandu, owner_rank: 4, owner_family_rank: 2, ranking_list };
  for (const war_type of [guandu, states]) game.server.push(new m_csm_war_end_toc({ ...end, war_type, round: 1 }));
  for (const name of ['官渡之战', '六国争霸']) {
    expect(game.texts.join()).toContain(`你在${name}中，获得第4名的成绩`);
    game.tapOn('确 定');
  }
  game.server.push(new m_csm_war_end_toc({ ...end, round: 2 }));
  expect(game.texts.join()).toContain('恭喜【&#60;b&#62;英');
  expect(wars().warType).toBe(conquest);
});

test('what a war has left to claim comes by letter, and is no longer offered', () => {
  const game = demo.enter();
  const before = Date.now();
  const contest = contestsOf(game.player).get(guandu)!;
  contest.callUp();
  game.liveOn();
  (contest.scores as Map<number, number>).set(game.player.id, 100);
  (contest.familyScores as Map<number, number>).set(DataCenter.myFamilyId, 1000);
  vi.setSystemTime(before + 5000);
  game.liveOn();
  wars().warType = guandu;
  game.raise(ModuleCommand.OPEN_CSGD_WAR_SCORE_DIALOG, null);
  expect(game.texts).toContain('领 取');
  vi.setSystemTime(before + 600_000);
  game.liveOn();
  game.stage.wait(50);
  expect([game.texts.includes('领 取'), game.texts.includes('已领取')]).toEqual([false, true]);
});

test('whoever watches the land when a round ends reads his result; only who has none is led to the ranks', () => {
  const game = enterLobby();
  wars().OpenCsgdWar(guandu, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  game.stage.wait(500);
  const isOver = new m_csm_war_status_toc({ war_type: guandu, state: CsgdWarPhase.Truce });
  const contest = contestsOf(game.player).get(guandu)!;
  const ranking_list = contest.legionRows(contest.last);
  const ranks = { owner_rank: 4, owner_family_rank: 2, ranking_list };
  const told = () => game.texts.filter((text) => text === '官渡之战休战中').length;
  const goesOn = new m_csm_war_status_toc({ war_type: guandu, is_start: true, state: CsgdWarPhase.Running });
  for (const isWriting of [false, true]) {
    if (isWriting) game.raise(ModuleCommand.OPEN_CHAT_DIALOG);
    // After this pause, news no longer counts as the answer to a tap.
    game.stage.wait(20_000);
    game.server.push(goesOn, isOver, new m_csm_war_end_toc({ war_type: guandu, round: 1, ...ranks }));
    game.stage.wait(1000);
    game.raise(ModuleCommand.CLOSE_CHAT_DIALOG);
    game.stage.wait(1000);
    expect(game.texts.join()).toContain('获得第4名的成绩');
    game.tapOn('确 定');
    game.stage.wait(1000);
    expect(told()).toBe(0);
  }
  // The truce isn't told again either when the player has seen his result on a battlefield.
  game.server.push(goesOn);
  game.raise(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { city_id: 7, war_type: guandu });
  game.server.push(isOver, new m_csm_war_end_toc({ war_type: guandu, round: 1, ...ranks }));
  game.stage.wait(1000);
  game.tapOn('确 定');
  game.findAll(WarFightDialog)[0].close(Dialog.CLOSE);
  game.stage.wait(1000);
  expect([game.findAll(CsgdWarSceneDialog).length, told()]).toEqual([1, 0]);
  game.server.push(goesOn);
  // A player who writes in the chat is told of the truce when he leaves it.
  game.raise(ModuleCommand.OPEN_CHAT_DIALOG);
  for (let times = 0; times < 2; times++) {
    game.server.push(isOver);
    game.stage.wait(1000);
  }
  expect(told()).toBe(0);
  game.raise(ModuleCommand.CLOSE_CHAT_DIALOG);
  game.stage.wait(1000);
  expect(told()).toBe(1);
});

test('whoever has left the emperor’s legion is only called to the gift that everybody gets', () => {
  const game = enterLobby();
  game.closeDialogs();
  const city_list = [new p_war_family_city({ city_id: 9, capture_time: 1, acc_hour: 13 })];
  game.server.push(new m_wars_family_city_toc({ war_type: guandu, city_list }));
  game.server.push(new m_csm_war_score_info_toc({ war_type: guandu, family_score: 1e6, max_score: 1e6 }));
  game.server.push(new m_csm_war_kill_info_toc({ war_type: guandu }));
  const king_family = new p_war_family_info({ family_id: DataCenter.myFamilyId });
  game.server.push(new m_king_match_status_toc({ status: KingWarState.NOT_START, king_family }));
  game.stage.wait(100);
  game.server.push(new m_king_match_info_toc({ family_score: 1e6 }));
  const { panelEvent, RED_SCORE_FAMILY, RED_DAILY_GIFT } = WarState.of(guandu).type;
  const reds = () =>
    [
      [panelEvent, RED_SCORE_FAMILY],
      [panelEvent, RED_DAILY_GIFT],
      [panelEvent, CsgdWarDataCenter.RED_CITY],
      [id.KING_WAR, 1],
    ].map(([panel, redId]) => RedPointMgr.ins.getRedNum(panel, redId));
  game.stage.wait(100);
  expect(reds()).toEqual([1, 1, 1, 1]);
  FamilyDataCenter.instance.m_family_leave_tos();
  game.stage.wait(1000);
  expect(reds()).toEqual([0, 1, 0, 0]);
  game.raise(ModuleCommand.OPEN_CSGD_WAR_HELP_DIALOG, WarState.of(guandu).type);
  game.tapOn('领 取');
  expect(reds()).toEqual([0, 0, 0, 0]);
});

test('chests that nobody has opened by the end of a war come by letter', () => {
  vi.setSystemTime(new Date('2026-12-28T12:00:00'));
  const game = demo.enter();
  const contest = contestsOf(game.player).get(conquest)!;
  const { war } = contest.front;
  game.liveOn();
  war.kills.set(game.player.id, 50);
  vi.setSystemTime(Date.now() + 1000);
  game.liveOn();
  const city = war.cities.get(1)!;
  city.hasChest = true;
  vi.setSystemTime(1000 * contest.ends);
  game.liveOn();
  const letters = [...LetterDataCenter.instance.allLettersMap.values()].map(({ title }) => title);
  expect([city.hasChest, letters.includes('飞将崛起城池未领奖励')]).toEqual([false, true]);
});

test('the own legion has the same colour in all wars, wherever its number stands', () => {
  demo.enter();
  const family = (family_id: number) => new p_war_family_info({ family_id });
  const own = DataCenter.myFamilyId;
  const war = WarState.of(states);
  for (const others of [[], [9], [1, 9, 25]]) {
    war.setFamilies([...others, own].map(family));
    expect(war.sideOf(own)).toBe(2);
    expect(new Set(others.map((one) => war.sideOf(one))).size).toBe(others.length);
  }
  // However many servers take part, there are only six colours.
  const many = Array.from({ length: 9 }, (_, index) => 100 + index);
  war.setFamilies([...many, own].map(family));
  expect(new Set(many.map((one) => war.sideOf(one)))).toEqual(new Set([1, 3, 4, 5, 6]));
  expect(id.CROSSREALM_WAR).toBe(war.type.panelEvent);
});

test('what is told of a war within the server leaves its red points alone', () => {
  const game = demo.enter();
  const { MATCH_TYPE_WAR: war_type } = GameConst;
  const { panelEvent, RED_DAILY_GIFT } = WarState.of(war_type).type;
  RedPointMgr.ins.SetRedData(panelEvent, RED_DAILY_GIFT, 1);
  game.server.push(new m_csm_war_kill_info_toc({ war_type }), new m_csm_war_score_info_toc({ war_type }));
  expect(RedPointMgr.ins.getRedNum(panelEvent, RED_DAILY_GIFT)).toBe(1);
});

test('a war without missions says what to fight for today, and leads there', async () => {
  const game = enterLobby();
  wars().OpenCsgdWar(states, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  await arrive(game.stage);
  const { type, nextTarget } = WarState.of(states);
  const score = (own: number) => {
    game.server.push(new m_csm_war_score_info_toc({ war_type: states, score: own, max_score: own }));
    game.stage.wait(100);
    return game.texts.filter((text) => /^(今日|军团)积分 /.test(text));
  };
  expect(score(12)).toEqual(['今日积分 12/20', '军团积分 0/100']);
  const isReady = () => game.findAll(CsgdAimItem).map(({ readyImg }) => readyImg.visible);
  expect(isReady()).toEqual([false, false, false]);
  score(25);
  expect(isReady()).toEqual([true, false, false]);
  game.tapOn('今日积分 25/20');
  game.stage.wait(500);
  expect(game.findAll(CsgdWarScoreDialog)).toHaveLength(1);
  game.raise(ModuleCommand.CLOSE_CSGD_WAR_SCORE_DIALOG);
  game.tapOn(`攻占${type.cityCfg.get(nextTarget)!.name}`);
  game.stage.wait(500);
  expect(game.findAll(WorldCityMenuView)[0].cityId).toBe(nextTarget);
});

test('who fights the land itself chooses a blessing first, and missions lead him on', async () => {
  const game = enterLobby();
  const pass = async () => {
    await arrive(game.stage);
    game.server.push(...conquestOf(game.player).news());
    game.stage.wait(1000);
  };
  wars().OpenCsgdWar(conquest, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  await pass();
  expect(game.texts).toEqual(expect.arrayContaining(['战场任务', '击败3支敌军', '虎狼之师']));
  // A city that another legion has taken no longer counts as the enemy's.
  const land = WarState.of(conquest);
  const [ours, theirs] = land.type.cityGroups;
  expect(land.countGroup(ours) + land.countGroup(theirs)).toBe(land.type.mostCitiesOf(ours));
  // The choice of a blessing closes with the map, and opens again with it.
  game.raise(ModuleCommand.CLOSE_CSGD_WAR_SCENE_DIALOG);
  game.stage.wait(500);
  expect(game.texts).not.toContain('虎狼之师');
  wars().OpenCsgdWar(conquest, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  await pass();
  dialogs.clickOutside();
  expect(game.texts).toContain('虎狼之师');
  game.tapOn('星夜兼程');
  game.tapOn('确 定');
  game.tapOn('确 认');
  game.stage.wait(1000);
  expect(game.texts).toContain('祝福激活');
  const { war, teams } = warriorOf(game.player).frontOf(conquest)!;
  expect(teams.armies.map(({ marchShare }) => marchShare)).toEqual([0.5, 0.5, 0.5]);
  war.kills.set(game.player.id, 3);
  await pass();
  const coins = () => GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.COST_WAR_BUFF_COIN);
  const before = coins();
  game.findAll(CsgdBlessActiveDialog)[0].close();
  // The war begins with a story, right after the first blessing.
  game.stage.wait(3000);
  expect(game.texts.join()).toContain('诸位可有破敌之策？');
  game.tapOn('跳 过');
  game.tap(game.findAll(CsgdMissionItem)[0]);
  game.stage.wait(500);
  expect(coins()).toBe(before + 50);

  // A finished mission can still be claimed during the truce, but only once.
  war.kills.set(game.player.id, 15);
  await pass();
  const ready = () => game.findAll(CsgdMissionItem).filter(({ readyImg }) => readyImg.visible);
  vi.spyOn(contestsOf(game.player).get(conquest)!, 'isFought', 'get').mockReturnValue(false);
  const [kills, ...others] = ready();
  // The first tap closes the reward of the mission before.
  for (let taps = 0; taps < 2; taps++) {
    game.tap(kills);
    game.stage.wait(1000);
  }
  expect(ready()).toHaveLength(others.length);
});

test('what a mission has reached isn’t lost with the cities', () => {
  const game = enterLobby();
  wars().m_csm_war_status_tos(conquest);
  game.stage.wait(500);
  const { war } = warriorOf(game.player).frontOf(conquest)!;
  const cities = [...war.cities.values()].filter(({ type }) => !war.rules.isSafe(type));
  const ready = (owner: number) => {
    for (const city of cities) city.owner = owner;
    game.server.push(...conquestOf(game.player).news());
    game.stage.wait(100);
    return CsgdWarMissionDataCenter.instance.listOf(conquest).filter(isReady).length;
  };
  expect([ready(0), ready(DataCenter.myFamilyId), ready(0)]).toEqual([0, 3, 3]);
});

test('nobody chooses a blessing for a war that is over', async () => {
  const game = enterLobby();
  wars().OpenCsgdWar(conquest, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  await arrive(game.stage);
  game.server.push(...conquestOf(game.player).news());
  game.stage.wait(1000);
  expect(game.texts).toContain('虎狼之师');
  game.server.push(new m_csm_war_status_toc({ war_type: conquest, state: CsgdWarPhase.NotStarted, is_start: false }));
  game.stage.wait(1000);
  expect(game.texts).not.toContain('虎狼之师');
  game.server.push(...conquestOf(game.player).news());
  game.raise(ModuleCommand.UPDATE_CSGD_WAR_MISSION);
  game.stage.wait(1000);
  expect(game.texts).not.toContain('虎狼之师');
});

test('a team waits in the camp until it is called back, and the land brings its yield once', () => {
  const game = enterLobby();
  const status = () => WarState.of(guandu).teams.list.map((team) => team.status);
  const { WAR_TEAM_STATUS_IDLE: idle, WAR_TEAM_STATUS_FML_CAMP: inCamp } = WarCodes;
  wars().warType = guandu;
  game.raise(ModuleCommand.OPEN_CSGD_WAR_TEAM_DIALOG);
  game.tapOn('军团大营');
  game.stage.wait(500);
  game.tapOn('派遣部队');
  game.stage.wait(500);
  game.tapOn('确 定');
  game.stage.wait(500);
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
  expect(game.texts).not.toContain('一键领取');
});

test('lords of other servers, who stand in the rankings of the wars, can be looked at', () => {
  const game = demo.enter();
  TipsUtil.openRoleOtherInfo(foreigners[0].leaders[0].role_id);
  game.stage.wait(400);
  expect(game.texts).toContain('玩家详情');
  game.tapOn('战力对比');
  expect(game.texts).not.toContain('该玩家不存在');
});
