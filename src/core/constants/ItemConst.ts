import { ConfigManager } from '../config/ConfigManager.ts';

const ids = {
  // Nation tabs
  NATION_ALL: 0,
  NATION_WEI: 1, // 魏
  NATION_SHU: 2, // 蜀
  NATION_WU: 3, // 吴
  NATION_QUN: 4, // 群

  // Big types: the `big_type` of cfg_item
  TYPE_ITEM: 1,
  TYPE_EQUIP: 2, // equipment
  TYPE_DEBRIS: 3,
  TYPE_GIFT: 4, // gifts and boxes
  TYPE_GOD_EQUIP: 5, // special equipment

  // Currencies: type ids of items that the role holds as a number
  COST_RMB: 999, // Real money: a price type, no item
  COST_GOLD: 1001,
  COST_SILVER: 1002,
  COST_EXP: 1003, // experience
  COST_HERO_EXP: 1004, // hero experience
  COST_HERO_HUN: 1005, // Hero soul, from selling heroes
  COST_MING_WANG: 1006, // renown
  COST_GONG_CHENG: 1007, // siege tokens
  COST_RIDE_EXP: 1008, // mount experience
  COST_RIDE_GRAIN: 1009, // Mount training material
  COST_WAR_BI: 1011, // war coins
  COST_TRIVAL: 1013, // travel score
  COST_HUFU: 1029, // tallies
  ITEM_KIND_WAR_EXP: 1014, // experience of the lord equipment
  ITEM_TU_JIAN_PING_FEN: 1015, // score of the collection books
  JINGLI: 1016, // 讨伐令, spent on team bosses
  JIANG_JUN_YIN: 1017, // 将军印
  COST_SPRING_SCORE: 1025, // score of the spring festival
  COST_FORAGE: 1026,
  COST_WAR_BUFF_COIN: 1028, // buff coins of the cross-server wars

  // Kinds: the `kind` of cfg_item
  ITEM_KIND_SHEN_BING: 1201, // 神兵
  ITEM_KIND_JIN_NANG: 1202, // 锦囊
  ITEM_KIND_ZHENTU: 1203, // formation chart
  ITEM_KIND_FASHION: 1204,
  ITEM_KIND_HERO_SKIN: 1205, // hero skins
  ITEM_KING_SWEAPON: 1206, // divine weapons
  KIND_HERO: 1207, // an item that stands for a hero
  KIND_HERO_SOUL_EXP: 1208, // Hero-soul experience item
  COST_DEBRIS_STAR: 1209,
  COST_EQUIP_STAR: 1210, // star experience of equipment
  COST_JIAN_LIAN_SHI: 1211, // refining stones
  COST_RIDE_STAR_UP: 1212, // luck items of the mount stars
  COST_BRAND: 1213, // character cards of the brand exchange
  RIDE_ITEM: 1214, // Mount activity item
  ITEM_KIND_WEAPON: 2001, // 武器
  ITEM_KIND_ARMOR: 2002, // 衣服
  ITEM_KIND_ARMET: 2003, // 头盔
  ITEM_KIND_SHOES: 2004, // 鞋子
  ITEM_KIND_FABAO: 2005, // 宝物
  ITEM_KIND_RIDE: 2012, // mount
  ITEM_KIND_HERO_SOUL_1: 2021, // hero souls by their slot
  ITEM_KIND_HERO_SOUL_2: 2022,
  ITEM_KIND_HERO_SOUL_3: 2023,
  ITEM_KIND_HERO_SOUL_4: 2024,
  ITEM_KIND_RIDE_SKILL: 2101, // Mount skill book
  ITEM_KIND_ROLE_WEAPON: 2201, // equipment of the lord
  ITEM_KIND_ROLE_ARMET: 2202, // 头 盔
  ITEM_KIND_ROLE_ARMOR: 2203, // 衣 服
  ITEM_KIND_ROLE_SHOES: 2204, // 靴 子
  ITEM_KIND_ROLE_MIRROR: 2205, // 护心镜
  ITEM_KIND_ROLE_KIT: 2206, // 锦囊 of the lord
  CROSSREALM_WAT_EQUIP_JIAN: 2301, // Cross-server war equipment, slot 1
  CROSSREALM_WAT_EQUIP_JI: 2302, // Cross-server war equipment, slot 2
  CROSSREALM_WAT_EQUIP_SHAN: 2303, // Cross-server war equipment, slot 3
  CROSSREALM_WAT_EQUIP_JIA: 2304, // Cross-server war equipment, slot 4
  CROSSREALM_WAT_EQUIP_SHU: 2305, // Cross-server war equipment, slot 5
  CROSSREALM_WAT_EQUIP_ZHANG: 2306, // Cross-server war equipment, slot 6
  ITEM_KIND_HERO_CHIP: 3001, // hero debris
  ITEM_KIND_EQUIP_CHIP: 3002, // equipment debris
  COST_FIXED_BOX: 4001,
  COST_RANDOM_BOX: 4002,
  COST_SELECT_BOX: 4003, // Choose box
  KIND_PANDORAS_BOX: 4004,
  ITEM_KIND_HONGBAO: 4005, // family red packet
  ITEM_KIND_LEVEL_REWARDS: 4006, // reward that grows with the role's level
  KIND_SYMBOL: 5001, // family symbol
  KIND_SYMBOL_GEM: 5010, // the gem kinds start after this one
  KIND_SYMBOL_GEM1: 5011, // Gem kind: attack
  KIND_SYMBOL_GEM2: 5012, // Gem kind: defence
  KIND_SYMBOL_GEM3: 5013, // Gem kind: life
  KIND_SYMBOL_GEM4: 5014, // Gem kind: special

  // Single items: type ids
  ITEM_TRAVEL_REFRESH_ID: 12000030, // refreshes the travel missions
  COST_JIAN_LIAN_SHI_1: 12000103, // refining stone
  EQUIP_WAKEFUL: 12000104, // awakens equipment
  ITEM_HERO_EXP_CARD: 12000105, // hero experience card
  ITEM_HERO_STAGE_SMALL: 12000106, // raises a hero a stage
  ITEM_HERO_STAGE_BIG: 12000107, // raises a hero ten stages at once
  ITEM_YUANG_WU_LING_ID: 12000108, // 演武令: one arena challenge
  ICE_HAMMER: 1203, // breaks a block of the ice cave
  PREPARE_LOTTETY: 12000109, // draw of the preparation festival
  PREPARE_LOW_SACRIFICE: 12000110, // yellow wine, the low sacrifice
  PREPARE_SENIOR_SACRIFICE: 12000111, // green-plum wine, the high sacrifice
  SPE_TYPE_ID: 12000112, // asks for confirmation before server day 3
  SPE_TYPE_ID2: 12000113, // asks for confirmation before server day 4
  SYMBOL_BREED: 12000114, // charges a symbol
  SYMBOL_BREED_STAR: 12000115, // raises its star
  SYMBOL_STAGE: 12000116, // raises its stage
  TREASURE_COMMON: 12000117, // ticket of the common treasure hunt
  TREASURE_ADVANCED: 12000118, // ticket of the advanced treasure hunt
  WORLD_BOSS_BUY: 12000119, // one attack on the world boss
} as const;

