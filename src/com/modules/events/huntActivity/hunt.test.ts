/*
 * Plays the hunt in a demo game, from the taps of the player to the answers of the demo server.
 * Tests of the dialog open it at a tab by its event, tap buttons by their text, let time pass on
 * the stage, and then check requests, texts or the data centre. Others call the data centre
 * directly or push messages and read the red points. The last test does the latter for the
 * missions of two festivals.
 */
import { expect, test } from 'vitest';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_simp_mission } from '#core/net/sharedRecords';
import { bagOf, gain } from '#demo/world/items/items';
import { whip } from '#demo/world/items/itemTypes';
import { refusal } from '#demo/world/refusal';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { LetterDataCenter } from '#modules/people/letter/LetterDataCenter';
import { m_simp_mission_list_toc } from '#modules/start/mission/missionMessages';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_activity_list_toc, m_activity_update_fetch_toc, p_activity_list } from '../activity/activityMessages.ts';
import { HuntActivityDataCenter } from './HuntActivityDataCenter.ts';
import { m_hunt_activity_fetch_tos } from './huntActivityMessages.ts';
import { HuntActivityBoxItem } from './view/HuntActivityBoxItem.ts';

const demo = useDemoWorld();

test('all boxes open one by one, with a single request at the end; then new ones cost something', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HUNT_ACTIVITY_DIALOG, { child_id: ActSubType.HUNT_TAB_10203 });
  // Counts anew at each call, so it can be compared before and after a wait.
  const asked = () => game.server.sent(m_hunt_activity_fetch_tos).length;
  game.tapOn('一键领取');
  // The boxes open on the screen first; the request waits until the last one has.
  expect(asked()).toBe(0);
  // At 80 ms a box this is about 50 steps, enough for the whole field and for the step that sends
  // the request.
  game.stage.wait(4000);
  expect(asked()).toBe(1);
  expect(HuntActivityDataCenter.instance.isAllOpen).toBe(true);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_HUNT_ACTIVITY_DIALOG, { child_id: ActSubType.HUNT_TAB_10203 });
  // The button has this label once all boxes are open, and a tap then asks for a new set instead.
  game.tapOn('打开宝箱');
  // The new set has come, and its boxes are closed.
  expect(HuntActivityDataCenter.instance.isAllOpen).toBe(false);
});

test('boxes that were opened at one tap are not opened a second time', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HUNT_ACTIVITY_DIALOG, { child_id: ActSubType.HUNT_TAB_10203 });
  const asked = () => game.server.sent(m_hunt_activity_fetch_tos).length;
  // Leaves a gap between the request and its answer, in which the second tap falls.
  game.server.delayMs = 800;
  game.tapOn('一键领取');
  game.stage.waitUntil(() => asked() > 0);
  // The data centre still has closed boxes, so the opening starts again. After about ten steps of
  // 80 ms the answer is there, and the next step ends the loop without a request.
  game.tapOn('一键领取');
  game.stage.wait(4000);
  expect([asked(), HuntActivityDataCenter.instance.isAllOpen]).toEqual([1, true]);
});

test('boxes that were paid for and not opened come by letter when the hunt ends', () => {
  const game = demo.enter();
  const { instance: hunt } = HuntActivityDataCenter;
  hunt.openAllBoxes();
  // Pays for a second set, which stays closed until the end.
  hunt.resetBoxes();
  const whips = () => bagOf(game.player).count(whip);
  // Counted after the reset, so that whatever the first set brought is not part of the difference.
  const before = whips();
  game.stay(7);
  const letters = [...LetterDataCenter.instance.allLettersMap.values()];
  // Without such a letter `find` gives undefined, and the test fails here.
  LetterDataCenter.instance.letter_accept_goods_tos(letters.find(({ title }) => title === '寻宝奇兵未领奖励')!.id);
  expect(whips() - before).toBe(4);
});

test('boxes that the server doesn’t open close again', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HUNT_ACTIVITY_DIALOG, { child_id: ActSubType.HUNT_TAB_10203 });
  // Has to be set before the tap, so that the request at the end of the opening meets the refusal.
  game.server.answer(m_hunt_activity_fetch_tos, () => refusal('背包已满'));
  // Goes by what is drawn, not by the data: an open box has an alpha of 0.6, a closed one 1.
  const openBoxes = () => game.findAll(HuntActivityBoxItem).filter(({ boxImg }) => boxImg.alpha < 1).length;
  game.tapOn('一键领取');
  expect(openBoxes()).toBeGreaterThan(0);
  game.stage.wait(4000);
  // The refusal makes the page refresh from the data centre, where the boxes have never been open.
  expect([game.texts.includes('背包已满'), openBoxes()]).toEqual([true, 0]);
});

