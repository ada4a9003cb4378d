import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { p_goods, p_kv } from '#core/net/sharedRecords';
import { m_bag_goods_list_toc, m_goods_update_toc } from '#modules/items/bag/bagMessages';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { divineMaterials, lordEquipment, lordMaterials, soldGrades } from '../gear/lordItems.ts';
import { heroMaterials, materialsForSale } from '../heroes/heroMaterials.ts';
import { numbered, rowsOf } from '../rows.ts';
import { findsAllAtOnce, hasPlayedToday, savedOf } from '../stages.ts';
import { commanderItems, warIron, warSeal } from '../wars/warItems.ts';
import { attack } from './attributes.ts';
import type { Item } from './item.ts';
import {
  allItems,
  boxes,
  castingStone,
  chartItems,
  charts,
  chestOfThree,
  chips,
  commonChips,
  equipment,
  equipmentChips,
  gemStages,
  gems,
  itemOf,
  levelSupplies,
  mounts,
  orders,
  props,
  recipes,
  redPackets,
  revivalPill,
  rideMaterials,
  smithyMaterials,
  soldierSouls,
  souls,
  spoilsToken,
  supplies,
  warSupplies,
  weaponMaterials,
} from './itemTypes.ts';

const { TYPE_EQUIP, TYPE_DEBRIS } = ItemConst;

// ---- the player's bag ----

/** What heroes and commanders wear never stacks. */
function isSingle(typeId: number): boolean {
  const { big_type, kind = 0 } = itemOf(typeId) ?? {};
  return big_type === TYPE_EQUIP || ItemConst.isCrossrealmWarEquip(kind);
}

class Bag {
  readonly goods: p_goods[] = [];
  private lastId = 1000;

  /** Adds to a stack, or begins one. */
  add(typeId: number, num = 1, forged: Partial<p_goods> = {}): p_goods {
    const stack = isSingle(typeId) ? undefined : this.goods.find(({ type_id }) => type_id === typeId);
    if (stack) {
      stack.num += num;
      return stack;
    }
    const { kind = 0, name = '' } = itemOf(typeId) ?? {};
    // Mounts begin at level 1.
    const strength = kind === ItemConst.ITEM_KIND_RIDE ? 1 : 0;
    const goods = new p_goods({ id: ++this.lastId, kind, type_id: typeId, name, num, strength, ...forged });
    this.goods.push(goods);
    return goods;
  }

  count(typeId: number): number {
    return this.goods.find(({ type_id }) => type_id === typeId)?.num ?? 0;
  }

  /** Takes a whole stack out; none if it isn't there any more. */
  take(goodsId: number): p_goods | undefined {
    const place = this.goods.findIndex(({ id }) => id === goodsId);
    return place < 0 ? undefined : this.goods.splice(place, 1)[0];
  }

  /** Pays with a stack, and answers what is left of it; undefined when there is too little. */
  pay(typeId: number, num: number): p_goods | undefined {
    const stack = this.goods.find(({ type_id }) => type_id === typeId);
    if (!stack || stack.num < num) return undefined;
    stack.num -= num;
    if (stack.num === 0) this.take(stack.id);
    return stack;
  }
}

/** What newcomers find in their bag. */
const provisions = [
  [ItemConst.ITEM_HERO_STAGE_SMALL, 30],
  [chestOfThree, 1],
] as const;

/** More isn't possible, and silver is there for it. */
const fullStrength = 60;

/** What returning players have saved for the evening: their strongest hero's next stage. */
const savedPills = 60;

/** Simpler pieces are melted down sooner or later. */
const purple = 4;

/** Puts what features need for growth into the bag of somebody who comes back. */
export function save(player: Player, typeId: number, num: number): void {
  const saved = savedOf(player, num);
  if (saved > 0) bagOf(player).add(typeId, saved);
}

