/*
 * Stacks children downwards with `gap` between them, in a column as wide as its own width or else
 * its widest child.
 */
import type { Sprite } from '../display/Sprite.ts';
import { LineBox } from './LineBox.ts';

/** A column. */
export class VBox extends LineBox {
  protected placeChildren(children: readonly Sprite[]): void {
    const bounds = children.map((child) => child.getBounds());
    const thickness = this.hasOwnWidth ? this.width : Math.max(0, ...bounds.map(({ width }) => width));
    let next = 0;
    children.forEach((child, index) => {
      const { x, y, width, height } = bounds[index];
      // Bounds may begin away from the child's position, so it is moved by the difference.
      child.x += this.offsetAcross(thickness - width) - x;
      child.y += next - y;
      next += height + this.gap;
    });
  }
}
