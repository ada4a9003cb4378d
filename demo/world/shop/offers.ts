/*
 * Sells several offers for money and pays the gifts that belong to them, each offer keeping its
 * own state per player. A request is first checked against that state; a sale then goes through
 * purchase with a callback that marks the offer as bought and returns the new state together with
 * the goods. Free claims mark themselves as taken in the same way, without a purchase. The lists
 * of gifts feed both the client's tables and the rewards, so what is shown and what is paid stay
 * alike. On entering, the player is told the state of the offers, and after that only what
 * changes.
 */
import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_kv } from '#core/net/sharedRecords';
import { m_svip_pay_buy_tos, m_svip_pay_info_toc } from '#modules/shop/paymentVip/paymentVipMessages';
import { FirstPayState } from '#modules/shop/recharge/FirstPay';
import {
  m_choice_pay_buy_tos,
  m_choice_pay_fetch_toc,
  m_choice_pay_fetch_tos,
  m_choice_pay_info_toc,
  m_continue_pay_buy_tos,
  m_continue_pay_info_toc,
  m_daily_pay_fetch_toc,
  m_daily_pay_fetch_tos,
  m_daily_pay_info_toc,
  p_daily_pay_info,
  p_first_pay_info,
} from '#modules/shop/recharge/rechargeMessages';
import { m_vip_kefu_qq_toc, m_vip_kefu_qq_tos } from '#modules/shop/vipKefu/vipKefuMessages';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { type Price, reward, rewardCells, stacksOf } from '../costs.ts';
import { cardOf, chestOfHeroes, chipOf, wine } from '../items/itemTypes.ts';
import { raiseVipTo } from '../levels.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { rowsOf } from '../rows.ts';
import { today } from '../time.ts';
import { purchase } from './payment.ts';

/**
 * Short names for the item ids in the gifts below, where each gift is a pair of an item id and an
 * amount.
 */
const { COST_GOLD: gold, COST_SILVER: silver, ITEM_HERO_EXP_CARD: books, COST_JIAN_LIAN_SHI_1: stones } = ItemConst;

/** The first gift is what the offer is about. Heroes are shown themselves. */
function shownItem([first]: readonly Price[]) {
  // The list must hold at least one gift, as an empty one would throw here.
  const [show_item] = first!;
  // Ids below the first hero card count as goods and give 1; hero cards give 0.
  return { show_item, is_goods_img: Number(show_item < cardOf(0)) };
}

// ---- packs in a series ----

const series: { price: number; gifts: Price[] }[] = [
  {
    price: 6,
    gifts: [
      [chestOfHeroes, 1],
      [gold, 60],
      [wine, 30],
      [silver, 100_000],
    ],
  },
  {
    price: 18,
    gifts: [
      [chipOf(450201), 60],
      [gold, 180],
      [books, 50],
      [wine, 60],
    ],
  },
  {
    price: 30,
    gifts: [
      [ItemConst.ITEM_YUANG_WU_LING_ID, 10],
      [gold, 300],
      [stones, 500],
      [books, 100],
    ],
  },
  {
    price: 68,
    gifts: [
      [cardOf(430101), 1],
      [gold, 680],
      [chestOfHeroes, 2],
      [stones, 1000],
    ],
  },
];
/**
 * Holds the ids of bought packs. An id is the place in the series counted from 1, as in the
 * client's table, so moving a pack within the series changes its id.
 */
const boughtOf = perPlayer(() => new Set<number>());
/**
 * Lists the whole series each time, with 1 for a bought pack and 0 for the others: after pack 1
 * alone, the values are 1, 0, 0, 0.
 */
const seriesInfo = (player: Player) =>
  new m_continue_pay_info_toc({
    list: series.map((_, index) => new p_kv({ key: index + 1, val: Number(boughtOf(player).has(index + 1)) })),
  });

/**
 * Ids start at 1, so 0 and 5 find no pack and are refused just like a pack already bought. In the
 * callback the pack is marked before the message is built; otherwise the client would still see it
 * as unsold.
 */
function buyNext(player: Player, packId: number): Answers {
  const pack = series[packId - 1];
  if (!pack || boughtOf(player).has(packId)) return refusal('礼包已购买!');
  return purchase(player, pack.price, '连充豪礼', () => {
    boughtOf(player).add(packId);
    return [seriesInfo(player), ...reward(player, pack.gifts)];
  });
}

// ---- a gift for the day's payments ----

const dailyGoal = 30;
/**
 * Shown in the daily message and paid by the claim, so one change covers both.
 */
const dailyGifts: Price[] = [
  [chestOfHeroes, 1],
  [wine, 50],
  [silver, 200_000],
  [books, 50],
];
/**
 * Payments are only known as a running total, so the day's share is measured from the total held
 * in before. The field told keeps the amount last reported by followPayments.
 */
const dayOf = perPlayer((player) => ({ day: today(), before: roleOf(player).attr.pay_money, isTaken: false, told: 0 }));

