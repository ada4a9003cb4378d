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

/** Types of cities that are counted together in the overview of the legion's land. */
export interface CityGroup {
  readonly name: string;
  /** The type of city whose picture stands for the group. */
  readonly picture: number;
  readonly types: readonly number[];
  /** Counts the cities that have yet to be taken, instead of those that are. */
  readonly isHostile?: boolean;
  /** The setting with the number of cities that a legion may hold; by default there is no limit. */
  readonly most?: string;
}

/** What sets a war apart from the others. */
export interface WarTraits {
  readonly showName: string;
  /** The id of the system that opens the war, in `PanelEventConstants`. */
  readonly panelEvent: number;
  /** The event that shows a city on the war's map. */
  readonly mapEvent: EventName;
  /** The line-up of the first team; the next ones belong to the other teams. */
  readonly Linetype: number;
  /** The war whose teams fight in this one; none if it has teams of its own. */
  readonly sharesTeamsOf?: number;
  /** Fought by the emperors' legions of several servers. Marches cost stamina instead of forage. */
  readonly isCrossServer: boolean;
  /** Marches cost forage. */
  readonly isFed: boolean;
  /** All legions fight together, against the garrisons of the land. */
  readonly isPvE: boolean;
  /** A single legion takes city after city, in chapters. Marches cost nothing, and teams can't be revived. */
  readonly isCampaign: boolean;
  /** The type of the missions that belong to the war; 0 for none. */
  readonly missionType: number;
  /** Cities of this type, and those around them, are hidden as long as nobody holds them; 0 for none. */
  readonly checkBigCitytype: number;
  readonly RANK_KEY_WAR_FAMILY: number;
  readonly RANK_KEY_WAR_FAMILY_LAST: number;
  readonly RANK_KEY_WAR_SOLE: number;
  readonly RANK_KEY_WAR_SOLE_LAST: number;
  /** Help pages: about the war, its battlefield, and its scores. */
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

/** The traits of a war; an unknown type has only the usual ones. */
export const warTraits = (warType: number): WarTraits => ({ ...usual, ...traits.get(warType) });

/** The types of the wars between servers, in the order in which players see them. */
export const crossServerWars = [...traits].flatMap(([type, { isCrossServer }]) => (isCrossServer ? [type] : []));
