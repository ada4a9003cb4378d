import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import type { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import { shopPicture } from '#modules/shop/payment/packLook';
import { UpgradeShopViewUI } from '#res/upgradeAct/UpgradeShopViewUI';
import { UIList } from '#ui/lists/UIList';
import { type UpgradePack, UpgradePackItem } from './UpgradePackItem.ts';

/** How many packs can still be bought, of how many; empty where there is no limit. */
function leftText({ can_buy_num, max_buy_num }: PaymentItemVO): string {
  if (max_buy_num <= 0) return '';
  const count = `${can_buy_num}/${max_buy_num}`;
  // Green would say that all of them have been bought.
  return `限购：${can_buy_num > 0 ? count : ColorUtil.GetColorHtml(count, ColorUtil.FONT_RED)}`;
}

function toPack(pack: PaymentItemVO): UpgradePack {
  const row = ConfigManager.cfg_payment_shop_itemCache.get(pack.item_id);
  return {
    pack,
    title: row?.item_name ?? '超值礼包',
    note: leftText(pack),
    picture: row?.iocn && shopPicture(row.iocn),
    caption: row?.param && shopPicture(row.param),
    over: '已售罄',
  };
}

/** The packs for money. Which shop sells them is known once the server has told of the activity. */
export abstract class UpgradeShopView extends UpgradeShopViewUI {
  private packs!: UIList<UpgradePackItem>;
  private asked!: number;

  /** The shop that sells the packs; 0 as long as it isn't known. */
  protected abstract readonly shopId: number;

  protected override initData(): void {
    this.asked = 0;
  }

  protected override initUI(): void {
    this.packs = UIList.SetUIList(this, this.listBox, UpgradePackItem, null, false);
    this.packs.keepPlacesBy(({ pack }) => pack.item_id);
    this.packs.SetSpace(0, 8);
  }

  protected override Refresh(): void {
    const { instance: payment } = PaymentDataCenter;
    const { shopId } = this;
    if (shopId > 0 && shopId !== this.asked) {
      this.asked = shopId;
      payment.m_payment_shop_info_tos(shopId);
    }
    this.packs.array = payment.getSortList(payment.getPaymentVoByID(shopId)?.list ?? []).map(toPack);
  }
}
