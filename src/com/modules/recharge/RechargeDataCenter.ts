import { request } from '#core/net/send';
import { sendSurely } from '#core/net/sendSurely';
import { perRole } from '#core/perRole';
import { tipsHooks } from '#ui/tipsHooks';
import { goodsHooks } from '../goods/goodsHooks.ts';
import {
  m_payment_confirm_tos,
  m_payment_recharge_tos,
  m_payment_shop_tos,
  type p_payment_goods,
} from '../payment/paymentMessages.ts';
import { FirstPay } from './FirstPay.ts';
import type { p_first_pay_info } from './rechargeMessages.ts';

/** Gold for money. */
export interface RechargeVO {
  /** In yuan. */
  pay_money: number;
  /** 0 for gold alone. */
  vip_type: number;
}

/** Gold for money, and offers for first and further payments. */
export class RechargeDataCenter {
  static get instance(): RechargeDataCenter {
    return perRole(RechargeDataCenter);
  }

  /** The amounts of gold on offer, in the order of the server. */
  payShopGoodsList: readonly p_payment_goods[] = [];
  readonly firstPay = new FirstPay();
  fire_fold_pay_info: p_first_pay_info | null = null;

  /** Of the pack that players put together themselves: above 0 when it is bought. */
  get fireFoldStatus(): number {
    return this.fire_fold_pay_info?.status ?? 0;
  }

  // ---- gold for money ----

  readonly m_payment_shop_tos = request(m_payment_shop_tos);

  /** The server answers with an order for the platform. */
  readonly m_payment_recharge_tos = request(m_payment_recharge_tos, 'pay_money');

  /** Some amount would still bring more than it says. */
  get isShopGoodsHaveDouble(): boolean {
    return this.payShopGoodsList.some(({ multiple }) => multiple > 1);
  }

  // ---- paid orders ----

  /** The platform has taken the money for an order. It often says so just when the client comes back with its line cut. */
  m_payment_confirm_tos(cp_order_id: string, ext: string): void {
    sendSurely(new m_payment_confirm_tos({ cp_order_id, ext }));
  }
}

// The platforms' adapters may live in the preloader, which has no other way here.
Object.defineProperty(globalThis, 'BundleRechargeDataCenter', {
  get: () => RechargeDataCenter.instance,
  configurable: true,
});

goodsHooks.hasDoubleRecharge = () => RechargeDataCenter.instance.isShopGoodsHaveDouble;
tipsHooks.hasFirstRechargeReward = () => RechargeDataCenter.instance.firstPay.hasReward();
