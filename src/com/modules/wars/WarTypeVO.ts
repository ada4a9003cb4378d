import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_wars_city, cfg_wars_city_type } from '#core/config/tables/war';
import { GameConst } from '#core/constants/GameConst';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';

const none = new Map<number, never>();

/** What sets a war apart from the others. */
interface WarTraits {
  showName: string;
  /** Of the system that opens it. */
  panelEvent: number;
  /** The line-up of its first team; those of the others follow. */
  Linetype: number;
  /** The war whose teams are sent there, where it has none of its own. */
  teamsOf?: number;
  /** Its armies eat forage on their marches. */
  isFed?: boolean;
}

const { LINE_UP_WAR_AUTO, LINE_UP_CSGD_WAR_AUTO, LINE_UP_CROSSREALM_WAR_AUTO, LINE_UP_FAMILY_TRIAL_WAR_AUTO } =
  HeroDataCenter;
const id = PanelEventConstants;

const traits = new Map<number, WarTraits>([
  [GameConst.MATCH_TYPE_WAR, { showName: '国战', panelEvent: id.WAR, Linetype: LINE_UP_WAR_AUTO, isFed: true }],
  [
    GameConst.MATCH_TYPE_KING_WAR,
    {
      ...{ showName: '皇城战', panelEvent: id.KING_WAR, Linetype: LINE_UP_WAR_AUTO },
      ...{ teamsOf: GameConst.MATCH_TYPE_WAR, isFed: true },
    },
  ],
  [GameConst.MATCH_TYPE_CSGD_WAR, { showName: '官渡之战', panelEvent: id.CSGD_WAR, Linetype: LINE_UP_CSGD_WAR_AUTO }],
  [
    GameConst.MATCH_TYPE_CROSSREALM_WAR,
    { showName: '六国争霸', panelEvent: id.CROSSREALM_WAR, Linetype: LINE_UP_CROSSREALM_WAR_AUTO },
  ],
  [
    GameConst.MATCH_TYPE_FLY_WAR,
    { showName: '飞将崛起', panelEvent: id.CSGD_FLY_WAR, Linetype: LINE_UP_CROSSREALM_WAR_AUTO },
  ],
  [
    GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR,
    { showName: '军团试炼', panelEvent: id.FAMILY, Linetype: LINE_UP_FAMILY_TRIAL_WAR_AUTO },
  ],
]);

/**
 * A kind of war between legions. All of them are fought by the same rules and over the same messages: whatever differs
 * stands here, and no screen asks which war it shows.
 */
export class WarTypeVO {
  readonly warType: number;
  readonly showName: string;
  readonly panelEvent: number;
  readonly Linetype: number;
  readonly teamsOf: number;
  readonly isFed: boolean;

  constructor(warType: number) {
    const known: Partial<WarTraits> = traits.get(warType) ?? {};
    const { showName = '', panelEvent = 0, Linetype = 0, teamsOf = warType, isFed = false } = known;
    this.warType = warType;
    this.showName = showName;
    this.panelEvent = panelEvent;
    this.Linetype = Linetype;
    this.teamsOf = teamsOf;
    this.isFed = isFed;
  }

  get cityCfg(): ReadonlyMap<number, cfg_wars_city> {
    return ConfigManager.cfg_wars_cityCache.get(this.warType) ?? none;
  }

  get cityTypeCfg(): ReadonlyMap<number, cfg_wars_city_type> {
    return ConfigManager.cfg_wars_city_typeCache.get(this.warType) ?? none;
  }
}

/** A city's row. Where it is missing in a war, it belongs to the king war or the national war: `map_type` tells. */
export function warCityRow(warType: number, cityId: number): cfg_wars_city | undefined {
  const types = [warType, GameConst.MATCH_TYPE_KING_WAR, GameConst.MATCH_TYPE_WAR];
  const rows = types.map((type) => ConfigManager.cfg_wars_cityCache.get(type)?.get(cityId));
  return rows.find((row) => row !== undefined);
}
