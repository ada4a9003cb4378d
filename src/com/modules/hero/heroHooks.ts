/** Places of heroes that modes keep apart from the line-ups. Each mode puts its own question here at start-up. */
export const heroHooks = {
  /** Stands among the heroes of the maze. */
  isMazeHero: (_heroId: number): boolean => false,
  /** The match whose squads have the hero; 0 for none. */
  getMatchTypeByHeroId: (_heroId: number): number => 0,
};
