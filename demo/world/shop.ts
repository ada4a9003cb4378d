/*
 * Runs the shops from one list of definitions, which feeds both the client's tables and the
 * messages that hold each player's stock. These messages start with the goods of round 0 and are
 * kept for a week or a day; visiting, buying and refreshing find them by shop id, change them in
 * place and send them back. A purchase is checked, paid, counted and delivered in that order, so a
 * refusal leaves the stock as it was. A refresh swaps in the goods of the next round, and that
 * round is counted apart from the day's stock.
 */
import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_kv, p_shop_item } from '#core/net/sharedRecords';
import { PaymentDataCenter } from '#modules/payment/PaymentDataCenter';
import { RankVO } from '#modules/rank/RankVO';
import { ShopDataCenter } from '#modules/shop/ShopDataCenter';
import { ShopItemDataVO } from '#modules/shop/ShopItemDataVO';
import { ShopVO } from '#modules/shop/ShopVO';
import {
  m_shop_buy_toc,
  m_shop_buy_tos,
  m_shop_info_toc,
  m_shop_info_tos,
  m_shop_reset_tos,
  m_shop_update_toc,
} from '#modules/shop/shopMessages';
import { people } from '../content/people.ts';
import { type Answers, feature, type Player, perDay, perPlayer, perWeek } from '../server/World.ts';
import { priceOfNext } from './activityShop.ts';
import { way } from './bag.ts';
import { deliver, pay, shortage } from './costs.ts';
import { heroTreasury } from './heroActBosses.ts';
import { materialsForSale } from './heroMaterials.ts';
import { giveSkin, isSkin, skinsForSale } from './heroSkin.ts';
import {
  carvingStone,
  chartItems,
  chipOf,
  enchantingEssence,
  enchantingStone,
  equipment,
  fragmentOf,
  gems,
  itemOf,
  wayInto,
  weaponMaterials,
} from './items.ts';
import {
  chipOfWeapon,
  kitLore,
  lordKinds,
  lordPiece,
  mirrorLore,
  refineDust,
  soldGrades,
  strengthenOre,
  weaponStones,
} from './lordItems.ts';
import { comingHeroes } from './lottery.ts';
import { amountAt } from './payment.ts';
import { placeOf } from './rank.ts';
import { refusal } from './refusal.ts';
import { roleOf } from './role.ts';
import { rowsOf } from './rows.ts';
import { now } from './time.ts';
import { commanderKinds, commanderPiece, warIron, warSeal } from './warItems.ts';

const { COST_GOLD: gold, COST_SILVER: silver, COST_HERO_HUN: souls, COST_MING_WANG: renown } = ItemConst;
const { SHOP_TYPE_GENERAL, SHOP_TYPE_DAILY, SHOP_TYPE_WEEK, SHOP_TYPE_REFRESH } = ShopDataCenter;

// ---- what is for sale ----

type Goods = Partial<p_shop_item> & Pick<p_shop_item, 'item_id' | 'price'>;

/**
 * What is the same for all players. Nothing here changes while the game runs: purchases and
 * refreshes are noted in the message that opened makes from it.
 */
interface Shop {
  readonly id: number;
  readonly name: string;
  /** Of the city's shop; none in the market. */
  readonly floor?: number;
  /** Shops that stand together; one that stands alone has its own id. */
  readonly group?: number;
  /**
   * Decides how long the stock is kept: the weekly type for a week, every other type for a day.
   */
  readonly type: number;
  /**
   * The item that goods are paid with, unless an entry of the stock names its own price_type.
   */
  readonly currency: number;
  readonly desc?: string;
  /** Free refreshes for a VIP level, paid ones, and their price in gold. */
  readonly refresh?: (vipLevel: number) => readonly [free: number, paid: number, price: number];
  /** What the player has reached: stars or a rank. */
  readonly reached?: number;
  /** The goods after so many refreshes. */
  stock(round: number): readonly Goods[];
}

