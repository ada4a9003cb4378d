/** A quality by which pieces may be selected. */
export class EquipSelectColorVo {
  // What the selection is for.
  static readonly TYPE_DECOMPOSE = 1;
  static readonly TYPE_SALE_DEBRIS = 2;
  static readonly TYPE_SALE_CROSSREALM_EQUIP = 3;
  static readonly TYPE_HERO_SOUL_DECOMPOSE = 4;
  static readonly TYPE_SALE_HERO_CHIPS = 5;

  readonly color: number;
  readonly type: number;
  isSelect = false;

  constructor(color: number, type: number) {
    this.color = color;
    this.type = type;
  }
}
