import { type ChildProcess, fork } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';
import type { Answer, Job, Made, ready } from './maker.ts';

interface OpenJob extends Job {
  isAwaited(): boolean;
  resolve(made: Made): void;
  reject(fault: Error): void;
}

/** A maker without work ends after this time, as it holds much of what it has drawn in memory. */
const patienceMs = 60_000;

const makerFile = fileURLToPath(new URL('./maker.ts', import.meta.url));

/**
 * Processes that make things side by side. They start with the first jobs, wait a while for more, and end with this one
 * at the latest.
 * Processes and not threads: the library that draws can end the one that it runs in.
 */
export class MakerPool {
  private readonly waiting: OpenJob[] = [];
  private readonly idle: ChildProcess[] = [];
  private readonly patience = new Map<ChildProcess, NodeJS.Timeout>();
  /** Those that are still starting have no job yet. */
  private readonly busy = new Map<ChildProcess, OpenJob | null>();
  private size: number;

  constructor(size = Math.min(8, availableParallelism())) {
    this.size = size;
  }

  /**
   * Resolves when the files are in their folder. Jobs for which somebody waits come before all others, also if he has begun
   * to wait only after they were given.
   */
  make(job: Job, isAwaited = () => false): Promise<Made> {
    return new Promise((resolve, reject) => {
      this.waiting.push({ ...job, isAwaited, resolve, reject });
      this.next();
    });
  }

  /** Ends all makers. Promises of unfinished jobs stay open. */
  close(): void {
    this.size = 0;
    this.waiting.length = 0;
    for (const maker of [...this.idle.splice(0), ...this.busy.keys()]) maker.kill();
    this.busy.clear();
  }

  private next(): void {
    while (this.waiting.length > 0 && this.idle.length > 0) this.give(this.idle.pop()!, this.mostWanted());
    // A new maker needs seconds before it can begin. Until then its job stays open to whoever has done with his.
    const starting = [...this.busy.values()].filter((job) => !job).length;
    for (let makers = starting; makers < this.waiting.length && this.busy.size < this.size; makers++) this.start();
  }

  private mostWanted(): OpenJob {
    const place = this.waiting.findIndex((job) => job.isAwaited());
    return this.waiting.splice(Math.max(0, place), 1)[0];
  }

  private give(maker: ChildProcess, job: OpenJob): void {
    clearTimeout(this.patience.get(maker));
    const { order, folder } = job;
    this.busy.set(maker, job);
    hold(maker, true);
    maker.send({ order, folder });
  }

  private start(): void {
    const maker = fork(makerFile, { execArgv: ['--import', 'tsx'] });
    this.busy.set(maker, null);
    maker.on('message', (answer: Answer | typeof ready) => {
      this.rest(maker);
      this.finish(maker, answer);
    });
    // The maker may have ended just before it was given the job.
    maker.on('error', ({ message }) => this.finish(maker, { fault: message }));
    maker.on('exit', (code) => {
      clearTimeout(this.patience.get(maker));
      this.patience.delete(maker);
      const index = this.idle.indexOf(maker);
      if (index >= 0) this.idle.splice(index, 1);
      this.finish(maker, { fault: `the maker has ended with ${code}` });
    });
  }

  private rest(maker: ChildProcess): void {
    this.idle.push(maker);
    const leave = () => {
      this.idle.splice(this.idle.indexOf(maker), 1);
      maker.kill();
    };
    this.patience.set(maker, setTimeout(leave, patienceMs).unref());
  }

  private finish(maker: ChildProcess, answer: Answer | typeof ready): void {
    const job = this.busy.get(maker);
    this.busy.delete(maker);
    hold(maker, false);
    if (answer !== 'ready') {
      // Where makers can't even start, the jobs fail: others would start for them without end.
      const costs = job === null ? this.waiting.shift() : job;
      if ('fault' in answer) costs?.reject(new Error(`${costs.order.kind} ${costs.order.name}: ${answer.fault}`));
      else costs?.resolve(answer);
    }
    this.next();
  }
}

/** Lets a maker keep this process alive while it works, but not while it waits. */
function hold(maker: ChildProcess, busy: boolean): void {
  if (busy) {
    maker.ref();
    maker.channel?.ref();
  } else {
    maker.unref();
    maker.channel?.unref();
  }
}
