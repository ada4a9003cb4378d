import type { GoodsVO } from './GoodsVO.ts';

/** What the player is about to give away, and what comes back for it. */
export class EquipReturnGoodsVo {
  static readonly DECOMPOSE = 0;
  static readonly RECYCLE = 1;
  static readonly HERO_REBIRTH = 2;
  /** Only shows the items: nothing is given away. */
  static readonly SHOW = 3;
  static readonly WEAPON_REBIRTH = 4;

  type = EquipReturnGoodsVo.DECOMPOSE;
  /** What is decomposed: equipment, or fragments, which are sold. */
  bigType = 0;
  goodsList: readonly GoodsVO[] = [];
  goodsIds: number[] = [];
  /** The hero to be reborn, or the type of the weapon. */
  heroId = 0;

  constructor(values: Partial<EquipReturnGoodsVo>) {
    Object.assign(this, values);
  }
}
