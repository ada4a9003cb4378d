/** Fails when a feature imports from a wing that stands after its own. */
import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

/** The wings of the features, in the order of the README. */
const wings = 'start items shop rewards heroes gear people campaign contests adventures legion wars events home'.split(
  ' ',
);

const folder = 'src/com/modules';
const found: string[] = [];
for (const name of readdirSync(folder, { recursive: true, encoding: 'utf8' })) {
  const file = name.replaceAll(path.sep, '/');
  const wing = wings.indexOf(file.split('/')[0]!);
  if (wing < 0 || !/(?<!\.test)\.ts$/.test(file)) continue;
  for (const [, from = ''] of readFileSync(`${folder}/${file}`, 'utf8').matchAll(/(?:from|import\(?) ?'([^']+)'/g)) {
    const target = from.startsWith('.')
      ? path.posix.join(path.posix.dirname(file), from)
      : from.replace('#modules/', '');
    if (wings.indexOf(target.split('/')[0]!) > wing) found.push(`${file} imports ${target}`);
  }
}
if (found.length > 0) {
  process.exitCode = 1;
  console.error(`These import from a later wing:\n  ${found.join('\n  ')}`);
  console.error('Reach it by an event or a hook, or move what both need up: see the README, “The wings”.');
}
