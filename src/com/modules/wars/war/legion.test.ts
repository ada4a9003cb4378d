import { expect, test, vi } from 'vitest';
import type { cfg_war_kill_achievement } from '#core/config/tables/war';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { p_kv3, p_war_notice } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { deliver } from '#demo/world/costs';
import { memberOf, newMember, serverOf } from '#demo/world/legion/legions';
import { others } from '#demo/world/others';
import { roleOf } from '#demo/world/role';
import { boxPrice } from '#demo/world/wars/settings';
import { specialCities } from '#demo/world/wars/specialCities';
import { warriorOf } from '#demo/world/wars/warriors';
import { Point } from '#engine/geom/Point';
import { CommonRewardDialog } from '#modules/items/common/CommonRewardDialog';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { LetterDataCenter } from '#modules/people/letter/LetterDataCenter';
import { m_ranking_list_tos } from '#modules/people/rank/rankMessages';
import { m_change_day_toc } from '#modules/people/role/roleMessages';
import { m_hint_show_tip_toc } from '#modules/start/icons/iconMessages';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakes/fakeContent';
import { peaceMs } from '#ui/dialogs/comingUp';
import { UIListItemData } from '#ui/lists/UIListItemData';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { tipsHooks } from '#ui/tips/tipsHooks';
import { WarAutoDialog } from '../warAuto/dialog/WarAutoDialog.ts';
import { WarAutoDataCenter } from '../warAuto/WarAutoDataCenter.ts';
import { CrossbaseDataCenter } from '../wars/CrossbaseDataCenter.ts';
import { WarFightDialog } from '../wars/dialog/WarFightDialog.ts';
import { WarTroopsListDialog } from '../wars/dialog/WarTroopsListDialog.ts';
import { RallyPhase, WarCodes } from '../wars/WarCodes.ts';
import { WarState } from '../wars/WarState.ts';
import { WarTeamItem } from '../wars/WarTeamItem.ts';
import {
  m_wars_fight_tips_toc,
  m_wars_pub_notice_tos,
  m_wars_team_info_toc,
  m_wars_team_info_tos,
  m_wars_update_city_toc,
  m_wars_walk_list_toc,
  p_war_city_sm,
  p_war_my_team,
  p_war_walk,
} from '../wars/warsMessages.ts';
import { collectYield } from './cityRewards.ts';
import { WarAssembleDialog } from './dialog/WarAssembleDialog.ts';
import { WarAtkDialog } from './dialog/WarAtkDialog.ts';
import { WarCityTipDialog } from './dialog/WarCityTipDialog.ts';
import { WarKillDnemyDialog } from './dialog/WarKillDnemyDialog.ts';
import { WarManorInfoDialog } from './dialog/WarManorInfoDialog.ts';
import { WarWorldSceneDialog } from './dialog/WarWorldSceneDialog.ts';
import { FamilyCampItem } from './FamilyCampItem.ts';
import { killGoalRows } from './killGoals.ts';
import { specialityTimes } from './specialityTimes.ts';
import { FamilyXuanZhanItem } from './view/FamilyXuanZhanItem.ts';
import { WarAssembleTeamItem } from './view/WarAssembleTeamItem.ts';
import { WarCityTipItem } from './view/WarCityTipItem.ts';
import { WarFaisedItem } from './view/WarFaisedItem.ts';
import { WarManorIns } from './view/WarManorIns.ts';
import { WarDataCenter } from './WarDataCenter.ts';
import {
  m_war_city_speciality_toc,
  m_war_city_speciality_tos,
  m_war_fight_help_toc,
  m_war_fight_help_tos,
  m_war_kill_info_toc,
  p_war_city_speciality,
  p_war_fight_help,
} from './warMessages.ts';

const demo = useDemoWorld();
const war = () => WarDataCenter.instance;
const wancheng = 8;
const hanzhong = 4;
const changan = 30;
const gate = 206;

/** The war goes by the server's clock. */
const passSeconds = (seconds: number) => vi.setSystemTime(Date.now() + 1000 * seconds);

test('who has no legion is not called to fight, but led to one', () => {
  const game = demo.enter();
  vi.spyOn(DataCenter, 'myFamilyId', 'get').mockReturnValue(0);
  game.raise(ModuleCommand.OPEN_WAR_CITY_TIP_DIALOG);
  const other_declare = [new p_war_fight_help({ city_id: 4, family_id: 302, owner_family_id: 0 })];
  game.server.push(new m_war_fight_help_toc({ other_declare }));
  game.stage.wait(50);
  expect(game.texts).toContain('查 看');
  expect(game.texts).not.toContain('防 守');
  game.tapOn('托管作战');
  expect(game.texts.join()).toContain('是否前往加入军团');
});

test('the alert of a raid goes with the last attacker', () => {
  const { server, stage } = demo.enter();
  const system = PanelEventConstants.WAR_ENEMY_ATTACK;
  const isAlerted = (...cities: number[]) => {
    const tips = cities.map((key) => new p_kv3({ key }));
    server.push(new m_wars_fight_tips_toc({ war_type: GameConst.MATCH_TYPE_WAR, tips }));
    stage.wait(50);
    return MenuDataCenter.instance.showIconList.has(system);
  };
  server.push(new m_hint_show_tip_toc({ sys_type: system }));
  expect([isAlerted(wancheng, hanzhong), isAlerted(hanzhong), isAlerted()]).toEqual([true, true, false]);
});

test('the list of fights comes up with the land if the own legion is in one, never later', () => {
  const game = demo.enter();
  const attack = (family_id: number) =>
    new m_war_fight_help_toc({ self_declare: [new p_war_fight_help({ city_id: hanzhong, family_id })] });
  const isListed = (...answers: m_war_fight_help_toc[]) => {
    game.server.answer(m_war_fight_help_tos, () => answers[0]);
    game.raise(ModuleCommand.OPEN_WAR_DIALOG);
    game.stage.wait(500);
    game.server.push(...answers.slice(1));
    game.stage.wait(500);
    const isOpen = game.findAll(WarCityTipDialog).length > 0;
    game.closeDialogs();
    return isOpen;
  };
  const own = attack(DataCenter.myFamilyId);
  const others = attack(302);
  expect([isListed(own), isListed(others), isListed(others, own)]).toEqual([true, false, false]);
});

