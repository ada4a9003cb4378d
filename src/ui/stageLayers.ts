import type { Sprite } from '#engine/display/Sprite';

/** The layers that the great stages bring to the main screen. Each stage puts its maker in here at start-up. */
export const stageLayers: { battle: (() => Sprite) | null; idleWorld: (() => Sprite) | null } = {
  battle: null,
  idleWorld: null,
};
