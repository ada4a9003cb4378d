/*
 * Fills a row of offers from its config id and, on a click, takes the player where the row's link
 * points. UpdateItem keeps the link that follow parses later, so a row has to be filled before it
 * can be followed.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { PaymentShopLinkItemUI } from '#res/payment/PaymentShopLinkItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { PaymentDataCenter } from '../PaymentDataCenter.ts';

/** An offer that leads to the next VIP level, by its row of `cfg_payment_shop_link`. */
export class PaymentShopLinkItem extends PaymentShopLinkItemUI {
  private link!: string;

  protected override addClick(): void {
    this.addOnClick(this, this, this.follow);
  }

  UpdateItem({ data: id }: UIListItemData<number>): void {
    // An id without a config row yields an empty link and an empty picture name instead of an
    // error.
    const { link = '', item_name_img = '' } = ConfigManager.cfg_payment_shop_linkCache.get(id) ?? {};
    const isPaid = PaymentDataCenter.instance.getVipRecommendLinkState(id) > 0;
    this.link = link;
    this.titleImg.skin = `paymentLink/${item_name_img}.png`;
    this.stateImg.skin = `paymentLink/${isPaid ? 'img_pay' : 'img_13'}.png`;
    // A paid offer takes no clicks until a later fill finds it unpaid.
    this.mouseEnabled = !isPaid;
  }

  private follow(): void {
    const [panel, tab] = numberList(this.link);
    // A payment link whose tab is missing or 0 takes the general way below, which leaves this
    // dialog to others.
    if (panel === PanelEventConstants.PAYMENT && tab) {
      this.dispatchEvent(ModuleCommand.OPEN_PAYMENT_DIALOG_TAB_BY_CHILD_ID, tab);
      this.dispatchEvent(ModuleCommand.CLOSE_PAYMENT_SHOP_LINK_DIALOG);
    } else {
      SystemAccess.gotoSystemPanel(this.link);
    }
  }
}
