import { numberList } from '#core/config/cells';
import type { cfg_wars_city } from '#core/config/tables/war';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import type { p_kv3, p_war_family_info } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { changesWith } from '#core/reading';
import { roleState } from '#core/roleState';
import { entryOf } from '#engine/core/entryOf';
import { Point } from '#engine/geom/Point';
import { DataCenter } from '#modules/start/login/DataCenter';
import { CrossbaseDataCenter } from './CrossbaseDataCenter.ts';
import { WarCityVO } from './WarCityVO.ts';
import { WarCodes } from './WarCodes.ts';
import { WarTeams } from './WarTeams.ts';
import { WarTypeVO } from './WarTypeVO.ts';
import { warsHooks } from './warsHooks.ts';
import type { m_wars_city_sm_list_toc, p_war_city_sm, p_war_family_city, p_war_my_team } from './warsMessages.ts';
import { type WarsEvent, warsEvent } from './warsNews.ts';
import type { CityGroup } from './warTraits.ts';

/** Colours of flags and borders: of the player's own legion, and of others in wars between servers. */
const ownSide = 2;
const foreignSides = [1, 3, 4, 5, 6];

/** A city gets a red point after so many hours of yield. */
const ripeHours = 12;
export const isRipe = ({ acc_hour }: p_war_family_city): boolean => acc_hour >= ripeHours;

/** States in which a team can be sent somewhere from its city. */
const restingStates: readonly number[] = [
  WarCodes.WAR_TEAM_STATUS_IDLE,
  WarCodes.WAR_TEAM_STATUS_FML_CAMP,
  WarCodes.WAR_TEAM_STATUS_REVIV,
];

/** What the server has told of one war: its cities, the legions in it, and the player's teams. */
export class WarState {
  readonly type: WarTypeVO;
  private readonly knownCities = new Map<number, WarCityVO>();
  /** Whether the list of cities has come. */
  isKnown = false;
  private readonly knownFamilies = new Map<number, p_war_family_info>();
  /** Whether the list of legions has come. */
  private isIntroduced = false;
  /** Sorted as texts, not as numbers. */
  familyIds: number[] = [];
  /** The home of the player's legion; 0 for none. */
  bornCityId = 0;
  private heldCities: readonly p_war_family_city[] = [];
  private alerts: readonly p_kv3[] = [];
  private readonly ownTeams: WarTeams;

  /** The state of a war, kept for as long as the role is logged in. */
  static of(warType: number): WarState {
    return entryOf(perRole(Wars).wars, warType, () => new WarState(warType));
  }

  private constructor(warType: number) {
    this.type = new WarTypeVO(warType);
    this.ownTeams = new WarTeams(this.type.Linetype);
  }

  /** The player's teams in this war, which may be shared with another one. */
  get teams(): WarTeams {
    const { teamsOf, warType } = this.type;
    changesWith(ModuleCommand.WAR_ROLE_TEAM_INFO_TOC, ModuleCommand.WAR_ROLE_TEAM_UPDATE);
    return teamsOf === warType ? this.ownTeams : WarState.of(teamsOf).teams;
  }

  /** The stamina that a march costs each hero; 0 in wars that cost forage. */
  get staminaCost(): number {
    return this.type.isCrossServer ? warsHooks.staminaCost(this.type.warType) : 0;
  }

  isTired(team: p_war_my_team): boolean {
    return this.teams.staminaOf(team) < this.staminaCost;
  }

  /** The tile from which one of the player's teams can set out now; null while it can't. */
  startOf({ team_id, status, op_type, city_id }: p_war_my_team): Point | null {
    if (status === WarCodes.WAR_TEAM_STATUS_WALK) {
      const { warType } = this.type;
      return CrossbaseDataCenter.instance.getWarsTeamNowTile(warType, roleState.myRoleID, team_id);
    }
    const isFree = restingStates.includes(status) || (status === WarCodes.WAR_TEAM_STATUS_FIGHT && op_type === 0);
    const { cityCfg } = this.type;
    // A shared team may stand on the map of another war: it sets out from its legion's home.
    const [x, y] = (cityCfg.get(city_id) ?? cityCfg.get(this.bornCityId))?.tiledxy.split('_').map(Number) ?? [];
    return isFree && x !== undefined && y !== undefined ? new Point(x, y) : null;
  }

  // ---- cities ----

