/*
 * Plays the war for the throne through a demo game: the tests enter it, change the demo server's
 * records or push messages as the server would, and then check what the player sees in texts,
 * icons and red dots. A record changed on the server reaches the client only with a later request
 * or push, so the order of steps matters, and `stage.wait` gives answers time to arrive. Spies fix
 * what would otherwise depend on the clock or on the player's standing.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { p_war_family_info } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { DateUtil } from '#core/util/DateUtil';
import { kingMatchOf } from '#demo/world/wars/kingWar';
import { warriorOf } from '#demo/world/wars/warriors';
import { Dialog } from '#engine/ui/Dialog';
import { FamilyNotJoinDialog } from '#modules/legion/family/dialog/FamilyNotJoinDialog';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { LetterDataCenter } from '#modules/people/letter/LetterDataCenter';
import { m_role_family_change_toc } from '#modules/people/role/roleMessages';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_csm_war_status_toc } from '../csgdWar/csgdWarMessages.ts';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import { WarState } from '../wars/WarState.ts';
import { m_wars_city_fight_result_toc, m_wars_update_city_toc, p_war_city_sm } from '../wars/warsMessages.ts';
import { KingWarSceneDialog } from './dialog/KingWarSceneDialog.ts';
import { KingWarData } from './KingWarData.ts';
import { KingWarState } from './KingWarState.ts';
import { m_king_match_info_toc, m_king_match_info_tos, m_king_match_status_toc } from './kingWarMessages.ts';

const demo = useDemoWorld();
const { KING_WAR, KING_WAR_END_TIPS } = PanelEventConstants;
const isIconShown = (id: number) => MenuDataCenter.instance.showIconList.has(id);

/** What the server has counted by now. */
const scoresOf = ({ player }: DemoGame) => kingMatchOf(player).scores as Map<number, number>;

test('a score brings its reward once', () => {
  const game = demo.enter();
  // Set before the dialog opens, because opening asks the server for the scores. With 70 points
  // two rewards can be collected.
  scoresOf(game).set(game.player.id, 70);
  game.raise(ModuleCommand.OPEN_KING_WAR_SCORE_AWARD_DIALOG);
  expect(game.texts.filter((text) => text === '领取')).toHaveLength(2);
  game.tapOn('领取');
  expect(KingWarData.instance.kingMatchInfo!.fetch_list).toHaveLength(1);
  expect(game.texts.filter((text) => text === '领取')).toHaveLength(1);
});

test('who leaves his legion in the finals is sent what it has scored for him', () => {
  const game = demo.enter();
  // Two days lead through the preliminaries into the finals; the words in the array only name
  // them.
  for (const _ of ['preliminaries', 'finals']) game.nextDay();
  game.liveOn();
  const letters = () =>
    [...LetterDataCenter.instance.allLettersMap.values()].filter(({ title }) => title === '争夺战未领奖励').length;
  // Letters about uncollected rewards may be there already, so only the difference counts.
  const before = letters();
  (kingMatchOf(game.player).familyScores as Map<number, number>).set(DataCenter.myFamilyId, 900);
  FamilyDataCenter.instance.m_family_leave_tos();
  game.stage.wait(2000);
  game.liveOn();
  expect(letters()).toBe(before + 1);
});

test('each place shows who has it, and nobody has won before a round is over', () => {
  const game = demo.enter();
  const { finals } = kingMatchOf(game.player);
  // Another player gets a place in the ranking.
  const [rival] = warriorOf(game.player).nation.war.armies.values();
  // `Map.set` returns the map, so both scores go in with one chain: 90 for the player and 40 for
  // the rival.
  const score = (scores: Map<number, number>) => scores.set(game.player.id, 90).set(rival.leader.role_id, 40);
  const openPlayers = () => {
    game.raise(ModuleCommand.OPEN_KING_WAR_RANK_DIALOG);
    game.tapOn('个 人');
  };
  // Points from the preliminaries give no place in the ranking of the finals.
  score(scoresOf(game));
  // The preliminary scores are filled and `finals.scores` is not, so the rival's name must be
  // absent.
  openPlayers();
  expect(game.texts).not.toContain(rival.leader.role_name);
  game.closeDialogs();
  score(finals.scores);
  openPlayers();
  expect(game.texts).toEqual(expect.arrayContaining(['4', '虚位以待', rival.leader.role_name]));
  game.tapOn('总 榜');
  expect(game.texts.some((text) => text.startsWith('当前获胜军团') && text.includes('无'))).toBe(true);
});

