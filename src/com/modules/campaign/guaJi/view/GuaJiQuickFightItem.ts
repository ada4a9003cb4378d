/*
 * Shows one offer of a privilege in a list and sells it. UpdateItem stores the offer, and Refresh
 * draws it from the tables and the payment data. A loop repeats Refresh, which keeps the time left
 * current and lets a late price appear.
 */
import { secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil, secondsPerDay } from '#core/util/DateUtil';
import { buyPack } from '#modules/shop/payment/buyPack';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { GuaJiQuickFightItemUI } from '#res/guaJi/GuaJiQuickFightItemUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { UIUtil } from '#ui/UIUtil';
import { isForSale, packOf, type QuickFightOffer, rowOf } from '../quickFightPrivileges.ts';

const refreshMs = 5000;

export const gold = (text: string) =>
  ColorUtil.GetColorHtml(text, ColorUtil.GetQualityToColor(ColorUtil.QUALITY_ORANGE));

/** A privilege for quick fights: what it adds, and its price or the time that is left of it. */
export class GuaJiQuickFightItem extends GuaJiQuickFightItemUI {
  private offer!: QuickFightOffer | null;

  protected override initData(): void {
    this.offer = null;
  }

  protected override initUI(): void {
    for (const text of [this.htmlFree, this.htmlExt]) UIHTMLDiv.SetUIHTMLDiv(text, 20, null, 4, 'center');
    this.timer.loop(refreshMs, this, this.Refresh);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnBuy, this.buy);
  }

  UpdateItem({ data }: UIListItemData<QuickFightOffer>): void {
    this.offer = data;
    this.Refresh();
  }

  protected override Refresh(): void {
    const row = this.offer && rowOf(this.offer);
    // The loop may run before the list has set an offer; then the view stays as it is.
    if (!this.offer || !row) return;
    const end = PaymentDataCenter.instance.privilegeTime(this.offer.key);
    this.imgBg.skin = `${UrlConfig.GUA_JI_URL}img_item_${this.offer.key}.png`;
    this.lbTitle.text = this.offer.title;
    // Whole days only: 200,000 seconds would show as 2天.
    this.lbDay.text = `${Math.floor(row.add_time / secondsPerDay)}天`;
    this.htmlFree.innerHTML = `免费次数${gold(`+${row.add_free_times}`)}`;
    this.htmlExt.innerHTML = `购买次数${gold(`+${row.add_buy_times}`)}`;
    this.lbRemainDay.text = end ? `剩余${DateUtil.GetDhOrHM(secondsUntil(end))}` : '';
    // An open privilege counts as for sale too, so it shows no lock; its end time is what hides
    // the button.
    this.spLock.visible = !isForSale(this.offer);
    const pack = packOf(this.offer);
    // There is nothing to buy before the price has come.
    this.btnBuy.visible = pack !== undefined && !end && !this.spLock.visible;
    if (pack) UIUtil.setPayButtonUiByPriceType(this.btnBuy, this.imgCost, this.labCost, pack.currency, pack.price);
  }

  private buy(): void {
    // The pack is looked up anew at the tap instead of being kept from the last refresh; without
    // one the tap does nothing.
    const pack = this.offer && packOf(this.offer);
    if (this.offer && pack) buyPack(pack, this.offer.title);
  }
}
