import type { ChildProcess } from 'node:child_process';
import { expect, onTestFinished, test } from 'vitest';
import { MakerPool } from './MakerPool.ts';
import type { Job } from './maker.ts';

/** This process does nothing meanwhile, and hears of nothing. */
const holdStill = (ms: number) => Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, ms);

test('a maker that was killed while it rested costs one job, not the whole server', async () => {
  const pool = new MakerPool(1);
  onTestFinished(() => pool.close());
  // Any answer will do: nobody can draw this.
  const work = () => pool.make({ order: { kind: 'dream', name: 'nothing' }, folder: '' } as unknown as Job);
  await expect(work()).rejects.toThrow('recipes');
  const { idle } = pool as unknown as { idle: ChildProcess[] };
  idle[0].kill('SIGKILL');
  holdStill(300);
  await expect(work()).rejects.toThrow(/EPIPE|closed|ended/);
  await expect(work()).rejects.toThrow('recipes');
});
