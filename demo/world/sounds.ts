import { cfg_music, cfg_musicUI } from '#core/config/allTables';
import { MusicUtil } from '#ui/MusicUtil';
import { feature } from '../server/World.ts';
import { rowsOf } from './rows.ts';

/** Of titles without a sound of their own, and of what was strengthened: files that are called as their ids. */
const numbered = [100, 2101].map((id) => ({ id, music_name: String(id) }));

/** Duels go on for long: their blows differ. */
const inTurn: Readonly<Record<string, string>> = {
  ROLE_SHOUJI: 'role_shouji|sword|hit|hit2|sword2|hit3|sword3|hit4',
};

/** The sounds of the interface lie in files with the names of their constants. */
const named = Object.entries(MusicUtil).flatMap(([name, id]) =>
  typeof id === 'number' ? { id, music_name: inTurn[name] ?? name.toLowerCase() } : [],
);

const [sound, backgroundMusic] = [1, 2];

/** What can be heard when the player touches, gets or raises something. */
export const sounds = feature()
  .table(cfg_music, rowsOf(cfg_music, [...numbered, ...named]))
  .table(
    cfg_musicUI,
    rowsOf(cfg_musicUI, [
      { dialog_name: 'CreatePlayerDialog', music_type: backgroundMusic, music_name: 'bg_main' },
      { dialog_name: 'PlotGameStartDialog', music_type: backgroundMusic, music_name: 'bg_campaign' },
      { dialog_name: 'FightFailDialog', music_type: sound, music_name: 'fight_fail' },
      { dialog_name: 'BossInfoDialog', music_type: sound, music_name: 'war_city_open' },
      { dialog_name: 'MenuSystemOpenDialog', music_type: sound, music_name: 'trial_buff_show' },
    ]),
  );
