import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { GameValues } from '#core/GameValues';
import { onceHeard } from '#core/net/onceHeard';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { ArrayUtil } from '#core/util/ArrayUtil';
import { ColorUtil } from '#core/util/ColorUtil';
import type { Point } from '#engine/geom/Point';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { goodsHooks } from '#modules/items/goods/goodsHooks';
import { DataCenter } from '#modules/start/login/DataCenter';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { askForHeroes } from '../wars/askForHeroes.ts';
import { CrossbaseDataCenter } from '../wars/CrossbaseDataCenter.ts';
import { cityOfTeam } from '../wars/cityOfTeam.ts';
import { levelOfTeam } from '../wars/editTeam.ts';
import { askForFirstTeam } from '../wars/teamOrders.ts';
import type { WarCityVO } from '../wars/WarCityVO.ts';
import { WarCodes } from '../wars/WarCodes.ts';
import { WarState } from '../wars/WarState.ts';
import { warCityRow } from '../wars/WarTypeVO.ts';
import { warsHooks } from '../wars/warsHooks.ts';
import type { m_wars_update_city_toc, p_war_my_team } from '../wars/warsMessages.ts';
import { WarLegion } from './WarLegion.ts';

const { MATCH_TYPE_WAR, MATCH_TYPE_KING_WAR } = GameConst;
const [green, red] = [ColorUtil.FONT_GREEN, ColorUtil.FONT_RED];
const perTenThousand = 10_000;

/** The national war and the king war, which is fought with the same teams. */
export class WarDataCenter extends WarLegion {
  static readonly news = [
    ModuleCommand.M_WAR_FAMILY_CAMP,
    ModuleCommand.M_WAR_FAMILY_TITLE_LIST,
    ModuleCommand.WAR_CITY_SPECIALITY_TOC,
    ModuleCommand.WAR_KILL_FETCH_TOC,
    ModuleCommand.DEL_ASSEMBLE_TEAM,
  ];

  static get instance(): WarDataCenter {
    return perRole(WarDataCenter);
  }

  /** The wars that are kept here. */
  static readonly WAR_TYPE_LIST: readonly number[] = [MATCH_TYPE_WAR, MATCH_TYPE_KING_WAR];

  // Keys of settings.
  static readonly HERO_REVIVE_COST = 'hero_revive_cost';
  static readonly TITLE_REWARDS_TIME = 'title_rewards_time';
  static readonly WAR_RESET_DATA_WEEKEND = 'war_reset_data_weekend';

  /** The city whose battlefield the player has left for a fight there; 0 for none. */
  cityId = 0;
  /** The war to which `cityId` belongs. */
  cityWar: number = MATCH_TYPE_WAR;
  /** Sentences about the player's latest victories. They are shown with the rewards, which come a moment later. */
  victories: readonly { readonly words: string; readonly city: number; readonly at: number }[] = [];
  /** When the army before the player's city retreats, in server seconds. */
  robotEndTime = 0;
  /** The side buttons of the national map are unfolded. */
  isShowWarBtn = false;

  // ---- cities ----

  /** Asks for the legion's yield after a city was won or lost. A new city may also have a speciality. */
  onCity({ war_type, city_info }: m_wars_update_city_toc): void {
    const city = WarState.of(war_type).city(city_info.city_id);
    if (!city?.isWon && !city?.isLost) return;
    const isNews = city.isWon && city_info.rewards.length === 0;
    if (isNews && this.getSpecialityCityInfo(city.city_id)) this.isSpecialtyRed = true;
    if (war_type === MATCH_TYPE_WAR) this.m_wars_family_city_tos_req();
  }

  // ---- cities to go for ----

  /** A city that the legion could attack next, for the tutorial; 0 for none. */
  getNearBornCity(): number {
    const { WARS_CITY_TYPE_KING, WARS_CITY_TYPE_BORN } = GameConst;
    const war = WarState.of(MATCH_TYPE_WAR);
    const isTarget = ({ city_id, cfgCity, isMyFamily }: WarCityVO) =>
      !isMyFamily &&
      cfgCity?.type !== WARS_CITY_TYPE_KING &&
      cfgCity?.type !== WARS_CITY_TYPE_BORN &&
      war.isNeighborCity(city_id);
    return [...war.cities.values()].find(isTarget)?.city_id ?? 0;
  }