test('the list of fights comes up for what is new to the player, not at every turn, nor once he has begun to tap', () => {
  const game = demo.enter();
  const { myFamilyId } = DataCenter;
  const attack = (city_id: number) =>
    new m_war_fight_help_toc({ self_declare: [new p_war_fight_help({ city_id, family_id: myFamilyId })] });
  const comesUp = (help: m_war_fight_help_toc, hasTapped = false) => {
    game.server.answer(m_war_fight_help_tos, () => (hasTapped ? [] : help));
    game.raise(ModuleCommand.OPEN_WAR_DIALOG);
    if (hasTapped) {
      game.tapOn('部队部署');
      game.tapOn('军团领地');
      game.server.push(help);
    }
    game.stage.wait(500);
    const isOpen = game.findAll(WarCityTipDialog).length > 0;
    game.closeDialogs();
    return isOpen;
  };
  const first = attack(hanzhong);
  const next = attack(wancheng);
  const peace = new m_war_fight_help_toc();
  expect([comesUp(first), comesUp(next)]).toEqual([true, false]);
  game.stage.wait(peaceMs);
  expect([comesUp(next, true), comesUp(next)]).toEqual([false, true]);
  game.stage.wait(peaceMs);
  expect([comesUp(next), comesUp(peace), comesUp(next)]).toEqual([false, false, true]);
});

test('the list of fights that comes up by itself has them from the start, and comes too late on a slow line', () => {
  const game = demo.enter();
  const self_declare = [new p_war_fight_help({ city_id: hanzhong, family_id: DataCenter.myFamilyId })];
  const help = new m_war_fight_help_toc({ self_declare });
  game.server.answer(m_war_fight_help_tos, () => []);
  const rowsAfter = (ms: number) => {
    game.raise(ModuleCommand.OPEN_WAR_DIALOG);
    game.stage.wait(ms);
    game.server.push(help);
    game.stage.wait(100);
    const rows = game.findAll(WarCityTipItem).filter(({ titleTxt }) => titleTxt.text !== '');
    game.closeDialogs();
    return rows.length;
  };
  expect([rowsAfter(1000), rowsAfter(100)]).toEqual([0, 1]);
});

test('the window of the fights stays where it is as wars begin and end', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WAR_CITY_TIP_DIALOG);
  const edgesWith = (...cities: number[]) => {
    const self_declare = cities.map((city_id) => new p_war_fight_help({ city_id, family_id: DataCenter.myFamilyId }));
    game.server.push(new m_war_fight_help_toc({ self_declare }));
    game.stage.wait(1000);
    const { y, height } = game.findAll(WarCityTipDialog)[0];
    return [y, height];
  };
  const before = edgesWith();
  expect([edgesWith(hanzhong), edgesWith(hanzhong, wancheng), edgesWith(wancheng)]).toEqual([before, before, before]);
});

test('the list of fights follows what is told of their cities, and nobody chooses a team in vain', () => {
  const game = demo.enter();
  const war_type = GameConst.MATCH_TYPE_WAR;
  const { myFamilyId } = DataCenter;
  const tell = (city_id: number, status: number) => {
    const city_info = new p_war_city_sm({ city_id, status });
    game.server.push(new m_wars_update_city_toc({ war_type, city_info }));
    game.stage.wait(50);
  };
  const { CITY_STATUS_AVOID_WAR, CITY_STATUS_WAR, TYPE_ATTACK } = WarCodes;
  tell(wancheng, CITY_STATUS_WAR);
  game.raise(ModuleCommand.OPEN_WAR_CITY_TIP_DIALOG);
  const time = DataCenter.serverTimeSeconds - 5;
  const self_declare = [new p_war_fight_help({ city_id: wancheng, family_id: myFamilyId, time })];
  game.server.push(new m_war_fight_help_toc({ self_declare }));
  game.stage.wait(50);
  expect([game.texts.includes('进 攻'), game.texts.join().includes('交战中')]).toEqual([true, true]);
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, { type: TYPE_ATTACK, city_id: wancheng, war_type });
  expect(game.texts.join()).toContain('前往宛城');
  tell(wancheng, CITY_STATUS_AVOID_WAR);
  game.stage.wait(500);
  // The dialog stays open under the finger, and says why no team can set out.
  expect(game.texts.join()).toContain('宛城之战已结束');
  game.tapOn('进 攻');
  expect(game.texts).toContain('免战中...');
  const [troops] = game.findAll(WarTroopsListDialog);
  troops.close();
  expect([game.texts.includes('进 攻'), game.texts.join().includes('交战中')]).toEqual([false, false]);
  expect(game.texts).toContain('查 看');
  // The button leads to the player's own team once it is known, and to a marching one when it has arrived.
  expect(game.texts).not.toContain('我的部队');
  const signWith = (team: Partial<p_war_my_team>) => {
    const my_teams = [new p_war_my_team({ team_id: 1, hero_list: [1], ...team })];
    game.server.push(new m_wars_team_info_toc({ war_type, my_teams }));
    game.stage.wait(1000);
    return game.findAll(WarCityTipItem)[0].myStatusIcon.skin;
  };
  const end_time = DataCenter.serverTimeSeconds + 60;
  const walk = new p_war_walk({ role_id: DataCenter.myRoleID, team_id: 1, to_city: wancheng, end_time });
  game.server.push(new m_wars_walk_list_toc({ war_type, list: [walk] }));
  const marching = signWith({ status: WarCodes.WAR_TEAM_STATUS_WALK, to_city_id: wancheng });
  expect([marching, game.texts.join().includes('我军')]).toEqual(['war/my_status_3.png', true]);
  expect([signWith({ city_id: wancheng }), game.texts.join().includes('我军')]).toEqual(['war/my_status_2.png', false]);
  expect(game.texts).toContain('我的部队');
});

