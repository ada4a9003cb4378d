/** Gathered into `ModuleCommand`. */
export const onlineRewardEvents = [
  'OPEN_ONLINE_REWARD_DIALOG',
  'CLOSE_ONLINE_REWARD_DIALOG',
  'UPDATE_ONLINE_REWARD_INFO',
] as const;
