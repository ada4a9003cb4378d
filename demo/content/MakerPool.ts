import { availableParallelism } from 'node:os';
import { Worker } from 'node:worker_threads';
import type { Files, Order } from './make.ts';

interface Job {
  order: Order;
  resolve(files: Files): void;
  reject(fault: Error): void;
}

/** Threads that make things side by side. They start with the first orders and wait for more. */
export class MakerPool {
  private readonly waiting: Job[] = [];
  private readonly idle: Worker[] = [];
  private readonly busy = new Map<Worker, Job>();

  constructor(private readonly size = Math.min(8, availableParallelism())) {}

  make(order: Order, urgent = false): Promise<Files> {
    return new Promise((resolve, reject) => {
      const job = { order, resolve, reject };
      if (urgent) this.waiting.unshift(job);
      else this.waiting.push(job);
      this.next();
    });
  }

  async close(): Promise<void> {
    await Promise.all([...this.idle, ...this.busy.keys()].map((worker) => worker.terminate()));
  }

  private next(): void {
    while (this.waiting.length > 0) {
      const worker = this.idle.pop() ?? (this.busy.size < this.size ? this.start() : undefined);
      if (!worker) return;
      const job = this.waiting.shift()!;
      this.busy.set(worker, job);
      worker.ref();
      worker.postMessage(job.order);
    }
  }

  private start(): Worker {
    const worker = new Worker(new URL('./makerThread.mjs', import.meta.url));
    worker.on('message', ({ files, fault }: { files: Files; fault?: string }) => {
      const job = this.release(worker);
      this.idle.push(worker);
      if (fault) job?.reject(new Error(fault));
      else job?.resolve(files);
      this.next();
    });
    worker.on('error', (fault) => {
      this.release(worker)?.reject(fault);
      this.next();
    });
    return worker;
  }

  private release(worker: Worker): Job | undefined {
    const job = this.busy.get(worker);
    this.busy.delete(worker);
    worker.unref();
    return job;
  }
}
