import type { IncomingMessage, ServerResponse } from 'node:http';
import type { ContentFile } from '../content/ContentStore.ts';

/** Content whose address has a version or a digest never changes. Other servers are asked with versions, too. */
const lasting = /^\/content\/.*(\?v=\w|-[\w-]{8}\.(css|woff2)$)/;
/** The client never takes the list of versions from a cache, whatever stands behind its name. */
const versionList = /\/ver\/\w+\.txt/;

const forAYear = 'public, max-age=31536000, immutable';

/** Answers with a file. Browsers keep it for good where they can, and otherwise ask whether it is still the same. */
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
