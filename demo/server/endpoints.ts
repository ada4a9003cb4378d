import type { ContentFile } from '../content/ContentStore.ts';

/** The update server and the agreement pages; null for addresses that are neither's. */
export function answerEndpoint(_url: URL): ContentFile | null {
  return null;
}
