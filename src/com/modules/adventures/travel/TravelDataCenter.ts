import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { SystemAccess } from '#core/SystemAccess';
import { quickFightPrivileges, rowOf } from '#modules/campaign/guaJi/quickFightPrivileges';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import type { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import {
  m_travel_accept_tos,
  m_travel_fetch_tos,
  type m_travel_info_toc,
  m_travel_info_tos,
  m_travel_refresh_tos,
  m_travel_speed_tos,
  type p_travel_mission,
} from './travelMessages.ts';

const { TRAVEL } = PanelEventConstants;
/** The status of a mission whose generals are back. */
export const finished = 1;
/** The player is asked before he throws away offers from this quality on. */
const epic = 4;

/** Heroes on missions for the government: who is away, what is offered, and what has come home. */
export class TravelDataCenter {
  /** The travel score that a mission costs. */
  static readonly travel_cost = 2000;

  // Sub ids of the red points.
  static readonly SUB_ID_PRIVILEGE = 0;
  static readonly SUB_ID_MISSION = 1;

  static readonly news = [ModuleCommand.UPDATE_TRAVEL_INFO, ModuleCommand.OPEN_TRAVEL_PRIVILEGE_DIALOG];

  static get instance(): TravelDataCenter {
    return perRole(TravelDataCenter);
  }

  travel_hero_list: readonly number[] = [];
  /** The types of the missions on offer. */
  mission_type_list: readonly number[] = [];
  accept_list: readonly p_travel_mission[] = [];
  accept_finish_list: readonly p_travel_mission[] = [];
  /** The price of the next refresh; 0 while it is free. */
  refresh_gold = 0;
  /** The type and the id of the mission that the player has just begun: the list shows it first, once. */
  mission_type = 0;
  mission_id = 0;
  /** The red point stands until the player has looked at the privileges. */
  isShowTravelRedPoint = true;

  // ---- what the server says ----

  SetInfo({ travel_hero_list, mission_type_list, refresh_gold, accept_list }: m_travel_info_toc): void {
    this.travel_hero_list = travel_hero_list;
    this.mission_type_list = mission_type_list;
    this.refresh_gold = refresh_gold;
    this.accept_finish_list = accept_list.filter(({ status }) => status === finished);
    this.accept_list = accept_list.filter(({ status }) => status !== finished);
    const sent = this.accept_list.filter(({ mission_type }) => mission_type === this.mission_type);
    this.mission_id = Math.max(this.mission_id, ...sent.map(({ mission_id }) => mission_id));
  }

  // ---- requests ----

  readonly m_travel_info_tos = request(m_travel_info_tos);
  readonly m_travel_refresh_tos = request(m_travel_refresh_tos);
  readonly m_travel_accept_tos = request(m_travel_accept_tos, 'hero_id_list', 'mission_type');
  readonly m_travel_speed_tos = request(m_travel_speed_tos, 'mission_id');
  readonly m_travel_fetch_tos = request(m_travel_fetch_tos, 'mission_ids');

  // ---- questions ----

  /** Whether an offer is so good that a refresh would be a pity. */
  CheckMission(): boolean {
    return this.mission_type_list.some((type) => (ConfigManager.cfg_travelCache.get(type)?.color ?? 0) >= epic);
  }

  GetDoingMission(): number[] {
    return this.accept_finish_list.map(({ mission_id }) => mission_id);
  }

  /** The price for bringing the heroes back at once. */
  getSpeedCost(secondsLeft: number): number {
    const bands = [...ConfigManager.cfg_travel_extCache.values()].sort((a, b) => a.id - b.id);
    const band = bands.find(
      ({ min_interval, max_interval }) => min_interval <= secondsLeft && secondsLeft <= max_interval,
    );
    return GameValues.gold(band?.quick_cost_gold ?? 0);
  }

  isTravelHero(heroId: number): boolean {
    return this.travel_hero_list.includes(heroId);
  }

  /** The packs for travelling. Their shop also sells those for quick fights, which belong elsewhere. */
  getTravelPrivilegePaymentItemVoList(): PaymentItemVO[] {
    const others = quickFightPrivileges.flatMap((offer) => rowOf(offer) ?? []);
    const isOther = ({ item_id, key }: PaymentItemVO) =>
      others.some(({ shop_id, goods_id }) => shop_id === key && goods_id === item_id);
    const shop = PaymentDataCenter.instance.getPaymentVoByID(PaymentVO.KEY_PRIVILEGE_SHOP);
    return (shop?.list ?? []).filter((pack) => !isOther(pack));
  }

  // ---- red points ----

  /** Whether heroes have come home, or the score is full. Its maximum is 0 until the server has told it. */
  checkRed(): boolean {
    const { myTravelScore: score, maxTravelScore: most } = DataCenter;
    const isWaiting = (most > 0 && score >= most) || this.accept_finish_list.length > 0;
    const isRed = isWaiting && SystemAccess.isOpen(TRAVEL);
    RedPointMgr.ins.SetRedData(TRAVEL, TravelDataCenter.SUB_ID_MISSION, isRed);
    return isRed;
  }

  checkPrivilegeRedPoint(): number {
    const isWorthALook = ({ isCanBuy, currency }: PaymentItemVO) => isCanBuy && currency !== ItemConst.COST_RMB;
    // In versions without payments, no button leads to the privileges.
    const isCalling = this.isShowTravelRedPoint && GlobalConfig.showRecharge;
    const count = isCalling ? this.getTravelPrivilegePaymentItemVoList().filter(isWorthALook).length : 0;
    RedPointMgr.ins.SetRedData(TRAVEL, TravelDataCenter.SUB_ID_PRIVILEGE, count);
    return count;
  }
}
