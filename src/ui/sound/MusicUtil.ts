/** The main music's name, and the sounds of the interface as ids of `cfg_music`. */
export const MusicUtil = {
  BG_MUSIC: 'bg_main',

  ATTRIBUTE_CHANGES: 1001,
  BTN_CLICK: 1002,
  CHEER_SKILL_UPDATE: 1003,
  CLOSE_CLICK: 1004,
  EQUIP_COMPOSE: 1005,
  FIGHTING_CHANGES: 1006,
  FIGHT_START: 1007,
  FIGHT_SUCC: 1008,
  FORGE: 1009,
  FORGE_SELECT: 1010,
  GOODS: 1011,
  GUAJIWORLD_CLEAR: 1012,
  GUAJIWORLD_START: 1013,
  HEOR_STAGE_UPDATE: 1014,
  HEOR_STAR_UPDATE: 1015,
  HERO_LEVEL_UPDATE: 1016,
  LOTTERY_GAIN: 1017,
  MAIN_MENU_CLICK: 1018,
  OTHER_SHOP_RESET: 1019,
  RANDOM_PVP_1: 1020,
  REFINE: 1021,
  ROLE_SHOUJI: 1022,
  TREASURE_SHOP_RESET: 1023,
  TRIAL_BUFF_SELECT: 1024,
  TRIAL_BUFF_SHOW: 1025,
  TRIAL_REWARD_SHOW: 1026,
  WAR_CITY_OPEN: 1027,
  XING_TU_ACT_POINT: 1028,
  ZHEN_TU_UPDATE: 1029,

  GREAT_SKILL: 1030,
  HERO_FALL: 1038,
  ARMY_MARCH: 1039,
  CITY_BURNS: 1040,
  /** Somebody has written to the player. */
  MESSAGE: 1041,
  /** The server has refused what the player wanted. */
  ERROR: 1042,
  /** The fight for a city is won. */
  CITY_WON: 1043,
  /** Two armies fall upon each other. */
  BATTLE_CRY: 1044,
  /** An army has beaten another before the walls. */
  DUEL_WON: 1045,
  PURCHASE: 1046,
  /** The player's own words have gone out. */
  MESSAGE_SENT: 1047,
  /** What the player wanted is done. */
  SUCCESS: 1048,

  // The buttons of the bottom bar, from left to right.
  MAIN_MENU_CLICK_1: 1031,
  MAIN_MENU_CLICK_2: 1032,
  MAIN_MENU_CLICK_3: 1033,
  MAIN_MENU_CLICK_4: 1034,
  MAIN_MENU_CLICK_5: 1035,
  MAIN_MENU_CLICK_6: 1036,
  MAIN_MENU_CLICK_7: 1037,
} as const;