  /** The city where the tutorial of the war begins; 0 without a legion. */
  getMyNearBornCity(): number {
    return this.getNearBornCity() || WarState.of(MATCH_TYPE_WAR).bornCityId;
  }

  /** A capital at peace to be proposed for an attack: one beside the legion's land, or else any. 0 for none. */
  getNeighborCityId(): number {
    if (DataCenter.myFamilyId <= 0) return 0;
    const war = WarState.of(MATCH_TYPE_WAR);
    const capitals = [...war.cities.values()].filter(
      ({ cfgCity, status, isMyFamily }) => !isMyFamily && status === 0 && cfgCity?.type === GameConst.WARS_CITY_TYPE_DU,
    );
    const beside = capitals.find(({ city_id }) => war.isNeighborCity(city_id));
    return (beside ?? ArrayUtil.anyOf(capitals))?.city_id ?? 0;
  }

  /** Where the player's legion could gather now: before a capital, if one lies beside its land, or another city. 0 for nowhere. */
  getRallyCityId(): number {
    const war = WarState.of(MATCH_TYPE_WAR);
    const capital = this.getNeighborCityId();
    if (war.isNeighborCity(capital)) return capital;
    const isTarget = (city: WarCityVO) => city.status === WarCodes.CITY_STATUS_NONE && war.isCityCanAttack(city);
    return [...war.cities.values()].find(isTarget)?.city_id ?? 0;
  }

  // ---- the player's teams ----

  private get teams() {
    return WarState.of(MATCH_TYPE_WAR).teams;
  }

  get my_teams(): readonly p_war_my_team[] {
    return this.teams.list;
  }

  /** The id of the team in each line-up; 0 for an empty one. */
  get typeToTeamId(): ReadonlyMap<number, number> {
    return this.teams.typeToTeamId;
  }

  get max_revive_times(): number {
    return this.teams.max_revive_times;
  }

  get lineup_cd_time(): number {
    return this.teams.lineup_cd_time;
  }

  getTeamByTeamId(teamId: number): p_war_my_team | undefined {
    return this.teams.find(teamId);
  }

  teamName(teamId: number): string {
    return this.teams.nameOf(teamId);
  }

  /** Whether one of the player's teams is in the city, or on its way there. */
  getTeamInCity(cityId: number): boolean {
    return this.my_teams.some((team) => cityOfTeam(team) === cityId);
  }

  /** The level that opens a team's place in any war, counted from 1. */
  readonly warAutoTeam = levelOfTeam;

  /** The forage that these heroes eat on a march. */
  forageXiaoHao(heroIds: readonly number[]): number {
    const { cfg_war_forage_costCache, cfg_war_miscCache } = ConfigManager;
    const rateOf = (key: string, otherwise: number) => Number(cfg_war_miscCache.get(key)?.value ?? otherwise);
    const least = rateOf('war_forage_min_rate', 0);
    const most = rateOf('war_forage_max_rate', Number.POSITIVE_INFINITY);
    const costs = HeroDataCenter.instance.heroesOf(heroIds).map(({ star }) => {
      const rate = (cfg_war_forage_costCache.get(star) ?? perTenThousand) / perTenThousand;
      return Math.ceil(Math.max(least, Math.min(most, rate)) * warsHooks.singleForage());
    });
    return costs.reduce((sum, cost) => sum + cost, 0);
  }

  // ---- marching ----

  /** The tile from which a team sets out; null, with a word to the player, when his own can't. */
  getTeamStartPos(roleId: number, teamId: number, warType: number = MATCH_TYPE_WAR): Point | null {
    if (roleId !== roleState.myRoleID) {
      return CrossbaseDataCenter.instance.getWarsTeamNowTile(warType, roleId, teamId);
    }
    const war = WarState.of(warType);
    const team = war.teams.find(teamId);
    if (!team) return null;
    const tile = war.startOf(team);
    if (!tile) TipsUtil.showTips('当前状态无法行军');
    return tile;
  }

