/*
 * Shows one row of the comparison between a weapon's present star and the next. UpdateItem picks
 * between two layouts, one with both values and one with a single value, and showValues fills both
 * of them. Either kind of StarGain clears the fields of the other kind, so a reused row keeps
 * nothing old.
 */
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { MasterStarAttrItem2UI } from '#res/master/MasterStarAttrItem2UI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { lit, StarRow } from './StarRow.ts';
import { groundOf } from './weaponFigure.ts';

/** An attribute now and at the next star, or the stars themselves. There may be no next one. */
export type StarGain =
  | { readonly attribute: FightAttrVO; readonly next: FightAttrVO | null }
  | { readonly star: number; readonly next: number };

export class MasterStarAttrItem2 extends MasterStarAttrItem2UI {
  private stars!: StarRow[];

  protected override initUI(): void {
    // showValues takes these apart by place, so the order must stay: now, next, alone.
    this.stars = [this.star1, this.star2, this.boxSingleStar].map((box) => new StarRow(this, box, 4));
  }

  UpdateItem({ index, data }: UIListItemData<StarGain | null>): void {
    this.bg.skin = data ? groundOf(index) : '';
    // For the stars, next is a number, so 0 counts as no next star, just as null does for an
    // attribute.
    const hasNext = Boolean(data?.next);
    this.boxChange.visible = hasNext;
    this.boxSIngle.visible = data !== null && !hasNext;
    if (data) this.showValues(data);
  }

  private showValues(gain: StarGain): void {
    const isStar = 'star' in gain;
    this.attrNameTxt.text = this.lbSingleAttrName.text = isStar ? '星级' : gain.attribute.name;
    this.attrValTxt.text = this.lbSingleAttrValue.text = isStar ? '' : `+${gain.attribute.valString}`;
    this.addTxt.text = isStar || !gain.next ? '' : `+${gain.next.valString}`;
    // A weapon without a star shows one that isn't lit.
    const now = isStar ? lit(gain.star) : [];
    const current = isStar && now.length === 0 ? [false] : now;
    const [first, second, alone] = this.stars;
    for (const row of [first, alone]) row.show(current);
    second.show(isStar ? lit(gain.next) : []);
  }
}
