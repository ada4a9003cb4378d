import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

/** Below so many bytes a packed form isn't worth it. */
export const smallest = 1000;

const packers = {
  '.br': (body: Uint8Array) =>
    promisify(brotliCompress)(body, { params: { [constants.BROTLI_PARAM_SIZE_HINT]: body.length } }),
  '.gz': (body: Uint8Array) => promisify(gzip)(body, { level: 9 }),
};

/**
 * A text as servers send it to browsers that can unpack it, by the names under which they look for that. Packing as well
 * as possible takes seconds: it is done once, and not at each request.
 */
export async function packedForms(name: string, body: Uint8Array): Promise<Record<string, Uint8Array>> {
  if (body.length < smallest) return {};
  const packed = Object.entries(packers).map(async ([ending, pack]) => [name + ending, await pack(body)] as const);
  return Object.fromEntries(await Promise.all(packed));
}
