/** How far each step turns its sum: four rounds of sixteen steps, each with four turns that repeat. */
const turns = [
  [7, 12, 17, 22],
  [5, 9, 14, 20],
  [4, 11, 16, 23],
  [6, 10, 15, 21],
].flatMap((round) => [...round, ...round, ...round, ...round]);

const sines = Array.from({ length: 64 }, (_, index) => Math.floor(Math.abs(Math.sin(index + 1)) * 2 ** 32) | 0);

/** The digest by which builds mark their scripts and platforms sign requests: 32 hexadecimal digits. */
export function md5(bytes: Uint8Array): string {
  const words = paddedWords(bytes);
  const state = new Int32Array([0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476]);
  for (let block = 0; block < words.length; block += 16) mix(state, words, block);
  return [...new Uint8Array(state.buffer)].map((byte) => byte.toString(16).padStart(2, '0')).join('');
}

/** The digest of a text whose characters count as one byte each; a face such as 😀 has two of them. */
export function hexMD5(text: string): string {
  return md5(Uint8Array.from({ length: text.length }, (_, place) => text.charCodeAt(place)));
}

/** The content, a mark of its end and its length, in blocks of 16 words. */
function paddedWords(bytes: Uint8Array): Int32Array {
  const words = new Int32Array((((bytes.length + 8) >> 6) + 1) * 16);
  const padded = new Uint8Array(words.buffer);
  padded.set(bytes);
  padded[bytes.length] = 0x80;
  words[words.length - 2] = bytes.length * 8;
  words[words.length - 1] = Math.floor(bytes.length / 2 ** 29);
  return words;
}

/** Runs for megabytes of scripts at start-up, so it makes nothing on its way. */
function mix(state: Int32Array, words: Int32Array, block: number): void {
  let a = state[0];
  let b = state[1];
  let c = state[2];
  let d = state[3];
  for (let step = 0; step < 64; step++) {
    let chosen: number;
    let word: number;
    if (step < 16) {
      chosen = (b & c) | (~b & d);
      word = step;
    } else if (step < 32) {
      chosen = (d & b) | (~d & c);
      word = 5 * step + 1;
    } else if (step < 48) {
      chosen = b ^ c ^ d;
      word = 3 * step + 5;
    } else {
      chosen = c ^ (b | ~d);
      word = 7 * step;
    }
    const sum = (a + chosen + sines[step] + words[block + (word & 15)]) | 0;
    const turn = turns[step];
    a = d;
    d = c;
    c = b;
    b = (b + ((sum << turn) | (sum >>> (32 - turn)))) | 0;
  }
  state[0] += a;
  state[1] += b;
  state[2] += c;
  state[3] += d;
}
