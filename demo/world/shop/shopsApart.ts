import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { heroTreasury } from '../events/heroActBosses.ts';
import { chipOfWeapon, weaponStones } from '../gear/lordItems.ts';
import { gems } from '../items/gems.ts';
import {
  armySupplies,
  chestOfHeroes,
  chestOfNations,
  enchantingEssence,
  starSand,
  vintageWine,
  wine,
} from '../items/itemTypes.ts';
import { commanderKinds, commanderPiece, warIron, warSeal } from '../wars/warItems.ts';
import { forSouls, gemForSale, heroChips, materialsForGold, onShelf, someOf, stepOf } from './shopGoods.ts';
import { market, type Shop } from './shopType.ts';

const { COST_GOLD: gold, COST_HERO_HUN: souls } = ItemConst;
const { SHOP_TYPE_GENERAL, SHOP_TYPE_DAILY, SHOP_TYPE_WEEK } = ShopDataCenter;

/** Shops that stand on the market, beside the payments or with an activity, and not on a floor of the city's shop. */
export const shopsApart: readonly Shop[] = [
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