  /** The cities that take part in the war, by id. Whoever reads them is drawn anew with news of any city. */
  get cities(): ReadonlyMap<number, WarCityVO> {
    changesWith(this.eventOf('M_WARS_CITY_SM_LIST'), this.eventOf('M_WARS_UPDATE_CITY'));
    return this.knownCities;
  }

  /** A single city. Whoever reads it is drawn anew only with news of this city. */
  city(cityId: number): WarCityVO | undefined {
    changesWith(this.eventOf('M_WARS_CITY_SM_LIST'), this.newsOf(cityId));
    return this.knownCities.get(cityId);
  }

  private eventOf(event: WarsEvent): string {
    return warsEvent(this.type.warType, event);
  }

  private newsOf(cityId: number): string {
    return `${this.eventOf('M_WARS_UPDATE_CITY')}_${cityId}`;
  }

  setCities({ init_city_id, city_list }: m_wars_city_sm_list_toc): void {
    this.isKnown = true;
    this.knownCities.clear();
    this.bornCityId = 0;
    for (const record of city_list) this.knownCities.set(record.city_id, new WarCityVO(record, this));
    this.bornCityId = init_city_id || this.findBornCity();
  }

  private findBornCity(): number {
    const isBorn = ({ cfgCity, isMyFamily }: WarCityVO) =>
      isMyFamily && cfgCity?.type === GameConst.WARS_CITY_TYPE_BORN;
    return [...this.cities.values()].find(isBorn)?.city_id ?? 0;
  }

  /** Takes a newer record of a city. Before the whole list has come, single records are ignored. */
  updateCity(record: p_war_city_sm): void {
    if (!this.isKnown) return;
    const known = this.knownCities.get(record.city_id);
    if (known) known.take(record);
    else this.knownCities.set(record.city_id, new WarCityVO(record, this));
    DispatchManager.dispatchEvent(this.newsOf(record.city_id));
  }

  /** In some wars, empty camps and the cities around them are hidden. */
  get hiddenCities(): ReadonlySet<number> {
    const { checkBigCitytype, cityCfg } = this.type;
    if (!this.isKnown || checkBigCitytype === 0) return new Set();
    const isEmpty = ({ id, type }: cfg_wars_city) =>
      type === checkBigCitytype && (this.city(id)?.owner_id ?? 0) <= 0 && this.bornIn(id).length === 0;
    const camps = [...cityCfg.values()].filter(isEmpty);
    return new Set(camps.flatMap(({ id, child_city }) => [id, ...numberList(child_city)]));
  }

  neighboursOf(cityId: number): WarCityVO[] {
    const ids = numberList(this.type.cityCfg.get(cityId)?.neighbour ?? '');
    return ids.flatMap((id) => this.city(id) ?? []);
  }

  /** Whether the player's legion holds the city, or one next to it. */
  isNeighborCity(cityId: number): boolean {
    if (DataCenter.myFamilyId <= 0) return false;
    return Boolean(this.city(cityId)?.isOurs) || this.neighboursOf(cityId).some((city) => city.isOurs);
  }

  /** A city that the player's legion could attack now. */
  isCityCanAttack({ city_id, status, isOurs, isBorn, isBroken, cfgCity }: WarCityVO): boolean {
    if (isBroken) return false;
    const isOpen = this.type.isCrossServer || cfgCity?.type !== GameConst.WARS_CITY_TYPE_KING;
    return isOpen && !isBorn && !isOurs && status !== WarCodes.CITY_STATUS_AVOID_WAR && this.isNeighborCity(city_id);
  }

  /** A city that the player's legion could attack next; 0 for none. */
  get nextTarget(): number {
    return [...this.cities.values()].find((city) => this.isCityCanAttack(city))?.city_id ?? 0;
  }

  /**
   * Whether a city has no neighbour of the same legion, which makes it hard to hold. Never in wars against the land itself.
   */
  isLonelyCity(cityId: number): boolean {
    const city = this.city(cityId);
    if (!city || city.isBorn || city.owner_id <= 0 || this.type.isPvE) return false;
    return !this.neighboursOf(cityId).some(({ owner_id }) => owner_id === city.owner_id);
  }

  // ---- what the player's legion holds ----

  /** The cities of the player's legion, with the yield that waits there. */
  get familyCities(): readonly p_war_family_city[] {
    const { M_WAR_FAMILY_CITY_TOC, UPDATE_FAMILY_CITY_LIST, ON_QUIT_FAMILY } = ModuleCommand;
    changesWith(M_WAR_FAMILY_CITY_TOC, UPDATE_FAMILY_CITY_LIST, ON_QUIT_FAMILY);
    return this.heldCities;
  }