test('a team that is fighting under its order can’t be chosen: the one that is sent stays marked', () => {
  const game = demo.enter();
  const war_type = GameConst.MATCH_TYPE_WAR;
  const { TYPE_ATTACK, WAR_TEAM_STATUS_FIGHT, WAR_TEAM_STATUS_IDLE } = WarCodes;
  const team = (team_id: number, fields: Partial<p_war_my_team> = {}) =>
    new p_war_my_team({ team_id, hero_list: [team_id], status: WAR_TEAM_STATUS_IDLE, ...fields });
  const my_teams = [team(1, { status: WAR_TEAM_STATUS_FIGHT, op_type: TYPE_ATTACK }), team(2), team(3)];
  game.server.answer(m_wars_team_info_tos, () => new m_wars_team_info_toc({ war_type, my_teams }));
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, { type: TYPE_ATTACK, city_id: wancheng, war_type });
  const marked = () => game.findAll(WarTeamItem).findIndex(({ select }) => select.visible);
  game.tapOn('队伍三');
  game.tapOn('队伍一');
  expect([marked(), game.texts.includes('请选择空闲部队')]).toEqual([2, true]);
});

test('fights keep their places in the list that the player reads: also those that are over', () => {
  const game = demo.enter();
  const war_type = GameConst.MATCH_TYPE_WAR;
  const time = DataCenter.serverTimeSeconds - 5;
  const tell = (...cities: number[]) => {
    const other_declare = cities.map((city_id) => new p_war_fight_help({ city_id, family_id: 302, time }));
    game.server.push(new m_war_fight_help_toc({ other_declare }));
    game.stage.wait(50);
    return game.findAll(WarCityTipItem).flatMap(({ titleTxt }) => titleTxt.text || []);
  };
  const status = WarCodes.CITY_STATUS_AVOID_WAR;
  game.server.answer(m_war_fight_help_tos, () => []);
  game.raise(ModuleCommand.OPEN_WAR_CITY_TIP_DIALOG);
  const before = tell(wancheng, hanzhong);
  for (const city_id of [hanzhong, wancheng]) {
    game.server.push(new m_wars_update_city_toc({ war_type, city_info: new p_war_city_sm({ city_id, status }) }));
  }
  const rows = tell(changan);
  expect([before.length, rows.length]).toEqual([2, 3]);
  expect(rows.slice(0, 2)).toEqual(before);
});

test('all who attack a city stay in the list, and all orders of the legion for it', () => {
  const game = demo.enter();
  const told = new m_war_fight_help_toc({
    enemy_declare: ['桃园会', '白马营'].map((family_name) => new p_war_fight_help({ city_id: wancheng, family_name })),
    notices: ['速来', '坚守'].map((content) => new p_war_notice({ city_id: hanzhong, content })),
  });
  game.server.answer(m_war_fight_help_tos, () => told);
  game.raise(ModuleCommand.OPEN_WAR_CITY_TIP_DIALOG);
  const texts = () => game.findAll(WarCityTipItem).map(({ html }) => html.innerHTML);
  const before = texts();
  expect(new Set(before).size).toBe(4);
  game.server.push(told);
  game.stage.wait(50);
  expect(texts()).toEqual(before);
});

test.each([['map', ModuleCommand.OPEN_WAR_DIALOG] as const, ['hall', ModuleCommand.OPEN_WAR_MANOR_DIALOG] as const])(
  'what has grown in the cities is taken once, from the %s',
  (_, door) => {
    const game = demo.enter();
    game.raise(door);
    expect(war().family_citys.some(({ acc_hour }) => acc_hour >= 12)).toBe(true);
    game.tapOn('一键领取');
    expect(war().family_citys.every(({ acc_hour }) => acc_hour === 0)).toBe(true);
    game.stage.wait(50);
    expect(game.texts).toContain('领地详情');
  },
);

test('whoever collects often gets as much of a city as others', () => {
  const game = demo.enter();
  const { nation, legion } = warriorOf(game.player);
  // No other legion takes the city meanwhile.
  nation.rest();
  const [city] = nation.war.citiesOf(legion).filter(({ since }) => since > 0);
  const hoursAfter = (minutes: number) => {
    passSeconds(60 * minutes);
    war().m_wars_family_city_tos_req();
    game.stage.wait(50);
    const { acc_hour } = war().family_citys.find(({ city_id }) => city_id === city.id)!;
    collectYield(GameConst.MATCH_TYPE_WAR, city.id);
    game.stage.wait(5000);
    return acc_hour;
  };
  hoursAfter(0);
  expect(hoursAfter(90) + hoursAfter(90)).toBe(3);
});

test('who looks for the cities of a legion that has none is led to where it can take some', async () => {
  const game = demo.enter();
  const { nation, legion } = warriorOf(game.player);
  nation.rest();
  for (const city of nation.war.citiesOf(legion)) if (city.since > 0) nation.war.giveUp(city);
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  game.raise(ModuleCommand.OPEN_WAR_MANOR_INFO_DIALOG, null);
  game.tapOn('前往攻城');
  await arrive(game.stage);
  expect(game.findAll(WarWorldSceneDialog)).toHaveLength(1);
  expect(game.findAll(WarManorInfoDialog)).toEqual([]);
});

test('what has grown in a city stays the player’s when his legion loses it', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  const before = war().family_citys;
  const [lost] = before.filter(({ acc_hour }) => acc_hour > 0);
  const { nation } = warriorOf(game.player);
  nation.war.giveUp(nation.war.cities.get(lost.city_id)!);
  war().m_wars_family_city_tos_req();
  game.stage.wait(50);
  expect(war().family_citys).toContainEqual({ ...lost, capture_time: 0 });
  expect(game.texts).toContain(`已占领 ${before.length - 1} 座城池`);
  game.tapOn('一键领取');
  expect(war().family_citys.every(({ acc_hour }) => acc_hour === 0)).toBe(true);
});