const stepOf = (purchase: number, discount: number) => new p_kv({ key: purchase, val: discount });
/**
 * Keeps goods closed until the server is that old. With serverDay at 31, goods from day 40 are
 * shown but refused.
 */
const fromDay = (day: number) => new p_kv({ key: ShopItemDataVO.KEY_OPEN_DAY, val: day });

/** Nine of them, others after each refresh. */
const nineOf = <Thing>(things: readonly Thing[], round: number) =>
  Array.from({ length: 9 }, (_, index) => things[(round * 9 + index) % things.length]!);

/**
 * Several shops build on this list, and some by position: the merit shops take the first four, the
 * ranking shop needs all six, and the arena's shop marks the first two. Prices are multiplied by
 * 50 or divided by 10 elsewhere, so they should stay multiples of ten. Adding at the end is
 * harmless to these positions, reordering isn't.
 */
const materials: readonly Goods[] = [
  { item_id: ItemConst.COST_JIAN_LIAN_SHI_1, item_num: 10, price: 400, max_buy_num: 20 },
  { item_id: carvingStone, item_num: 5, price: 600, max_buy_num: 10 },
  { item_id: enchantingStone, item_num: 5, price: 600, max_buy_num: 10 },
  { item_id: 12000121, item_num: 3, price: 900, max_buy_num: 5 },
  { item_id: ItemConst.ITEM_HERO_EXP_CARD, item_num: 10, price: 200 },
  { item_id: ItemConst.ITEM_HERO_STAGE_SMALL, item_num: 20, price: 500 },
];

/**
 * Chips of heroes above quality 3, without those who are still to come. Quality 4 costs 80 and
 * quality 5 costs 120 for five chips. The index counts after the filter, so the first, fourth,
 * seventh and so on can be bought once, the others four times.
 */
const heroChips = people
  .filter(({ id, quality }) => quality > 3 && !comingHeroes.includes(id))
  .map(
    ({ id, quality }, index): Goods => ({
      item_id: chipOf(id),
      item_num: 5,
      price: 40 * (quality - 2),
      max_buy_num: index % 3 === 0 ? 1 : 4,
    }),
  );

/** Pieces of a quality; the better ones for those who have climbed high. */
const equipmentOf = (quality: number, stars: number): Goods[] =>
  equipment
    .filter(({ color }) => color === quality)
    .flatMap(({ type_id }, index) => [
      {
        item_id: type_id,
        price: 700 * quality,
        show_price: 1000 * quality,
        max_buy_num: 1,
        other_limit: stars + 10 * index,
      },
      {
        item_id: fragmentOf(type_id),
        item_num: 5,
        price: 90 * quality,
        show_price: 120 * quality,
        max_buy_num: 10,
        other_limit: stars,
      },
    ]);

/**
 * One shop for one quality of equipment. The 60 in reached is sent as other_params, and hasEarned
 * compares it with the limit of each piece.
 */
const equipmentShop = (id: number, name: string, quality: number, stars: number): Shop => ({
  id,
  name,
  floor: 2,
  group: ShopVO.GROUP_GOLD_EQUIP_SHOP,
  type: SHOP_TYPE_WEEK,
  currency: renown,
  desc: '在无双试炼中获得的星数越多，能买到的神装越好。',
  reached: 60,
  // The first whole piece asks for the given stars and each further one for ten more, while
  // fragments stay at the first limit. From 50 stars on, the pieces ask for 50, 60, 70: with 60
  // reached, the first two can be bought.
  stock: () => equipmentOf(quality, stars),
});

/**
 * Here the limits are places in a ranking, not stars: hasEarned knows these shops by their id. A
 * limit of 0 asks for nothing, and a limit of 1 leaves the goods to the winner.
 */
