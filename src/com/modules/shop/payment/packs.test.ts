/*
 * Plays the payment shops in a demo world and checks what the player reads, owns and is led to. A
 * typical test enters the game, raises the command that opens a dialog, taps on texts that are
 * visible and compares the texts or the client's data afterwards. Where a state is hard to reach
 * by tapping, a getter is replaced, a message is pushed from the server or a red point is set by
 * hand. Goods that were received cover the screen, so they have to be closed before the next tap.
 */
import { expect, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ActSubType } from '#core/constants/ActSubType';
import { ItemConst } from '#core/constants/ItemConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { TeHuiShopConst } from '#core/constants/TeHuiShopConst';
import { DispatchManager } from '#core/DispatchManager';
import { p_payment_shop_item } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { messagesIn, Player } from '#demo/server/World';
import { rareTokens } from '#demo/world/heroes/drawKinds';
import { bagOf } from '#demo/world/items/items';
import { roleOf } from '#demo/world/role';
import { packs } from '#demo/world/shop/packs';
import { shops } from '#demo/world/shop/shopStock';
import { host } from '#engine/platform/host';
import { Button } from '#engine/ui/Button';
import { LotteryDataCenter } from '#modules/heroes/lottery/LotteryDataCenter';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { LetterDataCenter } from '#modules/people/letter/LetterDataCenter';
import { LookTab } from '#modules/people/role/looks';
import { HandEff } from '#modules/start/guide/HandEff';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { openDialogs } from '#test/screens/openPages';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { PaymentDataCenter } from './PaymentDataCenter.ts';
import { PaymentItemVO } from './PaymentItemVO.ts';
import { PaymentShopLinkDialog } from './PaymentShopLinkDialog.ts';
import { PaymentVO } from './PaymentVO.ts';
import { showPackPrice } from './packPrice.ts';
import { m_payment_buy_tos, m_payment_shop_info_toc } from './paymentMessages.ts';
import { EveryDayGiftView } from './view/EveryDayGiftView.ts';
import { PaymentShopLinkItem } from './view/PaymentShopLinkItem.ts';
import { PaymentTipsGoItem } from './view/PaymentTipsGoItem.ts';

const demo = useDemoWorld();

type Game = ReturnType<typeof demo.enter>;

/** The received items cover everything until the next tap. */
const closeReward = (game: Game) => game.tapOn('点击空白处关闭');

test('a pack of a new server is sold as often as it says', () => {
  const game = demo.enter();
  // Reads the bag on each call, so the same function serves before and after the purchase. The
  // player has to own some of this wine from the start, or the lookup fails.
  const wine = () => bagOf(game.player).goods.find(({ name }) => name === '杜康酒')!.num;
  const before = wine();
  game.raise(ModuleCommand.OPEN_NEW_SERVER_DIALOG);
  // The hand that points at the price is only for players who have never paid.
  expect(game.findAll(HandEff)).toHaveLength(0);
  game.tapOn('6元');
  closeReward(game);
  expect(wine()).toBe(before + 50);
  // The pack just bought stands at 1 of 1 and is sold out, while another is still at 0 of 2. Other
  // texts on the screen don't matter here.
  expect(game.texts).toEqual(expect.arrayContaining(['限购1个(1/1)', '已售罄', '限购2个(0/2)']));
});

test('the packs of a new server can’t be bought any more when their time is over', () => {
  const game = demo.enter();
  // The end is worked out once and stays fixed 2 seconds ahead. The dialog therefore opens with
  // prices, and its own timer redraws it during the 4 seconds of waiting below.
  vi.spyOn(PaymentDataCenter.instance, 'timeOfNewServer', 'get').mockReturnValue(DataCenter.serverTimeSeconds + 2);
  game.raise(ModuleCommand.OPEN_NEW_SERVER_DIALOG);
  expect(game.texts).toContain('6元');
  game.stage.wait(4000);
  expect(game.texts).toContain('已结束');
  expect(game.texts).not.toContain('6元');
});

test("the new server's packs call until the player has seen them", () => {
  const game = demo.enter();
  // A function, since the red point has to be read both before and after the dialog has opened.
  const isCalling = () => RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.NEW_SERVER);
  expect(isCalling()).toBe(true);
  game.raise(ModuleCommand.OPEN_NEW_SERVER_DIALOG);
  game.stage.wait(100);
  expect(isCalling()).toBe(false);
});

