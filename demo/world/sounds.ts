import { cfg_music } from '#core/config/allTables';
import { MusicUtil } from '#ui/MusicUtil';
import { feature } from '../server/World.ts';
import { rowsOf } from './rows.ts';

/** Of titles without a sound of their own, and of what was strengthened: files that are called as their ids. */
const numbered = [100, 2101].map((id) => ({ id, music_name: String(id) }));

/** The sounds of the interface lie in files with the names of their constants. */
const named = Object.entries(MusicUtil).flatMap(([name, id]) =>
  typeof id === 'number' ? { id, music_name: name.toLowerCase() } : [],
);

/** What can be heard when the player touches, gets or raises something. */
export const sounds = feature().table(cfg_music, rowsOf(cfg_music, [...numbered, ...named]));
