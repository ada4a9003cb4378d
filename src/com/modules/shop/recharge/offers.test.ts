/*
 * Checks the other paid offers in a demo game: series of packs, the gift of the day, amounts of
 * gold and the packs for VIP levels. The tests buy through the dialogs, through
 * `RechargeDataCenter` or by raising `PAY_SHOP_BUY`, then compare visible texts, the orders made
 * and the icons in the menu. Several of them send a state a second time, since news from the
 * server mustn't move the player away from the page he is reading.
 */
import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { send } from '#core/net/send';
import { p_kv } from '#core/net/sharedRecords';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { PaymentVipLevelDialog } from '../paymentVip/dialog/PaymentVipLevelDialog.ts';
import { RechargeDataCenter } from './RechargeDataCenter.ts';
import { m_choice_pay_fetch_tos, m_continue_pay_info_toc } from './rechargeMessages.ts';

const demo = useDemoWorld();

test('packs of a series come one after the other, and the last purchase closes them', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CONTINUE_PAY_DIALOG);
  for (const price of ['6元', '18元', '30元', '68元']) {
    expect(game.texts).toContain(price);
    // Buys whichever pack counts as the current one. The price expected before each purchase
    // therefore proves the order of the series.
    RechargeDataCenter.instance.m_continue_pay_buy_tos(RechargeDataCenter.instance.getCurShowContinuePayInfo()!.key);
    game.raise(ModuleCommand.GUIDE_CHECK);
  }
  expect(game.texts).not.toContain('连充豪礼');
  expect(MenuDataCenter.instance.isIconOpen(PanelEventConstants.CONTINUE_PAY)).toBe(false);
  expect(game.orders.map(({ pay_money }) => pay_money)).toEqual([6, 18, 30, 68]);
});

test('whoever comes for a series that he has bought whole reads that he has it', () => {
  const game = demo.enter();
  const { instance: recharge } = RechargeDataCenter;
  // Buys the packs by their keys without the dialog, so that the series is complete before the
  // player asks for it.
  for (const { key } of recharge.continuePays) {
    recharge.m_continue_pay_buy_tos(key);
    game.stage.wait(500);
  }
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_CONTINUE_PAY_DIALOG);
  expect(game.texts).toContain('礼包已购买!');
  // The second way to the series leads through the list of all offers. There too a player who owns
  // everything mustn't read that the event isn't open.
  game.raise(ModuleCommand.OPEN_ALL_BUY_DIALOG);
  game.tapOn('连充豪礼');
  expect(game.texts).not.toContain('活动未开启');
});

test('whoever looks at a later pack of a series stays there when the series is told anew', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CONTINUE_PAY_DIALOG, { show_id: 3 });
  // Sends the whole series anew, with 1 for each bought pack: `tell([3])` gives 0, 0, 1, 0.
  const tell = (bought: readonly number[]) => {
    const list = [1, 2, 3, 4].map((key) => new p_kv({ key, val: Number(bought.includes(key)) }));
    game.server.push(new m_continue_pay_info_toc({ list }));
    game.stage.wait(100);
  };
  tell([]);
  expect(game.texts).toContain('第3份，共4份');
  tell([3]);
  // The pack he was looking at is bought now, so the dialog has a reason to move, and it goes to
  // the first pack.
  expect(game.texts).toContain('第1份，共4份');
});

test('payments of the day fill their gift, whatever they were for', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_DAILY_PAY_DIALOG);
  expect(game.texts).toContain('前往充值');
  // Stands for a payment made elsewhere, not in this dialog. 30 is enough to bring the gift to
  // status 1, which means it can be taken.
  game.raise(ModuleCommand.PAY_SHOP_BUY, { pay_money: 30, vip_type: 0 });
  expect(RechargeDataCenter.instance.daily_pay_info!.status).toBe(1);
  RechargeDataCenter.instance.m_daily_pay_fetch_tos();
  game.raise(ModuleCommand.GUIDE_CHECK);
  expect(game.texts).toContain('已领取');
});

test('who comes to the game knows whether amounts of gold would still be doubled', () => {
  demo.enter();
  // Read straight after entering, with no shop opened: the data has to be there from the login on.
  expect(RechargeDataCenter.instance.isShopGoodsHaveDouble).toBe(true);
});

