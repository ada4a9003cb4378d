import { Clip } from '#engine/ui/Clip';
import { HBox } from '#engine/ui/HBox';
import { Image } from '#engine/ui/Image';
import { numberSheet } from './fonts.ts';

/** A number in letters of a font, with a word before or behind it. */
export class HurtItem extends HBox {
  private readonly before = this.addChild(new Image());
  private readonly number = this.addChild(new Clip());
  private readonly after = this.addChild(new Image());

  constructor(font: string) {
    super();
    this.gap = 4;
    this.align = 'center';
    this.number.sheet = numberSheet;
    this.number.spaceX = -8;
    this.font = font;
    this.mouseEnabled = false;
  }

  set font(font: string) {
    this.number.skin = font;
  }

  /** Gains have a plus. A value of 0 leaves the words alone. */
  update(value: number | string, before = '', after = ''): void {
    this.number.value = typeof value === 'number' && value > 0 ? `+${value}` : value;
    this.number.visible = value !== 0;
    for (const [image, word] of [
      [this.before, before],
      [this.after, after],
    ] as const) {
      image.skin = word;
      image.visible = word !== '';
    }
  }
}
