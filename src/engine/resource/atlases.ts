import type { Bitmap } from './Bitmap.ts';
import { Texture } from './Texture.ts';

/** An atlas file: one picture, and where the pictures packed into it lie. */
export interface AtlasDescription {
  meta: { image: string };
  frames: Record<string, FrameDescription>;
  /** What else the file says: frame effects write how many pictures each action has. */
  [more: string]: unknown;
}

export interface FrameDescription {
  x: number;
  y: number;
  w: number;
  h: number;
  /** Size before empty margins were cut off, and how much was cut at the left and at the top. */
  sourceW?: number;
  sourceH?: number;
  offsetX?: number;
  offsetY?: number;
}

/**
 * Pictures that share one bitmap. Each is known by the atlas' name, "/" and its own: "common/btnBlue.png" of
 * "res/atlas/common.atlas".
 */
export class Atlas {
  readonly url: string;
  readonly name: string;
  readonly bitmap: Bitmap;
  readonly description: AtlasDescription;
  /** By full name, in the file's order. */
  readonly frames = new Map<string, Texture>();

  constructor(url: string, description: AtlasDescription, bitmap: Bitmap) {
    this.url = url;
    this.bitmap = bitmap;
    this.description = description;
    this.name = url.slice(url.lastIndexOf('/') + 1).replace(/\..*$/, '');
    for (const [name, frame] of Object.entries(description.frames)) {
      const texture = this.cut(name, frame);
      texture.url = `${this.name}/${name}`;
      this.frames.set(texture.url, texture);
    }
  }

  private cut(name: string, { x, y, w, h, sourceW, sourceH, offsetX, offsetY }: FrameDescription): Texture {
    const isInside = x >= 0 && y >= 0 && w >= 0 && h >= 0 && x + w <= this.bitmap.width && y + h <= this.bitmap.height;
    if (!isInside) throw new Error(`picture "${name}" lies outside of ${this.description.meta.image}`);
    const part = { x, y, width: w, height: h, sourceWidth: sourceW, sourceHeight: sourceH, offsetX, offsetY };
    return new Texture(this.bitmap, part);
  }
}

/** The loaded atlases' pictures, and which atlas has a picture that isn't loaded. */
class Atlases {
  private readonly loaded = new Set<Atlas>();
  private readonly frames = new Map<string, Texture>();
  private fileOfPicture = new Map<string, string>();

  /** Other sets of skins have atlases with the same names. The pictures of the first one that was added are shown. */
  add(atlas: Atlas): void {
    this.loaded.add(atlas);
    for (const [name, texture] of atlas.frames) if (!this.frames.has(name)) this.frames.set(name, texture);
  }

  remove(atlas: Atlas): void {
    this.loaded.delete(atlas);
    for (const [name, texture] of atlas.frames) if (this.frames.get(name) === texture) this.frames.delete(name);
    for (const other of this.loaded) if (other.name === atlas.name) this.add(other);
  }

  find(picture: string): Texture | null {
    return this.frames.get(picture) ?? null;
  }

  /** Switches the atlas file table on: picture → atlas file. Without it only loaded atlases are known. */
  setFileTable(table: Readonly<Record<string, string>>): void {
    this.fileOfPicture = new Map(Object.entries(table));
  }

  get hasFileTable(): boolean {
    return this.fileOfPicture.size > 0;
  }

  /** The file of the atlas that holds the picture. */
  fileOf(picture: string): string | null {
    return this.fileOfPicture.get(picture) ?? null;
  }
}

export const atlases = new Atlases();
