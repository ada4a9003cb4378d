import { deflate as deflateWhole, Inflate } from 'pako';

/** Unpacks a whole zlib stream; `limit` bounds the result, since a few bytes can unpack to gigabytes. */
export function inflate(bytes: Uint8Array, limit = Number.POSITIVE_INFINITY): Uint8Array<ArrayBuffer> {
  const inflater = new Inflate();
  const keep = inflater.onData;
  let size = 0;
  inflater.onData = (chunk) => {
    size += chunk.length;
    if (size > limit) throw new RangeError(`a stream of ${bytes.length} bytes unpacks to more than ${limit}`);
    keep.call(inflater, chunk);
  };
  inflater.push(bytes, true);
  if (inflater.err) throw new Error(`broken zlib stream: ${inflater.msg || inflater.err}`);
  if (!inflater.ended) throw new Error(`zlib stream cut off after ${bytes.length} bytes`);
  return inflater.result;
}

/** Unpacks beside the game where the host can: frames go on while megabytes are unpacked. */
export async function inflateAside(bytes: Uint8Array<ArrayBuffer>): Promise<Uint8Array<ArrayBuffer>> {
  if (!globalThis.DecompressionStream) return inflate(bytes);
  const unpacked = new Blob([bytes]).stream().pipeThrough(new DecompressionStream('deflate'));
  return new Uint8Array(await new Response(unpacked).arrayBuffer());
}

export function deflate(bytes: Uint8Array): Uint8Array<ArrayBuffer> {
  return deflateWhole(bytes);
}
