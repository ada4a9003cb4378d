export interface VipBossEvents {
  /** The kind of the boss. */
  OPEN_VIP_BOSS_DIALOG: number;
  OPEN_VIP_BOSS_FIGHT_TIP_DIALOG: number;
  VIP_BOSS_UPDATE_INFO: null;
}
