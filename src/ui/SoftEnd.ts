import type { Sprite } from '#engine/display/Sprite';
import type { Box } from '#engine/ui/Box';
import { Image } from '#engine/ui/Image';
import { groundBelow, hasGround } from './hideHills.ts';

/** The pictures into which cut rows fade, by the picture on which the list lies. */
const grounds = [
  { end: 'sheet', pictures: /\/(sub_bg|top_panel_bg_notitle_2|paper_hills|act_bg_1)\.png$/ },
  { end: 'page', pictures: /\/dialogBg\/bg10?\.jpg$/ },
  { end: 'night', pictures: /\/content_bg\.png$/ },
];
const highest = 32;
/** When so many pixels of a row are hidden, the veil is fully opaque. */
const bearable = 10;

/** Where a list ends in its window, and how much of the row there can be seen. */
interface CutRow {
  /** Any row of the list. */
  readonly row?: Sprite;
  readonly width: number;
  readonly edge: number;
  readonly shown: number;
  readonly hidden: number;
}

/** A veil over the end of a list that can be scrolled further: the row that is cut off there fades into the ground. */
export class SoftEnd {
  private readonly list: Box;
  private readonly veil = new Image();

  constructor(list: Box, side: 'upper' | 'lower') {
    this.list = list;
    this.veil.mouseEnabled = false;
    this.veil.scaleY = side === 'upper' ? -1 : 1;
    list.addChild(this.veil);
  }

  /** Places the veil over the part of the cut row that shows. A row that isn't cut has none. */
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
