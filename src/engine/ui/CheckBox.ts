import type { Texture } from '../resource/Texture.ts';
import { Button } from './Button.ts';
import type { Label } from './Label.ts';

const gap = 8;

/**
 * Turned on and off by clicks, which `selected` already shows to the listeners of the click. Its picture holds the
 * empty box above the ticked one and keeps its size; the label stands at its right.
 */
export class CheckBox extends Button {
  constructor(skin = '', label = '') {
    super();
    this.stateNum = 2;
    this.toggle = true;
    if (skin) this.skin = skin;
    if (label) this.label = label;
  }

  protected override get pictureWidth(): number {
    return this.shown?.width ?? 0;
  }

  protected override get pictureHeight(): number {
    return this.shown?.height ?? 0;
  }

  protected override measureWidth(): number {
    return this.label ? this.pictureWidth + gap + this.text.width : this.pictureWidth;
  }

  protected override measureHeight(): number {
    return this.label ? Math.max(this.pictureHeight, this.text.textHeight) : this.pictureHeight;
  }

  protected override placeLabel(label: Label): void {
    label.valign = 'middle';
    // The control is as wide as its label.
    label.overflow = 'visible';
    label.top = label.bottom = 0;
    label.left = this.pictureWidth + gap;
  }

  protected override setPicture(texture: Texture | null): void {
    super.setPicture(texture);
    if (this.label) this.placeLabel(this.text);
  }

  protected override childChanged(): void {
    // The label has another text.
    if (!this.hasOwnWidth && !this.destroyed) this.sizeChanged();
  }
}
