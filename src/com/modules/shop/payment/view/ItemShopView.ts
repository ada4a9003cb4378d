import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ItemShopViewUI } from '#res/payment/ItemShopViewUI';
import { UIList } from '#ui/lists/UIList';
import { OtherShopItem, showGoods } from '../../shop/OtherShopItem.ts';
import { ShopDataCenter } from '../../shop/ShopDataCenter.ts';
import { ShopVO } from '../../shop/ShopVO.ts';
import { shopHooks } from '../../shop/shopHooks.ts';
import type { PaymentParam } from '../PaymentVO.ts';

const { GOODS_SHOP } = ShopVO;

/** The shop that sells for gold, as a page of the payment panel. */
export class ItemShopView extends ItemShopViewUI {
  private goods!: UIList<OtherShopItem>;

  protected override initUI(): void {
    shopHooks.offerSubscription(this.listBox);
    this.goods = UIList.SetUIList(this, this.listBox, OtherShopItem);
    this.goods.SetSpace(8, 8);
    this.goods.isBoxCenter = true;
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_SHOP_INFO, this, (shopId: number) => {
      if (shopId === GOODS_SHOP) this.refresh();
    });
  }

  onParameter(param: PaymentParam | null): void {
    this.goods.parameter = { get_type_id: param?.type_id ?? 0 };
  }

  override onOpen(): void {
    // The list begins anew: at its top, or at the item that the player has come for.
    this.goods.array = [];
    this.refresh();
    ShopDataCenter.instance.m_shop_info_tos(GOODS_SHOP);
  }

  private refresh(): void {
    showGoods(this.goods, ShopDataCenter.instance.getShopVoByShopID(GOODS_SHOP)?.item_list ?? []);
  }
}
