/** The silver for raising a piece from this level to the next. */
export const silverForNext = (level: number) => 500 * (level + 1);

/** The silver that a piece of this level has cost in all. It comes back when the piece is taken apart. */
export const silverUpTo = (level: number) =>
  Array.from({ length: level }, (_, done) => silverForNext(done)).reduce((sum, silver) => sum + silver, 0);
