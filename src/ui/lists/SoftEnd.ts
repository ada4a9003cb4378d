import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import type { Box } from '#engine/ui/Box';
import { Image } from '#engine/ui/Image';
import { groundBelow, hasGround, isHead } from '../dialogs/hideHills.ts';

/** The pictures into which cut rows fade, by the picture on which the list lies, and how wide the frame of that is. */
const grounds = [
  { end: 'sheet', frame: 11, pictures: /\/sub_bg\.png$/ },
  { end: 'sheet', frame: 14, pictures: /\/top_panel_bg_notitle_2\.png$/ },
  { end: 'sheet', frame: 0, pictures: /\/(paper_[a-z]+|act_bg_1)\.png$/ },
  { end: 'page', frame: 0, pictures: /\/dialogBg\/bg10?\.jpg$/ },
  { end: 'night', frame: 8, pictures: /\/content_bg\.png$/ },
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
    const ground = groundBelow(this.list);
    const { end, frame } = grounds.find(({ pictures }) => pictures.test(`/${ground?.skin}`)) ?? {
      end: row && hasGround(row) ? 'shade' : '',
      frame: 0,
    };
    const isStain = end === 'page' && this.isOnHead(ground!, edge);
    veil.skin = end && !isStain ? `common/${end}_end.png` : '';
    const [left, right] = ground && frame > 0 ? this.within(ground, frame, width) : [0, width];
    veil.pos(left, edge - veil.scaleY * height);
    veil.size(right - left, height);
  }

  /** Whether the list ends on the picture at the top of its page: a veil in the colour of the page would be a stain. */
  private isOnHead({ parent }: Image, edge: number): boolean {
    const picture = parent?.children.find(isHead);
    if (!picture) return false;
    const { y } = picture.globalToLocal(this.list.localToGlobal(new Point(0, edge)));
    return y >= 0 && y < picture.height;
  }

  /** From where to where a list may be veiled that is as wide as its ground: the frame stays free. */
  private within(ground: Image, frame: number, width: number): [number, number] {
    const { x: start } = this.list.globalToLocal(ground.localToGlobal(new Point()));
    return [Math.max(0, start + frame), Math.min(width, start + ground.width - frame)];
  }
}
