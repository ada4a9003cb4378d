/** Gathered into `ModuleCommand`. */
export const vipMissionEvents = [
  'OPEN_VIP_MISSION_DIALOG',
  'CLOSE_VIP_MISSION_DIALOG',
  'OPEN_VIP_SHOP_LINK_DIALOG',
  'CLOSE_VIP_SHOP_LINK_DIALOG',
  'ON_COMPLETE_VIP_MISSION_ITEM',
  'UPDATE_VIP_MISSION_LIST',
] as const;
