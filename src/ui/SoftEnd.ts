import type { Sprite } from '#engine/display/Sprite';
import type { Box } from '#engine/ui/Box';
import { Image } from '#engine/ui/Image';
import { groundBelow, hasGround } from './hideHills.ts';

/** What the ends of lists go over into, by the picture that they lie on. */
const grounds = [
  { end: 'sheet', pictures: /\/(sub_bg|top_panel_bg_notitle_2|paper_hills|act_bg_1)\.png$/ },
  { end: 'page', pictures: /\/dialogBg\/bg1\.jpg$/ },
  { end: 'night', pictures: /\/content_bg\.png$/ },
];
const highest = 32;
/** So little of a row may be hidden before its end looks cut off. */
const bearable = 10;

/** Where a list ends in its window, and how much of the row there can be seen. */
interface CutRow {
  /** One like it. */
  readonly row?: Sprite;
  readonly width: number;
  readonly edge: number;
  readonly shown: number;
  readonly hidden: number;
}

/** Where a list goes on, the row at its end fades into the panel or the page; on a land, sheets go into the shade. */
export class SoftEnd {
  private readonly list: Box;
  private readonly veil = new Image();

  constructor(list: Box, side: 'upper' | 'lower') {
    this.list = list;
    this.veil.mouseEnabled = false;
    this.veil.scaleY = side === 'upper' ? -1 : 1;
    list.addChild(this.veil);
  }

  /** The veil leaves the row before alone, and a row that shows whole. */
  update({ row, width, edge, shown, hidden }: CutRow): void {
    const { veil } = this;
    const height = Math.min(highest, shown);
    veil.alpha = Math.max(0, Math.min(1, hidden / bearable));
    veil.visible = veil.alpha > 0 && height > 0;
    if (!veil.visible) return;
    // The ground may come later than the list.
    veil.skin = this.skinFor(row);
    veil.pos(0, edge - veil.scaleY * height);
    veil.size(width, height);
  }

  private skinFor(row: Sprite | undefined): string {
    const skin = `/${groundBelow(this.list)?.skin}`;
    const end = grounds.find(({ pictures }) => pictures.test(skin))?.end ?? (row && hasGround(row) ? 'shade' : '');
    return end && `common/${end}_end.png`;
  }
}
