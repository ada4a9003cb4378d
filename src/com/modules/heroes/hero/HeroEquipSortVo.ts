import { entryOf } from '#engine/core/entryOf';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';

/** The best pieces of one suit, at most one of each kind: tells how much of the suit a hero could wear. */
export class HeroEquipSortVo {
  readonly suitId: number;
  readonly equipList: GoodsVO[] = [];

  constructor(suitId: number) {
    this.suitId = suitId;
  }

  /** Counts the pieces of each suit, by its id. Pieces without a suit are left out. */
  static suitNumbers(pieces: readonly GoodsVO[]): Map<number, number> {
    const suits = new Map<number, HeroEquipSortVo>();
    for (const piece of pieces) {
      const { suit_id: suitId } = piece.item;
      if (suitId === 0) continue;
      const suit = entryOf(suits, suitId, () => new HeroEquipSortVo(suitId));
      suit.updateEquipList(piece);
    }
    return new Map([...suits].map(([suitId, { suitNum }]) => [suitId, suitNum]));
  }

  /** Takes a piece in if it is the first of its kind, or more refined or strengthened than the one that is there. */
  updateEquipList(piece: GoodsVO): void {
    const place = this.equipList.findIndex(({ kind }) => kind === piece.kind);
    const known = this.equipList[place];
    if (!known) this.equipList.push(piece);
    else if ((piece.refine - known.refine || piece.strength - known.strength) > 0) this.equipList[place] = piece;
  }

  get suitNum(): number {
    return this.equipList.length;
  }
}
