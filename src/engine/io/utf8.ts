/**
 * UTF-8 without the platform's encoder: mini-game hosts lack it, and for short texts this is the faster one.
 * What is no valid text becomes the replacement character, as browsers do it.
 */
const replacement = 0xfffd;
/** `apply` takes its arguments from the stack, so long texts are put together from pieces. */
const piece = 4096;

export function decodeUtf8(bytes: Uint8Array, start: number, end: number): string {
  let text = '';
  let units: number[] = [];
  let at = start;
  while (at < end) {
    const byte = bytes[at];
    if (byte < 0x80) {
      units.push(byte);
      at++;
    } else {
      at = decodeWide(bytes, at, end, units);
    }
    if (units.length >= piece) {
      text += String.fromCharCode.apply(null, units);
      units = [];
    }
  }
  return text + String.fromCharCode.apply(null, units);
}

/** Reads one character of two to four bytes and returns where the next one starts. */
function decodeWide(bytes: Uint8Array, start: number, end: number, units: number[]): number {
  const lead = bytes[start];
  const count = followersOf(lead);
  let code = lead & (0x3f >> count);
  let at = start + 1;
  for (let i = 0; i < count; i++, at++) {
    const byte = at < end ? bytes[at] : 0;
    const isFirst = i === 0;
    if (byte >> 6 !== 2 || (isFirst && !canFollow(lead, byte))) {
      units.push(replacement);
      return at;
    }
    code = (code << 6) | (byte & 0x3f);
  }
  if (count === 0) units.push(replacement);
  else if (code < 0x10000) units.push(code);
  else units.push(0xd7c0 + (code >> 10), 0xdc00 | (code & 0x3ff));
  return at;
}

/** How many bytes follow the first one of a character; none for a byte that can't begin one. */
function followersOf(lead: number): number {
  if (lead < 0xc2 || lead >= 0xf5) return 0;
  if (lead < 0xe0) return 1;
  return lead < 0xf0 ? 2 : 3;
}

/** Keeps out characters written longer than needed, halves of surrogate pairs and codes beyond Unicode. */
function canFollow(lead: number, byte: number): boolean {
  if (lead === 0xe0) return byte >= 0xa0;
  if (lead === 0xed) return byte < 0xa0;
  if (lead === 0xf0) return byte >= 0x90;
  if (lead === 0xf4) return byte < 0x90;
  return true;
}

/** Writes the text at `start` and returns where it ends. The target must have room: three bytes for each unit. */
export function encodeUtf8(text: string, bytes: Uint8Array, start: number): number {
  let at = start;
  for (let i = 0; i < text.length; i++) {
    let code = text.charCodeAt(i);
    if (code < 0x80) {
      bytes[at++] = code;
      continue;
    }
    if (code < 0x800) {
      bytes[at++] = 0xc0 | (code >> 6);
      bytes[at++] = 0x80 | (code & 0x3f);
      continue;
    }
    if (code >> 11 === 0x1b) {
      code = text.codePointAt(i)!;
      if (code < 0x10000) code = replacement;
      else i++;
    }
    if (code < 0x10000) {
      bytes[at++] = 0xe0 | (code >> 12);
    } else {
      bytes[at++] = 0xf0 | (code >> 18);
      bytes[at++] = 0x80 | ((code >> 12) & 0x3f);
    }
    bytes[at++] = 0x80 | ((code >> 6) & 0x3f);
    bytes[at++] = 0x80 | (code & 0x3f);
  }
  return at;
}
