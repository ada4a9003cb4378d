import { readFileSync } from 'node:fs';
import { compileFunction } from 'node:vm';
import * as pako from 'pako';
import * as three from 'three';
import * as loaders from 'three/addons/loaders/GLTFLoader.js';
import * as skeletons from 'three/addons/utils/SkeletonUtils.js';
import { clientScript } from '../../tools/root.ts';

const packages: Readonly<Record<string, object>> = {
  pako,
  three,
  'three/addons/loaders/GLTFLoader.js': loaders,
  'three/addons/utils/SkeletonUtils.js': skeletons,
};

type ClientFiles = Readonly<Record<string, () => Promise<object>>>;

/** The client's files, each of which runs when it is first asked for. */
export const { client } = loadClient();

function loadClient(): { client: ClientFiles } {
  const exported = {} as { client: ClientFiles };
  const run = compileFunction(readFileSync(clientScript, 'utf8'), ['exports', 'require'], { filename: clientScript });
  run(exported, (name: string) => packages[name]);
  return exported;
}

/** The files whose paths match, by their paths. Vitest would take some ms for each if they were imported one by one. */
export async function clientFiles(like: RegExp): Promise<Readonly<Record<string, Record<string, object>>>> {
  const found = Object.entries(client).filter(([file]) => like.test(file));
  return Object.fromEntries(
    await Promise.all(found.map(async ([file, load]) => [file, (await load()) as Record<string, object>])),
  );
}
