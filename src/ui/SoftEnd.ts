import type { Box } from '#engine/ui/Box';
import { Image } from '#engine/ui/Image';
import { groundBelow } from './hideHills.ts';

const paper = /\/(sub_bg|top_panel_bg_notitle_2|paper_hills)\.png$/;
const height = 32;

/** How far down a list shows, and how much of the row there. */
interface LastRow {
  readonly width: number;
  readonly end: number;
  readonly shown: number;
  readonly hidden: number;
}

/** Where a list on paper goes on, the row at its end fades into the sheet. */
export class SoftEnd {
  private readonly veil: Image | null;

  constructor(list: Box) {
    this.veil = paper.test(`/${groundBelow(list)?.skin}`) ? list.addChild(new Image('common/sheet_end.png')) : null;
    if (this.veil) this.veil.mouseEnabled = false;
  }

  /** A row that shows whole, or hardly, isn't veiled. */
  update({ width, end, shown, hidden }: LastRow): void {
    const { veil } = this;
    if (!veil) return;
    veil.alpha = Math.max(0, Math.min(1, shown / height, hidden / height));
    veil.visible = veil.alpha > 0;
    veil.pos(0, end - height);
    veil.size(width, height);
  }
}
