import { setImmediate } from 'node:timers/promises';
import { vi } from 'vitest';
import { loader } from '#engine/io/Loader';
import { HeadlessAdapter } from '#engine/platform/HeadlessAdapter';
import type { HttpCall, HttpTransfer, LoadedImage } from '#engine/platform/HostAdapter';
import { host } from '#engine/platform/host';
import type { TestStage } from '../testStage.ts';
import { plainMap } from './plainMap.ts';

/** A file's text or bytes, a value that is stored as JSON, or a picture of a size. */
type FakeFile = string | ArrayBuffer | object | FakePicture;

class FakePicture {
  readonly width: number;
  readonly height: number;

  constructor(width: number, height: number) {
    this.width = width;
    this.height = height;
  }
}

export const picture = (width: number, height: number): FakeFile => new FakePicture(width, height);

/** A content server in memory. Files may come and go while a test runs; whatever else is asked for is missing. */
export class FakeContent extends HeadlessAdapter {
  /** Every address asked for, in order. */
  readonly asked: string[] = [];
  readonly files: Record<string, FakeFile>;

  constructor(files: Record<string, FakeFile>) {
    super();
    this.files = files;
  }

  override request({ address, answer }: HttpCall): HttpTransfer {
    this.asked.push(address);
    return { answer: this.read(address, answer), abort() {} };
  }

  override async loadImage(address: string): Promise<LoadedImage> {
    this.asked.push(address);
    const file = this.files[address];
    if (!(file instanceof FakePicture)) throw new Error('no such picture');
    return { source: null, width: file.width, height: file.height };
  }

  private async read(address: string, answer: 'text' | 'buffer') {
    const file = this.files[address];
    if (file === undefined) return { status: 404, content: '' };
    if (file instanceof ArrayBuffer) return { status: 200, content: file };
    const text = typeof file === 'string' ? file : JSON.stringify(file);
    return { status: 200, content: answer === 'text' ? text : new TextEncoder().encode(text).buffer };
  }
}

/** Serves the given files until the next call. */
export function serveContent(files: Record<string, FakeFile>): FakeContent {
  const content = new FakeContent(files);
  host.use(content);
  return content;
}

/** What hasn't come by then never comes: the test goes on, and says what it misses. */
const patienceMs = 5000;

/** Lets everything arrive that is on its way, with what is asked for meanwhile, and tells those who wait. */
export async function arrive(test: TestStage): Promise<void> {
  const end = performance.now() + patienceMs;
  do {
    // Scripts, then files.
    await vi.dynamicImportSettled();
    await setImmediate();
    test.frame();
  } while (loader.isLoading && performance.now() < end);
  test.frame();
}

/** Whatever picture a screen asks for is there, of the size of an item cell. All maps are the same plain land. */
export function servePictures(): FakeContent {
  const fileAt = (path: string) => {
    if (/\.(png|jpg)$/.test(path)) return picture(96, 96);
    return path.endsWith('/map.json') ? plainMap() : undefined;
  };
  return serveContent(new Proxy({}, { get: (_files, path) => fileAt(String(path)) }));
}
