/** From this level on the price stays, as each further level adds no more than the one before. */
const dearest = 30;
/** The silver for raising a piece from this level to the next. */
export const silverForNext = (level: number) => 500 * Math.min(level + 1, dearest);

/** The silver that a piece of this level has cost in all. It comes back when the piece is taken apart. */
export const silverUpTo = (level: number) =>
  Array.from({ length: level }, (_, done) => silverForNext(done)).reduce((sum, silver) => sum + silver, 0);
