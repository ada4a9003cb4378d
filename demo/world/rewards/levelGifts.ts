import { numbersFrom } from '#core/config/cells';

/** The levels of the lord that bring a gift. */
export const giftLevels = numbersFrom(1, 15).map((step) => 10 * step);

/** How much gold the gift of a level holds. Its picture shows the number, too. */
export const goldIn = (level: number) => 10 * level;