test('who leaves his legion is sent what has grown in its cities, and has no part in what the next one has', () => {
  const game = demo.enter();
  game.liveOn();
  const letters = () => [...LetterDataCenter.instance.allLettersMap.values()].map(({ title }) => title);
  FamilyDataCenter.instance.m_family_leave_tos();
  game.stage.wait(50);
  serverOf(game.player).legions[1].add(newMember(roleOf(game.player)));
  game.liveOn();
  game.liveOn();
  expect(letters().filter((title) => title === '军团领地未领奖励')).toHaveLength(1);
  war().m_wars_family_city_tos_req();
  game.stage.wait(50);
  const { family_citys: cities } = war();
  expect([cities.length > 0, cities.some(({ acc_hour }) => acc_hour > 0)]).toEqual([true, false]);
});

test('who leaves his legion takes his teams along, from its camp and from the field', () => {
  const game = demo.enter();
  const warrior = warriorOf(game.player);
  const { legion } = warrior;
  const { war: land, camps } = warrior.nation;
  const targets = [...land.cities.values()].filter((city) => !city.siege && land.safetyOf(city, legion, true) === '');
  for (const team of [1, 2]) {
    const order = { teamList: [team], auto_attack_hour: 24 };
    war().m_wars_operate_tos_req(WarCodes.TYPE_DECLARE_WAR, targets[team].id, order);
    game.stage.wait(50);
  }
  const [waiting, launched] = [1, 2].map((team) => camps.at(legion, targets[team].id)!);
  camps.launch(launched);
  const siege = launched.city.siege!;
  const isOnField = () => siege.field.some(({ army }) => army.leader.role_id === game.player.id);
  while (!isOnField()) {
    passSeconds(1);
    game.liveOn();
  }
  FamilyDataCenter.instance.m_family_leave_tos();
  game.stage.wait(50);
  game.liveOn();
  camps.launch(waiting);
  game.liveOn();
  const { WAR_TEAM_STATUS_IDLE: idle } = WarCodes;
  expect(isOnField()).toBe(false);
  expect(war().my_teams.map(({ city_id, status }) => [city_id, status])).toEqual([1, 2, 3].map(() => [0, idle]));
});

test('who looks at the specialities sees whom their cities fall to', () => {
  const game = demo.enter();
  war().m_war_family_list_tos_req(GameConst.MATCH_TYPE_WAR);
  game.raise(ModuleCommand.OPEN_WAR_MANOR_TESHE_DIALOG);
  const named = () => game.texts.filter((text) => text === DataCenter.myFamilyName).length;
  const before = named();
  const { myFamilyId: owner_id } = DataCenter;
  const { war_city_speciality_list: specialities } = war();
  const { city_id } = specialities.find((one) => one.owner_id === 0)!;
  const list = specialities.map((one) =>
    one.city_id === city_id ? new p_war_city_speciality({ ...one, owner_id }) : one,
  );
  game.server.answer(m_war_city_speciality_tos, () => new m_war_city_speciality_toc({ list }));
  const city_info = new p_war_city_sm({ city_id, owner_id });
  game.server.push(new m_wars_update_city_toc({ war_type: GameConst.MATCH_TYPE_WAR, city_info }));
  game.stage.wait(100);
  expect(named()).toBe(before + 1);
});

test('whoever gives a city up is asked by its name', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  game.raise(ModuleCommand.OPEN_WAR_MANOR_WAIVE_DIALOG);
  game.tapOn('汉中');
  game.tapOn('放弃城池');
  expect(game.texts).toContain('是否放弃选中的城池【汉中】？');
});

test('whoever founds a legion leaves the land of his old one behind, and is known by his new name', () => {
  const game = demo.enter();
  const { families } = WarState.of(GameConst.MATCH_TYPE_WAR);
  const { RED_BOX, RED_CITY, RED_SPECIALTY } = WarDataCenter;
  const dots = () =>
    [RED_BOX, RED_CITY, RED_SPECIALTY].map((id) => RedPointMgr.ins.getRedNum(PanelEventConstants.WAR, id) > 0);
  game.server.push(...deliver(game.player, [boxPrice]));
  war().isSpecialtyRed = true;
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  game.closeDialogs();
  expect([war().family_citys.length > 0, dots()]).toEqual([true, [true, true, true]]);
  FamilyDataCenter.instance.m_family_leave_tos();
  game.stage.wait(50);
  expect([war().family_citys, dots()]).toEqual([[], [false, false, false]]);
  FamilyDataCenter.instance.m_family_create_tos('桃园会', '桃', '兴汉', true, 0, 0);
  game.stage.wait(50);
  expect(families.get(DataCenter.myFamilyId)?.family_name).toBe('桃园会');
  const leaders = () => {
    const { nation, legion } = warriorOf(game.player);
    const armies = [...nation.war.armies.values()].filter((army) => army.legion === legion);
    return [...new Set(armies.map(({ leader }) => leader.role_id))];
  };
  expect(leaders()).toEqual([game.player.id]);
  const { legions } = serverOf(game.player);
  legions.at(-1)!.add(memberOf(others.find(({ family_id }) => family_id === 0)!));
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  game.closeDialogs();
  expect(leaders()).toHaveLength(2);
});

test('kills invite only to those rewards for which the player is high enough', () => {
  const game = demo.enter();
  const [{ kill_num, level_limit }] = killGoalRows() as [cfg_war_kill_achievement];
  const redAt = (level: number) => {
    vi.spyOn(DataCenter, 'myLevel', 'get').mockReturnValue(level);
    game.server.push(new m_war_kill_info_toc({ kill_num }));
    game.stage.wait(50);
    return RedPointMgr.ins.getRedNum(PanelEventConstants.WAR, WarDataCenter.RED_KILL);
  };
  expect([redAt(level_limit - 1), redAt(level_limit)]).toEqual([0, 1]);
});

