/** Texts of source files without comments, by their paths. */
export type Sources = Readonly<Record<string, string>>;

interface Shape {
  readonly folder: string;
  readonly fields: readonly string[];
  /** The records among its fields. */
  readonly records: readonly string[];
}

const declarations = /export class ((?:m|p)_\w+) extends (?:record|message)\((.*?)\) \{\}/gs;
const innermost = /\([^()[\]{}]*\)|\[[^()[\]{}]*\]|\{[^()[\]{}]*\}/g;

const namesIn = (source: string) => new Set(source.match(/[a-z_]\w*/gi) ?? []);

/** What stands between a bracket and its partner. */
function contentAt(source: string, start: number): string {
  let depth = 0;
  for (let end = start; end < source.length; end++) {
    if ('([{'.includes(source[end])) depth++;
    else if (')]}'.includes(source[end]) && --depth === 0) return source.slice(start + 1, end);
  }
  return '';
}

/** The keys of an object literal, without those of objects in it. */
function keysOf(content: string): string[] {
  let flat = content;
  while (innermost.test(flat)) flat = flat.replace(innermost, '0');
  return [...flat.matchAll(/(?:^|,)\s*(\w+)\s*(?=[:,]|$)/g)].map(([, key]) => key);
}

/** All that the server can say. */
function shapesIn(client: Sources): ReadonlyMap<string, Shape> {
  const found = Object.entries(client).flatMap(([path, source]) =>
    [...source.matchAll(declarations)].map(([, name, content]): [string, Shape] => {
      const fields = keysOf(contentAt(content, content.indexOf('{')));
      return [name, { folder: path.replace(/[^/]*$/, ''), fields, records: content.match(/\bp_\w+/g) ?? [] }];
    }),
  );
  return new Map(found.filter(([name]) => !name.endsWith('_tos')));
}

/** A record and all that it comes with. */
function carriersOf(name: string, shapes: ReadonlyMap<string, Shape>, found = new Set<string>()): ReadonlySet<string> {
  if (found.has(name)) return found;
  found.add(name);
  for (const [other, { records }] of shapes) if (records.includes(name)) carriersOf(other, shapes, found);
  return found;
}

/** Who reads a record names it, or something that brings it, or lies beside these. */
function readerOf(client: Sources, shapes: ReadonlyMap<string, Shape>) {
  const readers = Object.entries(client)
    .filter(([path]) => !/(messages|records)\.ts$/i.test(path))
    .map(([path, source]) => ({ path, names: namesIn(source) }));
  return (name: string): ReadonlySet<string> => {
    const carriers = [...carriersOf(name, shapes)];
    const folders = carriers.map((one) => shapes.get(one)?.folder ?? '').filter((folder) => /modules/.test(folder));
    const near = readers.filter(
      ({ path, names }) => carriers.some((one) => names.has(one)) || folders.some((folder) => path.startsWith(folder)),
    );
    return new Set(near.flatMap(({ names }) => [...names]));
  };
}

/** Who fills a record gives it a literal, or changes its fields later; what comes from elsewhere is believed to be there. */
function fillerOf(demo: Sources) {
  const all = Object.values(demo);
  const given = new Map<string, Set<string>>();
  const copied = new Set<string>();
  const changed = new Set(all.flatMap(changedIn));
  const chosen = new Set(all.flatMap(chosenIn));
  for (const source of all) {
    for (const made of source.matchAll(/new (?:\w+\.)?((?:m|p)_\w+)\(/g)) {
      const content = contentAt(source, made.index + made[0].length - 1).trim();
      const name = made[1];
      const keys = content.startsWith('{') ? keysOf(contentAt(content, 0)) : [];
      given.set(name, new Set([...(given.get(name) ?? []), ...keys]));
      if (content !== '' && (!content.startsWith('{') || content.includes('...'))) copied.add(name);
    }
  }
  const names = all.map(namesIn);
  const everywhere = new Set(names.flatMap((file) => [...file]));
  return (record: string, field: string): boolean => {
    const keys = given.get(record);
    // What is never sent is looked for elsewhere.
    if (!keys || keys.has(field) || chosen.has(field)) return true;
    if (copied.has(record)) return everywhere.has(field);
    return changed.has(field) && names.some((file) => file.has(record) && file.has(field));
  };
}

/** The names by which code may choose a field: `attr[field] += by`. */
const chosenIn = (source: string): string[] => Array.from(source.matchAll(/'(\w+)'/g), ([, field]) => field);

/** The fields that code changes when their records are there already. */
function changedIn(source: string): string[] {
  const changes = source.matchAll(/\.(\w+)(?: [-+*/]?= |\+\+|--|\.(?:push|unshift|splice)\()/g);
  const assigned = Array.from(source.matchAll(/Object\.assign\(/g), ({ index }) => [
    ...namesIn(contentAt(source, index + 'Object.assign'.length)),
  ]);
  return [...Array.from(changes, ([, field]) => field), ...assigned.flat()];
}

/** The fields of messages that the client reads and the demo world never fills, as the names in the sources tell. */
export function findEmptyFields(client: Sources, demo: Sources): string[] {
  const shapes = shapesIn(client);
  const namesFor = readerOf(client, shapes);
  const isFilled = fillerOf(demo);
  return [...shapes].flatMap(([name, { fields }]) => {
    const empty = fields.filter((field) => !isFilled(name, field));
    const read = empty.length > 0 ? namesFor(name) : new Set<string>();
    return empty.filter((field) => read.has(field)).map((field) => `${name}.${field}`);
  });
}
