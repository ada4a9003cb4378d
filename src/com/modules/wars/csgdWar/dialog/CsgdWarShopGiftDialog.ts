/*
 * Lists the packs of the kind CSGD_WAR_GIFT under a title that names the current war. Opening asks
 * for the shop's data and draws the list at once from what is already there; Refresh can draw it
 * again later.
 */
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { showPacks } from '#modules/shop/payment/packList';
import { TeHuiGiftItem } from '#modules/shop/payment/TeHuiGiftItem';
import { CsgdWarShopGiftDialogUI } from '#res/csgdwar/CsgdWarShopGiftDialogUI';
import { UIList } from '#ui/lists/UIList';
import { CsgdWarDataCenter } from '../CsgdWarDataCenter.ts';

const { CSGD_WAR_GIFT } = PaymentVO;

/** Packs for money that help in the wars between servers. */
export class CsgdWarShopGiftDialog extends CsgdWarShopGiftDialogUI {
  private packs!: UIList<TeHuiGiftItem>;

  protected override initUI(): void {
    this.titleTxt.text = `${CsgdWarDataCenter.instance.typeVo.showName}特惠`;
    this.packs = UIList.SetUIList(this, this.listBox, TeHuiGiftItem);
    // Packs are told apart by item_id, not by object, so a pack delivered anew still counts as the
    // same one.
    this.packs.keepPlacesBy(({ item_id }) => item_id);
    this.packs.SetSpace(0, 8);
  }

  override onOpen(): void {
    PaymentDataCenter.instance.m_payment_shop_info_tos(CSGD_WAR_GIFT);
    this.Refresh();
  }

  protected override Refresh(): void {
    showPacks(this.packs, CSGD_WAR_GIFT);
  }
}
