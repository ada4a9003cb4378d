import { cssFont } from './fonts.ts';
import { isIdeograph, letterEnd } from './letters.ts';
import type { TextStyle } from './TextLayout.ts';

/** Measures one letter. */
export type MeasureLetter = (letter: string, style: TextStyle) => number;

/** Widths of the characters from blank to "~" in thousandths of the font size, for a plain weight. */
const latinWidths = [
  225, 343, 518, 570, 570, 939, 706, 298, 356, 356, 484, 570, 298, 357, 298, 390, 570, 570, 570, 570, 570, 570, 570,
  570, 570, 570, 298, 298, 570, 570, 570, 492, 972, 622, 667, 646, 699, 600, 566, 701, 741, 309, 549, 664, 558, 830,
  734, 754, 648, 754, 656, 608, 611, 733, 594, 894, 596, 553, 607, 356, 390, 356, 570, 562, 615, 575, 629, 517, 630,
  566, 346, 578, 621, 288, 289, 575, 298, 943, 624, 615, 630, 630, 409, 480, 396, 620, 545, 829, 526, 544, 491, 356,
  281, 356, 570,
];

/** Good enough to lay out screens where nothing is drawn. */
export const measureByTable: MeasureLetter = (letter, { size, weight }) => {
  const code = letter.charCodeAt(0);
  const width = (code === 0xa0 ? latinWidths[0] : latinWidths[code - 0x20]) ?? 1000;
  return (width * size * (weight >= 600 && width < 1000 ? 1.03 : 1)) / 1000;
};

const anyIdeograph = '国';

/** The widths of one font's letters, each measured once. */
class FontWidths {
  private readonly style: TextStyle;
  private readonly measure: MeasureLetter;
  private readonly byCode = new Map<number, number>();
  private readonly byLetter = new Map<string, number>();

  constructor(style: TextStyle, measure: MeasureLetter) {
    this.style = style;
    this.measure = measure;
  }

  /** The letter that lies between two places of the text. */
  of(text: string, start: number, end: number): number {
    if (end - start > 1) return this.ofLetter(text.slice(start, end));
    const code = text.charCodeAt(start);
    // One measurement serves thousands of characters, also those whose part of a web font is still on its way.
    const key = isIdeograph(code) ? 0 : code;
    let width = this.byCode.get(key);
    if (width === undefined) {
      width = this.measure(key === 0 ? anyIdeograph : String.fromCharCode(code), this.style);
      this.byCode.set(key, width);
    }
    return width;
  }

  private ofLetter(letter: string): number {
    let width = this.byLetter.get(letter);
    if (width === undefined) {
      width = this.measure(letter, this.style);
      this.byLetter.set(letter, width);
    }
    return width;
  }
}

/**
 * Knows how wide texts are, at once and as they are drawn: letters are measured singly, and a text is as wide as
 * all its letters. Without a screen a small table stands in for the font.
 */
class TextMeasurer {
  /** Grows when widths may have changed: layouts of an earlier one are outdated. */
  version = 0;
  private measure: MeasureLetter = measureByTable;
  private readonly fonts = new Map<string, FontWidths>();

  /** Measures in another way from now on, or anew in the same way after a font has come. */
  use(measure: MeasureLetter): void {
    this.measure = measure;
    this.fonts.clear();
    this.version++;
  }

  font(style: TextStyle): FontWidths {
    const name = cssFont(style);
    let widths = this.fonts.get(name);
    if (!widths) {
      widths = new FontWidths(style, this.measure);
      this.fonts.set(name, widths);
    }
    return widths;
  }

  width(text: string, style: TextStyle): number {
    const font = this.font(style);
    let width = 0;
    for (let start = 0; start < text.length; ) {
      const end = letterEnd(text, start);
      width += font.of(text, start, end) + style.letterSpacing;
      start = end;
    }
    return width;
  }
}

export const textMeasurer = new TextMeasurer();
