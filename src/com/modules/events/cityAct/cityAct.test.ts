/*
 * Plays the city celebration through its dialogs against a demo server, from patrols and their
 * questions to the market and the end of the activity. Each test enters a game with `openAt` at
 * one tab, and most go on by taps, pushed messages and waiting on the stage's clock. Delays of the
 * server's answers are set against these waits, so changing one of the numbers can make a test
 * miss the moment it is about.
 */
import { expect, test } from 'vitest';
import { ActBigType } from '#core/constants/ActBigType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { Point } from '#engine/geom/Point';
import { Dialog } from '#engine/ui/Dialog';
import { ShopBuyTipDialog } from '#modules/shop/shop/dialog/ShopBuyTipDialog';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_activity_list_toc, m_activity_shop_buy_tos } from '../activity/activityMessages.ts';
import { ScoreGiftItem } from '../activity/ScoreGiftItem.ts';
import { TeHuiShopDialog } from '../teHuiShop/dialog/TeHuiShopDialog.ts';
import { TimeActivityDataCenter } from '../timeActivity/TimeActivityDataCenter.ts';
import { CityActDataCenter } from './CityActDataCenter.ts';
import { m_city_activity_game_active_toc } from './cityActMessages.ts';
import { CityActAnswerDialog } from './dialog/CityActAnswerDialog.ts';
import { CityActDialog } from './dialog/CityActDialog.ts';
import { CityActRewardDialog } from './dialog/CityActRewardDialog.ts';
import { CityActGameListItem } from './view/CityActGameListItem.ts';
import { CityActGameListView } from './view/CityActGameListView.ts';
import { CityActInfoItem } from './view/CityActInfoItem.ts';

const demo = useDemoWorld();
const { GAME, MARK } = CityActDataCenter;
/**
 * Looks the data up at each call, so that no test holds on to an instance from an earlier game.
 */
const city = () => CityActDataCenter.instance.data;
/**
 * Undefined as long as the view isn't on the stage.
 */
const street = (game: DemoGame) => game.findAll(CityActGameListView)[0];

/**
 * `child_id` is one of the tabs, such as `GAME` or `MARK`.
 */
function openAt(child_id: number): DemoGame {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CITY_ACT_DIALOG, { child_id });
  return game;
}

/**
 * `place` counts the listed places from 0, so by default the first one is entered.
 */
function goToStreet(game: DemoGame, place = 0): void {
  game.tap(game.findAll(CityActGameListItem)[place].gobtn);
}

test('the player walks up to people one after the other; their answers quieten the city', () => {
  const game = openAt(GAME);
  goToStreet(game);
  for (const met of [1, 2]) {
    game.tapOn('巡 逻');
    // Enough for the walk to end and the question to open.
    game.stage.wait(1500);
    game.tap(game.findAll(CityActAnswerDialog)[0].choosebtn2);
    // Stamina starts at 60 and each answer costs 10 and brings 12 of public order: 50 and 12 after
    // the first, 40 and 24 after the second.
    expect(city()).toMatchObject({ cur_score: 60 - 10 * met, secure_score: 12 * met });
    // The second answer has reached a step: its box opens first.
    if (met === 2) {
      game.stage.wait(2000);
      game.tapOn('点击空白处关闭');
    }
    game.tapOn('多 谢');
  }
  // Then others stand in the street.
  game.closeDialogs();
  // Both had been met, so zeros here mean that neither of the two is marked as `visited` any more.
  expect(city().address_status[0].npc_status.map(({ val }) => val)).toEqual([0, 0]);
});

test('a question left open puts the player back, and a walk is over when he looks elsewhere', () => {
  const game = openAt(GAME);
  goToStreet(game);
  game.tapOn('巡 逻');
  // A tap on the street lets impatient players arrive at once.
  game.tap(street(game).imgBg2);
  game.findAll(CityActAnswerDialog)[0].close();
  game.stage.wait(500);
  // Closing without an answer costs nothing, and the button is ready for another walk.
  expect([city().cur_score, street(game).gamebtn.gray]).toEqual([60, false]);
  game.tapOn('巡 逻');
  game.tapOn('集市');
  // Longer than a walk takes, so a question that was still to come would be open by now.
  game.stage.wait(2000);
  expect(game.findAll(CityActAnswerDialog)).toHaveLength(0);
});

