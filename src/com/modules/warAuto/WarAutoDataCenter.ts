import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { request, send } from '#core/net/send';
import { perRole } from '#core/perRole';
import { TipsUtil } from '#ui/TipsUtil';
import { GoodsManager } from '../bag/GoodsManager.ts';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import {
  type m_wars_role_auto_info_toc,
  m_wars_role_auto_info_tos,
  m_wars_role_auto_op_tos,
  p_wars_auto_team,
} from '../wars/warsMessages.ts';
import { WarAutoCityVO } from './WarAutoCityVO.ts';

const { MATCH_TYPE_WAR, ITEM_TYPE_FORAGE } = GameConst;
const { LINE_UP_WAR_AUTO } = HeroDataCenter;
const teams = 6;
const noTeams: readonly p_wars_auto_team[] = [];
const noCities: readonly number[] = [];

/** What the server is told to do with the player's teams. */
export const WarAutoOperation = { Save: 0, Start: 1, Stop: 2 } as const;

/** Which of a team's cities are meant. */
export enum EWarAutoSetCityItemType {
  attack = 1,
  defend = 2,
}

/** The national war and the king war, as the server fights them for the player. */
export class WarAutoDataCenter {
  static get instance(): WarAutoDataCenter {
    return perRole(WarAutoDataCenter);
  }

  private info: m_wars_role_auto_info_toc | null = null;
  private isHosted = false;

  // ---- requests ----

  readonly m_wars_role_auto_info_tos = request(m_wars_role_auto_info_tos, 'war_type');

  /** Starts with a budget of forage, or stops. */
  m_wars_role_auto_op_tos(op_type: number, forage: number): boolean {
    if (op_type === WarAutoOperation.Start && this.ownForage < forage) {
      TipsUtil.showTips('粮草不足！');
      return false;
    }
    return send(new m_wars_role_auto_op_tos({ war_type: MATCH_TYPE_WAR, op_type, forage }));
  }

  onSeveData(op_type: number, war_type: number, team_list: readonly p_wars_auto_team[]): boolean {
    return send(new m_wars_role_auto_op_tos({ war_type, op_type, forage: this.forage, team_list: [...team_list] }));
  }

  // ---- what the server says ----

  setAutoInfo(info: m_wars_role_auto_info_toc): void {
    // Half of the forage is only suggested: what the player has chosen to spend holds until he starts.
    const chosen = this.isForageChosen ? this.forage : Math.floor(this.ownForage / 2);
    this.info = info;
    if (!info.is_auto) this.saveForage(Math.min(chosen, this.ownForage));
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
    if (value) this.isForageChosen = false;
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_WAR_AUTO_SERVER_STATE);
  }

  /** Back to what is suggested at first. */
  resetSetting(): void {
    this.isForageChosen = false;
    if (this.info) Object.assign(this.info, { is_auto: false, forage: Math.floor(this.ownForage / 2) });
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_WAR_AUTO_INFO);
  }

  // ---- forage ----

  /** The player has set the budget himself. */
  isForageChosen = false;

  private get ownForage(): number {
    return GoodsManager.instance.GetGoodsNumByTypeId(ITEM_TYPE_FORAGE);
  }

  /** The budget. */
  get forage(): number {
    return this.info?.forage ?? 0;
  }

  saveForage(forage: number): void {
    if (this.info) this.info.forage = forage;
  }

  /** What a hero eats, before his stars count. */
  get singleForage(): number {
    return this.info?.single_forage ?? 1;
  }

  getTeamCostForage(heroIds: readonly number[] | null): number {
    return heroIds ? WarDataCenter.instance.forageXiaoHao(heroIds) : 0;
  }

  // ---- teams and their cities ----

  getAutoEndTime(): number {
    return this.info?.end_time ?? 0;
  }

  get all_atk_city_list(): readonly number[] {
    return this.info?.all_atk_cities ?? noCities;
  }

  get all_dfs_city_list(): readonly number[] {
    return this.info?.all_dfs_cities ?? noCities;
  }

  get autoTeamData(): readonly p_wars_auto_team[] {
    return this.info?.team_list ?? noTeams;
  }

  /** Teams without settings of their own begin with the common ones. */
  getAutoTeamData(team_id: number): p_wars_auto_team {
    const own = this.autoTeamData.find((team) => team.team_id === team_id);
    if (own) return own;
    const { condition_list = [], garrison_city_list = [], city_list = [] } = this.info?.default_team ?? {};
    return new p_wars_auto_team({
      team_id,
      condition_list: [...condition_list],
      garrison_city_list: [...garrison_city_list],
      city_list: [...city_list],
    });
  }

  getWarAutoCityVoList(warType: number, kind: EWarAutoSetCityItemType): WarAutoCityVO[] {
    const ids = kind === EWarAutoSetCityItemType.attack ? this.all_atk_city_list : this.all_dfs_city_list;
    return ids.map((cityId, index) => new WarAutoCityVO(warType, cityId, false, index));
  }

  // ---- line-ups ----

  /** A line-up for each one that holds heroes, counted from the first. */
  get team_id_list(): number[] {
    const lineUps = Array.from({ length: teams }, (_, slot) => LINE_UP_WAR_AUTO + slot);
    const manned = lineUps.filter((type) =>
      HeroDataCenter.instance.getLineUpListByType(type).some((heroId) => heroId > 0),
    );
    return manned.map((_, place) => LINE_UP_WAR_AUTO + place);
  }

  /** The line-up of the team in which a hero is; -1 for none. */
  getHeroTeamLineUpType(heroId: number): number {
    const place = WarDataCenter.instance.my_teams.findIndex(({ hero_list }) => hero_list.includes(heroId));
    return place < 0 ? -1 : LINE_UP_WAR_AUTO + place;
  }

  isTeamLineUp(heroId: number): boolean {
    return this.getHeroTeamLineUpType(heroId) >= 0;
  }

  /** The player can't lead his teams while the server does. */
  checkCanOp(isTips = true): boolean {
    if (this.isHosted && isTips) TipsUtil.showTips('托管中不可操作！');
    return !this.isHosted;
  }
}
