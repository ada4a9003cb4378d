/*
 * Feeds headTop hand-made meshes, two triangles to a rectangle, and checks the height it finds
 * above the feet.
 */
import { expect, test } from 'vitest';
import type { Armature } from '#engine/skeleton/Armature';
import { headTop } from './headTop.ts';

/** Rectangles by their edges; y grows downwards from the feet. */
const standing = (...boxes: [left: number, top: number, right: number, bottom: number][]) => {
  const meshes = boxes.map(([left, top, right, bottom]) => ({
    vertices: Float32Array.of(left, top, right, top, right, bottom, left, bottom),
    indices: Uint16Array.of(0, 1, 2, 0, 2, 3),
  }));
  const template = { animations: [{}], indexOf: () => 0, frames: { get: () => meshes } };
  return { template } as unknown as Armature;
};

// The helmet's top edge crosses x = -16 and 16 at y = -140, hence 140; the spear starts at 35,
// beyond that reach.
test.each([
  ['ends with his helmet, however wide it is', [standing([-30, -90, 30, 0], [-50, -140, 50, -80])], 140],
  ['isn’t the spear beside him', [standing([-30, -90, 30, 0], [35, -200, 45, 20])], 90],
  ['has no height before anything is shown', [standing()], 0],
])('a head %s', (_, [figure], height) => {
  expect(headTop(figure)).toBe(height);
});
