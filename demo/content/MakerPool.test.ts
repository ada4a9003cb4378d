import type { ChildProcess } from 'node:child_process';
import { expect, onTestFinished, test } from 'vitest';
import { MakerPool } from './MakerPool.ts';
import type { Job } from './maker.ts';

/** Blocks this process, which hears of no events meanwhile. */
const holdStill = (ms: number) => Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, ms);

// Any answer will do, so the tests ask for something that can't be drawn.
const dream = { order: { kind: 'dream', name: 'nothing' }, folder: '' } as unknown as Job;

test('what is asked for while a new maker starts is made by whoever is free first', async () => {
  const pool = new MakerPool(2);
  onTestFinished(() => pool.close());
  await expect(pool.make(dream)).rejects.toThrow('recipes');
  const results = await Promise.allSettled([pool.make(dream), pool.make(dream)]);
  expect(results.map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  const { busy } = pool as unknown as { busy: Map<ChildProcess, Job | null> };
  expect([...busy.values()], 'the second maker is still starting').toEqual([null]);
});

test('what somebody begins to wait for is made before all that only lies in the queue', async () => {
  const pool = new MakerPool(1);
  onTestFinished(() => pool.close());
  const made: string[] = [];
  let awaited = '';
  const jobs = ['first', 'second', 'third'].map((name) =>
    pool
      .make({ order: { kind: 'dream', name } as unknown as Job['order'], folder: '' }, () => name === awaited)
      .catch(() => made.push(name)),
  );
  awaited = 'third';
  await Promise.all(jobs);
  expect(made).toEqual(['third', 'first', 'second']);
});

test('a maker that was killed while it rested costs one job, not the whole server', async () => {
  const pool = new MakerPool(1);
  onTestFinished(() => pool.close());
  const work = () => pool.make(dream);
  await expect(work()).rejects.toThrow('recipes');
  const { idle } = pool as unknown as { idle: ChildProcess[] };
  idle[0].kill('SIGKILL');
  holdStill(300);
  await expect(work()).rejects.toThrow(/EPIPE|closed|ended/);
  await expect(work()).rejects.toThrow('recipes');
});
