import type { Sprite } from '#engine/display/Sprite';
import { HBox } from '#engine/ui/HBox';
import { Image } from '#engine/ui/Image';
import { VBox } from '#engine/ui/VBox';
import { NumberFont, Word } from './fonts.ts';
import { HurtItem } from './HurtItem.ts';

/** A number or a word, or both. */
export interface Floating {
  font: string;
  /** 0 for none. */
  value: number;
  /** Its picture; empty for none. */
  word: string;
}

const mostWords = 2;
/** They say what their number is. Without them it would look like healing. */
const names: readonly string[] = [Word.Shield, Word.Offset];
const wordScale = 0.7;
/** What has been kept off is less than what has come through. */
const keptScale = 0.72;
const fighterDistance = 160;

/**
 * What one blow does to a fighter: its sum, and words for it below, where they leave his name readable. What follows of
 * the same blow adds up in it.
 */
export class HurtLine extends VBox {
  private readonly words = this.addChild(new HBox());
  /** By kind: damage, healing, shield … */
  private readonly numbers = new Map<string, { item: HurtItem; sum: number }>();

  constructor() {
    super();
    this.align = 'center';
    this.gap = -4;
    this.words.gap = 4;
    this.mouseEnabled = false;
  }

  tell({ font, value, word }: Floating): void {
    const isName = names.includes(word);
    if (value !== 0) this.count(font, value, isName ? word : '');
    if (word !== '' && !isName) this.say(word);
    const scale = this.hasNumber ? wordScale : 1;
    for (const one of this.words.children) one.scale(scale);
  }

  get hasNumber(): boolean {
    return this.numbers.size > 0;
  }

  /** What stands below the first number: what a shield has kept off, and words. */
  get heightBelow(): number {
    const [first] = this.children as Sprite[];
    return this.height - first!.height * first!.scaleY;
  }

  /** Critical damage is damage, too, and lends its colour to the whole. */
  private count(font: string, value: number, name: string): void {
    const kind = font === NumberFont.Critical ? NumberFont.Hurt : font;
    const number = this.numbers.get(kind) ?? { item: this.addNumber(font), sum: 0 };
    if (kind === NumberFont.Shield) number.item.scale(keptScale);
    if (font !== kind) number.item.font = font;
    number.sum += value;
    number.item.update(number.sum, name);
    this.numbers.set(kind, number);
  }

  private addNumber(font: string): HurtItem {
    return this.addChildAt(new HurtItem(font), this.numChildren - 1);
  }

  private say(word: string): void {
    const { words } = this;
    const said = words.children as Image[];
    if (said.some(({ skin }) => skin === word)) return;
    words.addChild(new Image(word));
    if (said.length > mostWords) said[0]!.destroy();
  }

  /** The size at which it leaves its neighbours alone. */
  get fittingScale(): number {
    return Math.min(1, fighterDistance / Math.max(1, this.width));
  }
}
