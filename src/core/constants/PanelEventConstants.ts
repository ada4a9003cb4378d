import type { TakesLink } from '../EventData.ts';
import { ModuleCommand } from './ModuleCommand.ts';

/** The server and the tables name panels by these numbers, too: new ones begin at 1204. */
const panelIds = {
  ACT_CONTINUE_CARD: 1001, // Level-gift icon of the main menu
  ACT_HERO_LIST: 1002, // Active hero roster; sub id 9: line-up heroes
  AD_SHOW: 1003, // Advertisement pop-up at the first map entry
  ALL_BUY: 1004, // Combination purchase
  ALL_HERO: 1005, // All-heroes list; sub id TAB_DEBRIS
  ARENA_COMMON: 1006,
  BAG: 1007, // Bag; sub ids are bag page ids
  BANNER_SHOP: 1008,
  BLESS_ACT: 1009, // Blessing tab of the time-activity hub
  BOOK_MISSION: 1010,
  BRAND: 1011, // Brand exchange (gathering characters)
  LOTTERY_NORMAL: 1012, // Recruitment (tavern); sub ids are view types
  BUDDY: 1013, // Companions (hero fates)
  CASTING_SOUL: 1014,
  JI_SHI_SHOP: 1015, // Market shop (神秘商人)
  OTHER_SHOP: 1016, // City shop building; sub ids are shop ids
  CHAOS: 1017, // Chaos copy
  CHAT: 1018, // Chat; sub ids are channels
  CHEER: 1019, // Cheer hub
  CHEER_PREFIX: 1020, // Cheer prefixes and tactics
  CITY_ACT: 1021, // City activity
  CONTINUE_PAY: 1022, // Continuous recharge
  CORNUCOPIA: 1023,
  CROSSREALM_WAR: 1024, // Cross-realm war (six kingdoms)
  CROSS_TEAM: 1025, // Cross-server team boss
  RANK: 1026, // Rank lists; sub ids are rank keys
  RECYCLE: 1027, // Recycle hub (回收)
  CSGD_FLY_WAR: 1028, // Flying-general war (debug builds)
  CSGD_WAR: 1029, // Guandu war
  DAILY_AD_CODE: 1030, // Daily QQ-group code
  DAILY_COPY: 1031, // Daily copies; sub ids are copy kinds
  DAILY_PAY: 1032, // Daily recharge
  DAIL_MISSION: 1033, // Daily missions; sub ids 0 and 1
  ARENA_TYPE: 1034, // PvP entry with the cards of arena, match and random PvP
  EIGHT_DAYS: 1035, // Eight-day login gifts
  PAYMENT: 1036, // Payment panel; sub ids are business types, third id a VIP level
  EQUIP: 1037, // Hero equipment; sub ids 1 to 5 (4: awakening)
  EQUIP_RIDE_LIST: 1038, // Mount slot and mount list of the heroes
  EXAM_ACT: 1039, // Quiz activity
  FAMILY: 1040, // Family (legion); sub ids SUB_ID_FAMILY_…
  FAMILY_NOT_JOIN: 1041, // Family entry of a role without a family
  FAMILY_RANK_ACTIVITY: 1042,
  FAMILY_RED_PACK: 1043, // Family red packets
  FAMILY_TRANSFER: 1044, // Family transfer (opening rule)
  FASHION_ACTIVITY: 1045,
  FESTIVAL_ACT_SHENGDAN: 1046, // Christmas festival activity
  FESTIVAL_ACT_YUANDAN: 1047, // New Year festival activity
  FIGHT_ROUND: 1048, // Campaign fight; a link only switches the main tab
  FIRE_FOLD: 1049, // Choice-pay offer
  FIRST_RECHARG: 1050, // First recharge
  FOREVER_BOX: 1051, // Paid box icon (review hiding list)
  HERO_TEMPLE: 1052, // Hero temple (占星台)
  FOREVER_PRIVILEGE: 1053, // Permanent privileges
  FORGE: 1054, // Forge; sub ids are the forge kinds
  WAR: 1055, // National war; sub ids 6 to 11 and TYPE_CITY_WAR are its parts
  FORTUNE_CAT: 1056,
  FRIEND: 1057,
  GENG_DUO: 1058, // "More" icon: aggregate of the icons below it
  GOODS_PATH: 1059, // Item obtain paths
  GUAJI_AUTO_PASS: 1060, // Automatic pass pushing
  GUA_JI: 1061, // Idle screen; red-point sub ids of GuaJiDataCenter
  HERO_ACT: 1062, // Hero activity; sub ids are its sub types
  HERO_ACT_PASS: 1063, // Boss pass of the hero activity
  HERO_COLLECT: 1064, // Hero collection missions
  HERO_COLLECT_PRE: 1065, // Preview of the hero collection missions
  HERO_INFO: 1066, // Hero info screen; sub ids are its tab ids
  HERO_ROLLCALL: 1067, // Hero roll-call
  HERO_SOUL: 1068, // War souls; red-point sub ids are hero ids
  HERO_UP_ACT: 1069, // Hero upgrade activity
  HUNT_ACTIVITY_EQUIP: 1070, // Hunt activity, equipment theme
  HUNT_ACTIVITY_HERO: 1071, // Hunt activity, hero theme
  HUNT_ACTIVITY_RIDE: 1072, // Hunt activity, mount theme
  HUNT_ACTIVITY_SOUL: 1073, // Hunt activity, war-soul theme
  HUNT_ACTIVITY_ZHEN_TU: 1074, // Hunt activity, formation-chart theme
  JIANG_HU_HAOPING: 1075, // Praise activity: an alert with the platform's text
  KING_WAR: 1076, // King war: main-screen tip and red points
  KING_WAR_END_TIPS: 1077, // King war ended: tip and seen flag
  KING_WAR_YUGAO: 1078, // King war announcement
  KING_WAR_YU_SAI: 1079, // King war preliminary: main-screen tip
  LETTER: 1080, // Mail; sub ids are its tabs
  LIE_ZHUAN: 1081, // Biographies
  LIMIT_TIME_ACT: 1082, // Limited-time activity hub; sub ids are sub types
  LIMIT_TIME_RANK: 1083, // Limited-time rank races; sub ids are sub types
  LOTTERY_BETTER: 1084, // Better recruit
  MAIN_ROLE: 1085, // Lord screen
  MASTAR_WEAPON: 1086, // Divine weapons of the lord; sub ids of MasterDataCenter
  MASTER_EQUIP: 1087, // Lord equipment
  MASTER_HALO: 1088, // Nation halo
  MATCH: 1089, // Arena match (finals and guessing)
  MAZE: 1090,
  MENU_TAB_1: 1091, // Main tab 1: main city
  MENU_TAB_2: 1092, // Main tab 2: hero roster
  MENU_TAB_3: 1093, // Main tab 3: bag
  MENU_TAB_4: 1094, // Main tab 4: idle screen
  MENU_TAB_5: 1095, // Main tab 5: growth and trials hub
  MENU_TAB_6: 1096, // Main tab 6: family
  MENU_TAB_7: 1097, // Main tab 7: recharge
  MENU_TAB_8: 1098, // Main tab 8: national war (reached through tab 4)
  MERGE_NOTIC: 1099, // Server-merge notice
  MISSION_SHOP: 1100,
  MUST_BUY: 1101, // Must-buy daily packs
  NEW_BUY: 1102, // New-purchase icon (review hiding list)
  NEW_MAIN_BATTLE_REWARD: 1103, // Main-battle mission rewards on the idle screen
  NEW_SERVER: 1104, // New-server limited packs
  ON_LINE_REWARD: 1105, // Online rewards
  PASS_REWARD: 1106,
  PAYMENT_FIGHT_TIPS: 1107, // Payment tips dialog offered around fights
  PAYMENT_VIP: 1108, // VIP level gifts
  PREPARE: 1109, // Preparation festival
  PREVIEW: 1110, // System opening preview in the main city
  QQ_BLUE_DIAMON: 1111, // QQ blue-diamond privileges
  QQ_GAME: 1112, // QQ game-hall privileges
  QUICK_FIGHT: 1113, // Quick fight of the idle screen
  RANDOM_BOSS: 1114, // Random and world boss entry
  RANDOM_PVP: 1115,
  RIDE_FORGE: 1116, // Mount training; sub ids are mount operation types
  RIDE_TUJIAN: 1117, // Mount collection book
  RIDE_TUJIAN_LEVEL: 1118, // Level of the mount collection book
  SDK_FOCUS: 1119, // Follow-us reward of the platform
  SDK_KEFU: 1120, // Customer service of the platform
  SDK_SHARE: 1121, // Share icon of the platform
  SDK_SUBSCRIBE_MSG: 1122, // Message subscription of the mini-game host
  SDK_SVIP: 1123, // Super VIP of the platform
  SEND_VIP: 1124, // First-entry VIP gift
  SEVEN_GOAL: 1125, // Seven-day goals
  SMITHY: 1126, // Smithy building: forge and equipment (铁匠铺)
  SIEGELORD: 1127, // Siege mini-game
  SPECIAL_FUND: 1128, // Special funds and passes
  SPRING_SHOP: 1129, // Spring festival
  SYMBOL: 1130, // Family symbols (legion weapons)
  TE_HUI_SHOP: 1131, // Special-offer shop
  THOUSAND_LOTTERY: 1132, // Thousand recruit
  TOPS_ACT: 1133, // Tops (ranking race) activity
  TOWER_BATTLE: 1134, // Tower battle mini-game
  TRAINING: 1135,
  TRAVEL: 1136, // Travel missions
  TREASURE: 1137, // Treasure hunt
  TRIAL: 1138, // Trial tower
  TUTENG: 1139, // Totems
  VIP_BOSS_10: 1140, // VIP boss of kind 2
  VIP_BOSS_7: 1141, // VIP boss of kind 1
  VIP_KEFU: 1142, // VIP customer service
  VIP_MISSION: 1143, // VIP daily missions
  WAR_ENEMY_ATTACK: 1144, // Main-screen alert of an enemy attack
  WAR_UP_ACT: 1145, // War upgrade activity
  WELFARE: 1146, // Welfare panel; sub ids of WelfareDataCenter
  WORLD_BOSS: 1147,
  WORLD_MAP: 1148, // Campaign world map; sub id is a city id
  WX_SHARE_SECOND: 1149, // Second share offer of the WeChat host
  XING_TU: 1150, // Star chart
  ZhEN_TU: 1151, // Formation charts
  PALACE: 1155, // Emperor family's palace (皇宫)
  CROSS_REALM: 1156, // Cross-server building: aggregate of the cross-server wars
  RIDE_STABLE: 1175, // Stable building
} as const;

