import { Sprite } from '../display/Sprite.ts';
import { Rectangle } from '../geom/Rectangle.ts';

/** In pixels of the map. */
const drawnBeyondWindow = 200;
/** More than so many times the window's width in store is a burden: the map was zoomed in. */
const mostInStore = 2.5;

/** A layer of a map that draws only what lies around the window. */
export abstract class MapLayer extends Sprite {
  private readonly drawn = new Rectangle();
  private seen: Rectangle | null = null;

  /** To be called whenever the window shows another part of the map. */
  show(seen: Rectangle): void {
    const { drawn } = this;
    this.seen = seen;
    const isInside = seen.x >= drawn.x && seen.y >= drawn.y && seen.right <= drawn.right && seen.bottom <= drawn.bottom;
    if (isInside && drawn.width < (seen.width + drawnBeyondWindow) * mostInStore) return;
    drawn.setTo(
      seen.x - drawnBeyondWindow,
      seen.y - drawnBeyondWindow,
      seen.width + 2 * drawnBeyondWindow,
      seen.height + 2 * drawnBeyondWindow,
    );
    this.draw(drawn);
  }

  /** What it shows has changed. */
  redraw(): void {
    this.drawn.setTo(0, 0, 0, 0);
    if (this.seen) this.show(this.seen);
  }

  protected abstract draw(area: Rectangle): void;
}
