import type { IncomingHttpHeaders } from 'node:http';
import sharp from 'sharp';
import { createMp3Encoder } from 'wasm-media-encoders';
import { packedForms, smallest } from '../../tools/packedForms.ts';
import type { Files } from './files.ts';

/** Sounds larger than this are music, and become MP3s. Short noises stay as they are: MP3s would begin too late. */
const longestNoise = 1_000_000;
/** For two channels, in kbit/s. */
const musicBitrate = 112;

/**
 * Further forms of a file, the best first. Each is kept under an additional ending, and sent to hosts whose request
 * headers name it.
 */
const readers = [
  { ending: '.webp', header: 'accept', word: /image\/webp/ },
  { ending: '.br', header: 'accept-encoding', word: /\bbr\b/, encoding: 'br' },
  { ending: '.gz', header: 'accept-encoding', word: /\bgzip\b/, encoding: 'gzip' },
] as const;

export interface Form {
  body: Uint8Array;
  /** The value of the `Content-Encoding` header, if the form is packed. */
  encoding?: string;
}

/**
 * The smallest form of a file that a request accepts. `read` gets an ending, and returns undefined if there is no such
 * form.
 */
export async function smallestForm(
  headers: IncomingHttpHeaders,
  read: (ending: string) => Promise<Uint8Array | undefined>,
): Promise<Form | undefined> {
  for (const { ending, header, word, ...form } of readers) {
    const body = word.test(String(headers[header])) && (await read(ending));
    if (body) return { body, ...form };
  }
  const body = await read('');
  return body && { body };
}

/**
 * All files in the smallest form that every host reads. Smaller ones for some hosts stand beside them, with one more
 * ending.
 */
export async function withForms(files: Files): Promise<Files> {
  const all = await Promise.all(Object.entries(files).map(([name, body]) => formsOf(name, Buffer.from(body))));
  return Object.assign({}, ...all);
}

async function formsOf(name: string, body: Buffer): Promise<Files> {
  if (body.subarray(1, 4).toString() === 'PNG') return pictureForms(name, body);
  if (body.subarray(0, 4).toString() === 'RIFF') return { [name]: body.length > longestNoise ? await mp3(body) : body };
  return { [name]: body, ...(await packedForms(name, body)) };
}

/** A smaller form of a picture without visible loss. Its name tells whether it may lose its transparency. */
async function pictureForms(name: string, png: Buffer): Promise<Files> {
  const picture = sharp(png);
  if (name.endsWith('.jpg') && (await picture.stats()).isOpaque) {
    return { [name]: await picture.jpeg({ quality: 85, mozjpeg: true }).toBuffer() };
  }
  if (png.length < smallest) return { [name]: png };
  const webp = await picture.webp({ quality: 90, smartSubsample: true }).toBuffer();
  return { [name]: png, ...(webp.length < png.length && { [`${name}.webp`]: webp }) };
}

/** Packs a sound with 16 bits per sample, as `wav` writes it. */
async function mp3(wav: Buffer): Promise<Uint8Array> {
  const head = 44;
  const channels = wav.readUInt16LE(22) as 1 | 2;
  const sampleRate = wav.readUInt32LE(24);
  const samples = new Int16Array(wav.buffer, wav.byteOffset + head, (wav.length - head) / 2);
  const each = Array.from({ length: channels }, (_, channel) =>
    new Float32Array(samples.length / channels).map((_, at) => samples[at * channels + channel] / 32768),
  );
  const encoder = await createMp3Encoder();
  encoder.configure({ sampleRate, channels, bitrate: musicBitrate });
  // The encoder writes its results into the same buffer each time, so they are copied.
  const frames = Buffer.concat([Buffer.from(encoder.encode(each)), Buffer.from(encoder.finalize())]);
  const frameLength = (144_000 * musicBitrate) / sampleRate;
  return Buffer.concat([lengthFrame(frames, frameLength, channels, each[0].length), frames]);
}

/**
 * A silent frame that tells how long the music is. The encoder adds silence at both ends: with this frame, decoders
 * leave it out, and music that starts again has no gap.
 */
function lengthFrame(frames: Buffer, frameLength: number, channels: 1 | 2, samples: number): Buffer {
  const amount = frames.length / frameLength;
  const before = 576;
  const after = amount * 1152 - before - samples;
  const frame = Buffer.alloc(frameLength);
  frames.copy(frame, 0, 0, 4);
  const info = channels === 2 ? 36 : 21;
  frame.write('Info', info);
  frame.writeUInt32BE(1, info + 4); // only the number of frames follows
  frame.writeUInt32BE(amount, info + 8);
  frame.write('LAME', info + 12); // the encoder, whose notes hold the silence
  frame.writeUIntBE((before << 12) | after, info + 33, 3);
  return frame;
}
