import { Box } from './Box.ts';
import { ScrollBar } from './ScrollBar.ts';

/**
 * A place for a list in a scene: how its cells are to be arranged, the box that will hold them, and the scroll bar
 * among its children. Code fills it.
 */
export class List extends Box {
  readonly content = new Box();
  /** Cells in a row, and rows; 0 for as many as have room. */
  repeatX = 0;
  repeatY = 0;
  spaceX = 0;
  spaceY = 0;

  constructor() {
    super();
    this.content.name = 'content';
    this.content.left = this.content.right = this.content.top = this.content.bottom = 0;
    this.addChild(this.content);
  }

  get scrollBar(): ScrollBar | null {
    return this.children.find((child): child is ScrollBar => child instanceof ScrollBar) ?? null;
  }
}
