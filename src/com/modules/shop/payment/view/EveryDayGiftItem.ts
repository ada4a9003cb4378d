/*
 * Shows one pack of the day as a row of a list and orders it when its button is tapped. UpdateItem
 * fills the row and keeps the pack, from which the tap later takes the id.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GameValues } from '#core/GameValues';
import { UrlConfig } from '#core/UrlConfig';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { EveryDayGiftItemUI } from '#res/payment/EveryDayGiftItemUI';
import type { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { PaymentDataCenter } from '../PaymentDataCenter.ts';
import type { PaymentItemVO } from '../PaymentItemVO.ts';
import { showPackPrice } from '../packPrice.ts';
import type { GoodsLittleItem } from './GoodsLittleItem.ts';
import { giftStrip } from './giftStrip.ts';

const goldOf = (amount: number) => `${HtmlUtil.GetHtmlImg('common/gold.png', 24, 24)} ${GameValues.gold(amount)}`;

/** A pack of the day. */
export class EveryDayGiftItem extends EveryDayGiftItemUI {
  /**
   * Replaced whenever the list fills the row, so that a tap buys the pack on show.
   */
  private pack!: PaymentItemVO;
  private rewards!: UIList<GoodsLittleItem>;

  protected override initUI(): void {
    this.rewards = giftStrip(this, this.rewardBox);
  }

  protected override addClick(): void {
    // False asks for this single pack; EveryDayGiftView passes true, without an id, for the
    // bundle.
    this.addOnClick(this, this.btnBuy, () => PaymentDataCenter.instance.m_daily_gift_buy_tos(false, this.pack.item_id));
  }

  UpdateItem({ data: pack }: UIListItemData<PaymentItemVO>): void {
    const { item_id, item_list, show_price, show_price2, can_buy_num } = pack;
    this.pack = pack;
    this.groundImg.skin = `${UrlConfig.PAYMENT_URL}bg_${item_id}.png`;
    // A pack without a config row gets an empty name, not that of the row's former pack.
    this.nameTxt.text = ConfigManager.cfg_daily_giftCache.get(item_id)?.item_name ?? '';
    this.valueTxt.innerHTML = `立赠${goldOf(show_price)}和价值${goldOf(show_price2)}的超值礼包`;
    this.leftTxt.text = `剩余：${can_buy_num}`;
    this.rewards.array = GoodsVO.GetPItemToVos(item_list);
    showPackPrice(this.btnBuy, pack);
  }
}
