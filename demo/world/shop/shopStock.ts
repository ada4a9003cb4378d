import { numbersFrom } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import { ShopGoodsResetType } from '#modules/shop/shop/ShopItemDataVO';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import type { Player } from '../../server/World.ts';
import { goodsForRanks } from '../contests/arenaPrizes.ts';
import { heroTreasury } from '../events/heroActBosses.ts';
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
} from '../gear/lordItems.ts';
import { rareTokens, seekingToken } from '../heroes/drawKinds.ts';
import { materialsForSale } from '../heroes/heroMaterials.ts';
import { skinGold, skinsForSale } from '../heroes/heroSkin.ts';
import { chartItems } from '../items/charts.ts';
import { commonChips } from '../items/chips.ts';
import { loyalMount, mounts } from '../items/equipment.ts';
import { gems } from '../items/gems.ts';
import {
  armySupplies,
  castingStone,
  chestOfHeroes,
  chestOfNations,
  enchantingEssence,
  supplies as materials,
  revivalPill,
  rideMaterials,
  spoilsToken,
  starSand,
  vintageWine,
  weaponMaterials,
  wine,
} from '../items/itemTypes.ts';
import { commanderKinds, commanderPiece, warIron, warSeal } from '../wars/warItems.ts';
import { vipExtra } from './payment.ts';
import {
  awakeningFrom,
  equipmentOf,
  forSouls,
  fromDay,
  type Goods,
  gemForSale,
  heroChips,
  lateChipsFor,
  materialsForGold,
  onShelf,
  someOf,
  stepOf,
} from './shopGoods.ts';

const { COST_GOLD: gold, COST_SILVER: silver, COST_HERO_HUN: souls, COST_MING_WANG: renown } = ItemConst;
const { ITEM_TYPE_GONG_JI: merit } = GameConst;
const { SHOP_TYPE_GENERAL, SHOP_TYPE_DAILY, SHOP_TYPE_WEEK, SHOP_TYPE_REFRESH, SHOP_TYPE_MULTI } = ShopDataCenter;
const { DAILY: eachDay, WEEK: eachWeek } = ShopGoodsResetType;

export interface Shop {
  readonly id: number;
  readonly name: string;
  /** The floor in the city's shop; none for shops of the market. */
  readonly floor?: number;
  /** The number that shops on the same screen share. A shop that stands alone has its own id. */
  readonly group?: number;
  readonly type: number;
  readonly currency: number;
  /** The currency for those of its goods that aren't paid with the first one. */
  readonly secondCurrency?: number;
  /** The level of the role that opens the shop, if that is later than for the others on its screen. */
  readonly level?: number;
  readonly desc?: string;
  /** How many free and paid refreshes a player has, and what the paid ones cost in gold. */
  readonly refresh?: (player: Player) => readonly [free: number, paid: number, price: number];
  /** The goods after so many refreshes. Some may depend on the player. */
  stock(round: number, player?: Player): readonly Goods[];
}

/**
 * When the shops of the upper floor open: with what brings their currency, or with what their goods are for. The floor
 * opens with the first of them.
 */
const upstairsFrom = { renown: 15, weapons: 12, merit: 26, bosses: 35, palace: 30 } as const;

const equipmentShop = (id: number, name: string, goods: readonly Goods[]): Shop => ({
  id,
  name,
  floor: 2,
  group: ShopVO.GROUP_GOLD_EQUIP_SHOP,
  type: SHOP_TYPE_WEEK,
  currency: renown,
  level: upstairsFrom.renown,
  desc: '在无双试炼中获得的星数越多，能买到的神装越好。',
  stock: () => goods,
});

const meritShop = (id: number, name: string, goods: readonly Goods[]): Shop => ({
  id,
  name,
  floor: 2,
  group: ShopVO.GROUP_RANDOM_BOSS_SHOP,
  type: SHOP_TYPE_WEEK,
  currency: merit,
  level: upstairsFrom.bosses,
  desc: '讨伐乱世首领所得的功勋，在此论功行赏。',
  stock: () => goods,
});

/** The shops for formation charts: one for each nation, with the souls of its soldiers. */
const chartShops = ['魏国阵图', '蜀国阵图', '吴国阵图', '群雄阵图'].map(
  (name, nation, { length }): Shop => ({
    id: ShopVO.ZHENTU_1_SHOP + nation,
    name,
    floor: 1,
    group: ShopVO.ZHENTU_1_SHOP,
    type: SHOP_TYPE_DAILY,
    currency: souls,
    level: 30,
    desc: '将士之魂，化作阵图。',
    stock: () =>
      chartItems
        .filter((_, index) => index % length === nation)
        .flatMap(({ type_id: item_id, color = 3 }) => [
          { item_id, item_num: 5, price: 20 * color, max_buy_num: 3 },
          { item_id, item_num: 1, price: 4 * color, max_buy_num: 5 },
        ]),
  }),
);