const meritShop = (id: number, name: string, limits: readonly number[]): Shop => ({
  id,
  name,
  group: ShopVO.GROUP_RANDOM_BOSS_SHOP,
  type: SHOP_TYPE_WEEK,
  currency: renown,
  // There may be no more limits than materials, since each limit takes the material at its own
  // position. The spread copies the entry, so the shared list stays as it is.
  stock: () => limits.map((other_limit, index) => ({ ...materials[index]!, other_limit })),
});

/**
 * What the market's shops have in common. The refresh function is also their mark: the table of
 * ways to get items compares it by identity to choose the panel, so a shop with a refresh of its
 * own belongs to the other panel.
 */
const market = {
  type: SHOP_TYPE_REFRESH,
  currency: gold,
  refresh: (vipLevel: number) => [1, amountAt(PaymentDataCenter.SHOP_RESET_TIMES, vipLevel), 20] as const,
};

/**
 * The position in this list becomes the order in the client's table.
 */
const shops: readonly Shop[] = [
  {
    id: ShopVO.HERO_SHOP,
    name: '武将商店',
    floor: 1,
    type: SHOP_TYPE_REFRESH,
    currency: souls,
    desc: '用将魂换取武将碎片，刷新可见新的名将。',
    // The number of free refreshes is looked up under a key made of a base and the shop's id. Paid
    // ones are ten for everybody, at 50 gold each.
    refresh: (vipLevel) => [amountAt(PaymentDataCenter.SHOP_FREE_RESET_TIMES + ShopVO.HERO_SHOP, vipLevel), 10, 50],
    stock: (round) => nineOf(heroChips, round),
  },
  {
    id: ShopVO.BI_WU_SHOP,
    name: '竞技商店',
    floor: 1,
    group: 2,
    type: SHOP_TYPE_DAILY,
    currency: renown,
    // Shows three kinds of conditions: tips for the first two materials only, a level of the lord
    // for one item, and an opening day for the last.
    stock: () => [
      ...materials.map((goods, index) => ({ ...goods, tips_type: index < 2 ? index + 1 : 0 })),
      { item_id: 40010001, price: 1500, max_buy_num: 2, level_limit: 75 },
      { item_id: 40030001, price: 3000, max_buy_num: 1, params: [fromDay(40)] },
    ],
  },
  {
    id: ShopVO.BI_WU_GAOJI,
    name: '高级竞技',
    floor: 1,
    group: 2,
    type: SHOP_TYPE_WEEK,
    currency: renown,
    // Five purchases of the essence are allowed, but the steps name a discount for the first three
    // only.
    stock: () => [
      {
        item_id: enchantingEssence,
        item_num: 2,
        price: 1000,
        max_buy_num: 5,
        times_discount: [stepOf(1, 5), stepOf(2, 6), stepOf(3, 8)],
      },
      { item_id: ItemConst.ITEM_HERO_STAGE_BIG, price: 1800, max_buy_num: 3, discount: 7 },
      { item_id: ItemConst.EQUIP_WAKEFUL, price: 1200, max_buy_num: 5 },
    ],
  },
  {
    id: ShopVO.FAMILY_SHOP,
    name: '军团商店',
    floor: 1,
    type: SHOP_TYPE_DAILY,
    currency: silver,
    desc: '军团同袍共享的补给，每日一换。',
    // Raises the prices for payment in silver: goods of 400 cost 20,000 here.
    stock: () => materials.map((goods) => ({ ...goods, price: goods.price * 50 })),
  },
  {
    id: ShopVO.XUN_BAO_SHOP,
    name: '寻宝商店',
    floor: 1,
    type: SHOP_TYPE_DAILY,
    currency: gold,
    stock: () => [
      { item_id: ItemConst.TREASURE_COMMON, price: 30, max_buy_num: 30 },
      { item_id: ItemConst.TREASURE_ADVANCED, price: 80, max_buy_num: 20 },
    ],
  },
  {
    id: ShopVO.ZHENTU_1_SHOP,
    name: '阵图商店',
    floor: 1,
    type: SHOP_TYPE_DAILY,
    currency: souls,
    desc: '将士之魂，化作阵图。',
    // A chart without a colour counts as colour 3 and so costs 60.
    stock: () =>
      chartItems.map(({ type_id, color = 3 }) => ({
        item_id: type_id,
        item_num: 5,
        price: 20 * color,
        max_buy_num: 4,
      })),
  },
  equipmentShop(ShopVO.GOLD_EQUIP_ONE_SHOP, '赤金神装', 4, 0),
  equipmentShop(ShopVO.GOLD_EQUIP_TWO_SHOP, '龙鳞神装', 5, 30),
  equipmentShop(ShopVO.GOLD_EQUIP_THREE_SHOP, '觉醒神装', 6, 50),
  equipmentShop(ShopVO.GOLD_EQUIP_FOUR_SHOP, '天命神装', 6, 80),
  {
    id: ShopVO.JUN_XIANG_SHOP,
    name: '主公商店',
    floor: 2,
    type: SHOP_TYPE_GENERAL,
    currency: renown,
    // The price triples with each grade: 600 for the first, 1800 for the second. Every grade
    // offers one piece of each kind.
    stock: () => [
      ...[strengthenOre, refineDust, mirrorLore, kitLore].map((item_id) => ({ item_id, item_num: 10, price: 120 })),
      ...numbersFrom(1, soldGrades).flatMap((grade) =>
        lordKinds.map((kind) => ({ item_id: lordPiece(kind, grade), price: 200 * 3 ** grade, max_buy_num: 3 })),
      ),
    ],
  },
  {
    id: ShopVO.CHI_BI_SHOP,
    name: '赤壁商店',
    floor: 2,
    type: SHOP_TYPE_DAILY,
    currency: gold,
    desc: '兵器、灵石与战魂，凡养成所需，应有尽有。',
    stock: () => [
      ...gems.filter(({ stage }) => stage === 1).map(({ type_id }) => ({ item_id: type_id, price: 30 })),
      ...[...weaponMaterials, ...materialsForSale].map(({ type_id, color = 3 }) => ({
        item_id: type_id,
        item_num: 5,
        price: 10 * color,
        max_buy_num: 20,
      })),
    ],
  },
  {
    id: ShopVO.ARENA_REWARD_SHOP,
    name: '排名商店',
    floor: 2,
    type: SHOP_TYPE_GENERAL,
    currency: gold,
    reached: 40,
    // The limits are ranks, and a lower one is better. With the 40 in reached, the goods for 500,
    // 200, 100 and 50 are open, those for 10 and 1 closed. Later goods give more for more: the
    // last is 60 items for 300 gold.
    stock: () =>
      [500, 200, 100, 50, 10, 1].map((rank, index) => ({
        item_id: materials[index]!.item_id,
        item_num: 10 * (index + 1),
        price: 50 * (index + 1),
        max_buy_num: 1,
        other_limit: rank,
      })),
  },
  {
    id: ShopVO.FAMILY_PALACE,
    name: '皇宫商店',
    floor: 2,
    type: SHOP_TYPE_GENERAL,
    currency: gold,
    // The limit comes after the spread and so replaces the material's own one, also where there
    // was none.
    stock: () => materials.map((goods) => ({ ...goods, price: goods.price / 10, max_buy_num: 5 })),
  },
  {
    ...market,
    id: ShopVO.MYSTER_SHOP,
    name: '神秘商店',
    desc: '来路莫问，货真价实。今日不买，明日未必还有！',
    // Up to fifteen things pass through nine places. With all fifteen, round 1 shows the last six
    // and then the first three again.
    stock: (round) =>
      nineOf([...materials, ...heroChips.slice(0, 9)], round).map((goods, index) => {
        // The discount belongs to the place and not to the thing: the five values repeat, so the
        // sixth place has 5 again and the ninth has 8. The same thing can have another discount
        // after a refresh.
        const discount = [5, 10, 3, 8, 10][index % 5]!;
        return { ...goods, price: goods.price / 10, max_buy_num: 1, discount, times_discount: [stepOf(1, discount)] };
      }),
  },
  {
    ...market,
    id: ShopVO.SHEN_BING_SHOP,
    name: '神兵商店',
    desc: '碎片、精金与宝石，皆是神兵所需。',
    // Only three of each nine are shown, but a round still moves on by nine. Six weapons therefore
    // alternate between 1, 2, 3 and 4, 5, 6, while the eight gems move on by one place. The gem's
    // last two digits set its price: 101 costs 50 and 103 costs 90.
    stock: (round) => [
      ...nineOf([1, 2, 3, 4, 5, 6], round)
        .slice(0, 3)
        .map((weapon) => ({ item_id: chipOfWeapon(weapon), item_num: 5, price: 60, max_buy_num: 4 })),
      ...weaponStones.map(({ type_id, color }) => ({ item_id: type_id, item_num: 5, price: 10 * color })),
      ...nineOf([101, 103, 201, 203, 301, 303, 401, 403], round)
        .slice(0, 3)
        .map((gem) => ({ item_id: 50110000 + gem, price: 30 + (gem % 100) * 20, max_buy_num: 3 })),
    ],
  },
  {
    id: ShopVO.CSGD_EQUIP_SHOP,
    name: '统帅军备',
    type: SHOP_TYPE_WEEK,
    currency: ItemConst.COST_WAR_BUFF_COIN,
    stock: () => [
      { item_id: warIron, item_num: 10, price: 30, max_buy_num: 20 },
      { item_id: warSeal, item_num: 2, price: 40, max_buy_num: 10 },
      ...commanderKinds.map(({ kind }) => ({ item_id: commanderPiece(kind, 3), price: 180, max_buy_num: 1 })),
    ],
  },
  {
    id: ShopVO.HERO_SKIN_SHOP,
    name: '时装商店',
    floor: 1,
    type: SHOP_TYPE_GENERAL,
    currency: gold,
    // These are delivered through giveSkin, which gets no number of pieces, so the limit of one
    // matters.
    stock: () => skinsForSale.map((item_id) => ({ item_id, price: 680, max_buy_num: 1 })),
  },
  {
    id: ShopVO.GOODS_SHOP,
    name: '商城',
    group: ShopVO.GROUP_GOODS_SHOP,
    type: SHOP_TYPE_DAILY,
    currency: gold,
    stock: () => [
      { item_id: 40030001, price: 880, max_buy_num: 1 },
      { item_id: 12000102, item_num: 5, price: 150, max_buy_num: 10 },
      { item_id: ItemConst.ITEM_YUANG_WU_LING_ID, item_num: 2, price: 60, max_buy_num: 5 },
      ...materials.map((goods) => ({ ...goods, price: goods.price / 10 })),
    ],
  },
  meritShop(ShopVO.RANDOM_BOSS_SHOP, '功绩兑换', [0, 0, 0, 0]),
  meritShop(ShopVO.RANDOM_BOSS_REWARD_SHOP, '排名奖励', [100, 50, 10, 1]),
  {
    id: heroTreasury.id,
    name: '珍宝阁',
    type: SHOP_TYPE_GENERAL,
    currency: heroTreasury.currency,
    stock: () => [
      { item_id: 40030002, price: 60, max_buy_num: 2 },
      { item_id: 40030001, price: 30, max_buy_num: 5 },
      { item_id: ItemConst.ITEM_HERO_STAGE_BIG, item_num: 5, price: 12, max_buy_num: 10 },
      { item_id: ItemConst.EQUIP_WAKEFUL, price: 20, max_buy_num: 5 },
      { item_id: enchantingEssence, item_num: 2, price: 10, max_buy_num: 10 },
      { item_id: 12000121, item_num: 5, price: 6, max_buy_num: 20 },
      { item_id: ItemConst.ITEM_HERO_EXP_CARD, item_num: 50, price: 5, max_buy_num: 20 },
      { item_id: 12000101, item_num: 5, price: 4, max_buy_num: 20 },
      { item_id: 40010001, price: 8, max_buy_num: 1 },
    ],
  },
  {
    id: ShopVO.CITY_ACT_SHOP,
    name: '趣闻宝库',
    type: SHOP_TYPE_GENERAL,
    currency: GameConst.ITEM_TYPE_CITY_ACT_SCORE,
    stock: () => [
      { item_id: 40030002, price: 300, max_buy_num: 1 },
      { item_id: 40030001, price: 120, max_buy_num: 3 },
      { item_id: 40010001, price: 50, max_buy_num: 5 },
      { item_id: ItemConst.ITEM_HERO_STAGE_BIG, item_num: 5, price: 40, max_buy_num: 5 },
      { item_id: 12000102, item_num: 2, price: 30, max_buy_num: 10 },
      { item_id: ItemConst.ITEM_HERO_EXP_CARD, item_num: 10, price: 20, max_buy_num: 10 },
    ],
  },
  {
    ...market,
    id: ShopVO.HUFU_SHOP,
    name: '虎符商店',
    currency: ItemConst.COST_HUFU,
    refresh: undefined,
    // The market's refresh is taken away above, so this stock never changes by rounds and the shop
    // is listed under the other panel.
    stock: () => [
      { item_id: 40030001, price: 200, max_buy_num: 1 },
      { item_id: 40010001, price: 60, max_buy_num: 5 },
      { item_id: 12000102, item_num: 5, price: 40, max_buy_num: 10 },
      { item_id: ItemConst.ITEM_HERO_STAGE_BIG, item_num: 5, price: 30, max_buy_num: 10 },
      { item_id: ItemConst.COST_JIAN_LIAN_SHI_1, item_num: 20, price: 20, max_buy_num: 10 },
    ],
  },
];

