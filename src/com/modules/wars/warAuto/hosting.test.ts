/*
 * Plays the hosting of war teams against a demo server, mostly as a player would: a test enters a
 * game, raises a command or taps a visible text, then reads the data centre, the texts on screen,
 * the messages sent or the demo world itself. Two clocks matter: `game.stage.wait` gives answers
 * and redraws time to come, while `vi.setSystemTime` moves the date, which is faked and by which
 * teams march and rounds end. After a jump of the date something still has to be asked or pushed
 * before the client shows the result. The national war is entered through `enterAtHome`; tests of
 * other wars mostly start from `demo.enter`.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { pay } from '#demo/world/costs';
import type { Army } from '#demo/world/wars/Army';
import { warriorOf } from '#demo/world/wars/warriors';
import { engine } from '#engine/Engine';
import { Button } from '#engine/ui/Button';
import { dialogs } from '#engine/ui/dialogs';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { LetterDataCenter } from '#modules/people/letter/LetterDataCenter';
import { HandEff } from '#modules/start/guide/HandEff';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import { hintAtHosting } from '../wars/hostingHint.ts';
import { revivalCost } from '../wars/revivalCost.ts';
import { WarCodes } from '../wars/WarCodes.ts';
import { WarState } from '../wars/WarState.ts';
import { WarTeamInfoItem } from '../wars/WarTeamInfoItem.ts';
import {
  m_wars_operate_tos,
  m_wars_role_auto_info_toc,
  m_wars_role_auto_info_tos,
  m_wars_role_auto_op_toc,
  m_wars_role_auto_op_tos,
  m_wars_team_info_toc,
  m_wars_team_info_tos,
  p_war_my_team,
  p_wars_auto_team,
} from '../wars/warsMessages.ts';
import { CsgdWarAutoFamilyListDialog } from './dialog/CsgdWarAutoFamilyListDialog.ts';
import { WarAutoDialog } from './dialog/WarAutoDialog.ts';
import { WarAutoRebornDialog } from './dialog/WarAutoRebornDialog.ts';
import { WarAutoSetCityDialog2 } from './dialog/WarAutoSetCityDialog2.ts';
import { useNationalWar } from './hosting.fixture.ts';
import { WarAutoFamilyListItem } from './view/WarAutoFamilyListItem.ts';
import { EWarAutoSetCityItemType, WarAutoDataCenter, WarAutoOperation } from './WarAutoDataCenter.ts';

const { demo, enterAtHome } = useNationalWar();
const { MATCH_TYPE_WAR: national, MATCH_TYPE_CSGD_WAR: guandu } = GameConst;
/**
 * Looked up at each call and not once at load, when no game has been entered yet.
 */
const hosting = () => WarAutoDataCenter.instance;
const cityName = (cityId: number) => WarState.of(national).type.cityCfg.get(cityId)!.name;

test('a team goes by the orders that the player saves', () => {
  const game = enterAtHome();
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  // The checks below read the last of `my_teams`, so the test holds only if this tap opens the
  // orders of that team.
  game.tapOn('策略·攻');
  const [first, second, third] = hosting().getWarAutoCityList(EWarAutoSetCityItemType.attack) as number[];
  const team = WarDataCenter.instance.my_teams.at(-1)!.team_id;
  // This opens the first attack place. When `third` is picked for it, `onCity` turns [first,
  // second, third] into [first, second, 0] and then writes place 0, which gives [third, second,
  // 0].
  game.tapOn('级别1');
  game.tapOn(cityName(third));
  game.tapOn('确 定');
  // Confirming a city only fills the `changes` of the dialog, so the data centre must still hold
  // the old orders. The slice is there because a team can have more than three places.
  expect(hosting().getAutoTeamData(team).city_list.slice(0, 3)).toEqual([first, second, third]);
  // News of the teams leave unsaved orders as they are.
  hosting().m_wars_role_auto_info_tos(national);
  // The dialog lays its changes over the server's orders each time it reads `settings`, so the
  // answer to the request above can't push out the choice of `third`.
  game.tapOn('保 存');
  // A city that is chosen for another place leaves its former one.
  expect(hosting().getAutoTeamData(team).city_list.slice(0, 3)).toEqual([third, second, 0]);

  const { war, teams } = warriorOf(game.player).nation;
  // The first city in the orders must be one that the team can take, or it would stay at home: a
  // later test shows that 50 guards are enough to hold a team back.
  war.cities.get(third)!.guards = 0;
  game.tapOn('开始托管');
  vi.setSystemTime(Date.now() + 10_000);
  // A successful start closes the dialog, so it is opened anew, now with the date ten seconds on.
  // The march is read from the demo world, not from the client.
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  expect(teams.find(team)!.march?.to).toBe(third);
  game.tapOn('策略·攻');
  expect(game.texts).toContain('托管中不可操作！');
});

