import type { Svg } from '#demo/art/svg';

/**
 * The values of the `{…}` in a picture's name: `{1-6}` is a number of this range, `{ally,enemy}` one of these
 * words, `{*}` any text.
 */
type Values<Name extends string> = Name extends `${string}{${infer Choice}}${infer Rest}`
  ? [
      Choice extends `${number}-${number}`
        ? number
        : Choice extends `${infer A},${string}`
          ? WordsOf<Choice, A>
          : string,
      ...Values<Rest>,
    ]
  : [];
type WordsOf<Choice extends string, First extends string> = Choice extends `${First},${infer Rest}`
  ? First | (Rest extends `${infer Next},${string}` ? WordsOf<Rest, Next> : Rest)
  : First;

type Drawings<Name extends string> = { readonly [Key in Name]: (...values: Values<Key>) => Svg };

interface Entry {
  folder: string;
  name: string;
  pattern: RegExp;
  /** Whether each value is a number. */
  numeric: boolean[];
  draw: (...values: (string | number)[]) => Svg;
}

/** The pictures of a folder: an atlas of that name, or loose files below it. Names without ending are PNGs. */
export function pictures<Name extends string>(folder: string, drawings: Drawings<Name>): Entry[] {
  return Object.entries(drawings).map(([key, draw]) => {
    const name = /\.\w+$/.test(key) ? key : `${key}.png`;
    const choices = [...name.matchAll(/\{(.*?)\}/g)].map(([, choice]) => choice);
    const pattern = name
      .split(/\{.*?\}/)
      .map((part) => part.replace(/[.+]/g, '\\$&'))
      .reduce((all, part, index) => all + (isRange(choices[index - 1]) ? '(\\d+)' : '(.+?)') + part);
    return {
      folder,
      name,
      pattern: new RegExp(`^${pattern}$`),
      numeric: choices.map(isRange),
      draw: draw as Entry['draw'],
    };
  });
}

const isRange = (choice: string) => /^\d+-\d+$/.test(choice);

/** Every name that a declared one stands for; none when it takes any text. */
function expanded(name: string): string[] {
  const [whole, choice] = name.match(/\{(.*?)\}/) ?? [];
  if (!whole) return [name];
  if (choice === '*') return [];
  return valuesOf(choice).flatMap((value) => expanded(name.replace(whole, value)));
}

function valuesOf(choice: string): string[] {
  if (!isRange(choice)) return choice.split(',');
  const [first, last] = choice.split('-').map(Number);
  return Array.from({ length: last - first + 1 }, (_, index) => String(first + index));
}

/** All declared pictures, found by folder. */
export class Catalogue {
  private readonly folders = new Map<string, Entry[]>();

  constructor(...groups: Entry[][]) {
    for (const entry of groups.flat()) {
      const entries = this.folders.get(entry.folder);
      if (entries) entries.push(entry);
      else this.folders.set(entry.folder, [entry]);
    }
    // Fixed names win over those that take any text.
    for (const entries of this.folders.values()) entries.sort((a, b) => freedom(a) - freedom(b));
  }

  /** Draws a declared picture; undefined when nobody declared the path. */
  draw(path: string): Svg | undefined {
    const slash = path.lastIndexOf('/');
    const name = path.slice(slash + 1);
    for (const { pattern, numeric, draw } of this.folders.get(path.slice(0, slash)) ?? []) {
      const values = name.match(pattern)?.slice(1);
      if (values) return draw(...values.map((value, index) => (numeric[index] ? Number(value) : value)));
    }
    return undefined;
  }

  /** The declared names of a folder, every number and word filled in. */
  namesIn(folder: string): string[] {
    return [...new Set((this.folders.get(folder) ?? []).flatMap(({ name }) => expanded(name)))];
  }

  get folderNames(): string[] {
    return [...this.folders.keys()];
  }
}

const freedom = ({ name }: Entry) =>
  [...name.matchAll(/\{(.*?)\}/g)].reduce((sum, [, choice]) => sum + (choice === '*' ? 100 : 1), 0);
