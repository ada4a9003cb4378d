import { getWarFamilyTitle } from '#core/config/tables/war';
import { GameConst } from '#core/constants/GameConst';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { has } from '#modules/items/bag/canPay';
import { TaxDataCenter } from '#modules/rewards/tax/TaxDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { WarState } from '../wars/WarState.ts';
import type { m_wars_family_camp_toc, p_war_family_city, p_war_family_team } from '../wars/warsMessages.ts';
import { KillGoalState, killGoals } from './killGoals.ts';
import { drawCost } from './treasury.ts';
import { WarRequests } from './WarRequests.ts';
import type { m_war_kill_info_toc, p_war_city_speciality, p_war_family_title } from './warMessages.ts';

const { WAR } = PanelEventConstants;

const setRed = (subId: number, count: number) => RedPointMgr.ins.SetRedData(WAR, subId, count);

/** What the player's legion has in the national war: its cities, camps and posts, and the rewards that wait there. */
export class WarLegion extends WarRequests {
  /** The sub id under which opening rules know the fight for cities. */
  static readonly TYPE_CITY_WAR = 12;

  /** The fight for cities begins some days after the war. */
  static get isCityWarOpen(): boolean {
    return SystemAccess.isOpen(WAR, WarLegion.TYPE_CITY_WAR);
  }

  // Sub ids of red points.
  static readonly RED_CITY = 1;
  static readonly RED_CITY_RAWARD = 2;
  static readonly RED_SPECIALTY = 3;
  static readonly RED_BOX = 4;
  static readonly RED_KILL = 5;
  static readonly RED_FORAGE = 30;

  /** What a box of the treasury costs. */
  static get BOX_ITEM_ID(): number {
    return drawCost()?.typeId ?? 0;
  }

  // ---- cities ----

  get family_citys(): readonly p_war_family_city[] {
    return WarState.of(GameConst.MATCH_TYPE_WAR).familyCities;
  }

  /** Whether the legion has specialities that the player hasn't looked at yet. */
  isSpecialtyRed = true;
  war_city_speciality_list: readonly p_war_city_speciality[] = [];

  /** How many cities of a kind the legion has taken. */
  haveCityCount(cityType: number): number {
    return WarState.of(GameConst.MATCH_TYPE_WAR).countTaken([cityType]);
  }

  getSpecialityCityInfo(cityId: number): p_war_city_speciality | undefined {
    return this.war_city_speciality_list.find(({ city_id }) => city_id === cityId);
  }

  // ---- camps ----

  /** The teams that wait in the legion's camps, by the city that they are to attack; the player's own first. */
  readonly familyTeamList = new Map<number, readonly p_war_family_team[]>();
  /** When the teams of a camp set out by themselves, by the city that they attack; 0 for never. */
  readonly auto_attack_time = new Map<number, number>();

  setFamilyCamp({ city_id, team_list, auto_attack_time }: m_wars_family_camp_toc): void {
    const isOther = ({ role_id }: p_war_family_team) => (role_id === roleState.myRoleID ? 0 : 1);
    this.familyTeamList.set(
      city_id,
      [...team_list].sort((one, other) => isOther(one) - isOther(other)),
    );
    this.auto_attack_time.set(city_id, auto_attack_time);
  }

  deleteFamilyTeamList(cityId: number): void {
    this.familyTeamList.delete(cityId);
    this.auto_attack_time.delete(cityId);
  }

  // ---- posts ----

  affairs_level = 0;
  /** The holders of the legion's posts, by the post's id. */
  warfamilytitle: ReadonlyMap<number, p_war_family_title> = new Map();

  getWarfamilyTitleIdToName(titleId: number, affairsLevel: number): string {
    return getWarFamilyTitle(titleId, affairsLevel)?.name ?? '';
  }

  leaveLegion(): void {
    this.familyTeamList.clear();
    this.auto_attack_time.clear();
    this.affairs_level = 0;
    this.warfamilytitle = new Map();
    WarState.of(GameConst.MATCH_TYPE_WAR).familyCities = [];
  }

  // ---- kills ----

  killBoxInfo: m_war_kill_info_toc | null = null;

  // ---- red points ----

  isRedPoint(): void {
    this.isFaminlyCityRed();
    this.boxRedPoint();
    this.killRedPoint();
  }

  isFaminlyCityRed(): void {
    const ready = WarState.of(GameConst.MATCH_TYPE_WAR).ripeCities;
    setRed(WarLegion.RED_CITY_RAWARD, ready);
    setRed(WarLegion.RED_CITY, ready);
    const isFought = WarLegion.isCityWarOpen && DataCenter.myFamilyId > 0;
    setRed(WarLegion.RED_SPECIALTY, isFought && this.isSpecialtyRed ? 1 : 0);
  }

  /** Marks the treasury when the player can pay for a draw. It is open to members of a legion only. */
  boxRedPoint(): void {
    const cost = drawCost();
    const canDraw = cost !== undefined && has(cost.typeId, cost.num);
    setRed(WarLegion.RED_BOX, canDraw && DataCenter.myFamilyId > 0 ? 1 : 0);
  }

  killRedPoint(): void {
    setRed(
      WarLegion.RED_KILL,
      killGoals(this.killBoxInfo).filter(({ state }) => state === KillGoalState.Reached).length,
    );
  }

  /** Armies eat forage, so the war's icon, too, tells when some can be collected. */
  forageRedPoint(): void {
    setRed(WarLegion.RED_FORAGE, TaxDataCenter.instance.checkRed(GameConst.ITEM_TYPE_FORAGE) ? 1 : 0);
  }
}
