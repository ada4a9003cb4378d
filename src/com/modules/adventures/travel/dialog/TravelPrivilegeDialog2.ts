/*
 * Shows the travel privilege packs for sale, with up to two descriptions beside them. Opening asks
 * for the privilege shop's goods, and Refresh then fills list and texts from what the data centres
 * hold at that moment. Each pack is drawn by a TravelPrivilegeItem, which also handles its
 * purchase.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { TravelPrivilegeDialog2UI } from '#res/travel/TravelPrivilegeDialog2UI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { UIList } from '#ui/lists/UIList';
import { TravelDataCenter } from '../TravelDataCenter.ts';
import { TravelPrivilegeItem } from '../view/TravelPrivilegeItem.ts';

/** Sells what makes travelling easier. */
export class TravelPrivilegeDialog2 extends TravelPrivilegeDialog2UI {
  private packs!: UIList<TravelPrivilegeItem>;

  protected override initUI(): void {
    for (const text of [this.htmlDesc1, this.htmlDesc2]) UIHTMLDiv.SetUIHTMLDiv(text, 22, null, 6, 'center');
    this.packs = UIList.SetUIList(this, this.boxItem, TravelPrivilegeItem);
    this.packs.SetSpace(24);
    this.packs.isBoxCenter = true;
    PaymentDataCenter.instance.m_payment_shop_info_tos(PaymentVO.KEY_PRIVILEGE_SHOP);
  }

  protected override Refresh(): void {
    const packs = TravelDataCenter.instance.getTravelPrivilegePaymentItemVoList();
    // A pack without a config row or description adds nothing here, so later texts move up: if
    // only the second and third packs have one, the second's text lands in htmlDesc1.
    const words = packs.flatMap(({ item_id }) => ConfigManager.cfg_payment_shop_itemCache.get(item_id)?.desc ?? []);
    // With fewer than two descriptions the rest is emptied, so no text of an earlier refresh
    // stays.
    this.htmlDesc1.innerHTML = words[0] ?? '';
    this.htmlDesc2.innerHTML = words[1] ?? '';
    this.packs.array = packs;
  }
}