test.each([
  ['2026-03-02 09:10', 12, '2026-03-02 20:00:01'],
  ['2026-03-02 21:30', 8, '2026-03-03 20:00:01'],
])('at %s specialities are next handed out at %i', (now, hour, end) => {
  demo.enter();
  DataCenter.serverTimeSeconds = new Date(now).getTime() / 1000;
  expect(specialityTimes()).toMatchObject({ grantHour: hour, refreshHour: 20, end: new Date(end).getTime() / 1000 });
});

test('who looks at the specialities as they are handed out reads when that happens next', () => {
  const game = demo.enter();
  const passTo = (now: string) => {
    DataCenter.serverTimeSeconds = new Date(now).getTime() / 1000;
    game.stage.wait(300);
    return game.texts.find((text) => text.includes('本轮特产'));
  };
  game.raise(ModuleCommand.OPEN_WAR_MANOR_TESHE_DIALOG);
  const told = ['2026-06-10 11:59', '2026-06-10 12:01'].map(passTo);
  expect(told).toEqual([expect.stringContaining('12 点发放'), expect.stringContaining('16 点发放')]);
});

test('who sees the week of the legions’ land end is shown the new list, even if the new day still brings the old one', () => {
  const game = demo.enter();
  const askedBy = (time: string) => {
    DataCenter.serverTimeSeconds = new Date(time).getTime() / 1000;
    game.stage.wait(400);
    return game.server.sent(m_ranking_list_tos).length;
  };
  game.raise(ModuleCommand.OPEN_WAR_UNIFY_DIALOG);
  askedBy('2026-06-14 23:59:58');
  const before = askedBy('2026-06-15 00:00:01');
  game.server.push(new m_change_day_toc());
  expect([askedBy('2026-06-15 00:00:02'), askedBy('2026-06-15 00:00:06')]).toEqual([before + 1, before + 2]);
});

test('before legions fight for cities, a mission of the war names the day instead of leading there', () => {
  const game = demo.enter();
  vi.spyOn(DataCenter, 'originalOpenedDay', 'get').mockReturnValue(5);
  game.raise(ModuleCommand.OPEN_WAR_KILL_DNEMY_DIALOG);
  game.tapOn('前往');
  expect(game.texts.join()).toMatch(/攻城开服第\d+天解锁/);
  expect(game.findAll(WarKillDnemyDialog)).toHaveLength(1);
});

test('on merged servers, the territory counts down to the day that it names', () => {
  const game = demo.enter();
  const daysAgo = (days: number) => roleState.serverTimeSeconds - days * 86_400;
  Object.assign(DataCenter.roleChoseInfo!, { opened_time: daysAgo(1), original_opened_time: daysAgo(11) });
  DataCenter.clearOpenedDays();
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  expect(game.texts.join()).toMatch(/攻城开服第14天解锁.*2天后开放/);
  expect(game.texts.join()).toMatch(/,1天\d\d时/);
});

test('who waits for the day on which legions fight for cities finds it begin', () => {
  const game = demo.enter();
  const openFor = (days: number) => {
    const opened = roleState.serverTimeSeconds - (days - 1) * 86_400;
    Object.assign(DataCenter.roleChoseInfo!, { opened_time: opened, original_opened_time: opened });
    DataCenter.clearOpenedDays();
  };
  openFor(13);
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  expect(game.texts).not.toContain('城池集结');
  openFor(14);
  game.raise(ModuleCommand.CHANGE_DAY);
  game.stage.wait(100);
  expect(game.texts).toContain('城池集结');
  expect(game.findAll(WarManorIns)).toHaveLength(1);
});

test('a rally gathers members, and its leader sends them against a capital', () => {
  const game = demo.enter();
  const { nation, legion } = warriorOf(game.player);
  const capital = nation.war.cities.get(changan)!;
  nation.war.neighboursOf(capital)[0].owner = legion;
  game.raise(ModuleCommand.OPEN_WAR_ASSEMBLE_DIALOG, { city_id: changan, op_type: 1, war_type: nation.war.type });
  game.tap(game.findAll(WarAssembleTeamItem)[0]);
  game.tapOn('确 定');
  expect(war().my_assemble_teams.size).toBe(1);
  const [army] = nation.teams.armies;
  army.status = WarCodes.WAR_TEAM_STATUS_FIGHT;
  game.tapOn('发起集结');
  expect(game.texts).toContain('请选择空闲部队');
  army.status = WarCodes.WAR_TEAM_STATUS_IDLE;
  game.stage.wait(2000);
  // In this dialog the team doesn't show what it does, but its name and its forage.
  expect(game.texts).not.toContain('集结中');
  game.tapOn('发起集结');
  game.raise(ModuleCommand.OPEN_WAR_ATK_DIALOG, { cityid: changan, war_type: nation.war.type });
  game.tapOn('征 兵');
  expect(game.texts).toContain('征兵令已发出');
  passSeconds(20);
  game.stage.wait(6000);
  expect(war().familyTeamList.get(changan)!.length).toBeGreaterThan(1);
  game.tapOn('总 攻');
  expect(capital.siege?.attackingLegion).toBe(legion);
  // The player who has given the order to attack sees the battlefield.
  game.stage.wait(200);
  expect(game.findAll(WarFightDialog)).toHaveLength(1);
});

test('a leader who taps beside the rally that he prepares doesn’t lose its teams', () => {
  const game = demo.enter();
  const { nation } = warriorOf(game.player);
  game.raise(ModuleCommand.OPEN_WAR_ASSEMBLE_DIALOG, { city_id: changan, op_type: 1, war_type: nation.war.type });
  game.tap(game.findAll(WarAssembleTeamItem)[0]);
  game.tapOn('确 定');
  game.stage.tapAt(5, 5);
  game.stage.wait(1000);
  expect(game.texts.join()).toContain('尚未发起集结');
  game.stage.tapAt(5, 5);
  game.stage.wait(1000);
  expect([game.findAll(WarAssembleDialog).length, war().my_assemble_teams.size]).toEqual([1, 1]);
});

