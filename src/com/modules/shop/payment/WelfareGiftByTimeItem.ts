import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { WelfareGiftByTimeItemUI } from '#res/teHuiShop/WelfareGiftByTimeItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import { PaymentDataCenter } from './PaymentDataCenter.ts';
import type { PaymentItemVO } from './PaymentItemVO.ts';
import { PaymentVO } from './PaymentVO.ts';
import { showPackPrice } from './packPrice.ts';

/** Packs of these are called by the amount. */
const currencies: readonly number[] = [ItemConst.COST_GOLD, ItemConst.COST_SILVER, ItemConst.COST_EXP];

/** A pack that comes back. A tap on its picture tells what it holds. */
export class WelfareGiftByTimeItem extends WelfareGiftByTimeItemUI {
  private pack!: PaymentItemVO;

  protected override addClick(): void {
    this.addOnClick(this, this.btnBuy, () => {
      PaymentDataCenter.instance.m_payment_buy_tos(this.pack.key, this.pack.item_id);
    });
    this.addOnClick(this, this.iconImg, () => {
      this.dispatchEvent(ModuleCommand.OPEN_WELFARE_GIFT_BUY_TIP_DIALOG, { shop_id: this.pack.key, item: this.pack });
    });
  }

  UpdateItem({ data: pack }: UIListItemData<PaymentItemVO>): void {
    this.pack = pack;
    this.showNames();
    const { price, isOnSale, discount_value } = pack;
    showPackPrice(this.btnBuy, pack);
    this.markButton(this.btnBuy, isOnSale && price === 0);
    this.limitTxt.innerHTML = limitOf(pack);
    this.discountTxt.text = discount_value > 0 ? `${discount_value}%` : '';
  }

  /** Packs without a row are called and look like the first thing in them. */
  private showNames(): void {
    const row = ConfigManager.cfg_fuli_cycle_giftCache.get(this.pack.item_id);
    const [first, ...others] = GoodsVO.GetPItemToVos(this.pack.item_list);
    this.nameTxt.text = row
      ? StringUtil.Format(row.item_name, GoodsVO.GetGoodsByString(row.reward_1).showUINum)
      : (first?.name ?? '');
    this.iconImg.skin = row ? `res/ui/paymentShop/${row.iocn}.png` : (first?.skin ?? '');
    const isCounted = first && others.length === 0 && !currencies.includes(first.typeId);
    this.amountTxt.text = isCounted ? `×${first.showUINum}` : '';
  }
}

/** The packs of the week have a limit for each day, those of the month one for each week. */
function limitOf({ key, buy_num, max_buy_num, can_buy_num }: PaymentItemVO): string {
  if (max_buy_num <= 0) return '';
  const caption = key === PaymentVO.KEY_WELFARE_WEEK ? '每日限购' : '每周限购';
  const color = can_buy_num > 0 ? ColorUtil.FONT_GREEN : ColorUtil.FONT_RED;
  return `${caption}：${ColorUtil.GetColorHtml(`${buy_num}/${max_buy_num}`, color)}`;
}
