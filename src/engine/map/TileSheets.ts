import { Handler } from '../core/Handler.ts';
import { LoadType, loader } from '../io/Loader.ts';
import { Texture } from '../resource/Texture.ts';
import type { Tileset } from './TiledFile.ts';

/** A tileset with its picture, which may be finer than the map file says. */
export class TileSheet {
  readonly tileset: Tileset;
  readonly texture: Texture;
  readonly rows: number;
  private readonly tiles: Texture[] = [];

  constructor(tileset: Tileset, texture: Texture) {
    this.tileset = tileset;
    this.texture = texture;
    this.rows = Math.ceil(tileset.tilecount / tileset.columns);
  }

  /** A single tile. */
  cut(index: number): Texture {
    const { tileset, texture, rows, tiles } = this;
    const [width, height] = [texture.width / tileset.columns, texture.height / rows];
    const [column, row] = [index % tileset.columns, Math.floor(index / tileset.columns)];
    tiles[index] ??= texture.cut(column * width, row * height, width, height);
    return tiles[index];
  }
}

/** The pictures of a map's tiles. It counts as their user until it ends: those out of sight must not be swept away. */
export class TileSheets {
  private readonly sheets: readonly TileSheet[];

  constructor(sheets: readonly TileSheet[]) {
    this.sheets = sheets;
    for (const { texture } of sheets) texture.addReference();
  }

  /** Loads the pictures of tilesets, whose paths are seen from a file. What can't be had isn't drawn. */
  static load(tilesets: readonly Tileset[], fileUrl: string, done: (sheets: TileSheets) => void): void {
    const urls = tilesets.map(({ image }) => beside(fileUrl, image));
    const items = urls.map((url) => ({ url, type: LoadType.IMAGE }));
    const collect = () => {
      const sheets = tilesets.flatMap((tileset, index) => {
        const texture = loader.getRes(urls[index]);
        return texture instanceof Texture ? new TileSheet(tileset, texture) : [];
      });
      done(new TileSheets(sheets));
    };
    loader.load(items, Handler.create(null, collect));
  }

  /** The sheet that holds a tile of the map. */
  find(gid: number): TileSheet | null {
    return (
      this.sheets.find(({ tileset: { firstgid, tilecount } }) => gid >= firstgid && gid < firstgid + tilecount) ?? null
    );
  }

  pictureOf(gid: number): Texture | null {
    const sheet = this.find(gid);
    return sheet?.cut(gid - sheet.tileset.firstgid) ?? null;
  }

  /** The same sheets for a further user, who has to release them as well. */
  share(): TileSheets {
    return new TileSheets(this.sheets);
  }

  release(): void {
    for (const { texture } of this.sheets) texture.removeReference();
  }
}

/** A path seen from a file, as one seen from where the file's own path begins. */
function beside(fileUrl: string, path: string): string {
  const folders = fileUrl.split('/').slice(0, -1);
  for (const part of path.split('/')) {
    if (part === '..') folders.pop();
    else folders.push(part);
  }
  return folders.join('/');
}
