/*
 * Shows one pack as a row and lets the player buy it or open a dialog about it. `UpdateItem`
 * stores the pack and fills the row from it, while the click handlers set up in `addClick` work on
 * whichever pack was stored last.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { TeHuiGiftItemUI } from '#res/teHuiShop/TeHuiGiftItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { buyPack } from './buyPack.ts';
import type { PaymentItemVO } from './PaymentItemVO.ts';
import { packLook } from './packLook.ts';
import { limitText, showDiscount, showPackPrice } from './packPrice.ts';

/** A pack in a line of its own, with all its contents. */
export class TeHuiGiftItem extends TeHuiGiftItemUI {
  /**
   * Unset until the first `UpdateItem`. The handlers read it at the time of the click, so a row
   * that is given another pack needs no new handlers.
   */
  private pack!: PaymentItemVO;
  private contents!: UIGoodsListViewH;

  protected override initUI(): void {
    this.contents = UIGoodsListViewH.setListView(this, this.boxList, 'left', GoodsItem, 0.8);
    this.contents.SetSpace(10);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnBuy, () => buyPack(this.pack));
    this.addOnClick(this, this.icon, () => {
      this.dispatchEvent(ModuleCommand.OPEN_WELFARE_GIFT_BUY_TIP_DIALOG, { shop_id: this.pack.key, item: this.pack });
    });
  }

  UpdateItem({ data: pack }: UIListItemData<PaymentItemVO>): void {
    this.pack = pack;
    const { name, picture } = packLook(pack);
    this.txtName.text = name;
    this.icon.skin = picture;
    showDiscount(this, pack);
    this.contents.array = GoodsVO.GetPItemToVos(pack.item_list);
    this.txtLimitDesc.innerHTML = limitText('限购', pack);
    showPackPrice(this.btnBuy, pack);
    // True only for a pack that costs nothing and is still on sale. With price 0 and a maximum of
    // 1, the mark shows at `buy_num` 0 and goes at 1; with a maximum of 0, which means no limit,
    // it stays.
    this.markButton(this.btnBuy, pack.isFree);
  }
}