/**
 * Starts a new day by itself when the stored one is over: the present total becomes the base and
 * the gift is open again. With a base of 100 and a total of 130 the result is 30; on the next day
 * the base is 130 and the result 0.
 */
function paidToday(player: Player): number {
  const state = dayOf(player);
  const { pay_money } = roleOf(player).attr;
  if (state.day !== today()) Object.assign(state, { day: today(), before: pay_money, isTaken: false });
  return pay_money - state.before;
}

/**
 * The status is 0 below the goal, 1 when the gift can be taken and 2 once it is taken. The amount
 * paid has to be worked out first, since that call may clear isTaken for a new day.
 */
function dailyInfo(player: Player): m_daily_pay_info_toc {
  const money = paidToday(player);
  const status = dayOf(player).isTaken ? 2 : Number(money >= dailyGoal);
  const rewards = stacksOf(dailyGifts);
  return new m_daily_pay_info_toc({
    info: new p_daily_pay_info({ money, need_gold: dailyGoal * 10, status, rewards }),
  });
}

/**
 * Compares the day's amount with the one last told and stays silent if they are equal. Purchases
 * of all kinds are noticed this way, without each of them having to report to this offer.
 */
function followPayments(player: Player): Answers {
  const state = dayOf(player);
  const paid = paidToday(player);
  if (paid === state.told) return undefined;
  state.told = paid;
  return dailyInfo(player);
}

/**
 * A total of 29 is refused and 30 is enough. The gift is marked as taken before the message is
 * built, so that the status in it is already 2.
 */
function takeDaily(player: Player): Answers {
  if (dayOf(player).isTaken || paidToday(player) < dailyGoal) return refusal('没有可领取的奖励');
  dayOf(player).isTaken = true;
  return [new m_daily_pay_fetch_toc({ is_finished: false }), dailyInfo(player), ...reward(player, dailyGifts)];
}

// ---- gifts for an amount of one's own choice ----

const amounts = [6, 30, 68, 128];
/**
 * Has to be one of the amounts above, or no row of the table is marked as recommended.
 */
const recommended = 30;
/**
 * One entry for each day of gifts, in order. The number of entries also decides when the offer is
 * finished, so a further entry would open another day for players who have taken all so far.
 */
const choiceDays: { gifts: Price[]; value: number; power: number }[] = [
  {
    gifts: [
      [cardOf(450201), 1],
      [wine, 100],
      [books, 100],
      [silver, 200_000],
    ],
    value: 1500,
    power: 5,
  },
  {
    gifts: [
      [chestOfHeroes, 2],
      [stones, 800],
      [wine, 100],
      [silver, 200_000],
    ],
    value: 1200,
    power: 3,
  },
  {
    gifts: [
      [chestOfHeroes, 3],
      [ItemConst.ITEM_YUANG_WU_LING_ID, 10],
      [stones, 1000],
      [books, 200],
    ],
    value: 2000,
    power: 8,
  },
];
/**
 * The field days counts the gifts taken, not the days since the payment, so a day without a visit
 * loses nothing. A lastTaken of 0 means that none has been taken yet.
 */
const choiceOf = perPlayer(() => ({ isPaid: false, days: 0, lastTaken: 0 }));

/**
 * The end of the offer is checked before today's claim: after the third gift the status is
 * AllTaken, even though it was taken today. After the first one it is TakenToday, and Waiting
 * again from the next day.
 */
function choiceTask(player: Player): p_first_pay_info {
  const { NotBought, Waiting, TakenToday, AllTaken } = FirstPayState;
  const { isPaid, days: fetch_num, lastTaken } = choiceOf(player);
  if (!isPaid) return new p_first_pay_info({ status: NotBought });
  const status = fetch_num >= choiceDays.length ? AllTaken : lastTaken === today() ? TakenToday : Waiting;
  return new p_first_pay_info({ status, fetch_num });
}
const choiceInfo = (player: Player) => new m_choice_pay_info_toc({ task_list: choiceTask(player) });

/**
 * The amount is chosen by its place from 1, so id 2 means 30 yuan and brings 1500 gold at once. An
 * unknown id is refused like a second purchase, and the daily gifts can be claimed once isPaid is
 * set.
 */
function choose(player: Player, amountId: number): Answers {
  const yuan = amounts[amountId - 1];
  if (!yuan || choiceOf(player).isPaid) return refusal('购买机会仅有一次');
  return purchase(player, yuan, '五倍特惠', () => {
    choiceOf(player).isPaid = true;
    return [choiceInfo(player), ...reward(player, [[gold, yuan * 50]])];
  });
}

/**
 * Waiting implies that the offer is paid and a gift is left, so the index is in range. The gift is
 * picked before the count goes up, and the task is built afterwards to show the new state.
 */
function takeChoice(player: Player): Answers {
  const state = choiceOf(player);
  if (choiceTask(player).status !== FirstPayState.Waiting) return refusal('今日已经领取');
  const { gifts } = choiceDays[state.days]!;
  state.days++;
  state.lastTaken = today();
  return [new m_choice_pay_fetch_toc({ task: choiceTask(player) }), ...reward(player, gifts)];
}

