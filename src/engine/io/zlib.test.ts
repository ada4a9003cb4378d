/*
 * Unpacks what Node's zlib and the module itself packed, then feeds in streams that are too long,
 * cut or broken, for both the direct and the asynchronous way.
 */
import { deflateSync } from 'node:zlib';
import { expect, test } from 'vitest';
import { deflate, inflate, inflateAside } from './zlib.ts';

test('reads what others packed and stops at broken or endless streams', () => {
  const text = new Uint8Array(5000).fill(7);
  const packed = new Uint8Array(deflateSync(text));

  expect(inflate(packed)).toEqual(text);
  expect(inflate(deflate(text), text.length)).toEqual(text);
  // The limit is inclusive: 5000 bytes pass with a limit of 5000 above, and one less throws.
  expect(() => inflate(packed, text.length - 1)).toThrow('unpacks to more than 4999');
  expect(() => inflate(packed.subarray(0, packed.length - 8))).toThrow('zlib');
  expect(() => inflate(new Uint8Array([1, 2, 3]))).toThrow('zlib');
  expect(() => inflate(new Uint8Array(0))).toThrow('zlib');
});

test('beside the game: the same, whether the host can or not', async () => {
  const text = new Uint8Array(5000).fill(7);
  const { DecompressionStream: hostsOwn } = globalThis;
  for (const able of [hostsOwn, undefined]) {
    // `inflateAside` looks this global up at each call, so `undefined` sends it to `inflate`.
    Object.assign(globalThis, { DecompressionStream: able });
    expect(await inflateAside(deflate(text))).toEqual(text);
    await expect(inflateAside(deflate(text).slice(0, 8))).rejects.toThrow();
  }
  Object.assign(globalThis, { DecompressionStream: hostsOwn });
});
