import { Career } from '#core/constants/Career';
import { rowLength } from '#core/constants/lineUpPlaces';
import type { Drill } from './combatants.ts';

/** What soldiers of a pass do that others don't, and how the player is told of it. */
export interface Custom {
  readonly drill: Drill;
  readonly told: string;
}

/**
 * What whole armies were drilled for, by career. Those who begin early strike less hard, so that their pass isn't
 * harder than others.
 */
const ofArmies: readonly (Custom & { readonly career: number; readonly attack?: number })[] = [
  { career: Career.Charger, drill: 'begin', told: '骑兵一开战就冲锋。', attack: 0.65 },
  { career: Career.Guard, drill: 'cover', told: '前排替后排挡刀，挡不住火。' },
  { career: Career.Healer, drill: 'hearten', told: '医者一倒，众人手软。' },
  { career: Career.Strategist, drill: 'begin', told: '谋士一开战就施法。', attack: 0.85 },
  { career: Career.Supporter, drill: 'begin', told: '号令先起，人人奋勇。' },
];

/**
 * The custom of an army with these careers. Neighbouring passes have different ones, as far as they have the men for
 * it; to cover others, a soldier has to stand in front.
 */
export function customOf(pass: number, careers: readonly number[]) {
  const inTurn = ofArmies.map((_, index) => ofArmies[(pass + index) % ofArmies.length]);
  return inTurn.find(({ career, drill }) =>
    (drill === 'cover' ? careers.slice(0, rowLength) : careers).includes(career),
  );
}