test('only the recommended amount is ordered without a question, and one amount is enough', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FIRE_FOLD_PAY_DIALOG);
  // The server tells the state again at each login: the player's page stays.
  game.tapOn('第二天');
  // `texts` keeps what is on screen now. Equal lists after the update mean that the chosen day is
  // still shown.
  const { texts } = game;
  game.raise(ModuleCommand.UPDATE_FIRE_FOLD_PAY);
  expect(game.texts).toEqual(texts);
  game.tapOn('6元');
  // The small amount has only led to a question so far. The order comes with the next tap, which
  // accepts the 30 instead.
  expect(game.orders).toEqual([]);
  game.tapOn('充值30元');
  expect(game.orders).toMatchObject([{ pay_money: 30 }]);
  expect(RechargeDataCenter.instance.fireFoldStatus).toBe(1);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_FIRE_FOLD_PAY_DIALOG);
  game.tapOn('领取奖励');
  expect(game.texts).toContain('第2天可领取');
  const isOffered = () => MenuDataCenter.instance.isIconOpen(PanelEventConstants.FIRE_FOLD);
  // The gift of day 1 was taken above, so two days are left. The icon is checked before each of
  // them, as it may go only after the third gift.
  for (let day = 2; day <= 3; day++) {
    expect(isOffered()).toBe(true);
    game.nextDay();
    send(new m_choice_pay_fetch_tos());
    game.stage.wait(100);
  }
  expect(isOffered()).toBe(false);
});

test('where nobody can pay, amounts of gold aren’t offered', () => {
  const game = demo.enter();
  vi.spyOn(GlobalConfig, 'showRecharge', 'get').mockReturnValue(false);
  const { texts } = game;
  game.raise(ModuleCommand.OPEN_FIRE_FOLD_PAY_DIALOG);
  // No dialog has opened if the texts on screen are the same as before the command.
  expect(game.texts).toEqual(texts);
  const { DAILY_PAY, FIRE_FOLD } = PanelEventConstants;
  // Filtering leaves the icons that are open by mistake, so a failure names them.
  expect([DAILY_PAY, FIRE_FOLD].filter((icon) => MenuDataCenter.instance.isIconOpen(icon))).toEqual([]);
});

test('who reaches the next VIP level by himself isn’t offered the leap any more', () => {
  const game = demo.enter();
  const isOffered = () => MenuDataCenter.instance.isIconOpen(PanelEventConstants.PAYMENT_VIP);
  expect(isOffered()).toBe(true);
  // This payment lifts the level without the pack, which then has nothing left to give.
  game.raise(ModuleCommand.PAY_SHOP_BUY, { pay_money: 648, vip_type: 0 });
  expect(isOffered()).toBe(false);
});

test('arrows lead from one VIP level of a pack to the next, as far as it lifts the player', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_PAYMENT_VIP_LEVEL_DIALOG);
  const [dialog] = game.findAll(PaymentVipLevelDialog);
  const { btnLeft, btnRight, titleImg } = dialog;
  // A page in short: the first number in the file name of the title picture, then whether the left
  // and the right arrow are shown.
  const page = () => [titleImg.skin.match(/\d+/)?.[0], btnLeft.visible, btnRight.visible];
  const pages = [page()];
  // Two steps to the right reach the last level, where the right arrow goes. The step back must
  // bring it again: 9, 10, 11, 10.
  for (const arrow of [btnRight, btnRight, btnLeft]) {
    game.tap(arrow);
    pages.push(page());
  }
  expect(pages).toEqual([
    ['9', false, true],
    ['10', true, true],
    ['11', true, false],
    ['10', true, true],
  ]);
});

test('a pack that lifts the VIP level goes when it is bought', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_PAYMENT_VIP_LEVEL_DIALOG);
  // The pack is told again after a cut line: the player's level stays.
  game.tapOn('VIP11');
  // Taken after the tap on a level other than the first, since a jump back to the first page would
  // go unnoticed otherwise.
  const { texts } = game;
  game.raise(ModuleCommand.UPDATE_SVIP_PAY_INFO_TOC);
  expect(game.texts).toEqual(texts);
  game.tapOn('328元');
  expect(DataCenter.vipLevel).toBe(11);
  expect(game.texts).not.toContain('至尊VIP');
});
