/*
 * Plays the spring festival through the demo game: tests open the dialog, tap on labels as the
 * player sees them, and compare the screen with the state in the data centers. Where a case is
 * hard to reach by tapping, they push server messages or change the held state directly. A few
 * check plain functions such as daysOf and fillOf without entering a game. The texts and amounts
 * expected here belong to the demo world, so a change to its data can break them.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ActBigType } from '#core/constants/ActBigType';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { p_activity_time, p_goods, p_kv, p_kv_reward, p_shop_item } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { pay } from '#demo/world/costs';
import { bagOf } from '#demo/world/items/items';
import { urls } from '#engine/io/urls';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { m_goods_update_toc } from '#modules/items/bag/bagMessages';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { ShopItemDataVO } from '#modules/shop/shop/ShopItemDataVO';
import { useDemoWorld } from '#test/demoGame';
import { UIListItemData } from '#ui/lists/UIListItemData';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { ActivityShopDataCenter } from '../activity/ActivityShopDataCenter.ts';
import { ActivityShopItem } from '../activity/ActivityShopItem.ts';
import {
  m_activity_info_tos,
  m_activity_shop_info_toc,
  m_activity_shop_update_toc,
  p_activity_shop,
} from '../activity/activityMessages.ts';
import { ActivityShopBuyDialog } from '../activity/dialog/ActivityShopBuyDialog.ts';
import { fillOf } from '../activity/ScoreGiftBar.ts';
import { TimeActivityDataCenter } from '../timeActivity/TimeActivityDataCenter.ts';
import { SpringShopDengMiDialog } from './dialog/SpringShopDengMiDialog.ts';
import { SpringShopDialog } from './dialog/SpringShopDialog.ts';
import { SpringAction, SpringShops } from './SpringShopConsts.ts';
import { SpringShopDataCenter } from './SpringShopDataCenter.ts';
import { daysOf } from './SpringShopSignItemVo.ts';
import { m_spring_act_info_toc } from './springShopMessages.ts';
import { SpringShopDengMiItem } from './view/SpringShopDengMiItem.ts';
import { SpringShopSignViewItem } from './view/SpringShopSignViewItem.ts';

const demo = useDemoWorld();
const countOf = (typeId: number) => GoodsManager.instance.GetGoodsNumByTypeId(typeId);

/**
 * The page is given by its tab's label exactly as shown, including the space inside it.
 */
function festivalOn(page: string) {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_SPRING_SHOP_DIALOG);
  game.tapOn(page);
  return game;
}

// With today 3 and only day 1 signed, day 2 is missed (0), day 3 is open (1), day 1 is signed (2)
// and day 4 is still to come (3), which gives 2, 3, 1, 4.
test('days stand in their order: missed ones, today, signed ones, and what comes later', () => {
  const all_sign_rewards = [1, 2, 3, 4].map((key) => new p_kv_reward({ key }));
  const days = daysOf(new m_spring_act_info_toc({ today_id: 3, signed_days: [1], all_sign_rewards }));
  expect(days.map(({ sign_id }) => sign_id)).toEqual([2, 3, 1, 4]);
});

// With gifts evenly spaced up to 6, the share equals the score divided by 6: 3 gives 0.5 and 4
// gives 2/3. A score of 9 is capped at 1.
test.each([
  [0, 0],
  [3, 0.5],
  [4, 2 / 3],
  [9, 1],
])('a score of %i fills %d of the way to gifts at 2, 4 and 6', (score, share) => {
  expect(fillOf(score, [2, 4, 6])).toBe(share);
});

