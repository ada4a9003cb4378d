import { type Container, StencilMask, Texture } from 'pixi.js';
import type { Rectangle } from '../geom/Rectangle.ts';
import { PieceView } from './PieceView.ts';
import { rectangle } from './triangles.ts';

const unitSquare = rectangle([0, 0, 1, 1]);

/** Clips a view to a rectangle in the view's own space. Moving it costs next to nothing: cameras do so at each frame. */
export class ScrollWindow extends PieceView {
  private readonly view: Container;
  private readonly clipping: StencilMask;

  constructor(view: Container) {
    super();
    this.view = view;
    this.repaint((put) => put(Texture.WHITE, unitSquare));
    this.clipping = new StencilMask({ mask: this });
    // Clips what the view's other effects have left.
    this.clipping.priority = -1;
    view.addChild(this);
    view.addEffect(this.clipping);
  }

  open({ x, y, width, height }: Rectangle): void {
    this.position.set(x, y);
    this.scale.set(width, height);
  }

  close(): void {
    this.view.removeEffect(this.clipping);
    this.destroy();
  }
}
