/*
 * Plays the pages of the welfare panel in the demo game: sign-in, month cards, funds, daily boxes,
 * first victories, gift codes and packs. A test enters the game, opens a page by its `child_id`,
 * taps on what is shown, and compares gold, texts and red points with those before. Situations
 * that the demo doesn't offer by itself are made by pushing server messages, delaying answers or
 * moving the clock. After a push the stage has to wait, so that the message arrives and the page
 * is drawn anew.
 */
import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { WelfareConst } from '#core/constants/WelfareConst';
import { m_system_heartbeat_toc } from '#core/net/connectionMessages';
import { p_kv3, p_payment_shop_item, p_status_item } from '#core/net/sharedRecords';
import { Player } from '#demo/server/World';
import { bagOf } from '#demo/world/items/items';
import { newLetters } from '#demo/world/people/letter';
import { TextInput } from '#engine/ui/TextInput';
import { BossReward, FirstPassRewards } from '#modules/adventures/crossTeam/FirstPassRewards';
import { LetterDataCenter } from '#modules/people/letter/LetterDataCenter';
import { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { m_payment_buy_toc, m_payment_shop_info_toc } from '#modules/shop/payment/paymentMessages';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TimeActBaiChouView } from './view/TimeActBaiChouView.ts';
import { WelfareContinueSignItem } from './view/WelfareContinueSignItem.ts';
import { WelfareVipCardItem } from './view/WelfareVipCardItem.ts';
import { WelfareDataCenter } from './WelfareDataCenter.ts';
import { m_daily_fuli_info_toc, m_fuli_sign_fetch_toc, m_fuli_sign_info_tos } from './welfareMessages.ts';

const { KEY_WELFARE_SIGN, KEY_WELFARE_CARD, KEY_WELFARE_CDKEY, found128, found328, BAI_CHOU, CROSS_TEAM } =
  WelfareConst;
/**
 * The business type of a shop, not a tab of the panel: it goes into `shop_id` and `biz_type`
 * below.
 */
const { KEY_WELFARE_WEEK } = PaymentVO;

const demo = useDemoWorld();

/** The received items cover everything until the next tap. */
function closeReward(game: ReturnType<typeof demo.enter>): void {
  if (game.texts.includes(closeHint)) game.tapOn(closeHint);
}
/**
 * May stand below `closeReward`, which reads it only when a test runs, and by then the whole
 * module has been evaluated.
 */
const closeHint = '点击空白处关闭';

/**
 * The red points of a single tab, so that rewards waiting on other pages don't disturb the counts.
 */
const redAt = (tab: number) => RedPointMgr.ins.getRedNum(PanelEventConstants.WELFARE, tab);

test('today is signed once, and enough days open a chest', () => {
  const game = demo.enter();
  const silver = DataCenter.mySilver;
  // Today, and two earlier days that the player's VIP level allows to take once more.
  expect(redAt(KEY_WELFARE_SIGN)).toBe(3);
  game.raise(ModuleCommand.OPEN_WELFARE_DIALOG);
  for (const _ of [1, 2]) {
    game.tapOn('第7天');
    closeReward(game);
  }
  expect(DataCenter.mySilver).toBe(silver + 200_000);
  expect(game.texts).toContain('已连续签到：7天');
  // Looks the items up anew at each call, since the panel is closed and reopened in between.
  // Places count from 0: `chest(1)` is the second chest.
  const chest = (place: number) => game.findAll(WelfareContinueSignItem)[place];
  // Reads the bag of the demo server's player. The `!` requires that he owns such a box before the
  // chest is opened.
  const boxes = () => bagOf(game.player).goods.find(({ name }) => name === '军需礼包')!.num;
  const before = boxes();
  game.tap(chest(1));
  closeReward(game);
  expect(boxes()).toBe(before + 3);
  // A second tap on the same chest only shows what it held.
  game.tap(chest(1));
  expect(game.texts).toContain('以下奖励已领取');
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_WELFARE_DIALOG);
  game.tap(chest(2));
  expect(game.texts).toContain('连续签到15天后可获得以下物品奖励');
});

test('a new day lights the sign-in again', () => {
  const game = demo.enter();
  const before = redAt(KEY_WELFARE_SIGN);
  // The argument is worked out while the spy still calls through, so it is the present time plus
  // one day. From then on the clock stands still there.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 86_400_000);
  // Raised after the clock has moved, so that whoever reacts to the event already reads the new
  // date.
  game.raise(ModuleCommand.CHANGE_DAY);
  expect(redAt(KEY_WELFARE_SIGN)).toBe(before + 1);
});