test('whoever gives a gate up is asked by its name', () => {
  const game = demo.enter();
  const { MATCH_TYPE_KING_WAR: war_type, WARS_CITY_TYPE_GUANAI } = GameConst;
  const { cityCfg } = WarState.of(war_type).type;
  const [city_id, gate] = [...cityCfg].find(([, { type }]) => type === WARS_CITY_TYPE_GUANAI)!;
  const city_info = new p_war_city_sm({ city_id, owner_id: DataCenter.myFamilyId });
  // The push makes the player's legion the owner, so that the dialog finds the gate through
  // `heldGates`.
  game.server.push(new m_wars_update_city_toc({ war_type, city_info }));
  // Only a leader may give up a gate, so the test makes the player one.
  vi.spyOn(FamilyDataCenter.instance, 'isOwner', 'get').mockReturnValue(true);
  game.raise(ModuleCommand.OPEN_KING_WAR_DOOR_HAVE_DIALOG);
  game.tapOn('放弃城池');
  expect(game.texts).toContain(`是否放弃城池【${gate.name}】？`);
});

test('a city that was taken tells what it will bring; a gate brings points only', () => {
  const game = demo.enter();
  const { MATCH_TYPE_WAR, MATCH_TYPE_KING_WAR } = GameConst;
  const promisesYield = (war_type: number, city_id: number) => {
    game.raise(ModuleCommand.OPEN_WAR_END_DIALOG, new m_wars_city_fight_result_toc({ war_type, city_id, result: 1 }));
    const { texts } = game;
    game.closeDialogs();
    return texts.includes('占领收益');
  };
  // Message and dialog are the same for both: only the war type and the city differ, and only the
  // first war promises a yield.
  expect([promisesYield(MATCH_TYPE_WAR, 8), promisesYield(MATCH_TYPE_KING_WAR, 201)]).toEqual([true, false]);
});

test('whoever follows the announcement to the map finds there what comes after it', () => {
  const game = demo.enter();
  vi.spyOn(WarDataCenter.instance, 'checkWar').mockReturnValue(true);
  // Both pop-ups are queued, and the second waits for the first to close. It has to survive the
  // opening of the map.
  PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_KING_WAR_ABDIALOG);
  PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_MISSION_SHOP_TIP_DIALOG, { onlyShowMissionId: 2 });
  game.tapOn('前往参战');
  game.stage.wait(1000);
  expect(game.texts).not.toContain('皇城争夺战');
  expect(game.texts).toContain('特惠礼包');
});

test('whoever has no legion is led to one by the announcement', () => {
  const game = demo.enter();
  game.server.push(new m_role_family_change_toc({ family_id: 0 }));
  game.raise(ModuleCommand.OPEN_KING_WAR_ABDIALOG);
  game.tapOn('前往参战');
  game.tapOn('确 认');
  expect(game.findAll(FamilyNotJoinDialog)).toHaveLength(1);
});

test('who only looks on at the gates is called to no other war as he leaves', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_KING_WAR_CITY_DIALOG);
  // Empties the teams on the server only; the request below lets the client learn of it. With no
  // team, `close` goes to the main screen instead of the map of the national war.
  warriorOf(game.player).nation.teams.armies.length = 0;
  WarDataCenter.instance.m_wars_team_info_tos_req(GameConst.MATCH_TYPE_WAR);
  game.stage.wait(100);
  // `close` decides where to lead the player only for `Dialog.CLOSE`; with another type it would
  // return early and the test would prove nothing.
  game.findAll(KingWarSceneDialog)[0].close(Dialog.CLOSE);
  game.stage.wait(500);
  expect(game.texts.join()).not.toContain('请前往组建队伍');
});

