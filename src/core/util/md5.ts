const shifts = [
  [7, 12, 17, 22],
  [5, 9, 14, 20],
  [4, 11, 16, 23],
  [6, 10, 15, 21],
] as const;

const sines = Array.from({ length: 64 }, (_, index) => Math.floor(Math.abs(Math.sin(index + 1)) * 2 ** 32));

/** The digest by which platforms sign requests and builds mark their scripts: 32 hexadecimal digits. */
export function md5(content: string | Uint8Array): string {
  const bytes = typeof content === 'string' ? new TextEncoder().encode(content) : content;
  const words = paddedWords(bytes);
  const state = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476];
  for (let block = 0; block < words.length; block += 16) mix(state, words, block);
  return state.map(hexOf).join('');
}

/** The content, a mark of its end and its length, in blocks of 16 words. */
function paddedWords(bytes: Uint8Array): Uint32Array {
  const words = new Uint32Array((((bytes.length + 8) >> 6) + 1) * 16);
  for (let i = 0; i <= bytes.length; i++) words[i >> 2]! |= (bytes[i] ?? 0x80) << ((i % 4) * 8);
  words[words.length - 2] = bytes.length * 8;
  words[words.length - 1] = Math.floor(bytes.length / 2 ** 29);
  return words;
}

function mix(state: number[], words: Uint32Array, block: number): void {
  let [a, b, c, d] = state as [number, number, number, number];
  for (let step = 0; step < 64; step++) {
    const round = step >> 4;
    const [chosen, word] = [
      () => [(b & c) | (~b & d), step],
      () => [(d & b) | (~d & c), 5 * step + 1],
      () => [b ^ c ^ d, 3 * step + 5],
      () => [c ^ (b | ~d), 7 * step],
    ][round]!() as [number, number];
    const sum = (a + chosen + sines[step]! + words[block + (word % 16)]!) | 0;
    const shift = shifts[round]![step % 4]!;
    [a, d, c, b] = [d, c, b, (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0];
  }
  [a, b, c, d].forEach((value, index) => {
    state[index] = (state[index]! + value) | 0;
  });
}

/** The lowest byte first. */
function hexOf(word: number): string {
  return [0, 8, 16, 24].map((shift) => ((word >>> shift) & 0xff).toString(16).padStart(2, '0')).join('');
}
