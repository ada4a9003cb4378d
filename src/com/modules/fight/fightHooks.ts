/** What fights ask of the features that they belong to. Each feature puts its own answer here at start-up. */
export const fightHooks = {
  /** Wars between servers begin without a line-up, and end in the city that was fought for. */
  crossServerWar: { isFight: (_matchType: number): boolean => false, cityId: (): number => 0 },
  nationalWarCity: (): number => 0,
  /** VIP bosses of one kind are fought from the trials. */
  isVipBossOfTrials: (): boolean => false,
  /** The pages on which fights are started, as their dialogs know them. */
  pages: { dailyCopies: (): number => 0, dice: (): number => 0, springMonster: (): number => 0 },
};
