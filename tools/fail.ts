/** Ends a tool with one line, without the way through its code. */
export function fail(message: string): never {
  console.error(message);
  process.exit(1);
}

/** The same for a misspelt name: says which others are much like it. */
export function failUnknown(kind: string, name: string, known: readonly string[]): never {
  const wanted = pairsOf(name);
  const likeness = (other: string) => {
    const pairs = pairsOf(other);
    return pairs.filter((pair) => wanted.includes(pair)).length / (wanted.length + pairs.length);
  };
  const likest = [...known].sort((a, b) => likeness(b) - likeness(a)).slice(0, 3);
  fail(`There is no ${kind} "${name}". Much like it: ${likest.join(', ')}`);
}

/** Every two letters that follow each other. */
const pairsOf = (name: string) => Array.from({ length: name.length - 1 }, (_, at) => name.slice(at, at + 2));