test('a pack for money shows its own large picture, where there is one, and opens to a tap on it until it is gone', () => {
  const picture = 'res/goods/40030001.png';
  // Having an entry here is what makes the picture count as present. The map outlives the test, so
  // the entry is taken out again afterwards.
  urls.versions.set(picture, '1');
  onTestFinished(() => void urls.versions.delete(picture));
  const game = festivalOn('集 市');
  const shown = game.findAll(ActivityShopItem).filter(({ packImg }) => packImg.visible);
  expect(shown.map(({ packImg, nameTxt }) => [packImg.skin, nameTxt.text])).toEqual([[picture, '名将自选箱x2']]);
  game.tap(shown[0].packImg);
  expect(game.findAll(ActivityShopBuyDialog).map(({ nameTxt }) => nameTxt.text)).toEqual(['名将自选箱x2']);
  // A new day may bring other goods.
  const big_type = ActBigType.SPRING_SHOP_ACT;
  const type = SpringShopDataCenter.SUB_TYPE_SPRING_MARKET;
  // This message brings no goods at all, so the open purchase dialog has lost what it was showing
  // and has to go.
  game.server.push(new m_activity_shop_info_toc({ big_type, type }));
  game.stage.wait(100);
  expect(game.findAll(ActivityShopBuyDialog)).toEqual([]);
});

// Zero turns into a word, 12,345 stays in full, and 1,250,000 is shortened to 125 units of ten
// thousand.
test.each([
  [0, '免 费'],
  [12_345, '12345'],
  [1_250_000, '125万'],
])('goods that cost %i say %s', (price, text) => {
  const game = festivalOn('集 市');
  const [cell] = game.findAll(ActivityShopItem);
  const record = new p_shop_item({ item_id: ItemConst.COST_GOLD, price, price_type: ItemConst.COST_SILVER });
  // Fills the cell directly, so the price's text is checked without any message from the server.
  cell.UpdateItem(new UIListItemData(0, new ShopItemDataVO(1, 1, 0, record)));
  expect(cell.priceTxt.text).toBe(text);
});

test('free goods call only those who may have them', () => {
  const game = demo.enter();
  const big_type = ActBigType.SPRING_SHOP_ACT;
  const type = SpringShopDataCenter.SUB_TYPE_SPRING_MARKET;
  const callsWith = (vipLevel: number) => {
    // The limit is the lowest VIP level that may have the goods: the player's own level still
    // raises one red point, one level more raises none.
    const params = [new p_kv({ key: ShopItemDataVO.KEY_VIP_LIMIT, val: vipLevel })];
    const shop_item_list = [new p_shop_item({ goods_id: 1, item_id: ItemConst.COST_GOLD, params })];
    const shop_list = [new p_activity_shop({ shop_id: SpringShops.Market, shop_item_list })];
    game.server.push(new m_activity_shop_info_toc({ big_type, type, shop_list }));
    game.stage.wait(100);
    return RedPointMgr.ins.getRedNum(PanelEventConstants.SPRING_SHOP, type);
  };
  expect([callsWith(roleState.vipLevel), callsWith(roleState.vipLevel + 1)]).toEqual([1, 0]);
});

// The dialog is opened anew for each tap, and the first entry is the next day to sign. Missed days
// come first, so the first tap takes day 2 and leaves the count at 1; the second signs today and
// raises it to 2.
test('only signing today counts, but what a missed day brings can still be had', () => {
  const game = demo.enter();
  const days = () => SpringShopDataCenter.instance.getActGift(SpringShopDataCenter.SUB_TYPE_SPRING_SIGN)!.score;
  for (const score of [1, 2]) {
    game.raise(ModuleCommand.OPEN_SPRING_SHOP_DIALOG);
    game.tap(game.findAll(SpringShopSignViewItem)[0].btn);
    game.closeDialogs();
    expect(days()).toBe(score);
  }
  expect(SpringShopDataCenter.instance.springInfo!.signed_days).toEqual([1, 2, 3]);
});

test('missed days can still be signed while the festival closes, but count no more', () => {
  const game = demo.enter();
  game.stay(5);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_SPRING_SHOP_DIALOG);
  const { instance: festival, SUB_TYPE_SPRING_SIGN } = SpringShopDataCenter;
  // Pairs the number of signed days with the score that counts towards gifts, as only the first
  // may grow once the festival is closing.
  const signed = () => [festival.springInfo!.signed_days.length, festival.getActGift(SUB_TYPE_SPRING_SIGN)!.score];
  const before = signed();
  game.tap(game.findAll(SpringShopSignViewItem)[0].btn);
  expect([festival.isClosing, ...signed()]).toEqual([true, before[0] + 1, before[1]]);
});