test('a team whose city to hold is lost attacks, and says so', () => {
  const game = enterAtHome();
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  const [city_id] = hosting().getWarAutoCityList(EWarAutoSetCityItemType.defend) as [number];
  game.tapOn('策略·攻');
  game.tapOn('防守');
  game.tapOn(cityName(city_id));
  game.tapOn('确 定');
  game.tapOn('保 存');
  game.stage.wait(200);
  expect(game.texts).toContain('策略·守');
  const { war } = warriorOf(game.player).nation;
  // The city is lost in the demo world only. The request that follows brings the news to the
  // client, and the wait lets the label be drawn again.
  war.giveUp(war.cities.get(city_id)!);
  hosting().m_wars_role_auto_info_tos(national);
  game.stage.wait(200);
  expect(game.texts).not.toContain('策略·守');
});

test('who leaves his legion leads his teams himself again', () => {
  const game = enterAtHome();
  hosting().m_wars_role_auto_info_tos(national);
  game.stage.wait(100);
  hosting().onSeveData(WarAutoOperation.Start, national);
  game.stage.wait(100);
  // Without this check the test would also pass if the hosting had never begun, since it ends by
  // expecting false.
  expect(hosting().is_server_auto).toBe(true);
  FamilyDataCenter.instance.m_family_leave_tos();
  game.stage.wait(100);
  game.liveOn();
  expect(hosting().is_server_auto).toBe(false);
});

test('who chooses a city before the server has told of any sees them as they come', () => {
  const game = demo.enter();
  WarDataCenter.instance.m_wars_team_info_tos_req(guandu);
  game.stage.wait(100);
  // The delay starts only after the teams have arrived: the dialog needs a team to open with, but
  // the answer about its cities must still be on its way.
  game.server.delayMs = 1000;
  const [data] = WarState.of(guandu).teams.list;
  game.raise(ModuleCommand.OPEN_WARAUTO_SET_CITY_DIALOG, { data: data, war_type: guandu });
  // As long as no targets are known, the list of attacks has no places, so the tap can only reach
  // the place for defence. That is why a city to hold is picked further down.
  game.tapOn('选择城池');
  // An empty list means "nothing to choose" only once `hasInfo` is true. Until then the dialog
  // must not claim it.
  expect(game.texts).not.toContain('暂无可选择的城池');
  game.stage.wait(1000);
  const [held] = WarAutoDataCenter.of(guandu).getWarAutoCityList(EWarAutoSetCityItemType.defend);
  game.tapOn(WarState.of(guandu).type.cityCfg.get(held)!.name);
  game.tapOn('确 定');
  expect(game.texts).not.toContain('选择城池');
});

test('a city that the legion has taken since can be taken out of an order', () => {
  const game = enterAtHome();
  hosting().m_wars_role_auto_info_tos(national);
  game.stage.wait(100);
  // A city that the legion can hold stands in here for a target it has taken: it is in the orders
  // but not among the cities to attack. The dialog offers it only because `offered` adds the
  // present city to the targets.
  const [city_id] = hosting().getWarAutoCityList(EWarAutoSetCityItemType.defend) as [number];
  const place = { war_type: national, city_item_type: EWarAutoSetCityItemType.attack, target_city_item_index: 0 };
  const heard = vi.spyOn(DispatchManager, 'dispatchEvent');
  // Restores the dispatcher even if an expectation fails, so that the spy doesn't reach into later
  // tests.
  onTestFinished(() => heard.mockRestore());
  game.raise(ModuleCommand.OPEN_WAR_CITY_SELECT_DIALOG, { ...place, city_id, city_list: [city_id] });
  // The city is already chosen when the dialog opens, so this one tap takes the choice back.
  // `chosen` becomes 0, differs from the present `city_id`, and is sent as 0, which empties the
  // place.
  game.tapOn(cityName(city_id));
  game.tapOn('确 定');
  expect(heard).toHaveBeenCalledWith(
    ModuleCommand.SELECT_CSGD_AUTO_CITY_ITEM,
    expect.objectContaining({ ...place, city_id: 0 }),
  );
});

