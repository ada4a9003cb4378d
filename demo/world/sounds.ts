import { cfg_music, cfg_musicUI } from '#core/config/allTables';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { feature } from '../server/World.ts';

/** Sounds that lie in files with the name of their number. */
const numbered = [
  { id: 100, music_name: '100|title2|title3|title4' },
  { id: 2101, music_name: '2101' },
];

/** Variants of sounds that are heard again and again, so that they differ each time. */
const inTurn: Readonly<Record<string, string>> = {
  BATTLE_CRY: 'crowd|crowd2|crowd3|crowd4',
  DUEL_WON: 'war_win|war_win2|war_win3|war_win4',
  FIGHT_START: 'fight_start|fight_start2|fight_start3',
  GOODS: 'goods|goods2|goods3|goods4',
  GREAT_SKILL: 'great_skill|great_skill2|great_skill3',
  HERO_FALL: 'fall|fall2|fall3',
  PURCHASE: 'purchase|purchase2|purchase3',
  SUCCESS: 'success|success2|success3',
  ROLE_SHOUJI: 'role_shouji|sword|hit|hit2|sword2|hit3|sword3|hit4',
};

/** What somebody calls out when he steps forward or speaks: enough for a talk in which he has many lines. */
export const callsOf = (id: number | string): string =>
  [`hero_${id}`, ...[2, 3, 4, 5].map((other) => `hero_${id}_${other}`)].join('|');

/** The sounds of the interface lie in files with the names of their constants. */
const named = Object.entries(MusicUtil).flatMap(([name, id]) =>
  typeof id === 'number' ? { id, music_name: inTurn[name] ?? name.toLowerCase() } : [],
);

const sound = 1;
const backgroundMusic = 2;

/** Each kind of place has its own music. */
const places: Readonly<Record<string, readonly string[]>> = {
  bg_arena: ['ArenaDialog', 'MatchDialog', 'RandomPvPDialog'],
  bg_campaign: ['GuaJiDialog', 'TrialDialog', 'MazeDialog', 'ChaosDialog', 'TravelDialog'],
  bg_legion: ['FamilyDialog', 'FamilyPalaceDialog'],
  bg_main: ['CreatePlayerDialog', 'CityDialog'],
  bg_smithy: ['SmithyDialog', 'ForgeDialog'],
  /** Where people drink, deal and try their luck. */
  bg_tavern: [
    'LotteryDialog',
    'ThousandLotteryDialog',
    'ShopDialog',
    'OtherShopDialog',
    'SpringShopDialog',
    'TimeActivityDialog',
    'FestivalActivityDialog',
    'TreasureDialog',
    'FortuneCatDialog',
  ],
  bg_war: [
    'PlotGameStartDialog',
    'WarWorldSceneDialog',
    'KingWarSceneDialog',
    'CsgdWarSceneDialog',
    'FamilyTrialWarSceneDialog',
    'SiegelordSceneDialog',
  ],
};
/** Sounds of screens that bring news, or that open like a scroll. */
const news: Readonly<Record<string, readonly string[]>> = {
  fight_fail: ['FightFailDialog', 'ArenaFightFailDialog', 'TrialFialDialog'],
  heor_star_update: ['SymbolStarUpDialog', 'HeroInheritSuccDialog'],
  level_up: ['LevelUpRewardDialog'],
  open: ['ChatDialog'],
  paper: ['LetterDialog', 'LetterDetailDialog'],
  reward: ['ArenaSweepSuccDialog'],
  trial_buff_show: [
    'MenuSystemOpenDialog',
    'SystemOpenTipsDialog',
    'CsgdBlessActiveDialog',
    'RandomPvPNewSeasonDialog',
  ],
  war_city_open: ['BossInfoDialog', 'KingWarEndDialog', 'KindWarFinalDialog', 'CsgdWarEndHintDialog'],
  war_win: ['FamilyTrialWarEndDialog'],
};
const newsSounds = Object.entries(news).flatMap(([music_name, dialogs]) =>
  dialogs.map((dialog_name) => ({ dialog_name, music_type: sound, music_name })),
);

const placeMusic = Object.entries(places).flatMap(([music_name, dialogs]) =>
  dialogs.map((dialog_name) => ({ dialog_name, music_type: backgroundMusic, music_name })),
);

/** The sounds of touches, of gains and upgrades, and of screens. */
export const sounds = feature()
  .sparseTable(cfg_music, [...numbered, ...named])
  .sparseTable(cfg_musicUI, [...placeMusic, ...newsSounds]);
