import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { request, send } from '#core/net/send';
import { perRole } from '#core/perRole';
import { changesWith } from '#core/reading';
import { entryOf } from '#engine/core/entryOf';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import { WarState } from '../wars/WarState.ts';
import {
  type m_wars_role_auto_info_toc,
  m_wars_role_auto_info_tos,
  m_wars_role_auto_op_tos,
  p_wars_auto_team,
} from '../wars/warsMessages.ts';

const { MATCH_TYPE_WAR, ITEM_TYPE_FORAGE } = GameConst;
const noTeams: readonly p_wars_auto_team[] = [];
const noCities: readonly number[] = [];

/** What the server is asked to do: save the teams' orders, or begin or end to lead the teams. */
export const WarAutoOperation = { Save: 0, Start: 1, Stop: 2 } as const;

/** Why the server can't take over a team as it stands. */
export const HostingObstacle = { InCamp: 1, Defending: 2 } as const;

/** Cities in a team's orders: those that it attacks, or the one that it holds. */
export enum EWarAutoSetCityItemType {
  attack = 1,
  defend = 2,
}

/** The hosting of a war: whether the server leads the player's teams, and by which orders. Shared as the teams are. */
export class WarAutoDataCenter {
  static of(warType: number): WarAutoDataCenter {
    changesWith(ModuleCommand.UPDATE_WAR_AUTO_INFO, ModuleCommand.UPDATE_WAR_AUTO_SERVER_STATE);
    const { teamsOf, isFed } = WarState.of(warType).type;
    return entryOf(perRole(Hosts).wars, teamsOf, () => new WarAutoDataCenter(isFed));
  }

  /** The hosting of the national war. */
  static get instance(): WarAutoDataCenter {
    return WarAutoDataCenter.of(MATCH_TYPE_WAR);
  }

  private info: m_wars_role_auto_info_toc | null = null;
  private isHosted = false;
  private readonly isFed: boolean;

  private constructor(isFed: boolean) {
    this.isFed = isFed;
  }

  // ---- requests ----

  readonly m_wars_role_auto_info_tos = request(m_wars_role_auto_info_tos, 'war_type');

  /** Sends one of `WarAutoOperation`. Only `Save` needs teams, and it works only while the player leads them himself. */
  onSeveData(op_type: number, war_type: number, team_list: readonly p_wars_auto_team[] = []): boolean {
    const isSave = op_type === WarAutoOperation.Save;
    if (isSave && (!this.checkCanOp() || team_list.length === 0)) return false;
    return send(new m_wars_role_auto_op_tos({ war_type, op_type, forage: this.forage, team_list: [...team_list] }));
  }

  // ---- what the server says ----

  setAutoInfo(info: m_wars_role_auto_info_toc): void {
    this.info = info;
    this.targetLegions = [];
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_WAR_AUTO_INFO);
  }

  get hasInfo(): boolean {
    return this.info !== null;
  }

  get is_server_auto(): boolean {
    return this.isHosted;
  }

  set is_server_auto(value: boolean) {
    if (value === this.isHosted) return;
    this.isHosted = value;
    if (value) this.chosenForage = null;
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_WAR_AUTO_SERVER_STATE);
  }

  // ---- forage ----

  /** The forage that the player allows the server to use. Forgotten once the hosting begins. */
  private chosenForage: number | null = null;

  private get ownForage(): number {
    return GoodsManager.instance.GetGoodsNumByTypeId(ITEM_TYPE_FORAGE);
  }

  /** The forage that the server may use; half of the player's by default, and 0 in wars that don't cost any. */
  get forage(): number {
    if (!this.isFed || !this.info) return 0;
    if (this.info.is_auto) return this.info.forage;
    return Math.min(this.chosenForage ?? Math.floor(this.ownForage / 2), this.ownForage);
  }

  saveForage(forage: number): void {
    this.chosenForage = forage;
  }

  /** The forage that a hero without stars eats on a march. */
  get singleForage(): number {
    return this.info?.single_forage ?? 1;
  }

  getTeamCostForage(heroIds: readonly number[]): number {
    return this.isFed ? WarDataCenter.instance.forageXiaoHao(heroIds) : 0;
  }

  // ---- teams and their cities ----

  /** The legions that the server is to fight first. Forgotten when the server sends the hosting's state. */
  targetLegions: readonly number[] = [];

  getAutoEndTime(): number {
    return this.info?.end_time ?? 0;
  }

  get autoTeamData(): readonly p_wars_auto_team[] {
    return this.info?.team_list ?? noTeams;
  }

  /** A copy of a team's orders. A team without any begins with the usual ones. */
  getAutoTeamData(team_id: number): p_wars_auto_team {
    const own = this.autoTeamData.find((team) => team.team_id === team_id);
    const { condition_list = [], garrison_city_list = [], city_list = [] } = own ?? this.info?.default_team ?? {};
    return new p_wars_auto_team({
      ...own,
      team_id,
      condition_list: [...condition_list],
      garrison_city_list: [...garrison_city_list],
      city_list: [...city_list],
    });
  }

  /** The cities that a team can be ordered to attack, or to hold. */
  getWarAutoCityList(kind: EWarAutoSetCityItemType): readonly number[] {
    const { all_atk_cities = noCities, all_dfs_cities = noCities } = this.info ?? {};
    return kind === EWarAutoSetCityItemType.attack ? all_atk_cities : all_dfs_cities;
  }

  /** Whether the player may lead his teams: not while the server does. */
  checkCanOp(isTips = true): boolean {
    if (this.isHosted && isTips) TipsUtil.showTips('托管中不可操作！');
    return !this.isHosted;
  }
}

class Hosts {
  readonly wars = new Map<number, WarAutoDataCenter>();
}
