/*
 * Turns items of one type into those of another. Opening looks up the recipe by the item's typeId
 * and fills in both items, the cost and the possible count; the button then sends the chosen count
 * and closes.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { send } from '#core/net/send';
import { ZhenTuComposeDialogUI } from '#res/zhentu/ZhenTuComposeDialogUI';
import { GoodsManager } from '../../bag/GoodsManager.ts';
import type { GoodsVO } from '../../goods/GoodsVO.ts';
import { m_item_compose_tos } from '../../goods/goodsMessages.ts';

declare module '#core/EventData' {
  interface EventData {
    OPEN_ZHEN_TU_COMPOSE_DIALOG: GoodsVO;
  }
}

/** Makes better items of the charts out of simple ones. */
export class ZhenTuComposeDialog extends ZhenTuComposeDialogUI {
  private source!: GoodsVO;

  protected override addClick(): void {
    this.addOnClick(this, this.goBtn, () => {
      // The request names the item by its oid, whereas recipe and owned number go by typeId.
      send(new m_item_compose_tos({ compose_type: 1, compose_cnt: this.countBox.count, goods_ids: [this.source.oid] }));
      this.close();
    });
  }

  override onOpen(source: GoodsVO): void {
    const recipe = ConfigManager.cfg_item_composeCache.get(source.typeId);
    this.source = source;
    if (!recipe) return;
    const owned = GoodsManager.instance.GetGoodsNumByTypeId(source.typeId);
    this.oldItem.SetItemData(source.typeId);
    this.newItem.SetItemData(recipe.target_item_id);
    this.costTxt.innerHTML = `${owned}/${recipe.need_num}`;
    // Counts whole batches only: 7 owned at 3 each give 2, and 2 owned give 0.
    this.countBox.setRange(Math.floor(owned / recipe.need_num));
  }
}
