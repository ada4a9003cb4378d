import { MiscConst } from '#core/constants/MiscConst';
import { roleState } from '#core/roleState';

/** The numbers of the nations, each of which has a camp. */
export const nations: readonly number[] = [1, 2, 3, 4];

/** The days until a nation's camp opens: 0 for an open one, and no end of them for one that isn't to open. */
export function daysToCamp(nation: number): number {
  const openingDay = MiscConst.show_Lotter_Nation[nation - 1] ?? 0;
  return openingDay === 0 ? Number.POSITIVE_INFINITY : Math.max(0, openingDay - roleState.originalOpenedDay);
}
