/*
 * Plays picture effects, numbers and soldiers on a test stage, with definitions and sheets served
 * from memory. Each picture is one pixel of a sheet, so the x of the drawn texture tells which one
 * a node shows. The tests let files in with `arrive`, move time with `play.frame` and `play.wait`,
 * and then compare pictures, events and the files that the loader still has. `afterEach` takes
 * everything down and checks that no animation is left over.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { FrameEffectFile } from '#engine/animation/frameFiles';
import type { TextureCommand } from '#engine/display/Graphics';
import { Sprite } from '#engine/display/Sprite';
import { loader } from '#engine/io/Loader';
import { Image } from '#engine/ui/Image';
import { arrive, type FakeContent, picture, serveContent } from '#test/fakes/fakeContent';
import { startStage, type TestStage } from '#test/testStage';
import { AnimationManager } from './AnimationManager.ts';
import { CCAnimation } from './CCAnimation.ts';
import { EffectUtil } from './EffectUtil.ts';

/** A definition whose pictures lie side by side, one pixel each. */
function effect(num: Record<string, number>, names = num): FrameEffectFile {
  // The place in this list becomes x on the sheet: for guard, standing takes 0 and 1, the hit 2
  // and 3, and death 4. `names` is given where picture names carry a direction that the action
  // counts in `num` don't.
  const pictures = Object.entries(names).flatMap(([name, count]) => {
    return Array.from({ length: count }, (_, index) => `${name}_${index}.png`);
  });
  return {
    meta: { image: 'sheet.png' },
    num,
    frames: Object.fromEntries(pictures.map((name, x) => [name, { x, y: 0, w: 1, h: 1, sourceW: 10, sourceH: 6 }])),
  };
}

let play: TestStage;
let content: FakeContent;
let scene: Sprite;

beforeEach(() => {
  play = startStage();
  scene = play.stage.addChild(new Sprite());
  content = serveContent({
    'res/effects/glow.atlas': effect({ action: 3 }),
    'res/effects/blow.atlas': effect({ action: 5 }),
    'res/effects/sheet.png': picture(20, 1),
    'res/models/allinone/guard.atlas': effect({ stand: 2, hit: 2, dead: 1 }, { stand_d2: 2, hit_d2: 2, dead_d2: 1 }),
    'res/models/allinone/sheet.png': picture(20, 1),
  });
});

// The order counts: the nodes of the scene go first, then what the manager holds, then the
// loader's files, and only then are the leftovers counted. Effects that a test shows without a
// parent are outside `scene`, so those tests destroy them themselves.
afterEach(() => {
  scene.destroy();
  AnimationManager.reset();
  for (const file of Object.keys(content.files)) loader.clearRes(file);
  expect([CCAnimation.icount, play.leftBehind()]).toEqual([0, {}]);
});

/** Which picture is shown: its place on the sheet. */
const shown = (node: CCAnimation) => (node.graphics.commands[0] as TextureCommand | undefined)?.texture.x;

function watch(node: CCAnimation): string[] {
  const log: string[] = [];
  for (const type of [ModuleCommand.COMPLETE_PLAY, ModuleCommand.NOLOOP_END]) node.on(type, null, () => log.push(type));
  return log;
}

/** What is shown after each of the next frames. */
const next = (node: CCAnimation, frames: number) =>
  Array.from({ length: frames }, () => {
    play.frame();
    return shown(node);
  });

test('an effect shows a picture at each frame around its place; played once it ends, repeated it goes on', async () => {
  loader.load(['res/effects/glow.atlas', 'res/effects/blow.atlas']);
  await arrive(play);
  const blow = AnimationManager.ShowEffect('blow', undefined, false, false, scene, 50, 40);
  const blowLog = watch(blow);
  // -5 and -3 are half of the source size of 10 by 6, so the picture is centred on the node. The
  // place 50, 40 isn't part of the draw command.
  expect([shown(blow), blow.graphics.commands[0]]).toMatchObject([0, { x: -5, y: -3 }]);
  expect(next(blow, 4)).toEqual([1, 2, 3, 4]);
  expect(blow.destroyed).toBe(false);
  play.frame();
  expect([blowLog, blow.destroyed]).toEqual([['NOLOOP_END'], true]);

  const glow = AnimationManager.ShowEffect('glow', undefined, true, false, scene);
  const glowLog = watch(glow);
  // Three pictures start over after 2, which makes one finished round and so one COMPLETE_PLAY in
  // the log below. `stop` then holds picture 1, and 20 s more add no event.
  expect(next(glow, 4)).toEqual([1, 2, 0, 1]);
  glow.stop();
  play.wait(20_000);
  expect([shown(glow), glowLog]).toEqual([1, ['COMPLETE_PLAY']]);
});

test('an effect without pictures is named in the log and ends all the same', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const lost = AnimationManager.ShowEffect('lost', undefined, false, false, scene);
  await arrive(play);
  expect(warn.mock.calls.flat().join()).toContain('"res/effects/lost.atlas"');
  // Without pictures there is no last frame to end on, so time decides: the node is still there
  // after 7.9 s and gone after 8.1 s.
  play.wait(7900);
  expect(lost.destroyed).toBe(false);
  play.wait(200);
  expect(lost.destroyed).toBe(true);
});