test('the hunt sells several pieces at once', () => {
  const game = demo.enter();
  const pills = () => GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.EQUIP_WAKEFUL);
  const before = pills();
  game.raise(ModuleCommand.OPEN_HUNT_ACTIVITY_DIALOG, { child_id: ActSubType.HUNT_TAB_10201 });
  game.tapOn('80');
  // Raises the count from 1 to 2, hence the two pieces below.
  game.tapOn('+1');
  game.tapOn('购 买');
  expect(pills()).toBe(before + 2);
  // The question of how many has closed after the purchase.
  expect(game.texts).not.toContain('购 买');
  // Purchases in the shop don't use the hunt's own request.
  expect(game.server.sent(m_hunt_activity_fetch_tos)).toEqual([]);
});

test('whoever is asked how many over midnight may buy as many as the new day allows', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HUNT_ACTIVITY_DIALOG, { child_id: ActSubType.HUNT_TAB_10201 });
  game.tapOn('80');
  game.tapOn('购 买');
  game.tapOn('80');
  // One of the day's five is bought already, which leaves 4.
  expect(game.texts).toContain('最多可购买4个');
  // The question stays open over midnight and has to take up the new limit by itself.
  game.nextDay();
  expect(game.texts).toContain('最多可购买5个');
});

test('boxes bring the score that the second shop takes, which tells how much there is', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HUNT_ACTIVITY_DIALOG, { child_id: ActSubType.HUNT_TAB_10203 });
  game.tapOn('一键领取');
  game.stage.wait(4000);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_HUNT_ACTIVITY_DIALOG, { child_id: ActSubType.HUNT_TAB_10204 });
  expect(game.texts).toContain('限量兑换，现有360');
  game.tapOn('80');
  game.tapOn('购 买');
  // One piece for 80 has been bought: 360 - 80 = 280.
  expect(game.texts).toContain('限量兑换，现有280');
});

test('boxes call until the hunt is over, and nothing lights it again', () => {
  const game = demo.enter();
  const { HUNT_ACT } = ActBigType;
  const redAfter = (news: Message) => {
    game.server.push(news);
    // Gives the client time to count again before the points are read.
    game.stage.wait(100);
    // The hunt's own panel and the icon that leads to it, which get the same counts.
    return [HUNT_ACT, PanelEventConstants.HUNT_ACTIVITY_RIDE].map((panel) =>
      RedPointMgr.ins.getRedNum(panel, ActSubType.HUNT_TAB_10203),
    );
  };
  // The client counts the hunt's red points itself, whatever the server's list says.
  const nothing = new m_activity_update_fetch_toc({ fetch_list: new p_activity_list({ big_type: HUNT_ACT }) });
  expect(redAfter(nothing)).toEqual([1, 1]);
  // An empty list means that no tab of the hunt is running, so its boxes count for nothing.
  expect(redAfter(new m_activity_list_toc())).toEqual([0, 0]);
  expect(redAfter(gain(game.player, ItemConst.TREASURE_COMMON))).toEqual([0, 0]);
});

test('a festival counts its own missions only, and the server does until they have come', () => {
  const game = demo.enter();
  const { FESTIVAL_ACT_YUANDAN, FESTIVAL_ACT_SHENGDAN } = PanelEventConstants;
  const { FESTIVAL_MISSION_YUANDAN, FESTIVAL_MISSION_SHENGDAN } = ActSubType;
  const red = () => {
    game.stage.wait(100);
    return [
      RedPointMgr.ins.getRedNum(FESTIVAL_ACT_YUANDAN, FESTIVAL_MISSION_YUANDAN),
      RedPointMgr.ins.getRedNum(FESTIVAL_ACT_SHENGDAN, FESTIVAL_MISSION_SHENGDAN),
    ];
  };
  const fetch_list = new p_activity_list({
    big_type: ActBigType.FESTIVAL_ACT_SHENGDAN,
    type_list: [FESTIVAL_MISSION_SHENGDAN],
  });
  // Lights the second festival by the server's word alone, as its missions never come in this
  // test.
  game.server.push(new m_activity_update_fetch_toc({ fetch_list }));
  const list = (status: number) =>
    new m_simp_mission_list_toc({
      big_type: ActBigType.NEW_YEA_ACT,
      mission_list: [new p_simp_mission({ id: 1, status })],
    });
  // A mission with status 1 lights the first festival.
  game.server.push(list(1));
  expect(red()).toEqual([1, 1]);
  game.server.push(list(0));
  // With status 0 the first goes out, while the second keeps the server's point.
  expect(red()).toEqual([0, 1]);
});
