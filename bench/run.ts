/** Runs every `*.bench.ts` of this folder, or those whose names are given: `npm run bench nodes dialogs`. */
import { spawnSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

const folder = fileURLToPath(new URL('.', import.meta.url));
const wanted = process.argv.slice(2);

for (const file of readdirSync(folder)) {
  const [, name] = file.match(/^(\w+)\.bench\.ts$/) ?? [];
  if (!name || (wanted.length > 0 && !wanted.includes(name))) continue;
  console.info(`\n${name}`);
  const { status } = spawnSync(process.execPath, ['--import', 'tsx', `${folder}${file}`], { stdio: 'inherit' });
  if (status !== 0) process.exitCode = 1;
}
