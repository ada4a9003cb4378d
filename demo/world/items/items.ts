import { ItemConst } from '#core/constants/ItemConst';
import { p_goods, p_kv } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { m_goods_update_toc } from '#modules/items/bag/bagMessages';
import { type Player, perPlayer, perWeek } from '../../server/World.ts';
import { silverUpTo } from '../gear/strengthening.ts';
import { heroMaterials } from '../heroes/heroMaterials.ts';
import { findsAllAtOnce, hasPlayedToday, savedOf } from '../stages.ts';
import { commanderItems, warIron, warSeal } from '../wars/warItems.ts';
import { charts, soldierSouls } from './charts.ts';
import { chips, commonChips, equipmentChips } from './chips.ts';
import { equipment, mounts, souls } from './equipment.ts';
import { gemStages, gems } from './gems.ts';
import type { Item } from './item.ts';
import {
  boxes,
  castingStone,
  chestOfThree,
  itemOf,
  orders,
  props,
  revivalPill,
  rideMaterials,
  smithyMaterials,
  spoilsToken,
  weaponMaterials,
} from './itemTypes.ts';
import { leftovers } from './leftovers.ts';

const { TYPE_EQUIP } = ItemConst;

// ---- the player's bag ----

/** Whether each piece has a place of its own, as the equipment of heroes and commanders does. */
function isSingle(typeId: number): boolean {
  const { big_type, kind = 0 } = itemOf(typeId) ?? {};
  return big_type === TYPE_EQUIP || ItemConst.isCrossrealmWarEquip(kind);
}

class Bag {
  readonly goods: p_goods[] = [];
  private lastId = 1000;

  /** Adds items to their stack, or begins a new one. */
  add(typeId: number, num = 1, forged: Partial<p_goods> = {}): p_goods {
    const stack = isSingle(typeId) ? undefined : this.goods.find(({ type_id }) => type_id === typeId);
    if (stack) {
      stack.num += num;
      return stack;
    }
    const { kind = 0, name = '' } = itemOf(typeId) ?? {};
    // Mounts begin at level 1, and all else at 0.
    const strength = forged.strength ?? (kind === ItemConst.ITEM_KIND_RIDE ? 1 : 0);
    const strength_cost = ItemConst.isEquip(kind) ? silverUpTo(strength) : 0;
    const goods = new p_goods({
      id: ++this.lastId,
      kind,
      type_id: typeId,
      name,
      num,
      ...forged,
      strength,
      strength_cost,
    });
    this.goods.push(goods);
    return goods;
  }

  count(typeId: number): number {
    return this.goods.find(({ type_id }) => type_id === typeId)?.num ?? 0;
  }

  /** Takes a whole stack out of the bag, and returns it; undefined if it isn't there. */
  take(goodsId: number): p_goods | undefined {
    const place = this.goods.findIndex(({ id }) => id === goodsId);
    return place < 0 ? undefined : this.goods.splice(place, 1)[0];
  }

  /** Takes some items of a kind, and returns what is left of their stack; undefined if there aren't enough. */
  pay(typeId: number, num: number): p_goods | undefined {
    const stack = this.goods.find(({ type_id }) => type_id === typeId);
    if (!stack || stack.num < num) return undefined;
    stack.num -= num;
    if (stack.num === 0) this.take(stack.id);
    return stack;
  }
}

/** What lies in the bag of a newcomer. */
export const provisions: readonly (readonly [typeId: number, num: number])[] = [
  [ItemConst.ITEM_HERO_STAGE_SMALL, 30],
  [chestOfThree, 1],
];

/** The highest level of strengthening. A returning player has had the silver for it. */
const fullStrength = 60;

/** The items that a returning player has saved for the next stage of his strongest hero. */
const savedPills = 60;

/** The lowest quality of pieces with stars. Some of these have experience for the next one. */
const firstStarred = ColorUtil.QUALITY_RED;
const starsOf = (color: number, index: number) =>
  color < firstStarred ? {} : { star: color - 2, other_vals: index % 3 === 0 ? [new p_kv({ key: 1, val: 60 })] : [] };

/** How many items of each kind the player has used up this week. */
export const usedUp = perWeek(() => new Map<number, number>());

export function countUse(player: Player, typeId: number, num: number): void {
  usedUp(player).set(typeId, num + (usedUp(player).get(typeId) ?? 0));
}

/** Puts a material into a bag, as much of it as a returning player has kept. */
function store(bag: Bag, player: Player, typeId: number, num: number): void {
  const kept = savedOf(player, num);
  if (kept > 0) bag.add(typeId, kept);
}

