import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_payment_shop_item } from '#core/net/sharedRecords';
import { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import {
  m_daily_gift_buy_tos,
  m_daily_gift_fetch_tos,
  m_daily_gift_info_toc,
  m_payment_buy_toc,
  m_payment_buy_tos,
  m_payment_shop_info_toc,
  m_payment_shop_info_tos,
  m_vip_free_gift_info_toc,
} from '#modules/shop/payment/paymentMessages';
import { feature, type Player, perDay, perPlayer, perWeek } from '../../server/World.ts';
import { type Price, reward, stacksOf, summed, times } from '../costs.ts';
import { endings } from '../endings.ts';
import { seekingToken } from '../heroes/drawKinds.ts';
import { chestOfHeroes, starSand, vintageWine, wine } from '../items/itemTypes.ts';
import { sendGoods } from '../people/letter.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { rowsOf } from '../rows.ts';
import { hasPlayedToday } from '../stages.ts';
import { now } from '../time.ts';
import { Instalments } from './Instalments.ts';
import { purchase } from './payment.ts';

const { KEY_EVERYDAY_SHOP, KEY_NEWSERVER_SHOP, KEY_30_PREFERENTIAL_SHOP, KEY_SVIP_SHOP } = PaymentVO;

// ---- shops ----

/** What a purchase in a payment shop brings, by the shop's business type. Each feature adds its own. */
export const counters = new (class extends Map<number, (player: Player, giftId: number) => Message | Message[]> {
  /** Throws if the shop has a counter already: purchases meant for the first feature would go to the second. */
  override set(shop: number, counter: (player: Player, giftId: number) => Message | Message[]): this {
    if (this.has(shop)) throw new Error(`Shop ${shop} has its counter already`);
    return super.set(shop, counter);
  }
})();

const sell = (player: Player, { biz_type, gift_id }: m_payment_buy_tos) =>
  counters.get(biz_type)?.(player, gift_id) ?? refusal('暂未开售');

export interface Pack {
  /** The number by which the client knows the pack. Without it, its place in the shop counts. */
  id?: number;
  name: string;
  price: number;
  /** What the pack is worth in yuan, or for daily packs in gold. */
  worth: number[];
  limit: number;
  /** The discount in percent that its mark shows. */
  discount?: number;
  goods: Price[];
}

const newServerPacks: Pack[] = [
  {
    name: '名将礼包',
    price: 6,
    worth: [60],
    limit: 1,
    goods: [
      [chestOfHeroes, 1],
      [wine, 50],
    ],
  },
  {
    name: '神兵礼包',
    price: 30,
    worth: [300],
    limit: 2,
    goods: [
      [ItemConst.COST_JIAN_LIAN_SHI_1, 2000],
      [starSand, 100],
    ],
  },
  {
    name: '招募礼包',
    price: 68,
    worth: [370],
    limit: 3,
    goods: [
      [ItemConst.ITEM_YUANG_WU_LING_ID, 60],
      [vintageWine, 80],
    ],
  },
  {
    name: '养成礼包',
    price: 98,
    worth: [510],
    limit: 3,
    goods: [
      [ItemConst.ITEM_HERO_EXP_CARD, 2000],
      [ItemConst.ITEM_HERO_STAGE_BIG, 50],
    ],
  },
];

/** The daily packs. Each holds books of war, as the training of heroes offers the cheapest pack that is left. */
const dailyPacks: Pack[] = [
  {
    name: '每日小礼',
    price: 6,
    worth: [60, 180],
    limit: 1,
    goods: [
      [ItemConst.COST_GOLD, 60],
      [ItemConst.ITEM_HERO_EXP_CARD, 100],
    ],
  },
  {
    name: '每日中礼',
    price: 12,
    worth: [120, 480],
    limit: 1,
    goods: [
      [ItemConst.COST_GOLD, 120],
      [ItemConst.ITEM_HERO_EXP_CARD, 200],
      [ItemConst.ITEM_HERO_STAGE_SMALL, 50],
    ],
  },
  {
    name: '每日大礼',
    price: 30,
    worth: [300, 1120],
    limit: 1,
    goods: [
      [ItemConst.COST_GOLD, 300],
      [ItemConst.ITEM_HERO_EXP_CARD, 200],
      [chestOfHeroes, 1],
    ],
  },
];

/**
 * A pack for players who have lost. The client says that it is worth 95,888 gold, so it holds as much by the prices of
 * shops.
 */
const offerInFights: Pack[] = [
  {
    name: '变强礼包',
    price: 30,
    worth: [9588],
    limit: 1,
    goods: [
      [chestOfHeroes, 4],
      [seekingToken, 200],
      [ItemConst.TREASURE_ADVANCED, 400],
      [ItemConst.ITEM_YUANG_WU_LING_ID, 800],
      [ItemConst.COST_SILVER, 1_840_000],
    ],
  },
];

const mountPacks: Pack[] = [
  {
    id: 9221001,
    name: '驯马礼包',
    price: 12,
    worth: [120],
    limit: 5,
    goods: [
      [ItemConst.COST_RIDE_GRAIN, 500],
      [ItemConst.COST_RIDE_EXP, 1000],
    ],
  },
];

const packsOf = new Map<number, Pack[]>([[KEY_EVERYDAY_SHOP, dailyPacks]]);
/** When each shop closes for a player, in server seconds; 0 for never. */
const ends = new Map<number, (player: Player) => number>();

const unsold = (packs: readonly Pack[]) =>
  packs.map(
    ({ id = 0, price, worth, limit, discount: discount_value = 0, goods }, index) =>
      new p_payment_shop_item({
        item_id: id || index + 1,
        sort_id: index + 1,
        price_type: PaymentItemVO.YUAN,
        price,
        max_buy_num: limit,
        show_price: worth,
        discount_value,
        item_list: stacksOf(goods),
      }),
  );

/** The full stock of a day, or of a longer time. A player who was here earlier today has taken what is free. */
function stockFor(player: Player, isFirst = true) {
  const stock = new Map([...packsOf].map(([shop, packs]) => [shop, unsold(packs)]));
  if (!isFirst || !hasPlayedToday(player)) return stock;
  for (const pack of [...stock.values()].flat()) if (pack.price === 0) pack.buy_num = pack.max_buy_num;
  return stock;
}
const lastingStock = perPlayer((player) => stockFor(player));
/** The stock of shops that are filled anew each day. */
export const stockOfDay = perDay(stockFor);
/** The stock of shops that are filled anew each week. */
export const stockOfWeek = perWeek(stockFor);
const stocks = new Map([[KEY_EVERYDAY_SHOP, stockOfDay]]);

/** The packs of a shop, and how many of each the player has bought. */
const stockOf = (player: Player, shop: number): p_payment_shop_item[] =>
  (stocks.get(shop) ?? lastingStock)(player).get(shop) ?? [];

/** When the offers of a new server end. For a player who was here earlier today, the server isn't new any more. */
const newServerEnd = perPlayer((player) => ({ end: now() + (hasPlayedToday(player) ? 0 : 7000) }));

/** How shops of other features tell their stock, by the shop's business type. */
export const shelves = new Map<number, (player: Player) => m_payment_shop_info_toc>();

function shopInfo(player: Player, biz_type: number): m_payment_shop_info_toc {
  const shelf = shelves.get(biz_type);
  if (shelf) return shelf(player);
  const end_time = ends.get(biz_type)?.(player) ?? 0;
  return new m_payment_shop_info_toc({ biz_type, end_time, list: stockOf(player, biz_type) });
}

/** Sells a pack for money, and tells how many are left. */
function sellPack(player: Player, shop: number, packId: number, tell: (pack: p_payment_shop_item) => Message) {
  const stock = stockOf(player, shop);
  const place = stock.findIndex(({ item_id }) => item_id === packId);
  const pack = stock[place];
  const end = ends.get(shop)?.(player) ?? 0;
  if (end > 0 && end <= now()) return refusal('活动已结束');
  if (!pack || pack.buy_num >= pack.max_buy_num) return refusal('已售罄');
  const { name, goods } = packsOf.get(shop)![place];
  if (pack.price === 0) {
    pack.buy_num++;
    return [tell(pack), ...reward(player, goods)];
  }
  return purchase(player, pack.price, name, () => {
    pack.buy_num++;
    return [tell(pack), ...reward(player, goods)];
  });
}

/** The rows of packs in the client's tables. */
export const packRows = (packs: readonly Pack[], icon: string) =>
  rowsOf(
    tables.cfg_payment_shop_item,
    packs.map(({ id, name }) => ({ item_id: id!, iocn: icon, item_name: name })),
  );

/** Opens a shop in which a feature sells packs. */
export function openPackShop(
  shop: number,
  packs: Pack[],
  endOf: (player: Player) => number = () => 0,
  stock = lastingStock,
): void {
  packsOf.set(shop, packs);
  ends.set(shop, endOf);
  stocks.set(shop, stock);
  counters.set(shop, (player, gift_id) =>
    sellPack(
      player,
      shop,
      gift_id,
      (item_info) => new m_payment_buy_toc({ is_success: true, biz_type: shop, gift_id, item_info }),
    ),
  );
}

openPackShop(KEY_NEWSERVER_SHOP, newServerPacks, (player) => newServerEnd(player).end);
openPackShop(KEY_30_PREFERENTIAL_SHOP, offerInFights);
openPackShop(PaymentVO.KEY_RIDE_SHOP, mountPacks);

// ---- the packs of the day ----

const bundle = { name: '七日礼包', days: 7, price: 288 };
/** The names under which the daily packs are ordered. */
export const dailyOrders: readonly string[] = [...dailyPacks, bundle].map(({ name }) => name);
const bundleOf = perPlayer(() => new Instalments());

function payBundle(player: Player): Message[] {
  const days = bundleOf(player).payOut();
  const goods = summed(dailyPacks.flatMap((pack) => pack.goods));
  return days > 0 ? reward(player, times(goods, days)) : [];
}
endings.push({ name: bundle.name, endFor: (player) => bundleOf(player).end, claim: payBundle });

function dailyGifts(player: Player): m_daily_gift_info_toc {
  const { end: end_time, isPaidToday: is_fetch } = bundleOf(player);
  return new m_daily_gift_info_toc({
    end_time,
    is_fetch,
    buy_days: bundle.days,
    auto_buy_price: bundle.price,
    list: stockOf(player, KEY_EVERYDAY_SHOP),
  });
}

export const hasAllDailyPacks = (player: Player) =>
  stockOf(player, KEY_EVERYDAY_SHOP).every(({ buy_num, max_buy_num }) => buy_num >= max_buy_num);

function buyDaily(player: Player, { is_buy_all, item_id }: m_daily_gift_buy_tos): Message | Message[] {
  if (!is_buy_all) return sellPack(player, KEY_EVERYDAY_SHOP, item_id, () => dailyGifts(player));
  if (bundleOf(player).isRunning) return refusal('已经购买过了');
  const bought = stockOf(player, KEY_EVERYDAY_SHOP).filter(({ buy_num }) => buy_num > 0);
  const price = bought.reduce((rest, pack) => rest - pack.price, bundle.price);
  return purchase(player, price, bundle.name, () => {
    // A player who has bought all packs has had today's share.
    bundleOf(player).begin(bundle.days, bought.length === dailyPacks.length);
    return [dailyGifts(player)];
  });
}

function takeDaily(player: Player): Message | Message[] {
  const { isRunning, isPaidToday } = bundleOf(player);
  if (!isRunning || isPaidToday) return refusal('今日已经领取');
  const goods = payBundle(player);
  return [dailyGifts(player), ...goods];
}

// ---- VIP ----

const freeGains: readonly Price[] = [
  [ItemConst.COST_SILVER, 50_000],
  [wine, 5],
];

/** Tells a player with a VIP level of his daily gift. Others don't hear of it. */
function freeGift(player: Player): Message[] {
  const { vip_level } = roleOf(player).attr;
  return vip_level > 0 ? [new m_vip_free_gift_info_toc({ vip_level, rewards: stacksOf(freeGains) })] : [];
}

/** Whether the day's gift was sent. On his first day a returning player has had it. */
const letterOfDay = perDay((player, isFirst) => ({ isSent: isFirst && !player.isNewcomer }));

/** Sends the daily gift by letter, from the day on which the player gets a VIP level. */
function sendFreeGift(player: Player): Message[] {
  const level = roleOf(player).attr.vip_level;
  const letter = letterOfDay(player);
  if (level === 0 || letter.isSent) return [];
  letter.isSent = true;
  return [sendGoods(player, `VIP${level}每日赠礼`, '贵宾每日一份薄礼，请主公笑纳。', freeGains)];
}

/** Packs that are sold for money: of the day, of a new server, and beside the ways to grow stronger. */
export const packs = feature()
  .system(id.PAYMENT, { name: '充值', isPart: true })
  // A hand points at the first pack, so the icon only comes when the player knows the game.
  .icon(id.NEW_SERVER, {
    at: 'topRight',
    order: 20,
    until: (player) => (roleOf(player).attr.level < 12 ? 0 : newServerEnd(player).end),
  })
  .icon(id.PAYMENT_FIGHT_TIPS, { at: id.NEW_BUY, order: 65 })
  .sparseTable(
    tables.cfg_payment_shop_item,
    newServerPacks.map(({ name }, index) => ({ item_id: index + 1, iocn: `box_${index + 4}`, item_name: name })),
  )
  .table(
    tables.cfg_daily_gift,
    dailyPacks.map(({ name }, index) => ({ item_id: index + 1, item_name: name })),
  )
  .sparseTable(tables.cfg_huoqutujing_, [
    { id: 146, eventId: id.PAYMENT, linkType: 1, link: `${id.PAYMENT}|${KEY_SVIP_SHOP}`, systemName: 'VIP特权' },
    { id: 148, eventId: id.SMITHY, linkType: 1, link: String(id.SMITHY), systemName: '锻造装备' },
  ])
  .table(tables.cfg_misc_config, [{ key: 'payment_tips_go', value: '100|146|148', comment: '' }])
  .answer(m_payment_buy_tos, (request, player) => sell(player, request))
  .answer(m_payment_shop_info_tos, ({ biz_type }, player) => {
    return biz_type === KEY_EVERYDAY_SHOP ? [dailyGifts(player), ...freeGift(player)] : shopInfo(player, biz_type);
  })
  .answer(m_daily_gift_buy_tos, (request, player) => buyDaily(player, request))
  .answer(m_daily_gift_fetch_tos, (_, player) => takeDaily(player))
  .newDay((player) => [dailyGifts(player), ...sendFreeGift(player)])
  .afterwards(sendFreeGift)
  .enter((player) => [dailyGifts(player), ...freeGift(player), ...sendFreeGift(player)])
  .opensWith(ModuleCommand.OPEN_PAYMENT_SHOP_LINK_DIALOG, () => 9);
