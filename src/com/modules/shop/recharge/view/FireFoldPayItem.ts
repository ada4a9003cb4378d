/*
 * Draws one amount of gold with its price and sends the player's tap on, either straight to the
 * server or as an event that asks for the question.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { FireFoldPayItemUI } from '#res/recharge/FireFoldPayItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { RechargeDataCenter } from '../RechargeDataCenter.ts';

type Amount = ConfigManager.cfg_choice_pay_shop;

/** One of the amounts. The recommended one is ordered at once, all others after a question. */
export class FireFoldPayItem extends FireFoldPayItemUI {
  /**
   * Set by `UpdateItem`. The click handler is bound once and reads this field at the tap, so it
   * acts on the amount shown at that moment, even after the item got new data.
   */
  private amount!: Amount;

  protected override addClick(): void {
    this.addOnClick(this, this.btnBuy, () => {
      const { recommend, item_id } = this.amount;
      if (recommend === 1) RechargeDataCenter.instance.m_choice_pay_buy_tos(item_id);
      else this.dispatchEvent(ModuleCommand.OPEN_FIRE_FOLD_PAY_TIPS, this.amount);
    });
  }

  UpdateItem({ data: amount }: UIListItemData<Amount>): void {
    this.amount = amount;
    this.goldTxt.text = String(GameValues.gold(amount.gold));
    this.btnBuy.label = `${amount.price}元`;
    this.recommendImg.visible = amount.recommend === 1;
  }
}
