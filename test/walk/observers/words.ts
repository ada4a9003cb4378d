import type { ObserverFor } from '../Observer.ts';

/** What scripts write where nobody has told them anything. */
const slips = /undefined|null|NaN|Infinity|\[object|\{\d\}/;

/** Pages speak to players in words of theirs. The further rows of a full world lack what is put into their texts. */
export const words: ObserverFor = (game, isFull) => ({
  onPage: () => (isFull ? [] : game.texts.filter((text) => slips.test(text)).map((text) => `says "${text}"`)),
});
