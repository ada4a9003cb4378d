import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import {
  m_payment_confirm_tos,
  m_payment_pay_result_toc,
  m_payment_recharge_tos,
  m_payment_request_toc,
  m_payment_shop_toc,
  m_payment_shop_tos,
  m_vip_buy_gift_toc,
  m_vip_buy_gift_tos,
  m_vip_info_toc,
  m_vip_info_tos,
  p_payment_goods,
} from '#modules/shop/payment/paymentMessages';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { celebrated, type Price, pay, reward, rewardCells, shortage } from '../costs.ts';
import { chestOfHeroes, itemOf, wine } from '../items/itemTypes.ts';
import { raiseVipTo, vipBringers } from '../levels.ts';
import { refusal } from '../refusal.ts';
import { change, roleOf } from '../role.ts';
import { numbered } from '../rows.ts';
import { findsAllAtOnce } from '../stages.ts';

// ---- VIP levels ----

const highestLevel = 15;
/** How many yuan each VIP level costs. The first ones come with levels of the role. */
export const yuanOf = [0, 0, 0, 0, 0, 0, 0, 100, 300, 800, 1500, 3000, 5000, 10_000, 20_000, 50_000];

/**
 * The gifts of a VIP level. The third is a chest of heroes, as the client shows the missions for VIPs with the same
 * lights.
 */
const giftOf = (level: number): Price[] => [
  [ItemConst.ITEM_HERO_EXP_CARD, 20 * (level + 1)],
  [ItemConst.ITEM_HERO_STAGE_SMALL, 50 * (level + 1)],
  [chestOfHeroes, 1 + Math.floor(level / 5)],
  [ItemConst.COST_JIAN_LIAN_SHI_1, 100 * (level + 1)],
  [wine, 10 * (level + 1)],
  [ItemConst.COST_SILVER, 50_000 * (level + 1)],
];

/** The light in which an item shines, here as elsewhere. */
function lightsOf([typeId]: Price): string {
  const { light = 0, color = 0 } = itemOf(typeId) ?? {};
  return light > 0 ? `item_${color}|` : '';
}

/** The items that are named where a pack leads to a VIP level. */
const praised: readonly number[] = [chestOfHeroes, wine, ItemConst.COST_SILVER];
const praiseOf = (level: number) =>
  giftOf(level)
    .filter(([typeId]) => praised.includes(typeId))
    .map(([typeId, num]) => `{${typeId},${num}}`)
    .join('|');

/** The rows of `cfg_payment_shop_link`, which show the offers that lead to the next level. */
const links = [1, 2, 3, 4];

const levels = numbersFrom(0, highestLevel).map((level) => ({
  level,
  id: 100 + level,
  role_level: vipBringers[level] ?? 0,
  desc: level < 7 ? '等级礼遇' : '尊享特惠',
  rmb: yuanOf[level],
  recommends: links.join('|'),
  // What shops take for the same, or a little less.
  show_price: 640 * (level + 1),
  // The gifts of level 1 are free. Level 0 has none, so that nothing calls beginners to a place where things are sold.
  cost_price: level === 1 ? 0 : 88 * (level + 1),
  svip_show_goods: praiseOf(level),
  ...rewardCells(giftOf(level)),
  ...numbered('reward_eff_', giftOf(level).map(lightsOf)),
}));

type Amount = (level: number) => number;
const kind = PaymentDataCenter;
/** A privilege that the client doesn't know: how many percent more silver idle heroes bring. */
export const moreIdleSilver = 401;
/**
 * The privileges, each from its first VIP level on. Without an amount, a privilege is just there. The texts have to fit
 * two places: VIP pages show the whole amount, and offers only what the next level adds.
 */
