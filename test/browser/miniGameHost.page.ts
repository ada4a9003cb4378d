/**
 * A small mini-game host for the built package, in a worker: there is no page, and everything goes through one object.
 * All addresses lead to the server that the worker came from, whatever their host.
 */
import type { MiniGameApi, SocketTask } from '../../src/engine/platform/miniGame/MiniGameApi.ts';

/**
 * What the page sends first. `screen` goes to the first caller of `createCanvas`; the sizes are
 * only passed on through `getSystemInfoSync`.
 */
interface Start {
  screen: OffscreenCanvas;
  width: number;
  height: number;
  pixelRatio: number;
}

type Listener = (event?: unknown) => void;

const missingInMiniGames = ['TextDecoder', 'TextEncoder'];

const { host: server, origin } = location;
const packageFolder = '/dist/miniGame/';
/** What happens to the game, by the names of the host's listeners. */
const events = new EventTarget();
/**
 * Marks the path of a file that counts as downloaded. Nothing is copied: `placeOf` takes the mark
 * off and reads from the server.
 */
const download = 'download:';
const kept = new Map<string, string>();

/**
 * Drops scheme and host and leaves just one slash in front, so "res/a.png" and "//res/a.png" both
 * become "/res/a.png" on the worker's own origin.
 */
const here = (address: string) => origin + address.replace(/^https?:\/\/[^/]*/, '').replace(/^\/*/, '/');
/** Where a file lies: on the web, also after a download, or in the package. */
function placeOf(path: string): string {
  const address = path.replace(download, '');
  // Web addresses and paths from the root stay what they are; anything else belongs to the
  // package: "game.js" is read from "/dist/miniGame/game.js".
  return here(/^(\/|https?:)/.test(address) ? address : packageFolder + address);
}

function read(path: string, type: XMLHttpRequestResponseType): XMLHttpRequest {
  const request = new XMLHttpRequest();
  // Synchronous, because `readFileSync` and `require` must have their result when they return.
  // Workers may set a response type on such requests, windows may not.
  request.open('GET', placeOf(path), false);
  request.responseType = type;
  request.send();
  if (request.status !== 200) throw new Error(`There is no ${path}`);
  return request;
}

/** Runs a script of the package as hosts do, with a function to run others beside it. */
function run(path: string): void {
  // Without a slash, `lastIndexOf` gives -1 and the folder is empty. From "sub/game.js", a
  // required "./a.js" becomes "sub/a.js".
  const folder = path.slice(0, path.lastIndexOf('/') + 1);
  const code = `${read(path, 'text').response}\n//# sourceURL=${path}`;
  // `require` hands nothing back and runs the file again at each call, so scripts can share only
  // what they put on the global object.
  new Function('require', code)((other: string) => run(folder + other.replace('./', '')));
}

/** Canvases are all that a worker has to draw from. */
function createImage(): HTMLImageElement {
  const image = new OffscreenCanvas(1, 1) as unknown as HTMLImageElement & OffscreenCanvas;
  const load = async (path: string) => {
    const response = await fetch(placeOf(path));
    const picture = await createImageBitmap(await response.blob());
    // Has to come before drawing: setting the size of a canvas clears it.
    Object.assign(image, { width: picture.width, height: picture.height });
    image.getContext('2d')!.drawImage(picture, 0, 0);
  };
  return Object.defineProperty(image, 'src', {
    set: (path: string) => {
      // The handlers are looked up when loading ends, so they may also be set after `src`. What
      // isn't a picture fails in `createImageBitmap` and ends in `onerror`.
      load(path).then(
        () => image.onload?.(new Event('load')),
        () => image.onerror?.(''),
      );
    },
  });
}

function connectSocket(): SocketTask {
  const socket = new WebSocket(`ws://${server}/`);
  // Without this, binary messages would arrive as blobs, which can only be read asynchronously.
  socket.binaryType = 'arraybuffer';
  return {
    onOpen: (listener) => socket.addEventListener('open', () => listener()),
    onClose: (listener) => socket.addEventListener('close', () => listener()),
    onError: (listener) => socket.addEventListener('error', listener),
    onMessage: (listener) => socket.addEventListener('message', ({ data }) => listener({ data })),
    send: ({ data }) => socket.send(data),
    close: () => socket.close(),
  };
}

function createApi({ screen, width, height, pixelRatio }: Start): MiniGameApi {
  let isScreenGiven = false;
  const members: Partial<MiniGameApi> & Record<string, unknown> = {
    env: { USER_DATA_PATH: 'user' },
    getSystemInfoSync: () => ({
      platform: 'android',
      model: 'Phone',
      system: 'Android 14',
      windowWidth: width,
      windowHeight: height,
      pixelRatio,
    }),
    createCanvas() {
      // Only the first canvas is the visible one. Later ones start at 1 × 1 and get their size
      // from whoever asked for them.
      const made = isScreenGiven ? new OffscreenCanvas(1, 1) : screen;
      isScreenGiven = true;
      return made as unknown as HTMLCanvasElement;
    },
    createImage,
    connectSocket,
    request({ url, data, method = 'GET', responseType, success, fail }) {
      // `fetch` refuses a body with GET, so the data goes into the query there and into the body
      // otherwise.
      const query =
        method === 'GET' && data ? `?${new URLSearchParams(data as unknown as Record<string, string>)}` : '';
      fetch(here(url + query), { method, body: method === 'GET' ? null : data })
        .then(async (answer) => {
          const content = responseType === 'arraybuffer' ? await answer.arrayBuffer() : await answer.text();
          // Any answer counts as success, also a 404: the caller has to look at `statusCode`.
          success?.({ statusCode: answer.status, data: content });
        })
        .catch((error) => fail?.({ errMsg: String(error) }));
      return { abort() {} };
    },
    // Nothing is kept from start to start.
    downloadFile: ({ url, success }) => success?.({ statusCode: 200, tempFilePath: download + url }),
    getFileSystemManager: () =>
      ({
        readFileSync: (path: string) => read(path, 'arraybuffer').response,
        readFile: ({ filePath, encoding, success, fail }) => {
          try {
            success?.({ data: read(filePath, encoding ? 'text' : 'arraybuffer').response });
          } catch (error) {
            fail?.({ errMsg: String(error) });
          }
        },
        // No file is ever found in the user's folder, and none can be put there.
        access: ({ fail }) => fail?.({}),
        copyFile: ({ fail }) => fail?.({}),
        rmdir: ({ fail }) => fail?.({}),
        mkdir: ({ fail }) => fail?.({}),
      }) as ReturnType<MiniGameApi['getFileSystemManager']>,
    loadSubpackage({ name, success }) {
      run(`${name}/game.js`);
      success?.({});
    },
    // A missing key gives an empty string, not `undefined`.
    getStorageSync: (key) => kept.get(key) ?? '',
    setStorageSync: (key, value) => void kept.set(key, value),
    removeStorageSync: (key) => void kept.delete(key),
    createInnerAudioContext: () => silence() as ReturnType<MiniGameApi['createInnerAudioContext']>,
  };
  // Answers for the whole API: members from above come first, names with "on" in front subscribe
  // to the event of the same name, and whatever else is called does nothing. A message with the
  // event "onTouchStart" thus reaches whoever called `wx.onTouchStart`, with its report as the
  // argument.
  return new Proxy(members, {
    get(_, name: string) {
      if (name in members) return members[name];
      if (name.startsWith('on'))
        return (listener: Listener) =>
          events.addEventListener(name, (event) => listener((event as CustomEvent).detail));
      return () => {};
    },
  }) as MiniGameApi;
}

/**
 * Each property reads as a function that does nothing. `set` has to return true, or assignments in
 * strict code would throw.
 */
const silence = () => new Proxy({}, { get: () => () => {}, set: () => true });

/** The page tells of its screen once, and then of fingers and keys. */
addEventListener('message', ({ data }: MessageEvent<Start | { event: string; report: unknown }>) => {
  // Only reports have an `event`; the other message starts the game. Reports that come before the
  // game listens are lost.
  if ('event' in data) {
    events.dispatchEvent(new CustomEvent(data.event, { detail: data.report }));
    return;
  }
  // `wx` must be there, and the missing globals gone, before the first script runs, since scripts
  // may look for them while they load.
  Object.assign(globalThis, { wx: createApi(data) });
  for (const name of missingInMiniGames) Reflect.deleteProperty(globalThis, name);
  run('game.js');
});