// ---- what players see of it ----

const shopOf = (id: number) => shops.find((shop) => shop.id === id);

/**
 * Makes fresh goods for a round, so what was bought in an earlier round no longer counts against
 * the limits.
 */
function goodsOf({ currency, stock }: Shop, round: number): p_shop_item[] {
  return stock(round).map((goods, index) => {
    // The round is part of the id: the third goods of round 2 are 203. A request for goods from
    // before a refresh thus finds nothing instead of buying what now stands in their place. This
    // holds as long as a shop has fewer than 100 goods.
    const goods_id = round * 100 + index + 1;
    // The order of the fields matters: goods may replace the currency and the number of one, but
    // not the id and the place, which come after them.
    return new p_shop_item({ price_type: currency, item_num: 1, ...goods, goods_id, sort_id: index });
  });
}

/** In seconds. */
const freeEvery = 4 * 3600;

/** Shops as a player finds them, with what is bought and refreshed. */
const opened =
  (isWanted: (shop: Shop) => boolean) =>
  (player: Player): Map<number, m_shop_info_toc> =>
    new Map(
      shops.filter(isWanted).map((shop) => {
        // A shop without refreshes gets zeros. The VIP level is read when the stock is made, not
        // again at each visit.
        const [free, paid, price] = shop.refresh?.(roleOf(player).attr.vip_level) ?? [0, 0, 0];
        // This message is the player's state as well as the answer. Its type is the currency of
        // refreshes, and 0 there marks a shop that can't be refreshed.
        const info = new m_shop_info_toc({
          shop_id: shop.id,
          shop_type: shop.type,
          type: shop.refresh ? gold : 0,
          reset_price: price,
          free_reset_times: free,
          max_free_reset_times: free,
          next_free_time: now() + freeEvery,
          max_reset_times: paid,
          other_params: shop.reached ?? 0,
          item_list: goodsOf(shop, 0),
        });
        return [shop.id, info];
      }),
    );