test('the main screen leads to the war, and to its end until the player has seen it', () => {
  const game = demo.enter();
  // The angle brackets check that the name is escaped: below it has to appear with entities.
  const king_family = new p_war_family_info({ family_id: 8, family_name: '<虎>营', owner_name: '张三' });
  const state = { round: 1, start_time: roleState.serverTimeSeconds - 60 };
  const tell = (status: number) => game.server.push(new m_king_match_status_toc({ ...state, status, king_family }));
  tell(KingWarState.ROUND_START);
  expect([isIconShown(KING_WAR), isIconShown(KING_WAR_END_TIPS)]).toEqual([true, false]);
  tell(KingWarState.END);
  expect([isIconShown(KING_WAR), isIconShown(KING_WAR_END_TIPS)]).toEqual([false, true]);
  game.raise(ModuleCommand.OPEN_KING_WAR_END_DIALOG);
  expect(game.texts.join()).toContain('&#60;虎&#62;营');
  game.closeDialogs();
  // The same news again must not bring the icon back, since the dialog has stored the id of legion
  // 8.
  tell(KingWarState.END);
  expect(isIconShown(KING_WAR_END_TIPS)).toBe(false);
});

test('before a war, its finals are still to come', () => {
  const game = demo.enter();
  const read = () => {
    game.raise(ModuleCommand.OPEN_KIND_WAR_FINAL_DIALOG);
    const text = game.texts.find((line) => line.startsWith('决赛'));
    game.closeDialogs();
    return text;
  };
  // The days of the wars are counted from the server's opening, so moving that moves the whole
  // calendar.
  const opened = vi.spyOn(DataCenter, 'originalOpenedTime', 'get');
  onTestFinished(() => opened.mockRestore());
  game.server.push(new m_king_match_status_toc({ status: KingWarState.None }));
  // The opening day counts as day 1: `openFor(10)` puts the opening nine days back.
  const openFor = (days: number) => opened.mockReturnValue(DataCenter.serverTimeSeconds - (days - 1) * 86_400);
  // The first war begins on the 15th day, and the second one on the 30th; each has two days of preliminaries.
  openFor(10);
  // The finals begin on day 17, seven days after the start of day 10; with part of today gone, six
  // full days and some hours remain.
  expect(read()).toMatch(/^决赛开始倒计时：6天/);
  openFor(25);
  expect(read()).toMatch(/^决赛开始倒计时：6天/);
  openFor(60);
  expect(read()).toBe('决赛尚未开始');
});

test('who becomes high enough while a war goes on finds the way into it at once', () => {
  const game = demo.enter();
  const wars = [KING_WAR, PanelEventConstants.CSGD_WAR];
  // While this is false, both wars may start without an icon on the main screen.
  const opening = vi.spyOn(SystemAccess, 'isOpen').mockReturnValue(false);
  onTestFinished(() => opening.mockRestore());
  game.server.push(new m_king_match_status_toc({ status: KingWarState.ROUND_START, round: 1 }));
  game.server.push(new m_csm_war_status_toc({ war_type: GameConst.MATCH_TYPE_CSGD_WAR, is_start: true }));
  expect(wars.map(isIconShown)).toEqual([false, false]);
  opening.mockReturnValue(true);
  // No war message comes again: the icons have to appear from the state that the client already
  // has.
  game.raise(ModuleCommand.UPDATE_MAIN_BATTLE_INFO);
  expect(wars.map(isIconShown)).toEqual([true, true]);
});

