/*
 * Checks which armies keep their plates and for how many others they speak, first with plain
 * objects that have just the fields needed, then with real armies, whose plates have a position on
 * the screen.
 */
import { expect, test } from 'vitest';
import { Sprite } from '#engine/display/Sprite';
import { useScenes } from '#test/screens/scenes';
import { startStage } from '#test/testStage';
import { TiledSceneHeroSimple } from '#world/TiledSceneHeroSimple';
import { gatherPlates } from './gatherPlates.ts';

const army = (x: number, y: number) => {
  const plate = { visible: true, others: 0, speakFor: (others: number) => Object.assign(plate, { others }) };
  return { x, y, plate };
};

test('one plate speaks for the armies around it, until they part', () => {
  const armies = [army(0, 0), army(30, 20), army(60, -20), army(600, 0)];
  const look = () => {
    gatherPlates(armies as unknown as TiledSceneHeroSimple[]);
    return armies.map(({ plate }) => (plate.visible ? plate.others : 'hidden'));
  };
  // The second and third army are less than 206 by 56 away from the first. At x = 300 the third is
  // too far from both neighbours and speaks for itself.
  expect(look()).toEqual([2, 'hidden', 'hidden', 0]);
  armies[2].x = 300;
  expect(look()).toEqual([1, 'hidden', 0, 0]);
});

test('an army whose name an order partly covers is silent, and another one speaks for those around', () => {
  startStage();
  useScenes();
  const armies = [0, 100].map((x) => {
    const one = new TiledSceneHeroSimple();
    one.pos(x, 0);
    one.addInfo(0, '赵云', '洛阳', 0);
    return one;
  });
  const order = new Sprite();
  // Reaches from x = -100 to -40, over the edge of the first plate only.
  order.pos(-100, 20).size(60, 40);
  const look = (covers: Sprite[]) => {
    gatherPlates(armies, covers);
    return armies.map(({ plate }) => plate!.visible);
  };
  expect([look([order]), look([])]).toEqual([
    [false, true],
    [true, false],
  ]);
});
