import { ModuleCommand } from '#core/constants/ModuleCommand';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { m_svip_pay_buy_tos } from './paymentVipMessages.ts';

/** VIP levels up to this one come with the role's level, higher ones with payments. */
const lastByRoleLevel = 6;

/** The pack on offer to players of high VIP levels. */
export class PaymentVipDataCenter {
  static readonly news = [ModuleCommand.UPDATE_SVIP_PAY_INFO_TOC];

  static get ins(): PaymentVipDataCenter {
    return perRole(PaymentVipDataCenter);
  }

  /** The id of the offered pack; 0 or less for none. */
  id = 0;

  readonly m_svip_pay_buy_tos_req = request(m_svip_pay_buy_tos, 'id');

  /** Whether a VIP level comes with the role's level. */
  static isShowLvVip(vipLevel: number): boolean {
    return vipLevel <= lastByRoleLevel;
  }

  /** Whether the player's next VIP level comes with the role's level. */
  static get isLvVip(): boolean {
    return roleState.vipLevel < lastByRoleLevel;
  }
}
