/*
 * Lists the rewards of a month fund for the turn it is in. The turn comes from `PaymentDataCenter`
 * and picks the rows of the table, so without the fund's state the list isn't built at all.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { SpecialFundsShowRewardDialogUI } from '#res/specialFunds/SpecialFundsShowRewardDialogUI';
import { UIList } from '#ui/lists/UIList';
import { SpecialFundsRewardItem } from '../view/SpecialFundsRewardItem.ts';

/** The rewards of a month fund, day by day. */
export class SpecialFundsShowRewardDialog extends SpecialFundsShowRewardDialogUI {
  override onOpen(fundType: number): void {
    const fund = PaymentDataCenter.instance.GetMonthFundListInfo(fundType);
    if (!fund) return;
    const days = UIList.SetUIList(this, this.listBox, SpecialFundsRewardItem);
    days.SetSpace(4, 12);
    days.array = ConfigManager.cfg_month_fundCache.get(fundType)?.get(fund.turn) ?? [];
  }
}
