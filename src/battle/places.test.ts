import { expect, test } from 'vitest';
import { cameraScale, fighterNumbers, mapCenterPos, rolePos, soldierPosOf } from './places.ts';

const window = 720;
const halfASoldier = 22;

test.each(fighterNumbers)('all soldiers of fighter %i can be seen on a phone', (number) => {
  const side = number < 100 ? 1 : -1;
  const [middle] = mapCenterPos;
  for (const [beside] of soldierPosOf(number)) {
    const x = middle + (rolePos(number)![0] + side * beside - middle) * cameraScale();
    expect(Math.min(x, window - x)).toBeGreaterThan(halfASoldier);
  }
});
