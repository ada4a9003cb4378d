import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ColorUtil } from '#core/util/ColorUtil';
import { people } from '../../content/people.ts';
import { lordKinds, lordPiece } from '../gear/lordItems.ts';
import { owned } from '../heroes/heroes.ts';
import { soldierSouls } from './charts.ts';
import { chipOf, equipmentChips } from './chips.ts';
import { equipment } from './equipment.ts';
import { gemOf } from './gems.ts';

/**
 * The currencies that events have brought a returning player today: enough to buy something, though no red point calls
 * him to it.
 */
const eventScores = [
  [ItemConst.COST_SPRING_SCORE, 60],
  [GameConst.ITEM_TYPE_HUNT_ACTIVITY, 180],
  [GameConst.ITEM_TYPE_CORNUCOPIA_SCORE, 160],
  [GameConst.ITEM_TYPE_CITY_ACT_SCORE, 20],
] as const;

/**
 * What is left in the bag of a returning player who has spent all he could: too little of each thing to use it, so that
 * the shelves aren't empty and nothing calls him.
 */
export function leftovers(): (readonly [typeId: number, num: number])[] {
  const strangers = people.filter((person) => !owned.includes(person));
  return [
    ...strangers.map(({ id }, index) => [chipOf(id), 5 + ((index * 3) % 8)] as const),
    ...equipmentChips
      // Plain things have been taken apart.
      .filter(({ color = 0 }) => color >= ColorUtil.QUALITY_ORANGE)
      .map(({ type_id }, index) => [type_id, 8 + ((index * 7) % 20)] as const),
    // Only the first hero could wear these, and he has better ones.
    ...equipment.slice(-2).map(({ type_id }) => [type_id, 1] as const),
    ...soldierSouls.slice(0, 4).map(({ type_id }) => [type_id, 1] as const),
    ...[1, 2, 3].map((kind) => [gemOf(kind, 1), kind === 2 ? 1 : 2] as const),
    ...lordKinds
      .filter((kind) => kind !== ItemConst.ITEM_KIND_ROLE_WEAPON + bootsPlace)
      .map((kind, index) => [lordPiece(kind, 1), 1 + (index % 2)] as const),
    ...eventScores,
  ];
}

/** The place of boots. They are missing, as the lord wears none yet and would be called to put them on. */
const bootsPlace = 3;
