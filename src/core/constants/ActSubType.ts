/** Sub types of the timed activities: big type × 100 and a running number. A few ids carry two names. */
export const ActSubType = {
  LIMIT_TIME_LEVELUP: 10101, // Limited time: level-up rewards
  LIMIT_TIME_TAX: 10102, // Limited time: tax
  LIMIT_TIME_DROP: 10103, // Limited time: drops
  LIMIT_TIME_GIFT: 10104, // Limited time: gift packs
  LIMIT_TIME_ACC_RECHARGE: 10105, // Limited time: accumulated recharge
  LIMIT_TIME_ACC_DAY_RECHARGE: 10106, // Limited time: days with a recharge
  LIMIT_TIME_QUICK_FIGHT: 10107, // Limited time: quick fights
  LIMIT_TIME_WEEK: 10108, // Limited time: week activity
  LIMIT_TIME_ACC_PAY_CYCLE: 10109, // Limited time: accumulated payment, cycle (banner shop)
  DICE: 10110, // Limited time: walk around the dice board
  ICE_CAVE_TREASURE: 10111, // Limited time: treasure of the ice cave
  PUZZLE: 10112, // Limited time: puzzle
  BLESSING: 10113, // Limited time: blessing
  HUNT_TAB_10201: 10201, // Hunt activity: shop (shop 1001)
  HUNT_TAB_10202: 10202, // Hunt activity: missions
  HUNT_TAB_10203: 10203, // Hunt activity: boxes
  HUNT_TAB_10204: 10204, // Hunt activity: second shop (shop 1002)
  TAB_10205: 10205, // Hunt activity: fifth id, without a tab
  POWER_RANK: 10301, // Rank race: power
  FAMILY_RANK: 10302, // Rank race: family
  FORTUNE_CAT: 10401,
  PREPARE_SGIN: 10501, // Preparation: sign-in
  PREPARE_SACRIFICE: 10502, // Preparation: sacrifice
  PREPARE_TASK: 10503, // Preparation: missions
  PREPARE_LOTTERY: 10504, // Preparation: lottery
  PREPARE_GIFT: 10505, // Preparation: gift packs
  HERO_ACT_LOTTERY: 10701, // Hero activity: lottery
  HERO_ACT_BOX: 10702, // Hero activity: box
  HERO_ACT_PASS: 10703, // Hero activity: pass
  SPRING_SIGN: 10801, // Spring festival: sign-in
  SPRING_MISSION: 10802, // Spring festival: missions
  SPRING_SHOP: 10803, // Spring festival: shop
  SPRING_MARKET: 10804, // Spring festival: market
  SPRING_MISSION_SHOP: 10808, // Spring festival: mission shop
  CITY_ACT_INFO: 10901, // City activity: information
  CITY_ACT_MARK: 10902, // City activity: mark shops 2001 to 2003
  CITY_ACT_GAME: 10903, // City activity: game
  CITY_ACT_SHOP: 10904, // City activity: shop
  CORNUCOPIA: 11001,
  HERO_RESET: 11101,
  HERO_UP_ACT: 11201, // Hero upgrade activity
  ACT_WEEK_PREVIEW: 11202, // Week-preview tab of the activity hub
  BREED_ACT_INFO: 11401, // Gathering: information
  ACT_GATHER: 11402, // Gathering characters: exchange (shop 1001); same id as BREED_ACT_PASS_INFO
  BREED_ACT_PASS_INFO: 11402, // Same id as ACT_GATHER
  BOSS_ACT_PASS: 11601, // Same id as FESTIVAL_MISSION_YUANDAN
  FESTIVAL_MISSION_YUANDAN: 11601, // New Year festival: missions; same id as BOSS_ACT_PASS
  BOSS_ACT_MISSION: 11602, // Same id as FESTIVAL_SHOP_YUANDAN
  FESTIVAL_SHOP_YUANDAN: 11602, // New Year festival: shop; same id as BOSS_ACT_MISSION
  FESTIVAL_MISSION_SHENGDAN: 11701, // Christmas festival: missions; same id as PAY_ACT_DAYS_1
  PAY_ACT_DAYS_1: 11701, // Same id as FESTIVAL_MISSION_SHENGDAN
  FESTIVAL_SHOP_SHENGDAN: 11702, // Christmas festival: shop; same id as PYA_ACT_RANK
  PYA_ACT_RANK: 11702, // Same id as FESTIVAL_SHOP_SHENGDAN
  EXAM_ACT_SUB_TYPE: 11801, // Quiz
  WAR_UP_ACT: 12101, // War upgrade activity
  EIGHT_DAYS: 990001, // Client's own tab: eight-day login
  SEND_VIP: 990002, // Client's own tab: first-entry VIP gift
  CONTINUE_LOTTERY_ACT: 990003, // Client's own red-point id: continued lottery, under the limited-time panel
} as const;
