/*
 * Plays rallies from both ends: through the player's dialogs and by calls on the demo server's
 * land, camps and teams. Changes made directly on the server reach the client when a test pushes
 * `news()` or the client asks by itself, so many tests push before they look. Two clocks matter:
 * `pass` moves the demo's world on in seconds, while `stage.wait` runs the client's timers in
 * milliseconds. A rally goes from `declare` through `join` to a siege, or ends with `dissolve`,
 * and the tests check which orders the dialogs offer on the way.
 */
import { expect, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_kv3 } from '#core/net/sharedRecords';
import { changan, pass, wancheng } from '#demo/world/wars/war.fixture';
import { warriorOf } from '#demo/world/wars/warriors';
import { Point } from '#engine/geom/Point';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { UIListItemData } from '#ui/lists/UIListItemData';
import { tipsHooks } from '#ui/tips/tipsHooks';
import { CrossbaseDataCenter } from '../wars/CrossbaseDataCenter.ts';
import { WarFightDialog } from '../wars/dialog/WarFightDialog.ts';
import { RallyPhase, WarCodes } from '../wars/WarCodes.ts';
import { WarAssembleDialog } from './dialog/WarAssembleDialog.ts';
import { WarAtkDialog } from './dialog/WarAtkDialog.ts';
import { FamilyCampItem } from './FamilyCampItem.ts';
import { FamilyXuanZhanItem } from './view/FamilyXuanZhanItem.ts';
import { WarAssembleTeamItem } from './view/WarAssembleTeamItem.ts';
import { WarDataCenter } from './WarDataCenter.ts';

const demo = useDemoWorld();
const war = () => WarDataCenter.instance;
const gate = 206;

test('a rally gathers members, and its leader sends them against a capital', () => {
  const game = demo.enter();
  const { nation, legion } = warriorOf(game.player);
  const capital = nation.war.cities.get(changan)!;
  // The legion needs land next to the capital before it can attack it, so a neighbour is handed
  // over first.
  nation.war.neighboursOf(capital)[0].owner = legion;
  game.raise(ModuleCommand.OPEN_WAR_ASSEMBLE_DIALOG, { city_id: changan, op_type: 1, war_type: nation.war.type });
  game.tap(game.findAll(WarAssembleTeamItem)[0]);
  game.tapOn('确 定');
  expect(war().my_assemble_teams.size).toBe(1);
  const [army] = nation.teams.armies;
  // The team becomes busy after it was chosen, so the refusal comes when the rally is called. Once
  // it is idle again, two seconds go by before the next try.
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
  // Twenty seconds pass for the called armies to come, then six more on the stage for the client
  // to learn of them. More than one entry means that others have joined the player's team.
  pass(20);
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
  // The point (5, 5) lies outside the dialog. The first tap brings the warning, the second follows
  // a second later; neither may close the dialog or drop the team.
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
  // Choosing the team doesn't stop it yet: its path is still there before the choice is confirmed
  // and the rally called.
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
  // The rally is set for 7200 seconds ahead, so an attack now is two hours early and has to be
  // confirmed.
  camps.join(camps.declare(capital, legion, army.leader, land.now + 7200), army);
  game.server.push(teams.info, ...warriorOf(game.player).news());
  const open = () => game.raise(ModuleCommand.OPEN_WAR_ATK_DIALOG, { cityid: changan, war_type: land.type });
  open();
  expect(game.texts).toContain('撤回');
  expect(game.texts).toContain('队伍一');
  game.tapOn('总 攻');
  expect(game.texts.join()).toContain('长安的总攻定于');
  // The question alone must not start anything: the siege stays null until the player confirms.
  expect(capital.siege).toBeNull();
  game.tapOn('确 认');
  expect(capital.siege?.attackingLegion).toBe(legion);
  game.stage.wait(200);
  game.closeDialogs();
  // The dialog is opened anew with fresh news, so what it shows comes from the running siege and
  // not from the tap before.
  pass(10);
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
  // Counts texts that equal an order exactly; 3 means that attack, call and recall are all
  // offered.
  const orders = () => game.texts.filter((text) => ['总 攻', '征 兵', '撤回'].includes(text)).length;
  expect(orders()).toBe(3);
  // The clock jumps to the second of the attack, and the dialog, which is left open, must notice
  // it within one second.
  DataCenter.serverTimeSeconds = rally.attacksAt;
  game.stage.wait(1000);
  expect([orders(), game.texts.includes('已发动总攻')]).toEqual([0, true]);
});

test('where the legion attacks without a rally, nobody is asked to send teams to one', () => {
  const game = demo.enter();
  const { nation, legion } = warriorOf(game.player);
  const { teams, war: land } = nation;
  // `storm` starts the siege with one army and without a `declare`, so there is no rally to send
  // teams to.
  land.storm(land.cities.get(wancheng)!, legion, teams.armies.slice(0, 1));
  game.server.push(...warriorOf(game.player).news());
  const orders = () => game.texts.filter((text) => ['派遣部队', '解散集结', '总 攻'].includes(text));
  // With the answer 700 ms away, the dialog is first read while it is still waiting, then after
  // 1000 ms with the siege known. The orders must be missing both times.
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
  // The server's commanders must stand still, or their armies might join as well and the list
  // would not hold the player's army alone.
  commanders.rest();
  land.neighboursOf(capital)[0].owner = legion;
  // Takes an army that the server leads, so the rally is another's and the player is just called
  // to it.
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
  // The page stays open all the while; the news must change it without another tap.
  game.server.push(...warrior.news());
  game.stage.wait(200);
  expect(isEmpty()).toBe(false);
});

