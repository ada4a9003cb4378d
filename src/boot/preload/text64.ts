import { ByteBuffer } from '#engine/io/ByteBuffer';

const digits = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';

/** Decodes a text that travels as Base64; mini-game hosts can't do it by themselves. Fails on anything else. */
export function decodeText64(text: string): string {
  const buffer = new ByteBuffer();
  let bits = 0;
  let bitCount = 0;
  for (const digit of text.replace(/\s|=+\s*$/g, '')) {
    const value = digits.indexOf(digit);
    if (value < 0) throw new Error(`"${digit}" is no Base64`);
    bits = ((bits << 6) | value) & 0xffff;
    bitCount += 6;
    if (bitCount < 8) continue;
    bitCount -= 8;
    buffer.writeUint8((bits >> bitCount) & 0xff);
  }
  const { length } = buffer;
  buffer.pos = 0;
  return buffer.readUTFBytes(length);
}