test('teams stay where they are if they are told to, and before enemies who are clearly stronger', () => {
  const game = enterAtHome();
  const { war, teams } = warriorOf(game.player).nation;
  hosting().m_wars_role_auto_info_tos(national);
  const [city_id] = hosting().getWarAutoCityList(EWarAutoSetCityItemType.attack);
  const city = war.cities.get(city_id)!;
  const [idle, bold] = teams.armies as [Army, Army];
  // One full round: sets the guards, saves the orders, starts, lets ten seconds pass, and stops
  // again so that the next round begins with teams the player leads himself. The request for the
  // teams has to come before the stop, while they are still hosted. Returns where each of the two
  // is marching, undefined for a team that stays.
  const marches = (guards: number) => {
    city.guards = guards;
    // An order with an empty `city_list` tells a team to stay. That differs from no order at all,
    // with which teams look for targets themselves, as a later test shows.
    hosting().onSeveData(WarAutoOperation.Save, national, [
      new p_wars_auto_team({ team_id: idle.team }),
      new p_wars_auto_team({ team_id: bold.team, city_list: [city_id] }),
    ]);
    hosting().onSeveData(WarAutoOperation.Start, national);
    vi.setSystemTime(Date.now() + 10_000);
    WarDataCenter.instance.m_wars_team_info_tos_req(national);
    hosting().onSeveData(WarAutoOperation.Stop, national);
    game.stage.wait(1000);
    return [idle.march?.to, bold.march?.to];
  };
  expect(marches(50)).toEqual([undefined, undefined]);
  // A beaten team has to rest first.
  bold.fellAt = war.now;
  expect(marches(0)).toEqual([undefined, undefined]);
  // The only difference from the round before, so it must have been the rest that held the team
  // back, and not the city without guards.
  bold.fellAt = 0;
  expect(marches(0)).toEqual([undefined, city_id]);
});

test('who orders revivals before the server has told the team’s other orders loses none of them', () => {
  const game = demo.enter();
  const team_id = 1;
  const city = 3;
  const saved = new p_wars_auto_team({ team_id, city_list: [city] });
  // The server leaves the request of the dialog unanswered, so `hasInfo` stays false until the
  // message is pushed below.
  game.server.answer(m_wars_role_auto_info_tos, () => undefined);
  const data = new p_war_my_team({ team_id });
  game.raise(ModuleCommand.OPEN_WARAUTO_SET_CITY_DIALOG, { data, war_type: guandu });
  // The tap ticks the box, but with 0 revivals `onTick` unticks it and asks for a number first.
  // That dialog raises 0 to 1, so confirming it gives `revive_times: 1`.
  game.tap(game.findAll(WarAutoSetCityDialog2)[0]?.htmlReborn);
  game.tapOn('确 定');
  // Must send nothing: the save button is disabled while the present orders are unknown. The last
  // check expects a list of exactly one message, so it would fail if this tap had sent one too.
  game.tapOn('保 存');
  game.server.push(new m_wars_role_auto_info_toc({ war_type: guandu, all_atk_cities: [city], team_list: [saved] }));
  game.stage.wait(100);
  game.tapOn('保 存');
  const orders = game.server.sent(m_wars_role_auto_op_tos);
  expect(orders).toMatchObject([{ team_list: [{ team_id, city_list: [city], revive_times: 1 }] }]);
});