  WarsWalk(teamId: number, cityId: number, warType: number = MATCH_TYPE_WAR): void {
    const tile = this.getTeamStartPos(roleState.myRoleID, teamId, warType);
    if (!tile) return;
    CrossbaseDataCenter.instance.m_wars_walk_tos(warType, teamId, GameValues.GetTilePro(tile.x, tile.y), cityId);
    onceHeard(() => GameSoundManager.instance.musicIdPlay(MusicUtil.ARMY_MARCH));
  }

  // ---- what a team does ----

  /** As a rich text. */
  troopsStatusDesc(team: p_war_my_team | null | undefined, warType: number = MATCH_TYPE_WAR): string {
    if (!team) return '';
    const war = WarState.of(warType);
    const { isCrossServer } = war.type;
    if (!isCrossServer && this.getAssembleTeamHas(team.team_id)) return ColorUtil.GetColorHtml('集结中', green);
    const row = warCityRow(warType, cityOfTeam(team) || war.bornCityId);
    const city = row ? ColorUtil.GetColorHtml(row.name, green) : '';
    switch (team.status) {
      case WarCodes.WAR_TEAM_STATUS_DEAD:
        return ColorUtil.GetColorHtml('阵亡', red) + city;
      case WarCodes.WAR_TEAM_STATUS_REVIV:
        return `空闲${city}`;
      case WarCodes.WAR_TEAM_STATUS_FIGHT:
        return taskOf(team, war.type.isCampaign) + city;
      case WarCodes.WAR_TEAM_STATUS_FML_CAMP:
        return isCrossServer ? atPost(war, team, city) : ColorUtil.GetColorHtml('军团大营', green);
      case WarCodes.WAR_TEAM_STATUS_REST:
        return ColorUtil.GetColorHtml('休整', red) + city;
      case WarCodes.TYPE_AWAIT:
        return '搜索城池中';
      case WarCodes.WAR_TEAM_STATUS_WALK:
        return `前往${city}`;
      default:
        return atPost(war, team, city);
    }
  }

  // ---- the rally that is being prepared ----

  /** The chosen teams by the places of the rally, which are line-ups. */
  readonly my_assemble_teams = new Map<number, p_war_my_team>();

  getAssembleTeamHas(teamId: number): boolean {
    return this.getAssembleTeamList().includes(teamId);
  }

  getAssembleTeamList(): number[] {
    return [...this.my_assemble_teams.values()].map(({ team_id }) => team_id);
  }

  delAssembleTeamId(teamId: number): void {
    for (const [place, team] of this.my_assemble_teams) {
      if (team.team_id === teamId) this.my_assemble_teams.delete(place);
    }
    DispatchManager.dispatchEvent(ModuleCommand.DEL_ASSEMBLE_TEAM);
  }

  // ---- the gate ----

  /** Whether the player may enter the war; tells what is missing. */
  checkWar(): boolean {
    if (!SystemAccess.isSysOpen(PanelEventConstants.WAR)) return false;
    if (DataCenter.myFamilyId <= 0) {
      TipsUtil.showTips('加入军团,才能参加国战');
      return false;
    }
    if (askForHeroes(MATCH_TYPE_WAR)) return false;
    if (this.my_teams.length === 0) {
      askForFirstTeam(MATCH_TYPE_WAR);
      return false;
    }
    return true;
  }
}

/** What is said of a team without an order: that it is too tired to march, or where it is stationed. */
function atPost(war: WarState, team: p_war_my_team, city: string): string {
  if (war.isTired(team)) return ColorUtil.GetColorHtml('疲劳', red);
  return city ? `驻守${city}` : '空闲';
}

/** Why a team is at a city. In a campaign a team without an order attacks, too: there is nothing to prepare. */
function taskOf({ op_type }: p_war_my_team, isCampaign: boolean): string {
  switch (op_type) {
    case WarCodes.TYPE_ATTACK:
    case WarCodes.TYPE_DECLARE_WAR:
      return ColorUtil.GetColorHtml('进攻', red);
    case WarCodes.TYPE_DEFEND:
      return '防守';
    default:
      return isCampaign ? ColorUtil.GetColorHtml('进攻', red) : '备战';
  }
}

goodsHooks.checkWar = () => WarDataCenter.instance.checkWar();
