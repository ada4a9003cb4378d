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

type ClientFiles = Readonly<Record<string, Readonly<Record<string, object>>>>;

/** What the client's files export, by their paths. */
export const { client } = loadClient();

function loadClient(): { client: ClientFiles } {
  const exported = {} as { client: ClientFiles };
  const run = compileFunction(readFileSync(clientScript, 'utf8'), ['exports', 'require'], { filename: clientScript });
  run(exported, (name: string) => packages[name]);
  return exported;
}

/** The files whose paths match. Vitest would take some ms for each if they were imported one by one. */
export const clientFiles = (like: RegExp): ClientFiles =>
  Object.fromEntries(Object.entries(client).filter(([file]) => like.test(file)));
