import { ConfigManager } from '#core/config/ConfigManager';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { roleState } from '#core/roleState';
import { RedPointMgr } from '#ui/RedPointMgr';
import { PaymentVO } from './PaymentVO.ts';
import type { m_daily_ad_code_info_toc, m_payment_shop_info_toc } from './paymentMessages.ts';

/** The shops in which players pay with money. */
export class PaymentDataCenter {
  static readonly instance = new PaymentDataCenter();

  readonly paymentVOList = new Map<number, PaymentVO>();
  /** The daily code of the players' group. */
  dailyAdCodeInfo: m_daily_ad_code_info_toc | null = null;

  setPaymentVOInfo(businessType: number, info: m_payment_shop_info_toc): void {
    const shop = this.paymentVOList.get(businessType) ?? new PaymentVO();
    shop.setInfo(info);
    this.paymentVOList.set(businessType, shop);
  }

  /** The next VIP level that brings more luck in strengthening equipment; none above the last one. */
  getForgeStrengeLevel(): ConfigManager.cfg_pay_vip_privilege_function_type | undefined {
    return [...ConfigManager.cfg_pay_vip_privilege_function_typeCache.values()]
      .filter(({ condition, open_vip_level }) => condition === 'forge_strenge' && open_vip_level > roleState.vipLevel)
      .sort((a, b) => a.open_vip_level - b.open_vip_level)[0];
  }

  checkDailyAdCodeRedPoint(): void {
    const isWaiting = this.dailyAdCodeInfo?.reward_status === 1;
    RedPointMgr.ins.SetRedData(PanelEventConstants.DAILY_AD_CODE, PaymentVO.KEY_DAILY_AD_CODE, Number(isWaiting));
  }

  /** The end of the packs for new servers; 0 without them. */
  get timeOfNewServer(): number {
    return this.paymentVOList.get(PaymentVO.KEY_NEWSERVER_SHOP)?.end_time ?? 0;
  }
}