export const save = (player: Player, typeId: number, num: number): void => store(bagOf(player), player, typeId, num);

// ---- the bag of a returning player ----

function packPieces(bag: Bag, player: Player): void {
  const hasAll = findsAllAtOnce(player);
  if (hasAll) for (const { type_id } of equipment.slice(0, 6)) bag.add(type_id);
  equipment.slice(8).forEach(({ type_id, color }, index) => {
    // A returning player has taken plain pieces apart.
    if (color < ColorUtil.QUALITY_ORANGE && !hasAll) return;
    const strength = hasAll ? color * 8 - index : fullStrength;
    bag.add(type_id, 1, { strength, refine: index % 4, ...starsOf(color, index) });
  });
  for (const { type_id } of [...souls, ...(hasAll ? mounts.slice(1) : [])]) bag.add(type_id);
}

function packMaterials(bag: Bag, player: Player): void {
  const stock = (typeId: number, num: number) => store(bag, player, typeId, num);
  const fragments = equipmentChips.filter((_, index) => index % 5 === 0);
  // The numbers follow from the item's own, so that a new item doesn't change those of others.
  for (const { type_id } of [...props, ...boxes, ...charts, ...commonChips, ...fragments]) {
    stock(type_id, 40 + ((type_id * 37) % 140));
  }
  stock(ItemConst.ITEM_HERO_STAGE_SMALL, 400);
  for (const { type_id } of smithyMaterials) stock(type_id, 300);
  for (const { type_id, stage = 0 } of gems) if (stage < gemStages) stock(type_id, 14 - 3 * stage);
  for (const { type_id } of weaponMaterials) stock(type_id, 500);
}

function packForFights(bag: Bag, player: Player): void {
  for (const { type_id } of orders) bag.add(type_id, 4);
  // The free duels of the day are over, and further ones take these tokens.
  bag.add(ItemConst.ITEM_YUANG_WU_LING_ID, 6);
  bag.add(revivalPill, 90);
  if (findsAllAtOnce(player)) bag.add(spoilsToken, 12);
  store(bag, player, warIron, 160);
  bag.add(warSeal, 30);
  bag.add(ItemConst.COST_WAR_BUFF_COIN, 300);
  bag.add(ItemConst.JIANG_JUN_YIN, 120);
  // Other players wear their pieces, and have none left.
  const isKept = ({ color }: Item) => color === ColorUtil.QUALITY_PURPLE || color === ColorUtil.QUALITY_BLUE;
  if (findsAllAtOnce(player)) for (const { type_id } of commanderItems.filter(isKept)) bag.add(type_id);
}

function packForGrowth(bag: Bag, player: Player): void {
  const stock = (typeId: number, num: number) => store(bag, player, typeId, num);
  if (findsAllAtOnce(player)) for (const { type_id } of rideMaterials) bag.add(type_id, 2000);
  for (const { type_id, color = 0 } of soldierSouls) stock(type_id, color === ColorUtil.QUALITY_PURPLE ? 90 : 12);
  for (const { type_id, stock: saved } of heroMaterials) if (saved > 0) stock(type_id, saved);
  for (const { type_id, color = 0 } of chips.slice(0, 8)) stock(type_id, color * 31);
}

export const bagOf = perPlayer((player) => {
  const bag = new Bag();
  if (player.isNewcomer) {
    for (const [typeId, num] of provisions) bag.add(typeId, num);
    return bag;
  }
  for (const pack of [packPieces, packMaterials, packForFights, packForGrowth]) pack(bag, player);
  if (hasPlayedToday(player)) {
    bag.add(ItemConst.ITEM_HERO_STAGE_SMALL, savedPills);
    for (const [typeId, num] of leftovers()) bag.add(typeId, num);
  }
  store(bag, player, castingStone, 40);
  return bag;
});

/** Tells the client the new state of stacks. One that is used up has the number 0. */
export const changed = (...goods: p_goods[]) => new m_goods_update_toc({ goods });

/** A stack that is used up, for `changed`. */
export const gone = (id: number) => new p_goods({ id, num: 0 });

/** Gives the player items, and returns the message that tells it. */
export function gain(player: Player, typeId: number, num = 1): m_goods_update_toc {
  const bag = bagOf(player);
  return changed(...(isSingle(typeId) ? Array.from({ length: num }, () => bag.add(typeId)) : [bag.add(typeId, num)]));
}

/** The number of the way to a shop. */
export const wayInto = (shopId: number) => 1000 + shopId;
