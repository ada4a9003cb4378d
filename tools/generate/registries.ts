/**
 * Writes the lists of what lies in the folders of the features: controllers, messages, events, pages of the timed
 * activities, and features and pictures of the demo world. So a new feature brings files of its own and changes none that
 * it shares with others.
 */
import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { root } from '../root.ts';
import { writeIfChanged } from './writeIfChanged.ts';

const features = 'src/com/modules';
const demoFeatures = 'demo/world';
const demoPictures = 'demo/content/pictures';

export function writeRegistries(): void {
  write(`${features}/allControllers.ts`, reexports(features, /Controller\.ts$|\/MainUIManager\.ts$/));
  write(`${features}/messages.ts`, reexports(features, /Messages\.ts$/));
  writeEvents();
  write(`${features}/allActivityPages.ts`, reexports(features, /\/activityPage\/\w+\.ts$/));
  write(`${demoFeatures}/features.ts`, demoFeatureList());
  write(`${demoPictures}/allPictures.ts`, pictureList());
}

function reexports(folder: string, pattern: RegExp): string {
  return filesOf(folder, pattern)
    .map((file) => `export * from './${file}';`)
    .join('\n');
}

/** The core can't import what stands above it: it gets the names of all events, and their data are added to its `EventData`. */
function writeEvents(): void {
  const lists = filesOf('src', /Events\.ts$/).flatMap((file) => {
    const [, list, members] =
      /^export interface (\w+Events) \{([\s\S]+?)^\}/m.exec(readFileSync(path.join(root, 'src', file), 'utf8')) ?? [];
    return list && members
      ? [{ file, list, names: [...members.matchAll(/^ {2}(\w+):/gm)].map(([, name]) => name) }]
      : [];
  });
  const names = lists.flatMap((each) => each.names);
  write(
    'src/core/constants/eventNames.ts',
    `export const eventNames = [\n${names.map((name) => `  '${name}',\n`).join('')}] as const;`,
  );
  write(
    `${features}/eventData.ts`,
    [
      ...lists.map(({ file, list }) => `import type { ${list} } from '../../${file}';`),
      '',
      "declare module '#core/EventData' {",
      `  interface EventData extends ${lists.map(({ list }) => list).join(', ')} {}`,
      '}',
    ].join('\n'),
  );
}

const byName = (a: string, b: string) => (path.basename(a) < path.basename(b) ? -1 : 1);

/** Every `export const mail = feature()…` of the demo world, in the order in which they greet players. */
function demoFeatureList(): string {
  const files = filesOf(demoFeatures, /\.ts$/).sort(byName);
  const found = files.flatMap((file) => {
    const text = readFileSync(path.join(root, demoFeatures, file), 'utf8');
    return [...text.matchAll(/^export const (\w+) = .*\bfeature\(/gm)].map(([, name]) => ({ name: name, file }));
  });
  return [
    "import type { Feature } from '../server/World.ts';",
    ...found.map(({ name, file }) => `import { ${name} } from './${file}';`),
    '',
    `export const features: readonly Feature[] = [${found.map(({ name }) => name).join(', ')}];`,
  ].join('\n');
}

/** What each file of pictures exports, by the file's name. */
function pictureList(): string {
  const files = filesOf(demoPictures, /\.ts$/).filter((file) => file !== 'allPictures.ts');
  return [
    "import type { Declarations } from '../catalogue.ts';",
    ...files.map((file, index) => `import p${index} from './${file}';`),
    '',
    'export const pictureFiles: Readonly<Record<string, Declarations>> = {',
    ...files.map((file, index) => `  '${file}': p${index},`),
    '};',
  ].join('\n');
}

function filesOf(folder: string, pattern: RegExp): string[] {
  const files = readdirSync(path.join(root, folder), { recursive: true, encoding: 'utf8' });
  return files
    .map((file) => file.replaceAll(path.sep, '/'))
    .filter((file) => pattern.test(`/${file}`) && !file.endsWith('.test.ts'))
    .sort();
}

function write(file: string, list: string): void {
  writeIfChanged(path.join(root, file), `// Made from the folders below by tools/generate/registries.ts.\n${list}\n`);
}
