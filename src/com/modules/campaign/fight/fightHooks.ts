import { owedBy } from '#core/owed';

/** What fights need to know from the features to which they belong. */
export const fightHooks = {
  /** Whether a fight belongs to a war between servers: these have no line-up, and lead back to the war's map. */
  isCrossServerWar: owedBy('csgdWar', (_matchType: number): boolean => false),
  /** Whether the VIP boss was fought from the trials, to which the player then returns. */
  isVipBossOfTrials: owedBy('vipBoss', (): boolean => false),
  /** The pages from which fights were started, to return to them. */
  pages: {
    dice: owedBy('timeActivity', (): number => 0),
    springMonster: owedBy('springShop', (): number => 0),
  },
};
