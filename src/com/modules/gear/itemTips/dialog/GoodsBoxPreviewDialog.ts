import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCells } from '#core/config/cells';
import { CommonRewardItem } from '#modules/items/common/CommonRewardItem';
import type { GoodsTipParam } from '#modules/items/goods/GoodsTipsBtnVo';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GoodsBoxPreviewDialogUI } from '#res/bag/GoodsBoxPreviewDialogUI';
import { UIList } from '#ui/lists/UIList';
import { UIUtil } from '#ui/UIUtil';
import { ownedText } from '../ownedText.ts';

/** Shows what a box may give; choosing is for its owner, elsewhere. */
export class GoodsBoxPreviewDialog extends GoodsBoxPreviewDialogUI {
  override onOpen({ goods: box, zOrder = 0, isPathBtn = true }: GoodsTipParam): void {
    if (zOrder > 0) this.zOrder = zOrder;
    this.goodsItem.SetData(box);
    this.goodsItem.HideGoodsNum();
    this.goodsItem.clickEnable = false;
    UIUtil.showName(this.nameTxt, box);
    this.countTxt.text = ownedText(box.item);

    const rewards = UIList.SetUIList(this, this.rewardBox, CommonRewardItem);
    rewards.SetSpace(22, 4);
    // Whoever looks for an item here isn't led on to the ways to its contents.
    rewards.parameter = { isPathBtn };
    const row = ConfigManager.cfg_select_boxCache.get(box.typeId);
    // What follows the count isn't a corner mark here but the day from which a reward can be chosen.
    const stacks = (row ? goodsCells(row) : []).map(({ typeId, num }) => ({ type_id: typeId, num }));
    rewards.array = GoodsVO.GetPItemToVos(stacks);
  }
}
