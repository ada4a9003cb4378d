/*
 * Starts the whole client on a test stage with served content, and checks start-up, retries, the
 * reading of the configuration and the reactions to window, visibility and login events. A start
 * needs two things, the version parameters and the scenes; `start` supplies both, while some tests
 * hand them over one by one or spoil the files first. Time passes only as far as a test lets it,
 * through `play`, `arrive` and single frames. Much of the state is static, so the clean-up puts it
 * back after each test.
 */
import { setImmediate } from 'node:timers/promises';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventType } from '#engine/core/EventType';
import { engine } from '#engine/Engine';
import { loader } from '#engine/io/Loader';
import { storage } from '#engine/io/Storage';
import { urls } from '#engine/io/urls';
import { XmlDocument } from '#engine/io/XmlDocument';
import { host } from '#engine/platform/host';
import { fakeBootShell } from '#test/fakes/fakeBootShell';
import { arrive, type FakeContent, serveContent } from '#test/fakes/fakeContent';
import { startStage, type TestStage } from '#test/testStage';
import { BaseController } from './BaseController.ts';
import { ConfigManager } from './config/ConfigManager.ts';
import { encodePack, encodeTable } from './config/encodePack.ts';
import { forgetRows } from './config/table.ts';
import { setTablesLoaded } from './config/tablesLoaded.ts';
import { ModuleCommand } from './constants/ModuleCommand.ts';
import { DispatchManager } from './DispatchManager.ts';
import { GlobalConfig } from './GlobalConfig.ts';
import { Main } from './Main.ts';
import { ModuleController } from './ModuleController.ts';
import { Connection } from './net/Connection.ts';
import { PResManager } from './PResManager.ts';
import { ResManager } from './ResManager.ts';
import { provideRoleState, roleState } from './roleState.ts';

/**
 * The spread copies the static fields but not the accessors, which are not enumerable. Assigning
 * the copies back therefore calls no setter for them.
 */
const configAtStart = { ...GlobalConfig };
const resourcesAtStart = { ...ResManager };
const firstResourcesAtStart = { ...PResManager };

const configUrl = 'res/config/ccconfig.cc';
/**
 * Enough rows that the table isn't read in one go: the test of the slices finds 1000 of them after
 * the first.
 */
const music = Array.from({ length: 2500 }, (_, id) => ({ id, music_name: `声音${id}` }));
const pack = encodePack([encodeTable(ConfigManager.cfg_music, music)]).slice().buffer as ArrayBuffer;

let play: TestStage;
let content: FakeContent;
/** What happened, in its order. */
let story: unknown[] = [];

/**
 * Its constructor shows when, and how often, the controllers are created: once, before
 * `START_GAME`.
 */
class NoteController extends BaseController {
  constructor() {
    super();
    story.push('controller');
  }
}

beforeEach(() => {
  for (const channel of ['log', 'warn', 'error'] as const) vi.spyOn(console, channel).mockImplementation(() => {});
  play = startStage();
  // Only the scenes are served. The configuration pack is missing unless a test adds it, and the
  // client starts without it.
  content = serveContent({ 'res/ui.json': {} });
  globalThis.BootShell = fakeBootShell({ getPlatName: () => 'abc' });
  story = [];
  engine.stage.on(ModuleCommand.START_GAME, null, () => story.push('start'));
});

afterEach(() => {
  engine.timer.destroy();
  Connection.reset();
  ModuleController.instanceCache.length = 0;
  for (const url of ['res/ui.json', configUrl]) loader.clearRes(url);
  Object.assign(GlobalConfig, configAtStart);
  Object.assign(ResManager, resourcesAtStart);
  Object.assign(PResManager, firstResourcesAtStart);
  forgetRows(ConfigManager.cfg_music);
  setTablesLoaded(false);
  provideRoleState();
  storage.versionphp = null;
  urls.versions.clear();
});

const createMain = () => new Main(() => [NoteController]);

/** The preloader has got the version parameters. */
async function giveParameters(): Promise<void> {
  // The client takes the document over and leaves null in its place, so each start needs a new
  // one.
  storage.versionphp = new XmlDocument('<root><login_bg_type>1</login_bg_type></root>');
  play.wait(150);
}

// Whichever comes first, the story has to stay empty until the other is there, too.
test.each([
  ['parameters', 'scenes', [giveParameters, () => arrive(play)]],
  ['scenes', 'parameters', [() => arrive(play), giveParameters]],
])('%s first, then %s: the client starts once, with the second', async (_first, _second, steps) => {
  createMain();
  expect(story).toEqual([]);
  await steps[0]();
  expect(story).toEqual([]);
  await steps[1]();
  await arrive(play);
  expect(story).toEqual(['controller', 'start']);
  expect([GlobalConfig.PlatName, GlobalConfig.login_bg_type, storage.versionphp]).toEqual(['abc', 1, null]);
});

async function start(): Promise<void> {
  createMain();
  await giveParameters();
  await arrive(play);
}

test.each([
  ['missing', {}],
  ['damaged', { 'res/ui.json': '{"res/bag' }],
])('with %s scenes there is no start: they are asked for again', async (_kind, files) => {
  // The set-up has served good scenes. Without this, the case of the missing ones would start
  // normally, as it adds no file.
  delete content.files['res/ui.json'];
  Object.assign(content.files, files);
  await start();
  // The first retry finds no usable scenes either, so the story is still empty; good ones are
  // there for the second.
  play.wait(ResManager.RETRY_DELAY);
  await arrive(play);
  expect(story).toEqual([]);
  // The damaged ones may lie in the browser's cache.
  content.files[urls.format('res/ui.json')] = {};
  play.wait(ResManager.RETRY_DELAY);
  await arrive(play);
  expect(story).toEqual(['controller', 'start']);
});

