/*
 * Checks the buffer's one position and its growth, both byte orders, and its UTF-8 code, which is
 * compared with the platform's own encoder and decoder on random input.
 */
import { expect, test } from 'vitest';
import { ByteBuffer } from './ByteBuffer.ts';

test('writing in the middle keeps the length, and growing keeps the content', () => {
  const buffer = new ByteBuffer();
  buffer.writeUint32(0);
  for (let i = 0; i < 1000; i++) buffer.writeInt32(i);
  buffer.pos = 0;
  // Fills in the length left open at the start: 4 + 1000 * 4 = 4004 bytes, less the 4 of the
  // number itself. The position is then 4, where the first number lies.
  buffer.writeUint32(buffer.length - 4);

  expect(buffer.length).toBe(4004);
  expect([buffer.readInt32(), buffer.readInt32()]).toEqual([0, 1]);
  buffer.pos = 0;
  expect(buffer.readUint32()).toBe(4000);
  buffer.pos = 4000;
  expect(buffer.readInt32()).toBe(999);
  expect(() => buffer.readByte()).toThrow('1 bytes wanted, 0 left');
});

test('both byte orders', () => {
  const buffer = new ByteBuffer(new Uint8Array([1, 2, 3, 4]));
  expect(buffer.readInt32()).toBe(0x01020304);
  buffer.pos = 0;
  buffer.littleEndian = true;
  expect([buffer.readUint16(), buffer.readInt16()]).toEqual([0x0201, 0x0403]);
});

test('texts are read and written as the platform does it, broken ones too', () => {
  const platform = { encoder: new TextEncoder(), decoder: new TextDecoder('utf-8', { ignoreBOM: true }) };
  let seed = 1;
  const random = (below: number) => {
    // The same seed gives the same runs each time, so a failure can be repeated. The product stays
    // below 2 ** 53 and is therefore exact.
    seed = (seed * 48271) % 0x7fffffff;
    return seed % below;
  };
  // Bytes and units at which the encoding changes its form, so that random runs meet every border.
  const bytes = [
    0, 0x41, 0x7f, 0x80, 0x8f, 0x90, 0x9f, 0xa0, 0xbf, 0xc0, 0xc2, 0xe0, 0xe6, 0xed, 0xef, 0xf0, 0xf4, 0xf5,
  ];
  const units = [0x41, 0x7f, 0x80, 0x7ff, 0x800, 0x63d0, 0xd7ff, 0xd800, 0xdbff, 0xdc00, 0xdfff, 0xe000, 0xffff];

  for (let run = 0; run < 5000; run++) {
    const raw = Uint8Array.from({ length: random(9) }, () => bytes[random(bytes.length)]);
    expect(new ByteBuffer(raw).readUTFBytes(raw.length)).toBe(platform.decoder.decode(raw));

    // Lengths run from 0 to 8, and surrogates often stand alone; the platform encodes such a one
    // as U+FFFD.
    const text = String.fromCharCode(...Array.from({ length: random(9) }, () => units[random(units.length)]));
    const buffer = new ByteBuffer();
    buffer.writeUTFBytes(text);
    expect(buffer.toBytes()).toEqual(platform.encoder.encode(text));
  }
  // 20,000 characters of three bytes each, far beyond the random runs.
  const long = '我军'.repeat(10_000);
  expect(new ByteBuffer(platform.encoder.encode(long)).readUTFBytes(60_000)).toBe(long);
});
