import { numbersFrom } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import { ShopGoodsResetType } from '#modules/shop/shop/ShopItemDataVO';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { kitLore, lordKinds, lordPiece, mirrorLore, refineDust, soldGrades, strengthenOre } from '../gear/lordItems.ts';
import { materialsForSale } from '../heroes/heroMaterials.ts';
import { loyalMount, mounts } from '../items/equipment.ts';
import { gems } from '../items/gems.ts';
import {
  castingStone,
  chestOfHeroes,
  chestOfNations,
  enchantingEssence,
  supplies as materials,
  revivalPill,
  rideMaterials,
  spoilsToken,
  vintageWine,
  weaponMaterials,
  wine,
} from '../items/itemTypes.ts';
import { awakeningFrom, equipmentOf, type Goods, gemForSale } from './shopGoods.ts';
import type { Shop } from './shopType.ts';

const { COST_GOLD: gold, COST_SILVER: silver, COST_MING_WANG: renown } = ItemConst;
const { ITEM_TYPE_GONG_JI: merit } = GameConst;
const { SHOP_TYPE_DAILY, SHOP_TYPE_WEEK, SHOP_TYPE_MULTI } = ShopDataCenter;
const { DAILY: eachDay, WEEK: eachWeek } = ShopGoodsResetType;

/**
 * When the shops of the upper floor open: with what brings their currency, or with what their goods are for. The floor
 * opens with the first of them.
 */
const upstairsFrom = { renown: 15, weapons: 12, merit: 26, bosses: 35, palace: 30 } as const;

const equipmentShop = (id: number, name: string, goods: readonly Goods[]): Shop => ({
  id,
  name,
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
  group: ShopVO.GROUP_RANDOM_BOSS_SHOP,
  type: SHOP_TYPE_WEEK,
  currency: merit,
  level: upstairsFrom.bosses,
  desc: '讨伐乱世首领所得的功勋，在此论功行赏。',
  stock: () => goods,
});

/** The shops on the upper floor of the city's shop, in the order of its tabs. */
export const upperFloor: readonly Shop[] = [
  equipmentShop(ShopVO.GOLD_EQUIP_ONE_SHOP, '赤金神装', equipmentOf(4, 0)),
  equipmentShop(ShopVO.GOLD_EQUIP_TWO_SHOP, '龙鳞神装', equipmentOf(5, 30)),
  equipmentShop(ShopVO.GOLD_EQUIP_THREE_SHOP, '天命神装', equipmentOf(6, 50)),
  equipmentShop(ShopVO.GOLD_EQUIP_FOUR_SHOP, '神装觉醒', awakeningFrom(65)),
  {
    id: ShopVO.JUN_XIANG_SHOP,
    name: '主公商店',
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
    type: SHOP_TYPE_DAILY,
    currency: ItemConst.JIANG_JUN_YIN,
    level: upstairsFrom.palace,
    stock: () => materials.map((goods) => ({ ...goods, price: goods.price / 10, max_buy_num: 5 })),
  },
  {
    id: ShopVO.GONG_JI_SHOP,
    name: '功勋商店',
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
];