test('what was bought today makes the bundle of daily packs cheaper, which then pays once a day', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_PAYMENT_DIALOG, { child_id: PaymentVO.KEY_EVERYDAY_SHOP });
  expect(game.texts).toContain('288元买7天');
  game.tapOn('12元');
  closeReward(game);
  // The 12 yuan paid for one of today's packs come off the bundle: 288 - 12 = 276. It still covers
  // 7 days, as today's other packs haven't been bought.
  game.tapOn('276元买7天');
  const { MENU_TAB_7 } = PanelEventConstants;
  const isCalling = () => RedPointMgr.ins.IsCheckRedPoint(MENU_TAB_7, PaymentVO.KEY_EVERYDAY_SHOP);
  expect(isCalling()).toBe(true);
  game.tapOn('领取');
  closeReward(game);
  // Today's share is taken, so the row points to tomorrow and the red point has to go out as well.
  expect(game.texts).toContain('明日可领取');
  expect(isCalling()).toBe(false);
});

test('whoever has bought all packs of today takes the first share of the bundle tomorrow', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_PAYMENT_DIALOG, { child_id: PaymentVO.KEY_EVERYDAY_SHOP });
  for (const price of ['6元', '12元', '30元']) {
    game.tapOn(price);
    closeReward(game);
  }
  // All three packs cost 6 + 12 + 30 = 48 yuan, and 288 - 48 = 240. Today is used up, so 6 days
  // remain and there is nothing to take before tomorrow.
  game.tapOn('240元买6天');
  expect(game.texts).toContain('明日可领取');
});

test('a bundle that was bought elsewhere pays also on platforms that sell none', () => {
  const game = demo.enter();
  // This is how the browser inside WeChat names itself. The bundle isn't offered for sale there,
  // which the missing price below shows.
  vi.spyOn(host, 'userAgent', 'get').mockReturnValue('MicroMessenger');
  game.raise(ModuleCommand.OPEN_PAYMENT_DIALOG, { child_id: PaymentVO.KEY_EVERYDAY_SHOP });
  expect(game.texts).not.toContain('288元买7天');
  // Without a price to tap, the order is sent directly. The short wait lets the server's answer
  // arrive before the share is taken.
  PaymentDataCenter.instance.m_daily_gift_buy_tos(true);
  game.stage.wait(100);
  game.tapOn('领取');
  closeReward(game);
  expect(game.texts).toContain('明日可领取');
});

test('the gift of the VIP level comes by letter, once a day', () => {
  const game = demo.enter();
  // Counts by title over all letters that the client holds, so a second gift for the same day
  // would make it 2.
  const gifts = () =>
    [...LetterDataCenter.instance.lettersMap.values()].flat().filter(({ title }) => title === 'VIP8每日赠礼').length;
  game.nextDay();
  game.liveOn();
  expect(gifts()).toBe(1);
});

test('whoever becomes a VIP gets the first gift on the same day', () => {
  const newcomer = new Player('newcomer', 1);
  const letters = () => messagesIn(packs.onAnswered!(newcomer)).length;
  const before = letters();
  roleOf(newcomer).attr.vip_level = 1;
  // Reading the messages also uses up the gift, so the order of the calls matters: 0 before the
  // player is a VIP, 1 at the first reading after it, and 0 at the next one on the same day.
  expect([before, letters(), letters()]).toEqual([0, 1, 0]);
});

test('whoever looks at what VIPs wear from their tab is led back to it', () => {
  const game = demo.enter();
  game.openCity();
  // Opens the payment panel as a tab of the main screen, not as a dialog of its own. The looks
  // then open above it, and following the way from there must leave no other dialog open.
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_RECHARGE);
  game.raise(ModuleCommand.OPEN_ROLE_HEAD_DIALOG, LookTab.ChatBubble);
  game.tapOn('青玉');
  game.tapOn('前往获取');
  expect(openDialogs().map(({ name }) => name)).toEqual(['PaymentDialog']);
});

test('who lacks a VIP level learns how far it is, until the next one is reached', () => {
  const game = demo.enter();
  const open = (level: number) => game.raise(ModuleCommand.OPEN_PAYMENT_SHOP_LINK_DIALOG, level);
  // The player is VIP8, so level 9 is the next one and the text names the sum that is lacking.
  // Level 10 is two steps away, so the text below sends him to VIP9 first.
  open(9);
  expect(game.texts).toContain('VIP9才能购买此礼包,需再充值380元');
  game.closeDialogs();
  open(10);
  expect(game.texts).toContain('VIP10才能购买此礼包您当前的VIP等级为VIP8需先提升至VIP9');
  // 648 yuan are more than the 380 lacking, which lifts the player from VIP8 to VIP9.
  game.raise(ModuleCommand.PAY_SHOP_BUY, { pay_money: 648 });
  expect(DataCenter.vipLevel).toBe(9);
  game.raise(ModuleCommand.ATTR_CHANGE_VIP_LEVEL);
  expect(game.texts).not.toContain('升至VIP9可购礼包');
});

