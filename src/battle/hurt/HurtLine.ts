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
/** Without these words before them, numbers would look like healing. */
const needed: readonly string[] = [Word.Shield, Word.Offset];
const wordScale = { alone: 0.85, besideNumber: 0.7 };
/** Damage that a shield or another protection has absorbed is written smaller. */
const keptScale = 0.72;
/** The front and the back row are hardly further apart. */
const fighterDistance = 128;
/** How wide a number may be while nobody beside him has one. */
const roomAlone = 184;
/** How high a number may be with all that stands below it: more would reach from his feet to his face. */
const bodyHeight = 56;
/** The size of one of many numbers that come at once: who is hit has to be seen behind them. */
const manyScale = 0.76;

/**
 * Shows what one blow does to a fighter: the sum of its damage, and words below it. Further hits of the same blow are
 * added to the sum.
 */
export class HurtLine extends VBox {
  private readonly words: Image[] = [];
  /**
   * The words that stand beside a number. Words alone are larger, and stand one below the other: a row would reach over
   * neighbours.
   */
  private readonly row = this.addChild(new HBox());
  /** By kind: damage, healing, shield … */
  private readonly numbers = new Map<string, { item: HurtItem; sum: number; name: string }>();
  /** The blow reaches many: then the number alone tells how hard it was, and its colour whether it was critical. */
  isOneOfMany = false;
  isCritical = false;

  constructor() {
    super();
    this.align = 'center';
    this.gap = -4;
    this.mouseEnabled = false;
  }

  tell({ font, value, word }: Floating): void {
    if (value !== 0) this.count(font, value, word);
    else if (word !== '') this.say(word);
    if (this.isOneOfMany && this.hasNumbers) for (const one of this.words.splice(0)) one.destroy();
    const [place, scale] = this.hasNumbers ? [this.row, wordScale.besideNumber] : [this, wordScale.alone];
    for (const one of this.words) place.addChild(one).scale(scale);
    // The number doesn't get smaller for long words.
    const room = Math.max(fighterDistance, this.first.width);
    this.row.scale(Math.min(1, room / Math.max(1, this.row.width)));
  }

  get hasNumbers(): boolean {
    return this.numbers.size > 0;
  }

  private get first(): Sprite {
    return this.children[0] as Sprite;
  }

  /** Critical damage is damage, too, and lends its colour to the whole. */
  private count(font: string, value: number, name: string): void {
    const kind = font === NumberFont.Critical ? NumberFont.Hurt : font;
    const number = this.numbers.get(kind) ?? { item: this.addNumber(font), sum: 0, name: '' };
    if (kind === NumberFont.Shield) number.item.scale(keptScale);
    if (font !== kind) {
      number.item.font = font;
      this.isCritical = true;
    }
    number.sum += value;
    if (name && (!this.isOneOfMany || needed.includes(name))) number.name = name;
    number.item.update(number.sum, number.name);
    this.numbers.set(kind, number);
  }

  private addNumber(font: string): HurtItem {
    return this.addChildAt(new HurtItem(font), this.numbers.size);
  }

  private say(word: string): void {
    const { words } = this;
    if (words.some(({ skin }) => skin === word)) return;
    words.push(new Image(word));
    if (words.length > mostWords) words.shift()!.destroy();
  }

  /** The scale at which the line reaches neither over the numbers of neighbouring fighters nor over his face. */
  get fittingScale(): number {
    const [largest, room] = this.isOneOfMany ? [manyScale, fighterDistance] : [1, roomAlone];
    return Math.min(largest, room / Math.max(1, this.width), bodyHeight / Math.max(1, this.height));
  }
}
