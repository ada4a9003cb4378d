import { Rectangle } from '../geom/Rectangle.ts';

/** How far beyond the window the land is drawn, in pixels of the map. */
const beyondWindow = 200;
/** Where the map was zoomed in, the drawn land may be larger than this many windows: drawing less is faster then. */
const mostInStore = 2.5;

/** The land around a map's window for which something was drawn. While the window stays in it, nothing has to change. */
export class DrawnArea extends Rectangle {
  /** Whether it had to move on, now that the window shows another part of the map. */
  follow(seen: Rectangle): boolean {
    const isInside = seen.x >= this.x && seen.y >= this.y && seen.right <= this.right && seen.bottom <= this.bottom;
    if (isInside && this.width < (seen.width + beyondWindow) * mostInStore) return false;
    const { x, y, width, height } = seen;
    this.setTo(x - beyondWindow, y - beyondWindow, width + 2 * beyondWindow, height + 2 * beyondWindow);
    return true;
  }
}
