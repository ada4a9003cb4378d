/*
 * Runs the start of a mini-game against a fake host, and checks how the kind of host is told from
 * the globals. The fake writes each request and each load of the main program into `asked`, in
 * order, and takes its replies from `answers`. A test sets these, calls `wxrequest` and compares
 * what was asked. The shared state is set anew before each test. The fake calls back at once, so
 * only a retry needs the timers.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { deflate } from '#engine/io/zlib';
import { release } from '../shell/Build.ts';
import { createBootShell, type PageShell } from '../shell/createBootShell.ts';
import { miniGameHost } from './miniGameHost.ts';
import { type StartingHost, wxrequest } from './wxrequest.ts';

const version = { applibversion: '2.1', platname: 'store', wiversion: '11153' };

let shell: PageShell;
let asked: string[];
let answers: ({ statusCode: number; data: string } | null)[];
/** How often the host can't load the main program. */
let missingCores: number;
let show: Parameters<Parameters<StartingHost['onShow']>[0]>[0];
let config: string;

const host: StartingHost = {
  getFileSystemManager: () => ({
    readFileSync: (path) => (path === 'config.bin' ? deflate(new TextEncoder().encode(config)).buffer : fail()),
  }),
  request({ url, data, success, fail }) {
    asked.push(`${url} ${Object.entries(data)}`);
    // The last answer stays in the list and serves every further request.
    const answer = answers.length > 1 ? answers.shift() : answers[0];
    if (answer) success!(answer);
    else fail!({ errMsg: 'no line' });
  },
  // The main program finds its parameters when it is loaded.
  loadSubpackage({ name, fail }) {
    asked.push(`${name} ${shell.getXmlParam()}`);
    if (missingCores-- > 0) fail!({ errMsg: 'no line' });
  },
  onShow: (listener) => listener(show),
};

/**
 * Inside `request` and `loadSubpackage` the name `fail` means the host's callback instead.
 */
function fail(): never {
  throw new Error('no such file');
}

beforeEach(() => {
  shell = createBootShell({ ...release, updateUrl: '//update' });
  asked = [];
  answers = [{ statusCode: 200, data: '<a/>' }];
  missingCores = 0;
  show = { query: { scene: 'a%3D1', cname: 'friend' } };
  // The offset counts from the start of the text: 7 digits and the 7 characters of `{"a":1}` make
  // 14.
  config = '0000014{"a":1}{"b":"\\u5175"}';
  vi.stubGlobal('TextDecoder', undefined);
  vi.spyOn(console, 'log').mockImplementation(() => {});
});

test('a mini-game reads its package, asks for its parameters and then loads the game', () => {
  wxrequest(shell, host, version);
  expect(asked).toEqual(['https://update/store/android/version.php v,2.1,w,11153', 'core <a/>']);
  expect([shell.getIncludeObj(), shell.getPropertyObj()]).toEqual([{ a: 1 }, { b: '兵' }]);
  expect([shell.getSceneId(), shell.getCnameId(), shell.getAppLibVersion()]).toEqual(['a=1', 'friend', '2.1']);

  wxrequest(shell, host, { ...version, cdnurl: 'https://c/' });
  expect(asked[2]).toMatch(/,cdnurl,https:\/\/c\/$/);
});

test('a mini-game without a line asks again, soon at first, until it has everything', () => {
  vi.useFakeTimers();
  const complaints = [
    { statusCode: 502, data: 'Bad gateway' },
    { statusCode: 200, data: '<br />\n<b>Fatal error: no database' },
  ];
  // `answers[0]` is read before the new list replaces the old one, so the good answer from
  // `beforeEach` comes seventh.
  answers = [null, ...complaints, null, null, null, answers[0]];
  missingCores = 1;
  wxrequest(shell, host, version);
  const countAfter = (seconds: number) => {
    vi.advanceTimersByTime(seconds * 1000);
    return asked.length;
  };
  // Requests go out at 0, 1, 2, 3 and 4 s. The fifth failure brings the pause of 10 s, so the
  // sixth follows at 14 s.
  expect([countAfter(0), countAfter(4), countAfter(9), countAfter(1)]).toEqual([1, 5, 5, 6]);
  // At 24 s the seventh request succeeds and the load follows at once, which makes 8. The load
  // counts its own tries from one, so it is repeated after 1 s.
  expect([countAfter(10), countAfter(1), countAfter(60)]).toEqual([8, 9, 9]);
  expect(asked.slice(-2)).toEqual(['core <a/>', 'core <a/>']);
});

test('an operator’s slip in the parameters keeps nobody out of a mini-game', () => {
  vi.useFakeTimers();
  answers = [{ statusCode: 200, data: '<a><appsize>5</appsize><b></a>' }];
  wxrequest(shell, host, version);
  vi.advanceTimersByTime(10_000);
  // The damaged answer is refused four times and taken the fifth time, as it has an `appsize`:
  // five requests and one load.
  expect([asked.length, asked.at(-1)]).toEqual([6, expect.stringMatching(/^core/)]);
});

test('a damaged package ends the start before anything is asked', () => {
  config = '0000014{"a":';
  expect(() => wxrequest(shell, host, version)).toThrow();
  expect(asked).toEqual([]);
});

test('mini-games are told from each other, and from pages that have such an object, too', () => {
  const kind = () => miniGameHost()?.kind ?? null;
  expect(kind()).toBeNull();
  vi.stubGlobal('wx', {});
  expect(kind()).toBe('weixin');
  // The stubs add up: `wx` is still there, and `qq` beside it decides.
  vi.stubGlobal('qq', {});
  expect(kind()).toBe('qq');
  vi.stubGlobal('document', {});
  expect(kind()).toBeNull();
});
