/*
 * Runs the preloader against a headless host with queued answers, then looks at what was asked,
 * whether the login dialog opened and what was stored. `beforeEach` makes a new stage and host; a
 * test fills the queues, calls `PMain.start` and lets time pass with `wait`, since further
 * attempts come only as the clock moves. Configuration, file versions and stored parameters are
 * global, so `afterEach` puts them back.
 */
import { setImmediate } from 'node:timers/promises';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { Main } from '#core/Main';
import { Connection } from '#core/net/Connection';
import { PResManager } from '#core/PResManager';
import { PUrlConfig } from '#core/PUrlConfig';
import { forget } from '#core/perRole';
import { createStage } from '#engine/display/Stage';
import { engine } from '#engine/Engine';
import { loader } from '#engine/io/Loader';
import { storage } from '#engine/io/Storage';
import { urls } from '#engine/io/urls';
import { HeadlessAdapter } from '#engine/platform/HeadlessAdapter';
import type { HttpCall, HttpTransfer } from '#engine/platform/HostAdapter';
import { host } from '#engine/platform/host';
import type { NativeRuntime } from '#engine/platform/NativeRuntime';
import { sounds } from '#engine/sound/sounds';
import { dialogs } from '#engine/ui/dialogs';
import { SettingDataCenter } from '#modules/start/setting/SettingDataCenter';
import { fakeBootShell } from '#test/fakes/fakeBootShell';
import { arrive } from '#test/fakes/fakeContent';
import { startStage, type TestStage } from '#test/testStage';
import { PLoginDialog } from './PLoginDialog.ts';
import { PMain } from './PMain.ts';
import { PModuleCommand } from './PModuleCommand.ts';
import { encodeVersionFile } from './versionFile.ts';

/**
 * Shallow copies, taken before any test changes a setting; a nested object changed in place would
 * stay changed.
 */
const before = { ...GlobalConfig };
const loadsBefore = { ...PResManager };
const iosApp = {
  os: 'ios',
  // `callWithBack` never calls back, so nothing under test may depend on an answer from the app.
  createClass: () => ({ call: () => '', callWithBack() {} }),
  onNetworkChange() {},
} as unknown as NativeRuntime;
const versions = encodeVersionFile(new Map([['res/ui', new Map([['a.png', '7']])]]));
const parameters = '<data><appsize>3</appsize></data>';

/** Servers whose answers a test changes; everything else is missing. */
class Servers extends HeadlessAdapter {
  readonly asked: string[] = [];
  /** Answers in their order. */
  versionFiles: (Uint8Array | null)[] = [versions];
  parameters: (string | null)[] = [parameters];

  override request({ address }: HttpCall): HttpTransfer {
    let content: unknown;
    if (address.startsWith(PUrlConfig.VER_URL)) {
      this.asked.push('file');
      // The copy gives the answer a buffer of its own with exactly the bytes of this file. A null
      // entry and a used-up queue both leave `content` empty, which becomes a 404 below.
      content = this.versionFiles.shift()?.slice().buffer;
    } else if (address.includes('version.php')) {
      this.asked.push('parameters');
      content = this.parameters.shift();
    } else if (address.endsWith('ui.json')) {
      this.asked.push('scenes');
      content = '{}';
    }
    const answer = content ? { status: 200, content: content as ArrayBuffer } : { status: 404, content: '' };
    return { answer: Promise.resolve(answer), abort() {} };
  }

  count(name: string): number {
    return this.asked.filter((asked) => asked === name).length;
  }
}

let play: TestStage;
let servers: Servers;

beforeEach(() => {
  play = startStage();
  servers = new Servers();
  host.use(servers);
  GlobalConfig.hasVersionParameters = false;
  globalThis.BootShell = fakeBootShell();
  for (const channel of ['log', 'warn', 'error'] as const) vi.spyOn(console, channel).mockImplementation(() => {});
});

afterEach(() => {
  Object.assign(GlobalConfig, before);
  Object.assign(PResManager, loadsBefore);
  urls.versions.clear();
  storage.versionphp = null;
});

/** Lets answers come while time passes. */
async function wait(seconds: number): Promise<void> {
  // Goes second by second because answers come through promises: what handles one can set its next
  // timer only between two steps. A single jump over the whole time would leave no room for that.
  for (let second = 0; second < seconds; second++) {
    play.wait(1000);
    await arrive(play);
  }
}

const isLoginOpen = () => dialogs.children.some((dialog) => dialog instanceof PLoginDialog);

