/*
 * Plays the missions of the day, the achievements and the VIP missions in a demo game, from the
 * server's messages to the texts on the screen. Tests either act as the player, by taps and
 * requests, or push messages of the server, and then let the stage's time pass before they look.
 * News of completed missions need `FIRST_MAP_ENTER` first, and they wait while a window or a fight
 * is in front.
 */
import { expect, test, vi } from 'vitest';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { p_simp_mission } from '#core/net/sharedRecords';
import { popUpInFront } from '#core/sight';
import { bagOf } from '#demo/world/items/items';
import { FightKeeper } from '#modules/campaign/fight/FightKeeper';
import { GuaJiController } from '#modules/campaign/guaJi/GuaJiController';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { GoodsController } from '#modules/gear/itemTips/GoodsController';
import { EventConfigController } from '#modules/home/menu/EventConfigController';
import { BagController } from '#modules/items/bag/BagController';
import { CommonController } from '#modules/items/common/CommonController';
import { LoginController } from '#modules/start/login/LoginController';
import { MissionController } from '#modules/start/mission/MissionController';
import { m_simp_mission_fetch_tos, m_simp_mission_update_toc } from '#modules/start/mission/missionMessages';
import { isReady } from '#modules/start/mission/missions';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { AchievementController } from '../achievement/AchievementController.ts';
import { AchievementDataCenter } from '../achievement/AchievementDataCenter.ts';
import { AchievementView } from '../achievement/AchievementView.ts';
import { m_achievement_info_toc, m_achievement_info_tos } from '../achievement/achievementMessages.ts';
import { AchievementItem } from '../achievement/view/AchievementItem.ts';
import { VipMissionController } from '../vipMission/VipMissionController.ts';
import { DailyMissionController } from './DailyMissionController.ts';
import { DailyMissionDataCenter } from './DailyMissionDataCenter.ts';
import { DailyMissionItem } from './DailyMissionItem.ts';
import { m_daily_mission_info_toc } from './dailyMissionMessages.ts';
import { MissionCompleteTipView } from './MissionCompleteTipView.ts';
import { shareOf } from './VipMissionView.ts';
import { ActiveBoxView } from './view/ActiveBoxView.ts';

const { MISSION_TYPE_DAILY, MISSION_TYPE_ACHIEVE } = MissionConst;
const running = 0;
const ready = 1;
const taken = 2;
/** By then news have come, if the player may be told now. */
const newsMs = 2000;

const demo = useDemoWorld({
  controllers: [
    LoginController,
    BagController,
    GoodsController,
    CommonController,
    GuaJiController,
    EventConfigController,
    MissionController,
    DailyMissionController,
    AchievementController,
    VipMissionController,
  ],
});

const mission = (id: number, status: number, cur_progress = 0) => new p_simp_mission({ id, status, cur_progress });
/**
 * The number of red dots on a tab of the mission dialog, by its `MissionTab` value: 0 is the tab
 * of the day.
 */
const dots = (tab: number) => RedPointMgr.ins.getRedNum(PanelEventConstants.DAIL_MISSION, tab);

/** Takes the rewards of all completed missions, and leaves the boxes closed that their score opens. */
function takeOneByOne(game: DemoGame): void {
  const { instance: day } = DailyMissionDataCenter;
  // `filter` makes a list of its own, so the loop isn't disturbed when the missions change their
  // status and order with each reward taken.
  for (const { id } of day.getMissionList().filter(isReady)) {
    day.m_simp_mission_fetch_tos(id);
    game.stage.wait(400);
  }
  game.stage.wait(2000);
  // Each tap closes one window that asks for a tap on an empty place; the loop goes on until no
  // such text is left.
  while (game.texts.includes('点击空白处关闭')) {
    game.stage.tapAt(360, 1200);
    game.stage.wait(500);
  }
}

