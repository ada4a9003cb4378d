import { random } from './random.ts';

/** Where the stars of a figure in the sky stand, one after the other around its middle. */
export function constellationStars(
  seed: number | string,
  width: number,
  height: number,
): readonly (readonly [number, number])[] {
  const dice = random(`stars ${seed}`);
  return Array.from({ length: 9 }, (_, index) => {
    const angle = (index / 9) * 2 * Math.PI + dice.between(-0.2, 0.2);
    const far = dice.between(0.26, 0.44);
    return [width * (0.5 + Math.cos(angle) * far), height * (0.5 + Math.sin(angle) * far)];
  });
}
