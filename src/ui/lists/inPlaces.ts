/**
 * The entries of now, each where it was before. What is new takes the places of those that have gone, as the next task
 * of a chain does, or else comes last. Other entries altogether, such as those of another tab, have an order of their own.
 */
export function inPlaces<Entry>(
  before: readonly Entry[],
  now: readonly Entry[],
  idOf: (entry: Entry) => unknown,
): readonly Entry[] {
  const left = new Map(now.map((entry) => [idOf(entry), entry]));
  if (left.size < now.length || !before.some((entry) => left.has(idOf(entry)))) return now;
  const places = before.map((entry) => {
    const id = idOf(entry);
    const kept = left.get(id);
    left.delete(id);
    return kept;
  });
  const fresh = [...left.values()];
  return [...places.flatMap((kept) => kept ?? fresh.splice(0, 1)), ...fresh];
}
