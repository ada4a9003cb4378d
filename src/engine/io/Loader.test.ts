/*
 * Runs the loader against faked content and a stage whose time the tests move on by hand.
 * Completions made by `told` and console warnings go into one `log`, so a test can check who was
 * told what, and in which order. `content.asked` shows which files were really requested. Trouble
 * on the way is played by replacing single answers of `content.request`; once those are used up,
 * calls reach the fake again.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Handler } from '#engine/core/Handler';
import { NoAnswer } from '#engine/platform/NoAnswer';
import { arrive, type FakeContent, serveContent } from '#test/fakes/fakeContent';
import { startStage, type TestStage } from '#test/testStage';
import { Loader } from './Loader.ts';
import { urls } from './urls.ts';

let stage: TestStage;
let content: FakeContent;
let loader: Loader;
let log: string[];

/** A completion that notes its name and what it got. */
const told = (name: string) =>
  Handler.create(null, (...args: unknown[]) => log.push(`${name} ${JSON.stringify(args)}`));

/** Like `arrive`, for the loader under test. */
async function settle(): Promise<void> {
  // Goes round at least once, and again while something is under way, because files that wait for
  // a free transfer begin only after others have ended.
  do await arrive(stage);
  while (loader.isLoading);
}

beforeEach(() => {
  stage = startStage();
  content = serveContent({ 'a.json': [1, 2], 'b.txt': 'text', 'c.xml': '<a><b>x</b></a>' });
  loader = new Loader();
  log = [];
  vi.spyOn(console, 'warn').mockImplementation((line) => log.push(`warning ${line}`));
});

// `urls` is shared by the whole module, so a root or version left behind would change the
// addresses in later tests.
afterEach(() => {
  urls.root = '';
  urls.versions.clear();
});

// The log still has two lines right after the third call: even a cached file is told only with the
// next frame.
test('a file under way is fetched once and each caller is told, never within the call', async () => {
  loader.load('a.json', told('first'));
  loader.load('a.json', told('second'));
  expect(loader.isLoading).toBe(true);
  await settle();
  loader.load('a.json', told('cached'));
  expect(log).toEqual(['first [[1,2]]', 'second [[1,2]]']);
  stage.frame();
  expect(log.at(-1)).toBe('cached [[1,2]]');
  expect(content.asked).toEqual(['a.json']);
});

test('a list completes once, also when a file is missing, which is named, not kept, and tried again', async () => {
  const shares: number[] = [];
  const progress = Handler.create(null, (share: number) => shares.push(share));
  loader.load(['a.json', { url: 'gone.bin', type: 'json' }, 'b.txt'], told('list'), progress);
  await settle();
  expect(log).toEqual(['warning Loader: "gone.bin" can\'t be loaded: answer 404', 'list [false]']);
  expect(shares.at(-1)).toBe(1);
  // The shares may never go down. `sort` changes its array, hence the copy; it compares as text,
  // which gives the right order for plain decimals from 0 to 1.
  expect(shares).toEqual([...shares].sort());

  // The file exists now. Had the failure been kept, this load would not get the new content.
  content.files['gone.bin'] = { now: 'here' };
  loader.load('gone.bin', told('again'), null, 'json');
  await settle();
  expect(log.at(-1)).toBe('again [{"now":"here"}]');
});

test('a file that got lost on the way is fetched anew for whoever asks after a while, and for all who wait', async () => {
  loader.maxTransfers = 1;
  // The replaced answer never comes, and it bypasses the fake, so `content.asked` stays empty
  // until the loader makes a second request. After 30 s a new caller just joins the wait; after 70
  // s one sets off that request, though the only transfer is still taken by the lost one.
  vi.spyOn(content, 'request').mockReturnValueOnce({ answer: new Promise(() => {}), abort() {} });
  loader.load('a.json', told('first'));
  stage.wait(30_000);
  loader.load('a.json', told('soon'));
  expect(content.asked).toEqual([]);
  stage.wait(40_000);
  loader.load('a.json', told('later'));
  await settle();
  expect(log).toEqual(['first [[1,2]]', 'soon [[1,2]]', 'later [[1,2]]']);
  expect(content.asked).toEqual(['a.json']);
});

