/*
 * Turns a subscription number into a badge and tells how much room it takes before the name.
 */
import { CommonQQDiamondItemUI } from '#res/common/CommonQQDiamondItemUI';
import { QQConst } from './QQConst.ts';

const yearWidth = 27;
const gap = 2;

/** The badge of a subscriber, before his name. */
export class CommonQQDiamondItem extends CommonQQDiamondItemUI {
  /** The width of the badge; 0 if there is none. */
  nowWidth!: number;

  protected override initData(): void {
    this.nowWidth = 0;
  }

  protected override initUI(): void {
    this.mouseEnabled = false;
  }

  setData(qqvipId: number): void {
    const diamond = QQConst.getWhatKindDiamond(qqvipId);
    const isShown = diamond !== null && QQConst.isShown(diamond.type);
    this.visible = isShown;
    // The level's part is counted as wide as the badge is high. At a height of 30 the width is 30,
    // or 30 + 2 + 27 = 59 with the year mark.
    this.nowWidth = isShown ? this.height + (diamond.isYear ? gap + yearWidth : 0) : 0;
    if (!isShown) return;
    const { type, level, isYear, isHigh } = diamond;
    this.imgLevel.skin = QQConst.getURL(`bd_${isHigh ? 'h' : ''}${level}`, type);
    this.imgYear.skin = isYear ? QQConst.getURL('year', type) : '';
    this.imgYear.x = this.height + gap;
  }
}
