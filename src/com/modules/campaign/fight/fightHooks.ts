import { owedBy } from '#core/owed';

/** What fights ask of the features that they belong to. */
export const fightHooks = {
  /** Wars between servers begin without a line-up, and end in the city that was fought for. */
  crossServerWar: owedBy('csgdWar', { isFight: (_matchType: number): boolean => false, cityId: (): number => 0 }),
  nationalWarCity: owedBy('war', (): number => 0),
  /** VIP bosses of one kind are fought from the trials. */
  isVipBossOfTrials: owedBy('vipBoss', (): boolean => false),
  /** The pages on which fights are started, as their dialogs know them. */
  pages: {
    dailyCopies: owedBy('growDailyMission', (): number => 0),
    dice: owedBy('timeActivity', (): number => 0),
    springMonster: owedBy('springShop', (): number => 0),
  },
};
