/** Types of the simple missions. */
export const MissionConst = {
  MISSION_TYPE_DAILY: 1,
  MISSION_TYPE_ACHIEVE: 2, // Achievements
  MISSION_TYPE_VIP: 3, // VIP daily missions
  MISSION_TYPE_SUB: 4, // Sub-missions of the idle screen
  MISSION_TYPE_RANDOM_PVP: 5,
  MISSION_TYPE_CSGD_FLY: 6, // Flying-general war
  MISSION_TYPE_PUZZLE: 7, // Puzzle activity
  MISSION_TYPE_GATHER: 8, // Gather activity
  MISSION_TYPE_HERO_ROLLCALL: 9, // Hero roll-call
  MISSION_TYPE_HERO_COLLECT2: 10, // Hero collection
  MISSION_TYPE_HERO_COLLECT2_DAIYLY: 11, // Hero collection, daily
} as const;
