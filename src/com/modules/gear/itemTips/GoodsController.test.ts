/*
 * Plays the item dialogs and their controller through in a demo world, from the command or server
 * message to what the player sees. Module commands are raised the way other modules raise them,
 * answers are pushed as if from the server, and the results are read from the texts on screen, the
 * dialogs found and the requests the server has recorded. Time moves only as far as a test asks,
 * through the stage or the server clock. Shared state such as config rows, role state and
 * listeners outlives a single step, so tests that change it provide it anew or put it back.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { doings } from '#core/net/Doings';
import { p_goods, p_item } from '#core/net/sharedRecords';
import { provideRoleState, roleState } from '#core/roleState';
import { dailyCopies } from '#demo/world/campaign/dailyCopies';
import { soulJade } from '#demo/world/heroes/heroMaterials';
import { attributes } from '#demo/world/items/attributes';
import { bag } from '#demo/world/items/bag';
import { items } from '#demo/world/items/catalogue';
import { mensFashionBox } from '#demo/world/items/itemTypes';
import { BagController } from '#modules/items/bag/BagController';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { CommonController } from '#modules/items/common/CommonController';
import { CommonRewardDialog } from '#modules/items/common/CommonRewardDialog';
import { TipsController } from '#modules/items/common/TipsController';
import { GoodsDataCenter } from '#modules/items/goods/GoodsDataCenter';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import {
  m_item_sale_tos,
  m_item_show_gains_toc,
  m_item_use_toc,
  m_item_use_tos,
} from '#modules/items/goods/goodsMessages';
import { ShopController } from '#modules/shop/shop/ShopController';
import { m_quick_shop_buy_tos } from '#modules/shop/shop/shopMessages';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { m_equip_load_toc } from '../equip/equipMessages.ts';
import { GoodsSelectBoxDialog } from './dialog/GoodsSelectBoxDialog.ts';
import { GoodsTipDialog } from './dialog/GoodsTipDialog.ts';
import { GoodsController } from './GoodsController.ts';
import { GoodsPathItem } from './view/GoodsPathItem.ts';
import { GoodsSelectBoxItem } from './view/GoodsSelectBoxItem.ts';

const demo = useDemoWorld({
  features: [dailyCopies, attributes, items, bag],
  controllers: [TipsController, BagController, ShopController, GoodsController, CommonController],
});

/**
 * The id serves twice: as the type of a stack in the bag and as the key of the box's row in
 * cfg_select_boxCache.
 */
const chest = 40030001;
/**
 * Takes the first stack of the type. The demo bag must hold one, or the lookup fails here and not
 * in the test's own expectation.
 */
const itemOf = (typeId: number) => GoodsManager.instance.GetGoodsByTypeId(typeId)![0];

test('a chest gives what was chosen, and closes when its own answer comes', () => {
  const game = demo.enter();
  const goods = itemOf(chest);
  game.raise(ModuleCommand.OPEN_GOODS_SELECT_BOX_DIALOG, { goods, isShowBtn: true });
  // The server tells late that the last one of the stack is used up.
  game.server.push(new m_item_use_toc({ goods_id: goods.oid }));
  // The answer above came before anything was requested, so the dialog must still be open for this
  // tap. With no reward chosen the tap brings a hint, and the request list below shows that
  // nothing was sent for it.
  game.tapOn('使 用');
  expect(game.texts).toContain('没有选择奖励');
  game.tapOn('典韦碎片');
  // An answer about another stack (oid + 1) must leave the dialog open, or the two taps that
  // follow would find no buttons.
  game.server.push(new m_item_use_toc({ goods_id: goods.oid + 1 }));
  for (const button of ['+10', '使 用']) game.tapOn(button);
  // The whole list is compared, so this also proves that the first tap on the button sent nothing.
  // One tap on +10 ends in a usenum of 10.
  expect(game.server.requests).toEqual([
    new m_item_use_tos({ goods_id: goods.oid, usenum: 10, effect_ids: [30110201] }),
  ]);
  expect(game.findAll(GoodsSelectBoxDialog)).toEqual([]);
});

