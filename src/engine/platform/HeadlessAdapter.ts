import type { WebSocketLike } from '../io/Socket.ts';
import { imageSize } from '../resource/imageSize.ts';
import { SilentBackend } from '../sound/SilentBackend.ts';
import type { SoundBackend } from '../sound/SoundBackend.ts';
import { fetchRequest } from './fetchRequest.ts';
import type {
  HostAdapter,
  HostFacts,
  HostScreen,
  HttpCall,
  HttpTransfer,
  LoadedImage,
  TextStore,
} from './HostAdapter.ts';
import { factsOf } from './userAgent.ts';

/**
 * A host without screen and sound, for tests and tools in Node. Pictures have their true sizes and no pixels.
 * Members may be replaced one by one.
 */
export class HeadlessAdapter implements HostAdapter {
  facts: HostFacts = factsOf('headless', 0);
  screen: HostScreen = { width: 720, height: 1280, pixelRatio: 1 };
  storage: TextStore = new MemoryStore();

  createCanvas(): null {
    return null;
  }

  createSoundBackend(): SoundBackend {
    return new SilentBackend();
  }

  request(call: HttpCall): HttpTransfer {
    if (URL.canParse(call.address)) return fetchRequest(call);
    // There is no page to which it could belong, now or in a moment.
    return { answer: Promise.reject(new Error('no server')), abort() {} };
  }

  async loadImage(address: string): Promise<LoadedImage> {
    const call = { address, method: 'GET', body: null, contentType: null, answer: 'buffer' } as const;
    const { status, content } = await this.request(call).answer;
    if (status !== 200) throw new Error(`answer ${status}`);
    const size = imageSize(content as ArrayBuffer);
    if (!size) throw new Error('not a picture');
    return { source: null, ...size };
  }

  openSocket(address: string): WebSocketLike {
    return new WebSocket(address) as WebSocketLike;
  }

  onUncaughtError(_listener: (message: string, error: Error | null) => void): void {}

  async confirm(_question: string): Promise<boolean> {
    return false;
  }

  restart(): void {}

  exit(): void {}
}

/** Lasts as long as the run. */
class MemoryStore implements TextStore {
  private readonly texts = new Map<string, string>();

  getItem(key: string): string | null {
    return this.texts.get(key) ?? null;
  }

  setItem(key: string, value: string): void {
    this.texts.set(key, value);
  }

  removeItem(key: string): void {
    this.texts.delete(key);
  }
}
