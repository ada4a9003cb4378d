/*
 * Checks how the player learns of fights in the national war: through the alert icon, through the
 * list that comes up with the war's dialog, and through the rows and buttons in that list. The
 * tests enter a demo game, push messages as the server would or set its answer to the request for
 * fights, and then read the texts, icons and dialogs on the stage. Time passes through
 * `stage.wait`, so the lengths and the order of the waits are part of what is tested. Several
 * tests keep one game through successive steps, where each step builds on what the player has seen
 * before.
 */
import { expect, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { p_kv3, p_war_notice } from '#core/net/sharedRecords';
import { changan, wancheng } from '#demo/world/wars/war.fixture';
import { warriorOf } from '#demo/world/wars/warriors';
import { MenuSystemTipsItem } from '#modules/home/menu/view/MenuSystemTipsItem';
import { m_hint_show_tip_toc } from '#modules/start/icons/iconMessages';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { peaceMs } from '#ui/dialogs/comingUp/whenFree';
import { WarTroopsListDialog } from '../wars/dialog/WarTroopsListDialog.ts';
import { WarCodes } from '../wars/WarCodes.ts';
import {
  m_wars_fight_tips_toc,
  m_wars_team_info_toc,
  m_wars_update_city_toc,
  m_wars_walk_list_toc,
  p_war_city_sm,
  p_war_my_team,
  p_war_walk,
} from '../wars/warsMessages.ts';
import { WarCityTipDialog } from './dialog/WarCityTipDialog.ts';
import { WarCityTipItem } from './view/WarCityTipItem.ts';
import { m_war_fight_help_toc, m_war_fight_help_tos, p_war_fight_help } from './warMessages.ts';

const demo = useDemoWorld();
const hanzhong = 4;

test('who has no legion is not called to fight, but led to one', () => {
  const game = demo.enter();
  // An id of 0 means no legion. It has to be in place before the dialog opens and draws its
  // buttons.
  vi.spyOn(DataCenter, 'myFamilyId', 'get').mockReturnValue(0);
  game.raise(ModuleCommand.OPEN_WAR_CITY_TIP_DIALOG);
  // The attack is by legion 302 on a city without an owner, so the player has no side in it.
  const other_declare = [new p_war_fight_help({ city_id: 4, family_id: 302, owner_family_id: 0 })];
  game.server.push(new m_war_fight_help_toc({ other_declare }));
  game.stage.wait(50);
  // The row offers a look instead of a call to defend, and the hosting button asks whether he
  // wants to go and join a legion.
  expect(game.texts).toContain('查 看');
  expect(game.texts).not.toContain('防 守');
  game.tapOn('托管作战');
  expect(game.texts.join()).toContain('是否前往加入军团');
});

test('the alert of a raid goes with the last attacker', () => {
  const { server, stage } = demo.enter();
  const system = PanelEventConstants.WAR_ENEMY_ATTACK;
  // Each call tells the full set of cities under attack, so a city left out is one whose attack
  // has ended.
  const isAlerted = (...cities: number[]) => {
    const tips = cities.map((key) => new p_kv3({ key }));
    server.push(new m_wars_fight_tips_toc({ war_type: GameConst.MATCH_TYPE_WAR, tips }));
    stage.wait(50);
    return MenuDataCenter.instance.showIconList.has(system);
  };
  server.push(new m_hint_show_tip_toc({ sys_type: system }));
  // The calls run from left to right: two cities attacked, then one, then none. The icon has to
  // survive the first loss and go with the second.
  expect([isAlerted(wancheng, hanzhong), isAlerted(hanzhong), isAlerted()]).toEqual([true, true, false]);
});

test('whoever comes back amid an attack finds its alert again, and is rid of it once he has followed it', () => {
  const game = demo.enter();
  const isAlerted = () => MenuDataCenter.instance.showIconList.has(PanelEventConstants.WAR_ENEMY_ATTACK);
  const { nation, legion } = warriorOf(game.player);
  // The city is first given to the player's legion and freed of its truce, so that the raid is one
  // against him and can take place.
  nation.war.raid(Object.assign(nation.war.cities.get(wancheng)!, { owner: legion, truceUntil: 0 }), '山贼', 3);
  game.liveOn();
  // Read before the reload, to tell an alert that was never raised from one that was lost on the
  // way back.
  const isRaised = isAlerted();
  game.reload();
  expect([isRaised, isAlerted()]).toEqual([true, true]);
  // Removing the icon stands in for following it. A mere break of the line afterwards must not
  // bring it back, though the reload above did.
  MenuDataCenter.instance.delTipsIcon(PanelEventConstants.WAR_ENEMY_ATTACK);
  game.cutLine(game.greetings);
  expect(isAlerted()).toBe(false);
});

test('the alert counts down to the next attack on a city of the legion, and then says that it is fought for', () => {
  const game = demo.enter();
  const { server, stage } = game;
  game.openCity();
  // The time is relative to the server's clock at the call, and the city belongs to the player's
  // legion unless another owner is given.
  const attackIn = (seconds: number, owner_family_id = DataCenter.myFamilyId) =>
    new p_war_fight_help({ city_id: hanzhong, time: DataCenter.serverTimeSeconds + seconds, owner_family_id });
  // The soonest attack, in 5 seconds, is on a city of legion 302 and must be passed over. Of the
  // other two the one in 30 seconds counts: after 1.5 seconds it reads 00:00:2x, where 90 would
  // still show a minute and 5 would show 00:00:0x.
  const enemy_declare = [attackIn(90), attackIn(30), attackIn(5, 302)];
  server.push(new m_war_fight_help_toc({ enemy_declare }));
  server.push(new m_hint_show_tip_toc({ sys_type: PanelEventConstants.WAR_ENEMY_ATTACK }));
  // Items without a text give an empty array, which flatMap drops.
  const words = () => game.findAll(MenuSystemTipsItem).flatMap(({ timeTxt }) => timeTxt.text || []);
  stage.wait(1500);
  expect(words()).toEqual([expect.stringMatching(/^00:00:2\d$/)]);
  // A start one second ago turns the countdown into the words for a running fight.
  server.push(new m_war_fight_help_toc({ enemy_declare: [attackIn(-1)] }));
  stage.wait(1500);
  expect(words()).toEqual(['战斗中...']);
});

test('the list of fights comes up with the land if the own legion is in one, never later', () => {
  const game = demo.enter();
  const attack = (family_id: number) =>
    new m_war_fight_help_toc({ self_declare: [new p_war_fight_help({ city_id: hanzhong, family_id })] });
  // The first message answers the request that opening the dialog sends; the remaining ones are
  // pushed half a second later, when the land is already up.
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
  // In the last case the own legion's fight comes after the opening, and the list stays down.
  expect([isListed(own), isListed(others), isListed(others, own)]).toEqual([true, false, false]);
});

test('the list of fights comes up for what is new to the player, not at every turn, nor once he has begun to tap', () => {
  const game = demo.enter();
  const { myFamilyId } = DataCenter;
  const attack = (city_id: number) =>
    new m_war_fight_help_toc({ self_declare: [new p_war_fight_help({ city_id, family_id: myFamilyId })] });
  const comesUp = (help: m_war_fight_help_toc, hasTapped = false) => {
    // For a player who taps first, the request gets no answer, so that the fights can be pushed
    // after his taps.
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
  // The second fight is new, but it comes right after the first list, within the time of peace,
  // and so doesn't bring up another.
  expect([comesUp(first), comesUp(next)]).toEqual([true, false]);
  game.stage.wait(peaceMs);
  // A list held back by taps doesn't count as seen: the same fight brings it up at the next
  // opening.
  expect([comesUp(next, true), comesUp(next)]).toEqual([false, true]);
  game.stage.wait(peaceMs);
  // The fight is known by now, so nothing comes up. A message without fights makes the game forget
  // it, and when it is told again it is new once more.
  expect([comesUp(next), comesUp(peace), comesUp(next)]).toEqual([false, false, true]);
});

test('the list of fights that comes up by itself has them from the start, and comes too late on a slow line', () => {
  const game = demo.enter();
  const self_declare = [new p_war_fight_help({ city_id: hanzhong, family_id: DataCenter.myFamilyId })];
  const help = new m_war_fight_help_toc({ self_declare });
  // The request stays unanswered, so the push below alone decides when the fights arrive.
  game.server.answer(m_war_fight_help_tos, () => []);
  const rowsAfter = (ms: number) => {
    game.raise(ModuleCommand.OPEN_WAR_DIALOG);
    game.stage.wait(ms);
    game.server.push(help);
    game.stage.wait(100);
    // Rows without a title hold no fight and aren't counted.
    const rows = game.findAll(WarCityTipItem).filter(({ titleTxt }) => titleTxt.text !== '');
    game.closeDialogs();
    return rows.length;
  };
  // The slow case goes first. Its list doesn't come up, so the fight is still new for the second
  // opening, where the answer after 100 ms has to fill a row at once.
  expect([rowsAfter(1000), rowsAfter(100)]).toEqual([0, 1]);
});

test('the window of the fights stays where it is as wars begin and end', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WAR_CITY_TIP_DIALOG);
  // Measured a full second after the push, so that a window that moves or grows with its rows
  // would have done so.
  const edgesWith = (...cities: number[]) => {
    const self_declare = cities.map((city_id) => new p_war_fight_help({ city_id, family_id: DataCenter.myFamilyId }));
    game.server.push(new m_war_fight_help_toc({ self_declare }));
    game.stage.wait(1000);
    const { y, height } = game.findAll(WarCityTipDialog)[0];
    return [y, height];
  };
  // The empty list gives the measure; one fight, two fights and another single one must all leave
  // it unchanged.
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
  // Five seconds in the past, so the fight has already begun.
  const time = DataCenter.serverTimeSeconds - 5;
  const self_declare = [new p_war_fight_help({ city_id: wancheng, family_id: myFamilyId, time })];
  game.server.push(new m_war_fight_help_toc({ self_declare }));
  game.stage.wait(50);
  expect([game.texts.includes('进 攻'), game.texts.join().includes('交战中')]).toEqual([true, true]);
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, { type: TYPE_ATTACK, city_id: wancheng, war_type });
  expect(game.texts.join()).toContain('前往宛城');
  // The truce begins while the team dialog is open over the list.
  tell(wancheng, CITY_STATUS_AVOID_WAR);
  game.stage.wait(500);
  // The dialog stays open under the finger, and says why no team can set out.
  expect(game.texts.join()).toContain('宛城之战已结束');
  game.tapOn('进 攻');
  expect(game.texts).toContain('免战中...');
  const [troops] = game.findAll(WarTroopsListDialog);
  // This dialog has an attack button of its own, so it must be gone before the texts can prove
  // that the list no longer offers one.
  troops.close();
  expect([game.texts.includes('进 攻'), game.texts.join().includes('交战中')]).toEqual([false, false]);
  expect(game.texts).toContain('查 看');
  // The button leads to the player's own team once it is known, and to a marching one when it has arrived.
  expect(game.texts).not.toContain('我的部队');
  // Tells the game about team 1, with the given fields on top, and returns the status icon of the
  // first row.
  const signWith = (team: Partial<p_war_my_team>) => {
    const my_teams = [new p_war_my_team({ team_id: 1, hero_list: [1], ...team })];
    game.server.push(new m_wars_team_info_toc({ war_type, my_teams }));
    game.stage.wait(1000);
    return game.findAll(WarCityTipItem)[0].myStatusIcon.skin;
  };
  const end_time = DataCenter.serverTimeSeconds + 60;
  // Bears the same team id as the team in `signWith`, so march and team belong together.
  const walk = new p_war_walk({ role_id: DataCenter.myRoleID, team_id: 1, to_city: wancheng, end_time });
  game.server.push(new m_wars_walk_list_toc({ war_type, list: [walk] }));
  const marching = signWith({ status: WarCodes.WAR_TEAM_STATUS_WALK, to_city_id: wancheng });
  expect([marching, game.texts.join().includes('我军')]).toEqual(['war/my_status_3.png', true]);
  // The same team now stands in the city instead of heading for it: the icon changes, and the line
  // about the marching troops goes.
  expect([signWith({ city_id: wancheng }), game.texts.join().includes('我军')]).toEqual(['war/my_status_2.png', false]);
  expect(game.texts).toContain('我的部队');
  expect(signWith({ city_id: wancheng, status: WarCodes.WAR_TEAM_STATUS_DEAD })).toBe('war/my_status_4.png');
});