test('a riddle takes one answer, marks it and closes', () => {
  const game = festivalOn('灯 谜');
  const [riddle] = SpringShopDataCenter.instance.exam_info!.exam_list;
  game.raise(ModuleCommand.OPEN_SPRING_SHOP_DENG_MI_DIALOG, riddle);
  expect(riddle.select).toBe(0);
  // Holds the reply back, so the check after the tap sees the option already marked while select
  // is still 0.
  game.server.delayMs = 700;
  game.tapOn('A. 马超');
  const chosen = game.findAll(SpringShopDengMiItem).filter(({ btn }) => btn.skin.includes('Yellow'));
  expect([riddle.select, chosen.map(({ btn }) => btn.label)]).toEqual([0, ['A. 马超']]);
  game.stage.wait(500);
  game.server.delayMs = 0;
  game.tapOn('B. 张飞');
  // The first pick, option 1, stands although the second tap was on the right answer, option 2.
  expect(riddle).toMatchObject({ select: 1, answer: 2 });
  // Outlasts the dialog's countdown of five seconds.
  game.stage.wait(6000);
  expect(game.texts).not.toContain('A. 马超');
});

test('the right answer is for sale only as often as the day allows', () => {
  const game = festivalOn('灯 谜');
  const info = SpringShopDataCenter.instance.exam_info!;
  const isForSale = [1, 0].map((left) => {
    // Changed in the held info before the dialog opens, because the dialog reads the remaining
    // tries while it draws itself.
    info.remain_auto_times = left;
    game.raise(ModuleCommand.OPEN_SPRING_SHOP_DENG_MI_DIALOG, info.exam_list[0]);
    const { disabled } = game.findAll(SpringShopDengMiDialog)[0].btnAuto;
    game.closeDialogs();
    return !disabled;
  });
  expect(isForSale).toEqual([true, false]);
});

test('the right answer costs gold only after a question', () => {
  const game = festivalOn('灯 谜');
  const [riddle] = SpringShopDataCenter.instance.exam_info!.exam_list;
  game.raise(ModuleCommand.OPEN_SPRING_SHOP_DENG_MI_DIALOG, riddle);
  const gold = countOf(ItemConst.COST_GOLD);
  const spent = () => [gold - countOf(ItemConst.COST_GOLD), riddle.select];
  game.tapOn('20 自动答题');
  // The tap on the priced button has only brought up the question: no gold is gone and no answer
  // is recorded.
  expect([spent(), game.texts.join()]).toEqual([[0, 0], expect.stringContaining('购买正确答案')]);
  game.tapOn('确 认');
  // Confirming takes the 20 gold named on the button, and the recorded choice equals the right
  // answer.
  expect(spent()).toEqual([20, riddle.answer]);
});

test('what the player buys out in the exchange stays in its place', () => {
  const game = festivalOn('灯 谜');
  game.tapOn('限时兑换');
  const names = () => game.findAll(ActivityShopItem).map(({ nameTxt }) => nameTxt.text);
  const before = names();
  const [chest] = ActivityShopDataCenter.instance.getShopItemDataVoList(
    ActBigType.SPRING_SHOP_ACT,
    SpringShopDataCenter.SUB_TYPE_SPRING_MISSION_SHOP,
    SpringShops.Exchange,
  );
  // A copy of the goods' record with as many bought as allowed, which makes it sold out.
  const shop_item = new p_shop_item({ ...chest.info, buy_num: chest.info.max_buy_num });
  const { big_type, activity_id: type, shop_id } = chest;
  game.server.push(new m_activity_shop_update_toc({ big_type, type, shop_id, shop_item }));
  game.stage.wait(100);
  // The chest was fetched before the update, so this also requires that the update changes that
  // same object instead of replacing it. The equal lists of names show that nothing moved.
  expect([chest.isSellOut, names()]).toEqual([true, before]);
});

