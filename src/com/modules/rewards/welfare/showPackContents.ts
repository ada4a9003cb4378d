import { CommonRewardItem } from '#modules/items/common/CommonRewardItem';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { WelfareGiftBuyTipDialogUI } from '#res/welfare/WelfareGiftBuyTipDialogUI';
import { UIList } from '#ui/lists/UIList';

const perRow = 4;
/** Of the dialog, by the rows that it shows. */
const heights = { one: 596, two: 760 };

/** All that a pack holds. */
export function showPackContents(dialog: WelfareGiftBuyTipDialogUI, goods: readonly GoodsVO[]): void {
  const contents = UIList.SetUIList(dialog, dialog.rewardBox, CommonRewardItem);
  contents.isBoxCenter = true;
  contents.SetSpace(10, 4);
  dialog.fitHeight(goods.length > perRow ? heights.two : heights.one);
  contents.array = goods;
}
