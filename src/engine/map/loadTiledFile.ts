import { reasonOf } from '../core/faults.ts';
import { Handler } from '../core/Handler.ts';
import { LoadType, loader } from '../io/Loader.ts';
import { readTiledFile, type TiledFile } from './TiledFile.ts';

/** Loads a map file. `done` gets null when it can't be had or is damaged; the log has told why then. */
export function loadTiledFile(url: string, done: (file: TiledFile | null) => void): void {
  const read = (content: unknown) => {
    let file: TiledFile | null = null;
    try {
      // What can't be loaded at all, the loader has told already.
      if (content) file = readTiledFile(content);
    } catch (error) {
      console.error(`Map "${url}" is damaged: ${reasonOf(error)}`);
      loader.clearRes(url);
    }
    done(file);
  };
  loader.load(url, Handler.create(null, read), null, LoadType.JSON);
}
