/** What the line breaker and the measurer know about single characters. */

const zeroWidthJoiner = 0x200d;

/** Where the letter that begins at `start` ends: emoji and accented letters are made of several characters. */
export function letterEnd(text: string, start: number): number {
  let end = start + sizeAt(text, start);
  while (end < text.length) {
    const next = text.codePointAt(end)!;
    if (!joinsBefore(next)) break;
    end += next > 0xffff ? 2 : 1;
    if (next === zeroWidthJoiner && end < text.length) end += sizeAt(text, end);
  }
  return end;
}

function sizeAt(text: string, index: number): number {
  return text.codePointAt(index)! > 0xffff ? 2 : 1;
}

/** Accents, variants and skin tones belong to the letter before them. */
function joinsBefore(code: number): boolean {
  if (code < 0x300) return false;
  if (code <= 0x36f || code === zeroWidthJoiner) return true;
  return (code >= 0xfe00 && code <= 0xfe0f) || (code >= 0x1f3fb && code <= 0x1f3ff);
}

/** Chinese characters: all are equally wide. */
export function isIdeograph(code: number): boolean {
  return (code >= 0x4e00 && code <= 0x9fff) || (code >= 0x3400 && code <= 0x4dbf);
}

const codesOf = (characters: string) => new Set([...characters].map((character) => character.charCodeAt(0)));
const closing = codesOf('，。、！？；：）》〉」』】〕”’…—·％%,.!?;:)]}');
const opening = codesOf('（《〈「『【〔“‘([{');
const blank = 0x20;
const noBreakSpace = 0xa0;
/** As wide as a Chinese character: it parts the entries of a list. */
export const wideBlank = 0x3000;

/** May stick out of its line. */
export const isBlank = (code: number) => code === blank || code === wideBlank;

/** Whether a line may end between two neighbouring letters, given by their first characters. */
export function canBreakBetween(before: number, after: number): boolean {
  // A blank ends its line, however little room there is; the next word may begin a new one.
  if (isBlank(after)) return false;
  if (isBlank(before)) return true;
  if (closing.has(after) || opening.has(before)) return false;
  if (before === noBreakSpace || after === noBreakSpace) return false;
  return isWide(before) || isWide(after);
}

/** Letters that stand alone, unlike those of a Latin word. */
function isWide(code: number): boolean {
  return code >= 0x2e80 || (code >= 0x2190 && code < 0x2c00);
}