test('a team on its way turns back for a rally, and is gone from the map', () => {
  const game = demo.enter();
  const { nation, legion } = warriorOf(game.player);
  nation.war.neighboursOf(nation.war.cities.get(changan)!)[0].owner = legion;
  nation.war.send(nation.teams.armies[0], wancheng);
  const wayOf = (team: number) =>
    CrossbaseDataCenter.instance.GetWarsRoleTeam(nation.war.type, game.player.id, team)!.walkInfo.tile_path;
  game.raise(ModuleCommand.OPEN_WAR_ASSEMBLE_DIALOG, { city_id: changan, op_type: 1, war_type: nation.war.type });
  game.tap(game.findAll(WarAssembleTeamItem)[0]);
  game.tapOn('队伍一');
  expect(wayOf(1).length).toBeGreaterThan(0);
  game.tapOn('确 定');
  game.tapOn('发起集结');
  game.stage.wait(200);
  expect([war().getTeamByTeamId(1)!.status, wayOf(1)]).toEqual([WarCodes.WAR_TEAM_STATUS_FML_CAMP, []]);
});

test('a rally only sets out before its hour if its leader means it; then nobody is called back any more', () => {
  const game = demo.enter();
  const { nation, legion } = warriorOf(game.player);
  const { camps, teams, war: land } = nation;
  const capital = land.cities.get(changan)!;
  land.neighboursOf(capital)[0].owner = legion;
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  // Without its first team, the player's second one takes the name “队伍一”.
  teams.armies.shift();
  const [army] = teams.armies;
  camps.join(camps.declare(capital, legion, army.leader, land.now + 7200), army);
  game.server.push(teams.info, ...warriorOf(game.player).news());
  const open = () => game.raise(ModuleCommand.OPEN_WAR_ATK_DIALOG, { cityid: changan, war_type: land.type });
  open();
  expect(game.texts).toContain('撤回');
  expect(game.texts).toContain('队伍一');
  game.tapOn('总 攻');
  expect(game.texts.join()).toContain('长安的总攻定于');
  expect(capital.siege).toBeNull();
  game.tapOn('确 认');
  expect(capital.siege?.attackingLegion).toBe(legion);
  game.stage.wait(200);
  game.closeDialogs();
  passSeconds(10);
  game.server.push(...warriorOf(game.player).news());
  open();
  expect(game.texts).toContain('已发动总攻');
  expect(game.texts).toContain('队伍一');
  for (const order of ['总 攻', '征 兵', '撤回']) expect(game.texts).not.toContain(order);
});

test('once the hour of a rally has struck, its armies hear no more orders', () => {
  const game = demo.enter();
  const { nation, legion } = warriorOf(game.player);
  const { camps, teams, war: land } = nation;
  const [army] = teams.armies;
  const rally = camps.declare(land.cities.get(changan)!, legion, army.leader, land.now + 7200);
  camps.join(rally, army);
  game.raise(ModuleCommand.OPEN_WAR_ATK_DIALOG, { cityid: changan, war_type: land.type });
  const orders = () => game.texts.filter((text) => ['总 攻', '征 兵', '撤回'].includes(text)).length;
  expect(orders()).toBe(3);
  DataCenter.serverTimeSeconds = rally.attacksAt;
  game.stage.wait(1000);
  expect([orders(), game.texts.includes('已发动总攻')]).toEqual([0, true]);
});

test('where the legion attacks without a rally, nobody is asked to send teams to one', () => {
  const game = demo.enter();
  const { nation, legion } = warriorOf(game.player);
  const { teams, war: land } = nation;
  land.storm(land.cities.get(wancheng)!, legion, teams.armies.slice(0, 1));
  game.server.push(...warriorOf(game.player).news());
  const orders = () => game.texts.filter((text) => ['派遣部队', '解散集结', '总 攻'].includes(text));
  game.server.delayMs = 700;
  game.raise(ModuleCommand.OPEN_WAR_ATK_DIALOG, { cityid: wancheng, war_type: land.type });
  expect(orders()).toEqual([]);
  game.stage.wait(1000);
  expect(game.texts).toEqual(expect.arrayContaining(['已发动总攻', '队伍一']));
  expect(orders()).toEqual([]);

  // A player who has missed the attack can still follow.
  vi.spyOn(tipsHooks.crossServerWar, 'lastStarted').mockReturnValue(null);
  game.tapOn('前往参战');
  expect([game.findAll(WarAtkDialog).length, game.texts.includes('派遣部队')]).toEqual([0, true]);

  // The page of rallies and that of the camp both name the city.
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  for (const page of ['城池集结', '军团大营']) {
    game.tapOn(page);
    game.stage.wait(1500);
    expect(game.texts).toContain('宛城');
  }
});

test('a member who is called to a capital waits there with the others', () => {
  const game = demo.enter();
  vi.spyOn(FamilyDataCenter.instance, 'isSecOwner', 'get').mockReturnValue(false);
  const { nation, legion } = warriorOf(game.player);
  const { camps, commanders, teams, war: land } = nation;
  const capital = land.cities.get(changan)!;
  commanders.rest();
  land.neighboursOf(capital)[0].owner = legion;
  const captain = [...land.armies.values()].find((army) => army.legion === legion && army.isLedByServer)!;
  const rally = camps.declare(capital, legion, captain.leader, land.now + 1000);
  game.raise(ModuleCommand.OPEN_WAR_CITY_TIP_DIALOG);
  // The first tap chooses the city, the second one sends the team.
  for (const _ of ['city', 'team']) game.tapOn('进 攻');
  expect(rally.armies).toEqual([teams.armies[0]]);
});

test('who waits in the camp for a rally finds it there once it is called', () => {
  const game = demo.enter();
  const warrior = warriorOf(game.player);
  const { camps, war: land, teams } = warrior.nation;
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  game.tapOn('军团大营');
  const isEmpty = () => game.texts.includes('军团长目前未发起任何集结令');
  expect(isEmpty()).toBe(true);
  camps.declare(land.cities.get(changan)!, warrior.legion, teams.armies[0].leader);
  game.server.push(...warrior.news());
  game.stage.wait(200);
  expect(isEmpty()).toBe(false);
});

