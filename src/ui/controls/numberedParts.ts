import type { Sprite } from '#engine/display/Sprite';

/** The parts of a screen whose names end in their numbers, from 0. */
export const numberedParts = <Part extends Sprite>(screen: Sprite, name: string, count: number): Part[] =>
  Array.from({ length: count }, (_, index) => screen.getChildByName(`${name}${index}`) as Part);