/** Runs frames until the configuration has been read, and returns how much of it each frame found. */
async function readConfiguration(): Promise<number[]> {
  // A set keeps each size once, in the order of its first appearance, so frames without progress
  // leave no trace.
  const sizes = new Set<number>();
  // The limit ends the loop when the pack never gets read; the test then fails on the sizes
  // instead of hanging.
  for (let frame = 0; frame < 50_000 && !ConfigManager.success; frame++) {
    // Lets pending promises go on between frames, which a synchronous loop would hold up.
    await setImmediate();
    play.frame();
    sizes.add(ConfigManager.cfg_musicCache.size);
  }
  return [...sizes];
}

test('the configuration is read in slices while frames go on', async () => {
  content.files[configUrl] = pack;
  createMain();
  await giveParameters();
  // Each look at the clock takes a while, as reading does.
  let now = engine.clock.now();
  // A fixed step of 6 ms makes the slices independent of the machine's speed, so the exact sizes
  // can be expected.
  vi.spyOn(engine.clock, 'now').mockImplementation(() => (now += 6));
  expect(await readConfiguration()).toEqual([0, 1000, 2500]);
});

test.each([
  ['missing', {}],
  ['damaged', { [configUrl]: pack.slice(0, 50) }],
])('a %s configuration pack is loaded again', async (_kind, files) => {
  Object.assign(content.files, files);
  await start();
  // The damaged pack has to be noticed first: only then does `urls.format` give the new address. A
  // missing pack skips the loop, since there is no file under its address.
  while (content.files[configUrl] && !urls.versions.has(configUrl)) await setImmediate();
  // The damaged one may lie in the browser's cache: it is asked for under another address.
  content.files[urls.format(configUrl)] = pack;
  // Here the real clock decides on the slices, so only the final size is certain.
  expect((await readConfiguration()).at(-1)).toBe(2500);
});

test('the login dialog connects through stage events, as early as the client has started', async () => {
  const connect = vi.spyOn(Connection.prototype, 'connect').mockImplementation(() => {});
  const login = { account: 'lord' };
  // Connecting from within the start event shows that the client listens for `SOCKET_CONNECT`
  // before it announces the start.
  engine.stage.on(ModuleCommand.START_GAME, null, () => {
    engine.stage.event(ModuleCommand.SOCKET_CONNECT, ['ws://game', 'lord', 7, login]);
  });
  await start();
  expect(connect.mock.calls).toEqual([['ws://game']]);
  expect([roleState.loginaccount, roleState.loginserverid, roleState.curLoginInfo]).toEqual(['lord', 7, login]);

  engine.stage.on(ModuleCommand.SOCKET_OPENED, null, () => story.push('opened on the stage'));
  DispatchManager.addEventListener(ModuleCommand.OPEN_LOADING_DIALOG, null, () => story.push('loading'));
  DispatchManager.dispatchEvent(ModuleCommand.SOCKET_OPENED);
  engine.stage.event(ModuleCommand.OPEN_LOADING_DIALOG);
  engine.stage.event(ModuleCommand.OPEN_LOADING_DIALOG);
  // The first two entries are `controller` and `start`. Bus events reach the stage and stage
  // events the bus, but of the two requests for the loading dialog only one is passed on.
  expect(story.slice(2)).toEqual(['opened on the stage', 'loading']);
});

test('the stage follows the window, and screens hear of every change', async () => {
  // On a desktop page `updateScreenMode` would choose the horizontal mode, and the stage's size
  // would be worked out for a desktop.
  content.facts = { ...content.facts, isPC: false };
  host.use(content);
  await start();
  DispatchManager.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, null, () => {
    story.push([engine.stage.width, engine.stage.height, GlobalConfig.uiScale]);
  });
  for (const [width, height] of [
    [360, 780],
    [180, 390],
    [768, 1024],
  ] as const) {
    content.screen = { width, height, pixelRatio: 2 };
    engine.stage.event(EventType.RESIZE);
  }
  // The heights are 720 times the screen's height over its width: 720 × 780 / 360 = 1560 and 720 ×
  // 1024 / 768 = 960. The second screen has the proportions of the first, so the size stays, yet
  // listeners are told again.
  expect(story.slice(2)).toEqual([
    [720, 1560, 1],
    [720, 1560, 1],
    [720, 960, 0.75],
  ]);
});

test('a phone that slept with the client calls the server anew', async () => {
  content.facts = { ...content.facts, isPC: false };
  host.use(content);
  await start();
  const absences: number[] = [];
  vi.spyOn(Connection.prototype, 'ChecekConnectIsOn').mockImplementation((shownAt, hiddenAt) => {
    absences.push(shownAt - hiddenAt);
  });
  // Only `Date` is replaced: it stands still between the steps below, which makes the second
  // absence exact, while other timers stay real.
  vi.useFakeTimers({ toFake: ['Date'] });
  // The player may have looked elsewhere while the client started: that one begins with the start.
  for (const isVisible of [true, false, true]) {
    engine.stage.isVisibility = isVisible;
    engine.stage.event(EventType.VISIBILITY_CHANGE);
    // Moves the clock after each event. The client is hidden 20 seconds after the first showing
    // and shown again 20 seconds later, so the second absence is 20,000 ms.
    vi.setSystemTime(Date.now() + 20_000);
  }
  // This absence runs from the real start of the client, so it has only an upper bound.
  expect(absences[0]).toBeLessThan(5000);
  expect(absences[1]).toBe(20_000);
});
