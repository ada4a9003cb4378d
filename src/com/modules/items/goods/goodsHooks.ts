import { owedBy } from '#core/owed';

/** What tips and boxes ask about features that items belong to. */
export const goodsHooks = {
  /** Whether the chapter of formations is open that are composed from charts. */
  isSpecialChartOpen: owedBy('zhenTu', (): boolean => false),
  /** Whether the player may enter the national war; tells what is missing. */
  checkWar: owedBy('war', (): boolean => true),
  /** Equipment of the cross-server wars gives more in an older world. */
  worldLevel: owedBy('csgdWar', (): number => 0),
  /** Whether a hero shares the values of another one in the temple: what he wears can't be worked on. */
  isInTemple: owedBy('hero', (_heroId: number): boolean => false),
};
