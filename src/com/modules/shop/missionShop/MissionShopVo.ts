/** Which packs the dialog shows. Without any field, it shows those that belong to no system. */
export interface MissionShopVo {
  readonly onlyShowMissionId?: number;
  readonly requestSystemId?: number;
}
