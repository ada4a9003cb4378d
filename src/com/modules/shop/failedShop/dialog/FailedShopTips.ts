import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { FailedShopTipsUI } from '#res/failedShop/FailedShopTipsUI';
import { UIList } from '#ui/lists/UIList';
import { countDownTo } from '../departure.ts';
import { FailedShopDataCenter } from '../FailedShopDataCenter.ts';
import type { m_failed_shop_info_toc } from '../failedShopMessages.ts';

/** Up to so many goods stand in a square, more of them in long lines. */
const fewGoods = 4;

/** Tells the player once of a shop that has opened after a defeat. */
export class FailedShopTips extends FailedShopTipsUI {
  private shopId!: number;
  private preview!: UIList<GoodsItem>;

  protected override initUI(): void {
    this.preview = UIList.SetUIList(this, this.previewBox, GoodsItem);
    this.preview.SetSpace(16, 16);
    this.preview.isBoxCenter = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGo, () => {
      this.dispatchEvent(ModuleCommand.OPEN_FAILED_SHOP_DIALOG, this.shopId);
      this.close();
    });
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_FAILED_SHOP_INFO, this, this.onInfo);
  }

  override onOpen(shopId: number): void {
    this.shopId = shopId;
    FailedShopDataCenter.instance.removeNewShopList(shopId);
    FailedShopDataCenter.instance.m_failed_shop_info_tos(shopId);
  }

  private onInfo({ shop_id, end_time, item_list }: m_failed_shop_info_toc): void {
    if (shop_id !== this.shopId) return;
    const goods = GoodsVO.GetPItemToVos(item_list.map(({ gains }) => gains));
    this.preview.SetRepeat(goods.length > fewGoods ? 4 : 2, 2);
    // The goods are listed twice, so that they begin again for players who scroll on.
    this.preview.array = [...goods, ...goods];
    countDownTo(end_time, this);
  }
}
