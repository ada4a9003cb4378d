/*
 * Asks the server for the goods of one shop on opening and fills the list when the answer comes as
 * an event. A purchase, sent by the row itself, returns the changed goods, which are swapped into
 * the list. The countdown begins with the first answer and closes the dialog in the end.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { FailedShopDialogUI } from '#res/failedShop/FailedShopDialogUI';
import { UIList } from '#ui/lists/UIList';
import { countDownTo } from '../departure.ts';
import { FailedShopDataCenter } from '../FailedShopDataCenter.ts';
import type { m_failed_shop_buy_toc, m_failed_shop_info_toc, p_failed_shop_item } from '../failedShopMessages.ts';
import { FailedShopItem } from '../view/FailedShopItem.ts';

/** The goods of a shop that has opened after a defeat. */
export class FailedShopDialog extends FailedShopDialogUI {
  private shopId!: number;
  private list: readonly p_failed_shop_item[] = [];
  private goods!: UIList<FailedShopItem>;

  protected override initData(): void {
    this.isPaidHere = true;
  }

  protected override initUI(): void {
    this.goods = UIList.SetUIList(this, this.goodsBox, FailedShopItem);
    this.goods.SetSpace(0, 8);
    this.goods.bindSlideSprite(this.upArrow, this.downArrow);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_FAILED_SHOP_INFO, this, this.onInfo);
    this.addEventListener(ModuleCommand.UPDATE_FAILED_SHOP_BUY, this, this.onBought);
  }

  override onOpen(shopId: number): void {
    this.shopId = shopId;
    // Has to be set before goods arrive, since the rows send it along with a purchase.
    this.goods.parameter = shopId;
    FailedShopDataCenter.instance.m_failed_shop_info_tos(shopId);
  }

  private onInfo({ shop_id, end_time, item_list }: m_failed_shop_info_toc): void {
    // Events reach whatever listens, so answers about other shops are dropped.
    if (shop_id !== this.shopId) return;
    this.list = item_list;
    this.goods.array = item_list;
    countDownTo(end_time, this);
  }

  private onBought({ shop_id, item }: m_failed_shop_buy_toc): void {
    if (shop_id !== this.shopId) return;
    // Puts the new record in the place of the old one, so the order stays, and leaves the server's
    // list untouched.
    this.list = this.list.map((goods) => (goods.item_id === item.item_id ? item : goods));
    this.goods.array = this.list;
  }
}
