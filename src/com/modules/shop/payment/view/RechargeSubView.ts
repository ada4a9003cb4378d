/*
 * Lists the amounts on sale, asking the server for them while the view is built and copying what
 * the data center holds at each Refresh.
 */
import { RechargeSubViewUI } from '#res/payment/RechargeSubViewUI';
import { UIList } from '#ui/lists/UIList';
import { RechargeDataCenter } from '../../recharge/RechargeDataCenter.ts';
import { shopHooks } from '../../shop/shopHooks.ts';
import { RechargeItem } from './RechargeItem.ts';

/** Gold for money. */
export class RechargeSubView extends RechargeSubViewUI {
  private amounts!: UIList<RechargeItem>;

  protected override initUI(): void {
    shopHooks.offerSubscription(this.listBox);
    // The list has to exist before Refresh, which assigns to it unchecked.
    this.amounts = UIList.SetUIList(this, this.listBox, RechargeItem);
    this.amounts.SetSpace(14, 14);
    RechargeDataCenter.instance.m_payment_shop_tos();
  }

  protected override Refresh(): void {
    this.amounts.array = RechargeDataCenter.instance.payShopGoodsList;
  }
}