const {
  ITEM_KIND_WEAPON,
  ITEM_KIND_ARMOR,
  ITEM_KIND_ARMET,
  ITEM_KIND_SHOES,
  ITEM_KIND_FABAO,
  ITEM_KIND_RIDE,
  ITEM_KIND_HERO_SOUL_1,
  ITEM_KIND_HERO_SOUL_2,
  ITEM_KIND_HERO_SOUL_3,
  ITEM_KIND_HERO_SOUL_4,
} = ids;

/** What a hero wears, from the first slot to the fourth. */
const equip_kind_list: readonly number[] = [ITEM_KIND_WEAPON, ITEM_KIND_ARMOR, ITEM_KIND_ARMET, ITEM_KIND_SHOES];
const hero_soul_kind_list: readonly number[] = [
  ITEM_KIND_HERO_SOUL_1,
  ITEM_KIND_HERO_SOUL_2,
  ITEM_KIND_HERO_SOUL_3,
  ITEM_KIND_HERO_SOUL_4,
];

const kindNames: { readonly [kind: number]: string } = {
  [ITEM_KIND_WEAPON]: '武器',
  [ITEM_KIND_ARMOR]: '衣服',
  [ITEM_KIND_ARMET]: '头盔',
  [ITEM_KIND_SHOES]: '鞋子',
  [ITEM_KIND_FABAO]: '法宝',
  [ITEM_KIND_RIDE]: '坐骑',
  [ids.ITEM_KIND_HERO_CHIP]: '碎片',
  [ids.ITEM_KIND_EQUIP_CHIP]: '碎片',
  [ids.ITEM_KIND_SHEN_BING]: '神兵',
  [ids.ITEM_KIND_JIN_NANG]: '锦囊',
  [ITEM_KIND_HERO_SOUL_1]: '一号位',
  [ITEM_KIND_HERO_SOUL_2]: '二号位',
  [ITEM_KIND_HERO_SOUL_3]: '三号位',
  [ITEM_KIND_HERO_SOUL_4]: '四号位',
};

