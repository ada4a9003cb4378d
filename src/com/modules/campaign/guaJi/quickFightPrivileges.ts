import { ConfigManager } from '#core/config/ConfigManager';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import type { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';

/** Privileges that bring more quick fights, by the keys that server and tables know them by. */
export const QuickFightPrivilege = { Everybody: 1, Luxury: 2, Supreme: 3 } as const;

export const quickFightPrivileges = [
  { key: QuickFightPrivilege.Everybody, title: '全民快速战斗特权', needs: [] },
  { key: QuickFightPrivilege.Luxury, title: '豪华快速战斗特权', needs: [QuickFightPrivilege.Everybody] },
  {
    key: QuickFightPrivilege.Supreme,
    title: '至尊快速战斗特权',
    needs: [QuickFightPrivilege.Everybody, QuickFightPrivilege.Luxury],
  },
] as const;

export type QuickFightOffer = (typeof quickFightPrivileges)[number];

export const rowOf = ({ key }: QuickFightOffer) => ConfigManager.cfg_tequanCache.get(String(key));

/** What sells a privilege, once the server has told the price. */
export function packOf(offer: QuickFightOffer): PaymentItemVO | undefined {
  const row = rowOf(offer);
  return row && PaymentDataCenter.instance.getPaymentVoByID(row.shop_id)?.getItemVo(row.goods_id);
}

/** The greater ones are sold to those who have the lesser ones. */
export function isForSale({ key, needs }: QuickFightOffer): boolean {
  const { instance: payment } = PaymentDataCenter;
  return payment.isPrivilegeOpen(key) || needs.every((lesser) => payment.isPrivilegeOpen(lesser));
}
