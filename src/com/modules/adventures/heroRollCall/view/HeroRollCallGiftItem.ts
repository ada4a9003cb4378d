/*
 * Draws one pack in the list of the gift dialog and sends the purchase when its button is tapped.
 * UpdateItem receives the pack together with the plan's id and keeps both ids, because the click
 * handler is set up apart from the data and reads them only at the tap. What a pack has in common
 * with the task dialog's offer is left to showPack.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { p_payment_shop_item } from '#core/net/sharedRecords';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { HeroRollCallGiftItemUI } from '#res/herorollcall/HeroRollCallGiftItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroRollCallDataCenter } from '../HeroRollCallDataCenter.ts';
import { showPack } from './showPack.ts';

/** A pack of a plan. */
export class HeroRollCallGiftItem extends HeroRollCallGiftItemUI {
  goods!: UIGoodsListViewH;
  private planId!: number;
  private packId!: number;

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.rewardBox, 'left', GoodsItem, 0.82);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnBuy, () => {
      HeroRollCallDataCenter.instance.m_hero_rollcall_gift_buf_tos(this.planId, this.packId);
    });
  }

  UpdateItem({ data: pack, parameter: planId }: UIListItemData<p_payment_shop_item, number>): void {
    this.planId = planId;
    this.packId = pack.item_id;
    const row = ConfigManager.cfg_hero_rollcall_giftCache.get(pack.item_id);
    // A pack without a table row gets empty texts, so nothing remains of a pack shown here before.
    this.txtName.text = row?.item_name ?? '';
    this.htmlDesc.innerHTML = row?.desc ?? '';
    showPack(this, pack);
  }
}