test('the window about a VIP level doesn’t grow under the finger when the server tells which offers are paid', () => {
  const game = demo.enter();
  // The answer takes 900 ms, so the height is read before it comes. Waiting 1000 ms lets it
  // arrive, and the height must then be the same with 4 offers in the window.
  game.server.delayMs = 900;
  game.raise(ModuleCommand.OPEN_PAYMENT_SHOP_LINK_DIALOG, 9);
  const [dialog] = game.findAll(PaymentShopLinkDialog);
  const { height } = dialog;
  game.stage.wait(1000);
  expect([game.findAll(PaymentShopLinkItem).length, dialog.height]).toEqual([4, height]);
});

test('ways to grow stronger lead on; who came from a fight gets its end', () => {
  const game = demo.enter();
  // The replaced method opens no panel, so the dialog stays and both ways can be tapped one after
  // the other. It returns true, as if the player may go there.
  const goTo = vi.spyOn(SystemAccess, 'gotoSystemPanel').mockReturnValue(true);
  const skipped = vi.fn();
  // `test` only serves as the owner of the listener. Removing it at the end needs the same three
  // values.
  DispatchManager.addEventListener(ModuleCommand.FIGHT_JUMP, test, skipped);
  game.raise(ModuleCommand.OPEN_PAYMENT_TIPS_DIALOG);
  game.tap(game.findAll(PaymentTipsGoItem)[1]);
  const vipLevel8 = `${PanelEventConstants.PAYMENT}|${PaymentVO.KEY_SVIP_SHOP}|8`;
  // The level stands in the link, where it picks the page's level, and again in the extra
  // parameters. The way to the smithy, checked below, has no such condition and passes an empty
  // object.
  expect(goTo).toHaveBeenCalledWith(vipLevel8, expect.anything(), { target_eff_condition: 8 });
  game.tapOn('前 往');
  expect(goTo).toHaveBeenLastCalledWith(String(PanelEventConstants.SMITHY), expect.anything(), {});
  game.raise(ModuleCommand.CLOSE_PAYMENT_TIPS_DIALOG);
  expect(skipped).not.toHaveBeenCalled();
  // 1 is the reason that tells the dialog that the player came from a fight. Opened without a
  // reason, as above, it must not end one.
  game.raise(ModuleCommand.OPEN_PAYMENT_TIPS_DIALOG, 1);
  game.raise(ModuleCommand.CLOSE_PAYMENT_TIPS_DIALOG);
  expect(skipped).toHaveBeenCalledTimes(1);
  goTo.mockRestore();
  DispatchManager.removeEventListener(ModuleCommand.FIGHT_JUMP, test, skipped);
});

test('what the tavern offers for money beside its draws can be bought where it leads', () => {
  const game = demo.enter();
  const owned = () => GoodsManager.instance.GetGoodsNumByTypeId(rareTokens[0]);
  const before = owned();
  game.raise(ModuleCommand.OPEN_LOTTERY_DIALOG, { child_id: LotteryDataCenter.VIEW_TYPE_NATION });
  // The first tap in the tavern buys nothing but leads to the pack, whose name is then on the
  // screen. Only the second tap on the same price buys it and brings 10 tokens.
  game.tapOn('30元');
  expect(game.texts).toContain('一匣将军令');
  game.tapOn('30元');
  expect(owned()).toBe(before + 10);
});

test('heroes who train are offered books at the price of the cheapest pack left today: each holds some', () => {
  demo.enter();
  const { list } = PaymentDataCenter.instance.getPaymentVoByID(PaymentVO.KEY_EVERYDAY_SHOP)!;
  // One answer for each pack, so the expected list also fixes their number at three.
  const books = list.map((pack) => pack.item_list.some(({ type_id }) => type_id === ItemConst.ITEM_HERO_EXP_CARD));
  expect(books).toEqual([true, true, true]);
});