test.each([
  ['missing', null],
  ['damaged', new Uint8Array([1, 2, 3])],
])('a version file that is %s at first comes later, and the login does not wait for it', async (_, file) => {
  // Two bad answers, then a good one: the first attempt is over within 5 seconds, the other two
  // follow within the next 20. The stored version is "7" only in user mode; otherwise it would be
  // the time.
  servers.versionFiles = [file, file, versions];
  await new PMain().start(async () => {});
  await wait(5);
  expect([servers.asked, isLoginOpen()]).toEqual([['file', 'parameters'], true]);
  await wait(20);
  expect([servers.asked, urls.versions.get('res/ui/a.png')]).toEqual([['file', 'parameters', 'file', 'file'], '7']);
});

test('after ten attempts the client goes on without versions', async () => {
  servers.versionFiles = [];
  await new PMain().start(async () => {});
  await wait(80);
  expect(servers.count('file')).toBe(10);
});

// Each row ends at exactly five requests. In the first, a cut-off answer is followed by three
// missing ones and a whole one. In the third, every answer breaks off after `appsize`, and the
// login opens all the same. The last is a page that arrives with status 200 but holds no
// parameters.
test.each([
  ['the fifth answer brings the login', ['<data><appsize>', null, null, null, parameters], true],
  ['without one nobody is asked any more', [], false],
  ['damaged ones have to do when no others come', new Array(5).fill('<data><appsize>3</appsize><notice_pop>'), true],
  ['what holds none of them never does', new Array(5).fill('<p>Bad gateway<br>'), false],
])('operator parameters: %s', async (_, answers, isOpen) => {
  // The host shifts answers out of its queue, so it gets a copy and the table's row stays whole.
  servers.parameters = [...answers];
  await new PMain().start(async () => {});
  await wait(10);
  expect([servers.count('parameters'), isLoginOpen()]).toEqual([5, isOpen]);
  expect(storage.versionphp !== null).toBe(isOpen);
});

test.each<[string, () => unknown]>([
  ['a mini-game, which nothing else could wake,', () => vi.spyOn(host, 'isMiniGame', 'get').mockReturnValue(true)],
  [
    'an app, whose mask covers the button to start anew,',
    () => vi.spyOn(host, 'native', 'get').mockReturnValue(iosApp),
  ],
])('%s asks for the parameters until they come', async (_, isHost) => {
  // The getter is replaced here, inside the test, and not while the table is built, so it takes
  // effect after `beforeEach` and before `start`.
  isHost();
  // Six missing answers are one more than the five requests after which other hosts stop; the
  // seventh opens the login.
  servers.parameters = [null, null, null, null, null, null, parameters];
  await new PMain().start(async () => {});
  await wait(30);
  expect([servers.count('parameters'), isLoginOpen()]).toEqual([7, true]);
});

test('what the player has switched off isn’t heard at the next login either', async () => {
  const { TYPE_MUSIC: key, instance: settings } = SettingDataCenter;
  settings.updateList([{ key, val: '0' }]);
  // The client is loaded anew.
  sounds.musicMuted = false;
  await new PMain().start(async () => {});
  // Nothing waits after `start`, so the mute has to be set by the time it resolves. Only the music
  // was switched off, so other sounds stay on.
  expect([sounds.musicMuted, sounds.soundMuted]).toEqual([true, false]);
  // Another role has set nothing.
  forget(SettingDataCenter);
  // Asks for the instance again, as `settings` still refers to the object from before `forget`.
  SettingDataCenter.instance.updateList([]);
  expect(sounds.musicMuted).toBe(false);
});

test('the main script may run before there is a stage, as in mini-games', async () => {
  const started = vi.fn();
  // Not awaited: the stage appears only after a turn of the event loop, and `Main` has to be
  // constructed before that. The listener is added as soon as the stage exists, so it can't miss
  // the start of the game.
  new PMain().start(async () => {
    await setImmediate();
    createStage(720, 1280).on(PModuleCommand.START_GAME, null, started);
  });
  new Main(() => []);
  await wait(3);
  expect([servers.asked, started.mock.calls.length]).toEqual([['scenes', 'file', 'parameters'], 1]);
  // `Main` works with the shared loader, timer, dispatcher and connection, so these are cleared by
  // hand for later tests.
  loader.clearRes(PUrlConfig.UI_URL);
  engine.timer.destroy();
  DispatchManager.removeEventListenerAll();
  Connection.reset();
});