test('whoever taps on to be there sooner doesn’t answer, or lose, a question that he hasn’t read', () => {
  const game = openAt(GAME);
  goToStreet(game);
  const question = () => game.findAll(CityActAnswerDialog)[0];
  game.tapOn('巡 逻');
  game.stage.wait(1500);
  const { width, height } = question().choosebtn1;
  // The middle of the first answer in stage coordinates. It has to be measured while the question
  // is open, since the taps below aim at the spot before the question is back.
  const { x, y } = question().choosebtn1.localToGlobal(new Point(width / 2, height / 2));
  question().close();
  game.tapOn('巡 逻');
  // Four taps, 300 ms apart, go on for 1.2 seconds, across the moment when the question appears
  // under them.
  for (let tap = 0; tap < 4; tap++) {
    game.stage.tapAt(x, y);
    game.stage.wait(300);
  }
  // The question is still there and the stamina untouched, so no tap has counted as an answer.
  expect([question()?.visible, city().cur_score]).toEqual([true, 60]);
  game.tap(question().choosebtn1);
  // A tap after that does count: 60 less 10.
  expect(city().cur_score).toBe(50);
});

test('whoever closes a question may walk up to the same person again at once', () => {
  const game = openAt(GAME);
  goToStreet(game);
  game.tapOn('巡 逻');
  game.stage.wait(1500);
  game.stage.tap(game.findAll(CityActAnswerDialog)[0].closeBtn);
  // Much shorter than a walk, so the next one starts right after the closing.
  game.stage.wait(300);
  game.stage.tap(street(game).gamebtn);
  game.stage.wait(1500);
  expect(game.findAll(CityActAnswerDialog)).toHaveLength(1);
});

test('whoever loses an answer with the line goes on to the next person', () => {
  const game = openAt(GAME);
  goToStreet(game);
  const asking = () => {
    game.tapOn('巡 逻');
    game.stage.wait(1500);
    return game.findAll(CityActAnswerDialog)[0];
  };
  const first = asking();
  // Kept as text, since the dialog itself may show another question later.
  const question = first.content.innerHTML;
  // Keeps the answer under way long enough to be dropped by `loseAnswers`.
  game.server.delayMs = 1000;
  game.tap(first.choosebtn1);
  game.server.loseAnswers();
  // Back to no delay before the next request, whose answer would otherwise take longer than the
  // 500 ms waited for it.
  game.server.delayMs = 0;
  // Asked for anew, as after a cut line.
  TimeActivityDataCenter.instance.m_activity_info_tos(ActBigType.CITY_ACT_MARK, GAME);
  game.stage.wait(500);
  // Another text means that another person is asking, so the lost answer hasn't held the player at
  // the first one.
  expect(asking().content.innerHTML).not.toBe(question);
});

test('whoever has left the street before his answer is counted isn’t led back there', () => {
  const game = openAt(GAME);
  goToStreet(game);
  game.tapOn('巡 逻');
  game.stage.wait(1500);
  // Long enough for the player to go back before the answer arrives, yet within the 1000 ms waited
  // below.
  game.server.delayMs = 900;
  game.tap(game.findAll(CityActAnswerDialog)[0].choosebtn1);
  game.tap(street(game).backbtn);
  game.stage.wait(1000);
  // The stamina shows that the answer was counted in the end; the street stays hidden all the
  // same.
  expect([city().cur_score, street(game).gameview.visible]).toEqual([50, false]);
});

test('steps of public order bring their gifts by themselves: a tap only shows them', () => {
  const game = openAt(GAME);
  // The controller takes over all three scores from this message, so the present ones are spread
  // in and only public order differs.
  game.server.push(new m_city_activity_game_active_toc({ ...city(), secure_score: 55 }));
  game.stage.wait(400);
  const [first] = game.findAll(ScoreGiftItem);
  // An item that never got a red point has no such child, which counts as hidden.
  expect(first.getChildByName('redPoint')?.visible ?? false).toBe(false);
  game.tap(first);
  expect(game.texts).toContain('奖励预览');
});

test('without stamina nobody walks', () => {
  const game = openAt(GAME);
  expect(RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.CITY_ACT, GAME)).toBe(true);
  // Less than the 10 that the cheapest patrol costs, so no place is left to count for the red
  // point.
  game.server.push(new m_city_activity_game_active_toc({ cur_score: 5 }));
  game.stage.wait(1000);
  expect(RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.CITY_ACT, GAME)).toBe(false);
  goToStreet(game);
  game.tapOn('巡 逻');
  expect(game.texts).toContain('耐力不足，无法巡逻');
  expect(game.findAll(CityActRewardDialog)).toHaveLength(0);
  game.server.push(new m_city_activity_game_active_toc({ cur_score: 25 }));
  game.stage.wait(100);
  // Stamina in hand before the cost of a patrol; the open street follows the news without being
  // entered again.
  expect(street(game).needtxt.text).toBe('25/10');
});

test('only places that the stamina is enough for call', () => {
  const game = openAt(GAME);
  // One entry for each place in the order of the list, true where its button has a visible red
  // point.
  const calling = () =>
    game.findAll(CityActGameListItem).map(({ gobtn }) => gobtn.getChildByName('redPoint')?.visible ?? false);
  expect(calling()).toEqual([true, true, true]);
  game.server.push(new m_city_activity_game_active_toc({ cur_score: 12 }));
  game.stage.wait(100);
  // 12 covers the first place, which costs 10, but neither of the others.
  expect(calling()).toEqual([true, false, false]);
});