test('what a box gives from tomorrow on can be chosen when that day has come', () => {
  const game = demo.enter();
  const box = ConfigManager.cfg_select_boxCache.get(chest)!;
  const { reward_1 } = box;
  // The row belongs to the shared config, so the old cell is put back even when an expectation
  // fails. This is registered before the row is changed.
  onTestFinished(() => void Object.assign(box, { reward_1 }));
  const tomorrow = DataCenter.serverOpenedDay + 1;
  // A number after the count is the first day on which the reward can be chosen; here it is one
  // day ahead of the server's present day.
  Object.assign(box, { reward_1: `${reward_1}|${tomorrow}` });
  game.raise(ModuleCommand.OPEN_GOODS_SELECT_BOX_DIALOG, { goods: itemOf(chest), isShowBtn: true });
  expect(game.texts).toContain(`第${tomorrow}天解锁`);
  // 86,400 seconds are one full day. The opened days are cleared before CHANGE_DAY is raised, so
  // that whoever reacts to it reckons with the new clock.
  DataCenter.serverTimeSeconds += 86_400;
  DataCenter.clearOpenedDays();
  game.raise(ModuleCommand.CHANGE_DAY);
  expect(game.texts).not.toContain(`第${tomorrow}天解锁`);
});

test('the chosen reward is ticked, also where the player has it already', () => {
  const game = demo.enter();
  // Spreading the present state keeps all its other members; just the question of what is active
  // is answered with yes for everything.
  provideRoleState({ ...roleState, getIsActive: () => true });
  game.raise(ModuleCommand.OPEN_GOODS_SELECT_BOX_DIALOG, { goods: GoodsVO.GetVoByTypeId(mensFashionBox) });
  const rewards = game.findAll(GoodsSelectBoxItem);
  // Reads the boxes anew at each call, since the tick changes between them. A box counts if it is
  // both visible and selected, so a selected but hidden one yields false.
  const ticked = () => rewards.map(({ check }) => check.visible && check.selected);
  expect(ticked()).not.toContain(true);
  game.tap(rewards[1].nameTxt);
  expect(ticked().indexOf(true)).toBe(1);
});

test('what is sold leaves the bag', () => {
  const game = demo.enter();
  // The controller takes only the oid from the item and sends no count, which sells the whole
  // stack; hence 0 are left.
  game.raise(ModuleCommand.REQUEST_SELL_GOODS, itemOf(12000132));
  expect(GoodsManager.instance.GetGoodsNumByTypeId(12000132)).toBe(0);
});

test('an item for a contest asks before it is wasted', () => {
  const game = demo.enter();
  const medal = GoodsVO.GetVoByGoods(new p_goods({ id: 5, type_id: ItemConst.SPE_TYPE_ID, num: 2 }));
  // Day 2 is one short of day 3, from which this item counts in its contest, so the request has to
  // wait for the player's consent.
  provideRoleState({ ...roleState, serverOpenedDay: 2, getValueByFieldName: () => 0 });
  game.raise(ModuleCommand.REQUEST_USE_ITEM, [medal, 2]);
  expect(game.server.requests).toEqual([]);
  game.tapOn('确 认');
  provideRoleState({ ...roleState, serverOpenedDay: 3, getValueByFieldName: () => 0 });
  // On day 3 the limit is reached and the request goes out without a question. The count is left
  // out and falls back to 1, which gives the second entry of [2, 1].
  game.raise(ModuleCommand.REQUEST_USE_ITEM, [medal]);
  expect(game.server.requests.map((request) => (request as m_item_use_tos).usenum)).toEqual([2, 1]);
});

test('the ways to an item: offers, boxes in the bag, open systems, closed ones', () => {
  const game = demo.enter();
  // At this level other daily copies are open, too.
  game.setRole({ level: 39 });
  game.raise(ModuleCommand.FIRST_MAP_ENTER);
  // Read before anything is bought, as the base for the amounts expected further down.
  const owned = GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.COST_JIAN_LIAN_SHI_1);
  game.raise(ModuleCommand.OPEN_GOODS_PATH_DIALOG, itemOf(ItemConst.COST_JIAN_LIAN_SHI_1));
  const ways = game
    .findAll(GoodsPathItem)
    .map(({ nameTxt, lock, conditionTxt }) => [nameTxt.text, lock.visible, conditionTxt.text]);
  // Level 39 is one below the 40 that the last way needs, so that one alone shows its lock and
  // condition.
  expect(ways).toEqual([
    ['背包', false, ''],
    ['挂机掉落', false, ''],
    ['精炼副本', true, '40级解锁'],
  ]);
  // The free offer is bought at once and adds 5. The tap on the sold out label must then send
  // nothing, so the count of requests stays at 1.
  game.tapOn('免 费');
  game.tapOn('已售馨');
  expect(game.server.sent(m_quick_shop_buy_tos)).toHaveLength(1);
  expect(game.texts).toContain(`拥有：${owned + 5}`);
  // What costs gold is bought after a question.
  game.tapOn('60');
  expect(game.server.sent(m_quick_shop_buy_tos)).toHaveLength(1);
  game.tapOn('确 认');
  // The purchase for 60 adds 20 to the 5 from before, which makes 25 more than at the start.
  expect(game.texts).toContain(`拥有：${owned + 25}`);
});

