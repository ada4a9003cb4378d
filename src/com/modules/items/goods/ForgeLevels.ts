import { ConfigManager } from '#core/config/ConfigManager';
import { roleState } from '#core/roleState';
import type { GoodsVO } from './GoodsVO.ts';

/** The levels that equipment can reach in the smithy, as the tables have them. Part of `ForgeDataCenter`. */
export class ForgeLevels {
  // Kinds of forging; also the tabs of the forge and the sub ids of their red points.
  static readonly TYPE_FORGE = 1;
  static readonly TYPE_REFINE = 2;
  static readonly TYPE_CARVE = 3;
  static readonly TYPE_STAR = 4;
  static readonly TYPE_ENCHANT = 5;
  /** A type of requests only: awakening has a screen of its own. */
  static readonly TYPE_JUE_XING = 7;

  // ---- levels ----

  nameOf(type: number): string {
    return forgings[type]?.name ?? '';
  }

  /** How far a piece has got in one kind of forging. */
  levelOf(type: number, piece: GoodsVO): number {
    return forgings[type]?.levelOf(piece) ?? 0;
  }

  /** What a piece has of its level in one kind, or would have of another. */
  levelRow(type: number, piece: GoodsVO, level = this.levelOf(type, piece)): object | undefined {
    return forgings[type]?.rowAt(piece.typeId, level);
  }

  /** How far a piece can get in one kind of forging; 0 for a piece that has none of it. */
  getEquipMaxForgeLevel(type: number, typeId: number): number {
    return Math.max(0, (forgings[type]?.levels(typeId) ?? 0) - 1);
  }

  /** How far a piece can get now: none is strengthened beyond the role's level. */
  GetEquipMaxLevel(type: number, typeId: number): number {
    if (type === ForgeLevels.TYPE_ENCHANT) return this.getEquipMaxForgeLevel(type, typeId);
    if (type !== ForgeLevels.TYPE_FORGE) return this.getEquipMaxForgeLevel(ForgeLevels.TYPE_REFINE, typeId);
    return Math.min(this.getEquipMaxForgeLevel(type, typeId), roleState.myLevel);
  }

  // The row of a level also says what the step to the next one costs.

  GetCfgInfo(typeId: number, level: number): ConfigManager.cfg_equip_reinforce | undefined {
    return ConfigManager.getEquipReinforce(typeId)?.get(level);
  }

  GetCfgRefineInfo(typeId: number, level: number): ConfigManager.cfg_equip_refine | undefined {
    return ConfigManager.getEquiprefine(typeId)?.get(level);
  }

  GetEnchantCfgInfo(typeId: number, level: number): ConfigManager.cfg_equip_enchant_ | undefined {
    return ConfigManager.getEquipEnchant(typeId)?.get(level);
  }

  getCfgStar(typeId: number, star: number): ConfigManager.cfg_equip_star | undefined {
    return ConfigManager.getEquipStar(typeId, star);
  }

  isEquipCarve(typeId: number): boolean {
    return ConfigManager.cfg_equip_carveCache.has(typeId);
  }

  isEquipStar(typeId: number): boolean {
    return ConfigManager.cfg_equip_starCache.has(typeId);
  }

  isEquipEnchant(typeId: number): boolean {
    return ConfigManager.cfg_equip_enchant_Cache.has(typeId);
  }
}

/** One kind of forging. */
interface Forging {
  readonly name: string;
  levelOf(piece: GoodsVO): number;
  /** How many rows a type of piece has: one for each level from 0 on. */
  levels(typeId: number): number | undefined;
  rowAt(typeId: number, level: number): object | undefined;
}

const forgings: Readonly<Record<number, Forging>> = {
  [ForgeLevels.TYPE_FORGE]: {
    name: '强化',
    levelOf: ({ strength }) => strength,
    levels: (typeId) => ConfigManager.getEquipReinforce(typeId)?.size,
    rowAt: (typeId, level) => ConfigManager.getEquipReinforce(typeId)?.get(level),
  },
  [ForgeLevels.TYPE_REFINE]: {
    name: '精炼',
    levelOf: ({ refine }) => refine,
    levels: (typeId) => ConfigManager.getEquiprefine(typeId)?.size,
    rowAt: (typeId, level) => ConfigManager.getEquiprefine(typeId)?.get(level),
  },
  [ForgeLevels.TYPE_CARVE]: {
    name: '刻印',
    levelOf: ({ carve }) => carve,
    levels: (typeId) => ConfigManager.cfg_equip_carveCache.get(typeId)?.size,
    rowAt: ConfigManager.getEquipCarve,
  },
  [ForgeLevels.TYPE_STAR]: {
    name: '升星',
    levelOf: ({ equipStar }) => equipStar,
    levels: (typeId) => ConfigManager.cfg_equip_starCache.get(typeId)?.length,
    rowAt: ConfigManager.getEquipStar,
  },
  [ForgeLevels.TYPE_ENCHANT]: {
    name: '附魔',
    levelOf: ({ enchant }) => enchant,
    levels: (typeId) => ConfigManager.getEquipEnchant(typeId)?.size,
    rowAt: (typeId, level) => ConfigManager.getEquipEnchant(typeId)?.get(level),
  },
};

/** What a piece has of its present level in one kind of forging. */
export function presentLevelRow(type: number, piece: GoodsVO): object | undefined {
  return forgings[type]?.rowAt(piece.typeId, forgings[type].levelOf(piece));
}