test('who wants more revivals than he has pills for is led to more of them', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WARAUTO_REBORN_DIALOG, { teamId: 1, times: 0 });
  const { countBox } = game.findAll(WarAutoRebornDialog)[0];
  countBox.inputNum.typed('99');
  // The limit is the number of pills owned divided by the price of a revival, rounded down; with
  // what the demo player owns that makes 15. Typing more cuts the count to the limit and calls
  // `onFull`, which opens the way to more pills on top of this dialog.
  expect(countBox.count).toBe(15);
  expect(game.texts).toContain('回生丹数量不足');
  expect(BaseDialog.getTopShowDialog()).not.toBeInstanceOf(WarAutoRebornDialog);
});

test('who hasn’t pills for a single revival is told what it takes, and led to them', () => {
  const game = demo.enter();
  const { typeId, num } = revivalCost();
  const owned = GoodsManager.instance.GetGoodsNumByTypeId(typeId);
  // Leaves a single pill. The limit is then 0, yet the count stays at 1, so that the price of one
  // revival can be read as "1/" and its cost.
  game.server.push(...pay(game.player, [[typeId, owned - 1]])!);
  game.raise(ModuleCommand.OPEN_WARAUTO_REBORN_DIALOG, { teamId: 1, times: 0 });
  expect(game.texts).toContain(`1/${num}`);
  game.tapOn('确 定');
  expect(game.texts).toContain('回生丹数量不足');
  // `save` isn't reached without enough pills: the click returns before it sends or closes
  // anything, and the dialog stays open.
  expect(game.findAll(WarAutoRebornDialog)).toHaveLength(1);
});

test('a team in the camp of the legion is called back, unless others lead it', () => {
  const game = enterAtHome();
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  const [team] = WarDataCenter.instance.my_teams;
  const recalls = () => game.server.sent(m_wars_operate_tos).length;
  // Pushes the first team as standing in the camp, since the recall depends on that status, and
  // taps the recall button. Returns the recalls sent so far, not those of this try, and the dialog
  // on top.
  const tryIt = () => {
    const my_teams = [new p_war_my_team({ ...team!, status: WarCodes.WAR_TEAM_STATUS_FML_CAMP })];
    game.server.push(new m_wars_team_info_toc({ war_type: national, my_teams }));
    game.stage.wait(100);
    game.tapOn('撤 回');
    return [recalls(), BaseDialog.getTopShowDialog()?.constructor];
  };
  expect(tryIt()).toEqual([1, WarAutoDialog]);
  game.tapOn('开始托管');
  game.tapOn('确 认');
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  // The count is still 1 because it adds up over both tries: the second tap sent nothing.
  expect(tryIt()).toEqual([1, WarAutoDialog]);
  expect(game.texts).toContain('托管中不可操作！');
  // The dialog of the team itself doesn't call it back either.
  const [data] = WarDataCenter.instance.my_teams;
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_RETIRE_DIALOG, { data: data, war_type: national });
  game.tapOn('撤 回');
  expect(recalls()).toBe(1);
});

test('whoever hands over his teams as the line breaks finds them so, and isn’t led to take them back', () => {
  const game = enterAtHome();
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  game.cutLineDuring(() => game.tapOn('开始托管'));
  // The tap falls into the break of the line, and still the client must end up knowing that the
  // teams are hosted, with neither a warning nor the dialog left open.
  expect(hosting().is_server_auto).toBe(true);
  expect(game.texts).not.toContain('网络不给力，刚才的操作可能未生效');
  expect(game.findAll(WarAutoDialog)).toEqual([]);
});

test('who comes back sees that his teams are still led by others', () => {
  const game = demo.enter();
  // Set in the demo world only, so the client can learn of it only by asking when the war dialog
  // opens.
  warriorOf(game.player).nation.teams.isHosted = true;
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  game.stage.wait(50);
  expect(game.texts).toContain('托管中');
});

