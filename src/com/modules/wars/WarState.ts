import { numberList } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import type { p_war_family_info } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { Point } from '#engine/geom/Point';
import { DataCenter } from '../login/DataCenter.ts';
import { CrossbaseDataCenter } from './CrossbaseDataCenter.ts';
import { WarCityVO } from './WarCityVO.ts';
import { WarCodes } from './WarCodes.ts';
import { WarTeams } from './WarTeams.ts';
import { WarTypeVO } from './WarTypeVO.ts';
import type { m_wars_city_sm_list_toc, p_war_city_sm, p_war_my_team } from './warsMessages.ts';

/** What a team may be doing when it is sent somewhere. */
const restingStates: readonly number[] = [
  WarCodes.WAR_TEAM_STATUS_IDLE,
  WarCodes.WAR_TEAM_STATUS_FML_CAMP,
  WarCodes.WAR_TEAM_STATUS_REVIV,
];

/** What the server has told of one war: its cities, the legions in it, and the player's teams. */
export class WarState {
  readonly type: WarTypeVO;
  /** By id. Cities that take no part, or not yet, aren't listed. */
  readonly cities = new Map<number, WarCityVO>();
  /** The list of cities has come. */
  isKnown = false;
  readonly families = new Map<number, p_war_family_info>();
  /** In the order of their decimal texts. */
  familyIds: number[] = [];
  /** Where the player's legion began; 0 for nowhere. */
  bornCityId = 0;
  private readonly ownTeams: WarTeams;

  /** The war of a type, for as long as the role is logged in. */
  static of(warType: number): WarState {
    const { wars } = perRole(Wars);
    const war = wars.get(warType) ?? new WarState(warType);
    wars.set(warType, war);
    return war;
  }

  private constructor(warType: number) {
    this.type = new WarTypeVO(warType);
    this.ownTeams = new WarTeams(this.type.Linetype);
  }

  /** Wars may share the player's teams. */
  get teams(): WarTeams {
    const { teamsOf, warType } = this.type;
    return teamsOf === warType ? this.ownTeams : WarState.of(teamsOf).teams;
  }

  /** The tile from which one of the player's teams can set out now; null while it can't. */
  startOf({ team_id, status, op_type, city_id }: p_war_my_team): Point | null {
    if (status === WarCodes.WAR_TEAM_STATUS_WALK) {
      const { warType } = this.type;
      return CrossbaseDataCenter.instance.getWarsTeamNowTile(warType, DataCenter.myRoleID, team_id);
    }
    const isFree = restingStates.includes(status) || (status === WarCodes.WAR_TEAM_STATUS_FIGHT && op_type === 0);
    const [x, y] =
      this.type.cityCfg
        .get(city_id || this.bornCityId)
        ?.tiledxy.split('_')
        .map(Number) ?? [];
    return isFree && x !== undefined && y !== undefined ? new Point(x, y) : null;
  }

  // ---- cities ----

  setCities({ init_city_id, city_list }: m_wars_city_sm_list_toc): void {
    this.isKnown = true;
    this.cities.clear();
    this.bornCityId = 0;
    for (const record of city_list) this.cities.set(record.city_id, new WarCityVO(record, this));
    this.bornCityId = init_city_id || this.findBornCity();
  }

  private findBornCity(): number {
    const isBorn = ({ cfgCity, isMyFamily }: WarCityVO) =>
      isMyFamily && cfgCity?.type === GameConst.WARS_CITY_TYPE_BORN;
    return [...this.cities.values()].find(isBorn)?.city_id ?? 0;
  }

  /** Answers the city, or none as long as the list hasn't come. */
  updateCity(record: p_war_city_sm): WarCityVO | null {
    if (!this.isKnown) return null;
    const known = this.cities.get(record.city_id);
    const city = known ?? new WarCityVO(record, this);
    city.cityInfo = record;
    if (!known) this.cities.set(record.city_id, city);
    return city;
  }

  neighboursOf(cityId: number): WarCityVO[] {
    const ids = numberList(this.type.cityCfg.get(cityId)?.neighbour ?? '');
    return ids.flatMap((id) => this.cities.get(id) ?? []);
  }

  /** Whether the player's legion holds the city, or one next to it. */
  isNeighborCity(cityId: number): boolean {
    if (DataCenter.myFamilyId <= 0) return false;
    return Boolean(this.cities.get(cityId)?.isMyFamily) || this.neighboursOf(cityId).some((city) => city.isMyFamily);
  }

  // ---- legions ----

  setFamilies(list: readonly p_war_family_info[]): void {
    this.families.clear();
    for (const family of list) this.families.set(family.family_id, family);
    // Without a rule of its own, sorting goes by the texts.
    this.familyIds = [...this.families.keys()].sort();
  }

  /** The ids of the legions that began in a city. */
  bornIn(cityId: number): number[] {
    const families = [...this.families.values()].filter(({ init_city_id }) => cityId > 0 && init_city_id === cityId);
    return families.map(({ family_id }) => family_id);
  }
}

class Wars {
  readonly wars = new Map<number, WarState>();
}