test('a fight to which nobody is called any more can still be looked at, in its place', () => {
  const game = demo.enter();
  const time = DataCenter.serverTimeSeconds - 5;
  const city_info = new p_war_city_sm({ city_id: wancheng, status: WarCodes.CITY_STATUS_WAR });
  game.server.push(new m_wars_update_city_toc({ war_type: GameConst.MATCH_TYPE_WAR, city_info }));
  game.server.answer(m_war_fight_help_tos, () => []);
  game.raise(ModuleCommand.OPEN_WAR_CITY_TIP_DIALOG);
  const buttonsAfter = (...cities: number[]) => {
    const fightAt = (city_id: number) => new p_war_fight_help({ city_id, family_id: DataCenter.myFamilyId, time });
    game.server.push(new m_war_fight_help_toc({ self_declare: cities.map(fightAt) }));
    game.stage.wait(50);
    return game.findAll(WarCityTipItem).flatMap(({ titleTxt, lineupBtn }) => (titleTxt.text ? lineupBtn.label : []));
  };
  // The second message names no city. The row stays, but its button changes from attacking to
  // looking.
  expect([buttonsAfter(wancheng), buttonsAfter()]).toEqual([['进 攻'], ['查 看']]);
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
  // Both fights end in the reverse of their order in the list, and the next message names neither
  // of them. Rows that were dropped or sorted anew would show in the comparison.
  for (const city_id of [hanzhong, wancheng]) {
    game.server.push(new m_wars_update_city_toc({ war_type, city_info: new p_war_city_sm({ city_id, status }) }));
  }
  const rows = tell(changan);
  expect([before.length, rows.length]).toEqual([2, 3]);
  expect(rows.slice(0, 2)).toEqual(before);
});

test('all who attack a city stay in the list, and all orders of the legion for it', () => {
  const game = demo.enter();
  // The two attackers share a city and so do the two orders; they differ in legion name or content
  // alone. Rows told apart just by city would shrink from four to two.
  const told = new m_war_fight_help_toc({
    enemy_declare: ['桃园会', '白马营'].map((family_name) => new p_war_fight_help({ city_id: wancheng, family_name })),
    notices: ['速来', '坚守'].map((content) => new p_war_notice({ city_id: hanzhong, content })),
  });
  game.server.answer(m_war_fight_help_tos, () => told);
  game.raise(ModuleCommand.OPEN_WAR_CITY_TIP_DIALOG);
  const texts = () => game.findAll(WarCityTipItem).map(({ html }) => html.innerHTML);
  const before = texts();
  expect(new Set(before).size).toBe(4);
  // The same message once more must neither double a row nor move one.
  game.server.push(told);
  game.stage.wait(50);
  expect(texts()).toEqual(before);
});
