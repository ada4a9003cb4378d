/*
 * Shows one hammer pack in a list cell and sends the purchase when its button is tapped. The
 * server's record gives the price, the counts and the item shown, while the config row found by
 * `item_id` gives the name, the description and the full contents.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_payment_shop_item } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { Handler } from '#engine/core/Handler';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { IceCaveHammerGiftItemUI } from '#res/iceCaveTreasure/IceCaveHammerGiftItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { IceCaveTreasureDataCenter } from '../IceCaveTreasureDataCenter.ts';

/** A pack with hammers. */
export class IceCaveHammerGiftItem extends IceCaveHammerGiftItemUI {
  /**
   * Set by `UpdateItem` and read only at the tap, so the button buys the pack that the cell shows
   * at that moment.
   */
  private id!: number;

  protected override addClick(): void {
    this.addOnClick(this, this.btnBuy, () => {
      IceCaveTreasureDataCenter.instance.m_ice_cave_treasure_gift_buy_tos(this.id);
    });
  }

  UpdateItem({ data: pack }: UIListItemData<p_payment_shop_item>): void {
    const { item_id, item_list, price, buy_num, max_buy_num } = pack;
    // There may be no row for a pack: name and description are then empty, and the contents are
    // parsed from an empty object.
    const row = ConfigManager.cfg_ice_cave_treasure_giftCache.get(item_id);
    const [first] = GoodsVO.GetPItemToVos(item_list);
    const contents = GoodsVO.parseRewards(row ?? {});
    const isSoldOut = buy_num >= max_buy_num;
    this.id = item_id;
    this.txtItemName.text = row?.item_name ?? '';
    this.txtDesc.text = row?.desc ?? '';
    if (first) this.goodItem.SetData(first);
    if (row?.iocn) this.goodItem.SetIcon(UrlConfig.getGoodsIcon({ icon: row.iocn }));
    // The cell has room for one thing; a tap shows all that the pack holds.
    const showAll = () => this.dispatchEvent(ModuleCommand.OPEN_PREVIEW_REWARD_DIALOG, [contents]);
    // Assigned in both cases, so a cell filled anew with a single-item pack loses the handler of
    // the pack before.
    this.goodItem.OnClickCallback = contents.length > 1 ? new Handler(this, showAll) : undefined;
    this.txtLimitDesc.text = `限购：${buy_num}/${max_buy_num}`;
    this.btnBuy.label = isSoldOut ? '已售罄' : `${StringUtil.numberToString(price, 2)}元`;
    this.btnBuy.gray = isSoldOut;
  }
}
