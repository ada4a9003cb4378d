/** Compares what two entries are sorted by: the first values that differ decide. */
export function compareInTurn(a: readonly number[], b: readonly number[]): number {
  const place = a.findIndex((value, index) => value !== b[index]);
  return place < 0 ? 0 : a[place] - b[place];
}
