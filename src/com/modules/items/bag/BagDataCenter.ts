/** The pages of the bag. */
export class BagDataCenter {
  // The `bag_page_id` of an item; also the sub ids of the bag's red points.
  static readonly TAB_EQUIP = 1;
  static readonly TAB_PROP = 2;
  static readonly TAB_HERO_SOUL = 3;
  static readonly TAB_ZHEN_TU = 4;
}
