/*
 * Describes the shops of one floor as data, each with a function that builds its rows of goods
 * when it is called. A row names an item, a price in the shop's currency and a limit on buying;
 * many rows are made from lists that other modules own, so a change to such a list also changes
 * the goods here. The chart shops are generated from their names first and then spread into the
 * exported list between the shops written out by hand.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { goodsForRanks } from '../contests/arenaPrizes.ts';
import { rareTokens, seekingToken } from '../heroes/drawKinds.ts';
import { skinGold, skinsForSale } from '../heroes/heroSkin.ts';
import { chartItems } from '../items/charts.ts';
import { commonChips } from '../items/chips.ts';
import {
  armySupplies,
  castingStone,
  chestOfHeroes,
  enchantingEssence,
  supplies as materials,
} from '../items/itemTypes.ts';
import { vipExtra } from './payment.ts';
import { fromDay, heroChips, lateChipsFor, onShelf, someOf, stepOf } from './shopGoods.ts';
import type { Shop } from './shopType.ts';

const { COST_GOLD: gold, COST_SILVER: silver, COST_HERO_HUN: souls, COST_MING_WANG: renown } = ItemConst;
const { SHOP_TYPE_GENERAL, SHOP_TYPE_DAILY, SHOP_TYPE_WEEK, SHOP_TYPE_REFRESH } = ShopDataCenter;

/** The shops for formation charts: one for each nation, with the souls of its soldiers. */
const chartShops = ['魏国阵图', '蜀国阵图', '吴国阵图', '群雄阵图'].map(
  (name, nation, { length }): Shop => ({
    id: ShopVO.ZHENTU_1_SHOP + nation,
    name,
    group: ShopVO.ZHENTU_1_SHOP,
    type: SHOP_TYPE_DAILY,
    currency: souls,
    level: 30,
    desc: '将士之魂，化作阵图。',
    // Deals the charts out in turn: length is the number of names, 4, so charts 0, 4 and 8 go to
    // the first shop and 1, 5 and 9 to the second. Both rows of a chart cost the same apiece: with
    // colour 3, which also stands in for a missing colour, five cost 60 and one costs 12.
    stock: () =>
      chartItems
        .filter((_, index) => index % length === nation)
        .flatMap(({ type_id: item_id, color = 3 }) => [
          { item_id, item_num: 5, price: 20 * color, max_buy_num: 3 },
          { item_id, item_num: 1, price: 4 * color, max_buy_num: 5 },
        ]),
  }),
);

/** The shops on the lower floor of the city's shop, in the order of its tabs. */
export const lowerFloor: readonly Shop[] = [
  {
    id: ShopVO.HERO_SHOP,
    name: '武将商店',
    type: SHOP_TYPE_REFRESH,
    currency: souls,
    desc: '用将魂换取武将碎片，刷新可见新的名将。',
    // The shop's id is added to a base number, so the extra that is looked up for the player is
    // the one for this shop.
    refresh: (player) => [vipExtra(player, PaymentDataCenter.SHOP_FREE_RESET_TIMES + ShopVO.HERO_SHOP), 10, 50],
    // Without a player the choice is made from the hero chips alone, as the late chips depend on
    // who is asking.
    stock: (round, player) => someOf([...heroChips, ...(player ? lateChipsFor(player) : [])], onShelf, round),
  },
  {
    id: ShopVO.BI_WU_SHOP,
    name: '竞技商店',
    group: 2,
    type: SHOP_TYPE_DAILY,
    currency: renown,
    // The first two materials get tips_type 1 and 2, and the others 0, so the order of that list
    // matters here.
    stock: () => [
      ...materials.map((goods, index) => ({ ...goods, tips_type: index < 2 ? index + 1 : 0 })),
      { item_id: armySupplies, price: 1500, max_buy_num: 2, level_limit: 75 },
      { item_id: chestOfHeroes, price: 3000, max_buy_num: 1, params: [fromDay(40)] },
    ],
  },
  {
    id: ShopVO.BI_WU_GAOJI,
    name: '高级竞技',
    group: 2,
    type: SHOP_TYPE_WEEK,
    currency: renown,
    // The price of a chip grows with its colour: colour 4 costs 1600.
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
    group: 2,
    type: SHOP_TYPE_GENERAL,
    currency: gold,
    // The rank is taken out of each row and handed on as other_limit. As max_buy_num comes after
    // the spread, it is 1 whatever the goods say.
    stock: () => goodsForRanks.map(({ rank, ...goods }) => ({ ...goods, max_buy_num: 1, other_limit: rank })),
  },
  {
    id: ShopVO.FAMILY_SHOP,
    name: '军团商店',
    type: SHOP_TYPE_DAILY,
    currency: silver,
    desc: '军团同袍共享补给，每日补足。',
    // The same materials as in the shop for renown, at fifty times the number since silver pays
    // here: 20 becomes 1000. The rows are copies, so the shared list keeps its own prices.
    stock: () => [
      ...materials.map((goods) => ({ ...goods, price: goods.price * 50 })),
      { item_id: castingStone, item_num: 5, price: 15_000, max_buy_num: 6 },
    ],
  },
  {
    id: ShopVO.XUN_BAO_SHOP,
    name: '寻宝商店',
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
  {
    id: ShopVO.HERO_SKIN_SHOP,
    name: '时装商店',
    type: SHOP_TYPE_GENERAL,
    currency: gold,
    // All skins cost the same, and each can be bought once.
    stock: () => skinsForSale.map((item_id) => ({ item_id, price: skinGold, max_buy_num: 1 })),
  },
];
