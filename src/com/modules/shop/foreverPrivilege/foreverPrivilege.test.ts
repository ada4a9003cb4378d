/*
 * Plays the permanent privileges through in a demo world: purchases, stored rewards, offers for
 * lacking items, chests and celebrations. Each test enters the world anew, acts by taps, events or
 * requests, and then checks texts on screen, orders sent or the state of the data center. Where a
 * case needs a special state, the test pushes or replaces a message of the server. Waits on the
 * stage give answers and timers time to run.
 */
import { expect, test } from 'vitest';
import { ItemConst } from '#core/constants/ItemConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { Connection } from '#core/net/Connection';
import { p_item, p_shop_item } from '#core/net/sharedRecords';
import { priceOfNext } from '#demo/world/events/activityShop';
import { withBonus } from '#demo/world/shop/foreverPrivilege';
import { shops } from '#demo/world/shop/shopStock';
import { engine } from '#engine/Engine';
import { Image } from '#engine/ui/Image';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { tipsHooks } from '#ui/tips/tipsHooks';
import { ShopDataCenter } from '../shop/ShopDataCenter.ts';
import { ShopVO } from '../shop/ShopVO.ts';
import { ForeverPrivilegeInfoDialog } from './dialog/ForeverPrivilegeInfoDialog.ts';
import { ForeverPrivilegeDataCenter, PrivilegeAction } from './ForeverPrivilegeDataCenter.ts';
import { ForeverPrivilegeVo } from './ForeverPrivilegeVo.ts';
import {
  m_forever_privilege_info_toc,
  m_forever_privilege_info_tos,
  m_forever_privilege_op_toc,
  m_forever_privilege_op_tos,
  m_forever_privilege_update_toc,
  p_forever_privilege,
} from './foreverPrivilegeMessages.ts';
import { ForeverPrivilegeGridItem } from './view/ForeverPrivilegeGridItem.ts';

const demo = useDemoWorld();
const souls = () => GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.COST_HERO_HUN);
const { OPEN_FOREVER_PRIVILEGE_DIALOG } = ModuleCommand;

test('a privilege is bought, and gives what it has put aside until then', () => {
  const game = demo.enter();
  game.raise(OPEN_FOREVER_PRIVILEGE_DIALOG);
  // The first tap opens the dialog of the privilege, the second hits its pay button, which bears
  // the price.
  for (const name of ['招贤特权', '30元']) game.tapOn(name);
  expect(game.texts).toContain('恭喜您激活招贤特权');
  // The list of all privileges has such entries too; the last one found belongs to the reward
  // dialog on top.
  game.tap(game.findAll(ForeverPrivilegeGridItem).at(-1));
  const before = souls();
  game.tapOn('领 奖');
  expect(souls()).toBe(before + 800);
  // Taking empties the store, so the privilege no longer counts as ready although it stays active.
  expect(ForeverPrivilegeDataCenter.instance.readyCount).toBe(0);
});

test('what a privilege has put aside can be taken, however little is left of what has paid for it', () => {
  const game = demo.enter();
  // The price is one more than the player's gold. The dialog hands the pay button 0 instead of the
  // price once a privilege is active, so the button must stay usable.
  const info = new p_forever_privilege({
    privilege_id: ForeverPrivilegeVo.FOREVER_PRIVILEG_HERO,
    status: 1,
    cost_type: ItemConst.COST_GOLD,
    price: DataCenter.myGold + 1,
    acc_rewards: [new p_item({ type_id: ItemConst.COST_HERO_HUN, num: 100 })],
  });
  game.server.push(new m_forever_privilege_update_toc({ info }));
  game.raise(ModuleCommand.OPEN_FOREVER_PRIVILEGE_INFO_DIALOG, { type: info.privilege_id });
  expect(game.findAll(ForeverPrivilegeInfoDialog).map(({ btn }) => [btn.label, btn.gray])).toEqual([['领 奖', false]]);
});