const isBetween = (kind: number, first: number, last: number) => kind >= first && kind <= last;

/** An item as lists sort it. */
interface SortedItem {
  readonly typeId: number;
  readonly kind: number;
  readonly equipStar: number;
  readonly refine: number;
  readonly strength: number;
  readonly item: { readonly type_id: number; readonly sort: number; readonly color: number; readonly star: number };
}

/** Item ids and kinds that code names, what a kind belongs to, and how items are sorted. */
export const ItemConst = {
  ...ids,
  equip_kind_list,
  hero_soul_kind_list,
  /** The kinds that a hero ready for battle wears. */
  equinKinds: equip_kind_list,

  // ---- Kinds ----

  /** The big type of a kind is its thousands: 1201 belongs to 1. */
  GetBigType: (kind: number) => Math.floor(kind / 1000),
  GetKindName: (kind: number) => kindNames[kind] ?? '暂无',

  isEquip: (kind: number) => equip_kind_list.includes(kind),
  isRide: (kind: number) => kind === ITEM_KIND_RIDE,
  isFabao: (kind: number) => kind === ITEM_KIND_FABAO,
  isHeroSoul: (kind: number) => hero_soul_kind_list.includes(kind),
  isSymbolGem: (kind: number) => isBetween(kind, ids.KIND_SYMBOL_GEM1, ids.KIND_SYMBOL_GEM4),
  isRoleEquip: (kind: number) => isBetween(kind, ids.ITEM_KIND_ROLE_WEAPON, ids.ITEM_KIND_ROLE_KIT),
  isRoleEquipNormal: (kind: number) => isBetween(kind, ids.ITEM_KIND_ROLE_WEAPON, ids.ITEM_KIND_ROLE_SHOES),
  isRoleEquipSpecial: (kind: number) => kind === ids.ITEM_KIND_ROLE_MIRROR || kind === ids.ITEM_KIND_ROLE_KIT,
  isCrossrealmWarEquip: (kind: number) =>
    isBetween(kind, ids.CROSSREALM_WAT_EQUIP_JIAN, ids.CROSSREALM_WAT_EQUIP_ZHANG),
  isEquipOrRideOrFabaoOrHeroSoul: (kind: number) => isBetween(kind, ITEM_KIND_WEAPON, ITEM_KIND_HERO_SOUL_4),
  /** Pieces of which a divine weapon is made. */
  isSweaponChipId: (typeId: number) => ConfigManager.cfg_sweaponChipComposeCache.has(typeId),

  // ---- Orders ----

  SortItem: (a: SortedItem, b: SortedItem) => a.item.sort - b.item.sort || a.typeId - b.typeId,

  /** The best first. */
  SortEquip: (a: SortedItem, b: SortedItem) =>
    b.item.color - a.item.color ||
    b.equipStar - a.equipStar ||
    b.refine - a.refine ||
    b.strength - a.strength ||
    a.item.type_id - b.item.type_id,

  SortHeroSoul: (a: SortedItem, b: SortedItem) =>
    b.strength - a.strength || b.item.star - a.item.star || a.kind - b.kind || a.item.type_id - b.item.type_id,

  /** Attributes as screens list them. */
  SortAttr: (a: { readonly sort: number }, b: { readonly sort: number }) => a.sort - b.sort,
} as const;