test('a chest that was earned and forgotten comes by letter with the next month', () => {
  const game = demo.enter();
  // Signing day 7 completes the days for a chest, which the test leaves untaken.
  WelfareDataCenter.instance.m_fuli_sign_fetch_tos(7);
  game.stage.wait(300);
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 24 * 86_400_000);
  game.raise(ModuleCommand.CHANGE_DAY);
  const titles = newLetters(game.player).map(({ letter }) => letter.title);
  expect(titles).toContain('每日签到未领奖励');
});

test('a day is taken again only from its VIP level on', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WELFARE_DIALOG);
  // Without an answer to this request, no fresh list from the demo server can replace the state
  // that is pushed next.
  game.server.answer(m_fuli_sign_info_tos, () => undefined);
  // Day 2 is signed (`val` 1) and has no further reward waiting (`three` 0). One of the three red
  // points thereby goes out.
  game.server.push(new m_fuli_sign_fetch_toc({ sign_info: new p_kv3({ key: 2, val: 1, three: 0 }) }));
  game.stage.wait(100);
  game.tapOn('第2天');
  expect(game.texts).toContain('VIP3可以再次领取');
  expect(redAt(KEY_WELFARE_SIGN)).toBe(2);
});

test('a higher VIP level calls to the days that can be taken again', () => {
  const game = demo.enter();
  const before = redAt(KEY_WELFARE_SIGN);
  game.setRole({ vip_level: 0 });
  game.raise(ModuleCommand.ATTR_CHANGE_VIP_LEVEL);
  expect(redAt(KEY_WELFARE_SIGN)).toBeLessThan(before);
  game.setRole({ vip_level: 15 });
  game.raise(ModuleCommand.ATTR_CHANGE_VIP_LEVEL);
  // Not an exact number, since level 15 may allow more days to be taken again than the level at
  // the start did.
  expect(redAt(KEY_WELFARE_SIGN)).toBeGreaterThanOrEqual(before);
});

test('month cards are bought, and pay out once a day', () => {
  const game = demo.enter();
  const gold = DataCenter.myGold;
  expect(redAt(KEY_WELFARE_CARD)).toBe(1);
  game.raise(ModuleCommand.OPEN_WELFARE_DIALOG, { child_id: KEY_WELFARE_CARD });
  game.tapOn('98 元');
  // The card for 98 yuan brings 980 gold at once, and its first daily payment joins the one that
  // was already waiting.
  expect([DataCenter.myGold, redAt(KEY_WELFARE_CARD)]).toEqual([gold + 980, 2]);
  closeReward(game);
  game.tapOn('领 取');
  // The payment adds 300 gold to the 980 of the purchase, which makes 1280. The other card still
  // waits.
  expect([DataCenter.myGold, redAt(KEY_WELFARE_CARD)]).toEqual([gold + 1280, 1]);
});

test('whoever taps on while his gold is on its way isn’t refused', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WELFARE_DIALOG, { child_id: KEY_WELFARE_CARD });
  // Longer than the time between the taps, so the second one comes before the first is answered. A
  // second request would be refused with the text that must not appear below.
  game.server.delayMs = 800;
  game.tapOn('领 取');
  game.tapOn('领 取');
  game.stage.wait(2000);
  expect(game.texts).toContain('已领取');
  expect(game.texts).not.toContain('今日已经领取');
});

test('a month card that ends while the player looks at it is offered again', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WELFARE_DIALOG, { child_id: KEY_WELFARE_CARD });
  expect(game.texts).not.toContain('30 元');
  // Two seconds after the last card has ended, so that none is still running. The ends are in
  // seconds, while `Date.now` gives milliseconds, hence the factor 1000.
  const server_time = Math.max(...WelfareDataCenter.instance.cardEnds) + 2;
  vi.spyOn(Date, 'now').mockReturnValue(server_time * 1000);
  game.server.push(new m_system_heartbeat_toc({ server_time }));
  game.stage.wait(400);
  expect(game.texts).toContain('30 元');
});

