import { createHash } from 'node:crypto';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import type { Rolldown } from 'vite';
import type { ScenePack } from '#engine/scene/description';
import { packFile } from '../generate/scenes.ts';
import { isOfEngine, runBuild } from './runBuild.ts';

/** A script below the script folder. */
export interface Built {
  file: string;
  body: Buffer;
}

/** The address carries the digest: the shell runs nothing else than what was built. */
export const stamped = ({ file, body }: Built) => `${file}?v=${createHash('md5').update(body).digest('hex')}`;

const mainFile = 'bundle.ss.js';

/**
 * Builds the main script and those that come late: whatever is only reached by `import()` has one of its own, and brings
 * the scenes of its screens along. The others stand in the pack that the client begins with.
 */
export async function buildMainScript(folder: string): Promise<{ main: Built; late: Built[] }> {
  const chunks = await bundle();
  const pack: ScenePack = JSON.parse(readFileSync(packFile, 'utf8'));
  const late = chunks.filter(({ isEntry }) => !isEntry).map((chunk) => lateScript(chunk, takeScenes(pack, chunk)));
  const addresses = new Map(late.map((script) => [path.basename(script.file), stamped(script)]));
  const needs = chunks
    .filter(({ isDynamicEntry }) => isDynamicEntry)
    .map(({ fileName }) => [fileName, scriptsFor(fileName, chunks).map((file) => addresses.get(file)!)]);
  const main = await mainScript(chunks.find(({ isEntry }) => isEntry)!, Object.fromEntries(needs));
  for (const { file, body } of [main, ...late]) write(path.join(folder, file), body);
  write(path.join(folder, 'res/ui.json'), JSON.stringify(pack));
  return { main, late };
}

function write(file: string, content: string | Buffer): void {
  mkdirSync(path.dirname(file), { recursive: true });
  writeFileSync(file, content);
}

async function bundle(): Promise<Rolldown.OutputChunk[]> {
  const { output } = (await runBuild('src/client.ts', {
    write: false,
    rolldownOptions: {
      external: isOfEngine,
      output: { format: 'cjs', entryFileNames: mainFile, chunkFileNames: nameOfLate },
    },
  })) as Rolldown.RolldownOutput;
  return output.filter((part) => part.type === 'chunk');
}

/** Named after the feature whose dialogs it has. */
function nameOfLate({ facadeModuleId }: Rolldown.PreRenderedChunk): string {
  const feature = /modules\/\w+\/(\w+)\//.exec(facadeModuleId ?? '')?.[1];
  return `${feature ?? '[name]'}.ss.js`;
}

/** Takes the scenes of the screens that a script holds out of the pack. */
function takeScenes(pack: ScenePack, { moduleIds }: Rolldown.OutputChunk): ScenePack {
  const names = moduleIds.flatMap((id) => /src\/com\/ui\/(res\/\w+\/\w+)UI\.ts$/.exec(id)?.[1] ?? []);
  const taken = names.map((name) => [name, pack[name]]);
  for (const name of names) delete pack[name];
  return Object.fromEntries(taken);
}

function lateScript({ fileName, code }: Rolldown.OutputChunk, scenes: ScenePack): Built {
  const install = `require("#engine/scene/buildScene").scenes.install(${JSON.stringify(scenes)});`;
  return { file: `js/${fileName}`, body: asModule(fileName, install + code) };
}

/** Everything that a late script needs beside the main one, in the order in which it can run; itself in the end. */
function scriptsFor(file: string, chunks: Rolldown.OutputChunk[]): string[] {
  const chunk = chunks.find(({ fileName, isEntry }) => fileName === file && !isEntry);
  return chunk ? [...new Set([...chunk.imports.flatMap((needed) => scriptsFor(needed, chunks)), file])] : [];
}

async function mainScript({ code }: Rolldown.OutputChunk, needs: Record<string, string[]>): Promise<Built> {
  const modules = await runBuild(
    'src/boot/scripts/modules.ts',
    { write: false },
    { lateScripts: JSON.stringify(needs) },
  );
  const start = (modules as Rolldown.RolldownOutput).output[0].code;
  const run = `runScript(${JSON.stringify(mainFile)});`;
  return {
    file: `js/${mainFile}`,
    body: Buffer.concat([Buffer.from(start), asModule(mainFile, code), Buffer.from(run)]),
  };
}

function asModule(file: string, code: string): Buffer {
  return Buffer.from(`addScript(${JSON.stringify(file)},(require,exports)=>{"use strict";${code}\n});\n`);
}
