import type { p_first_pay_info } from './rechargeMessages.ts';

/** Offers for first and further payments. */
export class RechargeDataCenter {
  static readonly instance = new RechargeDataCenter();

  fire_fold_pay_info: p_first_pay_info | null = null;

  /** Of the pack that players put together themselves: above 0 when it is bought. */
  get fireFoldStatus(): number {
    return this.fire_fold_pay_info?.status ?? 0;
  }
}