test('a team whose hosts look for a target is still found where it stands', () => {
  const game = enterAtHome();
  const [, second] = warriorOf(game.player).nation.teams.armies;
  const place = 8;
  const my_teams = [new p_war_my_team({ team_id: second.team, city_id: place, hero_list: [1] })];
  game.server.answer(m_wars_team_info_tos, () => new m_wars_team_info_toc({ war_type: national, my_teams }));
  hosting().is_server_auto = true;
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  game.tapOn('部队部署');
  game.tap(game.findAll(WarTeamInfoItem)[0]);
  const goTo = vi.spyOn(DispatchManager, 'dispatchEvent');
  onTestFinished(() => goTo.mockRestore());
  game.tapOn('前往城池');
  expect(goTo).toHaveBeenCalledWith(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, place);
});

test('whoever lets others lead his teams learns until when', () => {
  const game = demo.enter();
  const war_type = national;
  // The end time comes with this answer alone. The message pushed below carries none, so 77 can be
  // known only if the client asks again once the hosting has started.
  game.server.answer(
    m_wars_role_auto_info_tos,
    () => new m_wars_role_auto_info_toc({ war_type, is_auto: true, end_time: 77 }),
  );
  game.server.push(new m_wars_role_auto_op_toc({ war_type, op_type: WarAutoOperation.Start }));
  game.stage.wait(100);
  expect([hosting().is_server_auto, hosting().getAutoEndTime()]).toEqual([true, 77]);
});

test('who lets others lead his teams to the gates has them back when the round is over', () => {
  const game = enterAtHome();
  const throne = GameConst.MATCH_TYPE_KING_WAR;
  const warrior = warriorOf(game.player);
  const { gates } = warrior;
  gates.begin();
  hosting().m_wars_role_auto_info_tos(throne);
  hosting().onSeveData(WarAutoOperation.Start, throne);
  game.stage.wait(200);
  expect(gates.teams.isHosted).toBe(true);
  gates.rest();
  vi.setSystemTime(Date.now() + 300_000);
  // The round is over by the date, but the client hears of it only through this news. Both sides
  // are checked, the demo world and the data centre.
  game.server.push(...warrior.news());
  expect([gates.teams.isHosted, hosting().is_server_auto]).toEqual([false, false]);
});

test('orders for the cities of the country send nobody to the gates', () => {
  const game = enterAtHome();
  hosting().m_wars_role_auto_info_tos(national);
  game.stage.wait(100);
  const city_list = [...hosting().getWarAutoCityList(EWarAutoSetCityItemType.attack)].reverse();
  const { armies } = warriorOf(game.player).nation.teams;
  const team_list = armies.map(({ team }) => new p_wars_auto_team({ team_id: team, city_list }));
  hosting().onSeveData(WarAutoOperation.Save, national, team_list);
  // Closes the dialogs before it returns, so that the second call doesn't find the label left by
  // the first.
  const attacksIn = (isKingWar: boolean) => {
    game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG, isKingWar);
    const isAttacking = game.texts.includes('策略·攻');
    game.closeDialogs();
    return isAttacking;
  };
  expect([attacksIn(false), attacksIn(true)]).toEqual([true, false]);
});

test('teams without orders of their own attack what they can take', () => {
  const game = enterAtHome();
  const { war, teams } = warriorOf(game.player).nation;
  for (const city of war.cities.values()) city.guards = 0;
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  expect(game.texts).not.toContain('策略·守');
  game.tapOn('开始托管');
  vi.setSystemTime(Date.now() + 10_000);
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  expect(teams.armies.every(({ march }) => march !== null)).toBe(true);
});

test('whoever watches his hosted teams sees what is left of their budget', () => {
  const game = enterAtHome();
  for (const city of warriorOf(game.player).nation.war.cities.values()) city.guards = 0;
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  const { forage } = hosting();
  game.tapOn('开始托管');
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  // The dialog is open while the time passes, unlike in the tests that open it afterwards: it has
  // to update the budget by itself.
  vi.setSystemTime(Date.now() + 10_000);
  game.liveOn();
  game.stage.wait(200);
  expect(game.texts).toContain(String(hosting().forage));
  expect(hosting().forage).toBeLessThan(forage);
});

