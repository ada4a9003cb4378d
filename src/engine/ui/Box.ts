import type { Sprite } from '../display/Sprite.ts';
import { Component } from './Component.ts';

/** Holds other nodes. Without a given size it reaches as far as its visible children, and tells when that changes. */
export class Box extends Component {
  private toldWidth = 0;
  private toldHeight = 0;

  protected override childChanged(_child: Sprite): void {
    this.tellNewSize();
  }

  protected tellNewSize(): void {
    if (this.destroyed || (this.hasOwnWidth && this.hasOwnHeight)) return;
    const { width, height } = this;
    if (width === this.toldWidth && height === this.toldHeight) return;
    this.toldWidth = width;
    this.toldHeight = height;
    this.sizeChanged();
  }
}
