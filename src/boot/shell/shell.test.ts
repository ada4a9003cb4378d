import { beforeEach, expect, test, vi } from 'vitest';
import { hexMD5 } from '#core/util/md5';
import { HeadlessAdapter } from '#engine/platform/HeadlessAdapter';
import { release } from './Build.ts';
import { createBootShell, type PageShell } from './createBootShell.ts';

/** What the page has run, in order. */
let run: string[];
/** What the content server has, by file. */
let files: Record<string, string>;
/**
 * Just the part after `state=` in the body of each report, such as `start_velajs`.
 */
let reports: string[];
let shell: PageShell;

/**
 * Takes the digest of what the file holds at the moment of the call. Changing `files` afterwards
 * leaves the address with the old digest, which is how a test makes a damaged script.
 */
const stamped = (file: string) => `${file}?v=${hexMD5(files[file])}`;

beforeEach(() => {
  vi.useFakeTimers();
  run = [];
  reports = [];
  files = { 'vela.ss.js': 'engine', 'js/preload.ss.js': 'preloader', 'js/bundle.ss.js': 'game' };
  vi.stubGlobal('document', {
    createElement: () => ({ text: '' }),
    head: { append: ({ text }: { text: string }) => run.push(text.split('\n')[0]) },
  });
  vi.stubGlobal('localStorage', new HeadlessAdapter().storage);
  vi.stubGlobal('fetch', async (address: string, options: { body?: string }) => {
    // Requests with a body are reports, those without are scripts. A report also gets the 404
    // below, which the sender ignores.
    if (options.body) reports.push(options.body.split('state=')[1]);
    const body = files[address.replace(/^https:\/\/content\/|\?.*/g, '')];
    return new Response(body ?? 'not found', { status: body === undefined ? 404 : 200 });
  });
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  shell = createBootShell({ ...release, contentUrl: 'https://content/' });
});

test('scripts run one after the other, but only those that the build has written', async () => {
  const first = Object.keys(files).map(stamped);
  // Stamped as `preloader`, now served as `prelo`: the digest fails on both tries, so the script
  // isn't run.
  files['js/preload.ss.js'] = 'prelo';
  const list = [...first, 'missing.js', 'unstamped.js'];
  files['unstamped.js'] = 'without digest';
  const onEnd = vi.fn();
  await shell.userMode(list, onEnd, [1, 2]);
  expect(run).toEqual(['engine', 'game', 'without digest']);
  // What could not be had is left for another try.
  expect([list, onEnd.mock.calls]).toEqual([[first[1], 'missing.js'], [[1, 2]]]);
  // The preloader's address matches neither reported name, so it leaves no trace here.
  expect(reports).toEqual(['start_velajs', 'finish_velajs', 'start_bundlejs', 'finish_bundlejs']);

  // The newest copy of a release may differ from what the release knows.
  shell.setNewEst(true);
  // The address still carries the old digest, but it is no longer compared. Without `/bin` in the
  // content address, the folder stays the same too.
  await shell.userMode([first[1]]);
  expect(run.at(-1)).toBe('prelo');
});

test.each([
  ['that the browser has kept as it came wrong', () => new Response('of the last release')],
  ['that a busy server has refused', () => new Response('busy', { status: 503 })],
])('a script %s is fetched anew', async (_, first) => {
  const address = stamped('js/bundle.ss.js');
  // Must be kept before the stub replaces it, or the new one would call itself. First tries get
  // the bad answer; reports and the `reload` try reach the server.
  const fromServer = fetch;
  vi.stubGlobal('fetch', async (url: string, options: RequestInit) =>
    options.cache === 'reload' || options.body ? fromServer(url, options) : first(),
  );
  const list = [address];
  await shell.userMode(list);
  expect([run, list]).toEqual([['game'], []]);
});

// The slow script speaks at 15 and 30 seconds and ends at 45, never silent for 20. The dead one is
// given up at 65, tried again and given up at 85, within the 100 seconds that pass.
test('a script of which nothing more is heard is given up, one that comes slowly is not', async () => {
  const pieceAfter = (seconds: number, pieces: string[]) =>
    new ReadableStream({
      async pull(stream) {
        await new Promise((resolve) => setTimeout(resolve, seconds * 1000));
        const piece = pieces.shift();
        if (piece === undefined) stream.close();
        else stream.enqueue(new TextEncoder().encode(piece));
      },
    });
  vi.stubGlobal('fetch', (address: string, { signal }: RequestInit) => {
    if (address.includes('slow')) return Promise.resolve(new Response(pieceAfter(15, ['sl', 'ow'])));
    // Settles only when the loader aborts, and then fails with its reason, as a real `fetch` does.
    return new Promise((_, fail) => signal!.addEventListener('abort', () => fail(signal!.reason)));
  });
  const told: number[] = [];
  vi.stubGlobal('loadingView', { loading: () => told.push(Date.now()) });
  const list = ['slow.js', 'dead.js'];
  const onEnd = vi.fn();
  shell.init();
  shell.enableTimer(true);
  const start = Date.now();
  // Not awaited: the load can't end before the clock is moved below.
  shell.userMode(list, onEnd);
  await vi.advanceTimersByTimeAsync(100_000);
  expect([run, list, onEnd.mock.calls.length]).toEqual([['slow'], ['dead.js'], 1]);
  // The page offers another try when it hears nothing for a while.
  expect(told.slice(-2).map((time) => (time - start) / 1000)).toEqual([15, 30]);
});

