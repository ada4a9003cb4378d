/*
 * Plays purchases, VIP gifts and shop links through the payment panel in a demo game with a server
 * of its own. The tests enter the demo world first, then raise module commands or tap buttons by
 * their labels, and read the outcome from the texts on screen, the orders, the player's gold and
 * the red points. Within a test the steps build on each other: dialogs stay open until they are
 * closed, and gold and gifts keep what earlier steps did to them.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { experienceOfBook } from '#demo/world/costs';
import { roleOf } from '#demo/world/role';
import type { Sprite } from '#engine/display/Sprite';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { HandEff } from '#modules/start/guide/HandEff';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { OtherShopItem } from '../shop/OtherShopItem.ts';
import { ShopDataCenter } from '../shop/ShopDataCenter.ts';
import { ShopVO } from '../shop/ShopVO.ts';
import { PaymentDataCenter } from './PaymentDataCenter.ts';
import { PaymentVO } from './PaymentVO.ts';
import {
  m_payment_recharge_tos,
  m_payment_request_toc,
  m_payment_shop_toc,
  m_payment_shop_tos,
  p_pay_arg,
  p_payment_goods,
} from './paymentMessages.ts';
import { hasOneKeySweep } from './sweepPrivilege.ts';
import { SvipView } from './view/SvipView.ts';

const demo = useDemoWorld();

test('gold is paid by an order of the server, and comes twice the first time', () => {
  const game = demo.enter();
  const { orders } = game;
  const before = DataCenter.myGold;
  game.raise(ModuleCommand.OPEN_PAYMENT_DIALOG, { child_id: PaymentVO.KEY_RECHARGE_SHOP });
  // The label names only the extra gold: 300 come for 30 yuan anyway, and 300 more the first time,
  // hence 600 below.
  expect(game.texts).toContain('首充多送300');
  game.tapOn('30元');
  expect(orders).toMatchObject([{ pay_money: 30, role_id: game.player.id, goods_name: '元宝' }]);
  expect(DataCenter.myGold).toBe(before + 600);
  expect(game.texts).not.toContain('首充多送300');
  game.raise(ModuleCommand.PAY_SHOP_BUY, { pay_money: 30, vip_type: 0 });
  game.raise(ModuleCommand.PAY_SHOP_BUY, { pay_money: 30, vip_type: 1 });
  // Both commands together add only 300, the plain worth of a single payment without the bonus.
  expect(DataCenter.myGold).toBe(before + 900);
});

test('a Pandora box brings the first bonus back, also before the player’s eyes', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_PAYMENT_DIALOG, { child_id: PaymentVO.KEY_RECHARGE_SHOP });
  game.tapOn('30元');
  expect(game.texts).not.toContain('首充多送300');
  // A multiple of 20 tenths doubles the 300 gold, so 300 are extra, as the label says.
  const list = [new p_payment_goods({ money: 30, gold: 300, multiple: 20 })];
  // Set before the item is used, so that a request for the goods which follows the use already
  // gets the list with the bonus. The panel stays open meanwhile and has to change its label by
  // itself.
  game.server.answer(m_payment_shop_tos, () => new m_payment_shop_toc({ list }));
  game.raise(ModuleCommand.ITEM_USE_SUCCEED, [1, ItemConst.KIND_PANDORAS_BOX]);
  expect(game.texts).toContain('首充多送300');
});

test('orders reach the platform as the server made them, but for invalid ones', () => {
  const { server, orders } = demo.enter();
  const order = { pay_money_fen: 650, goods_name: '礼包', goods_desc: '<b>超值</b>' };
  // With call_type 0 the order must be dropped, though its price and name are filled in.
  server.push(new m_payment_request_toc({ ...order, call_type: 0 }));
  expect(orders).toEqual([]);
  const sdk_args = [new p_pay_arg({ key: 'goods_name', val: '渠道礼包' })];
  server.push(new m_payment_request_toc({ ...order, call_type: 1, sdk_args }));
  // 650 fen become 6.5 yuan, the name in sdk_args wins over goods_name, and the markup is gone
  // from the description.
  expect(orders).toMatchObject([{ pay_money: 6.5, goods_name: '渠道礼包', goods_desc: '超值' }]);
  expect(server.sent(m_payment_recharge_tos)).toEqual([]);
});

test('the present of a VIP level is shown first, then gifts that wait; each can be had once', () => {
  const game = demo.enter();
  const waiting = () => RedPointMgr.ins.getRedNum(PanelEventConstants.PAYMENT, PaymentVO.KEY_SVIP_SHOP);
  // Heroes read them at once.
  const countOfBooks = () => roleOf(game.player).attr.hero_exp / experienceOfBook;
  const books = countOfBooks();
  const gold = DataCenter.myGold;
  const gifts = waiting();
  expect(gifts).toBe(3);
  game.raise(ModuleCommand.OPEN_PAYMENT_DIALOG);
  game.tapOn('领 取');
  // The present brings 40 books for no gold, and one of the three waiting gifts is gone.
  expect([countOfBooks(), DataCenter.myGold, waiting()]).toEqual([books + 40, gold, 2]);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_PAYMENT_DIALOG);
  expect(game.texts).toContain('累计充值');
  game.tapOn('购 买');
  // The first tap only asks; gold must not move before the player confirms.
  expect(DataCenter.myGold).toBe(gold);
  game.tapOn('确 认');
  // Books are counted from the start: 40 of the present and 160 of this gift make 200.
  expect([countOfBooks(), DataCenter.myGold, waiting()]).toEqual([books + 200, gold - 704, 1]);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_PAYMENT_DIALOG, { child_id: PaymentVO.KEY_SVIP_SHOP, grandchildId: 105 });
  expect(game.texts).toContain('等级达到');
  expect(game.itemCell('兵书')!.goodsVo).toMatchObject({ typeId: ItemConst.ITEM_HERO_EXP_CARD, num: 120 });
});

test('the main tab calls for gifts that cost nothing, and not for others', () => {
  const game = demo.enter();
  const isCalling = () => RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.MENU_TAB_7);
  expect(isCalling()).toBe(true);
  PaymentDataCenter.instance.m_vip_buy_gift_tos(101);
  game.stage.wait(100);
  expect(isCalling()).toBe(false);
});

test('until the server has told which gifts are bought, the own VIP level is shown', () => {
  const game = demo.enter();
  // An empty list alone would mean that no gift is bought; the flag says that this isn't known
  // yet.
  Object.assign(PaymentDataCenter.instance, { isInitVip: false, buy_gifts: [] });
  game.raise(ModuleCommand.OPEN_PAYMENT_DIALOG);
  expect(game.texts).toContain('累计充值');
});

test('who has just reached a VIP level is led to its gift, whichever one he saw before', () => {
  const game = demo.enter();
  // The flag is static and would reach into later tests. Registered before the flag is set, the
  // reset also runs if an expectation fails.
  onTestFinished(() => {
    GuideConst.newVipHand = false;
  });
  game.raise(ModuleCommand.OPEN_PAYMENT_DIALOG);
  // These controls are read again after the panel has been opened anew, so the same view has to be
  // updated in place.
  const { levelTxt, btnBuy } = game.findAll(SvipView)[0];
  expect(levelTxt.text).toBe('VIP1');
  // Leaves the VIP page while it still shows VIP1, so that coming back has an old choice to
  // override.
  game.raise(ModuleCommand.OPEN_PAYMENT_DIALOG, { child_id: PaymentVO.KEY_RECHARGE_SHOP });
  game.setRole({ vip_level: 9 });
  GuideConst.newVipHand = true;
  game.raise(ModuleCommand.OPEN_PAYMENT_DIALOG, { child_id: PaymentVO.KEY_SVIP_SHOP });
  expect([levelTxt.text, btnBuy.getChildByName('HandEff')]).toEqual(['VIP9', expect.any(HandEff)]);
});

test('VIP levels tell what the next one adds', () => {
  const game = demo.enter();
  const { TAX_FETCH_TIMES, MAZE_ONE_KEY, CREATE_FAMILY, SHOP_RESET_TIMES } = PaymentDataCenter;
  // The player has VIP level 8.
  expect(PaymentDataCenter.getVipTipsObj(TAX_FETCH_TIMES)).toMatchObject({ lv: 10, count: 1 });
  // Here level 9 already adds something, while tax fetches gain nothing before level 10: lv is the
  // next level that raises the value, not just the next level.
  expect(PaymentDataCenter.getVipTipsObj(SHOP_RESET_TIMES)).toMatchObject({ lv: 9, count: 2 });
  expect(PaymentDataCenter.isVipLevelAddMax(TAX_FETCH_TIMES)).toBe(false);
  // The method is passed without its class, so it must not rely on this.
  expect([MAZE_ONE_KEY, CREATE_FAMILY].map(PaymentDataCenter.isOpenPrivilege)).toEqual([false, true]);
  game.setRole({ vip_level: PaymentDataCenter.maxVipLevel });
  expect(PaymentDataCenter.isVipLevelAddMax(TAX_FETCH_TIMES)).toBe(true);

  // A privilege that only one level gives, and no higher one raises.
  const [row] = ConfigManager.cfg_pay_vip_privilege_typeCache.get(TAX_FETCH_TIMES)!;
  // The row is read first, as from here on the table gives nothing but that row for whichever
  // privilege is asked.
  const table = vi.spyOn(ConfigManager.cfg_pay_vip_privilege_typeCache, 'get').mockReturnValue([row]);
  game.setRole({ vip_level: row.level });
  expect(PaymentDataCenter.isVipLevelAddMax(TAX_FETCH_TIMES)).toBe(true);
  table.mockRestore();
});

test('each way to goods of the shop lights those alone', () => {
  const game = demo.enter();
  // A cell that has never been lit has no such child and counts as dark.
  const lit = () =>
    game
      .findAll(OtherShopItem)
      .filter((cell) => (cell.glowBox.getChildByName('shop_bglight') as Sprite | null)?.visible).length;
  const open = (type_id: number) =>
    game.raise(ModuleCommand.OPEN_PAYMENT_DIALOG, { child_id: ShopVO.GOODS_SHOP, type_id });
  open(0);
  const goods = ShopDataCenter.instance.getShopVoByShopID(ShopVO.GOODS_SHOP)!.item_list;
  const counts = [lit()];
  // The panel isn't closed in between: if the light of the first item stayed on, the second count
  // would be 2.
  for (const { info } of goods.slice(0, 2)) {
    open(info.item_id);
    counts.push(lit());
  }
  open(0);
  expect([...counts, lit()]).toEqual([0, 1, 1, 0]);
});

test('a way to a tab that isn’t open yet leaves the player on his page', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_PAYMENT_DIALOG);
  const { texts } = game;
  // Kept before the spy replaces it, as the mock asks it about the other systems; through the
  // class the mock would call itself.
  const { isSysOpen } = SystemAccess;
  const closed = vi.spyOn(SystemAccess, 'isSysOpen');
  closed.mockImplementation(
    (system, ...more) => system !== PanelEventConstants.OTHER_SHOP && isSysOpen(system, ...more),
  );
  game.raise(ModuleCommand.OPEN_PAYMENT_DIALOG, { child_id: ShopVO.GOODS_SHOP });
  closed.mockRestore();
  expect(game.texts).toEqual(texts);
});

test('where nobody can pay, nothing speaks of VIP levels to whoever can’t sweep yet', () => {
  const game = demo.enter();
  // A lock text and a closed privilege together take hasOneKeySweep past its early return, to the
  // offer.
  vi.spyOn(SystemAccess, 'getSysOpenDesc').mockReturnValue('主公60级开启');
  vi.spyOn(PaymentDataCenter, 'isOpenPrivilege').mockReturnValue(false);
  const showsRecharge = vi.spyOn(GlobalConfig, 'showRecharge', 'get');
  const offers = [true, false].map((canPay) => {
    showsRecharge.mockReturnValue(canPay);
    expect(hasOneKeySweep(PanelEventConstants.TRIAL, PaymentDataCenter.CLIMB_SWEEP_ONE_KEY)).toBe(false);
    const text = game.texts.find((one) => one.includes('一键讨伐'));
    // Otherwise the second round could find the text of the first.
    game.closeDialogs();
    return text;
  });
  // With payment the dialog offers both ways; without it only the role level is named.
  expect(offers).toEqual([expect.stringMatching(/^提升至VIP\d+级 或 主公60级开启一键讨伐$/), '主公60级开启一键讨伐']);
});