test('the score of riddles buys goods; a price that money pays comes with an order', () => {
  const game = festivalOn('灯 谜');
  const score = countOf(ItemConst.COST_SPRING_SCORE);
  game.tapOn('限时兑换');
  // Buttons are found by their price, so this takes goods that cost 30 points; the same amount
  // must then be missing from the bag.
  game.tapOn('30');
  game.tapOn('购 买');
  expect(countOf(ItemConst.COST_SPRING_SCORE)).toBe(score - 30);
  game.tapOn('集 市');
  game.tapOn('6元');
  // Paying with money creates an order for 6 and takes one of the three purchases allowed, hence
  // 1/3 below.
  expect(game.orders).toMatchObject([{ pay_money: 6, goods_name: '杜康酒' }]);
  expect(game.texts.join()).toContain('本期限购：1/3');
});

test('the monster takes a firecracker, and the third fight opens a gift', () => {
  const game = demo.enter();
  // The type id of the firecrackers, of which each fight uses up one.
  const crackers = countOf(12000123);
  for (let i = 0; i < 3; i++) {
    game.raise(ModuleCommand.OPEN_SPRING_SHOP_DIALOG, { child_id: SpringShopDataCenter.SUB_TYPE_SPRING_MONSTER });
    game.tapOn('自动挑战');
    game.closeDialogs();
  }
  expect(countOf(12000123)).toBe(crackers - 3);
  // Three fights have made exactly one gift ready to take.
  expect(SpringShopDataCenter.instance.getScoreGiftRedCount(SpringShopDataCenter.SUB_TYPE_SPRING_MONSTER)).toBe(1);
});

test('who lacks what an exchange costs is led to where it is won', () => {
  const game = festivalOn('灯 谜');
  game.tapOn('限时兑换');
  const score = bagOf(game.player).goods.find(({ type_id }) => type_id === ItemConst.COST_SPRING_SCORE)!;
  // Sets the held score to none through an ordinary bag update, so the exchange can't be paid.
  game.server.push(new m_goods_update_toc({ goods: [new p_goods({ ...score, num: 0 })] }));
  game.stage.wait(100);
  game.tapOn('60');
  game.tapOn('前 往');
  // This button belongs to the monster's page, so finding it shows where the player was led.
  expect(game.texts).toContain('自动挑战');
});

test('whoever leaves what a mission of the market has led him to is back at that mission', () => {
  const game = festivalOn('集 市');
  game.tapOn('元宝消耗');
  game.tapOn('前 往');
  game.stage.wait(800);
  // Following the mission has closed the festival, so the text found at the end must come from a
  // dialog opened anew.
  expect(game.findAll(SpringShopDialog)).toHaveLength(0);
  dialogs.topDialog()!.close(Dialog.CLOSE);
  game.stage.wait(800);
  // The text belongs to the inner page tapped at the start, so coming back to the market's tab
  // alone wouldn't be enough.
  expect(game.texts).toContain('累计消耗500元宝');
});

test('whoever comes for the reward of a mission finds its page open in the market', () => {
  const game = demo.enter();
  game.server.push(...pay(game.player, [[ItemConst.COST_GOLD, 500]])!);
  SpringShopDataCenter.instance.m_spring_act_op_tos(SpringShopDataCenter.SUB_TYPE_SPRING_SIGN, SpringAction.Sign, 2);
  game.stage.wait(100);
  game.closeDialogs();
  // Names only the tab, not an inner page, so the market itself has to choose the one where the
  // reward waits.
  game.raise(ModuleCommand.OPEN_SPRING_SHOP_DIALOG, { child_id: SpringShopDataCenter.SUB_TYPE_SPRING_MARKET });
  expect(game.texts).toContain('累计消耗500元宝');
});

