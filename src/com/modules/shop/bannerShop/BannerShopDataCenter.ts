import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_payment_shop_item } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { PaymentDataCenter } from '../payment/PaymentDataCenter.ts';
import type { m_payment_buy_toc } from '../payment/paymentMessages.ts';
import type { m_banner_shop_info_toc } from './bannerShopMessages.ts';

export const isSoldOut = ({ buy_num, max_buy_num }: p_payment_shop_item) => buy_num >= max_buy_num;

/** Packs around heroes, for some hours. */
export class BannerShopDataCenter {
  static readonly news = [ModuleCommand.UPDATE_BANNER_SHOP_INFO];

  static get instance(): BannerShopDataCenter {
    return perRole(BannerShopDataCenter);
  }

  info: m_banner_shop_info_toc | null = null;

  hasShopData(): boolean {
    return this.info !== null && this.info.list.length > 0;
  }

  /** Whether any pack can still be bought. */
  get isOnSale(): boolean {
    return this.info?.list.some((pack) => !isSoldOut(pack)) ?? false;
  }

  /** The packs by their kinds. Both are in the order of the server's list. */
  getSplitShopDataMap(): Map<number, p_payment_shop_item[]> {
    const kinds = new Map<number, p_payment_shop_item[]>();
    for (const pack of this.info?.list ?? []) {
      const kind = ConfigManager.cfg_banner_shopCache.get(pack.item_id)?.type;
      if (kind !== undefined) kinds.set(kind, [...(kinds.get(kind) ?? []), pack]);
    }
    return kinds;
  }

  /** Brings a bought pack up to date, if it belongs to this shop. */
  onBought({ is_success, biz_type, item_info }: m_payment_buy_toc): void {
    if (!this.info || !is_success || biz_type !== this.info.shop_id) return;
    this.info.list = this.info.list.map((pack) => (pack.item_id === item_info.item_id ? item_info : pack));
  }

  requestBuyItem(itemId: number): void {
    if (this.info) PaymentDataCenter.instance.m_payment_buy_tos(this.info.shop_id, itemId);
  }
}