const isWeekly = ({ type }: Shop) => type === SHOP_TYPE_WEEK;
const weekly = perWeek(opened(isWeekly));
/**
 * The exact opposite of the weekly filter, so that each shop is in one of the two maps. General
 * shops are among these, and their limits count by the day.
 */
const daily = perDay(opened((shop) => !isWeekly(shop)));
/**
 * Gives undefined for an id that no shop has; callers must refuse then.
 */
const infoOf = (player: Player, shopId: number) => weekly(player).get(shopId) ?? daily(player).get(shopId);

/** Why the player can't have the goods; empty when there is no reason. */
function obstacleTo(shop: m_shop_info_toc, goods: p_shop_item, player: Player, count: number) {
  const { max_buy_num, buy_num, level_limit, other_limit, params } = goods;
  // A count below 1 is refused here, before it could reach the price. A limit of 0 means that
  // there is none. With three of five bought, two more pass, but three make 6 > 5 and don't.
  if (count < 1 || (max_buy_num > 0 && buy_num + count > max_buy_num)) return '已经达到购买上限';
  if (roleOf(player).attr.level < level_limit) return '主公等级不足';
  // Each entry of params is read as an opening day, whatever its key is, so goods can't carry
  // other kinds of params without a change here.
  if (params.some(({ val }) => val > serverDay)) return '尚未解锁';
  return other_limit > 0 && !hasEarned(shop, other_limit, player) ? '尚未达到购买条件' : '';
}

