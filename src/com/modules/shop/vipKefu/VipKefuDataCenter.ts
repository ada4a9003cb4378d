import { ModuleCommand } from '#core/constants/ModuleCommand';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { DataCenter } from '#modules/start/login/DataCenter';
import { PaymentDataCenter } from '../payment/PaymentDataCenter.ts';
import { type m_vip_kefu_qq_toc, m_vip_kefu_qq_tos } from './vipKefuMessages.ts';

const bothFunds = 2;

/** The personal contact for players who have paid enough. */
export class VipKefuDataCenter {
  static readonly news = [ModuleCommand.VIP_KEFU_UPDATE_INFO];

  static get instance(): VipKefuDataCenter {
    return perRole(VipKefuDataCenter);
  }

  info: m_vip_kefu_qq_toc | null = null;

  readonly m_vip_service_qq_tos = request(m_vip_kefu_qq_tos);

  /** Whether the contact takes both month funds, and not a sum of payments. */
  get isForFunds(): boolean {
    return this.info?.need_type === bothFunds;
  }

  /** A month fund that the player hasn't bought; undefined if he has both. */
  get missingFund(): number | undefined {
    const { FUND_TYPE_1, FUND_TYPE_2, instance: payment } = PaymentDataCenter;
    return [FUND_TYPE_2, FUND_TYPE_1].find((type) => !payment.GetMonthFundListInfo(type)?.buy_time);
  }

  get isOpen(): boolean {
    if (this.isForFunds) return this.missingFund === undefined;
    return this.info !== null && DataCenter.myPaymoney >= this.info.need_pay;
  }
}
