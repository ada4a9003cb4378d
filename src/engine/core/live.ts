/**
 * What exists right now. Opening and closing a screen must bring these figures back to where they were:
 * tests and the bench compare them, so a forgotten listener or picture is found where it was left.
 */
export const live = {
  nodes: 0,
  listeners: 0,
  timers: 0,
  tweens: 0,
  pictureReferences: 0,
};

export type LiveCounts = typeof live;