test('a team that is only told when to be revived goes on to new targets with the others', () => {
  const game = enterAtHome();
  const { nation, legion } = warriorOf(game.player);
  for (const city of nation.war.cities.values()) city.guards = 0;
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  game.tapOn('策略·攻');
  game.tap(game.findAll(WarAutoSetCityDialog2)[0].htmlReborn);
  for (const text of ['确 定', '保 存']) game.tapOn(text);
  // Gives all present targets to the player's own legion, so nothing that the team could have been
  // told to attack is left. Whoever marches afterwards has found a new target.
  for (const id of hosting().getWarAutoCityList(EWarAutoSetCityItemType.attack)) {
    nation.war.cities.get(id)!.owner = legion;
  }
  hosting().onSeveData(WarAutoOperation.Start, national);
  vi.setSystemTime(Date.now() + 10_000);
  hosting().m_wars_role_auto_info_tos(national);
  game.stage.wait(200);
  expect(nation.teams.armies.map(({ march }) => march !== null)).toEqual([true, true, true]);
});

test('who picks a gate for a team leaves alone what it has to do in the country', () => {
  const game = enterAtHome();
  const warrior = warriorOf(game.player);
  const throne = GameConst.MATCH_TYPE_KING_WAR;
  warrior.gates.begin();
  hosting().m_wars_role_auto_info_tos(national);
  WarDataCenter.instance.m_wars_team_info_tos_req(national);
  game.stage.wait(100);
  const [first, second] = hosting().getWarAutoCityList(EWarAutoSetCityItemType.attack) as number[];
  const [held] = hosting().getWarAutoCityList(EWarAutoSetCityItemType.defend) as number[];
  const [data] = WarDataCenter.instance.my_teams;
  const { team_id } = data;
  const orders = { team_id, city_list: [first, 0, second], garrison_city_list: [held] };
  hosting().onSeveData(WarAutoOperation.Save, national, [new p_wars_auto_team(orders)]);
  game.stage.wait(100);
  game.raise(ModuleCommand.OPEN_WARAUTO_SET_CITY_DIALOG, { data: data, war_type: throne });
  game.stage.wait(100);
  // The same data centre serves the country and the gates. Since the dialog has asked for the
  // throne war, its list now holds gates and no longer cities.
  const [gate] = hosting().getWarAutoCityList(EWarAutoSetCityItemType.attack) as number[];
  const gateName = WarState.of(throne).type.cityCfg.get(gate)!.name;
  for (const id of [first, second, held]) expect(game.texts).not.toContain(cityName(id));
  for (const text of ['级别1', gateName, '确 定', '保 存']) game.tapOn(text);
  const saved = hosting().getAutoTeamData(team_id);
  // The country's [first, 0, second] follows the gate without its empty place, which gives [gate,
  // first, second]. The city to hold stays, although the dialog for the gates never showed it.
  expect([saved.city_list, saved.garrison_city_list]).toEqual([[gate, first, second], [held]]);
});

test('only legions that fight for the throne can send their teams to its gates', () => {
  const game = enterAtHome();
  const { gates, legion } = warriorOf(game.player);
  const throne = GameConst.MATCH_TYPE_KING_WAR;
  gates.begin();
  gates.war.legions.delete(legion);
  hosting().onSeveData(WarAutoOperation.Start, throne);
  game.stage.wait(200);
  expect(game.texts).toContain('仅参赛军团可参与');
  expect(hosting().is_server_auto).toBe(false);
});

test('a hand shows once a day that others can lead the teams, until the player has said no', () => {
  const game = demo.enter();
  const war_type = GameConst.MATCH_TYPE_CROSSREALM_WAR;
  const button = new Button();
  // Takes away the hand of the last call first, so that only a hint given now counts.
  const isShown = () => {
    HandEff.removeEff(button);
    hintAtHosting(button, war_type);
    return button.getChildByName('HandEff') !== null;
  };
  const tell = (team: Partial<p_war_my_team>) => {
    const my_teams = [new p_war_my_team({ team_id: 1, ...team })];
    game.server.push(new m_wars_team_info_toc({ war_type, my_teams }));
  };
  tell({ city_id: 5 });
  // A team that holds a city is busy.
  expect(isShown()).toBe(false);
  tell({});
  expect(isShown()).toBe(true);
  engine.stage.addChild(button);
  game.stage.wait(5000);
  expect(isShown()).toBe(false);
  game.nextDay();
  expect(isShown()).toBe(true);
  game.raise(ModuleCommand.OPEN_CROSSREALM_WAR_AUTO);
  // Closing the dialog without starting is the player's no. It outlasts the day, whereas the hand
  // that was merely seen came back on the next one.
  dialogs.clickOutside();
  game.nextDay();
  expect(isShown()).toBe(false);
  button.destroy();
});

