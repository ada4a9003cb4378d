import type { ConfigManager } from '#core/config/ConfigManager';
import { p_hero } from '#core/net/sharedRecords';
import type { LayoutManager } from '#ui/lists/DefaultLayoutManager';
import type { XListView } from '#ui/lists/XListView';
import { type XItemView, XViewHelper } from '#ui/lists/XViewHelper';
import { HeroItemBig } from '../HeroItemBig.ts';
import { HeroActListItem } from './HeroActListItem.ts';
import { HeroListDivisionView } from './HeroListDivisionView.ts';

/** Stands for the row between the player's heroes and the others. */
export const division = 1;

/** A hero of the player, one that he doesn't own yet, or the row between them. */
export type GalleryRow = p_hero | ConfigManager.cfg_hero_base | typeof division;

/** Shows the rows of the gallery of all heroes. */
export class HeroAllListItemHelper extends XViewHelper<GalleryRow, XItemView<never>> {
  static readonly hero_type: number = 0;
  static readonly division_type: number = 1;

  override getViewType(): number {
    return this.dataSourse === division ? HeroAllListItemHelper.division_type : HeroAllListItemHelper.hero_type;
  }

  override createView(): XItemView<never> {
    return this.dataSourse === division ? new HeroListDivisionView() : new HeroItemBig();
  }
}

/** As `HeroAllListItemHelper`, with livelier cards for the player's heroes. */
export class HeroActListItemHelper extends HeroAllListItemHelper {
  static readonly act_hero_type = 2;

  override getViewType(): number {
    return this.dataSourse instanceof p_hero ? HeroActListItemHelper.act_hero_type : super.getViewType();
  }

  override createView(): XItemView<never> {
    return this.dataSourse instanceof p_hero ? new HeroActListItem() : super.createView();
  }
}

/** Cards in three columns; the row between them takes a line of its own, after which the columns begin anew. */
export class HeroAllListLayoutManager implements LayoutManager {
  readonly gridSize = 3;
  private _paddingLeft = 0;
  private _paddingTop = 0;
  private colPosY: number[] = [];
  private divisionIndex = -1;

  setPadding(left: number, top: number): this {
    this._paddingLeft = left;
    this._paddingTop = top;
    this.resize();
    return this;
  }

  resize(): void {
    this.colPosY = Array.from({ length: this.gridSize }, () => this._paddingTop);
    this.divisionIndex = -1;
  }

  layout(entry: XViewHelper, list: XListView): void {
    if (entry.isLayout) return;
    if (entry.getViewType() === HeroAllListItemHelper.division_type) this.placeDivision(entry, list);
    else this.placeCard(entry, list);
  }

  private placeDivision(entry: XViewHelper, list: XListView): void {
    const y = Math.max(...this.colPosY);
    entry.pos((list.width - entry.measureWidth) / 2, y);
    this.divisionIndex = entry.index;
    this.colPosY.fill(y + entry.measureHeight + list.spaceY);
  }

  private placeCard(entry: XViewHelper, list: XListView): void {
    const column = (entry.index - this.divisionIndex - 1) % this.gridSize;
    const y = this.colPosY[column];
    entry.pos(this._paddingLeft + column * (entry.measureWidth + list.spaceX), y);
    this.colPosY[column] = y + entry.measureHeight + list.spaceY;
  }
}
