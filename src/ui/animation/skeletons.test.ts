/*
 * Follows figures through the skeleton manager: asked for, loaded, shown, handed back and given
 * up. A figure exists at once, while its `baseSkeleton` comes with the file after `arrive`.
 * `serve` can add a file in the middle of a test, so a load may fail first and succeed later. Base
 * skeletons that figures leave wait in the manager, where `idleOf` counts them by address.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { UrlConfig } from '#core/UrlConfig';
import { loader } from '#engine/io/Loader';
import { arrive, type FakeContent, picture, serveContent } from '#test/fakes/fakeContent';
import { startStage, type TestStage } from '#test/testStage';
import type { GVelaSkeleton } from './GVelaSkeleton.ts';
import { modelFile } from './modelFile.fixture.ts';
import { SkeletonManager } from './SkeletonManager.ts';

const { MODEL_ACTION } = ESkeletonType;

/**
 * The order matters: `PlayActionByIndex(3)` means 'death' here.
 */
const actions = ['stand', 'run', 'dance', 'death'];

let play: TestStage;
let content: FakeContent;
const url = (name: string, type: number = MODEL_ACTION) => UrlConfig.getSkeletonUrl(name, type);

beforeEach(() => {
  play = startStage();
  content = serveContent({});
  for (const name of ['1001', '1002']) serve(name, modelFile({ actions }));
});

afterEach(() => {
  SkeletonManager.reset();
  for (const file of Object.keys(content.files)) loader.clearRes(file);
  expect(play.leftBehind()).toEqual({});
});

function serve(name: string, file: ArrayBuffer, type: number = MODEL_ACTION): void {
  content.files[url(name, type)] = file;
  // The sheet goes next to the skeleton, with the last part of the address replaced. Figures in
  // one folder therefore share it, and serving another only puts an equal picture in its place.
  content.files[url(name, type).replace(/[^/]*$/, 'box.png')] = picture(10, 10);
}

/** What lies idle in the manager, by name. */
const idleOf = (name: string) => SkeletonManager.ins.getSkCacheNum(url(name));

test('an action that was asked for before its skeleton came begins where it would be by now', async () => {
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  const [stand, death] = ['stand', 'death'].map((action) => {
    const skeleton = SkeletonManager.ins.createSkeleton('1001', MODEL_ACTION);
    skeleton.playAction(action, action === 'stand');
    return play.stage.addChild(skeleton);
  });
  play.frame(1500);
  await arrive(play);
  // 1500 and 350 make 1850 ms, and a full round of 1000 ms is taken off: 850. The death is played
  // once and isn't moved ahead, so it starts from its beginning.
  const late = stand.baseSkeleton!.currentTime;
  expect(late).toBeGreaterThanOrEqual(850); // 1500 ms and half of the 700 that models of a kind are apart
  expect(late).toBeLessThan(950);
  expect(death.baseSkeleton!.currentTime).toBeLessThan(50);
  expect(content.asked.filter((address) => address.endsWith('.sk'))).toHaveLength(1);

  // 'dance' is in the file and has a duration, yet `checkHasAction` says no to it, so its answer
  // can't be read as a list of what the file holds.
  expect([stand.checkHasAction('run'), stand.checkHasAction('dance'), stand.getDuration('dance')]).toEqual([
    true,
    false,
    1000,
  ]);
  // An action chosen by index outranks one asked for by name, so 'run' doesn't replace 'death'.
  // `stroll` sets `actionIndex` to -1 before it asks for standing by name.
  stand.PlayActionByIndex(3);
  stand.playAction('run');
  stand.showSkinByIndex(0);
  expect(stand.baseSkeleton!.animationName).toBe('death');
  stand.destroy();
  death.destroy();
});

test.each([
  ['the only skin', ['default'], {}, 'default'],
  ['the second of several', ['default', 'blue', 'red'], {}, 'blue'],
  ['a chosen one', ['default', 'blue', 'red'], { skinIndex: 2 }, 'red'],
  ['the second instead of one that is missing', ['default', 'blue', 'red'], { skinIndex: 5 }, 'blue'],
  ['one chosen by name before it came', ['default', 'blue', 'red'], { skinName: 'red' }, 'red'],
])('a skeleton wears %s', async (_, skins, choice, worn) => {
  serve('dressed', modelFile({ skins, actions }));
  // The choice is made before the file comes and is applied at loading. Indexes start at 0: 2 is
  // red, while 5 finds nothing and falls back to blue at 1.
  const skeleton = Object.assign(SkeletonManager.ins.createSkeleton('dressed', MODEL_ACTION), choice);
  await arrive(play);
  expect(skeleton.baseSkeleton!.skinName).toBe(worn);
  skeleton.destroy();
});

