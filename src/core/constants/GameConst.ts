/** The `type` of a city in cfg_wars_city. */
const warsCityTypes = {
  WARS_CITY_TYPE_BORN: 1,
  WARS_CITY_TYPE_GUANAI: 2,
  WARS_CITY_TYPE_XIAN: 3,
  WARS_CITY_TYPE_JUN: 4,
  WARS_CITY_TYPE_DU: 5,
  WARS_CITY_TYPE_KING: 6,
  WARS_CITY_TYPE_RES: 7,
  WARS_CITY_TYPE_COLLECT: 8,
  WARS_CITY_TYPE_MONSTER: 9,
  WARS_CITY_TYPE_DIAN: 10,
  WARS_CITY_TYPE_CUN: 11,
  WARS_CITY_TYPE_ZHOU: 12,
} as const;

const warsCityTypeNames: { readonly [type: number]: string } = {
  [warsCityTypes.WARS_CITY_TYPE_BORN]: '出生点',
  [warsCityTypes.WARS_CITY_TYPE_GUANAI]: '关隘',
  [warsCityTypes.WARS_CITY_TYPE_XIAN]: '县城',
  [warsCityTypes.WARS_CITY_TYPE_JUN]: '郡城',
  [warsCityTypes.WARS_CITY_TYPE_DU]: '都城',
  [warsCityTypes.WARS_CITY_TYPE_KING]: '皇城',
  [warsCityTypes.WARS_CITY_TYPE_RES]: '资源城',
  [warsCityTypes.WARS_CITY_TYPE_COLLECT]: '采集点',
  [warsCityTypes.WARS_CITY_TYPE_MONSTER]: '野兽城',
};

/** Constants that many features share. */
export const GameConst = {
  // Kinds of fights and wars
  MATCH_TYPE_ARENA: 101,
  MATCH_TYPE_CONTEST: 102, // Friendly duel
  MATCH_TYPE_MAIN_BATTLE: 103, // Main campaign
  MATCH_TYPE_CLIMB_TOWER: 104, // Trial tower
  MATCH_TYPE_MAZE: 105,
  MATCH_TYPE_DAILY_FB: 106, // Daily copies
  MATCH_TYPE_CHAOS_FB: 107, // Chaos copy
  MATCH_TYPE_TRAINING: 108,
  MATCH_TYPE_ARENA_MATCH: 109,
  MATCH_TYPE_CS_RANDOM_PVP: 110,
  MATCH_TYPE_RANDOM_BOSS: 111,
  MATCH_TYPE_WORLD_BOSS: 112,
  MATCH_TYPE_VIP_BOSS: 113,
  MATCH_TYPE_TM_BOSS_TEAM: 114, // Team boss: the fight that unlocks a boss
  MATCH_TYPE_TM_MULTI_BOSS_TEAM: 115, // Team boss: the fight of a room
  MATCH_TYPE_HERO_ACT_PASS: 116, // Boss pass of the hero activity
  MATCH_TYPE_HERO_COLLECT_MISSION_BOSS: 117, // Boss of the hero collection missions
  MATCH_TYPE_MONSTER_NIAN: 118, // Nian monster of the spring festival
  MATCH_TYPE_DICE: 119, // Dice fight of a timed activity
  MATCH_TYPE_FIGHT_SHOW: 120, // Show fight of the guide
  MATCH_TYPE_NEW_STORY: 121, // Opening story fight
  MATCH_TYPE_WAR: 131, // National war: war, match and map type
  MATCH_TYPE_KING_WAR: 132, // King war: war and map type
  MATCH_TYPE_CSGD_WAR: 133, // 官渡之战
  MATCH_TYPE_CROSSREALM_WAR: 134, // 六国争霸
  MATCH_TYPE_FLY_WAR: 135, // 飞将崛起, debug builds only
  MATCH_TYPE_FAMILY_TRIAL_WAR: 136,

  // Kinds of maps beside them
  MATCH_MAP_WORLD: 141, // Campaign world map
  MATCH_MAP_GUAJI: 142, // Idle chapter map

  // Items that top bars count
  ITEM_TYPE_GOLD: 1001,
  ITEM_TYPE_SILVER: 1002,
  ITEM_TYPE_GONG_JI: 1020, // Merit of the world boss
  ITEM_TYPE_TEMPLE_SOUL: 1021, // Soul of the hero temple
  ITEM_TYPE_HUNT_ACTIVITY: 1022, // Score of the hunt activity
  ITEM_TYPE_CITY_ACT_SCORE: 1023, // Score of the city activity
  ITEM_TYPE_CORNUCOPIA_SCORE: 1024,
  ITEM_TYPE_SPRING_MISSION_SCORE: 1025, // Score of the spring festival
  ITEM_TYPE_FORAGE: 1026,
  ITEM_TYPE_DAILY_MISSION_SCORE: 1027,
  ITEM_TYPE_CSGD_BUFF_COIN: 1028, // Buff coin of the cross-server wars
  ITEM_TYPE_DU_KANG_10: 12000101, // Recruit item (×10)
  ITEM_TYPE_DU_KANG_100: 12000102, // Recruit item (×100)

  ...warsCityTypes,

  // Agreements
  LINK_USER_CONTRACT: 1, // 用户协议
  LINK_PRIVACY_POLICY: 2, // 隐私政策
  LINK_AGE_TIPS: 3, // 适龄提示

  MASTER_EQUIP_HERO_ID: -1, // Hero id that marks a piece worn by the lord

  /** The name of a war-city type; the last three have none. */
  GetWarsCityTypeName(type: number): string | undefined {
    return warsCityTypeNames[type];
  },
} as const;
