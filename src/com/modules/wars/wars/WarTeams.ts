import { placeCount } from '#core/constants/lineUpPlaces';
import { MiscConst } from '#core/constants/MiscConst';
import type { p_hero, p_kv } from '#core/net/sharedRecords';
import { roleState, secondsUntil } from '#core/roleState';
import { DateUtil, secondsPerHour } from '#core/util/DateUtil';
import { StringUtil } from '#core/util/StringUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { WarCodes } from './WarCodes.ts';
import { type m_wars_team_info_toc, type m_wars_team_update_toc, p_war_my_team } from './warsMessages.ts';

/** How many teams a player may have in a war. */
export const mostTeams = 6;
const slots = 7;
export const heroesNeeded = placeCount;

/** A team that rests or has just come back to life can be sent anywhere, and its heroes changed. */
export const freeStates: readonly number[] = [WarCodes.WAR_TEAM_STATUS_IDLE, WarCodes.WAR_TEAM_STATUS_REVIV];

const mapOf = (pairs: readonly p_kv[]) => new Map(pairs.map(({ key, val }) => [key, val]));

/** The player's teams in a war. Each belongs to one of the war's line-ups, so that heroes can be exchanged between them. */
export class WarTeams {
  /** The teams, sorted by id. */
  list: p_war_my_team[] = [];
  /** Whether the server has told of the teams. */
  isKnown = false;
  /** The id of the team in each line-up; 0 for an empty one. */
  readonly typeToTeamId = new Map<number, number>();
  /** How often a team may be revived in the fight for one city. */
  max_revive_times = 0;
  /** When the teams' heroes may be changed again, in server seconds. */
  lineup_cd_time = 0;
  /** The stamina of each hero, in wars that cost it. Heroes without an entry are rested. */
  tili: ReadonlyMap<number, number> = new Map();
  /** Whether one of the teams has come out of a fight since the login. */
  hasFought = false;
  /** The city for which each team fights, or did before it has marched or risen: the fallen may rest elsewhere. */
  private readonly battles = new Map<number, number>();
  private readonly firstLineUp: number;

  constructor(firstLineUp: number) {
    this.firstLineUp = firstLineUp;
  }

  /** Takes the list of all teams. */
  take({ my_teams, tili_list, max_revive_times, lineup_cd_time }: m_wars_team_info_toc): void {
    Object.assign(this, { max_revive_times, lineup_cd_time, tili: mapOf(tili_list) });
    this.isKnown = true;
    for (const team of my_teams) this.noteBattle(team);
    this.set(my_teams.map((team) => this.renew(team)));
  }

  set(teams: readonly p_war_my_team[]): void {
    this.list = [...teams].sort((one, other) => one.team_id - other.team_id);
    const heroes = HeroDataCenter.instance;
    for (let slot = 0; slot < slots; slot++) {
      const lineUp = this.firstLineUp + slot;
      const { team_id = 0, hero_list = [] } = this.list[slot] ?? {};
      this.typeToTeamId.set(lineUp, team_id);
      if (String(heroes.getLineUpListByType(lineUp)) !== String(hero_list)) {
        heroes.setLineUpListByType(hero_list, lineUp);
      }
    }
  }

  /** Takes a team that has changed, or is new. */
  update({ my_team: team, tili_list }: m_wars_team_update_toc): void {
    this.tili = mapOf(tili_list);
    const known = this.find(team.team_id);
    this.hasFought ||= known !== undefined && isInFight(known) && !isInFight(team);
    this.noteBattle(team);
    // The server tells the end of a rest only when the rest begins.
    if (known) this.renew(new p_war_my_team({ ...team, rest_end_time: team.rest_end_time || known.rest_end_time }));
    this.set(known ? this.list : [...this.list, team]);
  }

