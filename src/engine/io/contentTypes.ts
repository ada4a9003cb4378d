import { host } from '../platform/host.ts';
import { refusal } from '../platform/NoAnswer.ts';
import { Atlas, type AtlasDescription, atlases } from '../resource/atlases.ts';
import { Bitmap } from '../resource/Bitmap.ts';
import type { Resource } from '../resource/Resource.ts';
import { Texture } from '../resource/Texture.ts';
import { urls } from './urls.ts';
import { XmlDocument } from './XmlDocument.ts';

/** How one kind of file is read, and what its being in the loader's cache means. */
export interface ContentType<Content = unknown> {
  read(url: string): Promise<Content>;
  /** What of it a sweep may end, and the content with it. */
  resource?(content: Content): Resource;
  /** The content joined the cache. */
  kept?(content: Content): void;
  dropped?(content: Content): void;
}

const contentTypes = new Map<string, ContentType>();
const typeOfEnding = new Map<string, string>();

/** Makes a kind of file known to the loader, with the file endings that mean it. */
export function registerContentType<Content>(name: string, type: ContentType<Content>, endings: string[] = []): void {
  contentTypes.set(name, type as ContentType);
  for (const ending of endings) typeOfEnding.set(ending, name);
}

export function contentType(name: string): ContentType {
  const type = contentTypes.get(name);
  if (!type) throw new Error(`Loader: unknown type "${name}"`);
  return type;
}

/** The type that a file's ending stands for; plain bytes for an unknown one. */
export function typeByEnding(url: string): string {
  const ending = /\.(\w+)(?:[?#]|$)/.exec(url.slice(url.lastIndexOf('/') + 1))?.[1] ?? '';
  return typeOfEnding.get(ending.toLowerCase()) ?? 'buffer';
}

/** Fetches a file of the content server. */
async function fetchText(url: string): Promise<string> {
  return (await fetchFile(url, 'text')) as string;
}

export async function fetchBytes(url: string): Promise<ArrayBuffer> {
  return (await fetchFile(url, 'buffer')) as ArrayBuffer;
}

async function fetchFile(url: string, answer: 'text' | 'buffer'): Promise<string | ArrayBuffer> {
  const call = { address: urls.format(url), method: 'GET', body: null, contentType: null, answer } as const;
  const { status, content } = await host.adapter.request(call).answer;
  if (status < 200 || status > 299) throw refusal(status);
  return content;
}

async function fetchBitmap(url: string): Promise<Bitmap> {
  const { source, width, height } = await host.adapter.loadImage(urls.format(url));
  const bitmap = new Bitmap(source, width, height);
  bitmap.url = url;
  return bitmap;
}

async function readAtlas(url: string): Promise<Atlas> {
  const folder = url.slice(0, url.lastIndexOf('/') + 1);
  const ahead = pictureAhead(url.replace(/\.\w+$/, '.png'));
  let bitmap: Bitmap | null = null;
  try {
    const description: AtlasDescription = JSON.parse(await fetchText(url));
    const image = description?.meta?.image;
    if (!image || !description.frames) throw new Error('not an atlas');
    bitmap = await (ahead?.url === folder + image ? ahead.coming : fetchBitmap(folder + image));
    return new Atlas(url, description, bitmap);
  } catch (error) {
    bitmap?.destroy();
    throw error;
  } finally {
    ahead?.coming.then((picture) => picture !== bitmap && picture.destroy()).catch(() => {});
  }
}

/** Nearly all atlases have a picture of their own name. Where the server has it, it comes with the description, not after it. */
function pictureAhead(url: string): { url: string; coming: Promise<Bitmap> } | null {
  if (!urls.versions.has(url)) return null;
  const coming = fetchBitmap(url);
  // Whoever waits for it hears of it.
  coming.catch(() => {});
  return { url, coming };
}

registerContentType('json', { read: async (url) => JSON.parse(await fetchText(url)) }, ['json']);
registerContentType('text', { read: fetchText }, ['txt', 'csv']);
registerContentType('buffer', { read: fetchBytes });
registerContentType('sound', { read: fetchBytes }, ['mp3', 'ogg', 'wav']);
registerContentType('xml', { read: async (url) => new XmlDocument(await fetchText(url)) }, ['xml']);

registerContentType<Texture>(
  'image',
  {
    async read(url) {
      const texture = new Texture(await fetchBitmap(url));
      texture.url = url;
      return texture;
    },
    resource: ({ bitmap }) => bitmap,
  },
  ['png', 'jpg', 'jpeg', 'webp', 'gif'],
);

registerContentType<Atlas>(
  'atlas',
  {
    read: readAtlas,
    resource: ({ bitmap }) => bitmap,
    kept(atlas) {
      atlases.add(atlas);
    },
    dropped(atlas) {
      atlases.remove(atlas);
    },
  },
  ['atlas'],
);
