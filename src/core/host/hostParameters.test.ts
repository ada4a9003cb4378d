import { afterEach, beforeEach, expect, test } from 'vitest';
import { engine } from '#engine/Engine';
import { urls } from '#engine/io/urls';
import { XmlDocument } from '#engine/io/XmlDocument';
import { HeadlessAdapter } from '#engine/platform/HeadlessAdapter';
import type { HostFacts, SystemReport } from '#engine/platform/HostAdapter';
import { host } from '#engine/platform/host';
import type { NativeRuntime } from '#engine/platform/NativeRuntime';
import { notch } from '#engine/ui/notch';
import { fakeBootShell } from '#test/fakes/fakeBootShell';
import { startStage } from '#test/testStage';
import { ModuleCommand } from '../constants/ModuleCommand.ts';
import { GameStart } from '../GameStart.ts';
import { GlobalConfig } from '../GlobalConfig.ts';
import type { BootShell } from './BootShell.ts';
import { getDeviceInfo } from './deviceInfo.ts';
import { checkLogUrl, customSomeThing, ParamSyn, SynParamByXml } from './hostParameters.ts';

const atStart = { ...GlobalConfig };
const globals = globalThis as { iosjsoninfo?: string };

beforeEach(() => {
  startStage();
});

afterEach(() => {
  forgetParameters();
  delete globals.iosjsoninfo;
});

function forgetParameters(): void {
  Object.assign(GlobalConfig, atStart);
  notch.height = 0;
}

/** Runs the client in a host of the given kind. */
function enter(facts: Partial<HostFacts>, systemReport?: SystemReport | null): void {
  const adapter = Object.assign(new HeadlessAdapter(), { systemReport });
  adapter.facts = { ...adapter.facts, ...facts };
  host.use(adapter);
}

/** Fills the configuration of the second script: the first one has filled its own from the same sources. */
function synAgain(shell: BootShell): void {
  ParamSyn(shell);
  forgetParameters();
  ParamSyn(shell);
}

/** A shell of an installed app, whose classes answer what the table says. */
function app(os: string, answers: Record<string, string>, more: Partial<NativeRuntime> = {}): NativeRuntime {
  const answer = (method: string, key?: unknown) => answers[String(key ?? method)] ?? '';
  return {
    os,
    version: '3',
    appVersion: '1.0',
    appLocalVersion: '1.0',
    appLibVersion: '1.2.0',
    deviceInfo: 'phone',
    networkType: 'wifi',
    memory: { total: 4, used: 1, available: 3 },
    createClass: () => ({
      call: answer,
      callWithBack: (callback, method) => callback(answer(method)),
    }),
    onNetworkChange: (listener) => listener('4g'),
    exit() {},
    ...more,
  };
}

const xml = (values: Record<string, string>) =>
  `<root>${Object.entries(values).map(([name, value]) => `<${name}>${value}</${name}>`)}</root>`;

test('a page gives what its shell holds, with sound values where it holds none', () => {
  const values: Record<string, string> = { guajiindex: '3', common_ui: '2', miniSdkName: 'page' };
  ParamSyn(
    fakeBootShell({
      getGameVersion: () => '11153',
      getPlatName: () => 'abc',
      getUpdateUrl: () => 'http://update',
      getVal: (key) => values[key],
    }),
  );
  const { gameVersion, gameVersionStr, PlatName, UpdateUrl, guajiindex, common_ui, sdkName } = GlobalConfig;
  expect([gameVersion, gameVersionStr, PlatName, UpdateUrl]).toEqual(['1.0.0.11153', '11153', 'abc', 'http://update']);
  expect([guajiindex, common_ui, sdkName, GlobalConfig.hasSdk()]).toEqual([3, '2', 'page', true]);

  ParamSyn(fakeBootShell({ isDebug: () => true, getUpdateUrl: () => 'http://update', getVal: () => 'abc' }));
  expect([GlobalConfig.guajiindex, GlobalConfig.PlatName, GlobalConfig.UpdateUrl]).toEqual([1, 'test', '/update']);
});

test.each<[string, Partial<HostFacts>, Partial<BootShell>, string[]]>([
  ['a desktop page', { isPC: true }, {}, ['isNormalPC']],
  ['a wide desktop page', { isPC: true }, { getpctype: () => 1 }, ['isNormalPC', 'isYeGame']],
  ['a page on a phone', { isPC: false, isAndroid: true }, { getpctype: () => 1 }, []],
  ['a mini-game', { isPC: false, isWeixinMiniGame: true }, {}, ['isMiniGameAll']],
  ['an app for Android', { isPC: false, native: app('android', {}) }, {}, ['isAppAndroid']],
  ['an app for iOS', { isPC: false, native: app('ios', {}) }, {}, ['isAppIos', 'isIos']],
])('%s is known by its flags', (_name, facts, shell, expected) => {
  enter(facts);
  ParamSyn(fakeBootShell(shell));
  const flags = ['isNormalPC', 'isYeGame', 'isMiniGameAll', 'isAppAndroid', 'isAppIos', 'isIos'] as const;
  expect(flags.filter((flag) => GlobalConfig[flag])).toEqual(expected);
});

