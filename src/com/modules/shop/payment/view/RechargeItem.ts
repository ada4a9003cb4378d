import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { RechargeItemUI } from '#res/payment/RechargeItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { RechargeVO } from '../../recharge/RechargeDataCenter.ts';
import type { p_payment_goods } from '../paymentMessages.ts';

/** An amount of gold with its price, and the bonus of a first payment. */
export class RechargeItem extends RechargeItemUI {
  private goods!: p_payment_goods;

  protected override addClick(): void {
    this.addOnClick(this, this.btnBuy, this.buy);
  }

  UpdateItem({ index, data }: UIListItemData<p_payment_goods>): void {
    const { money, gold, multiple } = data;
    this.goods = data;
    this.btnBuy.label = `${money}元`;
    this.goldTxt.text = String(gold);
    this.goldImg.skin = pictureOf(index + 1);
    this.bonusBox.visible = multiple > 1;
    this.bonusTxt.text = `首充多送${(gold * (multiple - 10)) / 10}`;
    if (multiple > 1) this.multipleImg.skin = `payment/multiple_${multiple}.png`;
  }

  /** Asks the server for an order. The price in it is the server's, not the client's. */
  private buy(): void {
    const wish: RechargeVO = { pay_money: this.goods.money, vip_type: 0 };
    this.dispatchEvent(ModuleCommand.PAY_SHOP_BUY, wish);
  }
}

/** The content server may have newer pictures than the client's own. */
function pictureOf(place: number): string {
  const newer = `${UrlConfig.PAYMENT_URL}pic_${place}.png`;
  return UrlConfig.checkResExist(newer) ? newer : `payment/pic_${place}.png`;
}
