import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { p_goods } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { canPayCell, has } from '#modules/items/bag/canPay';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { awakeningConditions } from '../forge/awakeningConditions.ts';
import { ForgeDataCenter } from '../forge/ForgeDataCenter.ts';
import { isChosenForStars, isUntouched, starWorth } from '../forge/starMaterial.ts';

/**
 * Whether a piece can be worked on right now: 1 when it can, 0 when not, so that callers add up what waits. Part of
 * `EquipDataCenter`. The row of a level holds what the step to the next one costs.
 */
export class EquipForging {
  /** What the bag gives for stars, by the highest quality that may be used up. Only kept while `countOnce` runs. */
  private starMaterial: Map<number, number> | null = null;

  /** Asks about many pieces at once: what they all need of the bag is counted a single time. */
  protected countOnce<Answer>(ask: () => Answer): Answer {
    this.starMaterial = new Map();
    try {
      return ask();
    } finally {
      this.starMaterial = null;
    }
  }

  /** Everything that can be done with a piece: its tip leads to all of it. */
  isEquipForgeRedPoint(goods: p_goods): number {
    return this.countForgings(goods) + this.isJueXing(goods);
  }

  /**
   * How many kinds of work the forge can do on a piece. Awakening isn't one of them: it has a screen and a red point of
   * its own.
   */
  countForgings(goods: p_goods): number {
    return (
      this.isEquipStrengthRedPoint(goods) +
      this.isEquipRefineRedPoint(goods) +
      this.isEquipCarveRedPoint(goods) +
      this.isEquipStarRedPoint(goods) +
      this.isEquipEnChantRedPoint(goods.type_id, goods.enchant)
    );
  }

  /** Whether one kind of forging can be done on a piece: 1 or 0. */
  isForgeRedPoint(type: number, goods: p_goods): number {
    switch (type) {
      case ForgeDataCenter.TYPE_FORGE:
        return this.isEquipStrengthRedPoint(goods);
      case ForgeDataCenter.TYPE_REFINE:
        return this.isEquipRefineRedPoint(goods);
      case ForgeDataCenter.TYPE_CARVE:
        return this.isEquipCarveRedPoint(goods);
      case ForgeDataCenter.TYPE_STAR:
        return this.isEquipStarRedPoint(goods);
      case ForgeDataCenter.TYPE_ENCHANT:
        return this.isEquipEnChantRedPoint(goods.type_id, goods.enchant);
      default:
        return 0;
    }
  }

  isEquipStrengthRedPoint({ type_id, strength }: p_goods): number {
    const row = ForgeDataCenter.instance.GetCfgInfo(type_id, strength);
    const limit = ForgeDataCenter.instance.GetEquipMaxLevel(ForgeDataCenter.TYPE_FORGE, type_id);
    return countIf(isOpen(0) && row && limit > strength && has(ItemConst.COST_SILVER, row.cost_silver));
  }

  isEquipRefineRedPoint({ type_id, refine }: p_goods): number {
    const hasStones = () => bag().GetBagEquipListByKindCount(ItemConst.COST_JIAN_LIAN_SHI) > 0;
    return countIf(canGrow(ForgeDataCenter.TYPE_REFINE, type_id, refine) && hasStones());
  }

  isEquipCarveRedPoint({ type_id, carve }: p_goods): number {
    const row = ConfigManager.getEquipCarve(type_id, carve);
    if (!row || !canGrow(ForgeDataCenter.TYPE_CARVE, type_id, carve)) return 0;
    if (row.level_limit > roleState.myLevel || row.open_day > roleState.originalOpenedDay) return 0;
    return countIf(has(row.cost_item, row.cost_num));
  }

  /**
   * 1 when the star of a piece can grow. Only red and golden pieces have stars. A star filled with experience waits for
   * its break-through.
   */
  isEquipStarRedPoint(goods: p_goods): number {
    const { type_id, star } = goods;
    const color = ConfigManager.cfg_itemCache.get(type_id)?.color ?? 0;
    const row = ForgeDataCenter.instance.getCfgStar(type_id, star);
    if (!row || row.level_limit > roleState.myLevel || color < ColorUtil.QUALITY_RED) return 0;
    if (!canGrow(ForgeDataCenter.TYPE_STAR, type_id, star)) return 0;

    const missing = row.cost_exp - starExperience(goods);
    if (missing <= 0) return countIf(this.setCost(row.cost_1) && this.setCost(row.cost_2));
    return countIf(this.starMaterialUpTo(color) >= missing);
  }

  isEquipEnChantRedPoint(typeId: number, enchant: number): number {
    const row = ForgeDataCenter.instance.GetEnchantCfgInfo(typeId, enchant);
    // A piece can't be enchanted beyond its lord's level.
    if (!row || enchant >= roleState.myLevel || !canGrow(ForgeDataCenter.TYPE_ENCHANT, typeId, enchant)) return 0;
    return countIf(this.setCost(row.cost_item_1) && this.setCost(row.cost_item_2));
  }

  /** Whether an item cell can be paid. An empty one costs nothing. */
  setCost(cell?: string): boolean {
    return canPayCell(cell);
  }

  // ---- awakening ----

  /** Whether a piece has an awakened form: only red and golden ones may. */
  isJuexingColor({ type_id }: Pick<p_goods, 'type_id'>): boolean {
    if (!ConfigManager.cfg_equip_awakeCache.has(type_id)) return false;
    const color = ConfigManager.cfg_itemCache.get(type_id)?.color;
    return color === ColorUtil.QUALITY_RED || color === ColorUtil.QUALITY_GOLD;
  }

  /** Whether a piece can awaken: the smithy must have finished it. */
  isJueXing(goods: p_goods): number {
    const conditions = this.isJuexingColor(goods) ? awakeningConditions(GoodsVO.GetVoByGoods(goods)) : [];
    return countIf(conditions.length > 0 && conditions.every(({ isMet }) => isMet));
  }

  // ---- material for stars ----

  /** Whether an item may be used up for stars, as the player has chosen. */
  isFilterList(item: ConfigManager.cfg_item): boolean {
    return isChosenForStars(item);
  }

  /** The experience of all material up to a quality: nothing better is used up for a piece. */
  private starMaterialUpTo(color: number): number {
    const known = this.starMaterial?.get(color);
    if (known !== undefined) return known;
    const experience = [
      ...bag().GetBagEquipListByKind(ItemConst.COST_EQUIP_STAR),
      ...bag().GetBagEquipListByKind(ItemConst.ITEM_KIND_EQUIP_CHIP),
      ...bag().GetBagEquipList(ItemConst.TYPE_EQUIP),
    ]
      .filter((vo) => vo.color <= color)
      .reduce((sum, vo) => sum + this.starExperienceOf(vo), 0);
    this.starMaterial?.set(color, experience);
    return experience;
  }

  private starExperienceOf(vo: GoodsVO): number {
    return this.isFilterList(vo.item) && isUntouched(vo) ? starWorth(vo) * vo.num : 0;
  }
}

const countIf = (isSo: boolean | undefined) => (isSo ? 1 : 0);
const bag = () => GoodsManager.instance;
const isOpen = (type: number) => SystemAccess.isOpen(PanelEventConstants.FORGE, type);

/** Whether the smithy does this kind of forging yet, and the piece has a next level in it. */
const canGrow = (type: number, typeId: number, level: number) =>
  isOpen(type) && ForgeDataCenter.instance.getEquipMaxForgeLevel(type, typeId) > level;

function starExperience({ other_vals }: p_goods): number {
  return other_vals.findLast(({ key }) => key === GoodsVO.ARR_TYPE_STAREXP)?.val ?? 0;
}
