/*
 * Drives the real engine against a fake host and checks what passes between them. Before every
 * test a new FakeHost is entered as the platform and a stage is started on it, which makes the
 * engine register its listeners. The tests then play the host by calling those listeners, and
 * compare the log with the requests they expect. The engine, its loader and its sounds are shared
 * by all tests, so whatever a test sets there has to be put back.
 */
import { setImmediate } from 'node:timers/promises';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventType } from '#engine/core/EventType';
import { Handler } from '#engine/core/Handler';
import { engine } from '#engine/Engine';
import { LoadType, loader } from '#engine/io/Loader';
import { Socket } from '#engine/io/Socket';
import { storage } from '#engine/io/Storage';
import { urls } from '#engine/io/urls';
import { sounds } from '#engine/sound/sounds';
import { TextInput } from '#engine/ui/TextInput';
import { host } from '../host.ts';
import { NoAnswer } from '../NoAnswer.ts';
import type { Answers, InnerAudio, MiniGameApi, SocketTask } from './MiniGameApi.ts';
import { enterMiniGame, startMiniGameStage } from './miniGameStage.ts';

/** Listeners that the client gave to the host, by name: "onTouchStart", "onOpen" … */
type Listeners = Record<string, (event?: unknown) => void>;

const root = 'https://content/';

/** A small host. Files of its package and of the device, what lies on the web, and a log of what it was asked. */
class FakeHost {
  /**
   * Packaged files, kept downloads and storage entries share this one map. The packaged key has no
   * leading slash because pathOf strips it before the file is read.
   */
  readonly device = new Map<string, string>([['res/ui.json', '{"packaged":true}']]);
  readonly web = new Map<string, string>([[`${root}a.json?v=1`, '[1]']]);
  readonly log: string[] = [];
  readonly listeners: Listeners = {};
  /**
   * False until mkdir is called, so the first copy of a download fails and the client has to make
   * its folder and copy again.
   */
  hasFolder = false;

  /**
   * The members are assigned after this field, which works because the trap looks at them only
   * when a property is asked for. A name that isn't among them still yields a function, so
   * optional calls such as updateKeyboard are made and logged too.
   */
  readonly api = new Proxy({} as MiniGameApi, {
    get: (_, name: string) => (name in this.members ? this.members[name as keyof MiniGameApi] : this.listenOrLog(name)),
  });

  private readonly members: Partial<MiniGameApi> = {
    env: { USER_DATA_PATH: 'user' },
    getSystemInfoSync: () => ({
      platform: 'android',
      model: 'Phone 12',
      system: 'Android 13',
      windowWidth: 360,
      windowHeight: 640,
      pixelRatio: 3,
    }),
    createCanvas: () => ({}) as HTMLCanvasElement,
    createInnerAudioContext: () => this.listening({ src: '', loop: false, volume: 1, currentTime: 0 }) as InnerAudio,
    connectSocket: () => this.listening({}) as SocketTask,
    getStorageSync: (key) => this.device.get(key) ?? '',
    setStorageSync: (key, value) => this.device.set(key, value),
    removeStorageSync: (key) => this.device.delete(key),
    // An unknown address fails without any status code, as a lost line does. A known one gets a
    // temporary path of "web:" and the address, and copyFile cuts those four characters off again
    // to find the text.
    downloadFile: ({ url, success, fail }) => {
      this.log.push(`download ${url}`);
      const text = this.web.get(url);
      if (text === undefined) fail?.({ errMsg: 'unreachable' });
      else success?.({ statusCode: 200, tempFilePath: `web:${url}` });
    },
    getFileSystemManager: () => ({
      readFile: ({ filePath, ...answers }) => this.answer(answers, this.device.get(filePath), (data) => ({ data })),
      access: ({ path, ...answers }) => this.answer(answers, this.device.get(path)),
      copyFile: ({ srcPath, destPath, ...answers }) => {
        const text = this.hasFolder ? this.web.get(srcPath.slice(4)) : undefined;
        if (text !== undefined) this.device.set(destPath, text);
        this.answer(answers, text);
      },
      // Fails as it would for a missing folder; the client must go on to mkdir all the same.
      rmdir: ({ fail }) => fail?.({}),
      mkdir: ({ success }) => {
        this.hasFolder = true;
        success?.({});
      },
    }),
  };

  /**
   * Calls back before it returns. Only undefined counts as a missing file, so an empty text is
   * still a success.
   */
  private answer<Result>(
    { success, fail }: Answers<Result>,
    text: string | undefined,
    result: (text: string) => Result = () => ({}) as Result,
  ): void {
    if (text === undefined) fail?.({ errMsg: 'no such file' });
    else success?.(result(text));
  }

  /**
   * Sound and socket objects report to the same listeners and log as the host itself. Properties
   * set on them, such as src, land in the plain object and leave no log entry.
   */
  private listening<T extends object>(members: T): T {
    return new Proxy(members, {
      get: (target, name: string) => (name in target ? target[name as keyof T] : this.listenOrLog(name)),
    });
  }

  private listenOrLog(name: string): unknown {
    // One listener is kept for a name, and a later registration replaces the earlier one.
    if (name.startsWith('on')) return (listener: () => void) => (this.listeners[name] = listener);
    // JSON would write an ArrayBuffer as {}, so its bytes are listed as numbers: two bytes become
    // {"data":[1,2]}. A call without options is logged by its bare name, as "play" is.
    const bytesAsList = (_: string, value: unknown) =>
      value instanceof ArrayBuffer ? [...new Uint8Array(value)] : value;
    return (options?: unknown) => this.log.push(`${name} ${JSON.stringify(options, bytesAsList) ?? ''}`.trim());
  }
}

