import { GameConst } from '#core/constants/GameConst';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { RankKeys as rank } from '#core/constants/RankKeys';
import type { EventName } from '#core/EventData';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';

const {
  WARS_CITY_TYPE_BORN: born,
  WARS_CITY_TYPE_GUANAI: pass,
  WARS_CITY_TYPE_XIAN: county,
  WARS_CITY_TYPE_JUN: prefecture,
  WARS_CITY_TYPE_DU: capital,
  WARS_CITY_TYPE_KING: king,
  WARS_CITY_TYPE_DIAN: hall,
  WARS_CITY_TYPE_CUN: village,
  WARS_CITY_TYPE_ZHOU: province,
} = GameConst;

/** Cities that are counted together, as the legion's land shows them. */
export interface CityGroup {
  readonly name: string;
  /** The kind of city that stands for all of them. */
  readonly picture: number;
  readonly types: readonly number[];
  /** Those that have yet to be taken count. */
  readonly isHostile?: boolean;
  /** The setting that says how many a legion may hold; by default it is all that there are. */
  readonly most?: string;
}

/** What sets a war apart from the others. */
export interface WarTraits {
  readonly showName: string;
  /** Of the system that opens it. */
  readonly panelEvent: number;
  /** Raised with a city, it shows the war's map there. */
  readonly mapEvent: EventName;
  /** The line-up of its first team; those of the others follow. */
  readonly Linetype: number;
  /** The war whose teams are sent there, where it has none of its own. */
  readonly sharesTeamsOf?: number;
  /** The emperors' legions of several servers fight it. Marches cost stamina there, not forage. */
  readonly isCrossServer: boolean;
  /** Its armies eat forage on their marches. */
  readonly isFed: boolean;
  /** All legions fight together, against the garrisons of the land. */
  readonly isPvE: boolean;
  /** A single legion takes city after city, in chapters on the same land. Marches cost nothing, and nobody is revived. */
  readonly isCampaign: boolean;
  /** Of the missions that lead through it; 0 for none. */
  readonly missionType: number;
  /** Cities of this kind stay hidden, with those around them, as long as nobody holds them; 0 for none. */
  readonly checkBigCitytype: number;
  readonly RANK_KEY_WAR_FAMILY: number;
  readonly RANK_KEY_WAR_FAMILY_LAST: number;
  readonly RANK_KEY_WAR_SOLE: number;
  readonly RANK_KEY_WAR_SOLE_LAST: number;
  /** The pages of its help, and those about its battlefield and its scores. */
  readonly helpIds: readonly number[];
  readonly fightHelp: number;
  readonly ScoreHelp: number;
  readonly cityGroups: readonly CityGroup[];
}

const usual: WarTraits = {
  showName: '',
  panelEvent: 0,
  mapEvent: ModuleCommand.MOVE_TO_WAR_CITY_EVENT,
  Linetype: 0,
  isCrossServer: false,
  isFed: false,
  isPvE: false,
  isCampaign: false,
  missionType: 0,
  checkBigCitytype: 0,
  cityGroups: [],
  helpIds: [154],
  fightHelp: 152,
  ScoreHelp: 150,
  RANK_KEY_WAR_FAMILY: rank.RANK_KEY_CSGD_WAR_FAMILY,
  RANK_KEY_WAR_FAMILY_LAST: rank.RANK_KEY_CSGD_WAR_FAMILY_LAST,
  RANK_KEY_WAR_SOLE: rank.RANK_KEY_CSGD_WAR_SOLE,
  RANK_KEY_WAR_SOLE_LAST: rank.RANK_KEY_CSGD_WAR_SOLE_LAST,
};

const betweenServers = { isCrossServer: true, mapEvent: ModuleCommand.MOVE_TO_CSGD_WAR_CITY_EVENT };

const allCities = [hall, capital, prefecture, county, pass, king, province, village];

