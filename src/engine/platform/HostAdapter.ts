import type { WebSocketLike } from '../io/Socket.ts';
import type { BitmapSource } from '../resource/Bitmap.ts';
import type { SoundBackend, SoundFiles } from '../sound/SoundBackend.ts';
import type { NativeRuntime } from './NativeRuntime.ts';

/**
 * Everything that the engine asks of the place it runs in: a browser page, a mini-game host, or Node without a
 * screen. Code above the engine asks `host` instead.
 */
export interface HostAdapter {
  readonly facts: HostFacts;
  /** The window or screen, in the page's own pixels. */
  readonly screen: HostScreen;
  readonly storage: TextStore;
  /** Only where the game came as a package. */
  readonly gamePackage?: GamePackage;
  /** What a mini-game host says about the device; other hosts have no such report. */
  readonly systemReport?: SystemReport | null;

  /** A canvas off the screen, to measure and draw texts on; null where nothing is drawn. */
  createCanvas(width: number, height: number): HTMLCanvasElement | OffscreenCanvas | null;
  createSoundBackend(files: SoundFiles): SoundBackend;
  request(call: HttpCall): HttpTransfer;
  loadImage(address: string): Promise<LoadedImage>;
  openSocket(address: string): WebSocketLike;
  /** Tells of every error that nothing has caught; some come without the error itself. */
  onUncaughtError(listener: (message: string, error: Error | null) => void): void;
  /** Asks the player above everything, also when the stage can't be drawn any more. */
  confirm(question: string): Promise<boolean>;
  /** Keeps the screen from going dark, where the host can. */
  keepScreenOn?(): void;
  /** Starts the client anew. */
  restart(): void;
  /** Leaves the game, where the host lets it. */
  exit(): void;
}

export interface HostFacts {
  /** Set when an installed app runs the client outside a browser. */
  native: NativeRuntime | null;
  isPC: boolean;
  isAndroid: boolean;
  isIOS: boolean;
  isIPad: boolean;
  /** A mini-game host of the WeChat kind; the QQ one is of that kind too. */
  isWeixinMiniGame: boolean;
  isQQMiniGame: boolean;
  isBaiduMiniGame: boolean;
  isIE: boolean;
  isQQBrowser: boolean;
  userAgent: string;
}

export interface HostScreen {
  readonly width: number;
  readonly height: number;
  readonly pixelRatio: number;
}

export interface SystemReport {
  /** 'android', 'ios', or the system of a desktop. */
  readonly platform: string;
  readonly model?: string;
  readonly system?: string;
}

/** The files that came with a mini-game. */
export interface GamePackage {
  readonly nativeFolder: string;
  /** Paths, or beginnings of paths, that are read from the package instead of being downloaded. */
  files: string[];
  /** Keeps what is downloaded for the next start. */
  keepsDownloads: boolean;
  /** Fetches a part that only some players need, and runs it. */
  loadPart(name: string): Promise<unknown>;
}

/** Texts that outlive the run. May throw at any call: storage can be full or forbidden. */
export interface TextStore {
  getItem(key: string): string | null;
  setItem(key: string, value: string): void;
  removeItem(key: string): void;
}

export interface HttpCall {
  address: string;
  method: 'GET' | 'POST';
  body: string | Uint8Array<ArrayBuffer> | null;
  contentType: string | null;
  answer: 'text' | 'buffer';
}

export interface HttpAnswer {
  status: number;
  content: string | ArrayBuffer;
}

export interface HttpTransfer {
  /** Fails when there was no answer at all; a refusal is an answer. */
  readonly answer: Promise<HttpAnswer>;
  abort(): void;
}

export interface LoadedImage {
  /** Null where nothing is drawn: sizes are known all the same. */
  source: BitmapSource;
  width: number;
  height: number;
}
