/*
 * Sends errors down the ways they take in the client, from a timer callback, the host or a direct
 * call, and checks what reaches the remote log, the report client and the player's dialog, with
 * secrets masked. `enter` has to come before the first error: it installs a watched host, starts
 * `ErrorManager` on it and opens the log line by hand. The host notes log lines and dialogs
 * itself, while the fake client and the fake app both write into `reports`. Singletons and
 * `GlobalConfig` outlive a test, so the hook after each test closes the log and puts the settings
 * back.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { faults } from '#engine/core/faults';
import { engine } from '#engine/Engine';
import type { WebSocketLike } from '#engine/io/Socket';
import { HeadlessAdapter } from '#engine/platform/HeadlessAdapter';
import type { HostFacts } from '#engine/platform/HostAdapter';
import { host } from '#engine/platform/host';
import type { NativeRuntime } from '#engine/platform/NativeRuntime';
import { startStage, type TestStage } from '#test/testStage';
import { GlobalConfig } from '../GlobalConfig.ts';
import { ErrorManager } from './ErrorManager.ts';
import { composeLine } from './LogManager.ts';
import { RemoteLog } from './RemoteLog.ts';
import { type ReportEvent, SentryUtils } from './SentryUtils.ts';
import { withoutSecrets } from './secrets.ts';

/**
 * A shallow copy: tests may replace fields of `GlobalConfig`, but a change inside an array would
 * survive `Object.assign` and reach the next test.
 */
const atStart = { ...GlobalConfig };
const reportsAtStart = { ...SentryUtils };

/** A host that notes where errors go. */
class WatchedHost extends HeadlessAdapter {
  readonly log: string[] = [];
  readonly dialogs: string[] = [];
  readonly calls: string[] = [];
  logLine: WebSocketLike | null = null;
  /**
   * Does nothing until a listener registers through `onUncaughtError`; afterwards a test calls it
   * to play an uncaught error of the host.
   */
  raise: (message: string, error: Error | null) => void = () => {};

  override onUncaughtError(listener: (message: string, error: Error | null) => void): void {
    this.raise = listener;
  }

  override async confirm(question: string): Promise<boolean> {
    this.dialogs.push(question);
    return false;
  }

  override openSocket(address: string): WebSocketLike {
    this.calls.push(address);
    // Nothing fires by itself on this socket. The client puts its handlers on the returned object,
    // and the tests call `onopen` and `onclose` through `logLine`.
    const line = { binaryType: '', onopen: null, onmessage: null, onclose: null, onerror: null, close() {} };
    this.logLine = { ...line, send: (text) => this.log.push(String(text)) };
    return this.logLine;
  }
}

let play: TestStage;
let reports: string[] = [];

function enter(facts: Partial<HostFacts> = {}): WatchedHost {
  const watched = new WatchedHost();
  watched.facts = { ...watched.facts, ...facts };
  host.use(watched);
  // Comes after `host.use`, so that the listener for uncaught errors lands on this host and
  // `raise` is connected.
  ErrorManager.init();
  RemoteLog.instance.connect('ws://log');
  watched.logLine?.onopen?.();
  return watched;
}

/** An installed app whose calls end up among the reports. */
function app(os: string): NativeRuntime {
  const call = (method: string, ...args: unknown[]) => {
    reports.push([method, ...args].join(' '));
    return '';
  };
  // Whatever class is asked for, the same `call` answers, so `reports` holds reports and dialogs
  // of the app in the order of their calls.
  return { os, createClass: () => ({ call, callWithBack() {} }) } as unknown as NativeRuntime;
}

beforeEach(() => {
  play = startStage();
  reports = [];
  // Exceptions are kept as `String(error)`, so `new Error('broken')` appears as `Error: broken`,
  // without its stack.
  globalThis.errorReportClient = {
    init() {},
    setUser() {},
    setTag() {},
    captureMessage: (text) => reports.push(text),
    captureException: (error) => reports.push(String(error)),
  };
  for (const channel of ['log', 'error', 'warn'] as const) vi.spyOn(console, channel).mockImplementation(() => {});
});

afterEach(() => {
  RemoteLog.instance.close();
  // Undoes the level that the remote log test raises; the log is a singleton and would stay quiet
  // for later tests.
  RemoteLog.setLogLevel(0);
  Object.assign(GlobalConfig, atStart);
  globalThis.errorReportClient = undefined;
});

