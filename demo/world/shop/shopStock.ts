import { lowerFloor } from './lowerFloor.ts';
import { shopsApart } from './shopsApart.ts';
import type { Shop } from './shopType.ts';
import { upperFloor } from './upperFloor.ts';

/** All shops that sell for the game's own currencies. */
export const shops: readonly Shop[] = [
  ...lowerFloor.map((shop) => ({ ...shop, floor: 1 })),
  ...upperFloor.map((shop) => ({ ...shop, floor: 2 })),
  ...shopsApart,
];