const traits = new Map<number, Partial<WarTraits>>([
  [
    GameConst.MATCH_TYPE_WAR,
    {
      showName: '国战',
      panelEvent: id.WAR,
      Linetype: HeroDataCenter.LINE_UP_WAR_AUTO,
      isFed: true,
      helpIds: [70, 71, 72],
      fightHelp: 64,
    },
  ],
  [
    GameConst.MATCH_TYPE_KING_WAR,
    {
      showName: '皇城战',
      panelEvent: id.KING_WAR,
      Linetype: HeroDataCenter.LINE_UP_WAR_AUTO,
      sharesTeamsOf: GameConst.MATCH_TYPE_WAR,
      isFed: true,
      mapEvent: ModuleCommand.MOVE_KING_WAR_CITY_EVENT,
      fightHelp: 116,
    },
  ],
  [
    GameConst.MATCH_TYPE_CSGD_WAR,
    {
      showName: '官渡之战',
      panelEvent: id.CSGD_WAR,
      Linetype: HeroDataCenter.LINE_UP_CSGD_WAR_AUTO,
      ...betweenServers,
      checkBigCitytype: born,
      cityGroups: [
        { name: '其他城池', picture: county, types: [county, pass] },
        { name: '都城', picture: capital, types: [capital] },
      ],
    },
  ],
  [
    GameConst.MATCH_TYPE_CROSSREALM_WAR,
    {
      showName: '六国争霸',
      panelEvent: id.CROSSREALM_WAR,
      Linetype: HeroDataCenter.LINE_UP_CROSSREALM_WAR_AUTO,
      ...betweenServers,
      helpIds: [131],
      fightHelp: 129,
      ScoreHelp: 127,
      RANK_KEY_WAR_FAMILY: rank.RANK_KEY_CROSSREALM_WAR_FAMILY,
      RANK_KEY_WAR_FAMILY_LAST: rank.RANK_KEY_CROSSREALM_WAR_FAMILY_LAST,
      RANK_KEY_WAR_SOLE: rank.RANK_KEY_CROSSREALM_WAR_SOLE,
      RANK_KEY_WAR_SOLE_LAST: rank.RANK_KEY_CROSSREALM_WAR_SOLE_LAST,
      cityGroups: [
        { name: '环城', picture: capital, types: [capital, prefecture, county, pass], most: 'max_outer_ring_city_num' },
        { name: '中心城', picture: king, types: [king] },
      ],
    },
  ],
  [
    GameConst.MATCH_TYPE_FLY_WAR,
    {
      showName: '飞将崛起',
      panelEvent: id.CSGD_FLY_WAR,
      Linetype: HeroDataCenter.LINE_UP_FLY_WAR_AUTO,
      ...betweenServers,
      isPvE: true,
      missionType: MissionConst.MISSION_TYPE_CSGD_FLY,
      helpIds: [177],
      fightHelp: 178,
      ScoreHelp: 179,
      RANK_KEY_WAR_FAMILY: rank.RANK_KEY_CSFJJ_WAR_FAMILY,
      RANK_KEY_WAR_FAMILY_LAST: rank.RANK_KEY_CSFJJ_WAR_FAMILY_LAST,
      RANK_KEY_WAR_SOLE: rank.RANK_KEY_CSFJJ_WAR_SOLE,
      RANK_KEY_WAR_SOLE_LAST: rank.RANK_KEY_CSFJJ_WAR_SOLE_LAST,
      cityGroups: [
        { name: '我军城池', picture: capital, types: allCities },
        { name: '敌军城池', picture: capital, types: allCities, isHostile: true },
      ],
    },
  ],
  [
    GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR,
    {
      showName: '军团试炼',
      panelEvent: id.FAMILY,
      Linetype: HeroDataCenter.LINE_UP_FAMILY_TRIAL_WAR_AUTO,
      isCampaign: true,
      mapEvent: ModuleCommand.MOVE_TO_FAMILY_TRIAL_WAR_CITY_EVENT,
      RANK_KEY_WAR_FAMILY: rank.RANK_KEY_FAMILY_TRIAL_WAR_FAMILY,
      RANK_KEY_WAR_SOLE: rank.RANK_KEY_FAMILY_TRIAL_WAR_SOLE,
    },
  ],
]);

/** Other types have what is usual. */
export const warTraits = (warType: number): WarTraits => ({ ...usual, ...traits.get(warType) });

/** The wars between servers, in their order. */
export const crossServerWars = [...traits].flatMap(([type, { isCrossServer }]) => (isCrossServer ? [type] : []));