test('a privilege that costs gold is bought after a question', () => {
  const game = demo.enter();
  const { FOREVER_PRIVILEG_HERO: privilege_id } = ForeverPrivilegeVo;
  // No status is given, so the privilege counts as not bought: isActivate asks for 1.
  const info = new p_forever_privilege({ privilege_id, cost_type: ItemConst.COST_GOLD, price: 300 });
  game.server.push(new m_forever_privilege_update_toc({ info }));
  game.raise(ModuleCommand.OPEN_FOREVER_PRIVILEGE_INFO_DIALOG, { type: privilege_id });
  const orders = () => game.server.sent(m_forever_privilege_op_tos).length;
  game.tap(game.findAll(ForeverPrivilegeInfoDialog)[0].btn);
  // The tap has only brought up the question so far; the order goes out with the confirmation.
  expect([orders(), game.texts.join().includes('购买招贤特权')]).toEqual([0, true]);
  game.tapOn('确 认');
  expect(orders()).toBe(1);
});

test('a privilege promises what each use of its system brings', () => {
  const game = demo.enter();
  const { instance: center } = ForeverPrivilegeDataCenter;
  const { instance: shops } = ShopDataCenter;
  center.m_forever_privilege_op_tos(PrivilegeAction.Buy, ForeverPrivilegeVo.FOREVER_PRIVILEG_FAMILY);
  shops.m_shop_info_tos(ShopVO.FAMILY_SHOP);
  game.stage.wait(400);
  const [goods] = shops.getShopVoByShopID(ShopVO.FAMILY_SHOP)!.item_list;
  // The first example reward is what a single use of the shop should bring.
  const [promised] = center.getInfoVo(ForeverPrivilegeVo.FOREVER_PRIVILEG_FAMILY)!.show_rewards;
  const silver = DataCenter.mySilver;
  shops.m_shop_buy_tos(ShopVO.FAMILY_SHOP, goods.goods_id, 1);
  game.stage.wait(400);
  // The purchase takes its price and brings the promised silver, so both show up in the same
  // balance.
  expect(DataCenter.mySilver).toBe(silver - goods.getTotalPrice(1) + promised.num);
});

test('half as much again also comes to whoever wins one piece at a time', () => {
  const game = demo.enter();
  const { FOREVER_PRIVILEG_TRIAL: trial } = ForeverPrivilegeVo;
  ForeverPrivilegeDataCenter.instance.m_forever_privilege_op_tos(PrivilegeAction.Buy, trial);
  game.stage.wait(400);
  const fight = () => withBonus(game.player, trial, [[ItemConst.COST_JIAN_LIAN_SHI_1, 1]]).gains[0][1];
  // Half a piece more for each win makes 6 pieces in four wins. Rounding each win down by itself
  // would give 4, so the halves have to be carried over to the next win.
  expect([fight(), fight(), fight(), fight()]).toEqual([1, 2, 1, 2]);
});

test.each([false, true])('what a sweep brings bears the mark of a privilege if the player has it: %s', (isActive) => {
  const game = demo.enter();
  const { FOREVER_PRIVILEG_TRIAL: trial } = ForeverPrivilegeVo;
  if (isActive) ForeverPrivilegeDataCenter.instance.m_forever_privilege_op_tos(PrivilegeAction.Buy, trial);
  game.stage.wait(400);
  // The purchase has opened its celebration, which would otherwise lie above the trial screen.
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_TRIAL_DIALOG);
  for (const name of ['一键讨伐', '确 认']) game.tapOn(name);
  game.stage.wait(3000);
  expect(game.texts.join()).toContain('扫荡完成');
  // The picture is the titleUrl that getListShowParamete gives for active privileges only.
  expect(game.findAll(Image).some(({ skin }) => skin === 'common/privilegebg.png')).toBe(isActive);
});

test('an order that is not paid brings nothing; one paid without a line comes once, when the line is back', () => {
  const game = demo.enter();
  const bought = () => ForeverPrivilegeDataCenter.instance.numOfActive;
  // The order is placed but stays unpaid until the test calls pay.
  game.pays = false;
  game.raise(OPEN_FOREVER_PRIVILEGE_DIALOG);
  for (const name of ['招贤特权', '30元']) game.tapOn(name);
  expect(bought()).toBe(0);
  // The line is cut before the payment, so its confirmation can't arrive at once.
  game.server.cut();
  game.pay();
  game.stage.wait(3000);
  // Coming back twice, and paying again afterwards, must still leave just one active privilege.
  for (let i = 0; i < 2; i++) {
    Connection.instance.authSuccess();
    game.raise(ModuleCommand.RECONNECT_SUCCESS);
  }
  game.pay();
  game.stage.wait(400);
  expect(bought()).toBe(1);
  expect(game.texts).toContain('恭喜您激活招贤特权');
});

