/** What the client tells of items: what they are for, and where they come from. */
import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { WelfareConst } from '#core/constants/WelfareConst';
import { m_bag_goods_list_toc } from '#modules/items/bag/bagMessages';
import { people } from '../../content/people.ts';
import { feature } from '../../server/World.ts';
import { findsElsewhere, findsEverywhere } from '../campaign/idleRewards.ts';
import { comingHeroes } from '../heroes/heroes.ts';
import { shops } from '../shop/shopStock.ts';
import { market } from '../shop/shopType.ts';
import { commanderItems } from '../wars/warItems.ts';
import { attributeCells } from './attributes.ts';
import { way } from './bag.ts';
import { cardOf, chipOf, recipes } from './chips.ts';
import { mounts, suits } from './equipment.ts';
import type { Item } from './item.ts';
import { bagOf, wayInto } from './items.ts';
import { allItems, chestOfHeroes, chestOfThree, levelSupplies, redPackets, wine } from './itemTypes.ts';
import { useOf } from './uses.ts';
import { wayOfTime, wayTo } from './ways.ts';

const { TYPE_EQUIP, TYPE_DEBRIS } = ItemConst;

/**
 * Writes a text for an item that has none. The result is only a default: the table spreads the
 * item's own cells after it, so a desc of its own replaces this one. The order of the checks
 * matters, because an item can meet several of them, and the narrower ones come first.
 */
function descriptionOf(item: Item): string {
  const { name, kind = 0, big_type, can_use } = item;
  // The {0} is part of the text as it stands; nothing here fills it in.
  if (kind === ItemConst.ITEM_KIND_HONGBAO) return '发给军团成员的红包，发放者可得{0}元宝。';
  // Has to come before the check for equipment, since mounts have TYPE_EQUIP as their big_type too
  // and would be praised as a smith's work.
  if (kind === ItemConst.ITEM_KIND_RIDE) return `${name}日行千里，渡水登山，如履平地。`;
  if (big_type === TYPE_EQUIP) return `${name}出自名匠之手，三军见之，无不动容。`;
  // Fits both the chips of heroes and the fragments of equipment, which share this type.
  if (big_type === TYPE_DEBRIS) return '集齐后可以合成，多余的碎片也有用处。';
  // Chests with a choice can be used as well, so they have to be caught before the last line,
  // which promises all the contents. 四国名将箱 gets this text, while 名将自选箱 has its own.
  if (kind === ItemConst.COST_SELECT_BOX) return '打开后可从以下奖励中任选一种，每种奖励的数量有所不同，请主公三思。';
  // What can be used but met no check above, such as 军需礼包, is described as a box. For the rest,
  // useOf has to know the text.
  return can_use ? `使用${name}，立即获得其中的奖励。` : useOf(item);
}

// ---- where they come from ----

const recruited = people.filter((one) => !comingHeroes.includes(one.id)).map((one) => one.id);
/**
 * Lists a hero's chips and his card together, as both come from the same place. Hero 230301 gives
 * 30230301 and 60230301.
 */
const piecesOf = (heroes: readonly number[]) => heroes.flatMap((hero) => [chipOf(hero), cardOf(hero)]);

/** What players get by playing, by ways: the surest way first. */
const earned: readonly (readonly [way: number, types: readonly number[]])[] = [
  [
    wayTo.campaign,
    [
      ItemConst.COST_GOLD,
      ItemConst.COST_SILVER,
      ItemConst.COST_EXP,
      ItemConst.COST_HERO_HUN,
      ItemConst.ITEM_HERO_STAGE_SMALL,
      chestOfHeroes,
      chestOfThree,
      // The tavern doesn't have these heroes yet, but chests do.
      ...piecesOf(comingHeroes),
    ],
  ],
  [wayOfTime, [ItemConst.COST_SILVER, ItemConst.COST_TRIVAL, ...findsEverywhere]],
  [wayTo.experienceCopies, [ItemConst.COST_HERO_EXP]],
  [wayTo.refiningCopies, [ItemConst.COST_JIAN_LIAN_SHI_1]],
  [wayTo.soulCopies, [ItemConst.COST_HERO_HUN]],
  [wayTo.arena, [ItemConst.COST_MING_WANG, ItemConst.ITEM_YUANG_WU_LING_ID]],
  [wayTo.teamBosses, [ItemConst.ITEM_HERO_STAGE_BIG, ItemConst.EQUIP_WAKEFUL]],
  [wayTo.tavern, [wine, ...piecesOf(recruited)]],
  [wayTo.war, [GameConst.ITEM_TYPE_GONG_JI]],
  [wayTo.warAbroad, commanderItems.map(({ type_id }) => type_id)],
  [wayTo.stable, mounts.map(({ type_id }) => type_id)],
  [wayTo.mountBook, [ItemConst.ITEM_TU_JIAN_PING_FEN]],
  [wayTo.someLands, findsElsewhere],
];

