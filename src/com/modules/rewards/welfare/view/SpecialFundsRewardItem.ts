/*
 * Fills a cell with the first reward parsed from a fund day's row, and captions it with the day's
 * number.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SpecialFundsGoodsItemUI } from '#res/specialFunds/SpecialFundsGoodsItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** The reward of a month fund's day, as shown before the purchase. */
export class SpecialFundsRewardItem extends SpecialFundsGoodsItemUI {
  UpdateItem({ data: day }: UIListItemData<ConfigManager.cfg_month_fund>): void {
    const [reward] = GoodsVO.parseRewards(day);
    // A row may yield no reward; hiding the item keeps a refilled cell from showing the previous
    // day's.
    this.item.visible = reward !== undefined;
    if (reward) this.item.SetData(reward);
    this.nameTxt.text = `累计${day.day}天`;
    this.fetchedImg.visible = false;
  }
}