/** Most shops ask for stars, some for a rank. */
function hasEarned({ shop_id, other_params }: m_shop_info_toc, limit: number, player: Player): boolean {
  // For ranks the comparison is turned round: place 40 satisfies a limit of 50, but not one of 10.
  if (shop_id === ShopVO.ARENA_REWARD_SHOP) return other_params <= limit;
  const isForMerits = ShopDataCenter.instance.getRandomBossShopIdList().includes(shop_id);
  // Merit shops ignore other_params and ask for the player's present place in the ranking.
  if (isForMerits) return placeOf(RankVO.RANK_KEY_FAMILY_INTERIOR_BOSS_SCORE, player) <= limit;
  return other_params >= limit;
}

/** The demo world's server has been open for so long. */
const serverDay = 31;

function buy(player: Player, { shop_id, goods_id, buy_num: count }: m_shop_buy_tos): Answers {
  const shop = infoOf(player, shop_id);
  // This is the object in the stored stock and not a copy, so the change of buy_num below lasts.
  const goods = shop?.item_list.find((one) => one.goods_id === goods_id);
  if (!shop || !goods) return refusal('商品已下架');
  const obstacle = obstacleTo(shop, goods, player, count);
  if (obstacle) return refusal(obstacle);
  // Worked out before buy_num goes up, on the goods as they stood before this purchase.
  const price = [[goods.price_type, priceOfNext(goods, count)]] as const;
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  // Comes only after the payment, so that a player who is short of money loses nothing from his
  // limit. The update sent below already carries the new number.
  goods.buy_num += count;
  // One purchase may hold several pieces: three purchases of ten cards deliver 30.
  return [
    ...paid,
    ...(isSkin(goods.item_id)
      ? giveSkin(player, goods.item_id)
      : deliver(player, [[goods.item_id, goods.item_num * count]])),
    new m_shop_update_toc({ shop_id, item: goods }),
    new m_shop_buy_toc({ shop_id }),
  ];
}

