import { CommonRewardItem } from '#modules/items/common/CommonRewardItem';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { WelfareGiftBuyTipDialogUI } from '#res/welfare/WelfareGiftBuyTipDialogUI';
import { UIList } from '#ui/lists/UIList';

const perRow = 4;
/** The height of the dialog for one and for two rows of items. */
const heights = { one: 596, two: 760 };

/** Lists the contents of a pack, and fits the dialog to them. */
export function showPackContents(dialog: WelfareGiftBuyTipDialogUI, goods: readonly GoodsVO[]): void {
  const contents = UIList.SetUIList(dialog, dialog.rewardBox, CommonRewardItem);
  contents.isBoxCenter = true;
  contents.SetSpace(10, 4);
  dialog.fitHeight(goods.length > perRow ? heights.two : heights.one);
  contents.array = goods;
}
