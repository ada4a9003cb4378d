/** What can be used up for the stars of equipment: untouched pieces, their fragments, and star stones. */
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForgeDataCenter } from './ForgeDataCenter.ts';

const { TYPE_EQUIP, ITEM_KIND_EQUIP_CHIP, COST_EQUIP_STAR } = ItemConst;

/** How many stacks a star takes at a time. */
export const mostStacks = 8;

/** What goes into a star of a piece. */
export interface StarMaterial {
  readonly piece: GoodsVO;
  readonly chosen: readonly GoodsVO[];
}

/** The star experience that one item gives. */
export const starWorth = ({ kind, item, prop_value }: GoodsVO): number =>
  kind === COST_EQUIP_STAR ? prop_value : ConfigManager.getEquipStarExp(item.color, item.big_type);

export const gainOf = (materials: readonly GoodsVO[]): number =>
  materials.reduce((sum, material) => sum + starWorth(material) * material.num, 0);

/** Whether an item may be used up for stars, as the player has chosen. */
export function isChosenForStars({ kind, color, big_type }: ConfigManager.cfg_item): boolean {
  if (kind === COST_EQUIP_STAR) return true;
  return ForgeDataCenter.instance.filter_list.some((id) => {
    const filter = ConfigManager.cfg_equip_star_extCache.get(id);
    return filter?.filter_color === color && filter.item_type === big_type;
  });
}

const cheapestFirst = (a: GoodsVO, b: GoodsVO) => a.color - b.color || a.bigType - b.bigType;

/** Whether the smithy has done nothing to a piece yet, not even put in a stone that doesn't make a level. */
export const isUntouched = ({ equipStar, carve, refine, exp, strength }: GoodsVO): boolean =>
  equipStar + carve + refine + exp + strength === 0;

/** Whether material may go into a piece's stars: never anything better than the piece itself. */
const isFitFor = ({ oid, color }: GoodsVO, material: GoodsVO): boolean =>
  material.color <= color && material.oid !== oid && isUntouched(material);

/**
 * How many items of a chosen stack are still in the bag: a hero may wear the piece by now, or another star has taken
 * it.
 */
const stillHeld = ({ oid, num }: GoodsVO): number => Math.min(num, GoodsManager.instance.getGoodsById(oid)?.num ?? 0);

/** As much of the materials, in their order, as a star needs. The last item may be worth more than is missing. */
export function cutToNeed(piece: GoodsVO, materials: readonly GoodsVO[], need: number): GoodsVO[] {
  const taken: GoodsVO[] = [];
  let missing = need;
  for (const material of materials) {
    if (missing <= 0 || taken.length === mostStacks) break;
    const worth = starWorth(material);
    const held = stillHeld(material);
    if (worth <= 0 || held === 0 || !isFitFor(piece, material)) continue;
    const count = Math.min(held, Math.ceil(missing / worth));
    taken.push(partOf(material, count));
    missing -= worth * count;
  }
  return taken.sort(cheapestFirst);
}

/** Some items of a stack, which keep its id. */
function partOf({ typeId, oid }: GoodsVO, count: number): GoodsVO {
  return Object.assign(GoodsVO.GetVoByTypeId(typeId, count), { oid });
}

/** What the smith takes by himself, as far as the player allows it: whole pieces first, stones last. */
export function pickMaterial(piece: GoodsVO, need: number): GoodsVO[] {
  const bag = GoodsManager.instance;
  const groups = [
    bag.GetBagEquipList(TYPE_EQUIP),
    bag.GetBagEquipListByKind(ITEM_KIND_EQUIP_CHIP),
    bag.GetBagEquipListByKind(COST_EQUIP_STAR),
  ];
  const allowed = groups.flatMap((group) => group.sort(cheapestFirst));
  return cutToNeed(
    piece,
    allowed.filter(({ item }) => isChosenForStars(item)),
    need,
  );
}

/** What the player may choose by hand. Better pieces than blue ones are too good to be offered. */
export function offeredFor(piece: GoodsVO): GoodsVO[] {
  const bag = GoodsManager.instance;
  const pieces = bag.GetBagEquipList(TYPE_EQUIP).filter(({ color }) => color <= ColorUtil.QUALITY_BLUE);
  const offered = [...pieces, ...bag.GetBagEquipListByKind(ITEM_KIND_EQUIP_CHIP)].sort(cheapestFirst);
  const stones = bag.GetBagEquipListByKind(COST_EQUIP_STAR);
  return [...offered, ...stones].filter((material) => isFitFor(piece, material));
}
