import { ColorUtil } from '#core/util/ColorUtil';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForgeDataCenter } from './ForgeDataCenter.ts';

/** One kind of forging that has to be at its end before a piece awakens. */
export interface AwakeningCondition {
  type: number;
  level: number;
  max: number;
  isMet: boolean;
}

/**
 * What a piece needs before it awakens. Golden ones have to be enchanted, too. Fragments pass the type of the piece
 * that they stand for.
 */
export function awakeningConditions(vo: GoodsVO, typeId = vo.typeId): AwakeningCondition[] {
  const { TYPE_FORGE, TYPE_REFINE, TYPE_CARVE, TYPE_STAR, TYPE_ENCHANT, instance: smithy } = ForgeDataCenter;
  const types = [TYPE_FORGE, TYPE_REFINE, TYPE_CARVE, TYPE_STAR];
  if (vo.color === ColorUtil.QUALITY_GOLD) types.push(TYPE_ENCHANT);
  return types.map((type) => {
    const level = smithy.levelOf(type, vo);
    const max = smithy.getEquipMaxForgeLevel(type, typeId);
    // A kind of forging that the piece doesn't have keeps it from awakening.
    return { type, level, max, isMet: level > 0 && level >= max };
  });
}