test('before a gate, members are called to the war for the throne', () => {
  const game = demo.enter();
  const warrior = warriorOf(game.player);
  // The same steps as in the other tests run here on `gates` instead of `nation`, with its own
  // land, camps and teams.
  const { camps, war: land, teams } = warrior.gates;
  const rally = camps.declare(land.cities.get(gate)!, warrior.legion, teams.armies[0].leader);
  game.raise(ModuleCommand.OPEN_WAR_ATK_DIALOG, { cityid: gate, war_type: land.type });
  game.tapOn('征 兵');
  pass(30);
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
  // The index follows the hour: at 10:58 entry 11 is proposed, at 11:01 entry 12. If it stayed at
  // 11, that hour would have passed today and would mean tomorrow.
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
  // An invitation is either the exact caption or a text that begins with the hint to tap a free
  // place.
  const invitations = game.texts.filter((text) => text === '发起集结' || text.startsWith('点击空位'));
  expect(invitations.length > 0).toBe(isLeader);
});

test('no place for a rally looks free before the server has told which ones are taken', () => {
  const game = demo.enter();
  game.server.delayMs = 700;
  game.raise(ModuleCommand.OPEN_FAMILY_XUAN_ZHAN_DIALOG);
  expect(game.findAll(FamilyXuanZhanItem)).toEqual([]);
  game.stage.wait(1000);
  // Once the answer is there, three places show, as many as `slots` in listRallies.
  expect(game.findAll(FamilyXuanZhanItem)).toHaveLength(3);
});

test('when the legion has rested after a rally, the place invites to the next one', () => {
  const game = demo.enter();
  const place = game.stage.stage.addChild(new FamilyXuanZhanItem());
  // The rest ends 5 seconds from now and the stage runs for 7, so the item has to notice the end
  // by itself, without a further `UpdateItem`.
  const rest = new p_kv3({ key: changan, val: DataCenter.serverTimeSeconds + 5, three: RallyPhase.Resting });
  place.UpdateItem(new UIListItemData(0, rest));
  expect(place.cityNameTxt.text).toBe('长安');
  game.stage.wait(7000);
  expect(place.cityNameTxt.text).toBe('发起集结');
  place.destroy();
});

test('the legion’s hall tells which of its rallies fight', () => {
  const game = demo.enter();
  const warrior = warriorOf(game.player);
  const { war: land, teams } = warrior.nation;
  const city = land.cities.get(wancheng)!;
  land.storm(city, warrior.legion, teams.armies.slice(0, 1));
  game.raise(ModuleCommand.OPEN_FAMILY_XUAN_ZHAN_DIALOG);
  const secondsLeft = city.siege!.begins - land.now;
  pass(secondsLeft);
  game.server.push(...warrior.news());
  // The stage runs one second beyond the start of the fight: with 10 seconds left it would wait
  // 11,000 ms.
  game.stage.wait(1000 * (secondsLeft + 1));
  expect(game.texts).toEqual(expect.arrayContaining(['宛城', '战斗中...']));
});

test('the orders for a rally stay under the finger while armies come', () => {
  const game = demo.enter();
  const { nation, legion } = warriorOf(game.player);
  const { cities, armies, type: war_type } = nation.war;
  const own = [...armies.values()].filter((army) => army.legion === legion);
  const rally = nation.camps.declare(cities.get(changan)!, legion, own[0].leader);
  game.server.push(...warriorOf(game.player).news());
  const places = [1, 6, 12].map((count, index) => {
    // The rally grows to 1, 6 and 12 armies. The slice starts after those already there: for 6 it
    // takes indexes 1 to 5, for 12 indexes 6 to 11, so no army joins twice.
    for (const army of own.slice(rally.armies.length, count)) nation.camps.join(rally, army);
    // Opened once, after the first army has joined, so that one and the same dialog lives through
    // the growth.
    if (index === 0) game.raise(ModuleCommand.OPEN_WAR_ATK_DIALOG, { cityid: changan, war_type });
    game.stage.wait(6000);
    // At least 1, 6 and 8 items must be found; with 12 armies, those beyond the eighth needn't be
    // drawn.
    expect(game.findAll(FamilyCampItem).length).toBeGreaterThanOrEqual(Math.min(count, 8));
    const { x, y } = game.findAll(WarAtkDialog)[0].atkbtn.localToGlobal(new Point());
    return [x, y];
  });
  // A set compares arrays by identity, so the positions become strings first. A size of 1 means
  // that the button stood at the same place all three times.
  expect(new Set(places.map(String)).size).toBe(1);
  nation.camps.dissolve(rally);
});

test('the orders for a rally go with it', () => {
  const game = demo.enter();
  const warrior = warriorOf(game.player);
  const { nation, legion } = warrior;
  const { cities, armies, type: war_type } = nation.war;
  // Brings the client up to date after a change made on the server; the 100 ms let an open dialog
  // take it in.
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
  // The dialog isn't opened again after the rally was dissolved: the news alone must take the
  // order away and put the message of the end in its place.
  expect(game.texts).not.toContain('总 攻');
  expect(game.texts).toEqual(expect.arrayContaining(['集结已结束', '大营中已无部队']));
});