/** How many ways an item names. A longer list isn't read. */
const mostWays = 3;

/**
 * The shops that can be named as ways: those of the city with their first goods, and those of the market with all that
 * may turn up there.
 */
const rounds = [0, 1, 2, 3, 4, 5];
/**
 * Built once, when the module loads, and then asked for every item. City shops count with the
 * goods of round 0 alone; those that refresh like the market are asked for rounds 0 to 5, and all
 * that turns up is put together. The set drops repeated goods and makes the lookup in waysTo
 * quick. An item that a city shop sells only in later rounds doesn't get that shop as a way.
 */
const sellers = [
  ...shops.filter(({ floor }) => floor).map(({ id: shop, stock }) => ({ shop, goods: stock(0) })),
  ...shops
    .filter((one) => one.refresh === market.refresh)
    .map(({ id: shop, stock }) => ({ shop, goods: rounds.flatMap((round) => stock(round)) })),
].map(({ shop, goods }) => ({ shop, types: new Set(goods.map(({ item_id }) => item_id)) }));

/**
 * Fills get_path for items that don't bring one themselves; as with the descriptions, the item's
 * own cell wins in the table.
 */
function waysTo({ type_id }: Item): string {
  // Keeps the order of earned, so moving a row there changes which ways are named first, and which
  // are cut off.
  const played = earned.filter(([, types]) => types.includes(type_id)).map(([number]) => number);
  const sold = sellers.filter(({ types }) => types.has(type_id)).map(({ shop }) => wayInto(shop));
  // Ways of playing come before shops, so shops are the first to fall out. COST_HERO_HUN has two
  // ways in earned, the campaign and the soul copies, which leaves room for one shop at most.
  // Without any way the joined text is empty, and '0' takes its place.
  return [...played, ...sold].slice(0, mostWays).join('|') || '0';
}

/** All items: their texts, what they can become, and what lies in the player's bag. */
export const items = feature()
  .sparseTable(
    tables.cfg_item,
    allItems.map((item) => ({
      trans_attr: '0',
      params_list: '0',
      sort: 10 - (item.color ?? 0),
      desc: descriptionOf(item),
      get_path: waysTo(item),
      ...item,
    })),
  )
  .sparseTable(tables.cfg_huoqutujing_, [
    way(wayTo.campaign, '征战', '通关关卡可获得', id.MENU_TAB_4),
    way(wayOfTime, '挂机奖励', '武将征战在外，时时可得', id.MENU_TAB_4),
    // Sorted behind the shops, which are surer.
    { ...way(wayTo.someLands, '挂机掉落', '各关所得不同，详见【掉落】', id.MENU_TAB_4), sort: 9999 },
    { ...way(wayTo.arena, '竞技场', '挑战与每日排名可获得', id.ARENA_TYPE), link: String(id.ARENA_COMMON) },
    way(wayTo.tavern, '酒馆', '招募武将时可获得', id.LOTTERY_NORMAL),
    way(wayTo.teamBosses, '组队讨伐', '与盟友讨伐强敌可获得', id.CROSS_TEAM),
    way(wayTo.stable, '马厩', '寻访良驹可获得', id.RIDE_STABLE),
    way(wayTo.mountBook, '坐骑图鉴', '激活图鉴可获得', id.RIDE_TUJIAN),
    way(wayTo.warAbroad, '官渡之战', '军备商店有售，旧军备可分解', id.CSGD_WAR),
    way(wayTo.meritAbroad, '官渡之战', '跨服战中立功可获得', id.CSGD_WAR),
    way(wayTo.war, '国战', '攻城守城可获得', id.WAR),
    {
      ...way(wayTo.dailyBoxes, '每日百抽', '每天三个时段可领取', id.WELFARE),
      link: `${id.WELFARE}|${WelfareConst.BAI_CHOU}`,
    },
  ])
  .table(
    tables.cfg_bag_page,
    ['全部', '装备', '道具', '战魂', '阵图'].map((page_name, index) => ({
      bag_page_id: index,
      index,
      show: 1,
      page_name,
    })),
  )
  .table(
    tables.cfg_item_compose,
    recipes.map((recipe) => ({ ...recipe, red_in_bag: 1 })),
  )
  .table(tables.cfg_item_level, levelSupplies)
  .table(tables.cfg_family_hongbaoItem, redPackets)
  .table(
    tables.cfg_suit_attr_,
    suits.map(({ gain, ...suit }) => ({ ...suit, ...attributeCells([gain]) })),
  )
  .enter((player) => new m_bag_goods_list_toc({ bag_id: 1, goods: bagOf(player).goods }));
