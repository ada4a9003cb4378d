/*
 * Plays the travel feature through a demo game: the tests raise module events, tap what is on the
 * stage and push server messages, then check rows, dialogs, red dots and the role's score or gold.
 * Each test begins with a fresh demo.enter(), and most of what it reads comes from the travel data
 * centre or from items found on the stage. Time moves by stage.wait, except where a test sets the
 * clock itself.
 */
import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TravelHeroDialog } from './dialog/TravelHeroDialog.ts';
import { TravelDataCenter } from './TravelDataCenter.ts';
import { TravelMissionVo } from './TravelMissionVo.ts';
import { m_travel_accept_toc, m_travel_info_toc, m_travel_info_tos, p_travel_mission } from './travelMessages.ts';
import { TravelHeroItem } from './view/TravelHeroItem.ts';
import { TravelMissionItem } from './view/TravelMissionItem.ts';
import { TravelMissionReItem } from './view/TravelMissionReItem.ts';

const demo = useDemoWorld();
const travel = () => TravelDataCenter.instance;

test('heroes are sent on a mission, hurried home, and bring their reward', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TRAVEL_DIALOG);
  // Score and heroes away are read before anything is sent, since the checks below compare against
  // them.
  const score = DataCenter.myTravelScore;
  const away = travel().travel_hero_list.length;
  // Hidden rows are left out, so a place in this array is a place the player sees.
  const rows = () => game.findAll(TravelMissionItem).filter(({ visible }) => visible);
  game.tap(rows().find(({ goBtn }) => goBtn.label === '执 行')?.goBtn);
  const [choice] = game.findAll(TravelHeroDialog);
  const name = choice.titleTxt.text;
  game.tapOn('一键选择');
  game.tapOn('派 遣');
  expect(choice.destroyed).toBe(true);
  // Sending costs 2000 score and adds the chosen heroes to those who are away.
  expect([score - DataCenter.myTravelScore, travel().travel_hero_list.length > away]).toEqual([2000, true]);

  // The mission that the player has just begun stands first.
  const row = () => rows().find(({ missionTitle }) => missionTitle.text === name)!;
  expect(rows()[0].missionTitle.text).toBe(name);
  // The first tap hurries the mission: its button turns to claiming and the number of heroes away
  // falls back to what it was at the start.
  game.tap(row().goBtn);
  expect([row().goBtn.label, travel().travel_hero_list.length]).toEqual(['领 取', away]);
  // The same button now fetches the reward, after which one mission is listed in
  // accept_finish_list.
  game.tap(row().goBtn);
  expect(travel().accept_finish_list.map(({ mission_type }) => mission_type)).toHaveLength(1);
});

test('whoever loses the line as he sends heroes off isn’t asked to do so again', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TRAVEL_DIALOG);
  game.tap(game.findAll(TravelMissionItem).find(({ goBtn }) => goBtn.label === '执 行')?.goBtn);
  game.tapOn('一键选择');
  // The line is cut only while the tap on the sending button is handled, so the request goes out
  // just as the connection drops.
  game.cutLineDuring(() => game.tapOn('派 遣'));
  // Leaves a second for a dialog to come back before the check that none is open.
  game.stage.wait(1000);
  expect(game.findAll(TravelHeroDialog)).toEqual([]);
});

test('one hero needs the stars, the others only keep him company', () => {
  const game = demo.enter();
  HeroDataCenter.instance.hero_list.forEach((hero, index) => {
    // The first four heroes get 3, 4, 5 and 6 stars and the others 2, so the automatic choice has
    // both weaker and stronger heroes to pass over.
    hero.star = [3, 4, 5, 6][index] ?? 2;
  });
  game.raise(ModuleCommand.OPEN_TRAVEL_HERO_DIALOG, new TravelMissionVo(9));
  const { selectHeroList, doBtn } = game.findAll(TravelHeroDialog)[0];
  const chosen = () => game.findAll(TravelHeroItem).filter((card) => selectHeroList.contains(card));
  const ready = () => game.findAll(TravelMissionReItem).filter(({ complete }) => complete.visible).length;
  game.tapOn('一键选择');
  // One hero with exactly enough stars goes, with the two weakest for company: 5, 2, 2. The hero
  // with 6 stars stays home although he would do as well.
  expect([chosen().map(({ hero }) => hero?.star), ready(), doBtn.gray]).toEqual([[5, 2, 2], 3, false]);
  // Tapping a chosen card takes the hero out but keeps his place, which is why the first star
  // becomes undefined, one need is open again and the button turns grey.
  game.tap(chosen()[0]);
  expect([chosen().map(({ hero }) => hero?.star), ready(), doBtn.gray]).toEqual([[undefined, 2, 2], 2, true]);
});

