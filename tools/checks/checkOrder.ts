/**
 * Fails when something imports from above: each storey of the house knows only itself and those below it. What it needs
 * from above reaches it by an event or a hook; hooks for what it could import are refused, too.
 */
import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import packageJson from '../../package.json' with { type: 'json' };

/** From the ground to the roof, as in the README. */
const storeys = [
  'src/engine',
  'src/core',
  'src/com/ui/res',
  'src/ui',
  'src/world',
  'src/battle',
  ...'start items shop rewards heroes gear people campaign contests adventures legion wars events home'
    .split(' ')
    .map((wing) => `src/com/modules/${wing}`),
  'src/boot',
];

const withoutEnding = (file: string) => file.replace(/\.tsx?$/, '');

/** Demo world, tools and tests stand on the roof. */
function storeyOf(file: string): number {
  const storey = storeys.findIndex((folder) => file.startsWith(`${folder}/`));
  return storey < 0 ? storeys.length : storey;
}

/** Lists that gather something of all wings, such as the messages, are for everybody. */
const isGathered = (file: string) => /^src\/com\/modules\/[^/]+$/.test(file);

const folders = Object.entries(packageJson.imports).map(([name, place]) => [name.slice(0, -1), place.slice(2, -4)]);

/** The file behind an import; empty for packages. */
function fileOf(from: string, importer: string): string {
  if (from.startsWith('.')) return path.posix.join(path.posix.dirname(importer), from);
  const folder = folders.find(([name]) => from.startsWith(name));
  return folder ? folder[1] + from.slice(folder[0].length) : '';
}

/** Tests stand on top, wherever they lie; layouts become classes that name those of features. */
const isMeasured = (file: string) => !/\.(test|fixture|page)\.tsx?$|UI\.ts$|res\/screens\.ts$/.test(file);

const sources = new Map(
  ['src', 'demo', 'tools', 'test']
    .flatMap((folder) =>
      readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((name) => path.join(folder, name)),
    )
    .map((name) => name.replaceAll(path.sep, '/'))
    .filter((name) => /\.tsx?$/.test(name))
    .filter(isMeasured)
    .map((file) => [withoutEnding(file), readFileSync(file, 'utf8')]),
);
const imports = new Map(
  [...sources].map(([file, source]) => [
    file,
    [...source.matchAll(/(?:from|import\(?) ?'([^']+)'/g)].map(([, from = '']) => withoutEnding(fileOf(from, file))),
  ]),
);

const fromAbove = [...imports].flatMap(([file, targets]) =>
  targets
    .filter((target) => target && !isGathered(target) && storeyOf(target) > storeyOf(file))
    .map((target) => `${file} imports ${target}`),
);

/** Everything that comes with a file. None of it can import the file itself. */
function comesWith(file: string, known = new Set<string>()): Set<string> {
  if (!known.has(file)) {
    known.add(file);
    for (const target of imports.get(file) ?? []) comesWith(target, known);
  }
  return known;
}

/** The places where hooks are filled, or asked, as `heroHooks.getHero`. */
const placesOf = (pattern: RegExp) =>
  [...sources].flatMap(([file, source]) =>
    [...source.matchAll(pattern)].map(([, hook, name]) => ({ file, hook: [hook, name].filter(Boolean).join('.') })),
  );
const fillings = placesOf(/^ *(?:answerAnew\()?(\w*[hH]ooks(?:\.\w+)*)(?: = |, '(\w+)')/gm);
const questions = placesOf(/(?<!answerAnew\()\b(\w*[hH]ooks(?:\.\w+)+)\b(?! = )/g);

/** Part of what a hook was filled with: a value that changes. */
const isState = (name: string) => fillings.some(({ hook }) => name.startsWith(`${hook}.`));

/** Whoever asks could as well import the file that answers. */
const needless = fillings.filter(({ file, hook }) => {
  if (isState(hook)) return false;
  const askers = questions.filter((question) => `${question.hook}.`.startsWith(`${hook}.`)).map((one) => one.file);
  const below = comesWith(file);
  return askers.length > 0 && askers.every((asker) => storeyOf(asker) >= storeyOf(file) && !below.has(asker));
});

if (fromAbove.length > 0) {
  process.exitCode = 1;
  console.error(`These import from above:\n  ${fromAbove.join('\n  ')}`);
  console.error('Reach it by an event or a hook, or move what both need down: see the README, “The house”.');
}
if (needless.length > 0) {
  process.exitCode = 1;
  const places = needless.map(({ file, hook }) => `${hook}, filled in ${file}`);
  console.error(`Nobody needs these hooks:\n  ${places.join('\n  ')}\nImport what answers where it is asked.`);
}