test('a war between servers is hosted apart from the national war, and costs stamina', () => {
  const game = demo.enter();
  const abroad = GameConst.MATCH_TYPE_CROSSREALM_WAR;
  const front = warriorOf(game.player).frontOf(abroad)!;
  front.begin();
  game.raise(ModuleCommand.OPEN_CROSSREALM_WAR_AUTO);
  expect(game.texts).not.toContain('粮草预算');
  const abroadHosting = WarAutoDataCenter.of(abroad);
  const city_list = [...abroadHosting.getWarAutoCityList(EWarAutoSetCityItemType.attack)];
  const team_list = front.teams.armies.map(({ team }) => new p_wars_auto_team({ team_id: team, city_list }));
  abroadHosting.onSeveData(WarAutoOperation.Save, abroad, team_list);
  game.tapOn('开始托管');
  // Each kind of war here has a data centre of its own, so a start abroad must leave the flag of
  // the national war alone.
  expect([hosting().is_server_auto, WarAutoDataCenter.of(abroad).is_server_auto]).toEqual([false, true]);
  vi.setSystemTime(Date.now() + 10_000);
  game.raise(ModuleCommand.OPEN_CROSSREALM_WAR_AUTO);
  expect(front.teams.armies.some(({ march }) => march !== null)).toBe(true);
  expect(game.texts).toContain('体力 90');

  // In the morning the player reads what the night has brought.
  vi.setSystemTime(Date.now() + 9 * 3_600_000);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_CROSSREALM_WAR_AUTO);
  expect(WarAutoDataCenter.of(abroad).is_server_auto).toBe(false);
  const letters = [...LetterDataCenter.instance.lettersMap.values()].flat();
  expect(letters.map(({ title }) => title)).toContain('六国争霸托管战报');
});

test('at most three legions are fought first, and all of them can be taken back', () => {
  const game = demo.enter();
  const open = () => game.raise(ModuleCommand.OPEN_CSGD_WAR_AUTO_FAMILY_LIST_DIALOG);
  const isReady = () => !game.findAll(CsgdWarAutoFamilyListDialog)[0].btnOk.gray;
  open();
  expect(isReady()).toBe(false);
  const rows = () => game.findAll(WarAutoFamilyListItem);
  const names = rows().map(({ txtFamilyName }) => txtFamilyName.text);
  expect(names.length).toBeGreaterThan(3);
  // The fourth tap is refused with a message and doesn't replace an earlier choice, so three
  // legions are saved.
  for (const name of names.slice(0, 4)) game.tapOn(name);
  expect(game.texts).toContain('最多可选择3个军团');
  game.tapOn('确 定');
  expect(WarAutoDataCenter.of(guandu).targetLegions).toHaveLength(3);

  open();
  // The saved legions are chosen when the dialog opens, so these taps take them back. The button
  // stays ready with nothing chosen, because there is a saved choice to clear; at the first
  // opening there was none.
  for (const name of names.slice(0, 3)) game.tapOn(name);
  expect(isReady()).toBe(true);
  game.tapOn('确 定');
  expect(WarAutoDataCenter.of(guandu).targetLegions).toEqual([]);
});

test.each([0, 5])('with a budget of %i nobody sets out, and the player can set another one at once', (budget) => {
  const game = enterAtHome();
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  hosting().saveForage(budget);
  game.tapOn('开始托管');
  expect([hosting().is_server_auto, game.texts.includes('粮草不足！')]).toEqual([false, true]);
  game.tapOn('+1000');
  // Follows without any wait: the refused start must leave the dialog open and its button ready.
  game.tapOn('开始托管');
  expect([hosting().is_server_auto, game.findAll(WarAutoDialog)]).toEqual([true, []]);
});
