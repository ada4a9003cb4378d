/** Fails when a feature imports from a wing that stands after its own. */
import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

/** The wings of the features. Each imports only from those before it, and reaches the others by events and hooks. */
const wings = 'start items shop rewards heroes gear people campaign contests adventures legion wars events home'.split(
  ' ',
);
/** How many imports of each wing still run against that order. The numbers may only shrink. */
const left: Readonly<Record<string, number>> = {};

const folder = 'src/com/modules';
const found = new Map(wings.map((wing) => [wing, [] as string[]]));
for (const name of readdirSync(folder, { recursive: true, encoding: 'utf8' })) {
  const file = name.replaceAll(path.sep, '/');
  const [wing = ''] = file.split('/');
  if (!found.has(wing) || !/(?<!\.test)\.ts$/.test(file)) continue;
  for (const [, from = ''] of readFileSync(`${folder}/${file}`, 'utf8').matchAll(/(?:from|import\(?) ?'([^']+)'/g)) {
    const target = from.startsWith('.')
      ? path.posix.join(path.posix.dirname(file), from)
      : from.replace('#modules/', '');
    if (wings.indexOf(target.split('/')[0]!) > wings.indexOf(wing)) found.get(wing)!.push(`${file} imports ${target}`);
  }
}
const cure = 'Reach it by an event or a hook, or move what both need up: see the README, “The wings”.';
for (const [wing, imports] of found) {
  const allowed = left[wing] ?? 0;
  if (imports.length === allowed) continue;
  process.exitCode = 1;
  if (imports.length < allowed)
    console.error(`Fewer by now: write ${wing}: ${imports.length} into tools/checkWings.ts`);
  else {
    const rule = allowed
      ? `may have ${allowed} imports from later wings, and has ${imports.length}`
      : 'may import nothing from later wings';
    console.error(`${wing} ${rule}:\n  ${imports.join('\n  ')}\n${cure}`);
  }
}
