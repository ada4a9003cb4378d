import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import type { p_kv } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { MissionStatus } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { tipsHooks } from '#ui/tips/tipsHooks';
import {
  m_payment_confirm_tos,
  m_payment_recharge_tos,
  m_payment_shop_tos,
  type p_payment_goods,
} from '../payment/paymentMessages.ts';
import { FirstPay, FirstPayState } from './FirstPay.ts';
import {
  m_choice_pay_buy_tos,
  m_choice_pay_fetch_tos,
  m_continue_pay_buy_tos,
  m_daily_pay_fetch_tos,
  type p_daily_pay_info,
  type p_first_pay_info,
} from './rechargeMessages.ts';

/** A wish to buy gold. */
export interface RechargeVO {
  /** In yuan. */
  pay_money: number;
  /** 0 for gold alone; anything else is left to other features. */
  vip_type: number;
}

/** Gold for money, and offers for first and further payments. */
export class RechargeDataCenter {
  static readonly news = [
    ModuleCommand.PAY_SHOP_LIST,
    ModuleCommand.UPDATE_FIRST_PAY_TASK_INFO,
    ModuleCommand.UPDATE_CONTINUE_PAY_INFO,
    ModuleCommand.UPDATE_DAILY_PAY_INFO,
    ModuleCommand.UPDATE_FIRE_FOLD_PAY,
  ];

  static get instance(): RechargeDataCenter {
    return perRole(RechargeDataCenter);
  }

  /** The amounts of gold on offer, in the order of the server. */
  payShopGoodsList: readonly p_payment_goods[] = [];
  readonly firstPay = new FirstPay();
  fire_fold_pay_info: p_first_pay_info | null = null;

  /** The packs of the series, sorted by their ids. A value of 1 means that the pack is bought. */
  continuePays: readonly p_kv[] = [];
  daily_pay_info: p_daily_pay_info | null = null;

  /** The `FirstPayState` of the gifts for an amount of the player's own choice. */
  get fireFoldStatus(): number {
    return this.fire_fold_pay_info?.status ?? 0;
  }

  // ---- offers ----

  setContinuePayInfoList(list: readonly p_kv[]): void {
    this.continuePays = [...list].sort((a, b) => a.key - b.key);
  }

  getContinuePayInfoById(id: number): p_kv | undefined {
    return this.continuePays.find(({ key }) => key === id);
  }

  /** The first pack of the series that isn't bought. */
  getCurShowContinuePayInfo(): p_kv | undefined {
    return this.continuePays.find(({ val }) => val === 0);
  }

  /** The pack that the maze offers at its entrance; 0 for none. */
  getContinuePayMazeShowId(): number {
    const offered = ConfigManager.cfg_continue_pay_maze_show_id_list;
    return offered.find((id) => this.getContinuePayInfoById(id)?.val === 0) ?? 0;
  }

  checkRedPoints(): void {
    const { DAILY_PAY, FIRE_FOLD } = PanelEventConstants;
    this.firstPay.updateFirstPayRedPoint();
    RedPointMgr.ins.SetRedData(DAILY_PAY, 0, this.daily_pay_info?.status === MissionStatus.Ready);
    RedPointMgr.ins.SetRedData(FIRE_FOLD, 0, this.fireFoldStatus === FirstPayState.Waiting);
  }

  readonly m_continue_pay_buy_tos = request(m_continue_pay_buy_tos, 'id');
  readonly m_daily_pay_fetch_tos = request(m_daily_pay_fetch_tos);
  readonly m_choice_pay_buy_tos = request(m_choice_pay_buy_tos, 'gift_id');
  readonly m_choice_pay_fetch_tos = request(m_choice_pay_fetch_tos);

  // ---- gold for money ----

  readonly m_payment_shop_tos = request(m_payment_shop_tos);

  /** Orders gold. The server answers with an order for the platform. */
  readonly m_payment_recharge_tos = request(m_payment_recharge_tos, 'pay_money');

  /** Whether the first payment of some amount would still bring a bonus. */
  get isShopGoodsHaveDouble(): boolean {
    return this.payShopGoodsList.some(({ multiple }) => multiple > 1);
  }

  // ---- paid orders ----

  /**
   * Tells the server that the platform has taken the money for an order. Often the client has just come back then, and
   * its line is still cut.
   */
  readonly m_payment_confirm_tos = request(m_payment_confirm_tos, 'cp_order_id', 'ext');
}

// The adapters of the platforms may be part of the preloader, which can't import this file.
Object.defineProperty(globalThis, 'BundleRechargeDataCenter', {
  get: () => RechargeDataCenter.instance,
  configurable: true,
});

tipsHooks.hasFirstRechargeReward = () => RechargeDataCenter.instance.firstPay.hasReward();