  private noteBattle(team: p_war_my_team): void {
    const { team_id, city_id } = team;
    const known = this.find(team_id);
    const hasRisen = known !== undefined && isFallen(known) && !isFallen(team);
    if (isInFight(team)) this.battles.set(team_id, city_id);
    else if (hasRisen || isMarching(team)) this.battles.delete(team_id);
  }

  /**
   * What has become of the player's teams in a fight for a city that has just ended, if they have beaten nobody there;
   * empty if he had none in it.
   */
  fateIn(cityId: number): string {
    const fighters = this.list.filter(({ team_id }) => this.battles.get(team_id) === cityId);
    if (fighters.some(isFallen)) return '部队力战不敌，未能斩敌';
    if (fighters.length > 0) return '部队未及出战，胜负已分';
    const isComing = this.list.some((team) => isMarching(team) && team.to_city_id === cityId);
    return isComing ? '部队尚在途中，胜负已分' : '';
  }

  /** Changes the record of a known team in place, as open screens hold it. */
  private renew(team: p_war_my_team): p_war_my_team {
    const known = this.find(team.team_id);
    return known ? Object.assign(known, team) : team;
  }

  /** A team is as fresh as the most tired of its heroes. */
  staminaOf({ hero_list }: Pick<p_war_my_team, 'hero_list'>): number {
    return Math.min(mostStamina(), ...hero_list.map((heroId) => this.staminaOfHero(heroId)));
  }

  /** The hero's stamina, and what it is when he is rested. */
  staminaNote(heroId: number): string {
    return `${this.staminaOfHero(heroId)}/${mostStamina()}`;
  }

  staminaOfHero(heroId: number): number {
    return this.tili.get(heroId) ?? mostStamina();
  }

  find(teamId: number): p_war_my_team | undefined {
    return this.list.find(({ team_id }) => team_id === teamId);
  }

  /** Whether to point to the hosting: the player has enough heroes, but no team in a city or a fight. */
  get tuoGuanEffect(): boolean {
    const isSomewhere = (team: p_war_my_team) => team.city_id > 0 || isInFight(team);
    return HeroDataCenter.instance.hero_list.length >= heroesNeeded && !this.list.some(isSomewhere);
  }

  nameOf(teamId: number): string {
    const place = this.list.findIndex(({ team_id }) => team_id === teamId);
    return place < 0 ? '' : nameOfTeam(place + 1);
  }
}

/** The name of a team, by the number that its owner knows it by. */
export const nameOfTeam = (number: number) => `队伍${StringUtil.numberToCN(number)}`;

const isInFight = ({ status }: p_war_my_team) => status === WarCodes.WAR_TEAM_STATUS_FIGHT;
const isMarching = ({ status }: p_war_my_team) => status === WarCodes.WAR_TEAM_STATUS_WALK;
export const isFallen = ({ status }: p_war_my_team) =>
  status === WarCodes.WAR_TEAM_STATUS_DEAD || status === WarCodes.WAR_TEAM_STATUS_REST;

/** The stamina of a rested hero. Some VIP levels have more. */
function mostStamina(): number {
  return (
    MiscConst.war_team_max_tili +
    PaymentDataCenter.getPrivilegeLvNum(roleState.vipLevel, PaymentDataCenter.WAR_TEAM_TILI)
  );
}

/** How long a team still has to rest; empty if it doesn't. */
export function restOf({ status, rest_end_time }: p_war_my_team): string {
  const left = secondsUntil(rest_end_time);
  if (status !== WarCodes.WAR_TEAM_STATUS_REST || left <= 0) return '';
  return left < secondsPerHour ? DateUtil.GetMS(left) : DateUtil.GetHMS(left);
}

/** The strongest of these heroes, whose portrait stands for the whole team. */
export const strongestOf = (heroIds: readonly number[]): p_hero | undefined =>
  HeroDataCenter.instance.heroesOf(heroIds).sort((one, other) => other.power - one.power)[0];

/** Stands for an empty place, where a tap founds a new team. */
export const noTeam = new p_war_my_team();