test("the page's bar creeps up to what the scripts so far are worth, and stops for good when it is told", () => {
  const shown: number[] = [];
  vi.stubGlobal('loadingView', { loading: (percent: number) => shown.push(percent) });
  vi.stubGlobal('fetch', () => new Promise(() => {}));
  const list = ['a.js', 'b.js', 'c.js', 'd.js'];
  // Has to come before `init`, which takes the number of scripts from this list.
  shell.setScriptlist(list);
  shell.init();
  shell.enableTimer(true);
  // Switched on twice on purpose: a single switching off must still end all movement.
  shell.enableTimer(true);
  shell.userMode(list);
  vi.advanceTimersByTime(1000);
  expect([shown.slice(0, 3), shown.at(-1)]).toEqual([[10, 15, 20], 75]);
  shell.enableTimer(false);
  const steps = shown.length;
  vi.advanceTimersByTime(1000);
  expect(shown.length).toBe(steps);
});

test('apps tell once where their files lie, and each time who reports', async () => {
  const asked: string[] = [];
  const answers: Record<string, string> = { cdnurl: 'https://content/appres/5/', gameplatform: 'store' };
  const createClass = () => ({
    call(_: string, name: string) {
      asked.push(name);
      return answers[name] ?? '';
    },
    callWithBack() {},
  });
  vi.stubGlobal('nativeRuntime', { os: 'android', createClass });
  expect([shell.replaceurl('a.js?v=1'), shell.replaceurl('b.js')]).toEqual([
    'https://content/a.js',
    'https://content/b.js',
  ]);
  expect([asked, shell.appcall()]).toEqual([['cdnurl'], true]);
  // Loading the engine sends reports, and each of them asks the app for its platform first.
  await shell.userMode(['vela.ss.js']);
  expect([shell.getPlatName(), run]).toEqual(['store', ['engine']]);
});

test('a notched phone gives room for its bar, and damaged parameters stop no load', async () => {
  const versionXml = '<a><cdnurl>https://content/</cdnurl></a>';
  const deviceInfo = '{"devicename":"iPhone12,1"}';
  const createClass = () => ({ call: () => '', callWithBack() {} });
  const native = { os: 'ios', deviceInfo, versionXml, createClass };
  vi.stubGlobal('nativeRuntime', native);
  expect([shell.replaceurl('a.js'), shell.getmatrixy()]).toEqual(['https://content/a.js', 100]);
  // The folder isn't asked for again, so it is the report that now meets the damaged document and
  // goes without a platform.
  native.versionXml = '<a><cdnurl>';
  await shell.userMode(['vela.ss.js']);
  expect(run).toEqual(['engine']);
});

test("what the page has set wins over the shell's own values", () => {
  // An empty string from the page counts as nothing said, so the shell's own `//stat/` stands.
  vi.stubGlobal('SERVER_CNF', { PLAT_NAME: 'fromPage', STAT_URL: '' });
  shell.setPlatName('own');
  shell.setStatUrl('//stat/');
  expect([shell.getPlatName(), shell.getStatUrl(), shell.getVal('missing')]).toEqual([
    'fromPage',
    '//stat/',
    undefined,
  ]);
});

test('a tap on the stage keeps the screen on, and so does each return to the page', () => {
  const page = Object.assign(new EventTarget(), { hidden: false });
  const request = vi.fn(async () => {});
  vi.stubGlobal('document', page);
  vi.stubGlobal('navigator', { wakeLock: { request } });
  shell.enableNoSleep();
  // The stage lets no click follow.
  for (const type of ['pointerdown', 'pointerup', 'touchend']) page.dispatchEvent(new Event(type));
  // Of the three events only `pointerup` is listened for, and just once.
  expect(request).toHaveBeenCalledTimes(1);
  page.hidden = true;
  page.dispatchEvent(new Event('visibilitychange'));
  page.hidden = false;
  page.dispatchEvent(new Event('visibilitychange'));
  expect(request).toHaveBeenCalledTimes(2);
});

test.each([
  ['iPhone', ['ios://game', 'https://store/ios']],
  ['Android', ['android://game', 'https://store/android']],
  ['Desktop', []],
])('a page on %s leads into the app, and to its download when nothing has opened', (userAgent, expected) => {
  const visited: string[] = [];
  vi.stubGlobal('navigator', { userAgent });
  vi.stubGlobal('location', {
    set href(address: string) {
      visited.push(address);
    },
  });
  shell.openApp('ios://game', 'https://store/ios', 'android://game', 'https://store/android');
  // Enough for both waits, 25 ms on iOS and 500 ms on Android, and well below the 5000 ms that
  // would count as having left for the app.
  vi.advanceTimersByTime(1000);
  expect(visited).toEqual(expected);
});