// ---- VIP levels at once ----

const leap = { id: 1, price: 328, levels: 3 };
/**
 * Paid on top of the levels that the pack itself brings.
 */
const leapGifts: Price[] = [
  [chestOfHeroes, 5],
  [gold, 3280],
  [wine, 300],
  [books, 300],
  [stones, 2000],
];
/** From which level the pack lifts the player, as long as he may have it. */
const leapOf = perPlayer(() => ({ isBought: false }));
/**
 * The level must be exactly this one: a player at 7 or 9 isn't offered the pack. With its 3
 * levels, it leads from 8 to 11.
 */
const firstLeap = 8;
const canLeap = (player: Player) => !leapOf(player).isBought && roleOf(player).attr.vip_level === firstLeap;
/**
 * An id of 0 tells the client that there is no pack for this player.
 */
const leapInfo = (player: Player) => new m_svip_pay_info_toc({ id: canLeap(player) ? leap.id : 0 });

/**
 * The same check guards the message and the sale. In the callback the purchase is marked and the
 * level raised before leapInfo runs, so the client learns in the same answer that the pack is
 * gone.
 */
function buyLeap(player: Player): Answers {
  if (!canLeap(player)) return refusal('礼包已购买!');
  return purchase(player, leap.price, '至尊VIP', () => {
    leapOf(player).isBought = true;
    return [...raiseVipTo(player, firstLeap + leap.levels), leapInfo(player), ...reward(player, leapGifts)];
  });
}

// ---- a contact of one's own ----

const contact = (player: Player) =>
  new m_vip_kefu_qq_toc({
    acc_pay: roleOf(player).attr.pay_money,
    need_type: 1,
    need_pay: 1000,
    show_type: 1,
    qq: 'sanguo_vip',
    qrcode_url: 'code_1',
    rewards: stacksOf([
      [chestOfHeroes, 1],
      [gold, 200],
      [wine, 50],
    ]),
  });

/** Offers for money, each with a dialog of its own. */
export const offers = feature()
  .icon(id.NEW_BUY, { at: 'topLeft', order: 40, level: 12 })
  .icon(id.CONTINUE_PAY, { at: id.NEW_BUY, order: 20 })
  .icon(id.DAILY_PAY, { at: id.NEW_BUY, order: 30 })
  .icon(id.FIRE_FOLD, { at: id.NEW_BUY, order: 40 })
  .icon(id.PAYMENT_VIP, { at: id.NEW_BUY, order: 60, byServer: true })
  .icon(id.VIP_KEFU, { at: id.NEW_BUY, order: 90 })
  .table(
    tables.cfg_continue_pay,
    rowsOf(
      tables.cfg_continue_pay,
      series.map(({ price, gifts }, index) => ({
        id: index + 1,
        bg: `bg_${index + 1}`,
        price,
        show_high: '1',
        ...shownItem(gifts),
        is_maze_show: Number(index > 0),
        ...rewardCells(gifts),
      })),
    ),
  )
  .table(
    tables.cfg_choice_pay,
    rowsOf(
      tables.cfg_choice_pay,
      choiceDays.map(({ gifts, value, power }, index) => ({
        day: index + 1,
        show_high: '1',
        price_value: value,
        power: `power${power}`,
        ...shownItem(gifts),
        ...rewardCells(gifts),
      })),
    ),
  )
  .table(
    tables.cfg_choice_pay_shop,
    amounts.map((price, index) => ({
      item_id: index + 1,
      price,
      gold: price * 50,
      recommend: Number(price === recommended),
    })),
  )
  .table(
    tables.cfg_svip_pay_gift,
    rowsOf(tables.cfg_svip_pay_gift, [
      {
        id: leap.id,
        price: leap.price,
        vip: firstLeap,
        promote_vip: firstLeap + leap.levels,
        ...rewardCells(leapGifts),
      },
    ]),
  )
  .answer(m_continue_pay_buy_tos, (request, player) => buyNext(player, request.id))
  .answer(m_daily_pay_fetch_tos, (_, player) => takeDaily(player))
  .answer(m_choice_pay_buy_tos, ({ gift_id }, player) => choose(player, gift_id))
  .answer(m_choice_pay_fetch_tos, (_, player) => takeChoice(player))
  .answer(m_svip_pay_buy_tos, (_, player) => buyLeap(player))
  .answer(m_vip_kefu_qq_tos, (_, player) => contact(player))
  .afterwards(followPayments)
  .newDay((player) => [dailyInfo(player), choiceInfo(player)])
  .enter((player) => [seriesInfo(player), dailyInfo(player), choiceInfo(player), leapInfo(player)])
  .opensWith(ModuleCommand.OPEN_FIRE_FOLD_PAY_TIPS, () => tables.cfg_choice_pay_shopCache.get(1));
