/** What each level of forging takes, and how much it adds to a piece. */
import { ItemConst } from '#core/constants/ItemConst';
import { ColorUtil } from '#core/util/ColorUtil';
import type { Price } from '../costs.ts';
import { equipment } from '../items/equipment.ts';
import { carvingStone, enchantingEssence, enchantingStone, itemOf, starSand } from '../items/itemTypes.ts';
import { silverForNext } from './strengthening.ts';

/** The kinds of forging, by their numbers in requests and tables. */
export const forging = { strengthen: 1, refine: 2, carve: 3, star: 4, enchant: 5, awaken: 7 };

const { QUALITY_ORANGE: orange, QUALITY_RED: red, QUALITY_GOLD: golden } = ColorUtil;
export const piecesFrom = (quality: number) => equipment.filter(({ color }) => color >= quality);

/** So many levels add more than later ones, so that a player who is new to the smithy feels each of them. */
const firstLevels = 5;

/** How many parts of its attribute forging adds to a piece. */
export const partsBy = {
  strength: (level: number) => level + 2 * Math.min(level, firstLevels),
  refine: (level: number) => 2 * level,
  star: (star: number) => 3 * star,
  enchant: (level: number) => 2 * level,
};

/** The highest level of each kind of forging. */
export const last = { strength: 60, refine: 20, carve: 4, star: 5, enchant: 20 };
/** The lowest quality of pieces for each kind of forging. */
export const lowestQuality = { strength: 1, carve: orange, star: red, enchant: golden };

export const strengthenPrice = (level: number): Price[] => [[ItemConst.COST_SILVER, silverForNext(level)]];
export const carvePrice = (level: number): Price[] => [[carvingStone, 10 * (level + 1)]];
export const enchantPrice = (level: number): Price[] => [
  [enchantingStone, 5 * (level + 1)],
  ...(level % 5 === 4 ? [[enchantingEssence, level + 1] as const] : []),
];

/** The level of the lord that a star needs. Only the last one asks for it. */
export const lordLevelForStar = (star: number) => (star === last.star - 1 ? 75 : 0);

/**
 * What the next level of carving needs. `level_limit` is the level of the role. Before the day `open_day` of the server
 * no red point calls the player to it.
 */
export const carveGates = [
  { level_limit: 0, open_day: 1 },
  { level_limit: 5, open_day: 7 },
  { level_limit: 10, open_day: 14 },
  { level_limit: 15, open_day: 21 },
  { level_limit: 15, open_day: 21 },
];

export const refiningStone = ItemConst.COST_JIAN_LIAN_SHI_1;
export const expPerStone = itemOf(refiningStone)!.prop_value!;
export const refineExp = (level: number) => 20 * (level + 1);

export const starExp = (star: number) => 100 * (star + 1);
export const breakThroughPrice = (star: number): Price[] => [
  [starSand, star + 1],
  [refiningStone, 10 * (star + 1)],
];

export const awakeningPrice: Price[] = [[ItemConst.EQUIP_WAKEFUL, 5]];

/**
 * How much experience materials bring for a star. Precious pieces can't be used up, but their fragments can. Players
 * choose materials by their place in this list, and from the seventh on the client asks first.
 */
export const materials = [
  ...[1, 2, 3].map((color) => ({ color, big_type: ItemConst.TYPE_EQUIP, exp: 20 * color })),
  ...[1, 2, 3, 4, 5, 6].map((color) => ({ color, big_type: ItemConst.TYPE_DEBRIS, exp: 2 * color })),
];
