import type { cfg_wars_city } from '#core/config/tables/war';
import { GameConst } from '#core/constants/GameConst';
import type { p_war_notice } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { DataCenter } from '#modules/start/login/DataCenter';
import { arrivalAt } from '../wars/arrivals.ts';
import { cityOfTeam } from '../wars/cityOfTeam.ts';
import { WarCodes } from '../wars/WarCodes.ts';
import { WarState } from '../wars/WarState.ts';
import { isFallen } from '../wars/WarTeams.ts';
import { warCityRow } from '../wars/WarTypeVO.ts';
import { WarDataCenter } from './WarDataCenter.ts';
import type { m_war_fight_help_toc, p_war_fight_help } from './warMessages.ts';

const { TYPE_ATTACK, TYPE_DEFEND, TYPE_NONE } = WarCodes;
/** Flags of attackers without a legion, by their strength. */
const hordes: Readonly<Record<number, string>> = { 1: '普通', 2: '精英' };

/** All attacks that the server tells of. */
export function fightsOf(help: m_war_fight_help_toc): p_war_fight_help[] {
  const { self_declare, enemy_declare, focus_list, robot_declare, other_declare } = help;
  return [self_declare, enemy_declare, focus_list, robot_declare, other_declare].flat();
}

const stateOf = ({ city_id }: p_war_fight_help) => WarState.of(GameConst.MATCH_TYPE_WAR).city(city_id)?.status;

/** Whether a fight in the list is already over: the state of its city may be newer than the list. */
export const isOver = (fight: p_war_fight_help) =>
  fight.time <= roleState.serverTimeSeconds && stateOf(fight) === WarCodes.CITY_STATUS_AVOID_WAR;

/** Whether armies have met in a fight, also if it is over. */
export const hasBegun = (fight: p_war_fight_help) => isOver(fight) || stateOf(fight) === WarCodes.CITY_STATUS_WAR;

/** A city where something happens that the player may want to take part in. */
export class WarFightHelpVO {
  /** The attack; null if the entry is an order of the legion. */
  readonly fight: p_war_fight_help | null;
  readonly notice: p_war_notice | null;
  readonly cfg: cfg_wars_city;
  /** Whether the server calls nobody there any more: no team would come in time. */
  isMissed = false;

  private constructor(fight: p_war_fight_help | null, notice: p_war_notice | null, cfg: cfg_wars_city) {
    this.fight = fight;
    this.notice = notice;
    this.cfg = cfg;
  }

  /** All fights and orders that the server tells of: first those with teams of the player, then by the size of the city. */
  static listOf(help: m_war_fight_help_toc): WarFightHelpVO[] {
    const rowOf = (cityId: number) => warCityRow(GameConst.MATCH_TYPE_WAR, cityId);
    const entries = [
      ...fightsOf(help).flatMap(
        (fight) => rowOf(fight.city_id) && new WarFightHelpVO(fight, null, rowOf(fight.city_id)!),
      ),
      ...help.notices.flatMap(
        (notice) => rowOf(notice.city_id) && new WarFightHelpVO(null, notice, rowOf(notice.city_id)!),
      ),
    ].filter((entry) => entry !== undefined);
    const rank = ({ isJoined, cfg }: WarFightHelpVO) => (isJoined ? 100 : 0) + cfg.type;
    return entries.sort((one, other) => rank(other) - rank(one) || one.cfg.id - other.cfg.id);
  }

  /** Whether one of the player's teams is there, or on its way. */
  get isJoined(): boolean {
    return WarDataCenter.instance.getTeamInCity(this.cfg.id);
  }

  /** Whether all of the player's teams there have fallen: they can be revived. */
  get isFallen(): boolean {
    const teams = WarDataCenter.instance.my_teams.filter((team) => cityOfTeam(team) === this.cfg.id);
    return teams.length > 0 && teams.every(isFallen);
  }

  /** When the first of the player's marching teams arrives, in server seconds; 0 if one is there already, or none comes. */
  get arrival(): number {
    const { id } = this.cfg;
    const isThere = WarDataCenter.instance.my_teams.some(
      (team) => team.status !== WarCodes.WAR_TEAM_STATUS_WALK && cityOfTeam(team) === id,
    );
    return isThere ? 0 : arrivalAt(id, GameConst.MATCH_TYPE_WAR);
  }

  /** Hordes have no portrait: their picture is that of an item. */
  get headIcon(): string {
    const { fight, notice } = this;
    if (fight && fight.robot_type > 0) return `${UrlConfig.GOODS_RES_URL}${fight.head}.png`;
    return UrlConfig.getHead(fight?.head ?? notice?.head ?? 0);
  }

  get title(): string {
    return this.cfg.name + (this.fight ? '争夺战' : '军令');
  }

  /** The text on the attacker's flag. */
  get flag(): string {
    const { robot_type = 0, flag = '' } = this.fight ?? {};
    return hordes[robot_type] ?? flag;
  }

  /** What the player could do there, as an order of `WarCodes`: attack, defend, or nothing. */
  get side(): number {
    const { fight } = this;
    const { myFamilyId } = DataCenter;
    if (!fight || myFamilyId <= 0 || this.isMissed || isOver(fight)) return TYPE_NONE;
    if (fight.robot_type > 0 || fight.owner_family_id === myFamilyId) return TYPE_DEFEND;
    return fight.family_id === myFamilyId ? TYPE_ATTACK : TYPE_NONE;
  }
}
