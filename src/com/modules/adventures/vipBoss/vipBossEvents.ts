/** Gathered into `ModuleCommand`. */
export const vipBossEvents = [
  'OPEN_VIP_BOSS_DIALOG',
  'OPEN_VIP_BOSS_FIGHT_TIP_DIALOG',
  'VIP_BOSS_UPDATE_INFO',
] as const;
