import { mkdirSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { type Files, make, type Order } from './make.ts';

/** What the store asks of a maker. */
export interface Job {
  order: Order;
  /** Where the files shall lie. */
  folder: string;
}

export interface Answer {
  fault?: string;
}

process.on('disconnect', () => process.exit());

process.on('message', ({ order, folder }: Job) => {
  const answer: Answer = {};
  try {
    keep(folder, make(order));
  } catch (fault) {
    answer.fault = String((fault as Error).stack);
  }
  if (process.connected) process.send!(answer);
});

/** Writes the files beside their place and moves them there, so that nobody ever sees half of them. */
function keep(folder: string, files: Files): void {
  const draft = `${folder}.${process.pid}`;
  mkdirSync(draft, { recursive: true });
  for (const [name, body] of Object.entries(files)) writeFileSync(path.join(draft, name), body);
  try {
    renameSync(draft, folder);
  } catch {
    rmSync(draft, { recursive: true }); // another process was faster
  }
}
