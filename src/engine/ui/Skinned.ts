import { EventType } from '../core/EventType.ts';
import type { SizeGrid, SliceCommand, TextureCommand } from '../display/Graphics.ts';
import type { Sprite } from '../display/Sprite.ts';
import { engine } from '../Engine.ts';
import { pictures } from '../resource/pictures.ts';
import type { Texture } from '../resource/Texture.ts';
import { Component } from './Component.ts';
import { parseSizeGrid } from './sizeGrid.ts';

/**
 * Base of the controls that show a picture named by its skin. Raises LOADED when the picture is there, for one
 * that was loaded long ago at the end of the frame, so that a listener put on after the skin hears it too. Where there is
 * none, it raises ERROR.
 */
export abstract class Skinned extends Component {
  private _skin = '';
  private _sizeGrid = '';
  private _radius = 0;
  private grid: SizeGrid | null = null;
  private picture: Texture | null = null;
  private command: TextureCommand | SliceCommand | null = null;
  private isLoading = false;
  private willTell = false;

  /** Asks once more for those pictures below a node that couldn't be had, as while there was no line. */
  static fetchMissing(node: Sprite): void {
    if (node instanceof Skinned && !node.picture) node.skin = node._skin;
    for (const child of node.children) Skinned.fetchMissing(child);
  }

  /** The path of the picture; empty for none. A newer one takes the place of one that is still loading. */
  get skin(): string {
    return this._skin;
  }

  set skin(value: string) {
    const skin = value || '';
    if (this.isLoading && skin === this._skin) return;
    this.dropSkin();
    this._skin = skin;
    const texture = skin ? pictures.find(skin) : null;
    // Nothing is shown while a new picture loads: a reused cell must not show another item's icon.
    this.setPicture(texture);
    if (texture) this.tellLater();
    else if (skin) this.load(skin);
  }

  /** The picture that is still on its way; empty when it shows all that it has to. */
  get awaited(): string {
    return this.isLoading ? this._skin : '';
  }

  /** Margins that are not stretched, "top,right,bottom,left"; with a fifth number 1 the picture is repeated. */
  get sizeGrid(): string {
    return this._sizeGrid;
  }

  set sizeGrid(value: string) {
    if (value === this._sizeGrid) return;
    this._sizeGrid = value;
    this.grid = parseSizeGrid(value);
    this.erase();
    this.showPicture();
  }

  /** Shows only a circle around the picture's middle, such as a head in its ring; 0 for the whole picture. */
  get radius(): number {
    return this._radius;
  }

  set radius(value: number) {
    this._radius = value;
    this.fitPicture();
  }

  /** The whole loaded picture. */
  protected get source(): Texture | null {
    return this.picture;
  }

  /** What of the loaded picture is shown: buttons have several states in one. */
  protected get shown(): Texture | null {
    return this.picture;
  }

  /** Size in which the picture is drawn. */
  protected get pictureWidth(): number {
    return this.width;
  }

  protected get pictureHeight(): number {
    return this.height;
  }

  protected setPicture(texture: Texture | null): void {
    if (texture === this.picture) return;
    this.picture = texture;
    this.showPicture();
    if (!this.hasOwnWidth || !this.hasOwnHeight) this.sizeChanged();
  }

  /** To be called when `shown` has changed. */
  protected showPicture(): void {
    const { shown, command, grid, pictureWidth: width, pictureHeight: height } = this;
    if (!shown) this.erase();
    else if (command) this.graphics.setTexture(command, shown);
    else if (grid) this.command = this.graphics.drawSlice(shown, grid, width, height);
    else this.command = this.graphics.drawTexture(shown, 0, 0, width, height);
    this.fitPicture();
  }

  private erase(): void {
    if (this.command) this.graphics.clear();
    this.command = null;
  }

  protected override measureWidth(): number {
    return this.shown?.width ?? 0;
  }

  protected override measureHeight(): number {
    return this.shown?.height ?? 0;
  }

  protected override sizeChanged(): void {
    this.fitPicture();
    super.sizeChanged();
  }

  /** Changes the drawn command in place: bars and tweened pictures are resized at every frame. */
  private fitPicture(): void {
    const { command, pictureWidth: width, pictureHeight: height, radius } = this;
    if (!command) return;
    const isCutAnew = command.kind === 'texture' && command.radius !== radius;
    if (!isCutAnew && command.width === width && command.height === height) return;
    command.width = width;
    command.height = height;
    if (isCutAnew) command.radius = radius;
    this.graphics.changed();
  }

  private load(skin: string): void {
    this.isLoading = true;
    pictures.load(skin, this, this.onPicture);
  }

  /** Forgets the skin, also one that is still loading. */
  protected dropSkin(): void {
    this._skin = '';
    if (!this.isLoading) return;
    this.isLoading = false;
    pictures.cancel(this, this.onPicture);
  }

  private onPicture(texture: Texture | null): void {
    this.isLoading = false;
    if (texture) this.setPicture(texture);
    this.event(texture ? EventType.LOADED : EventType.ERROR);
  }

  private tellLater(): void {
    if (this.willTell) return;
    this.willTell = true;
    engine.later.queue(this, this.tell);
  }

  private tell(): void {
    this.willTell = false;
    if (this.picture) this.event(EventType.LOADED);
  }

  override destroy(destroyChild = true): void {
    this.dropSkin();
    super.destroy(destroyChild);
  }
}
