/*
 * Checks that soldiers stay more than half their width inside a narrow window, both in the usual
 * picture and while the camera leans to any fighter.
 */
import { expect, test } from 'vitest';
import { cameraScale, fighterNumbers, leaningScale, leaningX, mapCenterPos, rolePos, soldierPosOf } from './places.ts';

const window = 720;
const halfASoldier = 22;

test.each(fighterNumbers)(
  'all soldiers of fighter %i can be seen on a phone, whoever does something great',
  (number) => {
    // Offsets are written for the left side and mirrored for the right. The tightest case in
    // portrait is fighter 104: 606 + 54 = 660, on screen 678, and about 697 while the camera leans
    // to fighter 4, which leaves 23 of 720.
    const side = number < 100 ? 1 : -1;
    const [middle] = mapCenterPos;
    const onScreen = (x: number) => middle + (x - middle) * cameraScale();
    for (const [beside] of soldierPosOf(number)) {
      const usual = onScreen(rolePos(number)![0] + side * beside);
      const leant = fighterNumbers.map((other) => {
        const focus = onScreen(leaningX(rolePos(other)![0]));
        return focus + (usual - focus) * leaningScale;
      });
      expect(Math.min(...[usual, ...leant].flatMap((x) => [x, window - x]))).toBeGreaterThan(halfASoldier);
    }
  },
);