test('rewards of the next round light their dot, and those of the last one call until its way closes', () => {
  const game = demo.enter();
  const tell = (status: number, round: number, secondsLeft = 3600) => {
    const length = KingWarData.instance.endTime - KingWarData.instance.start_time;
    // Places the start so that `secondsLeft` remain: with a length of 7200 seconds, 3600 left
    // would mean a start 3600 seconds ago.
    const start_time = roleState.serverTimeSeconds + secondsLeft - length;
    game.server.push(new m_king_match_status_toc({ status, round, start_time }));
    game.stage.wait(100);
  };
  const isRed = () => RedPointMgr.ins.getRedNum(KING_WAR, 0) > 0;
  // Requests bring no messages back, so the info pushed below stays as it is.
  game.server.answer(m_king_match_info_tos, () => []);
  tell(KingWarState.ROUND_START, 1);
  // All rewards of round 1 count as collected, so the score of 350 leaves nothing to call for.
  const { score, ids } = { score: 350, ids: ConfigManager.cfg_king_match_rewardsCache.get(1)!.map(({ id }) => id) };
  game.server.push(new m_king_match_info_toc({ round: 1, score, fetch_list: ids }));
  game.stage.wait(100);
  expect(isRed()).toBe(false);
  // The score stays the same, but the rewards of round 2 have not been collected yet.
  tell(KingWarState.ROUND_START, 2);
  expect(isRed()).toBe(true);
  tell(KingWarState.END, 2, 10);
  expect([isRed(), isIconShown(KING_WAR_END_TIPS)]).toEqual([true, true]);
  // Two seconds more than the ten that were left.
  game.stage.wait(12_000);
  expect([isRed(), isIconShown(KING_WAR_END_TIPS)]).toEqual([false, false]);
});

test('whoever comes for what his legion has scored finds that page open', () => {
  const game = demo.enter();
  const info = new m_king_match_info_toc({ family_score: 900, is_join: true });
  // Only the legion has a score here, so the button can come only from the legion's page, which is
  // the second tab.
  game.server.answer(m_king_match_info_tos, () => info);
  game.server.push(new m_king_match_status_toc({ status: KingWarState.ROUND_START, round: 1 }));
  game.stage.wait(100);
  game.raise(ModuleCommand.OPEN_KING_WAR_SCORE_AWARD_DIALOG);
  game.stage.wait(100);
  expect(game.texts).toContain('领取');
});

test('before the finals, no evening settles their places, nor does one after them', () => {
  const game = demo.enter();
  const clock = vi.spyOn(DateUtil, 'getNowDate');
  onTestFinished(() => clock.mockRestore());
  const isSettledIn = (status: number, hour = 22) => {
    clock.mockReturnValue(new Date(2026, 5, 10, hour, 30));
    game.server.push(new m_king_match_status_toc({ status, round: 1 }));
    game.raise(ModuleCommand.OPEN_KING_WAR_RANK_DIALOG);
    const isSettled = game.texts.join().includes('已结算');
    game.closeDialogs();
    return isSettled;
  };
  const { YU_SAI, ROUND_END, END } = KingWarState;
  // At 22:30 the evening settlement is over, but it counts only once the finals are on.
  expect([isSettledIn(YU_SAI), isSettledIn(ROUND_END)]).toEqual([false, true]);
  // At 9:30 nothing is settled yet during the finals, while after the war the places stay settled.
  expect([isSettledIn(ROUND_END, 9), isSettledIn(END, 9)]).toEqual([false, true]);
});

test('the land of the throne knows the legions of the finals, and who has won a round meanwhile', () => {
  const game = demo.enter();
  const warrior = warriorOf(game.player);
  // The gap skips the second legion, which makes the new list differ from the one that the client
  // asks for first.
  const [own, , ...others] = warrior.nation.war.legions.keys();
  const told = () => [...WarState.of(GameConst.MATCH_TYPE_KING_WAR).families.values()];
  WarDataCenter.instance.m_war_family_list_tos_req(GameConst.MATCH_TYPE_KING_WAR);
  game.stage.wait(100);
  warrior.storm([own, ...others]);
  game.raise(ModuleCommand.OPEN_KING_WAR_CITY_DIALOG, null);
  game.stage.wait(100);
  expect(told().map(({ family_id }) => family_id)).toEqual([own, ...others]);
  // Changed on the server without a word to the client; the status push makes the open scene ask
  // for the legions again.
  warrior.gates.war.legions.get(own)!.info.win_cnt = 1;
  game.server.push(new m_king_match_status_toc({ status: KingWarState.ROUND_END, round: 1 }));
  game.stage.wait(100);
  expect(told()[0].win_cnt).toBe(1);
});
