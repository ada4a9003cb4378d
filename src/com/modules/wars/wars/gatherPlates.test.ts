import { expect, test } from 'vitest';
import type { TiledSceneHeroSimple } from '#world/TiledSceneHeroSimple';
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
  expect(look()).toEqual([2, 'hidden', 'hidden', 0]);
  armies[2].x = 300;
  expect(look()).toEqual([1, 'hidden', 0, 0]);
});
