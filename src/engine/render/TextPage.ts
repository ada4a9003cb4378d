import { ExtensionType, extensions, type GLTextureUploader, Texture, TextureSource } from 'pixi.js';
import { host } from '../platform/host.ts';
import { drawText, type TextContext } from '../text/drawText.ts';
import type { TextLayout } from '../text/TextLayout.ts';

/** A rectangle of a drawn text and its place on a page, all in pixels. */
export interface TextSpot {
  layout: TextLayout;
  /** Pixels for each unit of the layout. */
  resolution: number;
  /** The part of the text that is shown here, measured from the layout's upper left corner. */
  left: number;
  top: number;
  width: number;
  height: number;
  owner: TextOwner;
  page: TextPage;
  x: number;
  y: number;
}

/** What shows a text and draws it anew when the screen's resolution changes. */
export interface TextOwner {
  followContent(): void;
}

/** Spots side by side, sorted by x. */
interface Shelf {
  y: number;
  height: number;
  spots: TextSpot[];
}

/** Around each spot, so that smoothing finds the text going on there, and not a neighbour. */
const gutter = 1;
/** Shelves have heights in steps, so that lines of nearly the same size share them. */
const shelfStep = 8;

/** A texture on which many texts stand together: one for each label would cost a drawing call for every few labels. */
export class TextPage extends TextureSource {
  readonly texture: Texture;
  private readonly shelves: Shelf[] = [];
  /** Placed, but not yet drawn. */
  private waiting: TextSpot[] = [];

  constructor(size: number) {
    super({ width: size, height: size });
    this.uploadMethodId = 'texts';
    this.texture = new Texture({ source: this });
  }

  /** Shelves go with their last spot. */
  get isEmpty(): boolean {
    return this.shelves.length === 0;
  }

  get spots(): TextSpot[] {
    return this.shelves.flatMap(({ spots }) => spots);
  }

  /** Finds room for the spot; false when there is none. */
  add(spot: TextSpot): boolean {
    const [width, height] = [spot.width + 2 * gutter, spot.height + 2 * gutter];
    const shelfHeight = Math.ceil(height / shelfStep) * shelfStep;
    const suits = ({ height, spots }: Shelf) => height === shelfHeight || (spots.length === 0 && height > shelfHeight);
    const shelf =
      this.shelves.find((one) => suits(one) && this.gapIn(one, width) !== null) ?? this.addShelf(shelfHeight);
    const gap = shelf && this.gapIn(shelf, width);
    if (!gap) return false;
    shelf.spots.splice(gap.index, 0, spot);
    spot.page = this;
    spot.x = gap.x + gutter;
    spot.y = shelf.y + gutter;
    this.waiting.push(spot);
    return true;
  }

  remove(spot: TextSpot): void {
    const shelf = this.shelves.find((one) => one.spots.includes(spot));
    shelf?.spots.splice(shelf.spots.indexOf(spot), 1);
    while (this.shelves.at(-1)?.spots.length === 0) this.shelves.pop();
    const place = this.waiting.indexOf(spot);
    if (place >= 0) this.waiting.splice(place, 1);
  }

  /** Draws what has come since the last time. A page that isn't on the graphics card yet does so when it gets there. */
  drawWaiting(): void {
    if (this.waiting.length > 0) this.emit('update', this);
  }

  /** The texture is new on the graphics card, or came back to it: everything is to be drawn. */
  drawAll(): void {
    this.waiting = this.spots;
  }

  takeWaiting(): TextSpot[] {
    const spots = this.waiting;
    this.waiting = [];
    return spots;
  }

  private gapIn({ spots }: Shelf, width: number): { x: number; index: number } | null {
    let x = 0;
    for (const [index, spot] of spots.entries()) {
      if (spot.x - gutter - x >= width) return { x, index };
      x = spot.x + spot.width + gutter;
    }
    return this.pixelWidth - x >= width ? { x, index: spots.length } : null;
  }

  private addShelf(height: number): Shelf | null {
    const last = this.shelves.at(-1);
    const y = last ? last.y + last.height : 0;
    if (y + height > this.pixelHeight) return null;
    const shelf = { y, height, spots: [] };
    this.shelves.push(shelf);
    return shelf;
  }
}

/** Draws the texts of a page one by one on a small canvas and copies each to its spot. */
const uploader: GLTextureUploader = {
  id: 'texts',
  upload(source, glTexture, gl) {
    const page = source as TextPage;
    const { target, internalFormat, format, type } = glTexture;
    if (glTexture.width !== page.pixelWidth) {
      glTexture.width = page.pixelWidth;
      glTexture.height = page.pixelHeight;
      gl.texImage2D(target, 0, internalFormat, page.pixelWidth, page.pixelHeight, 0, format, type, null);
      page.drawAll();
    }
    for (const spot of page.takeWaiting()) {
      const canvas = drawSpot(spot);
      gl.texSubImage2D(target, 0, spot.x - gutter, spot.y - gutter, format, type, canvas);
    }
  },
};

extensions.add({ type: ExtensionType.TextureUploaderWebGL, name: 'texts', ref: uploader });

let context: TextContext | null = null;

function drawSpot({ layout, resolution, left, top, width, height }: TextSpot): HTMLCanvasElement | OffscreenCanvas {
  context ??= host.adapter.createCanvas(1, 1)!.getContext('2d', { willReadFrequently: true }) as TextContext;
  // A new size also wipes the canvas.
  context.canvas.width = width + 2 * gutter;
  context.canvas.height = height + 2 * gutter;
  context.setTransform(resolution, 0, 0, resolution, gutter - left, gutter - top);
  drawText(context, layout);
  return context.canvas;
}