const privileges: readonly { type: number; text: string; from?: number; amount?: Amount; mark?: number }[] = [
  { type: kind.TAX_FETCH_TIMES, text: '每日额外征税次数 +{0}', from: 1, amount: (level) => 1 + Math.floor(level / 2) },
  {
    type: kind.FORAGE_FETCH_TIMES,
    text: '每日额外征粮次数 +{0}',
    from: 1,
    amount: (level) => 1 + Math.floor(level / 3),
  },
  { type: moreIdleSilver, text: '挂机银币收益 +{0}%', from: 1, amount: (level) => 5 * level },
  { type: kind.FINISH_FIGHT, text: '任何等级都可跳过战斗', from: 7 },
  { type: kind.SHOP_RESET_TIMES, text: '市场每日刷新次数 +{0}', from: 0, amount: (level) => 5 + 2 * level },
  {
    type: kind.SHOP_FREE_RESET_TIMES + ShopVO.HERO_SHOP,
    text: '武将商店每日免费刷新次数 +{0}',
    from: 1,
    amount: (level) => 1 + Math.floor(level / 4),
  },
  { type: kind.DAILY_COPY_BUY, text: '每日副本购买次数 +{0}', from: 2, amount: (level) => 1 + Math.floor(level / 3) },
  {
    type: kind.CLIMB_TOWER_RESET_TIMES,
    text: '无双试炼每日重置次数 +{0}',
    from: 3,
    amount: (level) => Math.floor(level / 3),
  },
  {
    type: kind.MAZE_FREE_USE_ITEM,
    text: '平定中原每日免费药水 +{0}',
    from: 5,
    amount: (level) => Math.floor(level / 5),
  },
  { type: kind.CREATE_FAMILY, text: '可以创建军团', from: 2 },
  { type: kind.HERO_AUTO_LEVEL_UP, text: '武将一键升级', from: 0 },
  { type: kind.HUNT_RUN_15, text: '寻宝可连续多次', from: 4 },
  { type: kind.ARENA_SWEEP_5, text: '竞技场可连续扫荡五次', from: 5 },
  { type: kind.TRAVEL_FETCH_ALL, text: '一键领取政务奖励', from: 6, mark: 1 },
  { type: kind.CLIMB_SWEEP_ALL, text: '无双试炼三星扫荡', from: 7, mark: 2 },
  { type: kind.ARENA_SWEEP_ALL, text: '竞技场一键挑战', from: 8 },
  { type: kind.CLIMB_SWEEP_ONE_KEY, text: '无双试炼一键讨伐', from: 9, mark: 2 },
  { type: kind.MAZE_ONE_KEY, text: '平定中原一键讨伐', from: 9, mark: 2 },
];

/**
 * How much of a privilege the player has by his VIP level. It adds to the allowance of a day as soon as he reaches the
 * level.
 */
export function vipExtra(player: Player, type: number): number {
  const { vip_level } = roleOf(player).attr;
  return privileges.find((one) => one.type === type && (one.from ?? 0) <= vip_level)?.amount?.(vip_level) ?? 0;
}

/** The first VIP level that has a privilege. */
export const vipLevelFor = (type: number): number => privileges.find((one) => one.type === type)?.from ?? 0;

/** The number of the row that names a privilege; 0 for those without an amount. */
const functionOf = ({ type, amount }: (typeof privileges)[number]) => (amount ? 500 + type : 0);

// ---- payments ----

interface Order {
  readonly yuan: number;
  readonly name: string;
  readonly deliver: () => Message[];
}

/** The orders that the player hasn't paid yet. */
const ordersOf = perPlayer(() => new Map<string, Order>());

/** Opens an order at the payment service. `deliver` runs when it has been paid. */
export function purchase(player: Player, yuan: number, goods_name: string, deliver: () => Message[]): Message[] {
  const cp_order_id = `demo-${player.id}-${++lastOrder}`;
  ordersOf(player).set(cp_order_id, { yuan, name: goods_name, deliver });
  const goods_desc = '演示世界的商品，不收取任何费用';
  return [new m_payment_request_toc({ pay_money_fen: yuan * 100, call_type: 1, cp_order_id, goods_name, goods_desc })];
}

/** The names of all that the player has ever paid for. */
export const paidOrdersOf = perPlayer(() => new Set<string>());

/** Delivers a paid order, once, though payment services may tell of a payment several times. */
function onPaid(player: Player, orderId: string): Message[] {
  const order = ordersOf(player).get(orderId);
  if (!order) return [];
  ordersOf(player).delete(orderId);
  paidOrdersOf(player).add(order.name);
  return [...raiseVip(player, order.yuan), ...celebrated(order.deliver()), new m_payment_pay_result_toc()];
}

let lastOrder = 0;
const payMoney = 10;

function raiseVip(player: Player, yuan: number): Message[] {
  const { attr } = roleOf(player);
  const paid = change(player, 'pay_money', payMoney, yuan);
  const reached = levels.findLast(({ rmb }) => rmb > 0 && attr.pay_money >= rmb)?.level ?? 0;
  return [paid, ...raiseVipTo(player, reached)];
}

