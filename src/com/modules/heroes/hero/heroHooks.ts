import type { p_hero } from '#core/net/sharedRecords';
import { owedBy } from '#core/owed';

/** What other features know about heroes. */
export const heroHooks = {
  /** One of the player's. */
  getHero: owedBy('hero', (_heroId: number): p_hero | null => null),
  /** Stands among the heroes of the maze. */
  isMazeHero: owedBy('maze', (_heroId: number): boolean => false),
  /** The match whose squads have the hero; 0 for none. */
  getMatchTypeByHeroId: owedBy('match', (_heroId: number): number => 0),
  /** Stands in the squad of this match; he may be in those of others, too. */
  isInSquad: owedBy('match', (_heroId: number, _matchType: number): boolean => false),
  /** The halo of a nation can be made stronger. */
  canRaiseHalo: owedBy('masterHalo', (): boolean => false),
};
