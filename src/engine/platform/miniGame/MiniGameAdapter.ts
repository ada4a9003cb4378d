/*
 * Lets the engine run on a mini-game host by turning each thing it asks of a platform into calls
 * on the host's API object. Requests and pictures first ask the game package for a local path and
 * go to the network address only when there is none. Calls that answer through callbacks become
 * promises by `answerOf`, while sockets and sounds are wrapped to look like those of a page. The
 * facts are read once, on construction; the screen is asked for again at each reading.
 */
import type { WebSocketLike } from '../../io/Socket.ts';
import { urls } from '../../io/urls.ts';
import type { PlayOptions, SoundBackend, Voice } from '../../sound/SoundBackend.ts';
import { StreamedVoice } from '../../sound/StreamedVoice.ts';
import type {
  HostAdapter,
  HostFacts,
  HostScreen,
  HttpAnswer,
  HttpCall,
  HttpTransfer,
  LoadedImage,
  SystemReport,
  TextStore,
} from '../HostAdapter.ts';
import { NoAnswer } from '../NoAnswer.ts';
import { InnerAudioPlayer } from './InnerAudioPlayer.ts';
import { answerOf, type MiniGameApi } from './MiniGameApi.ts';
import { MiniGameFiles } from './MiniGameFiles.ts';

export type MiniGameKind = 'weixin' | 'qq' | 'baidu';

/** A mini-game host: no page, everything goes through one object that the host gives. */
export class MiniGameAdapter implements HostAdapter {
  readonly facts: HostFacts;
  readonly gamePackage: MiniGameFiles;
  readonly storage: TextStore;
  private readonly api: MiniGameApi;

  constructor(api: MiniGameApi, kind: MiniGameKind) {
    this.api = api;
    this.facts = factsOf(api, kind);
    this.gamePackage = new MiniGameFiles(api);
    this.storage = {
      // The host can't tell an empty text from none.
      getItem: (key) => api.getStorageSync(key) || null,
      setItem: (key, value) => api.setStorageSync(key, value),
      removeItem: (key) => api.removeStorageSync(key),
    };
  }

  get systemReport(): SystemReport {
    return this.api.getSystemInfoSync();
  }

  get screen(): HostScreen {
    const { windowWidth, windowHeight, pixelRatio } = this.api.getSystemInfoSync();
    return { width: windowWidth, height: windowHeight, pixelRatio };
  }

  createCanvas(width: number, height: number): HTMLCanvasElement {
    const canvas = this.api.createCanvas();
    canvas.width = width;
    canvas.height = height;
    return canvas;
  }

  createSoundBackend(): SoundBackend {
    // Marked as unlocked from the start, so no first touch has to be waited for.
    return { isUnlocked: true, play: (url, options) => this.playSound(urls.format(url), options) };
  }

  request(call: HttpCall): HttpTransfer {
    let abort = () => {};
    const read = async (): Promise<HttpAnswer> => {
      // Only a GET can be answered from the package, and a file found there counts as status 200.
      // Other methods go straight to the host.
      const path = call.method === 'GET' ? await this.gamePackage.pathOf(call.address) : null;
      if (path !== null) return { status: 200, content: await this.gamePackage.read(path, call.answer) };
      const { statusCode, data } = await answerOf<{ statusCode: number; data: string | ArrayBuffer }>((answers) => {
        const task = this.api.request({ ...requestOptions(call), ...answers });
        abort = () => task.abort();
      }).catch(NoAnswer.fail);
      return { status: statusCode, content: data };
    };
    // Looks up `abort` when it is called, not now: for a GET the host's task, which brings the
    // real one, is made only after the package has been asked.
    return { answer: read(), abort: () => abort() };
  }

  async loadImage(address: string): Promise<LoadedImage> {
    const path = await this.gamePackage.pathOf(address);
    const source = this.api.createImage();
    // Both listeners are set before `src`, which starts the loading. The size is read only after
    // that, when the picture knows it.
    await new Promise<unknown>((resolve, reject) => {
      source.onload = resolve;
      source.onerror = () => reject(new Error('no picture'));
      source.src = path ?? address;
    });
    return { source, width: source.width, height: source.height };
  }

  openSocket(address: string): WebSocketLike {
    const task = this.api.connectSocket({ url: address });
    const socket: WebSocketLike = {
      binaryType: 'arraybuffer',
      onopen: null,
      onclose: null,
      onerror: null,
      onmessage: null,
      // Copied: the host sends later, and takes whole buffers only.
      send: (data) => task.send({ data: typeof data === 'string' ? data : data.slice().buffer }),
      close: () => task.close({}),
    };
    // The handlers are looked up at each event, so the caller can set them after it has got the
    // socket; an event without a handler is dropped.
    task.onOpen(() => socket.onopen?.());
    task.onClose(() => socket.onclose?.());
    task.onError((error) => socket.onerror?.(error));
    task.onMessage((message) => socket.onmessage?.(message));
    return socket;
  }

  onUncaughtError(listener: (message: string, error: Error | null) => void): void {
    this.api.onError?.(({ message, stack }) => {
      // The host reports plain fields, so an `Error` is built that carries the reported stack
      // instead of the one from here. Without a stack the listener gets the message and null.
      const error = stack ? Object.assign(new Error(message), { stack }) : null;
      listener(message, error);
    });
  }

  async confirm(question: string): Promise<boolean> {
    // Resolves to false when the player declines, but rejects when the host fails to show the
    // question.
    const { confirm } = await answerOf<{ confirm: boolean }>((answers) =>
      this.api.showModal({ content: question, ...answers }),
    );
    return confirm;
  }

  keepScreenOn(): void {
    // Hosts that lack this method are left as they are; the same goes for restarting and leaving
    // below.
    this.api.setKeepScreenOn?.({ keepScreenOn: true });
  }

  restart(): void {
    this.api.restartMiniProgram?.({});
  }

  exit(): void {
    this.api.exitMiniProgram?.({});
  }

  private playSound(address: string, options: PlayOptions): Voice {
    const player = new InnerAudioPlayer(this.api.createInnerAudioContext());
    const voice = new StreamedVoice(player, address, options);
    voice.begin();
    return voice;
  }
}

/**
 * For "qq" both the Weixin and the QQ flag are set, so code that asks for Weixin, such as
 * `Host.isMiniGame`, includes it. A platform other than "android" and "ios" counts as a PC.
 */
function factsOf(api: MiniGameApi, kind: MiniGameKind): HostFacts {
  const { platform, model = '', system = '' } = api.getSystemInfoSync();
  return {
    native: null,
    isPC: platform !== 'android' && platform !== 'ios',
    isAndroid: platform === 'android',
    isIOS: platform === 'ios',
    isIPad: model.includes('iPad'),
    isWeixinMiniGame: kind !== 'baidu',
    isQQMiniGame: kind === 'qq',
    isBaiduMiniGame: kind === 'baidu',
    isIE: false,
    isQQBrowser: false,
    userAgent: `${model} ${system}`,
  };
}

function requestOptions({ address, method, body, contentType, answer }: HttpCall) {
  return {
    url: address,
    method,
    data: body instanceof Uint8Array ? body.slice().buffer : (body ?? undefined),
    header: contentType === null ? undefined : { 'content-type': contentType },
    dataType: 'text',
    responseType: answer === 'text' ? 'text' : 'arraybuffer',
  } as const;
}
