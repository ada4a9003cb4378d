/**
 * If something reaches this many fighters or more, there are so many numbers and words that they would hide who is
 * there: they are smaller then, and come one after the other.
 */
export const crowd = 3;

/** The turn of whoever is the only one, or one of two. */
export const alone = -1;

/** The turn of whoever needn't wait for the others, as a skill reaches each of them in his own time. */
export const atOnce = 0;

/** Whose numbers and words come when, as a question about one of those who are reached. */
export function turnsOf(actors: readonly number[]): (actor: number) => number {
  const reached = [...new Set(actors)];
  return (actor) => (reached.length < crowd ? alone : reached.indexOf(actor));
}
