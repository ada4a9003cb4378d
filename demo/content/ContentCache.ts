import {
  appendFileSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  utimesSync,
} from 'node:fs';
import path from 'node:path';
import type { Made } from './maker.ts';

const day = 86_400_000;
/** Files that nobody has used for so many days are deleted. */
const keptDays = 4;

/**
 * Remembers what was made, for all processes and checkouts that share the folder. Files lie in `made`, under the digest
 * of their source. `lists` tells which of them an order led to, for each version of the code that draws: so what is
 * there is found again without drawing anything.
 */
export class ContentCache {
  readonly made: string;
  private readonly lists: string;
  private readonly known: Map<string, string>;

  constructor(folder: string, version: string) {
    this.made = path.join(folder, 'made');
    this.lists = path.join(folder, 'lists');
    for (const place of [this.made, this.lists]) {
      mkdirSync(place, { recursive: true });
      forgetUnused(place);
    }
    this.known = readList(path.join(this.lists, version));
  }

  /** The folder of an order's files; undefined when they must be made. */
  find(order: string): string | undefined {
    const id = this.known.get(order);
    return id && this.has(id) ? path.join(this.made, id) : undefined;
  }

  has(id: string): boolean {
    return isThere(path.join(this.made, id));
  }

  /**
   * Notes what was made for an order, and returns its folder. Other processes may write to the same list at the same
   * time.
   */
  add(order: string, { id, version }: Made): string {
    this.known.set(order, id);
    appendFileSync(path.join(this.lists, version), `${order} ${id}\n`);
    return path.join(this.made, id);
  }
}

function readList(file: string): Map<string, string> {
  if (!isThere(file)) return new Map();
  const lines = readFileSync(file, 'utf8').matchAll(/^(\w+) (\w+)\n/gm);
  return new Map([...lines].map(([, order, id]) => [order, id]));
}

/** Whether a file or folder exists. If so, it counts as used from now on, so that `forgetUnused` spares it. */
function isThere(place: string): boolean {
  const age = ageOf(place);
  if (age !== undefined && age > day) utimesSync(place, new Date(), new Date());
  return age !== undefined;
}

/** Milliseconds since a file or folder was last used; undefined if it doesn't exist. */
function ageOf(place: string): number | undefined {
  const found = statSync(place, { throwIfNoEntry: false });
  return found && Date.now() - found.mtimeMs;
}

function forgetUnused(folder: string): void {
  for (const name of readdirSync(folder)) {
    const place = path.join(folder, name);
    if ((ageOf(place) ?? 0) > keptDays * day) forget(place);
  }
}

/** Renames the folder before deleting it, so that nobody finds half of it. */
function forget(place: string): void {
  const waste = `${place}.old`;
  try {
    renameSync(place, waste);
  } catch {
    return; // another process was faster
  }
  rmSync(waste, { recursive: true, force: true });
}
