/*
 * Shows the grain packs of the payment shop. initUI makes the list that Refresh fills, so it has
 * to run before onOpen, which calls Refresh directly.
 */
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { packList, showPacks } from '#modules/shop/payment/packList';
import type { WelfareGiftByTimeItem } from '#modules/shop/payment/WelfareGiftByTimeItem';
import { ShopGrainDialogUI } from '#res/teHuiShop/ShopGrainDialogUI';
import type { UIList } from '#ui/lists/UIList';

const { KEY_WELFARE_GRAIN } = PaymentVO;

/** Packs with food for marches. */
export class ShopGrainDialog extends ShopGrainDialogUI {
  private packs!: UIList<WelfareGiftByTimeItem>;

  protected override initUI(): void {
    this.packs = packList(this, this.listBox);
  }

  override onOpen(): void {
    PaymentDataCenter.instance.m_payment_shop_info_tos(KEY_WELFARE_GRAIN);
    // Draws the packs already held instead of leaving the list blank until the request is
    // answered.
    this.Refresh();
  }

  protected override Refresh(): void {
    showPacks(this.packs, KEY_WELFARE_GRAIN);
  }
}