test('a month fund pays back at once, and then each day', () => {
  const game = demo.enter();
  const gold = DataCenter.myGold;
  game.raise(ModuleCommand.OPEN_WELFARE_DIALOG, { child_id: found128 });
  game.tapOn('98元');
  closeReward(game);
  // The purchase lights only the tab of this fund: one reward waits there, and none at `found328`.
  expect([DataCenter.myGold, redAt(found128), redAt(found328)]).toEqual([gold + 980, 1, 0]);
  game.tapOn('领 取');
  closeReward(game);
  expect(redAt(found128)).toBe(0);
  expect(game.texts).toContain('已领取');
});

test('a box waits for its hours of the day, and is taken once', () => {
  const game = demo.enter();
  // Asked for here, because the red point can only count boxes whose states have arrived.
  WelfareDataCenter.instance.m_daily_fuli_info_tos();
  game.stage.wait(100);
  expect(redAt(BAI_CHOU)).toBe(1);
  game.raise(ModuleCommand.OPEN_WELFARE_DIALOG, { child_id: BAI_CHOU });
  game.tap(game.findAll(TimeActBaiChouView)[0].buttons.find(({ disabled }) => !disabled));
  closeReward(game);
  expect(redAt(BAI_CHOU)).toBe(0);
  expect(game.texts).toContain('已领取');
});

test('at its hour the next box opens under the player, and whoever comes late takes those before with it', () => {
  const game = demo.enter();
  const clock = vi.spyOn(Date, 'now');
  // Sets the clock to a full hour and tells the game by a heartbeat, as a server would. `new Date`
  // with arguments doesn't read the mocked `Date.now`.
  const strike = (hour: number) => {
    const moment = new Date(2030, 0, 1, hour).getTime();
    clock.mockReturnValue(moment);
    game.server.push(new m_system_heartbeat_toc({ server_time: moment / 1000 }));
    game.stage.wait(400);
  };
  const labels = () => game.findAll(TimeActBaiChouView)[0].buttons.map(({ label }) => label);
  const open = () => game.findAll(TimeActBaiChouView)[0].buttons.filter(({ disabled }) => !disabled);
  strike(11);
  game.raise(ModuleCommand.OPEN_WELFARE_DIALOG, { child_id: BAI_CHOU });
  expect(open()).toHaveLength(1);
  strike(12);
  expect(open()).toHaveLength(2);
  // Taps the later of the two open boxes. The fetch request names no box, so the earlier one is
  // taken with it, while the third stays for its own hour.
  game.tap(open()[1]);
  expect(labels()).toEqual(['已领取', '已领取', '领 取']);
  // Other servers may let boxes expire.
  const [missed] = WelfareDataCenter.instance.fuliInfo!.reward_list;
  // Sends the first box again with status 3, which the page has to show as expired.
  game.server.push(new m_daily_fuli_info_toc({ reward_list: [new p_status_item({ ...missed, status: 3 })] }));
  game.stage.wait(100);
  expect(labels()[0]).toBe('已过期');
  clock.mockRestore();
});

// The `hours` are the moments at which the game goes on, each counted from the start and not from
// the one before: `[7, 24]` means seven hours later, then a full day after the start.
test.each([
  { name: 'still waits in the evening', isNewcomer: false, hours: [7], count: 0 },
  { name: 'a player forgets until the next day', isNewcomer: false, hours: [7, 24], count: 1 },
  { name: 'a newcomer found half over', isNewcomer: true, hours: [24], count: 0 },
  { name: 'a newcomer forgets later', isNewcomer: true, hours: [7, 24], count: 1 },
])('a box that $name comes by letter so often: $count', ({ isNewcomer, hours, count }) => {
  // Replaced on the prototype before the game is entered, so that the player's first visit already
  // sees it.
  const newcomer = vi.spyOn(Player.prototype, 'isNewcomer', 'get').mockReturnValue(isNewcomer);
  const game = demo.enter();
  game.liveOn();
  const noon = Date.now();
  for (const hour of hours) {
    vi.setSystemTime(noon + hour * 3_600_000);
    game.liveOn();
  }
  const letters = [...LetterDataCenter.instance.lettersMap.values()].flat();
  expect(letters.filter(({ title }) => title === '代收礼箱')).toHaveLength(count);
  newcomer.mockRestore();
});

