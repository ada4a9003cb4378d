import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { root } from '../../tools/root.ts';

/** The texts of a folder's files, by their paths: of all scripts but tests, or of those with another ending. */
export function sourceTexts(folder: string, ending = /(?<!\.test)\.ts$/): Readonly<Record<string, string>> {
  const files = readdirSync(path.join(root, folder), { recursive: true, encoding: 'utf8' });
  const sources = files.filter((file) => ending.test(file));
  return Object.fromEntries(
    sources.map((file) => [
      `/${folder}/${file.replaceAll(path.sep, '/')}`,
      readFileSync(path.join(root, folder, file), 'utf8'),
    ]),
  );
}
