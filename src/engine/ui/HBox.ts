import type { Sprite } from '../display/Sprite.ts';
import { LineBox } from './LineBox.ts';

/** A row. As a whole it gets smaller where it would leave its parent, unless it has a width or a scale of its own. */
export class HBox extends LineBox {
  private fittedScale = 1;

  protected placeChildren(children: readonly Sprite[]): void {
    const bounds = children.map((child) => child.getBounds());
    const thickness = this.hasOwnHeight ? this.height : Math.max(0, ...bounds.map(({ height }) => height));
    let next = 0;
    children.forEach((child, index) => {
      const { x, y, width, height } = bounds[index];
      // Bounds count pivot and mirroring; the child's own x and y need not be its corner.
      child.x += next - x;
      child.y += this.offsetAcross(thickness - height) - y;
      next += width + this.gap;
    });
  }

  protected override layOut(): void {
    super.layOut();
    this.fit();
  }

  protected override parentResized(): void {
    super.parentResized();
    this.fit();
  }

  private fit(): void {
    if (this.hasOwnWidth || this.scaleX !== this.fittedScale) return;
    const room = this.widthInParent;
    const scale = room === null ? 1 : Math.min(1, room / this.width);
    if (scale === this.fittedScale) return;
    this.fittedScale = scale;
    this.scale(scale);
  }
}
