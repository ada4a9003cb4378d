import type { Texture } from '../resource/Texture.ts';
import { Skinned } from './Skinned.ts';

/** How much of its cell a point leaves empty on either side, as a share. */
const emptyBesidePoint = 0.2;
const cellFillingCharacters = '%万亿';

/**
 * A number written in letters of a picture: equal cells side by side, one for each character of the sheet. What the
 * sheet lacks is left out.
 */
export class Clip extends Skinned {
  private _sheet = '1234567890%-+.万亿';
  private _value: number | string = '';
  private _spaceX = 0;
  private _align: 'left' | 'center' | 'right' = 'left';
  private readonly letters = new Map<string, Texture>();

  /** The characters of the picture, in its order. */
  get sheet(): string {
    return this._sheet;
  }

  set sheet(value: string) {
    this._sheet = value;
    this.letters.clear();
    this.rewrite();
  }

  get value(): number | string {
    return this._value;
  }

  set value(value: number | string) {
    if (value === this._value) return;
    this._value = value ?? '';
    this.rewrite();
  }

  /** Room between two letters; less than nothing to bring them closer. */
  get spaceX(): number {
    return this._spaceX;
  }

  set spaceX(value: number) {
    this._spaceX = value;
    this.rewrite();
  }

  /** Where the number stands in a clip that is given a width. */
  get align(): 'left' | 'center' | 'right' {
    return this._align;
  }

  set align(value: 'left' | 'center' | 'right') {
    this._align = value;
    this.showPicture();
  }

  private get text(): string[] {
    return [...String(this._value)].filter((letter) => this._sheet.includes(letter));
  }

  private get letterWidth(): number {
    return (this.source?.width ?? 0) / [...this._sheet].length;
  }

  protected override measureWidth(): number {
    const { text, letterWidth, _spaceX } = this;
    if (text.length === 0) return 0;
    return text.reduce((width, letter) => width + letterWidth + _spaceX + 2 * this.roomBeside(letter), -_spaceX);
  }

  /**
   * Corrects the spacing of single letters: points stand closer to their neighbours, and characters that fill their
   * cell aren't pushed together.
   */
  private roomBeside(letter: string): number {
    if (letter === '.') return -emptyBesidePoint * this.letterWidth;
    return cellFillingCharacters.includes(letter) ? Math.max(0, -this._spaceX / 2) : 0;
  }

  protected override setPicture(texture: Texture | null): void {
    if (texture !== this.source) this.letters.clear();
    super.setPicture(texture);
  }

  private rewrite(): void {
    this.showPicture();
    if (!this.hasOwnWidth) this.sizeChanged();
  }

  protected override showPicture(): void {
    this.graphics.clear();
    if (!this.source) return;
    const free = this.width - this.measureWidth();
    let x = this._align === 'left' ? 0 : this._align === 'center' ? free / 2 : free;
    for (const letter of this.text) {
      const room = this.roomBeside(letter);
      this.graphics.drawTexture(this.textureOf(letter, this.source), x + room, 0);
      x += this.letterWidth + this._spaceX + 2 * room;
    }
  }

  private textureOf(letter: string, picture: Texture): Texture {
    let texture = this.letters.get(letter);
    if (!texture) {
      const place = [...this._sheet].indexOf(letter);
      texture = picture.cut(place * this.letterWidth, 0, this.letterWidth, picture.height);
      this.letters.set(letter, texture);
    }
    return texture;
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    if (this._align !== 'left') this.showPicture();
  }
}
