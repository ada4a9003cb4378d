import { existsSync, mkdtempSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { constants, setPriority } from 'node:os';
import path from 'node:path';
import type { Files } from './files.ts';
import { withForms } from './forms.ts';
import { type Order, recipeOf, version } from './make.ts';

/** A message to a maker process. */
export interface Job {
  order: Order;
  /** The folder in which the maker puts a folder with the files. */
  folder: string;
}

export interface Made {
  /** The name of the new folder. */
  id: string;
  /** The version of the code that has drawn the files. It may be newer than that of the asking process. */
  version: string;
}

export type Answer = Made | { fault: string };

/** The first message of a maker, which can take jobs from then on. */
export const ready = 'ready';

// The game and its tools come first on a busy machine.
setPriority(constants.priority.PRIORITY_BELOW_NORMAL);

process.on('disconnect', () => process.exit());

process.on('message', async (job: Job) => {
  const answer = await answerTo(job);
  if (process.connected) process.send!(answer);
});

if (process.connected) process.send!(ready);

async function answerTo({ order, folder }: Job): Promise<Answer> {
  try {
    const { id, make } = recipeOf(order);
    const place = path.join(folder, id);
    if (!existsSync(place)) keep(place, await withForms(await make()));
    return { id, version };
  } catch (fault) {
    return { fault: String((fault as Error).stack) };
  }
}

/** Writes the files into a temporary folder and renames it, so that nobody ever finds half of them. */
function keep(place: string, files: Files): void {
  const draft = mkdtempSync(`${place}.`);
  for (const [name, body] of Object.entries(files)) writeFileSync(path.join(draft, name), body);
  try {
    renameSync(draft, place);
  } catch {
    rmSync(draft, { recursive: true }); // another process was faster
  }
}
