import { GameConst } from '#core/constants/GameConst';
import type { p_tax_forage, p_tax_silver } from './taxMessages.ts';

/** Silver and forage that the player may collect, the free way first. */
export class TaxDataCenter {
  static readonly instance = new TaxDataCenter();

  silver: p_tax_silver[] = [];
  forage: p_tax_forage[] = [];

  /** Whether a free collection of the item is left. */
  checkRed(itemType: number = GameConst.ITEM_TYPE_SILVER): boolean {
    const ways = itemType === GameConst.ITEM_TYPE_SILVER ? this.silver : this.forage;
    const isTaxed = itemType === GameConst.ITEM_TYPE_SILVER || itemType === GameConst.ITEM_TYPE_FORAGE;
    return isTaxed && (ways[0]?.remain_times ?? 0) > 0;
  }
}
