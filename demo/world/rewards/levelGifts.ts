/** The levels of the lord that bring a gift. */
export const giftLevels = Array.from({ length: 15 }, (_, index) => 10 * (index + 1));

/** What lies in the gift of a level; its picture tells it, too. */
export const goldIn = (level: number) => 10 * level;