test('where nobody can pay, no heading stands above offers that only payers have', () => {
  const game = demo.enter();
  const headingsWith = (isShown: boolean) => {
    // The getter is replaced just while the dialog opens and its texts are read. Restoring it and
    // closing the dialogs keeps the first round out of the second.
    const showing = vi.spyOn(GlobalConfig, 'showRecharge', 'get').mockReturnValue(isShown);
    game.raise(ModuleCommand.OPEN_GOODS_PATH_DIALOG, GoodsVO.GetVoByTypeId(soulJade));
    const headings = game.texts.filter((text) => text.endsWith('获取'));
    showing.mockRestore();
    game.closeDialogs();
    return headings;
  };
  expect([true, false].map(headingsWith)).toEqual([['快速获取', '常规获取'], ['常规获取']]);
});

test('what a war has brought is no answer to what the player does: it comes when he is free', () => {
  const game = demo.enter();
  const goods = itemOf(chest);
  game.raise(ModuleCommand.OPEN_GOODS_SELECT_BOX_DIALOG, { goods, isShowBtn: true });
  const gains = [new p_item({ type_id: ItemConst.COST_SILVER, num: 5 })];
  const gain = (get_type: number) => {
    // He does something meanwhile that may bring him a reward.
    doings.begin(new m_item_sale_tos());
    game.server.push(new m_item_show_gains_toc({ show_type: GoodsDataCenter.SHOW_TYPE_POP_WIN, get_type, gains }));
    game.stage.wait(300);
  };
  // 202 is one of the war's kinds, so its rewards are held back while the box dialog is open and a
  // request is pending.
  gain(202);
  expect(game.findAll(CommonRewardDialog)).toEqual([]);
  // Kind 0 is an ordinary answer and is shown at once, although the war's rewards came earlier and
  // still wait.
  gain(0);
  const [answer, ...others] = game.findAll(CommonRewardDialog);
  expect([answer?.isViewBuilt, others]).toEqual([true, []]);
  answer.close();
  game.findAll(GoodsSelectBoxDialog)[0].close();
  game.stage.wait(2000);
  // The answer's dialog has been closed above, so the one found now is the war's, which appears
  // once the box dialog is gone too.
  expect(game.findAll(CommonRewardDialog)).toHaveLength(1);
});

test('a box that is on the way to one item leads to no others', () => {
  const game = demo.enter();
  const [reward, other] = GoodsVO.parseRewards(ConfigManager.cfg_select_boxCache.get(chest)!);
  game.raise(ModuleCommand.FIRST_MAP_ENTER);
  game.raise(ModuleCommand.OPEN_GOODS_PATH_DIALOG, reward);
  // Goes from the reward to the first way, a box that contains it, and from there to another of
  // the box's rewards. The tip of that one must lack the heading for ways to obtain it.
  game.tap(game.findAll(GoodsPathItem)[0].goodsItem);
  game.tap(game.itemCell(other.name));
  expect(game.findAll(GoodsTipDialog)).toHaveLength(1);
  expect(game.texts).not.toContain('获取途径');
});

test('a worn piece counts for the hero a little later, unless it is of the same kind as before', () => {
  const game = demo.enter();
  let changes = 0;
  // Serves as the owner of the listener, so that it can be removed at the end without touching
  // those of others.
  const listener = {};
  DispatchManager.addEventListener(ModuleCommand.HERO_EQUIP_CHANGE_UPDATE, listener, () => changes++);
  const piece = (id: number, type_id: number) => new p_goods({ id, type_id, kind: ItemConst.ITEM_KIND_WEAPON });
  const wear = (load_equip: p_goods, unload_equip: p_goods) =>
    game.server.push(new m_equip_load_toc({ hero_id: 1, load_equip, unload_equip }));
  wear(piece(1, 2001005), piece(2, 2001004));
  // The event is delayed by 200 ms, so nothing has been told yet; the wait of 250 ms below covers
  // the delay.
  expect(changes).toBe(0);
  game.stage.wait(250);
  // The pieces differ in id (3 and 1) but share the type 2001005, so no further change is told and
  // the count stays at 1.
  wear(piece(3, 2001005), piece(1, 2001005));
  game.stage.wait(250);
  expect(changes).toBe(1);
  DispatchManager.removeEventListenerAllCaller(listener);
});
