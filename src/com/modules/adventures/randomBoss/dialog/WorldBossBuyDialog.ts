/*
 * Shows one item, its effect and how many the player owns. Neither button sends a request itself:
 * both open tips about the item.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { WorldBossShopBuyDialogUI } from '#res/randomBoss/WorldBossShopBuyDialogUI';
import { TipsUtil } from '#ui/tips/TipsUtil';

const { WORLD_BOSS_BUY } = ItemConst;

/** The item that gives an attack more. */
export class WorldBossBuyDialog extends WorldBossShopBuyDialogUI {
  protected override initUI(): void {
    const item = GoodsVO.GetVoByTypeId(WORLD_BOSS_BUY);
    this.goodItem.SetGoodsVoData(item);
    this.txtName.text = item.name;
    this.txtHasNum.text = `讨伐次数+${item.prop_value}`;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.useBtn, () => {
      // The first stack in the bag is enough for the tips. With an empty bag, or no list at all,
      // the item's type id is used instead.
      const owned = GoodsManager.instance.GetGoodsByTypeId(WORLD_BOSS_BUY)?.[0];
      if (owned) TipsUtil.ShowGoodsVoToTips(owned, true);
      else TipsUtil.ShowPathTypeIdToTips(WORLD_BOSS_BUY, true);
    });
    this.addOnClick(this, this.btnBuy, () => TipsUtil.ShowPathTypeIdToTips(WORLD_BOSS_BUY));
  }

  protected override Refresh(): void {
    this.ownTxt.text = `已拥有：${GoodsManager.instance.GetGoodsNumByTypeId(WORLD_BOSS_BUY)}`;
  }
}
