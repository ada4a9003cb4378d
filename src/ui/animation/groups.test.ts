/*
 * Runs the same group calls over two kinds of animation: a skeleton named hero and ready pictures
 * named horse, both found through rows of the animation table. `show` puts a group on the stage
 * and writes its events and the calls of its handler into one log, so that their order can be
 * compared. Other tests follow a base object from one group to the next, and files loaded ahead
 * until they are given up.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { Handler } from '#engine/core/Handler';
import type { TextureCommand } from '#engine/display/Graphics';
import { loader } from '#engine/io/Loader';
import { arrive, type FakeContent, picture, serveContent } from '#test/fakes/fakeContent';
import { startStage, type TestStage } from '#test/testStage';
import { modelFile } from './modelFile.fixture.ts';
import { SkeletonManager } from './SkeletonManager.ts';
import { type T8AnimationGrp, T8AnimEvent } from './T8AnimationGrp.ts';
import { T8AnimationGrpAction, T8AnimationResType } from './T8AnimationUtil.ts';
import { T8AnimGrpManager } from './T8AnimGrpManager.ts';

const { WALK, ATTACK, STAND } = T8AnimationGrpAction;
const frames = Array.from({ length: 10 }, (_, x) => [`run_${x}.png`, { x, y: 0, w: 1, h: 1 }]);

let play: TestStage;
let content: FakeContent;

beforeEach(() => {
  // Other tests may have left theirs: what goes with them isn't missing here.
  T8AnimGrpManager.reset();
  SkeletonManager.reset();
  play = startStage();
  // The hero's sheet is 'box.png' because the fixture names it so. The horse has a run and nothing
  // else, which lets a test ask it for an action that it lacks.
  content = serveContent({
    'res/2d/action/hero.sk': modelFile({ actions: ['stand', 'run', 'attack'] }),
    'res/2d/action/box.png': picture(10, 10),
    'res/2d/action/hero.png': picture(10, 10),
    'res/t8res/ani/action/horse.ani': {
      meta: { image: 'horse.png' },
      num: { run: 10 },
      frames: Object.fromEntries(frames),
    },
    'res/t8res/ani/action/horse.png': picture(10, 1),
  });
  const url_num = ESkeletonType.MODEL_ACTION;
  // `url_num` leads to a folder named 'action' for either kind. The horse has no `res_name`, and
  // its file goes by `ani_name`.
  fillTable(ConfigManager.cfg_ani_atlas_map_t8, [
    { ani_name: 'hero', res_type: T8AnimationResType.P6Res, url_num, res_name: 'hero' },
    { ani_name: 'horse', res_type: T8AnimationResType.Telpo, url_num },
  ]);
});

afterEach(() => {
  forgetRows(ConfigManager.cfg_ani_atlas_map_t8);
  T8AnimGrpManager.reset();
  SkeletonManager.reset();
  for (const file of Object.keys(content.files)) loader.clearRes(file);
  expect(play.leftBehind()).toEqual({});
});

function show(name: string): { group: T8AnimationGrp; log: string[] } {
  const group = play.stage.addChild(T8AnimGrpManager.ins.createAnimaionGrp(name));
  const log: string[] = [];
  for (const type of Object.values(T8AnimEvent)) group.on(type, null, () => log.push(type));
  group.setBindHandler(new Handler(null, () => log.push('handler')));
  return { group, log };
}

test('a group plays the same actions on a skeleton and on ready pictures', async () => {
  const hero = show('hero');
  const horse = show('horse');
  hero.group.playAction(ATTACK, false);
  horse.group.playAction(WALK);
  // This time passes before the files come, so the horse has to join its run late: 1230 ms are 24
  // whole steps of 50 ms, which is two rounds of ten and then picture 4.
  play.frame(1230);
  await arrive(play);
  expect([hero.log, horse.log]).toEqual([['aniLoaded'], ['aniLoaded']]);
  expect(hero.group.baseSkeleton!.animationName).toBe('attack');
  const { texture } = horse.group.baseAnimation!.graphics.commands[0] as TextureCommand;
  expect(texture.x).toBe(4); // of 10 pictures at 50 ms, after 1230 ms
  expect(
    [hero, horse].map(({ group }) => [group.hasAction(WALK), group.hasAction(ATTACK), group.getDuration(WALK)]),
  ).toEqual([
    [true, true, 1000],
    [true, false, 500],
  ]);

  play.wait(1100);
  expect(hero.log).toEqual(['aniLoaded', 'aniComplete', 'handler']);
  hero.log.length = 0;
  horse.log.length = 0;
  hero.group.stop();
  horse.group.stop();
  // The hero's handler has already run at the end of the attack and isn't called again. The horse
  // repeats its run, so `stop` is what ends it: the handler comes first, then the event.
  expect([hero.log, horse.log]).toEqual([['aniStopped'], ['handler', 'aniStopped']]);
  horse.group.playBackRate(2);
  expect(horse.group.baseAnimation!.interval).toBe(25);
  for (const { group } of [hero, horse]) group.destroy();
});

test('a group may change to another animation and hands the old one on', async () => {
  const manager = T8AnimGrpManager.ins;
  const { group } = show('horse');
  // Both are set before the group has a base object, and have to outlast the change to another
  // animation: the hero comes out at -1.5 by 1.5.
  group.isFlipX = true;
  group.scaleActor(1.5);
  await arrive(play);
  const horse = group.baseAnimation;
  manager.updateAnimation(group, 'horse');
  expect(group.baseAnimation).toBe(horse);
  manager.updateAnimation(group, 'hero');
  group.playAction(STAND);
  await arrive(play);
  expect([group.baseAnimation, group.baseSkeleton!.animationName]).toEqual([null, 'stand']);
  expect([group.children[0].scaleX, group.children[0].scaleY]).toEqual([-1.5, 1.5]);

  // The horse that the first group gave up is taken over by the next one as the same object. Once
  // that group has gone too, 16 s without a user are enough to end it.
  const next = show('horse').group;
  expect(next.baseAnimation).toBe(horse);
  next.destroy();
  play.wait(16_000);
  expect(horse!.destroyed).toBe(true);
  group.destroy();
});

test('what was loaded ahead is there a minute later, and goes if nobody has come for it', async () => {
  T8AnimGrpManager.ins.preloadAnimation('hero');
  await arrive(play);
  const isThere = () => SkeletonManager.ins.checkHasTempletCache('hero', ESkeletonType.MODEL_ACTION);
  play.wait(55_000);
  expect(isThere()).toBe(true);
  play.wait(55_000);
  expect(isThere()).toBe(false);
});

test('an animation is loaded ahead once; a name that no table knows leaves an empty group and a line in the log', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const manager = T8AnimGrpManager.ins;
  let loaded = 0;
  // Three handlers are passed and one call is counted: asking again for the hero adds none, and
  // neither does the unknown name.
  for (const name of ['hero', 'hero', 'nobody'])
    manager.preloadAnimation(name, undefined, new Handler(null, () => loaded++));
  await arrive(play);
  expect(loaded).toBe(1);
  expect(warn.mock.calls).toEqual([['[error] cfg_ani_atlas_map_t8.iex 配置中不存在：nobody']]);
  const { group } = show('nobody');
  group.playAction(WALK);
  expect([group.hasBaseObj(), group.hasAction(WALK), group.getDuration()]).toEqual([false, false, 0]);
  group.destroy();
});