test('an action held to fewer frames repeats the one before', async () => {
  const skeleton = SkeletonManager.ins.createSkeleton('1001', MODEL_ACTION);
  await arrive(play);
  const base = skeleton.baseSkeleton as GVelaSkeleton;
  skeleton.playAction('stand');
  const skipped = Array.from({ length: 30 }, (_, frame) => frame).filter((frame) => base.checkIsSkipFrame(frame));
  expect(skipped).toEqual([0, 6, 12, 18, 24]); // 25 of 30; the first has none before it
  skeleton.destroy();
});

test('a base skeleton waits for 40 s for its next user, and its template ends after it unless it is locked', async () => {
  const manager = SkeletonManager.ins;
  const show = (name: string) => play.stage.addChild(manager.createSkeleton(name, MODEL_ACTION));
  const [first, second] = [show('1001'), show('1002')];
  await arrive(play);
  const base = first.baseSkeleton;
  first.destroy();
  second.destroy();
  expect([idleOf('1001'), idleOf('1002')]).toEqual([1, 1]);

  const again = show('1001');
  expect([again.baseSkeleton, idleOf('1001')]).toEqual([base, 0]);
  manager.updateSkeleton(again, '1002', MODEL_ACTION);
  expect([again.skUrl, idleOf('1001'), idleOf('1002')]).toEqual([url('1002'), 1, 0]);
  manager.updateSkeleton(again, 'hit', ESkeletonType.EFFECT); // another type is refused
  expect(again.skUrl).toBe(url('1002'));
  again.destroy();

  manager.setTempletLock(url('1002'), true);
  // Both have been idle since the same moment: 39 s is just short of the limit, and 46 s is past
  // it. The lock keeps the template of 1002, but not its idle base skeleton.
  play.wait(39_000);
  expect([idleOf('1001'), idleOf('1002')]).toEqual([1, 1]);
  play.wait(7000);
  expect([idleOf('1001'), idleOf('1002')]).toEqual([0, 0]);
  expect(['1001', '1002'].map((name) => manager.checkHasTempletCache(name, MODEL_ACTION))).toEqual([false, true]);
});

test('a skeleton that ends or is wanted otherwise while its file loads takes nothing; a missing file is tried again', async () => {
  const manager = SkeletonManager.ins;
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const [gone, turned, lost] = ['1001', '1001', 'lost'].map((name) => manager.createSkeleton(name, MODEL_ACTION));
  gone.destroy();
  manager.updateSkeleton(turned, '1002', MODEL_ACTION);
  await arrive(play);
  expect([gone.baseSkeleton, turned.skUrl, lost.isLoadComplete]).toEqual([null, url('1002'), false]);
  // `onFailed` in `Templet` writes the name of the class, so renaming GTemplet changes this text.
  expect(errors).toHaveBeenCalledWith(`----------------GTemplet onResLoadError, skUrl = ${url('lost')}`);

  serve('lost', modelFile({ actions }));
  const found = manager.createSkeleton('lost', MODEL_ACTION);
  await arrive(play);
  // The file helps the figure that asks after it was served; the one that failed before isn't
  // filled in later.
  expect([lost.isLoadComplete, found.isLoadComplete]).toEqual([false, true]);
  for (const one of [turned, lost, found]) one.destroy();
});

test('a figure has to be waited for until it is there, whoever has asked for it first', async () => {
  const missing = () => SkeletonManager.ins.missingFiles('1001', MODEL_ACTION);
  const skeleton = SkeletonManager.ins.createSkeleton('1001', MODEL_ACTION);
  // A load that is under way still counts as missing, so a dialog that takes its list from
  // `filesOfFigure` waits for it as well.
  expect(missing()).toContain(url('1001'));
  await arrive(play);
  expect(missing()).toEqual([]);
  skeleton.destroy();
});

test('a figure whose picture got lost is loaded anew for the next one who wants it', async () => {
  for (const method of ['error', 'warn'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  const show = () => SkeletonManager.ins.createSkeleton('unseen', ESkeletonType.EFFECT);
  const definition = url('unseen', ESkeletonType.EFFECT);
  // The definition is put there without its sheet. Effects have a folder of their own, so the
  // 'box.png' that `beforeEach` serves for the models isn't found in its stead.
  content.files[definition] = modelFile({ actions });
  const first = show();
  await arrive(play);
  serve('unseen', modelFile({ actions }), ESkeletonType.EFFECT);
  const second = show();
  await arrive(play);
  expect([first.isLoadComplete, second.isLoadComplete]).toEqual([false, true]);
  for (const one of [first, second]) one.destroy();
});