test('a month fund that is refused leads to the cards, also within the panel', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WELFARE_DIALOG, { child_id: found128 });
  expect(game.findAll(WelfareVipCardItem)).toHaveLength(0);
  // The server's refusal for the fund. The panel stays open and must change to the page of the
  // cards by itself.
  game.server.push(new m_payment_buy_toc({ is_success: false, biz_type: PaymentVO.KEY_FUNDS_128_SHOP }));
  game.stage.wait(400);
  expect(game.findAll(WelfareVipCardItem)).not.toHaveLength(0);
});

test('the first victories over team bosses pay the player and everybody, with a tap each', () => {
  const game = demo.enter();
  // The red points rest on the answer to this request, so it has to come before they are counted.
  FirstPassRewards.instance.m_team_boss_activity_tos(BossReward.Info, 0);
  game.stage.wait(100);
  const gold = DataCenter.myGold;
  expect(redAt(CROSS_TEAM)).toBe(8);
  game.raise(ModuleCommand.OPEN_WELFARE_DIALOG, { child_id: CROSS_TEAM });
  // One tap takes all waiting rewards of a kind: the first and the second together clear the eight
  // red points and bring 480 gold.
  game.tapOn('领 取');
  closeReward(game);
  game.tapOn('领 取');
  closeReward(game);
  expect(redAt(CROSS_TEAM)).toBe(0);
  expect(DataCenter.myGold).toBe(gold + 480);
});

test('a gift code brings its gift once', () => {
  const game = demo.enter();
  const gold = DataCenter.myGold;
  game.raise(ModuleCommand.OPEN_WELFARE_DIALOG, { child_id: KEY_WELFARE_CDKEY });
  game.tapOn('兑 换');
  expect(game.texts).toContain('请输入礼包码');
  // The blanks around the code must not keep it from being accepted.
  game.findAll(TextInput)[0].text = ' sanguo666 ';
  game.server.delayMs = 900;
  // Both taps fall within the delay of 900 ms. The gift must come once, and the second tap must
  // not lead to the message that the code is used up.
  for (const _ of [1, 2]) game.tapOn('兑 换');
  game.stage.wait(1500);
  expect([DataCenter.myGold, game.texts.includes('礼包码已被使用')]).toEqual([gold + 666, false]);
});

test('a pack tells how many are left, and closes when it is bought', () => {
  const game = demo.enter();
  // A pack with a limit of two. The helpers below vary how many are bought, or which pack is
  // meant.
  const record = new p_payment_shop_item({ item_id: 1, price_type: PaymentItemVO.YUAN, price: 30, max_buy_num: 2 });
  const open = (buy_num: number) => {
    const item = PaymentItemVO.newInstance(new p_payment_shop_item({ ...record, buy_num }), KEY_WELFARE_WEEK);
    game.raise(ModuleCommand.OPEN_WELFARE_GIFT_BUY_TIP_DIALOG, { shop_id: KEY_WELFARE_WEEK, item });
  };
  // Reports a successful purchase, by default of the pack that is shown.
  const hear = (biz_type: number, item_id = 1) => {
    const item_info = new p_payment_shop_item({ ...record, item_id });
    game.server.push(new m_payment_buy_toc({ is_success: true, biz_type, item_info }));
    game.stage.wait(400);
  };
  // Replaces the shop's whole list of packs. Called with nothing, it leaves the shop empty.
  const sell = (...list: p_payment_shop_item[]) => {
    game.server.push(new m_payment_shop_info_toc({ biz_type: KEY_WELFARE_WEEK, list }));
    game.stage.wait(400);
  };
  sell(new p_payment_shop_item({ ...record, buy_num: 1 }));
  open(1);
  expect(game.texts).toEqual(expect.arrayContaining(['每日限购：1/2', '30元']));
  // Neither a purchase in another shop nor one of another pack may close the dialog. Only when
  // both the type and the pack match, as further below, does it close.
  hear(1);
  hear(KEY_WELFARE_WEEK, 2);
  expect(game.texts).toContain('每日限购：1/2');
  // The answer may come when the player has opened a pack already.
  sell(record);
  expect(game.texts).toContain('每日限购：0/2');
  hear(KEY_WELFARE_WEEK);
  expect(game.texts).not.toContain('每日限购：0/2');
  // Two bought of two: the limit is reached, and the button shows that the pack is sold out.
  open(2);
  expect(game.texts).toEqual(expect.arrayContaining(['每日限购：2/2', '已售罄']));
  // The next period has other packs.
  sell();
  expect(game.texts).not.toContain('已售罄');
});
