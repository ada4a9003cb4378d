import { existsSync, readFileSync, writeFileSync } from 'node:fs';

/** Untouched files keep their time, so that the dev server reloads only what is new. */
export function writeIfChanged(file: string, text: string): void {
  if (!existsSync(file) || readFileSync(file, 'utf8') !== text) writeFileSync(file, text);
}
