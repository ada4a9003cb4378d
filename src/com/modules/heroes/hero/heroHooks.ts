import type { p_hero } from '#core/net/sharedRecords';
import { owedBy } from '#core/owed';

/** What other features know about heroes. */
export const heroHooks = {
  /** The player's hero with this id. */
  getHero: owedBy('hero', (_heroId: number): p_hero | null => null),
  /** Whether a hero stands among those of the maze. */
  isMazeHero: owedBy('maze', (_heroId: number): boolean => false),
  /** The match whose squads have the hero; 0 for none. */
  getMatchTypeByHeroId: owedBy('match', (_heroId: number): number => 0),
  /** Whether a hero stands in the squad of a match. He may be in those of others, too. */
  isInSquad: owedBy('match', (_heroId: number, _matchType: number): boolean => false),
  /** Whether the halo of a nation can be made stronger. */
  canRaiseHalo: owedBy('masterHalo', (): boolean => false),
};
