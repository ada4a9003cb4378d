/** A picture with tiles of equal size in rows. Their numbers on the map go on from `firstgid`. */
export interface Tileset {
  readonly firstgid: number;
  /** Path of the picture, seen from the map file. */
  readonly image: string;
  readonly tilewidth: number;
  readonly tileheight: number;
  readonly tilecount: number;
  readonly columns: number;
  /** Moves the pictures of tiles from their place on the grid. */
  readonly tileoffset?: { readonly x: number; readonly y: number };
}

export interface TiledObject {
  readonly id: number;
  readonly name?: string;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  /** The tile that shows it; those without one only mark a place. */
  readonly gid?: number;
  /** Corners of an area, seen from the object's place. */
  readonly polygon?: readonly { readonly x: number; readonly y: number }[];
}

/** Has either tiles, row by row with 0 for none, or objects. */
export interface TiledLayer {
  readonly name: string;
  readonly visible: boolean;
  readonly data?: readonly number[];
  readonly objects?: readonly TiledObject[];
}

/** What is read of a map of the Tiled editor, in its JSON format: isometric, finite, with plain data. */
export interface TiledFile {
  readonly width: number;
  readonly height: number;
  readonly tilewidth: number;
  readonly tileheight: number;
  readonly tilesets: readonly Tileset[];
  readonly layers: readonly TiledLayer[];
}

/** Takes the content of a file for a map, or throws what is wrong with it. */
export function readTiledFile(content: unknown): TiledFile {
  const file = content as Partial<TiledFile> | null;
  const { width = 0, height = 0, tilewidth = 0, tileheight = 0, tilesets, layers } = file ?? {};
  if (!(width > 0 && height > 0 && tilewidth > 0 && tileheight > 0)) throw new Error('it has no grid');
  if (!Array.isArray(tilesets) || !Array.isArray(layers)) throw new Error('it has no tilesets or no layers');
  for (const { name, data, objects } of layers as TiledLayer[]) {
    if (data ? data.length !== width * height : !Array.isArray(objects)) {
      throw new Error(`layer "${name}": ${width * height} tiles wanted, ${data?.length ?? 'none'} there`);
    }
  }
  return file as TiledFile;
}