test('before a gate, members are called to the war for the throne', () => {
  const game = demo.enter();
  const warrior = warriorOf(game.player);
  const { camps, war: land, teams } = warrior.gates;
  const rally = camps.declare(land.cities.get(gate)!, warrior.legion, teams.armies[0].leader);
  game.raise(ModuleCommand.OPEN_WAR_ATK_DIALOG, { cityid: gate, war_type: land.type });
  game.tapOn('征 兵');
  passSeconds(30);
  warrior.news();
  expect(rally.armies.length).toBeGreaterThan(0);
});

test('whoever calls a rally over the turn of the hour is proposed the next one, not tomorrow', () => {
  const game = demo.enter();
  const setClock = (time: string) => {
    DataCenter.serverTimeSeconds = new Date(`2026-03-02 ${time}`).getTime() / 1000;
  };
  setClock('10:58');
  game.raise(ModuleCommand.OPEN_WAR_ASSEMBLE_DIALOG, {
    city_id: changan,
    op_type: 1,
    war_type: GameConst.MATCH_TYPE_WAR,
  });
  const proposed = () => game.findAll(WarAssembleDialog)[0].combo1.selectedIndex;
  expect(proposed()).toBe(11);
  setClock('11:01');
  game.stage.wait(1500);
  expect(proposed()).toBe(12);
});

test.each([true, false])('free places for rallies invite those who may call one: %s', (isLeader) => {
  const game = demo.enter();
  vi.spyOn(FamilyDataCenter.instance, 'isSecOwner', 'get').mockReturnValue(isLeader);
  game.raise(ModuleCommand.OPEN_FAMILY_XUAN_ZHAN_DIALOG);
  const invitations = game.texts.filter((text) => text === '发起集结' || text.startsWith('点击空位'));
  expect(invitations.length > 0).toBe(isLeader);
});

test('when the legion has rested after a rally, the place invites to the next one', () => {
  const game = demo.enter();
  const place = game.stage.stage.addChild(new FamilyXuanZhanItem());
  const rest = new p_kv3({ key: changan, val: DataCenter.serverTimeSeconds + 5, three: RallyPhase.Resting });
  place.UpdateItem(new UIListItemData(0, rest));
  expect(place.cityNameTxt.text).toBe('长安');
  game.stage.wait(7000);
  expect(place.cityNameTxt.text).toBe('发起集结');
  place.destroy();
});

test('the orders for a rally stay under the finger while armies come', () => {
  const game = demo.enter();
  const { nation, legion } = warriorOf(game.player);
  const { cities, armies, type: war_type } = nation.war;
  const own = [...armies.values()].filter((army) => army.legion === legion);
  const rally = nation.camps.declare(cities.get(changan)!, legion, own[0].leader);
  game.server.push(...warriorOf(game.player).news());
  const places = [1, 6, 12].map((count, index) => {
    for (const army of own.slice(rally.armies.length, count)) nation.camps.join(rally, army);
    if (index === 0) game.raise(ModuleCommand.OPEN_WAR_ATK_DIALOG, { cityid: changan, war_type });
    game.stage.wait(6000);
    expect(game.findAll(FamilyCampItem).length).toBeGreaterThanOrEqual(Math.min(count, 8));
    const { x, y } = game.findAll(WarAtkDialog)[0].atkbtn.localToGlobal(new Point());
    return [x, y];
  });
  expect(new Set(places.map(String)).size).toBe(1);
  nation.camps.dissolve(rally);
});

test('the orders for a rally go with it', () => {
  const game = demo.enter();
  const warrior = warriorOf(game.player);
  const { nation, legion } = warrior;
  const { cities, armies, type: war_type } = nation.war;
  const hear = () => {
    game.server.push(...warrior.news());
    game.stage.wait(100);
  };
  war().m_war_fight_help_tos_req();
  const rally = nation.camps.declare(cities.get(changan)!, legion, [...armies.values()][0].leader);
  hear();
  game.raise(ModuleCommand.OPEN_WAR_ATK_DIALOG, { cityid: changan, war_type });
  expect(game.texts).toContain('总 攻');
  nation.camps.dissolve(rally);
  hear();
  expect(game.texts).not.toContain('总 攻');
  expect(game.texts).toEqual(expect.arrayContaining(['集结已结束', '大营中已无部队']));
});

test('a team takes along the forage that it costs when it gathers for a rally, and brings it back if it is called home', () => {
  const game = demo.enter();
  const { nation } = warriorOf(game.player);
  const { war: country, teams } = nation;
  const forage = () => roleOf(game.player).attr.forage;
  const before = forage();
  const costs = teams.armies.map((army) => war().forageXiaoHao(teams.heroesOf(army)));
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
  passSeconds(600);
  game.liveOn();
  expect(before - forage()).toBe(costs[1]);
});

test('the server speaks of teams and their leader as the player knows them', () => {
  const game = demo.enter();
  const { teams, war: country } = warriorOf(game.player).nation;
  const type = GameConst.MATCH_TYPE_WAR;
  const heroes = teams.heroesOf(teams.armies[0]);
  war().m_wars_team_op_tos_req(type, WarCodes.ROLE_TEAM_OP_DEL, [], 1);
  game.stage.wait(100);
  war().m_wars_team_op_tos_req(type, WarCodes.ROLE_TEAM_OP_ADD, heroes);
  game.stage.wait(100);
  const names = teams.armies.map((army) => teams.nameOf(army));
  expect(names).toEqual(war().my_teams.map(({ team_id }) => war().teamName(team_id)));
  expect(war().my_teams.at(-1)!.hero_list).toEqual(heroes);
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
  passSeconds(20);
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  game.tapOn('停止托管');
  expect(WarAutoDataCenter.instance.is_server_auto).toBe(false);
  // The button now says “start”: this late tap must not count.
  game.stage.tap(game.findAll(WarAutoDialog)[0].btnGo);
  game.stage.wait(100);
  expect(WarAutoDataCenter.instance.is_server_auto).toBe(false);
});

