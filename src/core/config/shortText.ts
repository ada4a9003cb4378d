import { decodeUtf8 } from '#engine/io/utf8';

const fromCode = String.fromCharCode;
const codes = new Uint16Array(0x10000);

/**
 * Reads a UTF-8 text as most cells hold it: a few letters or Chinese characters. Eight characters at once make it twice
 * as fast as the general way, and the pack holds millions of them.
 */
export function readShortText(bytes: Uint8Array, start: number, end: number): string {
  let count = 0;
  for (let at = start; at < end; ) {
    const byte = bytes[at]!;
    if (byte < 0x80) {
      codes[count++] = byte;
      at++;
    } else if (
      byte >= 0xe1 &&
      byte <= 0xec &&
      isFollowing(bytes[at + 1]) &&
      isFollowing(bytes[at + 2]) &&
      at + 2 < end
    ) {
      codes[count++] = ((byte & 0xf) << 12) | ((bytes[at + 1]! & 0x3f) << 6) | (bytes[at + 2]! & 0x3f);
      at += 3;
    } else {
      return decodeUtf8(bytes, start, end);
    }
  }
  return textOf(count);
}

function isFollowing(byte: number | undefined): boolean {
  return (byte! & 0xc0) === 0x80;
}

function textOf(count: number): string {
  const c = codes;
  let text = '';
  let i = 0;
  for (; i + 8 <= count; i += 8) {
    text += fromCode(c[i]!, c[i + 1]!, c[i + 2]!, c[i + 3]!, c[i + 4]!, c[i + 5]!, c[i + 6]!, c[i + 7]!);
  }
  if (i + 4 <= count) {
    text += fromCode(c[i]!, c[i + 1]!, c[i + 2]!, c[i + 3]!);
    i += 4;
  }
  for (; i < count; i++) text += fromCode(c[i]!);
  return text;
}
