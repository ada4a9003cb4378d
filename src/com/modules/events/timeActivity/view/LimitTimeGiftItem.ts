/*
 * Shows one pack for money in a list row: its picture if there is one, its contents, worth,
 * purchase limit and price. UpdateItem fills the row and keeps the pack, and the buy button hands
 * that pack on together with the name on show. The contents move aside for the picture, so the
 * layout is worked out anew with each update.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { buyPack } from '#modules/shop/payment/buyPack';
import type { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import { shopPicture } from '#modules/shop/payment/packLook';
import { showPackPrice } from '#modules/shop/payment/packPrice';
import { LimitTimeGiftItemUI } from '#res/timeActivity/LimitTimeGiftItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

const cellScale = 0.8;
/** Where the contents of a pack begin. */
const atEdge = 22;
const besidePicture = 134;
/** Where the contents end, before the price. */
const beforePrice = 462;

/** A pack for money, with what it is worth. */
export class LimitTimeGiftItem extends LimitTimeGiftItemUI {
  /**
   * Null until the first UpdateItem; a tap on the buy button does nothing until then.
   */
  private pack!: PaymentItemVO | null;
  private goods!: UIGoodsListViewH<GoodsItem>;

  protected override initData(): void {
    this.pack = null;
  }

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, cellScale);
    this.goods.SetSpace(8);
  }

  protected override addClick(): void {
    // Reads the pack at the time of the tap, so one handler serves whichever pack the row shows.
    this.addOnClick(this, this.btnBuy, () => {
      if (this.pack) buyPack(this.pack, this.labName.text);
    });
  }

  UpdateItem({ data: pack, parameter: subType }: UIListItemData<PaymentItemVO, number>): void {
    this.pack = pack;
    const picture = shopPicture(String(pack.item_id));
    const hasPicture = UrlConfig.checkResExist(picture);
    this.packImg.skin = hasPicture ? picture : '';
    const left = hasPicture ? besidePicture : atEdge;
    this.packBox.left = left;
    // The right edge stays at 462: beside a picture the contents are 462 - 134 = 328 wide, without
    // one 462 - 22 = 440.
    this.packBox.width = this.goodsBox.width = beforePrice - left;
    // This text also goes to buyPack as the name of the pack, so a change here reaches the
    // purchase too.
    this.labName.text = ConfigManager.cfg_payment_shop_itemCache.get(pack.item_id)?.item_name ?? '限时礼包';
    this.labPrice.text = pack.show_price > 0 ? `价值：${pack.show_price}元` : '';
    this.labLimit.innerHTML = limitOf(pack, subType);
    showPackPrice(this.btnBuy, pack);
    this.goods.array = GoodsVO.GetPItemToVos(pack.item_list);
  }
}

/** How often the player may buy it, in the operator's words where he has some. */
function limitOf({ buy_num, max_buy_num }: PaymentItemVO, subType: number): string {
  // A maximum of 0 or less means that no limit is shown.
  if (max_buy_num <= 0) return '';
  // With || an empty format falls back to the default as well, not just a missing one.
  const words = ConfigManager.cfg_activity_descCache.get(subType)?.title_format || '限购：{1}/{2}';
  return StringUtil.Format(words, ColorUtil.GetColorHtml(max_buy_num, ColorUtil.FONT_GREEN), buy_num, max_buy_num);
}
