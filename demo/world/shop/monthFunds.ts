import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Message } from '#core/net/codec';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import {
  m_month_fund_fetch_toc,
  m_month_fund_fetch_tos,
  m_month_fund_info_toc,
  p_month_fund_info,
} from '#modules/shop/payment/paymentMessages';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { cellOf, type Price, reward } from '../costs.ts';
import { endings } from '../endings.ts';
import { wine } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { openedAt, serverDayOf } from '../start/serverDays.ts';
import { day, now } from '../time.ts';
import { counters } from './packs.ts';
import { purchase } from './payment.ts';

/**
 * How many days a round of the funds lasts. All funds begin anew on the same days, counted from the opening of the
 * server.
 */
const duration = 30;
const roundOf = (player: Player) => Math.ceil(serverDayOf(player) / duration);
const dayOfRound = (player: Player) => serverDayOf(player) - duration * (roundOf(player) - 1);

const funds = [
  { type: 1, shop: PaymentVO.KEY_FUNDS_128_SHOP, yuan: 98 },
  { type: 2, shop: PaymentVO.KEY_FUNDS_328_SHOP, yuan: 198 },
];

/** The mark on a day that pays gold. */
const bigPrize = 2;
const paysGold = (day: number) => day % 5 === 0;

/** The gift of a day: gold on each fifth one, and otherwise what heroes need. */
function giftOf({ type }: (typeof funds)[number], day: number): Price {
  if (paysGold(day)) return [ItemConst.COST_GOLD, 200 * type];
  const materials = [
    ItemConst.ITEM_HERO_EXP_CARD,
    wine,
    ItemConst.COST_JIAN_LIAN_SHI_1,
    ItemConst.ITEM_HERO_STAGE_SMALL,
  ];
  return [materials[day % materials.length], 50 * type];
}

interface Bought {
  readonly on: number;
  readonly round: number;
  paidDays: number;
}

const allBoughtOf = perPlayer(() => new Map<number, Bought>());

/** The day that a fund has reached in its round. After the round, all of its days have to be paid. */
const reachedIn = (player: Player, round: number) => (round === roundOf(player) ? dayOfRound(player) : duration);

/** What the player has bought of a fund in the present round. */
function boughtOf(player: Player, fundType: number): Bought | undefined {
  const bought = allBoughtOf(player).get(fundType);
  return bought?.round === roundOf(player) ? bought : undefined;
}

function stateOf(player: Player, fund_type: number): p_month_fund_info {
  const bought = boughtOf(player, fund_type);
  return new p_month_fund_info({
    fund_type,
    turn: 1,
    can_buy: !bought,
    buy_time: bought?.on ?? 0,
    acc_day: bought?.paidDays ?? 0,
    today_fetch: bought?.paidDays === dayOfRound(player),
  });
}

const info = (player: Player) =>
  new m_month_fund_info_toc({ fund_info: funds.map(({ type }) => stateOf(player, type)) });

for (const { type, shop, yuan } of funds) {
  counters.set(shop, (player) => {
    if (boughtOf(player, type)) return refusal('已经购买过了');
    return purchase(player, yuan, '月基金', () => {
      allBoughtOf(player).set(type, { on: now(), round: roundOf(player), paidDays: 0 });
      return [info(player), ...reward(player, [[ItemConst.COST_GOLD, yuan * 10]])];
    });
  });
}

/** Pays all days of a fund up to today that the player hasn't got yet. */
function take(player: Player, fundType: number): Message | Message[] {
  const fund = funds.find(({ type }) => type === fundType);
  const bought = boughtOf(player, fundType);
  if (!fund || !bought || bought.paidDays === dayOfRound(player)) return refusal('今日已经领取');
  const gifts = payOut(player, fund);
  return [new m_month_fund_fetch_toc({ fund_info: stateOf(player, fundType) }), ...gifts];
}

function payOut(player: Player, fund: (typeof funds)[number]): Message[] {
  const bought = allBoughtOf(player).get(fund.type);
  if (!bought) return [];
  const { paidDays, round } = bought;
  bought.paidDays = reachedIn(player, round);
  const days = numbersFrom(paidDays + 1, bought.paidDays);
  return reward(
    player,
    days.map((day) => giftOf(fund, day)),
  );
}

for (const fund of funds) {
  endings.push({
    name: '月基金',
    endFor: (player) => (boughtOf(player, fund.type) ? openedAt(player) + day * duration * roundOf(player) : 0),
    claim: (player) => payOut(player, fund),
  });
}

/** Funds that are paid once and pay out each day of a month. */
export const monthFunds = feature()
  .table(
    tables.cfg_month_fund_type,
    funds.map(({ type, shop, yuan }) => ({
      fund_type: type,
      shop_id: shop,
      goods_id: type,
      need_money: yuan,
      return_gold: yuan * 10,
      show_gold: yuan * 30,
      duration,
    })),
  )
  .sparseTable(
    tables.cfg_month_fund,
    funds.flatMap((fund) =>
      numbersFrom(1, duration).map((nth) => ({
        fund_type: fund.type,
        turn: 1,
        day: nth,
        tag: paysGold(nth) ? bigPrize : 0,
        show_reward: cellOf(giftOf(fund, nth)),
        show_reward_name: `第${nth}天`,
        reward_1: cellOf(giftOf(fund, nth)),
      })),
    ),
  )
  .table(
    tables.cfg_game_desc,
    funds.map(({ type }) => ({
      id: 94 + type,
      desc: '购买后立即获得元宝，此后每日可领取一份奖励，总价值{0}元宝。<br/>基金每三十天为一轮。',
    })),
  )
  .answer(m_month_fund_fetch_tos, ({ fund_type }, player) => take(player, fund_type))
  .newDay(info)
  .enter(info)
  .opensWith(ModuleCommand.OPEN_SPECIAL_FUNDS_REWARD_DIALOG, () => 1);
