/*
 * Describes the host's API object by types, and bridges its callbacks to promises with the one
 * function here. Methods whose options include `Answers` report their outcome through `success` or
 * `fail`, and `answerOf` supplies that pair. Others, named with `Sync`, return their result
 * directly, and events come through listeners registered with `on...` methods. Members marked as
 * optional may be absent on a host, so callers have to check for them or use `?.`.
 */
import type { MediaPlayer } from '../../sound/StreamedVoice.ts';
import type { SystemReport } from '../HostAdapter.ts';

/** What mini-game hosts offer in the place of a page. They all follow one model; these are the parts we use. */
export interface MiniGameApi {
  readonly env: { readonly USER_DATA_PATH: string };
  getSystemInfoSync(): SystemInfo;

  /** The first one is the screen itself. */
  createCanvas(): HTMLCanvasElement;
  /**
   * The picture comes back empty: its listeners and then its `src` are set by the caller.
   */
  createImage(): HTMLImageElement;
  createInnerAudioContext(): InnerAudio;

  /**
   * The returned task can only abort; the answer itself comes through the options' callbacks.
   */
  request(options: RequestOptions): { abort(): void };
  downloadFile(options: { url: string } & Answers<{ statusCode: number; tempFilePath: string }>): unknown;
  connectSocket(options: { url: string }): SocketTask;
  getFileSystemManager(): FileSystem;

  /** An empty text when there is nothing. */
  getStorageSync(key: string): string;
  setStorageSync(key: string, value: string): void;
  removeStorageSync(key: string): void;

  onTouchStart(listener: (event: TouchReport) => void): void;
  onTouchMove(listener: (event: TouchReport) => void): void;
  onTouchEnd(listener: (event: TouchReport) => void): void;
  onTouchCancel(listener: (event: TouchReport) => void): void;
  onShow(listener: () => void): void;
  onHide(listener: () => void): void;
  onWindowResize?(listener: () => void): void;

  showKeyboard(options: KeyboardOptions): void;
  updateKeyboard?(options: { value: string }): void;
  hideKeyboard(options: object): void;
  onKeyboardInput(listener: (event: { value: string }) => void): void;
  onKeyboardConfirm(listener: () => void): void;
  onKeyboardComplete(listener: () => void): void;

  loadSubpackage(options: { name: string } & Answers<unknown>): unknown;
  showModal(options: { content: string } & Answers<{ confirm: boolean }>): void;
  onError?(listener: (error: { message: string; stack?: string }) => void): void;
  setKeepScreenOn?(options: { keepScreenOn: boolean }): void;
  restartMiniProgram?(options: object): void;
  exitMiniProgram?(options: object): void;
}

/**
 * The window is measured in the same units as a page's own pixels; times `pixelRatio` it gives
 * pixels of the screen, so a width of 400 at a ratio of 3 means 1200.
 */
interface SystemInfo extends SystemReport {
  windowWidth: number;
  windowHeight: number;
  pixelRatio: number;
}

/** Hosts answer through callbacks. */
export interface Answers<Result> {
  success?(result: Result): void;
  fail?(error: { errMsg?: string }): void;
}

/**
 * An answer with an error status such as 404 still comes through `success`, so `statusCode` has to
 * be looked at; `fail` means that no answer came.
 */
interface RequestOptions extends Answers<{ statusCode: number; data: string | ArrayBuffer }> {
  url: string;
  method: string;
  data?: string | ArrayBuffer;
  header?: Record<string, string>;
  /** Anything but "json" leaves texts as they are. */
  dataType: string;
  responseType: 'text' | 'arraybuffer';
}

export interface FileSystem {
  /**
   * With an encoding the data is a string, without one an `ArrayBuffer`.
   */
  readFile(options: { filePath: string; encoding?: 'utf8' } & Answers<{ data: string | ArrayBuffer }>): void;
  /**
   * Tells by `success` or `fail` whether the path can be reached; the result itself carries
   * nothing of use.
   */
  access(options: { path: string } & Answers<unknown>): void;
  mkdir(options: { dirPath: string; recursive: boolean } & Answers<unknown>): void;
  rmdir(options: { dirPath: string; recursive: boolean } & Answers<unknown>): void;
  copyFile(options: { srcPath: string; destPath: string } & Answers<unknown>): void;
}

export interface SocketTask {
  onOpen(listener: () => void): void;
  onClose(listener: () => void): void;
  onError(listener: (error: unknown) => void): void;
  onMessage(listener: (message: { data: unknown }) => void): void;
  send(options: { data: string | ArrayBuffer }): void;
  close(options: object): void;
}

/** Like a page's media element, but for how it tells its end. */
export interface InnerAudio extends Pick<MediaPlayer, 'src' | 'loop' | 'volume' | 'currentTime' | 'pause'> {
  play(): void;
  onEnded(listener: () => void): void;
  onError(listener: () => void): void;
  /**
   * Gives the player back to the host. `InnerAudioPlayer` calls it when its `src` is emptied, and
   * the object must not be played afterwards.
   */
  destroy(): void;
}

export interface TouchReport {
  /**
   * Lists just the fingers that this event is about, not all that are down. The identifier stays
   * the same from a finger's start to its end.
   */
  changedTouches: readonly { identifier: number; clientX: number; clientY: number }[];
}

interface KeyboardOptions {
  defaultValue: string;
  maxLength: number;
  multiple: boolean;
  confirmHold: boolean;
  confirmType: 'done';
}

/** Calls a method that answers through callbacks, and waits. */
export function answerOf<Result>(call: (answers: Required<Answers<Result>>) => unknown): Promise<Result> {
  // Whichever callback the host calls first settles the promise, and later calls change nothing.
  // If it calls neither, the promise stays pending. An exception thrown by `call` itself rejects
  // it as well.
  return new Promise((resolve, reject) => {
    // The failure may come without an error object or without its text, hence the `?.` and the
    // substitute message.
    call({ success: resolve, fail: (error) => reject(new Error(error?.errMsg ?? 'refused by the host')) });
  });
}