test('each day brings its own kills to be rewarded', () => {
  const game = demo.enter();
  const { nation } = warriorOf(game.player);
  const [{ kill_num, key }] = killGoalRows() as [cfg_war_kill_achievement];
  const told = () => [war().killBoxInfo!.kill_num, war().killBoxInfo!.fetch_list];
  const kills = () => {
    war().m_war_kill_info_tos_req();
    game.stage.wait(100);
    return told();
  };
  nation.war.kills.set(game.player.id, kill_num);
  war().m_war_kill_fetch_tos_req(key);
  expect(kills()).toEqual([kill_num, [key]]);
  game.nextDay();
  // The rewards of the day before have come by letter: no red point asks for them.
  expect(told()).toEqual([0, []]);
  nation.war.kills.set(game.player.id, kill_num + 2);
  expect(kills()).toEqual([2, []]);
});

test('an order for a city goes out once, however often it is pressed on a slow line', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FAMILY_NOTICE_DIALOG, { cityid: wancheng, war_type: GameConst.MATCH_TYPE_WAR });
  game.server.delayMs = 700;
  for (let press = 0; press < 2; press++) game.tapOn('发 布');
  game.stage.wait(1000);
  expect(game.server.sent(m_wars_pub_notice_tos)).toHaveLength(1);
  expect(game.texts).not.toContain('发 布');
  game.server.delayMs = 0;
});

test('at the hour the open treasury shows its new boxes; it never opens by itself', () => {
  const time = new Date(2026, 5, 10, 9, 59, 58).getTime();
  vi.setSystemTime(time);
  const game = demo.enter();
  const counts = () => game.findAll(WarFaisedItem).map(({ nameTxt }) => nameTxt.text);
  const strike = () => {
    vi.setSystemTime(time + 3000);
    const ten = DateUtil.getDateStartTime() + 36_000;
    game.raise(ModuleCommand.TIME_PASSES, [ten - 2, ten + 1]);
    game.stage.wait(200);
  };
  game.server.push(...deliver(game.player, [[boxPrice[0], 10]]));
  war().m_war_family_box_info_tos_req();
  game.stage.wait(200);
  const full = counts();
  war().m_war_family_box_lottery_tos_req(10);
  game.stage.wait(500);
  expect(counts()).not.toEqual(full);
  strike();
  expect(counts()).toEqual(full);
  game.closeDialogs();
  strike();
  expect(counts()).toEqual([]);
});

test('whatever is drawn from the treasury is shown, even the least', () => {
  const game = demo.enter();
  vi.spyOn(warriorOf(game.player).nation.war.dice, 'next').mockReturnValue(0.99);
  game.server.push(...deliver(game.player, [boxPrice]));
  war().m_war_family_box_info_tos_req();
  game.stage.wait(1000);
  game.tapOn('抽取一次');
  game.stage.wait(3000);
  expect(game.findAll(CommonRewardDialog)).toHaveLength(1);
});

test('whoever taps on another box before the first has opened sees what is in that one', () => {
  const game = demo.enter();
  war().m_war_family_box_info_tos_req();
  game.stage.wait(1000);
  game.server.delayMs = 700;
  const [first, , third] = game.findAll(WarFaisedItem);
  for (const box of [first, third]) {
    game.stage.tap(box);
    game.stage.wait(400);
  }
  game.stage.wait(1000);
  game.server.delayMs = 0;
  expect(game.itemCell('兵书')).toBeDefined();
});

test('the legion’s order for a city holds without a word, until it is withdrawn', () => {
  const game = demo.enter();
  const war_type = GameConst.MATCH_TYPE_WAR;
  const isFocus = () => WarState.of(war_type).city(wancheng)?.is_focus;
  game.raise(ModuleCommand.OPEN_FAMILY_NOTICE_DIALOG, { cityid: wancheng, war_type });
  game.tapOn('发 布');
  game.stage.wait(100);
  expect(isFocus()).toBe(true);
  war().m_wars_operate_tos_req(WarCodes.TYPE_NOT_NOTICE, wancheng);
  game.stage.wait(100);
  expect(isFocus()).toBe(false);
});

test('what cities and kills bring is sent when its hour has come', () => {
  const game = demo.enter();
  const { nation, legion } = warriorOf(game.player);
  for (const city of specialCities(nation.war).keys()) city.owner = legion;
  game.liveOn();
  nation.war.kills.set(game.player.id, 99);
  game.nextDay();
  const letters = [...LetterDataCenter.instance.lettersMap.values()].flat();
  expect(letters.map(({ title }) => title)).toEqual(expect.arrayContaining(['城池特产', '杀敌榜奖励']));
});

test('the horn calls for an army that sets out, not for an order that is lost with the line', () => {
  const game = demo.enter();
  const war_type = GameConst.MATCH_TYPE_WAR;
  const war = WarState.of(war_type);
  // This request makes the demo's wars between servers rest, as the player is in the national war.
  WarDataCenter.instance.m_war_fight_help_tos_req();
  WarDataCenter.instance.m_wars_team_info_tos_req(war_type);
  WarDataCenter.instance.m_wars_city_sm_list_tos_req(war_type);
  const { city_id } = [...war.cities.values()].find((city) => war.isNeighborCity(city.city_id))!;
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, { type: WarCodes.TYPE_ATTACK, city_id, war_type });
  const playing = vi.spyOn(GameSoundManager.instance, 'musicIdPlay');
  const horns = () => playing.mock.calls.filter(([id]) => id === MusicUtil.ARMY_MARCH).length;
  game.server.lost = [];
  game.tapOn('进 攻');
  game.server.lost = null;
  game.cutLine();
  expect([horns(), game.findAll(WarTroopsListDialog).length]).toEqual([0, 1]);
  game.tapOn('进 攻');
  expect([horns(), game.findAll(WarTroopsListDialog).length]).toEqual([1, 0]);
});
