/** Big types of the timed activities. */
export const ActBigType = {
  LIMIT_TIME: 101, // limited-time activities: the hub's main big type
  HUNT_ACT: 102, // hunt activity
  LIMIT_TIME_RANK: 103, // limited-time rank races (power rank, family rank)
  FORTUNE_CAT: 104,
  PREPARE: 105, // preparation festival
  TOPS_ACT: 106, // tops (ranking race) activity
  HERO_ACT: 107, // hero event (lottery, box, pass)
  SPRING_SHOP_ACT: 108, // spring festival (sign-in, missions, shop, market)
  CITY_ACT_MARK: 109, // city activity and its mark shop
  CORNUCOPIA: 110,
  HERO_RESET: 111, // hero reset activity
  HERO_UP_ACT: 112, // hero upgrade activity
  GATHER: 114, // gathering characters (brand exchange)
  NEW_YEA_ACT: 116, // New Year festival: its simple missions
  CHRISTMAS_ACT: 117, // Christmas festival: its simple missions
  EXAM_ACT: 118, // quiz
  FESTIVAL_ACT_YUANDAN: 119, // New Year festival activity
  FESTIVAL_ACT_SHENGDAN: 120, // Christmas festival activity
  WAR_UP_ACT: 121, // war upgrade activity
  TREASURE: 122, // treasure hunt
} as const;