let game: FakeHost;

beforeEach(async () => {
  game = new FakeHost();
  urls.root = root;
  // Only setInterval is faked: load waits with a real setImmediate, which would otherwise never
  // come.
  vi.useFakeTimers({ toFake: ['setInterval'] });
  // The callback is dropped, so no frame runs by itself. Tests move the clock through
  // engine.update or through the interval that runs in the background.
  vi.stubGlobal('requestAnimationFrame', () => {});
  enterMiniGame(game.api, 'weixin');
  await startMiniGameStage(game.api, 720, 1280, async () => ({ resolution: 1, render() {} }));
});

afterEach(() => {
  urls.root = '';
  sounds.backend = null;
});

async function load(url: string): Promise<unknown> {
  let content: unknown;
  loader.load(
    url,
    Handler.create(null, (loaded) => (content = loaded)),
    null,
    LoadType.JSON,
    1,
    false,
  );
  // Ten turns of the event loop let the chain of download, failed copy, new folder, second copy
  // and read settle. Content stays undefined if the handler hasn't been called by the end.
  for (let i = 0; i < 10; i++) await setImmediate();
  engine.update();
  return content;
}

test('packaged files are read from the package, and downloads are kept by their version', async () => {
  const files = host.adapter.gamePackage!;
  files.files = [files.nativeFolder, '/res/ui.json'];
  files.keepsDownloads = true;
  // The version turns the address into a.json?v=1. Without "?v=" pathOf would return null and
  // nothing would be kept.
  urls.versions.set('a.json', '1');
  expect([await load('/res/ui.json'), await load('a.json'), await load('a.json')]).toEqual([
    { packaged: true },
    [1],
    [1],
  ]);
  // Two loads of a.json lead to one download, kept as user/downloads/_content_a.json_v_1, and the
  // packaged file leads to none.
  expect(game.log).toEqual([`download ${root}a.json?v=1`]);
  urls.versions.clear();
});

test('a download that finds no line is told from one that is refused: the loader tries it again', async () => {
  // Without this pathOf returns null before it tries a download, and the failure would not come
  // from downloadFile.
  host.adapter.gamePackage!.keepsDownloads = true;
  await expect(host.adapter.loadImage(`${root}icon.png?v=1`)).rejects.toBeInstanceOf(NoAnswer);
});

test('touches, keyboard and storage take the usual roads', () => {
  const heard: string[] = [];
  engine.stage.on(EventType.CLICK, null, ({ stageX, stageY }) => heard.push(`click ${stageX},${stageY}`));
  const touch = { changedTouches: [{ identifier: 5, clientX: 180, clientY: 320 }] };
  game.listeners.onTouchStart!(touch);
  game.listeners.onTouchEnd!(touch);
  // The window is 360 by 640 and the stage 720 by 1280, so the touch at 180,320 is doubled.
  expect(heard).toEqual(['click 360,640']);

  const input = engine.stage.addChild(new TextInput());
  input.focus();
  game.listeners.onKeyboardInput!({ value: '关羽' });
  expect(input.text).toBe('关羽');
  input.text = '张飞';
  game.listeners.onKeyboardComplete!();
  expect(input.hasFocus).toBe(false);
  // The typed text came from the keyboard's own line and isn't sent back to it. Only the text set
  // by the program differs from that line, hence a single updateKeyboard.
  expect(game.log.map((line) => line.split(' ')[0])).toEqual(['showKeyboard', 'updateKeyboard', 'hideKeyboard']);

  storage.setItem('seen', true);
  expect([storage.getItem('seen'), storage.getItem('never')]).toEqual(['true', null]);
  // The width is in device pixels: 360 times the pixel ratio of 3.
  expect([host.isAndroid, host.isMiniGame, host.browserWidth]).toEqual([true, true, 1080]);
});

test('sounds end when the host says so, and sockets carry exactly the bytes given', () => {
  const channel = sounds.playSound('hit.mp3');
  expect([channel.isStopped, game.log]).toEqual([false, ['play']]);
  game.listeners.onEnded!();
  expect([channel.isStopped, game.log]).toEqual([true, ['play', 'pause', 'destroy']]);

  let opened = false;
  const line = new Socket({
    onSocketOpen: () => (opened = true),
    onSocketMessage() {},
    onSocketClose() {},
    onSocketError() {},
  });
  line.connect('wss://game');
  game.listeners.onOpen!();
  // The view covers the middle two of four bytes. Sending its whole buffer would log 9,1,2,9.
  line.send(new Uint8Array([9, 1, 2, 9]).subarray(1, 3));
  expect([opened, game.log.at(-1)]).toEqual([true, 'send {"data":[1,2]}']);
});

test('in the background the client goes on slowly', () => {
  const frames = () => engine.clock.frame;
  const before = frames();
  vi.advanceTimersByTime(3000);
  expect(frames()).toBe(before);
  game.listeners.onHide!();
  expect([engine.stage.isVisibility, engine.stage.isFocused]).toEqual([false, false]);
  vi.advanceTimersByTime(3000);
  // Hidden, the client runs on the faked interval, one frame a second, so 3000 ms bring three.
  expect(frames()).toBe(before + 3);
  game.listeners.onShow!();
  expect([engine.stage.isVisibility, engine.stage.isFocused]).toEqual([true, true]);
});
