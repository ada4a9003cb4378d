import type { IncomingMessage, ServerResponse } from 'node:http';
import type { ContentFile } from '../content/ContentStore.ts';

/**
 * The addresses of files that never change, as they contain a version or a digest. Other servers are asked with
 * versions, too.
 */
const lasting = /^\/content\/.*(\?v=\w|-[\w-]{8}\.(css|woff2)$)/;
/** The list of versions itself is always asked for anew, whatever its address contains. */
const versionList = /\/ver\/\w+\.txt/;

const forAYear = 'public, max-age=31536000, immutable';

/** Sends a file. Browsers keep it for good if it never changes, and otherwise ask each time whether it has. */
export function send(request: IncomingMessage, response: ServerResponse, file: ContentFile): void {
  const { body, type, encoding, tag } = file;
  const { url = '', headers } = request;
  response.setHeader('Cache-Control', lasting.test(url) && !versionList.test(url) ? forAYear : 'no-cache');
  response.setHeader('Vary', /png|webp/.test(type) ? 'Accept' : 'Accept-Encoding');
  if (tag) response.setHeader('ETag', `"${tag}"`);
  if (tag && headers['if-none-match'] === `"${tag}"`) {
    response.writeHead(304).end();
    return;
  }
  response.setHeader('Content-Type', type);
  if (encoding) response.setHeader('Content-Encoding', encoding);
  response.end(body);
}
