import type { GoodsVO } from '#modules/items/goods/GoodsVO';

/** A mount in a list: one of the player's, or any of the item table. */
export class EquipRideItemVo {
  readonly isWear: boolean;
  /** Who rides it; 0 for nobody. */
  readonly hero_id: number;
  /** The player's own mount; null for one that he doesn't own. */
  readonly equip: GoodsVO | null;
  readonly type_id: number;

  private constructor(isWear: boolean, heroId: number, equip: GoodsVO | null, typeId: number) {
    this.isWear = isWear;
    this.hero_id = heroId;
    this.equip = equip;
    this.type_id = typeId;
  }

  static create(isWear: boolean, hero_id: number, equip: GoodsVO | null, type_id: number): EquipRideItemVo {
    return new EquipRideItemVo(isWear, hero_id, equip, type_id);
  }

  static of(mount: GoodsVO): EquipRideItemVo {
    return new EquipRideItemVo(mount.hero_id > 0, mount.hero_id, mount, mount.typeId);
  }
}