/** A panel and the event that opens it, which has to get along with a link. */
const link = <Name extends ModuleCommand>(panelId: number, event: Name & TakesLink<Name>): [number, ModuleCommand] => [
  panelId,
  event,
];

/**
 * The event that opens the panel of a system id. Where several panels share an event, the main tabs come last: the
 * music control takes the last id of an event.
 */
const panelIdEventDic: ReadonlyMap<number, ModuleCommand> = new Map<number, ModuleCommand>([
  link(panelIds.ACT_HERO_LIST, ModuleCommand.OPEN_ACT_LIST_DIALOG),
  link(panelIds.ALL_BUY, ModuleCommand.OPEN_ALL_BUY_DIALOG),
  link(panelIds.HERO_INFO, ModuleCommand.OPEN_HERO_IFNO_DIALOG),
  link(panelIds.ALL_HERO, ModuleCommand.OPEN_ALL_HERO_DIALOG),
  link(panelIds.ARENA_COMMON, ModuleCommand.OPEN_ARENA_DIALOG),
  link(panelIds.BAG, ModuleCommand.OPEN_BAG_DIALOG),
  link(panelIds.BANNER_SHOP, ModuleCommand.OPEN_BANNER_SHOP_DIALOG),
  link(panelIds.BOOK_MISSION, ModuleCommand.OPEN_BOOK_MISSION_DIALOG),
  link(panelIds.BRAND, ModuleCommand.OPEN_BRAND_DIALOG),
  link(panelIds.LOTTERY_NORMAL, ModuleCommand.OPEN_LOTTERY_DIALOG),
  link(panelIds.BUDDY, ModuleCommand.OPEN_BUDDY_DIALOG),
  link(panelIds.CASTING_SOUL, ModuleCommand.OPEN_CASTING_SOUL_DIALOG),
  link(panelIds.JI_SHI_SHOP, ModuleCommand.OPEN_SHOP_DIALOG),
  link(panelIds.OTHER_SHOP, ModuleCommand.OPEN_OTHER_SHOP_DIALOG),
  link(panelIds.CHAOS, ModuleCommand.OPEN_CHAOS_CHAPTER_DIALOG),
  link(panelIds.CHAT, ModuleCommand.OPEN_CHAT_DIALOG),
  link(panelIds.CHEER, ModuleCommand.OPEN_CHEER_DIALOG),
  link(panelIds.CHEER_PREFIX, ModuleCommand.OPEN_CHEER_PREFIX_DIALOG),
  link(panelIds.CITY_ACT, ModuleCommand.OPEN_CITY_ACT_DIALOG),
  link(panelIds.CONTINUE_PAY, ModuleCommand.OPEN_CONTINUE_PAY_DIALOG),
  link(panelIds.CORNUCOPIA, ModuleCommand.OPEN_CORNUCOPIA_DIALOG),
  link(panelIds.CROSS_TEAM, ModuleCommand.OPEN_CROSSTEAM_DIALOG),
  link(panelIds.RANK, ModuleCommand.OPEN_RANK_DIALOG),
  link(panelIds.RECYCLE, ModuleCommand.OPEN_EQUIP_RECYCLE_DIALOG),
  link(panelIds.DAILY_PAY, ModuleCommand.OPEN_DAILY_PAY_DIALOG),
  link(panelIds.DAIL_MISSION, ModuleCommand.OPEN_DAILY_MISSION_DIALOG),
  link(panelIds.ARENA_TYPE, ModuleCommand.OPEN_ARENA_TYPE_DIALOG),
  link(panelIds.DAILY_COPY, ModuleCommand.OPEN_GROW_DAILY_MISSION_DIALOG),
  link(panelIds.EIGHT_DAYS, ModuleCommand.OPEN_EIGHT_DAYS_DIALOG),
  link(panelIds.PAYMENT, ModuleCommand.OPEN_PAYMENT_DIALOG),
  link(panelIds.EQUIP, ModuleCommand.OPEN_EQUIP_DIALOG),
  link(panelIds.EQUIP_RIDE_LIST, ModuleCommand.OPEN_EQUIP_RIDE_DIALOG),
  link(panelIds.EXAM_ACT, ModuleCommand.OPEN_EXAM_ACT_DIALOG),
  link(panelIds.FAMILY, ModuleCommand.OPEN_FAMILY_DIALOG),
  link(panelIds.FAMILY_NOT_JOIN, ModuleCommand.OPEN_FAMILY_NOT_JOIN_DIALOG),
  link(panelIds.FAMILY_RANK_ACTIVITY, ModuleCommand.OPEN_FAMILY_RANK_ACTIVITY_DIALOG),
  link(panelIds.FAMILY_RED_PACK, ModuleCommand.OPEN_FAMILY_REDPACK_DIALOG),
  link(panelIds.FASHION_ACTIVITY, ModuleCommand.OPEN_FASHION_ACTIVITY_DIALOG),
  link(panelIds.FESTIVAL_ACT_SHENGDAN, ModuleCommand.OPEN_FESTIVAL_ACT_SHENGDAN_DIALOG),
  link(panelIds.FESTIVAL_ACT_YUANDAN, ModuleCommand.OPEN_FESTIVAL_ACT_YUANDAN_DIALOG),
  link(panelIds.FIRE_FOLD, ModuleCommand.OPEN_FIRE_FOLD_PAY_DIALOG),
  link(panelIds.FIRST_RECHARG, ModuleCommand.OPEN_FIRST_RECHARGE_DIALOG),
  link(panelIds.HERO_TEMPLE, ModuleCommand.OPEN_HERO_TEMPLE2_DIALOG),
  link(panelIds.FOREVER_PRIVILEGE, ModuleCommand.OPEN_FOREVER_PRIVILEGE_DIALOG),
  link(panelIds.FORGE, ModuleCommand.OPEN_FORGE_DIALOG),
  link(panelIds.WAR, ModuleCommand.OPEN_WAR_DIALOG),
  link(panelIds.FORTUNE_CAT, ModuleCommand.OPEN_FORTUNE_CAT_DIALOG),
  link(panelIds.FRIEND, ModuleCommand.OPEN_FRIEND_DIALOG),
  link(panelIds.GUAJI_AUTO_PASS, ModuleCommand.OPEN_AUTO_PASS_DIALOG),
  link(panelIds.GUA_JI, ModuleCommand.OPEN_GUA_JI_DIALOG),
  link(panelIds.HERO_ACT, ModuleCommand.OPEN_HERO_ACT_DIALOG),
  link(panelIds.HERO_ACT_PASS, ModuleCommand.OPEN_HERO_ACT_PASS_LIST_DIALOG),
  link(panelIds.HERO_COLLECT, ModuleCommand.OPEN_HERO_COLLECT_MISSION_DIALOG),
  link(panelIds.HERO_ROLLCALL, ModuleCommand.OPEN_HERO_ROLLCALL_TASK_DIALOG),
  link(panelIds.HERO_SOUL, ModuleCommand.OPEN_HERO_SOUL_DIALOG),
  link(panelIds.HERO_UP_ACT, ModuleCommand.OPEN_HERO_UP_ACT_DIALOG),
  link(panelIds.HUNT_ACTIVITY_EQUIP, ModuleCommand.OPEN_HUNT_ACTIVITY_DIALOG),
  link(panelIds.HUNT_ACTIVITY_HERO, ModuleCommand.OPEN_HUNT_ACTIVITY_DIALOG),
  link(panelIds.HUNT_ACTIVITY_RIDE, ModuleCommand.OPEN_HUNT_ACTIVITY_DIALOG),
  link(panelIds.HUNT_ACTIVITY_SOUL, ModuleCommand.OPEN_HUNT_ACTIVITY_DIALOG),
  link(panelIds.HUNT_ACTIVITY_ZHEN_TU, ModuleCommand.OPEN_HUNT_ACTIVITY_DIALOG),
  link(panelIds.LETTER, ModuleCommand.OPEN_LETTER_DIALOG),
  link(panelIds.LIE_ZHUAN, ModuleCommand.OPEN_LIE_ZHUAN_DIALOG),
  link(panelIds.LIMIT_TIME_ACT, ModuleCommand.OPEN_TIME_ACT_DIALOG),
  link(panelIds.LIMIT_TIME_RANK, ModuleCommand.OPEN_TIME_ACT_DIALOG),
  link(panelIds.LOTTERY_BETTER, ModuleCommand.OPEN_LOTTERY_BETTER_DIALOG),
  link(panelIds.MAIN_ROLE, ModuleCommand.OPEN_MAIN_ROLE_DIALOG),
  link(panelIds.MASTAR_WEAPON, ModuleCommand.OPEN_MAIN_ROLE_DIALOG),
  link(panelIds.MASTER_EQUIP, ModuleCommand.OPEN_MASTER_EQUIP_DIALOG),
  link(panelIds.MASTER_HALO, ModuleCommand.OPEN_MASTER_HALO_HUAN_DIALOG),
  link(panelIds.MATCH, ModuleCommand.OPEN_MATCH_DIALOG),
  link(panelIds.MAZE, ModuleCommand.OPEN_MAZE_DIALOG),
  link(panelIds.MERGE_NOTIC, ModuleCommand.OPEN_MERGE_NOTIC_INFO),
  link(panelIds.MISSION_SHOP, ModuleCommand.OPEN_MISSION_SHOP_DIALOG),
  link(panelIds.MUST_BUY, ModuleCommand.OPEN_PAYMENT_MUST_BUY_DIALOG),
  link(panelIds.NEW_SERVER, ModuleCommand.OPEN_NEW_SERVER_DIALOG),
  link(panelIds.ON_LINE_REWARD, ModuleCommand.OPEN_ONLINE_REWARD_DIALOG),
  link(panelIds.PASS_REWARD, ModuleCommand.OPEN_PASS_REWARD_DIALOG),
  link(panelIds.PAYMENT_FIGHT_TIPS, ModuleCommand.OPEN_PAYMENT_TIPS_DIALOG),
  link(panelIds.PAYMENT_VIP, ModuleCommand.OPEN_PAYMENT_VIP_LEVEL_DIALOG),
  link(panelIds.PREPARE, ModuleCommand.OPEN_PREPARE_DIALOG),
  link(panelIds.QQ_BLUE_DIAMON, ModuleCommand.OPEN_QQ_BLUE_DIAMON_DIALOG),
  link(panelIds.QQ_GAME, ModuleCommand.OPEN_QQ_GAME_DIALOG),
  link(panelIds.QUICK_FIGHT, ModuleCommand.OPEN_GUA_JI_QUICK_FIGHT_DIALOG),
  link(panelIds.RANDOM_BOSS, ModuleCommand.OPEN_WORLD_BOSS_DIALOG),
  link(panelIds.RANDOM_PVP, ModuleCommand.OPEN_RANDOM_PVP_DIALOG),
  link(panelIds.RIDE_FORGE, ModuleCommand.OPEN_RIDE_DIALOG),
  link(panelIds.RIDE_TUJIAN, ModuleCommand.OPEN_RIDE_TUJIAN_DIALOG),
  link(panelIds.RIDE_TUJIAN_LEVEL, ModuleCommand.OPEN_RIDE_TUJIAN_LEVEL_DIALOG),
  link(panelIds.SDK_FOCUS, ModuleCommand.OPEN_SDK_FOCUS_DIALOG),
  link(panelIds.SDK_KEFU, ModuleCommand.OPEN_SDK_KEFU_DIALOG),
  link(panelIds.SDK_SHARE, ModuleCommand.OPEN_WX_SHARE_DIALOG),
  link(panelIds.SDK_SUBSCRIBE_MSG, ModuleCommand.OPEN_SDK_SUBSCRIBE_MSG_DIALOG),
  link(panelIds.SDK_SVIP, ModuleCommand.OPEN_SDK_SVIP_DIALOG),
  link(panelIds.SEVEN_GOAL, ModuleCommand.OPEN_SEVEN_GOAL_DIALOG),
  link(panelIds.SMITHY, ModuleCommand.OPEN_SMITHY_DIALOG),
  link(panelIds.SIEGELORD, ModuleCommand.OPEN_SIEGELORD_GAME_DIALOG),
  link(panelIds.SPECIAL_FUND, ModuleCommand.OPEN_SPECIAL_FUNDS_DIALOG),
  link(panelIds.SPRING_SHOP, ModuleCommand.OPEN_SPRING_SHOP_DIALOG),
  link(panelIds.SYMBOL, ModuleCommand.OPEN_FAMILY_SYMBOL_DIALOG),
  link(panelIds.TE_HUI_SHOP, ModuleCommand.OPEN_TE_HUI_SHOP_DIALOG),
  link(panelIds.THOUSAND_LOTTERY, ModuleCommand.OPEN_THOUSAND_LOTTERY_DIALOG),
  link(panelIds.TOPS_ACT, ModuleCommand.OPEN_TOPS_ACTIVITY_DIALOG),
  link(panelIds.TOWER_BATTLE, ModuleCommand.OPEN_TOWER_BATTLE_DIALOG),
  link(panelIds.TRAINING, ModuleCommand.OPEN_TRAINING_NATION_DIALOG),
  link(panelIds.TRAVEL, ModuleCommand.OPEN_TRAVEL_DIALOG),
  link(panelIds.TREASURE, ModuleCommand.OPEN_TREASURE_DIALOG),
  link(panelIds.TRIAL, ModuleCommand.OPEN_TRIAL_DIALOG),
  link(panelIds.TUTENG, ModuleCommand.OPEN_HERO_TUTENG_DIALOG),
  link(panelIds.VIP_KEFU, ModuleCommand.OPEN_VIP_KEFU_DIALOG),
  link(panelIds.VIP_MISSION, ModuleCommand.OPEN_VIP_MISSION_DIALOG),
  link(panelIds.WAR_ENEMY_ATTACK, ModuleCommand.OPEN_WAR_CITY_TIP_DIALOG),
  link(panelIds.WAR_UP_ACT, ModuleCommand.OPEN_WAR_UP_ACT_DIALOG),
  link(panelIds.WELFARE, ModuleCommand.OPEN_WELFARE_DIALOG),
  link(panelIds.WORLD_BOSS, ModuleCommand.OPEN_WORLD_BOSS_DIALOG),
  link(panelIds.WORLD_MAP, ModuleCommand.OPEN_GUA_JI_WROLD_MAP_DIALOG),
  link(panelIds.WX_SHARE_SECOND, ModuleCommand.OPEN_WX_SHARE_SECOND_DIALOG),
  link(panelIds.XING_TU, ModuleCommand.OPEN_XING_TU_DIALOG),
  link(panelIds.ZhEN_TU, ModuleCommand.OPEN_ZHEN_TU_DIALOG),
  link(panelIds.PALACE, ModuleCommand.OPEN_FAMILY_PALACE_DIALOG),
  link(panelIds.CSGD_WAR, ModuleCommand.OPEN_CSGD_WAR_SCENE_DIALOG),
  link(panelIds.CROSSREALM_WAR, ModuleCommand.OPEN_CSGD_WAR_SCENE_DIALOG),
  link(panelIds.CSGD_FLY_WAR, ModuleCommand.OPEN_CSGD_WAR_SCENE_DIALOG),
  link(panelIds.CROSS_REALM, ModuleCommand.OPEN_CROSSREALM_WAR_LOBBY_DIALOG),
  link(panelIds.RIDE_STABLE, ModuleCommand.OPEN_RIDE_TRAIN_DIALOG),
  [1203, ModuleCommand.OPEN_HERO_IMMOLATE_DIALOG], // Hero sacrifice
  link(panelIds.MENU_TAB_1, ModuleCommand.OPEN_CITY_DIALOG),
  link(panelIds.MENU_TAB_2, ModuleCommand.OPEN_ACT_LIST_DIALOG),
  link(panelIds.MENU_TAB_3, ModuleCommand.OPEN_BAG_DIALOG),
  link(panelIds.MENU_TAB_4, ModuleCommand.OPEN_GUA_JI_DIALOG),
  link(panelIds.MENU_TAB_5, ModuleCommand.OPEN_GROW_DIALOG),
  link(panelIds.MENU_TAB_6, ModuleCommand.OPEN_FAMILY_DIALOG),
  link(panelIds.MENU_TAB_7, ModuleCommand.OPEN_PAYMENT_DIALOG),
  link(panelIds.MENU_TAB_8, ModuleCommand.OPEN_WAR_DIALOG),
]);

/** Ids of the systems and panels: keys of cfg_sys_openlv, of panel links, red points and new badges. */
export const PanelEventConstants = { ...panelIds, panelIdEventDic } as const;
