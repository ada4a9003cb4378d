/** A shop that sells for the game's own currencies. */
export class ShopVO {
  // Ids in cfg_shop that code names.
  static readonly HERO_SHOP = 101;
  static readonly GOLD_EQUIP_ONE_SHOP = 105;
  static readonly GOLD_EQUIP_THREE_SHOP = 107;
  static readonly FAMILY_SHOP = 120;
  static readonly JUN_XIANG_SHOP = 124;
}
