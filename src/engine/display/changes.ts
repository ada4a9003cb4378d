import type { Sprite } from './Sprite.ts';

/** What changed of a node since it was last drawn. */
export const Change = {
  Transform: 1,
  Children: 2,
  Content: 4,
  /** Alpha and visibility. */
  Look: 8,
  /** Mask, clipping, filters, blend mode, caching. */
  Effects: 16,
} as const;

/** Nodes that are drawn and have changed since the last frame; the renderer empties it. */
export const changedNodes: Sprite[] = [];
