/** The ids of shops. `ShopVO` inherits them. */
export class ShopIds {
  // Ids of `cfg_shop`.
  static readonly HERO_SHOP = 101;
  static readonly MYSTER_SHOP = 102;
  static readonly SHEN_BING_SHOP = 103;
  static readonly HUFU_SHOP = 104;
  static readonly GOLD_EQUIP_ONE_SHOP = 105;
  static readonly GOLD_EQUIP_TWO_SHOP = 106;
  static readonly GOLD_EQUIP_THREE_SHOP = 107;
  static readonly GOLD_EQUIP_FOUR_SHOP = 108;
  static readonly RANDOM_BOSS_SHOP = 109;
  static readonly RANDOM_BOSS_REWARD_SHOP = 110;
  static readonly ARENA_REWARD_SHOP = 111;
  static readonly GOODS_SHOP = 112;
  static readonly CITY_ACT_SHOP = 113;
  static readonly FAMILY_PALACE = 114;
  static readonly CSGD_EQUIP_SHOP = 115;
  static readonly CHI_BI_SHOP = 116;
  static readonly CHAOS_SHOP = 117;
  static readonly BI_WU_SHOP = 118;
  static readonly BI_WU_GAOJI = 119;
  static readonly FAMILY_SHOP = 120;
  static readonly WUZI_SHOP = 121;
  static readonly ZUOQI_SKILL_SHOP = 122;
  static readonly XUN_BAO_SHOP = 123;
  static readonly JUN_XIANG_SHOP = 124;
  static readonly HERO_SKIN_SHOP = 125;
  static readonly GONG_JI_SHOP = 126;
  static readonly SPRING_SHOP = 127;
  /** The first of the shops for formation charts, one for each nation. */
  static readonly ZHENTU_1_SHOP = 141;

  static readonly GROUP_GOLD_EQUIP_SHOP = 201;
  static readonly GROUP_RANDOM_BOSS_SHOP = 202;
  static readonly GROUP_GOODS_SHOP = 203;
}

/** The kinds of shops. `ShopDataCenter` inherits them. */
export class ShopTypes {
  // Each kind tells how long the limits of its goods last, and whether players can exchange the goods.
  static readonly SHOP_TYPE_GENERAL = 1;
  static readonly SHOP_TYPE_DAILY = 2;
  static readonly SHOP_TYPE_WEEK = 3;
  static readonly SHOP_TYPE_RESET = 4;
  static readonly SHOP_TYPE_REFRESH = 5;
  static readonly SHOP_TYPE_REFRESH2 = 6;
  /** Each of the goods has its own period. */
  static readonly SHOP_TYPE_MULTI = 7;
}
