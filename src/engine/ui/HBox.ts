import type { Sprite } from '../display/Sprite.ts';
import { LineBox } from './LineBox.ts';

/** A row. */
export class HBox extends LineBox {
  protected placeChildren(children: readonly Sprite[]): void {
    const bounds = children.map((child) => child.getBounds());
    const thickness = this.hasOwnHeight ? this.height : Math.max(0, ...bounds.map(({ height }) => height));
    let next = 0;
    children.forEach((child, index) => {
      const { x, y, width, height } = bounds[index]!;
      // Bounds count pivot and mirroring; the child's own x and y need not be its corner.
      child.x += next - x;
      child.y += this.offsetAcross(thickness - height) - y;
      next += width + this.gap;
    });
  }
}
