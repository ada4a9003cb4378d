import { cfg_music, cfg_musicUI } from '#core/config/allTables';
import { MusicUtil } from '#ui/MusicUtil';
import { feature } from '../server/World.ts';
import { rowsOf } from './rows.ts';

/** Of titles without a sound of their own, and of what was strengthened: files that are called as their ids. */
const numbered = [100, 2101].map((id) => ({ id, music_name: String(id) }));

/** What is heard again and again differs. */
const inTurn: Readonly<Record<string, string>> = {
  FIGHT_START: 'fight_start|fight_start2|fight_start3',
  GOODS: 'goods|goods2|goods3|goods4',
  GREAT_SKILL: 'great_skill|great_skill2|great_skill3',
  HERO_FALL: 'fall|fall2|fall3',
  ROLE_SHOUJI: 'role_shouji|sword|hit|hit2|sword2|hit3|sword3|hit4',
};

/** The sounds of the interface lie in files with the names of their constants. */
const named = Object.entries(MusicUtil).flatMap(([name, id]) =>
  typeof id === 'number' ? { id, music_name: inTurn[name] ?? name.toLowerCase() } : [],
);

const [sound, backgroundMusic] = [1, 2];

/** Each kind of place has its own music. */
const places: Readonly<Record<string, readonly string[]>> = {
  bg_arena: ['ArenaDialog', 'MatchDialog', 'RandomPvPDialog'],
  bg_campaign: ['GuaJiDialog', 'TrialDialog', 'MazeDialog', 'ChaosDialog', 'TravelDialog'],
  bg_war: [
    ...['WarWorldSceneDialog', 'KingWarSceneDialog', 'CsgdWarSceneDialog'],
    ...['FamilyTrialWarSceneDialog', 'SiegelordSceneDialog'],
  ],
};
const placeMusic = Object.entries(places).flatMap(([music_name, dialogs]) =>
  dialogs.map((dialog_name) => ({
    ...{ dialog_name, music_type: backgroundMusic, music_name },
    close_music: MusicUtil.BG_MUSIC,
  })),
);

/** What can be heard when the player touches, gets or raises something. */
export const sounds = feature()
  .table(cfg_music, rowsOf(cfg_music, [...numbered, ...named]))
  .table(
    cfg_musicUI,
    rowsOf(cfg_musicUI, [
      ...['CreatePlayerDialog', 'CityDialog'].map((dialog_name) => ({
        ...{ dialog_name, music_type: backgroundMusic, music_name: MusicUtil.BG_MUSIC },
      })),
      { dialog_name: 'PlotGameStartDialog', music_type: backgroundMusic, music_name: 'bg_war' },
      ...placeMusic,
      { dialog_name: 'LevelUpRewardDialog', music_type: sound, music_name: 'level_up' },
      { dialog_name: 'FightFailDialog', music_type: sound, music_name: 'fight_fail' },
      { dialog_name: 'BossInfoDialog', music_type: sound, music_name: 'war_city_open' },
      { dialog_name: 'MenuSystemOpenDialog', music_type: sound, music_name: 'trial_buff_show' },
    ]),
  );
