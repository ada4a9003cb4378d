/** Characters that markup writes by name: these are known everywhere. */
export const namedCharacters: ReadonlyMap<string, string> = new Map([
  ['lt', '<'],
  ['gt', '>'],
  ['amp', '&'],
  ['quot', '"'],
  ['apos', "'"],
]);
const lastCharacter = 0x10ffff;

/** Puts the characters in that markup writes by name or number: "&lt;", "&#39;". Anything else stays as it is. */
export function decodeEntities(text: string, names = namedCharacters): string {
  if (!text.includes('&')) return text;
  return text.replace(/&(?:#(\d+)|#x([\da-f]+)|(\w+));/gi, (whole, decimal, hexadecimal, name) => {
    if (name) return names.get(name.toLowerCase()) ?? whole;
    const code = decimal ? Number(decimal) : Number.parseInt(hexadecimal, 16);
    return code <= lastCharacter ? String.fromCodePoint(code) : whole;
  });
}
