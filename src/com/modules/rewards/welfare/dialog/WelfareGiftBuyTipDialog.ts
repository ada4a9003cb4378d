/*
 * Shows one pack with its contents, limit and price, and sends the order for it. `onOpen` stores
 * the pack before it fills the dialog, as the methods for the names, the offer and the order all
 * read it from there. While the dialog is open, news of the shop replaces the stored pack and
 * redraws the offer. A successful answer to the order closes the dialog.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SocketCommand } from '#modules/SocketCommand';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { packLook, shopPicture } from '#modules/shop/payment/packLook';
import { limitText } from '#modules/shop/payment/packPrice';
import type { m_payment_buy_toc } from '#modules/shop/payment/paymentMessages';
import { WelfareGiftBuyTipDialogUI } from '#res/welfare/WelfareGiftBuyTipDialogUI';
import { UIUtil } from '#ui/UIUtil';
import { showPackContents } from '../showPackContents.ts';
import type { GiftParam } from '../welfareEvents.ts';

const { KEY_WELFARE_WEEK, KEY_WELFARE_MONTH, KEY_WELFARE_GRAIN, KEY_RIDE_SHOP } = PaymentVO;

/** Shops whose packs have no pictures of their own in `cfg_payment_shop_item`. */
const cyclic: readonly number[] = [KEY_WELFARE_WEEK, KEY_WELFARE_MONTH, KEY_WELFARE_GRAIN, KEY_RIDE_SHOP];
/**
 * Shops without an entry get the general wording '限购' in `showOffer`.
 */
const limits: Readonly<Record<number, string>> = { [KEY_WELFARE_WEEK]: '每日限购', [KEY_WELFARE_MONTH]: '每周限购' };

/** A pack with all its contents, and the button to buy it. */
export class WelfareGiftBuyTipDialog extends WelfareGiftBuyTipDialogUI {
  private pack!: PaymentItemVO;

  protected override initData(): void {
    this.isPaidHere = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnBuy, this.buy);
  }

  protected override addEvent(): void {
    this.addEventListener(SocketCommand.PAYMENT_BUY, this, this.onBought);
    this.addEventListener(ModuleCommand.UPDATE_PAYMENT_SHOP_INFO, this, this.onShop);
  }

  override onOpen({ shop_id, item }: GiftParam): void {
    // The methods below rely on members of `PaymentItemVO`, so an item of another kind closes the
    // dialog before anything is filled in.
    if (!(item instanceof PaymentItemVO)) {
      this.close();
      return;
    }
    this.pack = item;
    this.showNames(shop_id);
    this.showOffer(shop_id);
    showPackContents(this, GoodsVO.GetPItemToVos(item.item_list));
  }

  private showNames(shopId: number): void {
    const { item_id, item_list } = this.pack;
    // The pack's own id comes first; if the item table doesn't have it, the first item in the pack
    // gives the name and description. An empty pack looks up id 0, and if nothing is found both
    // texts are empty.
    const item =
      ConfigManager.cfg_itemCache.get(item_id) ?? ConfigManager.cfg_itemCache.get(item_list[0]?.type_id ?? 0);
    this.titleTxt.text = this.nameTxt.text = item?.name ?? '';
    this.descTxt.innerHTML = item?.desc ?? '';
    // If the shop isn't in `cyclic` and the row has a picture, the item's name set above stays.
    // Otherwise `packLook` gives both name and picture, and only the description is kept.
    const row = cyclic.includes(shopId) ? undefined : ConfigManager.cfg_payment_shop_itemCache.get(item_id);
    if (row?.iocn) {
      this.iconImg.skin = shopPicture(row.iocn);
      return;
    }
    // The same name and picture as on the card that the player has tapped.
    const { name, picture } = packLook(this.pack);
    this.titleTxt.text = this.nameTxt.text = name;
    this.iconImg.skin = picture;
  }

  private showOffer(shopId: number): void {
    const { btnBuy, costImg, costTxt } = this;
    this.limitTxt.innerHTML = limitText(limits[shopId] ?? '限购', this.pack);
    const { isOnSale, price, currency } = this.pack;
    // Sets each state in both directions, as this method runs again with every update of the shop.
    // A pack that is sold out keeps a disabled button with a label; one on sale shows the price in
    // place of the label.
    btnBuy.disabled = !isOnSale;
    btnBuy.label = isOnSale ? '' : '已售罄';
    costImg.visible = costTxt.visible = isOnSale;
    if (isOnSale) UIUtil.setPayButtonUiByPriceType(btnBuy, costImg, costTxt, currency, price);
    this.markButton(btnBuy, this.pack.isFree);
  }

  private buy(): void {
    // The dialog stays open until `onBought` gets the answer, so after a failed order the player
    // still sees the pack.
    PaymentDataCenter.instance.m_payment_buy_tos(this.pack.key, this.pack.item_id);
  }

  private onBought({ is_success, biz_type, item_info }: m_payment_buy_toc): void {
    // Answers for other packs can arrive here as well, so both the shop and the item have to
    // match.
    if (is_success && biz_type === this.pack.key && item_info.item_id === this.pack.item_id) this.close();
  }

  /** Takes over the newest state of the pack, such as its limit on a new day. Closes if it isn't sold any more. */
  private onShop(businessType: number): void {
    if (businessType !== this.pack.key) return;
    const shop = PaymentDataCenter.instance.getPaymentVoByID(businessType);
    // If the shop itself isn't known, the pack at hand is kept. Only a known shop without this
    // item leads to closing.
    const pack = shop ? shop.getItemVo(this.pack.item_id) : this.pack;
    if (!pack) {
      this.close();
      return;
    }
    this.pack = pack;
    // Redraws just the limit, price and button; names and contents stay as they were on opening.
    this.showOffer(businessType);
  }
}