test('merchants wait for a quiet city, and the chosen one stays after a purchase', () => {
  const game = openAt(MARK);
  game.tapOn('西域商队');
  expect(game.texts.join()).toContain('治安值提升至50时');
  // Exactly the score that the merchant asks for, which is enough because the comparison is `>=`.
  game.server.push(new m_city_activity_game_active_toc({ secure_score: 50 }));
  game.tapOn('本地货郎');
  game.tapOn('西域商队');
  game.tapOn('免 费');
  // Holds after the purchase too: the merchant is still the chosen one, and public order hasn't
  // fallen back below 50.
  expect(game.texts.join()).not.toContain('治安值提升至');
  expect(game.texts).toContain('300');
});

test('the market opens at the merchant who calls', () => {
  const game = openAt(CityActDataCenter.INFO);
  const { MARK_SHOP_ID_2001: local, MARK_SHOP_ID_2002: western } = CityActDataCenter;
  // Set by hand so that only the second merchant calls; opening at the first one out of habit
  // would fail the test.
  for (const merchant of [local, western]) RedPointMgr.ins.SetRedData(MARK, merchant, merchant === western);
  game.tapOn('集市');
  // This hint belongs to the western merchant, who still waits for public order, so it tells which
  // one is chosen.
  expect(game.texts.join()).toContain('治安值提升至50时');
});

test('a single tap on goods that are there only once spends no gold without a question', () => {
  const game = openAt(MARK);
  // Counts the purchase orders that have reached the server, whatever the dialogs show.
  const orders = () => game.server.sent(m_activity_shop_buy_tos).length;
  // High enough for the merchant chosen below to sell.
  game.server.push(new m_city_activity_game_active_toc({ secure_score: 500 }));
  game.tapOn('江南巨贾');
  game.tapOn('800');
  // The tap has sent nothing yet and has brought up a question that names the goods.
  expect([orders(), game.texts.join().includes('购买名将三选箱')]).toEqual([0, true]);
  game.tapOn('确 认');
  expect(orders()).toBe(1);
});

test('the question how many waits for the purchase, whatever else the market tells meanwhile', () => {
  const game = openAt(CityActDataCenter.INFO);
  const questions = () => game.findAll(ShopBuyTipDialog).length;
  // The market's answer to opening the tab is to arrive only after the goods have been tapped.
  game.server.delayMs = 900;
  game.tapOn('集市');
  game.tapOn('80');
  game.stage.wait(1000);
  // By now that answer is in, and the question must have outlived it.
  expect(questions()).toBe(1);
  game.tapOn('购 买');
  game.server.delayMs = 0;
  // The purchase is still waiting for its delayed answer when the line is cut; afterwards the
  // question is closed and one of five is counted.
  game.cutLine();
  expect([questions(), game.texts.includes('每日限购：1/5')]).toEqual([0, true]);
  game.tapOn('80');
  game.tapOn('购 买');
  // The same once more without a delay, to show that buying still works after the cut: 2 of 5.
  expect([questions(), game.texts.includes('每日限购：2/5')]).toEqual([0, true]);
});

test('news lead to where they happen', () => {
  const game = openAt(CityActDataCenter.INFO);
  // The last entry of the news is the one that leads to the patrols.
  game.tap(game.findAll(CityActInfoItem).at(-1));
  expect(street(game).visible).toBe(true);
});

test('a question that is still open when the celebration ends goes with it', () => {
  const game = openAt(GAME);
  goToStreet(game);
  game.tapOn('巡 逻');
  game.stage.wait(1500);
  // A list without activities tells the client that none is running, this one included.
  game.server.push(new m_activity_list_toc());
  // The notice is the only text left, so the city's dialog has closed along with the question.
  expect([game.findAll(CityActAnswerDialog), game.texts]).toEqual([[], ['活动已结束']]);
});

test('whoever followed a link away comes back to a city that still celebrates, and not to one that has ended', () => {
  const game = openAt(GAME);
  // `news` runs while the other dialog covers the city, between leaving and coming back. The
  // result is the number of city dialogs open after the return.
  const followAndReturn = (news: () => void) => {
    const { CLOSE_CITY_ACT_DIALOG } = ModuleCommand;
    SystemAccess.gotoSystemPanelById(PanelEventConstants.TE_HUI_SHOP, 0, CLOSE_CITY_ACT_DIALOG);
    game.stage.wait(400);
    news();
    game.findAll(TeHuiShopDialog)[0].close(Dialog.CLOSE);
    game.stage.wait(400);
    return game.findAll(CityActDialog).length;
  };
  expect(followAndReturn(() => {})).toBe(1);
  // Has to come second: once the activity is over, there is no city left to return to.
  expect(followAndReturn(() => game.server.push(new m_activity_list_toc()))).toBe(0);
});