test('rewards of missions reach the bag once, and their score opens boxes', () => {
  const game = demo.enter();
  // Reads the bag anew at each call. The demo player has to own this item from the start, or
  // `find` gives undefined and the test throws.
  const stages = () => bagOf(game.player).goods.find(({ name }) => name === '进阶丹')!.num;
  const before = stages();
  game.raise(ModuleCommand.OPEN_DAILY_MISSION_DIALOG);
  takeOneByOne(game);
  // These five come from the missions alone, as `takeOneByOne` opens no boxes.
  expect(stages()).toBe(before + 5);
  expect(game.texts).toContain('50/100');

  // The third box isn't among those opened at the end, so the tap on it only shows what it holds.
  // The tap on the first then opens both boxes that a score of 50 reaches, those of 20 and 40.
  const [first, , third] = game.findAll(ActiveBoxView);
  game.tap(third.imgIcon);
  expect(game.texts).toContain('进阶丹');
  game.tapOn('确 认');
  game.tap(first.imgIcon);
  expect(first.status).toBe(2);
  expect(DailyMissionDataCenter.instance.fetchedGiftList).toEqual([20, 40]);
});

test('one press takes all rewards, also from the boxes that they open', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_DAILY_MISSION_DIALOG);
  game.tapOn('一键领取');
  expect(DailyMissionDataCenter.instance.fetchedGiftList).toEqual([20, 40]);
  expect(dots(0)).toBe(0);
  // Missions whose rewards are taken stand last.
  const areTaken = game.findAll(DailyMissionItem).map(({ btn }) => !btn.visible);
  // The default sort compares booleans as the strings "false" and "true", so rows that still show
  // a button have to come first.
  expect(areTaken).toEqual(areTaken.toSorted());
  // Both kinds of rows must occur, as a list of only one kind would count as sorted in any order.
  expect(new Set(areTaken).size).toBe(2);
});

test('whoever takes all rewards sees first what is left to do, also if the server tells of one after the other', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_DAILY_MISSION_DIALOG);
  const waiting = DailyMissionDataCenter.instance.getMissionList().filter(isReady);
  // The server leaves the requests unanswered, so the missions become taken only by the updates
  // pushed below, one every 100 ms.
  game.server.answer(m_simp_mission_fetch_tos, () => []);
  game.tapOn('一键领取');
  for (const { id } of waiting) {
    const news = { mission_type: MISSION_TYPE_DAILY, mission: mission(id, taken) };
    game.server.push(new m_simp_mission_update_toc(news));
    game.stage.wait(100);
  }
  const areTaken = game.findAll(DailyMissionItem).map(({ btn }) => !btn.visible);
  // The first value makes sure that there was more than one update, without which their sequence
  // would prove nothing.
  expect([waiting.length > 1, areTaken]).toEqual([true, areTaken.toSorted()]);
});

test('a new day begins with its missions undone and its boxes closed', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_DAILY_MISSION_DIALOG);
  takeOneByOne(game);
  const { instance: day } = DailyMissionDataCenter;
  // The score of 50 reaches the boxes of 20 and 40, which makes two dots once no mission's reward
  // waits.
  expect([day.daily_score, dots(0)]).toEqual([50, 2]);
  // The new spy still calls the real clock while the argument is worked out, so this gives now
  // plus 24 × 60 × 60 × 1000 ms. From then on the clock stands still at that time.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 86_400_000);
  game.raise(ModuleCommand.CHANGE_DAY);
  expect([day.daily_score, dots(0)]).toEqual([0, 0]);
});

test('what the player does anywhere moves missions on, and the one that is done says so', () => {
  const game = demo.enter();
  // Without this event the controller takes completed missions for old ones and shows nothing.
  game.raise(ModuleCommand.FIRST_MAP_ENTER);
  GuaJiDataCenter.instance.m_hanging_quick_tos();
  game.stage.wait(1000);
  game.closeDialogs();
  game.stage.wait(newsMs);
  expect(game.texts).toEqual(expect.arrayContaining(['日常完成', '快速战斗 (1/1)']));
  // Longer than the news stay: 3000 ms until they leave and 200 ms to slide out.
  game.stage.wait(3500);
  expect(game.texts).not.toContain('日常完成');
});

test('news of a mission come when the player has read what the same doing has earned, and give way to a window', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.FIRST_MAP_ENTER);
  const news = () => game.findAll(MissionCompleteTipView).length;
  GuaJiDataCenter.instance.m_hanging_quick_tos();
  game.stage.wait(newsMs);
  // The window with the earnings is still in front, so the news are held back although the mission
  // is done.
  expect([popUpInFront() !== null, news()]).toEqual([true, 0]);
  game.closeDialogs();
  game.stage.wait(newsMs);
  expect(news()).toBe(1);
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  // An opened window makes the news slide out, which takes 200 ms before they are destroyed.
  game.stage.wait(400);
  expect(news()).toBe(0);
});