// ---- gold for money ----

const amounts = [6, 12, 30, 68, 98, 128, 198, 328, 648];
const goldPerYuan = 10;
/** How many times the gold a purchase brings, in tenths: the first of each amount is doubled. */
const doubled = 20;
const plain = 10;

/** The amounts that the player has bought already. */
const boughtOf = perPlayer(() => new Set<number>());

const offers = (player: Player) =>
  new m_payment_shop_toc({
    list: amounts.map((money) => {
      const multiple = boughtOf(player).has(money) ? 1 : doubled;
      return new p_payment_goods({ money, gold: money * goldPerYuan, multiple });
    }),
  });

function buyGold(player: Player, yuan: number): Message | Message[] {
  if (!amounts.includes(yuan)) return refusal('没有这一档充值');
  return purchase(player, yuan, '元宝', () => {
    const multiple = boughtOf(player).has(yuan) ? plain : doubled;
    boughtOf(player).add(yuan);
    return reward(player, [[ItemConst.COST_GOLD, (yuan * goldPerYuan * multiple) / plain]]);
  });
}

// ---- gifts of VIP levels ----

/**
 * The VIP levels whose gifts the player has bought. Returning players have those of the first levels; a test account
 * still has some that wait.
 */
const giftsOf = perPlayer((player) => {
  if (player.isNewcomer) return [];
  const { vip_level } = roleOf(player).attr;
  const bought = findsAllAtOnce(player)
    ? levels.filter(({ level, cost_price }) => level <= vip_level - 2 && cost_price > 0)
    : levels.filter(({ level }) => level <= vip_level);
  return bought.map(({ id }) => id);
});
const vipInfo = (player: Player) => new m_vip_info_toc({ buy_gifts: giftsOf(player) });

/** Whether a VIP level has free gifts that the player hasn't taken yet. */
export const hasVipPresent = (player: Player) =>
  levels.some(({ id, level, cost_price }) => {
    return cost_price === 0 && level <= roleOf(player).attr.vip_level && !giftsOf(player).includes(id);
  });

function buyVipGift(player: Player, giftId: number): Message | Message[] {
  const row = levels.find(({ id }) => id === giftId);
  if (!row || row.level > roleOf(player).attr.vip_level) return refusal('VIP等级不足');
  if (giftsOf(player).includes(giftId)) return refusal('已经购买过了');
  const price: Price[] = [[ItemConst.COST_GOLD, row.cost_price]];
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  giftsOf(player).push(giftId);
  return [...paid, new m_vip_buy_gift_toc({ gift_id: giftId }), ...reward(player, giftOf(row.level))];
}

/** Payments and VIP levels. Nothing costs real money here. */
export const payment = feature()
  .icon(id.NEW_BUY, { at: 'topLeft', order: 40, level: 12 })
  .sparseTable(tables.cfg_pay_vip, levels)
  .sparseTable(
    tables.cfg_pay_vip_privilege_function_type,
    privileges.map((privilege) => ({
      type: privilege.type,
      type_id: functionOf(privilege),
      primary_tequan: privilege.text.replace(/\{0\}%?/, "<font color='#97480f'>$&</font>"),
      open_vip_level: privilege.from,
      tips_type: privilege.mark ?? 0,
      // A privilege without an amount doesn't grow, so it is only shown on the level that brings it.
      display: Number(!privilege.amount),
    })),
  )
  .table(
    tables.cfg_pay_vip_privilege,
    levels.flatMap(({ level }) =>
      privileges.flatMap((privilege) => {
        const { type, from = 0, amount } = privilege;
        if (!amount || level < from) return [];
        const value = amount(level);
        return { level, priv_type: type, type_id: functionOf(privilege), type_value: String(value), priv_val: value };
      }),
    ),
  )
  .answer(m_payment_confirm_tos, ({ cp_order_id }, player) => onPaid(player, cp_order_id))
  .answer(m_payment_shop_tos, (_, player) => offers(player))
  .answer(m_payment_recharge_tos, ({ pay_money }, player) => buyGold(player, pay_money))
  .answer(m_vip_info_tos, (_, player) => vipInfo(player))
  .answer(m_vip_buy_gift_tos, ({ gift_id }, player) => buyVipGift(player, gift_id));