test('a node keeps one effect of each name, which may change to another', async () => {
  const node = scene.addChild(new Sprite());
  const first = EffectUtil.ShowEffect('glow', node, true, 1, 1);
  expect(EffectUtil.ShowEffect('glow', node, true, 5, 6)).toBe(first);
  expect([first.x, first.y, node.numChildren]).toEqual([5, 6, 1]);
  const second = EffectUtil.ShowEffect('glow', node, true, 0, 0, undefined, 'second');
  // The last argument is the key under which the node is kept, so asking for blow turns the one
  // that showed glow into blow, and no third child is added.
  expect(EffectUtil.ShowEffect('blow', node, true, 0, 0, undefined, 'second')).toBe(second);
  await arrive(play);
  expect([first.ccname, second.ccname, node.numChildren]).toEqual(['glow', 'blow', 2]);
  expect([shown(first), shown(second)].every((place) => place !== undefined)).toBe(true);
});

test('a number runs to the right of its place or to the left, with more room for a percent sign', () => {
  const places = (align: number) => {
    const node = scene.addChild(new Sprite());
    EffectUtil.ShowNumEffect('75%', node, 50, align);
    return node.children.flatMap(({ children }) => children as CCAnimation[]).map(({ ccname, x }) => [ccname, x]);
  };
  expect(places(1)).toEqual([
    ['eff_num_7', 0],
    ['eff_num_5', 50],
    ['eff_num_percent', 100],
  ]);
  // To the left the signs are laid from the last one: the percent sign at 0, then 5 at -60,
  // because the percent sign takes 10 more than the usual 50, then 7 another 50 further at -110.
  expect(places(2)).toEqual([
    ['eff_num_percent', 0],
    ['eff_num_5', -60],
    ['eff_num_7', -110],
  ]);
});

test('a model is mirrored for the directions that are not drawn, and stands again after an action', async () => {
  const guard = AnimationManager.createSoldier('guard', 'hit', 6, false);
  scene.addChild(guard);
  await arrive(play);
  // The served pictures are those of direction 2; direction 6 uses the same ones with `scaleX` at
  // -1. A place of 2 or more means a hit picture.
  expect([guard.scaleX, shown(guard)! >= 2]).toEqual([-1, true]);
  play.wait(100);
  expect([guard.ccaction, shown(guard)! < 2]).toEqual(['stand', true]);
  guard.ccplay(AnimationManager.DEAD, 2, false);
  play.wait(100);
  // Death doesn't lead back to standing as the hit does: the action stays 'dead', and nothing is
  // drawn once its one picture is over.
  expect([guard.scaleX, guard.ccaction, shown(guard)]).toEqual([1, 'dead', undefined]);
});

test('pictures of effects that nobody shows are given up after 12 s, in the order in which they ended', async () => {
  const [glow, blow] = ['glow', 'blow'].map((name) => AnimationManager.ShowEffect(name, undefined, true));
  await arrive(play);
  const kept = () => ['glow', 'blow'].filter((name) => loader.getRes(`res/effects/${name}.atlas`));
  const checkAfter = (ms: number) => {
    play.frame(ms);
    AnimationManager.checkUnused();
    return kept();
  };
  // The last to end, though it was the first to be shown.
  blow.destroy();
  // blow ends at 0 s and glow at 11 s, and the checks fall at 11, 22 and 33 s. At 22 s blow has
  // been idle for 22 s and goes, while glow with 11 s is still below the limit; at 33 s glow is
  // past it too.
  expect(checkAfter(11_000)).toEqual(['glow', 'blow']);
  glow.destroy();
  expect(checkAfter(11_000)).toEqual(['glow']);
  expect(checkAfter(11_000)).toEqual([]);
});

function passTwoMinutes(): void {
  for (let second = 0; second < 120; second++) {
    play.frame(1000);
    AnimationManager.free();
    AnimationManager.checkUnused();
  }
}

test('what a screen of a main tab has shown stays for when the player comes back, and goes when it shows others', async () => {
  const pictures = ['res/effects/sheet.png', 'res/models/allinone/sheet.png'];
  for (const [visit, picture] of pictures.entries()) {
    const screen = scene.addChild(new Sprite());
    screen.addChild(new Image(picture));
    await arrive(play);
    // The pictures are handed over while the screen still holds its image, and the screen is
    // destroyed right after. The second visit uses the same name, so its sheet takes the place of
    // the first, which is gone two minutes later.
    AnimationManager.keepPictures('CityDialog', screen);
    screen.destroy();
    passTwoMinutes();
    expect(pictures.map((url) => loader.getRes(url) !== null)).toEqual([visit === 0, visit === 1]);
  }
});

test('an effect that is to stay keeps its definition and its pictures', async () => {
  const file = 'res/effects/glow.atlas';
  AnimationManager.addIngoreAtlas(file);
  const effects = ['glow', 'blow'].map((name) => AnimationManager.ShowEffect(name, undefined, true));
  await arrive(play);
  const kept = () => ['glow', 'blow'].filter((name) => loader.getRes(`res/effects/${name}.atlas`));
  for (const effect of effects) effect.destroy();
  passTwoMinutes();
  expect(kept()).toEqual(['glow']);
  AnimationManager.clearIgnore();
  passTwoMinutes();
  expect(kept()).toEqual([]);
});

test('whoever waits for the end of an effect goes on, though its pictures never come', async () => {
  const silence = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const lost = AnimationManager.ShowEffect('lost', undefined, false, false, scene);
  const log = watch(lost);
  await arrive(play);
  play.wait(10_000);
  expect([log, lost.destroyed]).toEqual([['NOLOOP_END'], true]);
  silence.mockRestore();
});
