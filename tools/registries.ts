/**
 * Writes the lists of what lies in the folders of the features: controllers, messages, and features of the demo world.
 * So a new feature brings files of its own and changes none that it shares with others.
 */
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';

const root = path.join(path.dirname(fileURLToPath(import.meta.url)), '..');

const features = 'src/com/modules';
const demoFeatures = 'demo/world';

export function writeRegistries(): void {
  write(`${features}/allControllers.ts`, reexports(features, /Controller\.ts$|\/MainUIManager\.ts$/));
  write(`${features}/messages.ts`, reexports(features, /Messages\.ts$/));
  write(`${demoFeatures}/features.ts`, demoFeatureList());
}

function reexports(folder: string, pattern: RegExp): string {
  return filesOf(folder, pattern)
    .map((file) => `export * from './${file}';`)
    .join('\n');
}

/** Every `export const mail = feature()…` of the demo world. */
function demoFeatureList(): string {
  const found = filesOf(demoFeatures, /\.ts$/).flatMap((file) => {
    const text = readFileSync(path.join(root, demoFeatures, file), 'utf8');
    return [...text.matchAll(/^export const (\w+) = .*\bfeature\(/gm)].map(([, name]) => ({ name: name!, file }));
  });
  return [
    "import type { Feature } from '../server/World.ts';",
    ...found.map(({ name, file }) => `import { ${name} } from './${file}';`),
    '',
    `export const features: readonly Feature[] = [${found.map(({ name }) => name).join(', ')}];`,
  ].join('\n');
}

function filesOf(folder: string, pattern: RegExp): string[] {
  const files = readdirSync(path.join(root, folder), { recursive: true, encoding: 'utf8' });
  return files
    .map((file) => file.replaceAll(path.sep, '/'))
    .filter((file) => pattern.test(`/${file}`) && !file.endsWith('.test.ts'))
    .sort();
}

/** Untouched files keep their time, so that the dev server reloads only what is new. */
function write(file: string, list: string): void {
  const place = path.join(root, file);
  const text = `// Made from the folders below by tools/registries.ts.\n${list}\n`;
  if (!existsSync(place) || readFileSync(place, 'utf8') !== text) writeFileSync(place, text);
}