test('riddles, fights and what is won by them begin anew each day, the sign-in goes on', () => {
  const game = festivalOn('年 兽');
  const { SUB_TYPE_SPRING_SIGN: signIn, SUB_TYPE_SPRING_MONSTER: monster } = SpringShopDataCenter;
  const { instance: festival } = SpringShopDataCenter;
  game.tapOn('自动挑战');
  // Answers riddle 1 with its first option directly, without opening its dialog.
  festival.m_spring_act_op_tos(SpringShopDataCenter.SUB_TYPE_SPRING_DENG_MI, SpringAction.Answer, 1, 1);
  game.stage.wait(100);
  // Reads the data center anew on each call, so it also sees lists that the new day has replaced.
  const state = () => ({
    answered: festival.exam_info!.exam_list.filter(({ select }) => select > 0).length,
    fights: festival.getActGift(monster)!.score,
    signed: festival.getActGift(signIn)!.score,
  });
  expect(state()).toEqual({ answered: 1, fights: 1, signed: 1 });
  game.nextDay();
  game.raise(ModuleCommand.CHANGE_DAY);
  // The answer and the fight are back at 0, while the sign-in keeps its day.
  expect(state()).toEqual({ answered: 0, fights: 0, signed: 1 });
});

test('what is spent and paid after the festival counts for nothing', () => {
  const game = festivalOn('集 市');
  const { SUB_TYPE_SPRING_MISSION: spent, SUB_TYPE_SPRING_MISSION_PAY: paid } = SpringShopDataCenter;
  // Spends 100 gold and pays 6 in money, then gives the progress of the fourth mission of each
  // kind.
  const buy = () => {
    game.server.push(...pay(game.player, [[ItemConst.COST_GOLD, 100]])!);
    game.tapOn('春节直购');
    game.tapOn('6元');
    game.tapOn('点击空白处关闭');
    return [spent, paid].map((part) => SpringShopDataCenter.instance.getMissions(part)[3].cur_progress);
  };
  const during = buy();
  // Moves only the clock, by five days in milliseconds; the request that follows fetches the state
  // for the new time.
  vi.setSystemTime(Date.now() + 5 * 86_400_000);
  TimeActivityDataCenter.instance.m_activity_info_tos(ActBigType.SPRING_SHOP_ACT, spent);
  // After the end the spent gold stands at 0 in spite of another 100, and the payments stay at 6
  // instead of reaching 12.
  expect([during, buy()]).toEqual([
    [100, 6],
    [0, 6],
  ]);
});

test('the monster stays for the day on which the market still sells firecrackers', () => {
  const game = festivalOn('年 兽');
  // After the same stay the test of missed days finds the festival closing, yet the fight still
  // counts.
  game.stay(5);
  game.tapOn('自动挑战');
  expect(SpringShopDataCenter.instance.getActGift(SpringShopDataCenter.SUB_TYPE_SPRING_MONSTER)!.score).toBe(1);
});

test('what wasn’t done when the festival ended says so', () => {
  const game = festivalOn('集 市');
  game.tapOn('元宝消耗');
  const info = SpringShopDataCenter.instance.springInfo!;
  // Object.assign changes the held end_time itself and returns it, so the message carries the same
  // object. The festival then closes one hour after its end.
  const end_time = Object.assign(info.end_time, { act_status: 3, close_time: info.end_time.end_time + 3600 });
  game.server.push(new m_spring_act_info_toc({ ...info, end_time }));
  game.stage.wait(100);
  game.tapOn('已结束');
  expect(game.texts).toContain('活动已结束');
});

test('the festival closes in time, also when the server says nothing more of it', () => {
  const game = festivalOn('签 到');
  // The closing time lies two seconds ahead, and the end an hour before that.
  const end = roleState.serverTimeSeconds + 2;
  const end_time = new p_activity_time({ act_status: 3, end_time: end - 3600, close_time: end });
  game.server.push(new m_spring_act_info_toc({ ...SpringShopDataCenter.instance.springInfo!, end_time }));
  // Leaves requests for the state unanswered, so closing rests on the dialog's own timer.
  game.server.answer(m_activity_info_tos, () => []);
  game.stage.wait(1000);
  expect(game.findAll(SpringShopDialog)).toHaveLength(1);
  // Three seconds have now passed in all, one more than the festival had left.
  game.stage.wait(2000);
  expect(game.findAll(SpringShopDialog)).toHaveLength(0);
});
