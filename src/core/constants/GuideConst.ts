/**
 * Ids of the guides that screens of other features ask about ("is this guide running?"). The guides of the national war
 * lie between 109000 and 109999.
 */
export const GuideConst = {
  ZHAO_YUN_HELP: 101201,
  GUA_YU: 101202,
  changesLineUp: 102101,
  allForge: 103101,
  forgeSuitId1: 103201,
  forgeSuitId2: 103202,
  mazeGuideId: 105001,
  arenaId: 106001,
  bingFuId: 108001,
  warId: 109001,
  warOpenUIid: 109002,
  warStopId1: 109003,
  warId1: 109101,
  warStopId2: 109103,
  warId2: 109201,
  warStopId3: 109203,
  warEndId: 109901,
  warGx: 109902,
  warRewardPreview: 109903,
  tower_guide_id: 110001,
  HERO_UP_STAR: 202104,
  zhaoYunMount: 202105,

  ITEM_COMMON_STAR3_HERO: 12000120, // Item that the star-up guide prefers
  NOT_STEP: 'notStep', // Closes the guide's dialogue without going a step on
} as const;