test('missions that are completed together are told one after the other', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.FIRST_MAP_ENTER);
  // Both updates are pushed with no time in between, so two pieces of news wait for the screen at
  // once.
  for (const id of [101, 102]) {
    game.server.push(new m_simp_mission_update_toc({ mission_type: MISSION_TYPE_DAILY, mission: mission(id, ready) }));
  }
  game.stage.wait(newsMs);
  const [first, ...others] = game.findAll(MissionCompleteTipView);
  expect(others).toEqual([]);
  game.stage.wait(newsMs);
  expect([game.findAll(MissionCompleteTipView).length, first.destroyed]).toEqual([1, true]);
});

test('news of a mission wait until the fight is over', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.FIRST_MAP_ENTER);
  FightKeeper.isInFight = true;
  GuaJiDataCenter.instance.m_hanging_quick_tos();
  game.stage.wait(2000);
  game.closeDialogs();
  // The dialogs are closed by now, so it is the fight alone that holds the news back.
  expect(game.texts).not.toContain('日常完成');
  FightKeeper.isInFight = false;
  game.stage.wait(newsMs);
  expect(game.texts).toContain('日常完成');
});

test('missions whose rewards wait come first, taken ones last; boxes count once no reward waits', () => {
  const game = demo.enter();
  const { instance: daily } = DailyMissionDataCenter;
  // A score of 45 reaches the boxes of 20 and 40, and neither has been opened.
  const day = { daily_score: 45, fetched_score_gifts: [] };
  const list = [mission(101, taken), mission(103, running), mission(102, running), mission(104, ready)];
  game.server.push(new m_daily_mission_info_toc({ ...day, mission_list: list }));
  // Ready comes before running and running before taken; the two running ones stand by id,
  // although the server sent 103 before 102.
  expect(daily.getMissionList().map(({ id }) => id)).toEqual([104, 102, 103, 101]);
  game.stage.wait(100);
  // Only the ready mission 104 counts; the two boxes add nothing while its reward waits.
  expect(dots(0)).toBe(1);
  const update = new m_simp_mission_update_toc({ mission_type: MISSION_TYPE_DAILY, mission: mission(104, taken) });
  game.server.push(update);
  game.stage.wait(100);
  // With 104 taken no mission's reward is left, so the boxes of 20 and 40 count instead.
  expect(dots(0)).toBe(2);
});

// Each case gives the server's list and the ids that remain of it. In the first, 1001 is taken, so
// 1002 takes its place and is the only one shown.
test.each([
  ['the next one of a chain', [mission(1002, running), mission(1001, taken)], [1002]],
  ['the earliest whose reward waits', [mission(1002, ready), mission(1003, running)], [1002]],
  ['the last one when all are taken', [mission(1041, taken), mission(1042, taken)], [1042]],
  ['nothing that the table doesn’t know', [mission(7, ready)], []],
])('achievements show %s', (_, list, shown) => {
  demo.enter();
  const { instance: achievements } = AchievementDataCenter;
  achievements.setMissionList(list);
  expect(achievements.getMissionList().map(({ id }) => id)).toEqual(shown);
});

test('a reward that the server tells of only as the player comes stands first', () => {
  const game = demo.enter();
  const { instance: achievements } = AchievementDataCenter;
  const known = achievements.getMissionList().map(({ id }) => mission(id, running));
  achievements.setMissionList(known);
  // The last mission of the list becomes the ready one, so it can reach the first row only if the
  // list is ordered again after the server's answer.
  const mission_list = [...known.slice(0, -1), mission(known.at(-1)!.id, ready)];
  game.server.answer(m_achievement_info_tos, () => new m_achievement_info_toc({ mission_list }));
  game.raise(ModuleCommand.OPEN_DAILY_MISSION_DIALOG);
  game.tapOn('成就');
  expect(game.findAll(AchievementItem)[0].btn.label).toBe('领 奖');
});

