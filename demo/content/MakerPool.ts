import { type ChildProcess, fork } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';
import type { Answer, Job, Made } from './maker.ts';

interface OpenJob extends Job {
  resolve(made: Made): void;
  reject(fault: Error): void;
}

/** Makers remember much of what they have drawn. Whoever has had nothing to do for so long gives that back. */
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
  private readonly busy = new Map<ChildProcess, OpenJob>();
  private size: number;

  constructor(size = Math.min(8, availableParallelism())) {
    this.size = size;
  }

  /** Resolves when the files lie in their folder; urgent jobs go before what is waiting. */
  make(job: Job, urgent = false): Promise<Made> {
    return new Promise((resolve, reject) => {
      const open = { ...job, resolve, reject };
      if (urgent) this.waiting.unshift(open);
      else this.waiting.push(open);
      this.next();
    });
  }

  /** What was still to be made has no one who waits for it any more: it neither comes nor fails. */
  close(): void {
    this.size = 0;
    this.waiting.length = 0;
    for (const maker of [...this.idle.splice(0), ...this.busy.keys()]) maker.kill();
    this.busy.clear();
  }

  private next(): void {
    while (this.waiting.length > 0) {
      const maker = this.idle.pop() ?? (this.busy.size < this.size ? this.start() : undefined);
      if (!maker) return;
      clearTimeout(this.patience.get(maker));
      const { order, folder, ...open } = this.waiting.shift()!;
      this.busy.set(maker, { order, folder, ...open });
      hold(maker, true);
      maker.send({ order, folder });
    }
  }

  private start(): ChildProcess {
    const maker = fork(makerFile, { execArgv: ['--import', 'tsx'] });
    maker.on('message', (answer: Answer) => {
      this.rest(maker);
      this.finish(maker, answer);
    });
    // It may have ended a moment before it was given something to do.
    maker.on('error', ({ message }) => this.finish(maker, { fault: message }));
    maker.on('exit', (code) => {
      clearTimeout(this.patience.get(maker));
      this.patience.delete(maker);
      const index = this.idle.indexOf(maker);
      if (index >= 0) this.idle.splice(index, 1);
      this.finish(maker, { fault: `the maker has ended with ${code}` });
    });
    return maker;
  }

  private rest(maker: ChildProcess): void {
    this.idle.push(maker);
    const leave = () => {
      this.idle.splice(this.idle.indexOf(maker), 1);
      maker.kill();
    };
    this.patience.set(maker, setTimeout(leave, patienceMs).unref());
  }

  private finish(maker: ChildProcess, answer: Answer): void {
    const job = this.busy.get(maker);
    this.busy.delete(maker);
    hold(maker, false);
    if ('fault' in answer) job?.reject(new Error(`${job.order.kind} ${job.order.name}: ${answer.fault}`));
    else job?.resolve(answer);
    this.next();
  }
}

/** A maker that waits doesn't keep this process alive. */
function hold(maker: ChildProcess, busy: boolean): void {
  if (busy) {
    maker.ref();
    maker.channel?.ref();
  } else {
    maker.unref();
    maker.channel?.unref();
  }
}
