import { ConfigManager } from '#core/config/ConfigManager';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { LocalStorageUtil } from '#core/util/LocalStorageUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { HandEff } from '#modules/start/guide/HandEff';
import { DataCenter } from '#modules/start/login/DataCenter';
import { NewServerGiftItemUI } from '#res/payment/NewServerGiftItemUI';
import type { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { PaymentDataCenter } from '../PaymentDataCenter.ts';
import type { PaymentItemVO } from '../PaymentItemVO.ts';
import { showPackPrice } from '../packPrice.ts';
import type { GoodsLittleItem } from './GoodsLittleItem.ts';
import { giftStrip } from './giftStrip.ts';

/** A pack of a new server. */
export class NewServerGiftItem extends NewServerGiftItemUI {
  private pack!: PaymentItemVO;
  private rewards!: UIList<GoodsLittleItem>;

  protected override initUI(): void {
    this.rewards = giftStrip(this, this.rewardBox);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnBuy, this.buy);
  }

  UpdateItem({ index, data: pack }: UIListItemData<PaymentItemVO>): void {
    const { item_id, buy_num, max_buy_num, show_price, item_list } = pack;
    this.pack = pack;
    // Each row lies above the next one, as the hand that points at its price reaches down there.
    this.zOrder = -index;
    const title = ConfigManager.cfg_payment_shop_itemCache.get(item_id)?.item_id ?? item_id;
    this.titleImg.skin = `newServer/title_${title}.png`;
    this.limitTxt.innerHTML = `限购${max_buy_num}个(${ColorUtil.GetColorHtml(`${buy_num}/${max_buy_num}`, ColorUtil.FONT_GREEN)})`;
    this.valueTxt.text = `价值：${show_price}元`;
    this.rewards.array = GoodsVO.GetPItemToVos(item_list);
    showPackPrice(this.btnBuy, pack);
    if (PaymentDataCenter.instance.isNewServerOver) {
      this.btnBuy.label = '已结束';
      this.btnBuy.disabled = true;
    }
    // Rows are used for other packs as the player scrolls: only the first pack has the hand.
    if (index === 0) this.pointOnce();
    else HandEff.removeEff(this.btnBuy);
  }

  /** Points at the price once for each role, unless the player has paid before. */
  private pointOnce(): void {
    if (DataCenter.myPaymoney > 0) return;
    const key = `NewServerGiftItem${roleState.myRoleID}`;
    if (LocalStorageUtil.CheckUserLocalStorage(key)) return;
    LocalStorageUtil.setUserLocalStorage(key, true);
    HandEff.addToPrice(this.btnBuy);
  }

  private buy(): void {
    PaymentDataCenter.instance.m_payment_buy_tos(this.pack.key, this.pack.item_id);
    HandEff.removeEff(this.btnBuy);
  }
}