/**
 * Rounds by shop, kept beyond the day. The stock of a new day starts with round 0 again, but the
 * next refresh goes on counting: after three refreshes yesterday, today's first one shows round 4.
 */
const roundsOf = perPlayer(() => new Map<number, number>());

/** Free refreshes come back after a while. */
function visit(player: Player, shopId: number): Answers {
  const info = infoOf(player, shopId);
  if (!info) return refusal('商店尚未开放');
  // Fills the free refreshes up to their maximum and doesn't add to it, so a long absence brings
  // no more than a short one. The next wait starts from this visit. Only a visit does this;
  // refresh takes the number as it finds it.
  if (info.next_free_time <= now()) {
    info.free_reset_times = info.max_free_reset_times;
    info.next_free_time = now() + freeEvery;
  }
  return info;
}

/** Other goods: for free while there are free refreshes, then for gold. */
function refresh(player: Player, shopId: number): Answers {
  const info = infoOf(player, shopId);
  // Covers both an unknown shop and one whose type is 0 because it has no refresh.
  if (!info?.type) return refusal('不可刷新');
  const isFree = info.free_reset_times > 0;
  if (!isFree && info.cur_reset_times >= info.max_reset_times) return refusal('今日刷新次数已用完');
  // A free refresh also goes through pay, with a price of 0, so that both kinds share the rest of
  // the way.
  const price = [[info.type, isFree ? 0 : info.reset_price]] as const;
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  // Free and paid refreshes have their own counters: the free one counts down to 0, the paid one
  // up to its maximum.
  if (isFree) info.free_reset_times--;
  else info.cur_reset_times++;
  const round = (roundsOf(player).get(shopId) ?? 0) + 1;
  roundsOf(player).set(shopId, round);
  // The shop surely exists, since its info was found under the same id. New goods bring new ids
  // and untouched limits, and the whole info goes back because the entire list has changed.
  info.item_list = goodsOf(shopOf(shopId)!, round);
  return [...paid, info];
}