export const bagOf = perPlayer((player) => {
  const bag = new Bag();
  if (player.isNewcomer) {
    for (const { type_id } of equipment.slice(0, 4)) bag.add(type_id);
    for (const [typeId, num] of provisions) bag.add(typeId, num);
    return bag;
  }
  if (findsAllAtOnce(player)) for (const { type_id } of equipment.slice(0, 6)) bag.add(type_id);
  equipment.slice(8).forEach(({ type_id, color }, index) => {
    if (color < purple && !findsAllAtOnce(player)) return;
    const starred = index % 3 === 0 ? [new p_kv({ key: 1, val: 60 })] : [];
    const strength = findsAllAtOnce(player) ? color * 8 - index : fullStrength;
    bag.add(type_id, 1, { strength, refine: index % 4, star: color - 2, other_vals: starred });
  });
  for (const { type_id } of [...souls, ...(findsAllAtOnce(player) ? mounts.slice(1) : [])]) bag.add(type_id);
  const stock = (typeId: number, num: number) => {
    const kept = savedOf(player, num);
    if (kept > 0) bag.add(typeId, kept);
  };
  const stacks = [
    ...props,
    ...boxes,
    ...charts,
    ...commonChips,
    ...equipmentChips.filter((_, index) => index % 5 === 0),
  ];
  // By the item itself: a new one leaves the others' counts alone.
  for (const { type_id } of stacks) stock(type_id, 40 + ((type_id * 37) % 140));
  stock(ItemConst.ITEM_HERO_STAGE_SMALL, 400);
  for (const { type_id } of smithyMaterials) stock(type_id, 300);
  for (const { type_id, stage = 0 } of gems) if (stage < gemStages) stock(type_id, 14 - 3 * stage);
  for (const { type_id } of weaponMaterials) stock(type_id, 500);
  for (const { type_id } of orders) bag.add(type_id, 4);
  // The day's free duels are over.
  bag.add(ItemConst.ITEM_YUANG_WU_LING_ID, 6);
  bag.add(revivalPill, 90);
  if (findsAllAtOnce(player)) bag.add(spoilsToken, 12);
  stock(warIron, 160);
  bag.add(warSeal, 30);
  bag.add(ItemConst.COST_WAR_BUFF_COIN, 300);
  bag.add(ItemConst.JIANG_JUN_YIN, 120);
  for (const { type_id, color } of commanderItems) {
    if (color === 3 || (color === 2 && findsAllAtOnce(player))) bag.add(type_id);
  }
  if (findsAllAtOnce(player)) for (const { type_id } of rideMaterials) bag.add(type_id, 2000);
  for (const { type_id, color = 0 } of soldierSouls) stock(type_id, color === 3 ? 90 : 12);
  for (const { type_id, stock: saved } of heroMaterials) if (saved > 0) stock(type_id, saved);
  for (const { type_id, color = 0 } of chips.slice(0, 8)) stock(type_id, color * 31);
  if (hasPlayedToday(player)) bag.add(ItemConst.ITEM_HERO_STAGE_SMALL, savedPills);
  stock(castingStone, 40);
  return bag;
});

/** Tells the client how stacks stand now; a used-up one has the number 0. */
export const changed = (...goods: p_goods[]) => new m_goods_update_toc({ goods });

/** What is left of a stack that is used up. */
export const gone = (id: number) => new p_goods({ id, num: 0 });

/** Gives the player items; the message tells the client. */
export function gain(player: Player, typeId: number, num = 1): m_goods_update_toc {
  const bag = bagOf(player);
  return changed(...(isSingle(typeId) ? Array.from({ length: num }, () => bag.add(typeId)) : [bag.add(typeId, num)]));
}

// ---- what is told of them ----

function descriptionOf({ name, kind = 0, big_type, can_use }: Item): string {
  if (kind === ItemConst.ITEM_KIND_HONGBAO) return '发给军团成员的红包，发放者可得{0}元宝。';
  if (kind === ItemConst.ITEM_KIND_RIDE) return `${name}日行千里，渡水登山，如履平地。`;
  if (big_type === TYPE_EQUIP) return `${name}出自名匠之手，三军见之，无不动容。`;
  if (big_type === TYPE_DEBRIS) return '集齐后可以合成，多余的碎片也有用处。';
  if (kind === ItemConst.COST_SELECT_BOX) return '打开后可从以下奖励中任选一种，每种奖励的数量有所不同，请主公三思。';
  return can_use ? `使用${name}，立即获得其中的奖励。` : `${name}，军中常备之物，自有其用武之地。`;
}

/** Shops that have what players grow by. */
const sellers: readonly (readonly [shopId: number, goods: readonly Item[]])[] = [
  [ShopVO.CHI_BI_SHOP, [...gems.filter(({ stage }) => stage === 1), ...weaponMaterials, ...materialsForSale]],
  [ShopVO.ZHENTU_1_SHOP, chartItems],
  [ShopVO.SHEN_BING_SHOP, divineMaterials],
  [ShopVO.GONG_JI_SHOP, warSupplies],
  [ShopVO.JUN_XIANG_SHOP, [...lordMaterials, ...lordEquipment.filter(({ stage = 0 }) => stage <= soldGrades)]],
];

/** The number of the way to a shop. */
export const wayInto = (shopId: number) => 1000 + shopId;

function waysTo({ type_id }: Item): string {
  const seller = sellers.find(([, goods]) => goods.some((one) => one.type_id === type_id));
  if (seller) return String(wayInto(seller[0]));
  const isSupply = supplies.some(({ item_id }) => item_id === type_id);
  // From the campaign and the arena, and some from the legion's shop.
  return isSupply ? `1|${wayInto(ShopVO.FAMILY_SHOP)}|3` : '1|3';
}

export const items = feature()
  .table(
    tables.cfg_item,
    rowsOf(
      tables.cfg_item,
      allItems.map((item) => ({
        trans_attr: '0',
        params_list: '0',
        sort: 10 - (item.color ?? 0),
        desc: descriptionOf(item),
        get_path: waysTo(item),
        ...item,
      })),
    ),
  )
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
    [5, 6].flatMap((suit_id) =>
      [2, 4].map((num) => ({ suit_id, num, ...numbered('attr_', [`${attack}|${90 * suit_id * num}`]) })),
    ),
  )
  .enter((player) => new m_bag_goods_list_toc({ bag_id: 1, goods: bagOf(player).goods }));
