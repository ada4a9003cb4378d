/*
 * Drives idle loading, load statistics and the choice of files against a fake stage and fake
 * content. The loading test checks the order of requests in `content.asked`, across two starts
 * that share stored progress. Flags, role state and loaded files are static, so they are put back
 * after each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { loader } from '#engine/io/Loader';
import { arrive, type FakeContent, serveContent } from '#test/fakes/fakeContent';
import { startStage, type TestStage } from '#test/testStage';
import { GlobalConfig } from '../GlobalConfig.ts';
import { provideRoleState, roleState } from '../roleState.ts';
import { ResLazyLoadManager } from './ResLazyLoadManager.ts';
import { filesOf, ResStatisticsManager } from './ResStatisticsManager.ts';

const early = 'res/_resConfigs/veladccRes/_veladcc_res_before_level_15.txt';
const later = 'res/_resConfigs/veladccRes/_veladcc_res_level_15_to_35.txt';
const effects = 'res/_resConfigs/_2d_effects.csv';

let play: TestStage;
let content: FakeContent;

beforeEach(() => {
  play = startStage();
  // The blank line costs a step but no request. The empty catalogue counts as missing, which
  // prints the warning silenced below.
  content = serveContent({
    [early]: 'a.txt\n\nb.txt',
    'a.txt': 'a',
    'b.txt': 'b',
    [later]: '',
    [effects]: 'fire.sk,火',
  });
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});

afterEach(() => {
  ResLazyLoadManager.IS_LAZY_LOAD_RES = ResLazyLoadManager.IS_RESET_LOAD_FINISH_TAG = false;
  GlobalConfig.IsDebug = false;
  provideRoleState();
  // A file that the loader still holds would be passed over without a request.
  for (const url of ['a.txt', 'b.txt']) loader.clearRes(url);
});

/** Lets so many steps of the loader pass. */
async function steps(count: number): Promise<void> {
  for (let step = 0; step < count; step++) {
    // The longest pause between two timer calls, `intervalMs + 1000`.
    play.wait(6000);
    await arrive(play);
  }
}

test('files of the catalogues load one by one; a new run goes on where the last one stopped', async () => {
  ResLazyLoadManager.init();
  await steps(2);
  expect(content.asked).toEqual([]);

  ResLazyLoadManager.IS_LAZY_LOAD_RES = true;
  ResLazyLoadManager.init();
  // Catalogue, `a.txt`, blank line: the stored index is now 2.
  await steps(3);
  expect(content.asked).toEqual([early, 'a.txt']);

  play = startStage();
  content.asked.length = 0;
  ResLazyLoadManager.init();
  await steps(12);
  // `early` isn't requested again, as the loader drops its text only when the catalogue is
  // finished.
  expect(content.asked).toEqual(['b.txt', later, effects, 'res/2d/effects/fire.sk', 'res/2d/effects/fire.png']);

  // Makers may want all of it once more.
  GlobalConfig.IsDebug = ResLazyLoadManager.IS_RESET_LOAD_FINISH_TAG = true;
  ResLazyLoadManager.init();
  await steps(12);
  expect(ResLazyLoadManager.recordLoadRes).toContain('a.txt');
});

test('statistics note what loads at which level', async () => {
  const { load } = loader;
  GlobalConfig.IsDebug = true;
  ResStatisticsManager.init();
  const { loadNumLevel_15, loadNumLevel_30, loadNumLevel_100, loadNumLevel_total } = ResStatisticsManager;
  for (const files of [loadNumLevel_15, loadNumLevel_30, loadNumLevel_100, loadNumLevel_total]) files.clear();
  // 16 still falls in the first set, 17 in the second; 101 is above all three and counts only in
  // the total.
  for (const level of [16, 17, 101]) {
    provideRoleState({ ...roleState, myLevel: level });
    loader.load([{ url: `res/ui/${level}.png` }]);
  }
  // `init` has wrapped `loader.load`, which would go on recording.
  loader.load = load;
  expect([[...loadNumLevel_15], [...loadNumLevel_30]]).toEqual([['res/ui/16.png'], ['res/ui/17.png']]);
  expect([loadNumLevel_100.size, loadNumLevel_total.size]).toEqual([0, 3]);
  await arrive(play);
});

// The `/platform/` check comes first, so it beats the `res/ui/` rule.
test.each([
  ['res/atlas/bag.atlas', ['res/atlas/bag.atlas', 'res/atlas/bag.png']],
  ['res/2d/action/hero.sk', ['res/2d/action/hero.sk', 'res/2d/action/hero.png']],
  ['res/sounds_mp3/hit.mp3', ['res/sounds_ogg/hit.ogg']],
  ['res/ui/platform/default/login.jpg', []],
  ['res/config/ccconfig.cc', []],
])('%s', (url, files) => {
  expect(filesOf(url)).toEqual(files);
});
