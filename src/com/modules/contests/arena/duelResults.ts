/**
 * How a duel has ended for the player, as the reports number it: first fights that he has begun, then those of others
 * against him.
 */
export const DuelResult = { AttackWon: 1, AttackLost: 2, DefenceWon: 3, DefenceLost: 4 } as const;

const { AttackWon, AttackLost, DefenceWon, DefenceLost } = DuelResult;

export const isDuelWon = (result: number) => result === AttackWon || result === DefenceWon;

export function duelResult(isAttack: boolean, isWon: boolean): number {
  if (isAttack) return isWon ? AttackWon : AttackLost;
  return isWon ? DefenceWon : DefenceLost;
}