test('an achievement is news only once', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.FIRST_MAP_ENTER);
  const done = () =>
    game.server.push(
      new m_simp_mission_update_toc({ mission_type: MISSION_TYPE_ACHIEVE, mission: mission(1012, ready, 50) }),
    );
  done();
  game.stage.wait(newsMs);
  expect(game.texts).toContain('成就达成');
  // Lets the first news slide out, so that a title found afterwards could only come from the
  // second message.
  game.stage.wait(4000);
  done();
  game.stage.wait(newsMs);
  expect(game.texts).not.toContain('成就达成');
});

test.each([
  [ready, true],
  [taken, false],
])('what is done in a fight is news afterwards, while its reward waits (status %i)', (status, isNews) => {
  const game = demo.enter();
  // With no reward left waiting, the two missions picked from the top of the list below are not
  // ready yet.
  takeOneByOne(game);
  game.raise(ModuleCommand.FIRST_MAP_ENTER);
  game.closeDialogs();
  const [{ id }, { id: other }] = DailyMissionDataCenter.instance.getMissionList() as [p_simp_mission, p_simp_mission];
  const tell = (status: number, id: number) =>
    game.server.push(new m_simp_mission_update_toc({ mission_type: MISSION_TYPE_DAILY, mission: mission(id, status) }));
  // Another mission is completed as well.
  tell(ready, other);
  // The news of the other mission come and go in this time, so the title looked for below can only
  // belong to `id`.
  game.stage.wait(4000);
  FightKeeper.isInFight = true;
  tell(ready, id);
  game.stage.wait(1000);
  expect(game.texts).not.toContain('日常完成');
  // Before the fight ends, the mission is told again as ready or now as taken. The news look at
  // the list once the screen is free, and drop a mission whose reward no longer waits.
  tell(status, id);
  FightKeeper.isInFight = false;
  game.stage.wait(1000);
  expect(game.texts.includes('日常完成')).toBe(isNews);
});

test('the news of an achievement lead to its reward, also by a tap on what it brings', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.FIRST_MAP_ENTER);
  const done = mission(1012, ready, 50);
  game.server.push(new m_simp_mission_update_toc({ mission_type: MISSION_TYPE_ACHIEVE, mission: done }));
  game.stage.wait(newsMs);
  // The icon of the reward takes no clicks itself, so the tap counts as one on the news, which
  // open the tab of their kind.
  game.stage.tap(game.findAll(MissionCompleteTipView)[0].goodItem);
  game.stage.wait(400);
  expect(game.findAll(AchievementView)).toHaveLength(1);
});

test('who is no VIP is offered to become one, and returns to the tab of before', () => {
  const game = demo.enter();
  // Below the level for VIP missions, so the VIP tab is refused and the offer appears.
  game.setRole({ vip_level: 0 });
  game.raise(ModuleCommand.OPEN_DAILY_MISSION_DIALOG);
  // Opening the achievements first makes them the tab to return to, distinct from the daily one
  // that the dialog starts with.
  for (const tab of ['成就', 'VIP任务']) game.tapOn(tab);
  // The level stands in the middle of the sentence, so only the part after it is compared.
  expect(game.texts.join()).toContain('才能开启VIP任务');
  // The name of the tab, and the title of its page.
  expect(game.texts).toEqual(expect.arrayContaining(['成就', '成 就']));
});

test('the missions for VIPs are there, however soon the server tells them', () => {
  const game = demo.enter();
  // Opens the VIP missions in their own dialog instead of the tab, and the test looks at once,
  // without letting time pass itself.
  game.raise(ModuleCommand.OPEN_VIP_MISSION_DIALOG);
  expect(game.texts).toContain('招募十次');
});

// With boxes at 30, 60 and 100, each third of the bar belongs to one box. A score of 80 is halfway
// from 60 to 100, so it fills (2 + 0.5) / 3 = 5/6. A score of 30 has reached its box and fills
// exactly 1/3, and 120 lies beyond the last box and fills the whole bar.
test.each([
  [0, 0],
  [15, 1 / 6],
  [30, 1 / 3],
  [80, 5 / 6],
  [120, 1],
])('a score of %i fills the VIPs’ bar by equal parts', (score, share) => {
  expect(shareOf(score, [30, 60, 100])).toBeCloseTo(share);
});
