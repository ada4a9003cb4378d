import { numbersFrom } from '#core/config/cells';
import type { GoodsSmallItemUI } from '#res/base/GoodsSmallItemUI';
import { UIList } from '#ui/lists/UIList';
import { StarListItem } from '../stars/StarListItem.ts';

/** The stars in an item's cell: some side by side, or one with their number. */
export class GoodsStars {
  private readonly cell: GoodsSmallItemUI;
  private row?: UIList<StarListItem>;
  private isRight = false;

  constructor(cell: GoodsSmallItemUI) {
    this.cell = cell;
  }

  hide(): void {
    this.cell.imgBigStar.visible = this.cell.starList.visible = false;
  }

  /** Up to five side by side. */
  showRow(level: number): void {
    this.hide();
    this.cell.starList.visible = level > 0;
    this.row ??= this.createRow();
    this.row.array = numbersFrom(1, level);
  }

  /** One star with its number. */
  showNumber(level: number, isRight = false): void {
    const { imgBigStar, starList, txtBigStarNum } = this.cell;
    starList.visible = false;
    imgBigStar.visible = level > 0;
    txtBigStarNum.text = String(level);
    this.isRight = isRight;
    this.place();
  }

  /** Puts the star above the line of a count, and at the left edge: the two must not be read as one number. */
  place(): void {
    const { imgBigStar, numTxt } = this.cell;
    const hasCount = numTxt.text !== '';
    const usualX = hasCount ? -30 : 0;
    imgBigStar.centerX = this.isRight ? 30 : usualX;
    imgBigStar.bottom = hasCount ? 30 : 1;
  }

  private createRow(): UIList<StarListItem> {
    const row = UIList.SetUIList(this.cell, this.cell.starList, StarListItem);
    row.isBoxCenter = true;
    row.SetRepeat(7, 1);
    return row;
  }
}
