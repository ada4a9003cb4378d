/** Fails when a view or a dialog of the client has a field initialiser that comes too late: see `lateFields`. */
import { readdirSync, readFileSync } from 'node:fs';
import { lateFields } from './lateFields.ts';

const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) => /(?<!\.test)\.ts$/.test(file));
const found = lateFields(new Map(files.map((file) => [`src/${file}`, readFileSync(`src/${file}`, 'utf8')])));
for (const { file, line, text } of found) {
  console.error(`${file}:${line} would wipe out what the screen's hooks stored; initData is the place for it: ${text}`);
}
process.exitCode = found.length > 0 ? 1 : 0;
