import { loadTiledFile } from './loadTiledFile.ts';
import type { TiledFile } from './TiledFile.ts';
import { TileSheets } from './TileSheets.ts';

interface TiledParts {
  readonly file: TiledFile;
  /** To be released by whoever gets them. */
  readonly sheets: TileSheets;
}

/** Loads a map file, then the pictures of its tiles. `done` gets null when the file can't be had. */
export function loadTiledMap(url: string, done: (parts: TiledParts | null) => void): void {
  loadTiledFile(url, (file) => {
    if (file) TileSheets.load(file.tilesets, url, (sheets) => done({ file, sheets }));
    else done(null);
  });
}
