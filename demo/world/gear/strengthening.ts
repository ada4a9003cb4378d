/** What the smith takes for the level after this one. */
export const silverForNext = (level: number) => 500 * (level + 1);

/** What a piece has cost that has come so far: it comes back when the piece is taken apart. */
export const silverUpTo = (level: number) =>
  Array.from({ length: level }, (_, done) => silverForNext(done)).reduce((sum, silver) => sum + silver, 0);