test('a file survives a moment without a connection, in which others have their turn, and a busy server; it is given up in the end', async () => {
  loader.maxTransfers = 1;
  const broken = (times: number) => {
    const request = vi.spyOn(content, 'request');
    for (let i = 0; i < times; i++) {
      // Made only when the loader asks: a promise rejected in advance would count as an unhandled
      // rejection until somebody took it.
      request.mockImplementationOnce(() => ({ answer: Promise.reject(new NoAnswer('offline')), abort() {} }));
    }
  };
  const wait = async (ms: number) => {
    stage.wait(ms);
    // One answer passes through several promises, so a single round may not be enough to see its
    // outcome.
    for (let i = 0; i < 5; i++) await arrive(stage);
  };
  broken(1);
  loader.load('a.json', told('first'));
  loader.load('b.txt', told('other'));
  await wait(100);
  expect(log).toEqual(['other ["text"]']);
  await wait(1000);
  expect(log.at(-1)).toBe('first [[1,2]]');

  const busy = { answer: Promise.resolve({ status: 503, content: '' }), abort() {} };
  vi.spyOn(content, 'request').mockReturnValueOnce(busy);
  content.files['d.json'] = [4];
  loader.load('d.json', told('from a busy server'));
  for (let i = 0; i < 2; i++) await wait(1000);
  expect(log.at(-1)).toBe('from a busy server [[4]]');

  // The fake does have `c.xml`, so a fifth request would succeed. That the completion gets null
  // shows that the loader gives up after four failures at the latest.
  broken(4);
  loader.load('c.xml', told('lost'), null, 'text');
  for (let i = 0; i < 4; i++) await wait(7000);
  expect(log.slice(3)).toEqual(['warning Loader: "c.xml" can\'t be loaded: offline', 'lost [null]']);
  expect(loader.isLoading).toBe(false);
});

test('a file that was only slow serves those who have asked anew', async () => {
  // The empty function only satisfies the compiler, which can't see that the promise sets the real
  // one at once.
  let arrives = (_: { status: number; content: string }) => {};
  const slow = new Promise<{ status: number; content: string }>((resolve) => {
    arrives = resolve;
  });
  vi.spyOn(content, 'request')
    .mockReturnValueOnce({ answer: slow, abort() {} })
    .mockReturnValueOnce({ answer: new Promise(() => {}), abort() {} });
  loader.load('a.json', told('first'));
  stage.wait(70_000);
  loader.load('a.json', told('later'));
  arrives({ status: 200, content: '[1,2]' });
  await arrive(stage);
  expect(log).toEqual(['first [[1,2]]', 'later [[1,2]]']);
});

// Nobody asks for `a.json` again here, unlike above: the watched loader itself has to notice the
// loss within 80 s and free the only transfer. The log is sorted because the order of the two
// doesn't matter.
test('files that got lost on the way keep the others from their turn for a while only', async () => {
  loader.maxTransfers = 1;
  loader.watch();
  vi.spyOn(content, 'request').mockReturnValueOnce({ answer: new Promise(() => {}), abort() {} });
  loader.load('a.json', told('lost'));
  loader.load('b.txt', told('next'));
  stage.wait(80_000);
  await settle();
  expect(log.sort()).toEqual(['lost [[1,2]]', 'next ["text"]']);
});

// Lower numbers go first. `1` starts at once, as nothing else is under way. The second call lifts
// `2` from 2 to 0, level with `4`, which already had that priority and stays ahead; `3` with 1
// comes last, and `2` is requested only once.
test('urgent files go first, and no more than allowed at once', async () => {
  loader.maxTransfers = 1;
  for (const [url, priority] of [
    ['1', 1],
    ['2', 2],
    ['3', 1],
    ['4', 0],
  ] as const) {
    content.files[url] = 'x';
    loader.load(url, null, null, 'text', priority);
  }
  loader.load('2', null, null, 'text', 0); // somebody can't wait for it any more
  expect(content.asked).toEqual(['1']);
  await settle();
  expect(content.asked).toEqual(['1', '4', '2', '3']);
});

test('the cache lets go when told, is passed over when asked, and nothing joins it unwanted', async () => {
  loader.load('b.txt', null, null, null, 1, false);
  await settle();
  expect(loader.getRes('b.txt')).toBeNull();
  loader.load('b.txt');
  await settle();
  content.files['b.txt'] = 'newer';
  // The last argument passes over the cache, which still holds `text`; the new answer then takes
  // its place.
  loader.load('b.txt', null, null, null, 1, true, null, true);
  await settle();
  expect(loader.getRes('b.txt')).toBe('newer');
  loader.clearRes('b.txt');
  expect(loader.getRes('b.txt')).toBeNull();
});

// A path without an entry in `versions` gets the root alone, and one whose version is null gets no
// `?v=`.
test('addresses get root and version; whole addresses and package paths keep their own root', () => {
  urls.root = 'https://content/';
  urls.versions.set('res/a.png', '7').set('/res/ui.json', null);
  expect(
    ['res/a.png', 'res/b.png', '/res/ui.json', 'http://x/a.png', '//x/a.png'].map((url) => urls.format(url)),
  ).toEqual([
    'https://content/res/a.png?v=7',
    'https://content/res/b.png',
    '/res/ui.json',
    'http://x/a.png',
    '//x/a.png',
  ]);
});
