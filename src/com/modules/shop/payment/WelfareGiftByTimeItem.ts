import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { WelfareGiftByTimeItemUI } from '#res/teHuiShop/WelfareGiftByTimeItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { buyPack } from './buyPack.ts';
import type { PaymentItemVO } from './PaymentItemVO.ts';
import { PaymentVO } from './PaymentVO.ts';
import { packLook } from './packLook.ts';
import { limitText, showDiscount, showPackPrice } from './packPrice.ts';

/** Packs of these currencies have the amount in their names already. */
const currencies: readonly number[] = [ItemConst.COST_GOLD, ItemConst.COST_SILVER, ItemConst.COST_EXP];

/** A pack that can be bought again each day or week. A tap on its picture shows its contents. */
export class WelfareGiftByTimeItem extends WelfareGiftByTimeItemUI {
  private pack!: PaymentItemVO;

  protected override addClick(): void {
    this.addOnClick(this, this.btnBuy, () => buyPack(this.pack));
    this.addOnClick(this, this.iconImg, () => {
      this.dispatchEvent(ModuleCommand.OPEN_WELFARE_GIFT_BUY_TIP_DIALOG, { shop_id: this.pack.key, item: this.pack });
    });
  }

  UpdateItem({ data: pack }: UIListItemData<PaymentItemVO>): void {
    this.pack = pack;
    this.showNames();
    showPackPrice(this.btnBuy, pack);
    this.markButton(this.btnBuy, pack.isFree);
    // The packs of the week have a limit for each day, those of the month one for each week.
    this.limitTxt.innerHTML = limitText(pack.key === PaymentVO.KEY_WELFARE_WEEK ? '每日限购' : '每周限购', pack);
    showDiscount(this, pack);
  }

  private showNames(): void {
    const { name, picture } = packLook(this.pack);
    this.nameTxt.text = name;
    this.iconImg.skin = picture;
    const [first, ...others] = GoodsVO.GetPItemToVos(this.pack.item_list);
    const isCounted = first && others.length === 0 && !currencies.includes(first.typeId);
    this.amountTxt.text = isCounted ? `×${first.showUINum}` : '';
  }
}
