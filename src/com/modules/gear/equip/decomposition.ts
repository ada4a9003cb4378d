/*
 * Works out which item stacks a group of pieces gives back. For each piece, small helpers turn one
 * kind of past expense into cells of item id and amount, mostly by picking the config rows below
 * the level that the piece has reached. `Returns` merges those cells by item id. Silver and
 * refining experience are summed across the pieces instead and become stacks after the loop.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { type GoodsCell, goodsCell, goodsCells } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { MiscConst } from '#core/constants/MiscConst';
import { GoodsVO } from '#modules/items/goods/GoodsVO';

/**
 * What taking pieces apart gives back: the fragments that they were made of and everything that the smithy has used up
 * for them. One stack for each kind of item, in the order in which it first comes up.
 */
export function returnsOf(pieces: Iterable<GoodsVO>): GoodsVO[] {
  const returns = new Returns();
  let silver = 0;
  let refining = 0;
  for (const piece of pieces) {
    returns.add(...ownFragments(piece), ...saleValue(piece), ...carving(piece), ...stars(piece), ...enchanting(piece));
    silver += piece.goods.strength_cost;
    refining += refiningExperience(piece);
  }
  // Refining experience is pooled before it is rounded down, so remainders of several pieces count
  // together: two pieces with 60 each and a stone worth 100 give one stone, not none. A stone that
  // is missing from the item table or has no value leads to a division by infinity, which gives
  // zero stones.
  const stone = MiscConst.equip_recycle_refinedstone;
  const stones = Math.floor(
    refining / (ConfigManager.cfg_itemCache.get(stone)?.prop_value || Number.POSITIVE_INFINITY),
  );
  if (stones > 0) returns.set(stone, stones);
  if (silver > 0) returns.set(ItemConst.COST_SILVER, silver);
  return [...returns.stacks.values()];
}

class Returns {
  readonly stacks = new Map<number, GoodsVO>();

  /**
   * Reads the present amount anew for each cell, so the same item may come up twice within one
   * call.
   */
  add(...cells: GoodsCell[]): void {
    for (const { typeId, num } of cells) this.set(typeId, (this.stacks.get(typeId)?.num ?? 0) + num);
  }

  set(typeId: number, num: number): void {
    const stack = this.stacks.get(typeId);
    if (stack) stack.num = num;
    else this.stacks.set(typeId, GoodsVO.GetVoByTypeId(typeId, num));
  }
}

function ownFragments({ typeId }: GoodsVO): GoodsCell[] {
  const recipe = ConfigManager.cfg_item_compose_target_idCache.get(typeId);
  return recipe ? [{ typeId: recipe.item_id, num: recipe.need_num }] : [];
}

/** What fragments give back: the price for which they are sold. */
function saleValue({ kind, item, num }: GoodsVO): GoodsCell[] {
  if (kind !== ItemConst.ITEM_KIND_EQUIP_CHIP) return [];
  return [{ typeId: item.sell_price_type, num: item.sell_price * num }];
}

/**
 * A row holds the cost of leaving its level, so the rows below `refine` are paid in full and `exp`
 * is the progress since. With costs of 10, 20 and 30 for levels 0, 1 and 2, a piece at level 2
 * with 5 experience counts as 35.
 */
function refiningExperience({ typeId, refine, exp }: GoodsVO): number {
  const rows = ConfigManager.getEquiprefine(typeId);
  if (!rows) return 0;
  return exp + [...rows.values()].filter(({ level }) => level < refine).reduce((sum, row) => sum + row.cost_exp, 0);
}

/**
 * Sorted by level because the order of the cells decides the order of the stacks.
 */
function carving({ typeId, carve }: GoodsVO): GoodsCell[] {
  const rows = [...(ConfigManager.cfg_equip_carveCache.get(typeId)?.values() ?? [])];
  const paid = rows.filter(({ level }) => level < carve).sort((a, b) => a.level - b.level);
  return paid.map(({ cost_item, cost_num }) => ({ typeId: cost_item, num: cost_num }));
}

/** The costs of the break-throughs, and the experience of this piece in whole items. */
function stars({ typeId, equipStar, equipStarExp }: GoodsVO): GoodsCell[] {
  const paid = (ConfigManager.cfg_equip_starCache.get(typeId) ?? []).filter(({ star }) => star < equipStar);
  // Starts from the experience gathered towards the next star, then adds what the finished stars
  // took.
  const experience = paid.reduce((sum, { cost_exp }) => sum + cost_exp, equipStarExp);
  // The setting reads "experience per item|item id". With "100|7", 250 experience gives two of
  // item 7; the remaining 50 is dropped for each piece separately, unlike refining.
  const [perItem, item] = MiscConst.equips_star_exp_to_item.split('|').map(Number) as [number, number];
  const items = Math.floor(experience / perItem);
  // An empty cost cell becomes an empty array, which `flat` removes.
  const costs = paid.flatMap(({ cost_1, cost_2 }) => [goodsCell(cost_1) ?? [], goodsCell(cost_2) ?? []].flat());
  return items > 0 ? [...costs, { typeId: item, num: items }] : costs;
}

function enchanting({ typeId, enchant }: GoodsVO): GoodsCell[] {
  const rows = [...(ConfigManager.getEquipEnchant(typeId)?.values() ?? [])];
  const paid = rows.filter(({ level }) => level < enchant).sort((a, b) => a.level - b.level);
  const costs = paid.flatMap((row) => goodsCells(row, 'cost_item_'));
  // Costs whose item isn't in the item table are left out, so no stack is made for them.
  return costs.filter(({ typeId: cost }) => ConfigManager.cfg_itemCache.has(cost));
}
