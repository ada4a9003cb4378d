import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request, send } from '#core/net/send';
import { forget, perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { KingWarData } from '../kingWar/KingWarData.ts';
import { type m_war_city_wield_toc, m_war_city_wield_tos } from '../war/warMessages.ts';
import {
  m_king_family_info_tos,
  m_king_family_operate_tos,
  type p_king_family,
  type p_king_family_career,
} from './familyPalaceMessages.ts';

const { FAMILY, PALACE } = PanelEventConstants;
const { SUB_ID_FAMILY_PALACE } = FamilyDataCenter;

/** The emperor's court: its offices, today's worship, and the cities of his sacrifice. */
export class FamilyPalaceDataCenter {
  static readonly TYPE_APPOINT = 1;
  static readonly TYPE_WORSHIP = 3;
  /** How many cities a sacrifice is for. */
  static readonly WIELD_CITIES = 3;

  static readonly news = [ModuleCommand.FAMILY_PALACE_UPDATE, ModuleCommand.UPDATE_FAMILY_PALACE_WIELD];

  static get instance(): FamilyPalaceDataCenter {
    return perRole(FamilyPalaceDataCenter);
  }

  static reset(): void {
    forget(FamilyPalaceDataCenter);
  }

  private family: p_king_family | null = null;
  /** The holders of offices, by the office's id. Vacant offices are missing. */
  careerMap: ReadonlyMap<number, p_king_family_career> = new Map();
  /** Null before the server has told of the day's sacrifice. */
  wieldInfo: m_war_city_wield_toc | null = null;
  /** The cities of the sacrifice, in the order in which they were chosen. */
  selCityIds: number[] = [];
  /** The chosen cities whose speciality is to grow five times as fast. */
  selFiveCityIds: number[] = [];

  readonly m_king_family_info_tos = request(m_king_family_info_tos);

  m_king_family_operate_tos(type: number, career_id = 0, role_id = 0, city_list: number[] = []): void {
    send(new m_king_family_operate_tos({ type, career_id, role_id, city_list }));
  }

  readonly m_war_city_wield_tos = request(m_war_city_wield_tos, 'citys', 'city_five');

  get p_family_info(): p_king_family | null {
    return this.family;
  }

  set info(family: p_king_family) {
    this.family = family;
    this.careerMap = new Map(family.career_list.map((career) => [career.career_id, career]));
  }

  // ---- worship ----

  get canWorship(): boolean {
    return this.family !== null && this.family.king_family_id > 0 && !this.hasWorshipped;
  }

  /** Whether the player has worshipped the emperor today. */
  get hasWorshipped(): boolean {
    return this.family !== null && this.family.worship_times > 0;
  }

  /** Updates the red points after news from the court. The palace sets its own when it is open. */
  UpdateRed(): void {
    if (this.canWorship) this.markInLegion();
    else this.isWorShipRed();
  }

  /**
   * Marks the worship in the legion's panel, where the way to the palace begins. Players without a legion have no such way.
   */
  private markInLegion(): void {
    RedPointMgr.ins.SetRedData(FAMILY, SUB_ID_FAMILY_PALACE, this.canWorship && DataCenter.myFamilyId > 0);
  }

  /** Marks the worship that waits; returns whether there is one. */
  isWorShipRed(): boolean {
    const { canWorship } = this;
    this.markInLegion();
    RedPointMgr.ins.SetRedData(PALACE, SUB_ID_FAMILY_PALACE, canWorship);
    return canWorship;
  }

  // ---- sacrifice ----

  isUseWield(): boolean {
    return this.wieldInfo?.is_use ?? false;
  }

  /** The hours of the day for a sacrifice, such as `8:00-24:00`. */
  get wieldHours(): string {
    return ConfigManager.cfg_war_wield_timeCache.map(({ start, end }) => `${start}:00-${end}:00`).join('、');
  }

  /** Whether the player may sacrifice now. If not, he is told why. */
  isCanWield(): boolean {
    const refusal = this.wieldRefusal;
    if (refusal) TipsUtil.showTips(refusal);
    return refusal === '';
  }

  private get wieldRefusal(): string {
    if (this.isUseWield()) return '已祭祀';
    if (KingWarData.instance.king_family?.owner_id !== roleState.myRoleID) return '仅皇帝可进行祭祀';
    const hour = DateUtil.getNowDate().getHours();
    const isOpen = ConfigManager.cfg_war_wield_timeCache.some(({ start, end }) => start <= hour && hour < end);
    return isOpen ? '' : '不在祭祀时间';
  }

  cleanWieldCityIds(): void {
    this.selCityIds = [];
    this.selFiveCityIds = [];
  }

  /** Takes cities that have lost their speciality out of the emperor's choice. Each evening other cities get one. */
  keepWieldCityIds(special: readonly number[]): void {
    this.selCityIds = this.selCityIds.filter((city) => special.includes(city));
    this.selFiveCityIds = this.selFiveCityIds.filter((city) => special.includes(city));
  }
}