test('packs are worth by the shops what they say', () => {
  const game = demo.enter();
  const sold = shops.filter(({ currency }) => currency === ItemConst.COST_GOLD).flatMap((shop) => shop.stock(0));
  // Prices in gold for a number of pieces: 100,000 silver cost 20, so 50,000 count as 10. A row
  // without `item_num` is the price of a single piece.
  const prices = [
    { item_id: ItemConst.COST_GOLD, price: 1 },
    { item_id: ItemConst.COST_SILVER, item_num: 100_000, price: 20 },
    // Goods for everybody only: those for the best players of the arena have other prices.
    ...sold.filter(({ price_type, other_limit }) => price_type === undefined && !other_limit),
  ];
  const worth = (goods: readonly GoodsVO[]) =>
    goods.reduce((sum, { typeId, num }) => {
      // Goods that have no price here count as 0. They can make a pack's worth too low but never
      // too high, which keeps the comparison at the end strict.
      const { price, item_num = 1 } = prices.find(({ item_id }) => item_id === typeId) ?? { price: 0 };
      return sum + (num * price) / item_num;
    }, 0);
  const packsOf = (shop: number) => {
    // The client knows a shop's packs only after the answer, so this asks and waits before it
    // reads the list.
    PaymentDataCenter.instance.m_payment_shop_info_tos(shop);
    game.stage.wait(200);
    const { list } = PaymentDataCenter.instance.getPaymentVoByID(shop)!;
    return list.map((pack) => ({ pack, goods: GoodsVO.GetPItemToVos(pack.item_list) }));
  };
  const [offer] = packsOf(PaymentVO.KEY_30_PREFERENTIAL_SHOP);
  game.raise(ModuleCommand.OPEN_PAYMENT_TIPS_DIALOG);
  // The value written in the dialog is a constant, so a change to the pack's goods or to a shop's
  // price has to be followed there. It must match the rounded sum exactly.
  expect(game.texts).toContain(String(Math.round(worth(offer.goods))));
  game.closeDialogs();
  // Pairs of the value told to the player, in gold, and the goods it stands for. Yuan are turned
  // into gold at 10 for 1, so a told value of 30 yuan becomes 300.
  const told = [
    ...packsOf(PaymentVO.KEY_EVERYDAY_SHOP).map(({ pack, goods }) => [pack.show_price + pack.show_price2, goods]),
    // These shops tell the value in yuan.
    ...[PaymentVO.KEY_NEWSERVER_SHOP, ActSubType.LIMIT_TIME_GIFT]
      .flatMap(packsOf)
      .map(({ pack, goods }) => [10 * pack.show_price, goods]),
    ...[...ConfigManager.cfg_pay_vipCache.values()].map((row) => [row.show_price, GoodsVO.parseRewards(row)]),
  ] as [number, GoodsVO[]][];
  // A pack may be worth more than it says, but not less.
  for (const [price, goods] of told) expect(price).toBeLessThanOrEqual(worth(goods));
});

// Each row has the price to tap, which also completes the test's title, and the way to open the
// screen that shows it.
test.each([
  ['6元', (game: Game) => game.raise(ModuleCommand.OPEN_NEW_SERVER_DIALOG)],
  ['12元', (game: Game) => game.raise(ModuleCommand.OPEN_PAYMENT_DIALOG, { child_id: PaymentVO.KEY_EVERYDAY_SHOP })],
] as const)('a pack for %s whose payment was answered into a cut line is sold out', (price, open) => {
  const game = demo.enter();
  // Once before the packs are known, and once after.
  for (let opened = 0; opened < 2; opened++) {
    game.closeDialogs();
    open(game);
  }
  // Holds the payment back after the tap, so that the line can be cut right after it is made. The
  // screen has to show the pack as sold out although the answer got lost.
  game.pays = false;
  game.tapOn(price);
  game.pay();
  game.cutLine();
  expect(game.texts).toContain('已售罄');
});

test('packs with a limit for each day are there again tomorrow, those with one for each week are not', () => {
  const game = demo.enter();
  const open = (child_id: number) => {
    game.closeDialogs();
    game.raise(ModuleCommand.OPEN_TE_HUI_SHOP_DIALOG, { child_id });
  };
  // Buys until the limit is reached, closing the received goods each time, as they cover the
  // price. The text at the end proves that `times` is the whole limit: 1 for the pack of 68 yuan,
  // 2 for that of 98.
  const buy = (price: string, times: number) => {
    for (let bought = 0; bought < times; bought++) {
      game.tapOn(price);
      closeReward(game);
    }
    expect(game.texts).toContain('已售罄');
  };
  open(TeHuiShopConst.KEY_WEEK_ACT);
  buy('68元', 1);
  open(TeHuiShopConst.KEY_MONTH_ACT);
  buy('98元', 2);
  game.nextDay();
  // One day later the daily limit has started anew, while the weekly one checked below still
  // holds.
  open(TeHuiShopConst.KEY_WEEK_ACT);
  expect(game.texts).not.toContain('已售罄');
  open(TeHuiShopConst.KEY_MONTH_ACT);
  expect(game.texts).toContain('已售罄');
});

