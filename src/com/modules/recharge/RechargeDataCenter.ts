import { Connection } from '#core/net/Connection';
import { m_payment_confirm_tos } from '../payment/paymentMessages.ts';
import type { p_first_pay_info } from './rechargeMessages.ts';

/** Offers for first and further payments. */
export class RechargeDataCenter {
  static readonly instance = new RechargeDataCenter();

  fire_fold_pay_info: p_first_pay_info | null = null;
  /** Paid orders of which the server doesn't know yet. */
  private unconfirmed: m_payment_confirm_tos[] = [];

  /** Of the pack that players put together themselves: above 0 when it is bought. */
  get fireFoldStatus(): number {
    return this.fire_fold_pay_info?.status ?? 0;
  }

  /**
   * The platform has taken the money for an order. It often says so just when the client comes back from paying, with its
   * line cut: then the server hears of it as soon as the line is back.
   */
  m_payment_confirm_tos(cp_order_id: string, ext: string): void {
    const confirmation = new m_payment_confirm_tos({ cp_order_id, ext });
    if (!Connection.instance.sendMessage(confirmation)) this.unconfirmed.push(confirmation);
  }

  confirmWaiting(): void {
    this.unconfirmed = this.unconfirmed.filter((confirmation) => !Connection.instance.sendMessage(confirmation));
  }
}

// The platforms' adapters may live in the preloader, which has no other way here.
Object.assign(globalThis, { BundleRechargeDataCenter: RechargeDataCenter.instance });
