import { numbersFrom } from '#core/config/cells';

/** The levels of the lord that bring a gift. */
export const giftLevels = numbersFrom(1, 15).map((step) => 10 * step);

/** What lies in the gift of a level; its picture tells it, too. */
export const goldIn = (level: number) => 10 * level;
