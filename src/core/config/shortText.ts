import { decodeUtf8 } from '#engine/io/utf8';

const fromCode = String.fromCharCode;
/** What is longer is rare, and read the general way. */
const longestBytes = 256;
const codes = new Uint16Array(longestBytes);
/** A list for each length, used again and again: the texts alone keep the garbage collector busy. */
const lists = Array.from({ length: longestBytes + 1 }, (_, length) => new Array<number>(length).fill(0));

/**
 * Reads a UTF-8 text as most cells hold it: a few letters or Chinese characters. The pack holds millions of them, and
 * read the general way they would take a quarter longer.
 */
export function readShortText(bytes: Uint8Array, start: number, end: number): string {
  if (end - start > longestBytes) return decodeUtf8(bytes, start, end);
  let count = 0;
  for (let at = start; at < end; ) {
    const byte = bytes[at];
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
      codes[count++] = ((byte & 0xf) << 12) | ((bytes[at + 1] & 0x3f) << 6) | (bytes[at + 2] & 0x3f);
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

/** Makes the text in one piece: what is put together from several leaves more behind. */
function textOf(count: number): string {
  const list = lists[count];
  for (let i = 0; i < count; i++) list[i] = codes[i];
  return fromCode.apply(null, list);
}
