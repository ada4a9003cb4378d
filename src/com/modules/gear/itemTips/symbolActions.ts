/*
 * Says what happens when a button of a tip raises one of the events for legion weapons and their
 * gems. Each entry pairs an event with an action that gets the item; the table itself registers
 * nothing. An action either sends a message at once or raises a further event, mostly to open a
 * dialog where the player goes on.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { send } from '#core/net/send';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { m_item_sale_tos } from '#modules/items/goods/goodsMessages';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilySymbolDataCenter } from '../familySymbol/FamilySymbolDataCenter.ts';
import { m_bingfu_operate_tos } from '../familySymbol/familySymbolMessages.ts';

/**
 * Taken off its class, so it is called without a `this` and has to work without one.
 */
const raise = DispatchManager.dispatchEvent;

/**
 * Values for the `op_type` of the message that `operate` sends, so they must match what the server
 * expects.
 */
const operation = { load: 1, takeGemOff: 12 };
/** Where a gem lies that is to be composed. */
const gemPlace = { bag: 1, setting: 2 };

/** What tips do with legion weapons and their gems, by the events that their buttons raise. */
export const symbolActions: readonly [event: number | string, action: (vo: GoodsVO) => void][] = [
  [ModuleCommand.REQUEST_SYMBOL, ({ nation, oid }) => operate(operation.load, nation, oid)],
  [
    ModuleCommand.REQUEST_UNLOAD_SYMBOL_GEM,
    ({ oid }) => operate(operation.takeGemOff, FamilySymbolDataCenter.instance.selectKindId, oid),
  ],
  [ModuleCommand.REQUEST_REPLACE_GEM, ({ item }) => raise(ModuleCommand.OPEN_FAMILY_SYMBOL_GEM_DIALOG, item.kind)],
  [ModuleCommand.REQUEST_EQUIP_GOODS_GEM, (gem) => raise(ModuleCommand.REQUEST_SYMBOL_GEM_CHANGE, gem)],
  [ModuleCommand.REQUEST_COMPOSE_GOODS_GEM, (gem) => composeGem(gem, gemPlace.bag)],
  [ModuleCommand.REQUEST_COMPOSE_GOODS_GEM2, (gem) => composeGem(gem, gemPlace.setting)],
  [ModuleCommand.REQUEST_SYMBOL_APPRAISE, appraise],
  [ModuleCommand.REQUEST_SELL_SYMBOL, sell],
];

/**
 * What `kind_id` holds depends on the caller: the weapon's own nation when loading it, but the
 * kind selected in the data center when taking off a gem. The message takes a list of goods, here
 * always with one id.
 */
function operate(op_type: number, kind_id: number, goodsId: number): void {
  send(new m_bingfu_operate_tos({ op_type, kind_id, goods_ids: [goodsId] }));
}

/**
 * A gem can be composed further only if the table has a row for its type; otherwise the player is
 * told that it has the highest level. `tp` is handed on so that the dialog learns where the gem
 * lies.
 */
function composeGem(vo: GoodsVO, tp: number): void {
  if (ConfigManager.cfg_bingfu_composeCache.has(vo.typeId)) raise(ModuleCommand.OPEN_SYMBOL_COMPOSE_DIALOG, { vo, tp });
  else TipsUtil.showTips('当前灵石为最高等级');
}

function appraise(stack: GoodsVO): void {
  if (stack.num > 1) raise(ModuleCommand.OPEN_FAMILY_SYMBOL_MORE_APPRAISE_DIALOG, stack);
}

/**
 * A stack of 5 opens the dialog for selling several, while a single one is sold at once with a
 * count of 1.
 */
function sell(stack: GoodsVO): void {
  const { num, oid } = stack;
  if (num > 1) raise(ModuleCommand.OPEN_FAMILY_SYMBOL_MORE_SALE_DIALOG, stack);
  else send(new m_item_sale_tos({ count: num, goods_ids: [oid] }));
}
