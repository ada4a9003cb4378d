/*
 * Answers the engine's requests to its host with the browser's own globals. Most methods hand
 * straight over to one of them or to a helper, and the only state kept is `facts`, worked out once
 * when the adapter is made. Pictures are told apart by how they fail: a `NoAnswer` may do better
 * when asked again, a plain error won't.
 */
import { reasonOf } from '../core/faults.ts';
import type { WebSocketLike } from '../io/Socket.ts';
import type { SoundBackend, SoundFiles } from '../sound/SoundBackend.ts';
import { WebAudioBackend } from '../sound/WebAudioBackend.ts';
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
import { NoAnswer, refusal } from './NoAnswer.ts';
import { factsOf } from './userAgent.ts';

/** Servers may have a picture in several forms, and send the smallest that is named here. */
const readablePictures = 'image/webp,*/*';

/** A page in a browser, or in the web view of an installed app. */
export class BrowserAdapter implements HostAdapter {
  readonly facts: HostFacts = {
    ...factsOf(navigator.userAgent, navigator.maxTouchPoints),
    native: globalThis.nativeRuntime ?? null,
  };

  get screen(): HostScreen {
    // Read anew at each access, so a resized window shows without an event.
    return { width: innerWidth, height: innerHeight, pixelRatio: devicePixelRatio };
  }

  /** Pages that may not store anything throw as soon as it is touched. */
  get storage(): TextStore {
    return localStorage;
  }

  createCanvas(width: number, height: number): HTMLCanvasElement {
    const canvas = document.createElement('canvas');
    canvas.width = width;
    canvas.height = height;
    return canvas;
  }

  createSoundBackend(files: SoundFiles): SoundBackend {
    return new WebAudioBackend(files);
  }

  request(call: HttpCall): HttpTransfer {
    return fetchRequest(call);
  }

  async loadImage(address: string): Promise<LoadedImage> {
    const response = await fetch(address, { headers: { Accept: readablePictures } }).catch(NoAnswer.fail);
    // 503 becomes a `NoAnswer`, 404 a plain error.
    if (!response.ok) throw refusal(response.status);
    // The connection can still break after the headers, hence a second catch. Bytes that can't be
    // decoded reject as they are, not as `NoAnswer`.
    const source = await createImageBitmap(await response.blob().catch(NoAnswer.fail));
    return { source, width: source.width, height: source.height };
  }

  openSocket(address: string): WebSocketLike {
    return new WebSocket(address) as WebSocketLike;
  }

  onUncaughtError(listener: (message: string, error: Error | null) => void): void {
    // Anything can be thrown or rejected with: `reject('full')` passes its text on, with null for
    // the error.
    const tell = (message: string, error: unknown) => listener(message, error instanceof Error ? error : null);
    addEventListener('error', ({ message, error }) => tell(message, error));
    addEventListener('unhandledrejection', ({ reason }) => tell(reasonOf(reason), reason));
  }

  async confirm(question: string): Promise<boolean> {
    // The bare name is the page's global function, not this method, so nothing recurses.
    return confirm(question);
  }

  restart(): void {
    location.reload();
  }

  exit(): void {
    if (this.facts.native) this.facts.native.exit();
    else close();
  }
}
