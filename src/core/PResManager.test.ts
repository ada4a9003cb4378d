/*
 * Checks how PResManager repeats loads that fail: the main script until the shell empties its
 * list, the login atlases up to three times, the atlas table six times. The test stage moves the
 * time, and the static counters outlive a test, so they are put back after each one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Handler } from '#engine/core/Handler';
import { loader } from '#engine/io/Loader';
import type { Atlas } from '#engine/resource/atlases';
import { fakeBootShell } from '#test/fakes/fakeBootShell';
import { arrive, picture, serveContent } from '#test/fakes/fakeContent';
import { startStage, type TestStage } from '#test/testStage';
import { PResManager } from './PResManager.ts';
import { PUrlConfig } from './PUrlConfig.ts';

const atStart = { ...PResManager };
const common = 'res/atlas/common2.atlas';
const table = PUrlConfig.FILE_CONFIG_JSON_URL;
let play: TestStage;

beforeEach(() => {
  play = startStage();
  // Other tests may have asked in vain.
  Object.assign(PResManager, { atlasInfoTries: 0 });
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});

afterEach(() => {
  Object.assign(PResManager, atStart);
  loader.clearRes(common);
});

test('the main script is asked for once, and again only when it could not be had', () => {
  const next = ['bundle'];
  const asked: string[][] = [];
  globalThis.BootShell = fakeBootShell({
    getNextScriptlist: () => next,
    userMode(scripts, onEnd) {
      // A copy, as the shell empties this same array on the second call. The empty list ends the
      // retries, though 20 seconds would leave room for more at 3 seconds each.
      asked.push([...scripts]);
      if (asked.length === 2) scripts.length = 0;
      onEnd?.();
    },
  });
  PResManager.loadBundleJS();
  PResManager.loadBundleJS();
  expect(asked).toEqual([['bundle']]);
  play.wait(20_000);
  expect(asked).toEqual([['bundle'], ['bundle']]);
});

test('the login dialog waits a moment for its pictures, and opens whatever is missing', async () => {
  const frames = { 'a.png': { x: 0, y: 0, w: 4, h: 4 } };
  const content = serveContent({ 'res/atlas/common2.png': picture(4, 4) });
  const opened: string[] = [];
  PResManager.loadResBeforLogin(Handler.create(opened, opened.push, ['login']));
  await arrive(play);
  expect(opened).toEqual([]);
  // This atlas turns up after the first try, but login.atlas never does, so the dialog opens only
  // after the third. The last round of the loop shows that it doesn't open twice.
  content.files[common] = { meta: { image: 'common2.png' }, frames };
  for (let i = 0; i < 3; i++) {
    play.wait(500);
    await arrive(play);
  }
  expect([opened, loader.getRes<Atlas>(common)?.bitmap.lock]).toEqual([['login'], true]);
});

test('the table of atlases is asked for six times, then given up', async () => {
  const content = serveContent({});
  PResManager.setAtlasFileConfig();
  // Six tries take five pauses; the rounds left over would catch a seventh.
  for (let i = 0; i < 10; i++) {
    await arrive(play);
    play.wait(10_000);
  }
  expect(content.asked).toEqual(Array(6).fill(table));
});
