import { ConfigManager } from '#core/config/ConfigManager';
import type { p_kv } from '#core/net/sharedRecords';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { EightDaysItemUI } from '#res/activity/EightDaysItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { ActivityDataCenter } from '../ActivityDataCenter.ts';

/** One of the first eight days, with the best of its gift. */
export class EightDaysItem extends EightDaysItemUI {
  protected override initUI(): void {
    this.goodsItem.mouseEnabled = false;
  }

  UpdateItem({ data: { key, val } }: UIListItemData<p_kv>): void {
    const row = ConfigManager.cfg_eight_loginCache.get(key);
    this.txtDay.text = row ? `第${'一二三四五六七八'[row.day - 1]}天` : '';
    this.goodsItem.visible = Boolean(row?.show_goods);
    if (row?.show_goods) this.goodsItem.SetData(GoodsVO.GetGoodsByString(row.show_goods));
    this.stateIcon.visible = val === ActivityDataCenter.eight_state_2;
    // High enough to stand above the frame of the chosen day.
    this.SetRedPoint(this, val === ActivityDataCenter.eight_state_1, 96, 4);
  }

  set isSelect(value: boolean) {
    this.goodsItem.isSelect = value;
  }
}