export const market = {
  type: SHOP_TYPE_REFRESH,
  currency: gold,
  refresh: (player: Player) => [1, vipExtra(player, PaymentDataCenter.SHOP_RESET_TIMES), 20] as const,
};

export const shops: readonly Shop[] = [
  {
    id: ShopVO.HERO_SHOP,
    name: '武将商店',
    floor: 1,
    type: SHOP_TYPE_REFRESH,
    currency: souls,
    desc: '用将魂换取武将碎片，刷新可见新的名将。',
    refresh: (player) => [vipExtra(player, PaymentDataCenter.SHOP_FREE_RESET_TIMES + ShopVO.HERO_SHOP), 10, 50],
    stock: (round, player) => someOf([...heroChips, ...(player ? lateChipsFor(player) : [])], onShelf, round),
  },
  {
    id: ShopVO.BI_WU_SHOP,
    name: '竞技商店',
    floor: 1,
    group: 2,
    type: SHOP_TYPE_DAILY,
    currency: renown,
    stock: () => [
      ...materials.map((goods, index) => ({ ...goods, tips_type: index < 2 ? index + 1 : 0 })),
      { item_id: armySupplies, price: 1500, max_buy_num: 2, level_limit: 75 },
      { item_id: chestOfHeroes, price: 3000, max_buy_num: 1, params: [fromDay(40)] },
    ],
  },
  {
    id: ShopVO.BI_WU_GAOJI,
    name: '高级竞技',
    floor: 1,
    group: 2,
    type: SHOP_TYPE_WEEK,
    currency: renown,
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
      ...rareTokens.map((token) => ({ item_id: token, price: 1000, max_buy_num: 5 })),
      ...commonChips.map(({ type_id, color = 0 }) => ({ item_id: type_id, price: 400 * color, max_buy_num: 5 })),
    ],
  },
  {
    id: ShopVO.ARENA_REWARD_SHOP,
    name: '排名商店',
    floor: 1,
    group: 2,
    type: SHOP_TYPE_GENERAL,
    currency: gold,
    stock: () => goodsForRanks.map(({ rank, ...goods }) => ({ ...goods, max_buy_num: 1, other_limit: rank })),
  },
  {
    id: ShopVO.FAMILY_SHOP,
    name: '军团商店',
    floor: 1,
    type: SHOP_TYPE_DAILY,
    currency: silver,
    desc: '军团同袍共享补给，每日补足。',
    stock: () => [
      ...materials.map((goods) => ({ ...goods, price: goods.price * 50 })),
      { item_id: castingStone, item_num: 5, price: 15_000, max_buy_num: 6 },
    ],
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
      { item_id: seekingToken, price: 180, max_buy_num: 10 },
      { item_id: ItemConst.COST_JIAN_LIAN_SHI_1, item_num: 20, price: 60, max_buy_num: 10 },
      { item_id: ItemConst.ITEM_HERO_EXP_CARD, item_num: 50, price: 90, max_buy_num: 10 },
      { item_id: ItemConst.ITEM_HERO_STAGE_SMALL, item_num: 50, price: 120, max_buy_num: 5 },
      { item_id: ItemConst.ITEM_HERO_STAGE_BIG, item_num: 5, price: 150, max_buy_num: 5 },
      { item_id: chestOfHeroes, price: 880, max_buy_num: 2 },
      { item_id: armySupplies, price: 60, max_buy_num: 5 },
    ],
  },
  ...chartShops,
  equipmentShop(ShopVO.GOLD_EQUIP_ONE_SHOP, '赤金神装', equipmentOf(4, 0)),
  equipmentShop(ShopVO.GOLD_EQUIP_TWO_SHOP, '龙鳞神装', equipmentOf(5, 30)),
  equipmentShop(ShopVO.GOLD_EQUIP_THREE_SHOP, '天命神装', equipmentOf(6, 50)),
  equipmentShop(ShopVO.GOLD_EQUIP_FOUR_SHOP, '神装觉醒', awakeningFrom(65)),
  {
    id: ShopVO.JUN_XIANG_SHOP,
    name: '主公商店',
    floor: 2,
    type: SHOP_TYPE_DAILY,
    currency: renown,
    level: upstairsFrom.renown,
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
    level: upstairsFrom.weapons,
    desc: '兵器、灵石与战魂，凡养成所需，应有尽有。',
    stock: () => [
      ...gems.filter(({ stage }) => stage === 1).map(gemForSale),
      ...[...weaponMaterials, ...materialsForSale].map(({ type_id, color = 3 }) => ({
        item_id: type_id,
        item_num: 5,
        price: 10 * color,
        max_buy_num: 20,
      })),
    ],
  },
  {
    id: ShopVO.FAMILY_PALACE,
    name: '皇宫商店',
    floor: 2,
    type: SHOP_TYPE_DAILY,
    currency: ItemConst.JIANG_JUN_YIN,
    level: upstairsFrom.palace,
    stock: () => materials.map((goods) => ({ ...goods, price: goods.price / 10, max_buy_num: 5 })),
  },
  {
    id: ShopVO.GONG_JI_SHOP,
    name: '功勋商店',
    floor: 2,
    type: SHOP_TYPE_MULTI,
    currency: merit,
    level: upstairsFrom.merit,
    desc: '城池所产、沙场所得的功勋，在此换取军需。',
    stock: () =>
      [
        { item_id: revivalPill, item_num: 12, price: 20, max_buy_num: 20, reset_type: eachDay },
        { item_id: ItemConst.COST_FORAGE, item_num: 1000, price: 40, max_buy_num: 20, reset_type: eachDay },
        { item_id: spoilsToken, price: 80, max_buy_num: 10 },
        { item_id: ItemConst.ITEM_HERO_EXP_CARD, item_num: 20, price: 100, max_buy_num: 10 },
        ...rideMaterials.map(({ type_id }) => ({ item_id: type_id, item_num: 20, price: 100, max_buy_num: 10 })),
        { item_id: ItemConst.ITEM_HERO_STAGE_BIG, item_num: 5, price: 200, max_buy_num: 5 },
        { item_id: chestOfHeroes, price: 1200, max_buy_num: 2 },
        { item_id: mounts.at(-1)!.type_id, price: 3600, max_buy_num: 1 },
        { item_id: loyalMount.type_id, price: 4800, max_buy_num: 1 },
      ].map((goods) => ({ reset_type: eachWeek, ...goods })),
  },
  {
    ...market,
    id: ShopVO.MYSTER_SHOP,
    name: '神秘商店',
    secondCurrency: souls,
    desc: '来路莫问，货真价实。今日不买，明日未必还有！',
    stock: (round) =>
      someOf([...materialsForGold, ...heroChips.slice(0, onShelf).map(forSouls)], onShelf, round).map(
        (goods, index) => {
          const discount = [5, 10, 3, 8, 10][index % 5];
          return { ...goods, max_buy_num: 1, discount, times_discount: [stepOf(1, discount)] };
        },
      ),
  },
  {
    ...market,
    id: ShopVO.SHEN_BING_SHOP,
    name: '神兵商店',
    desc: '碎片、精金、宝石，神兵所需皆在此处。',
    stock: (round) => [
      ...someOf([1, 2, 3, 4, 5, 6], 3, round).map((weapon) => ({
        item_id: chipOfWeapon(weapon),
        item_num: 5,
        price: 60,
        max_buy_num: 4,
      })),
      ...weaponStones.map(({ type_id, color }) => ({ item_id: type_id, item_num: 5, price: 10 * color })),
      ...someOf(
        gems.filter(({ stage }) => stage === 2 || stage === 4),
        6,
        round,
      ).map((gem) => ({ ...gemForSale(gem), max_buy_num: 3 })),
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
    stock: () => skinsForSale.map((item_id) => ({ item_id, price: skinGold, max_buy_num: 1 })),
  },
  {
    id: ShopVO.GOODS_SHOP,
    name: '商城',
    group: ShopVO.GROUP_GOODS_SHOP,
    type: SHOP_TYPE_DAILY,
    currency: gold,
    secondCurrency: wine,
    stock: () => [
      { item_id: chestOfHeroes, price: 880, max_buy_num: 2 },
      { item_id: vintageWine, item_num: 5, price: 150, max_buy_num: 10 },
      { item_id: ItemConst.ITEM_YUANG_WU_LING_ID, item_num: 2, price: 60, max_buy_num: 5 },
      { item_id: ItemConst.ITEM_HERO_STAGE_SMALL, item_num: 10, price: 40, price_type: wine, max_buy_num: 3 },
      { item_id: ItemConst.ITEM_HERO_EXP_CARD, item_num: 10, price: 20, price_type: wine, max_buy_num: 5 },
      ...materialsForGold,
    ],
  },
  meritShop(ShopVO.RANDOM_BOSS_SHOP, '功绩兑换', [
    ...materials.map((goods) => ({ ...goods, price: goods.price / 4 })),
    { item_id: wine, item_num: 5, price: 75, max_buy_num: 10 },
    // A player who lacks a mount for a pair in the collection book is led here.
    ...mounts.map(({ type_id }) => ({ item_id: type_id, price: 1500, max_buy_num: 1 })),
  ]),
  meritShop(ShopVO.RANDOM_BOSS_REWARD_SHOP, '排名奖励', [
    { item_id: ItemConst.ITEM_HERO_STAGE_BIG, item_num: 5, price: 200, max_buy_num: 5, other_limit: 100 },
    { item_id: vintageWine, item_num: 5, price: 250, max_buy_num: 5, other_limit: 50 },
    { item_id: ItemConst.EQUIP_WAKEFUL, item_num: 2, price: 300, max_buy_num: 5, other_limit: 30 },
    { item_id: enchantingEssence, item_num: 5, price: 400, max_buy_num: 3, other_limit: 10 },
    { item_id: chestOfHeroes, price: 800, max_buy_num: 2, other_limit: 3 },
    { item_id: chestOfNations, price: 1600, max_buy_num: 1, other_limit: 1 },
  ]),
  {
    id: ShopVO.CHAOS_SHOP,
    name: '混沌商店',
    floor: 2,
    type: SHOP_TYPE_WEEK,
    currency: silver,
    level: 60,
    desc: '闯过混沌之地的将士带回的奇珍，以银币相换。',
    stock: () => [
      { item_id: ItemConst.ITEM_HERO_STAGE_BIG, item_num: 5, price: 60_000, max_buy_num: 5 },
      { item_id: ItemConst.EQUIP_WAKEFUL, item_num: 2, price: 80_000, max_buy_num: 5 },
      { item_id: ItemConst.ITEM_HERO_EXP_CARD, item_num: 50, price: 40_000, max_buy_num: 10 },
      { item_id: enchantingEssence, item_num: 2, price: 50_000, max_buy_num: 5 },
      { item_id: castingStone, item_num: 5, price: 15_000, max_buy_num: 10 },
      { item_id: chestOfHeroes, price: 150_000, max_buy_num: 1 },
    ],
  },
  {
    id: heroTreasury.id,
    name: '珍宝阁',
    type: SHOP_TYPE_GENERAL,
    currency: heroTreasury.currency,
    // A returning player has spent what his draws had brought.
    stock: () => [
      { item_id: chestOfNations, price: 60, max_buy_num: 2 },
      { item_id: chestOfHeroes, price: 30, max_buy_num: 5, bought: 1 },
      { item_id: ItemConst.ITEM_HERO_STAGE_BIG, item_num: 5, price: 12, max_buy_num: 10, bought: 2 },
      { item_id: ItemConst.EQUIP_WAKEFUL, price: 20, max_buy_num: 5 },
      { item_id: enchantingEssence, item_num: 2, price: 10, max_buy_num: 10 },
      { item_id: starSand, item_num: 5, price: 6, max_buy_num: 20, bought: 1 },
      { item_id: ItemConst.ITEM_HERO_EXP_CARD, item_num: 50, price: 5, max_buy_num: 20 },
      { item_id: wine, item_num: 5, price: 4, max_buy_num: 20, bought: 1 },
      { item_id: armySupplies, price: 8, max_buy_num: 1 },
    ],
  },
  {
    id: ShopVO.CITY_ACT_SHOP,
    name: '趣闻宝库',
    type: SHOP_TYPE_GENERAL,
    currency: GameConst.ITEM_TYPE_CITY_ACT_SCORE,
    stock: () => [
      { item_id: chestOfNations, price: 300, max_buy_num: 1 },
      { item_id: chestOfHeroes, price: 120, max_buy_num: 3, bought: 1 },
      { item_id: armySupplies, price: 50, max_buy_num: 5 },
      { item_id: ItemConst.ITEM_HERO_STAGE_BIG, item_num: 5, price: 40, max_buy_num: 5 },
      { item_id: vintageWine, item_num: 2, price: 30, max_buy_num: 10, bought: 2 },
      // The other goods cost less than a week of patrols brings, so there is something left to buy.
      { item_id: ItemConst.ITEM_HERO_EXP_CARD, item_num: 10, price: 20, max_buy_num: 25 },
    ],
  },
  {
    ...market,
    id: ShopVO.HUFU_SHOP,
    name: '虎符商店',
    currency: ItemConst.COST_HUFU,
    refresh: undefined,
    type: SHOP_TYPE_DAILY,
    stock: () => [
      { item_id: chestOfHeroes, price: 200, max_buy_num: 1 },
      { item_id: armySupplies, price: 60, max_buy_num: 5 },
      { item_id: vintageWine, item_num: 5, price: 40, max_buy_num: 10 },
      { item_id: ItemConst.ITEM_HERO_STAGE_BIG, item_num: 5, price: 30, max_buy_num: 10 },
      { item_id: ItemConst.COST_JIAN_LIAN_SHI_1, item_num: 20, price: 20, max_buy_num: 10 },
    ],
  },
];
