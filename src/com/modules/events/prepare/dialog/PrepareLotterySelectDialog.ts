/*
 * Turns the rare rewards into choices for the base dialog, each shown by its first item.
 */
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GoodsChoiceDialog } from '../../activity/GoodsChoiceDialog.ts';
import type { Choice } from '../prepareEvents.ts';

/** Lets the player choose the rare reward of the draws. */
export class PrepareLotterySelectDialog extends GoodsChoiceDialog {
  override onOpen({ listData, select_id, select_handler }: Choice): void {
    const rare = listData.flatMap(({ id, rewards }) => {
      const [goods] = GoodsVO.GetPItemToVos(rewards.slice(0, 1));
      // The id stays with its goods for the handler; a reward without items is dropped, as it has
      // nothing to show.
      return goods ? { id, goods } : [];
    });
    this.titleTxt.text = '选择珍稀道具';
    this.descTxt.text = '抽满次数后必得所选道具';
    this.offer(rare, select_id, select_handler);
  }
}
