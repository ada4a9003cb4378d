import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { root } from '../root.ts';

/** Changes when anything does that scripts are made from: sources in these folders, the tools, the packages, and more. */
export function sourcesDigest(folders: readonly string[], ...more: readonly (string | Buffer)[]): string {
  const hash = createHash('sha1');
  for (const folder of [...folders, 'tools']) {
    const files = readdirSync(path.join(root, folder), { recursive: true, encoding: 'utf8' }).sort();
    for (const file of files.filter((name) => /\.tsx?$/.test(name) && !name.includes('.test.'))) {
      hash.update(file).update(readFileSync(path.join(root, folder, file)));
    }
  }
  for (const content of [readFileSync(path.join(root, 'package-lock.json')), ...more]) hash.update(content);
  return hash.digest('hex');
}
