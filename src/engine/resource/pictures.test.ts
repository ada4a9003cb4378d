/*
 * Follows pictures from the request through loading to the sweep that ends them, with files served
 * by a fake. A load only asks; the answers come while `arrive` is awaited, so each test checks
 * before or after that step. The atlas table, the versions and the loader's cache are shared by
 * all tests, which is why each test starts with a fresh stage and content and ends by emptying
 * them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { loader } from '#engine/io/Loader';
import { urls } from '#engine/io/urls';
import { arrive, type FakeContent, picture, serveContent } from '#test/fakes/fakeContent';
import { startStage, type TestStage } from '#test/testStage';
import { atlases } from './atlases.ts';
import { pictures } from './pictures.ts';
import { sweepResources } from './sweep.ts';
import type { Texture } from './Texture.ts';

let stage: TestStage;
let content: FakeContent;
let warnings: string[];

const frame = { x: 10, y: 0, w: 30, h: 20 };
const common = { meta: { image: 'common.png' }, frames: { 'btnBlue.png': frame } };

beforeEach(() => {
  stage = startStage();
  content = serveContent({
    'atlas/common.atlas': common,
    'atlas/common.png': picture(64, 64),
    'loose.png': picture(8, 9),
  });
  // The table promises "common/lost.png", but the atlas has no such frame: this is how a picture
  // can be missing although its atlas loads.
  atlases.setFileTable({ 'common/btnBlue.png': 'atlas/common.atlas', 'common/lost.png': 'atlas/common.atlas' });
  warnings = [];
  vi.spyOn(console, 'warn').mockImplementation((line) => warnings.push(line));
});

afterEach(() => {
  atlases.setFileTable({});
  urls.versions.clear();
  // Reads the keys at the end, so files that a test has added are cleared, too.
  for (const url of Object.keys(content.files)) loader.clearRes(url);
});

test('a skin is looked for in the atlas that the table names, else as a loose file', async () => {
  const got: Record<string, Texture | null> = {};
  for (const skin of ['common/btnBlue.png', 'common/lost.png', 'loose.png', 'nowhere.png']) {
    pictures.load(skin, null, (texture) => {
      got[skin] = texture;
    });
  }
  await arrive(stage);
  expect(got).toMatchObject({
    'common/btnBlue.png': { width: 30, height: 20, url: 'common/btnBlue.png' },
    'common/lost.png': null,
    'loose.png': { width: 8, height: 9 },
    'nowhere.png': null,
  });
  expect(warnings.join()).toMatch(/"common\/lost.png" is missing in "atlas\/common.atlas".*|.*"nowhere.png"/);
  expect(warnings).toHaveLength(2);
  // The very same texture, not just an equal one: later finds share what the load has answered
  // with.
  expect(pictures.find('common/btnBlue.png')).toBe(got['common/btnBlue.png']);
});

test('many wait for one picture; who cancels, or is answered, hears no more', async () => {
  const heard: string[] = [];
  const early = { name: 'early' };
  const late = { name: 'late' };
  function hear(this: { name: string }): void {
    heard.push(this.name);
  }
  pictures.load('loose.png', early, hear);
  pictures.load('loose.png', late, hear);
  // Caller and function together tell who cancels; `late` waits with the same function and is
  // still answered.
  pictures.cancel(early, hear);
  await arrive(stage);
  pictures.load('loose.png', late, hear);
  // The picture is loaded by now, yet the second request isn't answered within the call: its
  // answer comes with the next frame.
  expect(heard).toEqual(['late']);
  stage.frame();
  expect(heard).toEqual(['late', 'late']);
  expect(content.asked).toEqual(['loose.png']);
});

test('of two atlases of one name the first is shown, then the one that is left', async () => {
  Object.assign(content.files, { 'blue/common.atlas': common, 'blue/common.png': picture(64, 64) });
  loader.load('blue/common.atlas');
  await arrive(stage);
  loader.load('atlas/common.atlas');
  await arrive(stage);
  const shownFrom = () => pictures.find('common/btnBlue.png')?.bitmap.url;
  expect(shownFrom()).toBe('blue/common.png');
  // Removing an atlas adds the remaining ones of its name again, so the name passes to the second
  // atlas without another load.
  loader.clearRes('blue/common.atlas');
  expect(shownFrom()).toBe('atlas/common.png');
});

test('the picture of an atlas comes beside its description, unless that names another one', async () => {
  // An entry for the picture is enough for it to be asked for before the description has been
  // read; the value may be null.
  urls.versions.set('atlas/common.png', null);
  loader.load('atlas/common.atlas');
  expect(content.asked).toEqual(['atlas/common.png', 'atlas/common.atlas']);
  await arrive(stage);
  expect(pictures.find('common/btnBlue.png')?.bitmap.url).toBe('atlas/common.png');
  // The description names the picture already asked for, so no third request follows.
  expect(content.asked).toHaveLength(2);

  loader.clearRes('atlas/common.atlas');
  // Now the description names another picture, and that one must win over the one expected from
  // the atlas' own name.
  Object.assign(content.files, {
    'atlas/common.atlas': { ...common, meta: { image: 'other.png' } },
    'atlas/other.png': picture(64, 64),
  });
  loader.load('atlas/common.atlas');
  await arrive(stage);
  expect(pictures.find('common/btnBlue.png')?.bitmap.url).toBe('atlas/other.png');
});

// The third case reaches from 60 to 90 in a picture 64 wide, which `Atlas` refuses with an error.
test.each([
  ['no JSON', '{"meta"'],
  ['no frames', { meta: { image: 'common.png' } }],
  ['a frame beyond its picture', { ...common, frames: { 'a.png': { ...frame, x: 60 } } }],
  ['a missing picture', { ...common, meta: { image: 'gone.png' } }],
])('a broken atlas is named in the log and the client goes on: %s', async (_, file) => {
  content.files['atlas/common.atlas'] = file;
  // Starts undefined, so that an answer of null can be told from no answer at all.
  let got: Texture | null | undefined;
  pictures.load('common/btnBlue.png', null, (texture) => {
    got = texture;
  });
  await arrive(stage);
  expect(got).toBeNull();
  expect(warnings).toEqual([expect.stringContaining('"atlas/common.atlas" can\'t be loaded')]);
});

test('an unused picture ends 30 s after a sweep found it so, and leaves the cache; a used or locked one stays', async () => {
  loader.load(['atlas/common.atlas', 'loose.png']);
  await arrive(stage);
  const button = pictures.find('common/btnBlue.png')!;
  const loose = pictures.find('loose.png')!;
  const drawn = stage.stage.graphics.drawTexture(button);
  loose.bitmap.lock = true;

  /** Which of the two have ended. */
  const sweepAfter = (ms: number) => {
    // Time moves on first, then the sweep looks: the return value tells what has ended by the new
    // time.
    stage.frame(ms);
    sweepResources();
    return [button.destroyed, loose.destroyed];
  };
  sweepAfter(0);
  // 40 s are more than the limit, but one is being drawn and the other is locked.
  expect(sweepAfter(40_000)).toEqual([false, false]);

  stage.stage.graphics.clear();
  loose.bitmap.lock = false;
  // The first sweep that finds both unused only starts their time, however long the frame was. The
  // time under the lock doesn't count either, or `loose` would be gone in the next line.
  sweepAfter(60_000);
  // Exactly 30 s are not yet enough; the limit must be passed.
  expect(sweepAfter(30_000)).toEqual([false, false]);
  // Drawing the button again makes it used just before its end. A second later `loose` has been
  // unused for 31 s and ends alone.
  stage.stage.graphics.add(drawn);
  expect(sweepAfter(1000)).toEqual([false, true]);
  expect(pictures.find('loose.png')).toBeNull();

  stage.stage.graphics.clear();
  // The button's time starts anew here instead of going on from before, so it needs another full
  // stretch of more than 30 s.
  expect(sweepAfter(1000)).toEqual([false, true]);
  expect(sweepAfter(30_001)).toEqual([true, true]);
  // With the bitmap the whole atlas leaves the loader's cache, so a later load would fetch it
  // again.
  expect([pictures.find('common/btnBlue.png'), loader.getRes('atlas/common.atlas')]).toEqual([null, null]);
  expect(stage.leftBehind()).toEqual({});
});
