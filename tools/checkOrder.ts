/**
 * Fails when something imports from above: each storey of the house knows only itself and those below it. What it needs
 * from above reaches it by an event or a hook.
 */
import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import packageJson from '../package.json' with { type: 'json' };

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
  const folder = folders.find(([name]) => from.startsWith(name!));
  return folder ? folder[1] + from.slice(folder[0]!.length) : '';
}

/** Tests stand on top, wherever they lie; layouts become classes that name those of features. */
const isMeasured = (file: string) => !/\.(test|fixture|page)\.tsx?$|UI\.ts$|res\/screens\.ts$/.test(file);

const found = ['src', 'demo', 'tools', 'test']
  .flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((name) => path.join(folder, name)),
  )
  .map((name) => name.replaceAll(path.sep, '/'))
  .filter((name) => /\.tsx?$/.test(name))
  .filter(isMeasured)
  .flatMap((file) =>
    [...readFileSync(file, 'utf8').matchAll(/(?:from|import\(?) ?'([^']+)'/g)]
      .map(([, from = '']) => fileOf(from, file))
      .filter((target) => target && !isGathered(target) && storeyOf(target) > storeyOf(file))
      .map((target) => `${file} imports ${target}`),
  );
if (found.length > 0) {
  process.exitCode = 1;
  console.error(`These import from above:\n  ${found.join('\n  ')}`);
  console.error('Reach it by an event or a hook, or move what both need down: see the README, “The house”.');
}