test('an error reaches log, report and dialog once; after five the player is left in peace', () => {
  const page = enter();
  engine.timer.once(1, play, () => {
    throw new Error('broken');
  });
  play.frame();
  expect([page.log.length, page.dialogs.length, reports]).toEqual([1, 1, ['Error: broken']]);
  // The `s` flag lets the dot run across the line breaks of the stack, up to the mark that ends a
  // log entry.
  expect(page.log[0]).toMatch(/^很抱歉.*：\nbroken\nError: broken.*~&%\*#@$/s);

  // The page's own client hears of the host's errors by itself.
  page.raise('Uncaught', new Error('SecurityError: no storage'));
  for (let i = 0; i < 5; i++) page.raise('Uncaught', new Error('again'));
  page.raise('Script error.', null);
  // The thrown error, the SecurityError, five times `again` and the script error make 1 + 1 + 5 +
  // 1 = 8 log lines. Four dialogs were shown, and the client got the first error alone.
  expect([page.log.length, page.dialogs.length, reports.length]).toEqual([8, 4, 1]);
});

test.each([
  ['android', 'showRebootAppDialogDelay', ['initAndroidSentry', 'sendMsg TypeError: no hero']],
  ['ios', 'showMyAlertView:', []],
])('the app for %s shows its own dialog', (os, dialog, reported) => {
  const page = enter({ native: app(os) });
  // Message and error differ on purpose: the report has to carry `no hero`, which stands in the
  // error object.
  page.raise('TypeError: no', new TypeError('no hero'));
  expect(page.dialogs).toEqual([]);
  // One more than the listed reports, for the dialog, which comes last: three calls on Android,
  // one on iOS.
  expect(reports).toHaveLength(reported.length + 1);
  for (const text of reported) expect(reports.join()).toContain(text);
  expect(reports.at(-1)).toContain(dialog);
});

test('mini-games report nothing, but log and ask', () => {
  const page = enter({ isWeixinMiniGame: true });
  faults.report(new Error('broken'));
  SentryUtils.sendWarningMsg('odd');
  expect([page.log.length, page.dialogs.length, reports]).toEqual([1, 1, []]);
});

test('no account token, password or payment leaves with an error', () => {
  GlobalConfig.token = 'tok-4711-x';
  const page = enter();
  const message =
    'login of lord failed at https://sdk/login?uid=7&token=abc123: {"password":"geheim","order_id":"A99"}';
  // The token at the end has no name before it, so the name pattern can't find it; it is masked
  // because it equals `GlobalConfig.token` and is longer than five characters.
  faults.report(new Error(`${message} tok-4711-x`));
  const sent = [...page.log, ...page.dialogs, ...reports].join();
  expect([page.log.length, page.dialogs.length, reports.length]).toEqual([1, 1, 1]);
  expect(sent).toContain('login of lord failed at https://sdk/login?uid=7&token=***');
  expect(sent).not.toMatch(/abc123|geheim|A99|4711/);
});

// A quoted value goes as a whole, spaces included. `sign` counts as a whole word only, so `signIn`
// and `design` keep their values.
test.each([
  ['m_login_auth_tos.token_key: "a b" is too long', 'm_login_auth_tos.token_key: *** is too long'],
  ['sign=0a1b&time=3', 'sign=***&time=3'],
  ["{ cp_order_id: 'x-1', gold: 5 }", '{ cp_order_id: ***, gold: 5 }'],
  ['at PayDialog.open (bundle:3:17)', 'at PayDialog.open (bundle:3:17)'],
  ['signIn: 3, design = 4', 'signIn: 3, design = 4'],
])('%s', (text, expected) => {
  expect(withoutSecrets(text)).toBe(expected);
});

test("the page's client sends the same sound error once, and no secrets of its own", () => {
  Object.assign(SentryUtils, reportsAtStart);
  let settings!: { beforeSend(event: ReportEvent): object | null };
  enter();
  globalThis.errorReportClient!.init = (given) => {
    settings = given as typeof settings;
  };
  // The first report after the reset sets up the client, which fills `settings`; the filter below
  // can't be called earlier.
  SentryUtils.sendWarningMsg('odd');
  expect(reports).toEqual(['-----warning-------odd']);
  const title = 'EncodingError: Unable to decode audio data';
  const sent = [{ title }, { title }, { exception: { values: [{ value: 'pwd=1', password: 'x' }] } }];
  // The repeated title yields null, which drops the event. In the last one `pwd=1` is masked
  // inside its text, `password` by the name of its field.
  expect(sent.map(settings.beforeSend)).toEqual([
    { title },
    null,
    { exception: { values: [{ value: 'pwd=***', password: '***' }] } },
  ]);
});

test('the remote log sends what its level lets through, and calls again after a while', () => {
  const page = enter();
  RemoteLog.setLogLevel(1);
  RemoteLog.instance.log('quiet');
  RemoteLog.instance.warning('heard');
  RemoteLog.instance.error('');
  expect(page.log).toEqual(['heard~&%*#@']);

  page.logLine?.onclose?.();
  for (const pause of [1000, 2000, 3000]) {
    play.wait(pause);
    RemoteLog.instance.warning('lost');
  }
  // Six seconds bring one new call. Its socket is never opened here, so none of the three warnings
  // arrives.
  expect([page.calls.length, page.log.length]).toEqual([2, 1]);
});

test('values in one line: objects with their plain fields', () => {
  class Point {
    x = 1;
    list = [2];
  }
  // The first value is followed by two spaces, the others by commas; the array field is left out,
  // and null shows as `{}`.
  expect(composeLine(['a', 1, new Point(), null])).toBe('a  1,Point{x = 1\n},{}');
});