test('privileges whose payments are confirmed together are celebrated one after the other', () => {
  const game = demo.enter();
  const { FOREVER_PRIVILEG_HERO: first, FOREVER_PRIVILEG_FAMILY: second } = ForeverPrivilegeVo;
  // Both answers come together, with op_type 0, which is PrivilegeAction.Buy. The controller
  // therefore has to queue two dialogs.
  game.answer(...[first, second].map((privilege_id) => new m_forever_privilege_op_toc({ op_type: 0, privilege_id })));
  game.stage.wait(2000);
  expect(game.texts).toContain('恭喜您激活招贤特权');
  // A tap anywhere on the first celebration closes it and makes way for the second.
  game.stage.tapAt(360, 1200);
  game.stage.wait(2000);
  expect(game.texts).toContain('恭喜您激活军团特权');
});

test('the chests open with the last privilege, also where the server tells of that one alone', () => {
  const game = demo.enter();
  const { instance: center } = ForeverPrivilegeDataCenter;
  // Updates of single privileges don't say that all are active, so updateOne has to ask for the
  // whole info after the last one. This answer lists no privileges, which loses none, as setInfo
  // only adds or replaces.
  game.server.answer(m_forever_privilege_info_tos, () => new m_forever_privilege_info_toc({ is_all_active: true }));
  // The getter returns a copy, so the updates can replace entries while the loop runs.
  for (const { privilege_id } of center.all) {
    const info = new p_forever_privilege({ privilege_id, status: 1 });
    game.server.push(new m_forever_privilege_update_toc({ info }));
  }
  game.stage.wait(100);
  expect(center.is_active).toBe(true);
});

test('who lacks compasses is offered the privilege for them, and who declines learns where else they come from', () => {
  const game = demo.enter();
  expect(tipsHooks.offerPrivilege(ItemConst.TREASURE_COMMON)).toBe(true);
  game.raise(ModuleCommand.GUIDE_CHECK);
  expect(game.texts).toContain('寻宝特权');
  // This button closes the dialog with Dialog.CLOSE, which counts as declining, and the panel with
  // the other sources follows.
  game.tapOn('获得途径');
  expect(game.texts).not.toContain('寻宝特权');
  expect(game.texts).toContain('寻宝罗盘');
  // For gold no offer is made, and the false tells the caller so.
  expect(tipsHooks.offerPrivilege(ItemConst.COST_GOLD)).toBe(false);
});

test('whoever goes on to another screen from an offer isn’t followed there', () => {
  const game = demo.enter();
  game.openCity();
  tipsHooks.offerPrivilege(ItemConst.TREASURE_COMMON);
  game.stage.wait(600);
  expect(game.texts).toContain('寻宝特权');
  engine.pointer.replaceClick(() => game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_BAG));
  expect(game.texts).toContain('背 包');
  // The change of screen closes the offer without Dialog.CLOSE, so isDeclined stays false and no
  // panel of sources opens.
  expect(game.texts).not.toContain('寻宝罗盘');
});

test('no purchase gives back as much as it has cost', () => {
  demo.enter();
  // The first example reward of the shop's privilege, or undefined if the shop has none.
  const returnedBy = (shopId: number) =>
    ForeverPrivilegeDataCenter.instance.getInfoVo(ShopDataCenter.instance.getShopPrivilegeId(shopId))?.show_rewards[0];
  // The stock of a shop depends on the round, so rounds 0 to 14 are tried.
  const rounds = Array.from({ length: 15 }, (_, round) => round);
  // Collects goods whose privilege returns at least their price in the same currency. Equality
  // counts: at a price of 300, a return of 300 puts them on the list, and 299 doesn't.
  const free = shops.flatMap(({ id, name, currency, stock }) => {
    const back = returnedBy(id);
    return rounds
      .flatMap((round) => stock(round))
      .map((goods) => new p_shop_item({ price_type: currency, ...goods }))
      .filter((goods) => goods.price_type === back?.type_id && priceOfNext(goods, 1) <= back.num)
      .map(({ price }) => `${name}: ${price}`);
  });
  // Comparing with an empty list makes a failure name the shop and the price.
  expect(free).toEqual([]);
});