  set familyCities(cities: readonly p_war_family_city[]) {
    this.heldCities = cities;
  }

  /**
   * Cities of the player's legion that are attacked, or soon will be: `key` is the city, `val` 1 if the attack is yet to
   * begin, `three` its time.
   */
  get fightTips(): readonly p_kv3[] {
    changesWith(ModuleCommand.CSGD_WAR_FIGHT_TIPS_UPDATE);
    return this.alerts;
  }

  set fightTips(alerts: readonly p_kv3[]) {
    this.alerts = alerts;
  }

  /** Takes newer records of some cities, such as after their yield was taken. */
  updateFamilyCities(changed: readonly p_war_family_city[]): void {
    const byId = new Map(changed.map((city) => [city.city_id, city]));
    this.familyCities = this.familyCities.map((city) => byId.get(city.city_id) ?? city);
  }

  /** In how many cities enough yield waits for a red point. */
  get ripeCities(): number {
    return this.familyCities.filter(isRipe).length;
  }

  removeFamilyCity(cityId: number): void {
    this.familyCities = this.familyCities.filter(({ city_id }) => city_id !== cityId);
  }

  /** How many cities of these types the player's legion has taken. */
  countTaken(types: readonly number[]): number {
    const isTaken = ({ city_id, capture_time }: p_war_family_city) =>
      capture_time > 0 && types.includes(this.type.cityCfg.get(city_id)?.type ?? 0);
    return this.familyCities.filter(isTaken).length;
  }

  /**
   * How many cities of a group have been taken, or, if the group is hostile, have yet to be. In wars against the land
   * itself, those of all legions count.
   */
  countGroup({ types, isHostile = false }: CityGroup): number {
    if (!this.type.isPvE) return this.countTaken(types);
    const isCounted = ({ id, type }: cfg_wars_city) =>
      types.includes(type) && Boolean(this.city(id)?.isOurs) !== isHostile;
    return [...this.type.cityCfg.values()].filter(isCounted).length;
  }

  // ---- legions ----

  get families(): ReadonlyMap<number, p_war_family_info> {
    changesWith(ModuleCommand.M_WAR_FAMILY_LIST);
    return this.knownFamilies;
  }

  setFamilies(list: readonly p_war_family_info[]): void {
    this.isIntroduced = true;
    this.knownFamilies.clear();
    for (const family of list) this.knownFamilies.set(family.family_id, family);
    // Sorts as texts, as no order is given.
    this.familyIds = [...this.families.keys()].sort();
    if (this.type.isCrossServer) this.familyIds = withOwnSecond(this.familyIds);
  }

  /** Whether a legion isn't in the list, as it was founded later. */
  isStranger(familyId: number): boolean {
    return this.isIntroduced && familyId > 0 && !this.families.has(familyId);
  }

  /** Whether a legion fights on the player's side: his own does and, in wars against the land itself, all do. */
  isFriend(familyId: number): boolean {
    return familyId > 0 && (this.type.isPvE || familyId === DataCenter.myFamilyId);
  }

  /** The colour of a legion's flag and borders: 0 for nobody. */
  sideOf(familyId: number): number {
    if (familyId <= 0) return 0;
    if (familyId === DataCenter.myFamilyId) return ownSide;
    if (!this.type.isCrossServer) return 1;
    // In wars between servers other legions get different colours, as far as there are enough.
    const place = this.familyIds.filter((id) => id !== DataCenter.myFamilyId).indexOf(familyId);
    return place < 0 ? 0 : foreignSides[place % foreignSides.length];
  }

  /** The ids of the legions that began in a city. */
  bornIn(cityId: number): number[] {
    const families = [...this.families.values()].filter(({ init_city_id }) => cityId > 0 && init_city_id === cityId);
    return families.map(({ family_id }) => family_id);
  }
}

/** Puts the player's legion into the second place, so that it has the same colour as in all wars. */
function withOwnSecond(ids: readonly number[]): number[] {
  const sorted = [...ids];
  const place = ids.indexOf(DataCenter.myFamilyId);
  if (place < 0) return sorted;
  sorted[place] = ids[1] ?? 0;
  sorted[1] = DataCenter.myFamilyId;
  return sorted;
}

class Wars {
  readonly wars = new Map<number, WarState>();
}
