/*
 * Asks once more before the single purchase and lets the player switch to the recommended amount.
 * `onOpen` sets both amounts before either button can use them, and both buttons end in `buy`.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { FireFoldTipsUI } from '#res/recharge/FireFoldTipsUI';
import { FirstPayState } from '../FirstPay.ts';
import { RechargeDataCenter } from '../RechargeDataCenter.ts';
import type { Amount } from '../rechargeEvents.ts';

const marked = (text: string) => ColorUtil.GetColorHtml(text, ColorUtil.FONT_RED);

/** Warns that only one amount can be bought, and offers the recommended one instead of the chosen one. */
export class FireFoldBuyTips extends FireFoldTipsUI {
  private chosen!: Amount;
  private recommended!: Amount;

  protected override addClick(): void {
    this.addOnClick(this, this.btnOk, () => this.buy(this.chosen));
    this.addOnClick(this, this.btnRecommended, () => this.buy(this.recommended));
  }

  override onOpen(chosen: Amount): void {
    const amounts = [...ConfigManager.cfg_choice_pay_shopCache.values()];
    this.chosen = chosen;
    // Without a recommended row both buttons buy the chosen amount.
    this.recommended = amounts.find(({ recommend }) => recommend === 1) ?? chosen;
    const chance = `${marked('五倍特惠')}购买机会${marked('仅有一次')}，`;
    this.descTxt.innerHTML = `${chance}<br/>充值金额越大返利越多，是否进行购买？`;
    this.btnOk.label = `充值${chosen.price}元`;
    this.btnRecommended.label = `充值${this.recommended.price}元`;
    // Comes last, as it may close the dialog at once if an amount is already bought.
    this.Refresh();
  }

  /** Closes when an amount has been bought meanwhile. */
  protected override Refresh(): void {
    // With no record the status is 0, which equals `NotBought`, so the dialog stays open.
    if (RechargeDataCenter.instance.fireFoldStatus !== FirstPayState.NotBought) this.close();
  }

  private buy({ item_id }: Amount): void {
    RechargeDataCenter.instance.m_choice_pay_buy_tos(item_id);
    // Doesn't wait for the server's answer.
    this.close();
  }
}
