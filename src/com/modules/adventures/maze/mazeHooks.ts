import { owedBy } from '#core/owed';

/** What other features know about the maze. */
export const mazeHooks = {
  /** The player has lent no hero yet and could. */
  canLendHero: owedBy('rentHero', (): boolean => false),
  /** Shows a hero that another player has lent. */
  showLentHero: owedBy('rentHero', (_heroId: number): void => {}),
};
