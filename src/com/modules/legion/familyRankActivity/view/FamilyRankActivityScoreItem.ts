/*
 * Shows one item of the score dialog with its name and the points it brings.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { FamilyRankActivityScoreItemUI } from '#res/familyRankActivity/FamilyRankActivityScoreItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** An item that brings score in the race of the legions. */
export class FamilyRankActivityScoreItem extends FamilyRankActivityScoreItemUI {
  UpdateItem({ data: { item_id, score } }: UIListItemData<ConfigManager.cfg_family_buildup_act_shop>): void {
    // The shop row holds only the id, so picture and name both come from this one goods object.
    const vo = GoodsVO.GetVoByTypeId(item_id);
    this.goods.SetData(vo);
    this.goods.setGoodsName(vo.name);
    this.scoreTxt.text = `积分+${score}`;
  }
}
