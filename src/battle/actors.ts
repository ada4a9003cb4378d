/**
 * Fighters are known by numbers: 1 to 6 are the record's left side, 101 to 106 its right side. Above 1000 are the divine
 * weapons, from 2000 on those of the right side.
 */

/** Whether a fighter is one of the left side. */
export const isMyTeam = (actor: number) => actor < 100;
/** Whether it is a divine weapon, and no fighter. */
export const isOthers = (actor: number) => actor > 1000;
const isRight = (actor: number) => actor >= 2000;

/** All weapons of a side act as one fighter. */
export const leftWeapon = 1001;
export const rightWeapon = 2001;

/** The number under which a fighter or weapon stands on the stage. */
export function standIn(actor: number): number {
  if (!isOthers(actor)) return actor;
  return isRight(actor) ? rightWeapon : leftWeapon;
}

export const Camp = { Left: 1, Right: 2 } as const;