test('packs without a limit are never sold out, and stand among those that are left', () => {
  demo.enter();
  const pack = (item_id: number, buy_num: number, max_buy_num: number) =>
    new PaymentItemVO(new p_payment_shop_item({ item_id, buy_num, max_buy_num }), PaymentVO.KEY_NEWSERVER_SHOP);
  // Pack 1 is used up with 2 of 2, pack 3 has one left, and pack 2 has been bought 9 times but its
  // maximum of 0 means no limit. Those on sale come first, by their id and not in the order given,
  // and the sold out one is last.
  const sorted = PaymentDataCenter.instance.getSortList([pack(1, 2, 2), pack(3, 0, 1), pack(2, 9, 0)]);
  expect(sorted.map(({ item_id, isOnSale }) => [item_id, isOnSale])).toEqual([
    [2, true],
    [3, true],
    [1, false],
  ]);
});

test('a pack for gold is bought after a question, a free one at once', () => {
  const game = demo.enter();
  // Counts the orders that have reached the server, which tells a question that is still open from
  // a purchase.
  const orders = () => game.server.sent(m_payment_buy_tos).length;
  const pack = { item_id: 1, price: 30, price_type: ItemConst.COST_GOLD, max_buy_num: 1 };
  game.raise(ModuleCommand.OPEN_TE_HUI_SHOP_DIALOG, { child_id: TeHuiShopConst.KEY_MONTH_ACT });
  const list = [pack, { ...pack, item_id: 2, price: 0 }].map((one) => new p_payment_shop_item(one));
  // Puts two made-up packs into the open dialog: one for 30 gold and the same one for nothing.
  game.server.push(new m_payment_shop_info_toc({ biz_type: PaymentVO.KEY_WELFARE_MONTH, list }));
  game.stage.wait(100);
  game.tapOn('免 费');
  expect(orders()).toBe(1);
  game.tapOn('30元宝');
  // Still 1, as the tap on the price has only opened the question. The order goes out once it is
  // confirmed.
  expect(orders()).toBe(1);
  game.tapOn('确 认');
  expect(orders()).toBe(2);
});

test('whoever looks at the packs of a new server as they end is told so', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_NEW_SERVER_DIALOG);
  // A message without packs is a known but empty list, which closes the dialog, unlike a shop that
  // hasn't been answered yet.
  game.server.push(new m_payment_shop_info_toc({ biz_type: PaymentVO.KEY_NEWSERVER_SHOP }));
  game.stage.wait(100);
  // Compares all texts on the screen, so the dialog must be gone and nothing but the tip may be
  // left.
  expect(game.texts).toEqual(['活动已结束']);
});

test('the main tab leads to today’s share of a bundle when only that waits', () => {
  const game = demo.enter();
  game.openCity();
  const { KEY_EVERYDAY_SHOP, KEY_SVIP_SHOP } = PaymentVO;
  for (const page of [KEY_EVERYDAY_SHOP, KEY_SVIP_SHOP]) {
    // Sets both red points, so the result doesn't depend on what else waits in the demo world: the
    // daily packs call and the VIP page doesn't.
    RedPointMgr.ins.SetRedData(PanelEventConstants.MENU_TAB_7, page, page === KEY_EVERYDAY_SHOP);
  }
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_RECHARGE);
  expect(game.findAll(EveryDayGiftView)).toHaveLength(1);
});

test('a pack for gold names its currency, and one for money the yuan', () => {
  demo.enter();
  const button = new Button();
  const labelOf = (price_type: number) => {
    // A maximum of 1 with none bought keeps the pack on sale. Otherwise the label would say that
    // it is sold out and not name the price.
    const pack = new p_payment_shop_item({ price: 30, price_type, max_buy_num: 1 });
    showPackPrice(button, new PaymentItemVO(pack, PaymentVO.KEY_EVERYDAY_SHOP));
    return button.label;
  };
  expect([labelOf(PaymentItemVO.YUAN), labelOf(ItemConst.COST_GOLD)]).toEqual(['30元', '30元宝']);
  // The button was made by hand and belongs to no dialog that would destroy it.
  button.destroy();
});
