/** Keys under which the server keeps what a role has chosen about recruiting. */
export const LotterySettingType = {
  // "1": results show at once.
  TYPE_SKIP_LOTTERY_NORMAL_1: 'skip_lottery_1',
  TYPE_SKIP_LOTTERY_NORMAL_2: 'skip_lottery_2',
  TYPE_SKIP_LOTTERY_NATION: 'skip_lottery_nation',
  TYPE_SKIP_LOTTERY_SOUL: 'skip_lottery_soul',
  TYPE_SKIP_HERO_ACT_LOTTERY: 'skip_lottery_hero_act',
  /** The nation whose camp the player draws from; 0 for none. */
  TYPE_LOTTERY_NATION_SELECT: 'lottery_nation',
} as const;