/** The shops that sell for the game's own currencies. */
export const shop = feature()
  .system(id.JI_SHI_SHOP, { name: '神秘商人', about: '奇货可居，过时不候。', tab: 1, level: 20, announced: 1 })
  .system(id.OTHER_SHOP, { name: '商店', about: '军需百货，应有尽有。', tab: 1, level: 8, announced: 1 })
  .table(
    tables.cfg_shop,
    rowsOf(
      tables.cfg_shop,
      shops.map(({ id, name, floor = 0, group = id, currency, desc = '' }, order) => ({
        shop_id: id,
        shop_name: name,
        // Shops that stand together have the sign of the first.
        tab_pic: `shop_${id}`,
        floor,
        group,
        order,
        use_currency: currency,
        desc,
      })),
    ),
  )
  .table(
    tables.cfg_shop_reset_times,
    shops.filter((one) => one.refresh).map(({ id }) => ({ shop_id: id, btnName: ' 刷新' })),
  )
  .table(tables.cfg_shop_item_tips, [
    { shop_id: ShopVO.HERO_SHOP, goods_id: 2, level_limit: 10, open_days_limit: 1, desc: '集齐碎片，即可招募名将！' },
  ])
  .table(
    tables.cfg_huoqutujing_,
    rowsOf(
      tables.cfg_huoqutujing_,
      shops.map(({ id: shopId, name, currency, refresh }) => {
        // Compares the functions themselves. The hero shop has its own refresh and the tiger tally
        // shop has none, so both lead to the ordinary shop panel.
        const panel = refresh === market.refresh ? id.JI_SHI_SHOP : id.OTHER_SHOP;
        const about = `花费${itemOf(currency)?.name ?? ''}购买`;
        // The link joins the panel and the shop, so that it leads to this shop and not just to the
        // panel.
        return { ...way(wayInto(shopId), name, about, panel), link: `${panel}|${shopId}` };
      }),
    ),
  )
  .answer(m_shop_info_tos, ({ shop_id }, player) => visit(player, shop_id))
  .answer(m_shop_buy_tos, (request, player) => buy(player, request))
  .answer(m_shop_reset_tos, ({ shop_id }, player) => refresh(player, shop_id))
  .opensWith(ModuleCommand.OPEN_OTHER_SHOP_DIALOG, () => ({ floor: 1 }))
  .opensWith(ModuleCommand.OPEN_SHOP_SHOW_DIALOG, () => ShopVO.BI_WU_SHOP);