test('a full score waits as well as heroes who are back, but not before its maximum is known', () => {
  const game = demo.enter();
  const dots = () => RedPointMgr.ins.getRedNum(PanelEventConstants.TRAVEL, TravelDataCenter.SUB_ID_MISSION);
  // Pushes a state with one mission and gives back the red dot's number after 100 ms, so that the
  // client has had time to take it in.
  const tell = (max_travel_score: number, status: number) => {
    const mission = new p_travel_mission({ mission_id: 1, mission_type: 1, status });
    game.server.push(new m_travel_info_toc({ max_travel_score, accept_list: [mission] }));
    game.stage.wait(100);
    return dots();
  };
  const { myTravelScore: score } = DataCenter;
  // In order: a maximum of 0 counts as unknown and shows nothing, a score equal to the maximum
  // shows a dot, one point below it shows none, and a finished mission shows one whatever the
  // score.
  expect([tell(0, 0), tell(score, 0), tell(score + 1, 0), tell(score + 1, 1)]).toEqual([0, 1, 0, 1]);
});

test('heroes who come home before the player’s eyes bring their reward, and nobody pays for hurrying them', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TRAVEL_DIALOG);
  const { mission_id, finish_time } = travel().accept_list[0];
  // Puts it first in the list, as if the player had just begun it.
  travel().mission_id = mission_id;
  game.raise(ModuleCommand.UPDATE_TRAVEL_INFO);
  game.server.answersHeartbeat = false;
  // finish_time is in seconds and the system clock in milliseconds; both clocks are set to the
  // very second at which the heroes are back.
  vi.setSystemTime(finish_time * 1000);
  DataCenter.serverTimeSeconds = finish_time;
  // Gold is read just before the request to hurry, so any charge for it would show as a
  // difference.
  const gold = DataCenter.myGold;
  travel().m_travel_speed_tos(mission_id);
  game.raise(ModuleCommand.TIME_PASSES, [finish_time, finish_time + 1]);
  expect([travel().GetDoingMission().includes(mission_id), gold - DataCenter.myGold]).toEqual([true, 0]);
});

test('heroes who come home while the player is elsewhere call him', () => {
  const game = demo.enter();
  const finish_time = DataCenter.serverTimeSeconds + 3;
  const tell = (status: number) => {
    const mission = new p_travel_mission({ mission_id: 1, mission_type: 1, status, finish_time });
    return new m_travel_info_toc({ accept_list: [mission] });
  };
  // A client that asks is told the mission is finished, while the state pushed below says it is
  // still under way.
  game.server.answer(m_travel_info_tos, () => tell(1));
  game.server.push(tell(0));
  // The waits add up: after 100 ms the finish is still almost 3 seconds off, after 6100 ms it has
  // passed and the dot must be there.
  const calls = [100, 6000].map((ms) => {
    game.stage.wait(ms);
    return RedPointMgr.ins.getRedNum(PanelEventConstants.TRAVEL, TravelDataCenter.SUB_ID_MISSION);
  });
  expect(calls).toEqual([0, 1]);
});

test('heroes who come home while the player chooses can go again', () => {
  const game = demo.enter();
  const tell = (travel_hero_list: number[]) =>
    game.server.push(new m_travel_info_toc({ travel_hero_list, mission_type_list: [9] }));
  // Every hero is away when the dialog opens, so there is nobody to choose yet.
  tell(HeroDataCenter.instance.hero_list.map(({ hero_id }) => hero_id));
  game.raise(ModuleCommand.OPEN_TRAVEL_HERO_DIALOG, new TravelMissionVo(9));
  // The heroes return while the dialog stays open; the choice that follows must use the new list
  // and meet all three needs.
  tell([]);
  game.tapOn('一键选择');
  const complete = game.findAll(TravelMissionReItem).map((need) => need.complete.visible);
  expect(complete).toEqual([true, true, true]);
});

test('whoever chooses for another mission goes on when he hears that the last heroes have set out', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TRAVEL_HERO_DIALOG, new TravelMissionVo(9));
  // The accepted mission has id 5, while the open dialog was raised for another one, so it must
  // not close.
  game.server.push(new m_travel_accept_toc({ mission_id: 5 }));
  game.stage.wait(100);
  expect(game.findAll(TravelHeroDialog)).toHaveLength(1);
});

test('nothing calls to privileges where nothing is sold', () => {
  // The getter is replaced before the game is entered, so the login already sees that nothing is
  // sold.
  const showsRecharge = vi.spyOn(GlobalConfig, 'showRecharge', 'get').mockReturnValue(false);
  const dots = () => travel().checkPrivilegeRedPoint();
  demo.enter();
  expect(dots()).toBe(0);
  // With the real getter back, the same session gives 1, which shows that the 0 came from the
  // switch and not from missing data.
  showsRecharge.mockRestore();
  expect(dots()).toBe(1);
});