test('an app for Android tells of itself; an exception for an answer counts as none', () => {
  const answers = {
    notchInfo: '{"is":true}',
    getUUID: 'u1',
    isDebug: 'false',
    ChildVersion: '3',
    cdnurl: 'https://cdn/',
    issimu: 'true',
  };
  enter({ isPC: false, isAndroid: true, native: app('android', answers) });
  ParamSyn(fakeBootShell({ getCdnUrl: () => 'https://page/', getPlatName: () => 'abc' }));
  const { excursion_y, UUID, cdnURL, IsSimu, PlatName, netStatus, appChildVersion } = GlobalConfig;
  expect([excursion_y, UUID, cdnURL, IsSimu]).toEqual([50, 'u1', 'https://cdn/', true]);
  expect([PlatName, netStatus, appChildVersion]).toEqual(['abc', '4g', '3']);
  const info = JSON.parse(getDeviceInfo());
  expect(Object.keys(info)[0]).toBe('totalmem');
  expect(Object.keys(info).at(-1)).toBe('hardwareinfo');

  forgetParameters();
  enter({ native: app('android', { notchInfo: 'java.lang.NullPointerException' }) });
  ParamSyn(fakeBootShell());
  expect(GlobalConfig.excursion_y).toBe(0);
});

test('apps for iOS bring a document, or a text for the page that they show', () => {
  const versionXml = xml({ serverinfo: 'https://app', gameplatform: 'ios_app', appsize: 'big' });
  enter({ isPC: false, isIOS: true, native: app('ios', { getUUID: 'u2' }, { versionXml, appChildVersion: '4' }) });
  ParamSyn(fakeBootShell());
  expect([GlobalConfig.UpdateUrl, GlobalConfig.PlatName, GlobalConfig.UUID]).toEqual(['https://app', 'ios_app', 'u2']);
  expect([GlobalConfig.appsize, GlobalConfig.appChildVersion]).toEqual([0, '4']);

  forgetParameters();
  enter({ isPC: false, isIOS: true });
  globals.iosjsoninfo = JSON.stringify({ gameplatform: 'ios_web', iosnativetype: 2, guajiindex: 4 });
  synAgain(fakeBootShell());
  expect([GlobalConfig.PlatName, GlobalConfig.isIos, GlobalConfig.guajiindex]).toEqual(['ios_web', true, 4]);
  expect(JSON.parse(getDeviceInfo()).userAgent).toBe('headless');
});

test('a mini-game gets its parameters with the package, and its system from the host', () => {
  enter({ isPC: false, isWeixinMiniGame: true }, { platform: 'devtools', model: 'iPhone 12 mini' });
  const shell = fakeBootShell();
  shell.setXmlParam(
    xml({ serverinfo: 'http://update', cdnurl: 'https://cdn', gameplatform: 'wx', privacy_pop: 'false' }),
  );
  synAgain(shell);
  expect([GlobalConfig.UpdateUrl, GlobalConfig.cdnURL, GlobalConfig.PlatName]).toEqual([
    'https://update',
    'https://cdn',
    'wx',
  ]);
  expect([GlobalConfig.privacy_pop, GlobalConfig.excursion_y, host.isIOS, host.isAndroid]).toEqual([
    false,
    50,
    true,
    false,
  ]);
  SynParamByXml(new XmlDocument(xml({ privacy_pop: 'true' })));
  expect(GlobalConfig.privacy_pop).toBe(false);
});

test('of version parameters that are damaged or lack something, the rest counts', () => {
  GlobalConfig.privacy_checked = true;
  GlobalConfig.guajiindex = -1;
  SynParamByXml(
    new XmlDocument('<root><guajiindex>5</guajiindex><login_bg_type>x</login_bg_type><privacy_checked>false'),
  );
  const { guajiindex, login_bg_type, notice_pop, privacy_checked } = GlobalConfig;
  expect([guajiindex, login_bg_type, notice_pop, privacy_checked]).toEqual([5, 0, true, true]);
});

test('accounts that are watched get the log address and no guide', () => {
  let logAddress = '';
  const shell = fakeBootShell({
    setLogUrl: (address) => {
      logAddress = address;
    },
  });
  globalThis.BootShell = shell;
  shell.setXmlParam(xml({ accounts: 'king, lord', logip: '10.0.0.1' }));
  GameStart.init();
  const logIn = (account: string) => {
    checkLogUrl(account);
    // The second script has a configuration of its own.
    GlobalConfig.enableGuide = true;
    engine.stage.event(ModuleCommand.SOCKET_CONNECT, ['no address', account, 1, {}]);
    return [logAddress, GlobalConfig.enableGuide];
  };
  expect([logIn('other'), logIn('lord')]).toEqual([
    ['', true],
    ['10.0.0.1', false],
  ]);
  // Whoever comes after him on the same page has the guide again.
  expect(logIn('other')[1]).toBe(true);
});

test('debug builds fetch each file anew, once', () => {
  const { customFormat } = urls;
  GlobalConfig.IsDebug = true;
  customSomeThing();
  const address = urls.format('res/a.png');
  expect(address).toMatch(/^res\/a\.png\?v=\d+$/);
  expect([urls.format('res/a.png'), urls.format('other/a.png')]).toEqual([address, 'other/a.png']);
  urls.customFormat = customFormat;
  urls.versions.clear();
});
