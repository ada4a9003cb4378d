import { Sprite } from '../display/Sprite.ts';
import type { Rectangle } from '../geom/Rectangle.ts';
import { DrawnArea } from './DrawnArea.ts';

/** A layer of a map that draws only what lies around the window. */
export abstract class MapLayer extends Sprite {
  private readonly drawn = new DrawnArea();
  private seen: Rectangle | null = null;

  /** To be called whenever the window shows another part of the map. */
  show(seen: Rectangle): void {
    this.seen = seen;
    if (this.drawn.follow(seen)) this.draw(this.drawn);
  }

  /** What it shows has changed. */
  redraw(): void {
    this.drawn.setTo(0, 0, 0, 0);
    if (this.seen) this.show(this.seen);
  }

  protected abstract draw(area: Rectangle): void;
}
