import { owedBy } from '#core/owed';

/** What the wars ask of those who fight for an absent player. */
export const warsHooks = {
  /** The server sends the player's teams into a war by itself. */
  isHosted: owedBy('warAuto', (_warType: number): boolean => false),
  /** The forage that a hero eats, before his stars count. */
  singleForage: owedBy('warAuto', (): number => 1),
};
