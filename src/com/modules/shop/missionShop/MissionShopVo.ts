/** Which packs a dialog shows; all of the general shop without it. */
export interface MissionShopVo {
  readonly onlyShowMissionId?: number;
  readonly requestSystemId?: number;
}
