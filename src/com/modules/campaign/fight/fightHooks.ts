import { owedBy } from '#core/owed';

/** What fights ask of the features that they belong to. */
export const fightHooks = {
  /** Wars between servers begin without a line-up, and lead back to their map. */
  isCrossServerWar: owedBy('csgdWar', (_matchType: number): boolean => false),
  /** VIP bosses of one kind are fought from the trials. */
  isVipBossOfTrials: owedBy('vipBoss', (): boolean => false),
  /** The pages on which fights are started, as their dialogs know them. */
  pages: {
    dice: owedBy('timeActivity', (): number => 0),
    springMonster: owedBy('springShop', (): number => 0),
  },
};
