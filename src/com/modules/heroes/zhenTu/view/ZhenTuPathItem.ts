/*
 * Draws one row of the list in ZhenTuPathDialog: the entry's name with its state, or with a count
 * of the items at hand. A closed or finished entry has a word for its state, and the count stands
 * in for the others.
 */
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { ZhenTuPathItemUI } from '#res/zhentu/ZhenTuPathItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { costsOf } from '../chartCosts.ts';
import { type ChartPath, PathState } from '../chartPaths.ts';

/** An entry that takes the item, and how many of its items are there. */
export class ZhenTuPathItem extends ZhenTuPathItemUI {
  UpdateItem({ data: { row, state } }: UIListItemData<ChartPath>): void {
    const costs = costsOf(row);
    // Counts kinds and not amounts: if an entry takes 3 of one item and 2 of another, a single
    // piece of the first gives 1/2.
    const owned = costs.filter(({ typeId }) => GoodsManager.instance.GetGoodsNumByTypeId(typeId) > 0).length;
    const texts: Readonly<Record<number, string>> = { [PathState.Closed]: '未解锁', [PathState.Finished]: '已激活' };
    this.icon.skin = UrlConfig.getResUIUrl('zhenTu', `icon_type_${row.icon_type}.png`);
    this.titleNameTxt.text = `${row.name}（${texts[state] ?? `${owned}/${costs.length}`}）`;
    this.titleNameTxt.color = state === PathState.Finished ? ColorUtil.FONT_GREEN : ColorUtil.FONT_TITLE_SMALL;
  }

  /**
   * Changes just the background, so choosing a row needs no new UpdateItem.
   */
  set isSelect(value: boolean) {
    this.bg.skin = `${UrlConfig.COMMON_PATH}${value ? 'item_bg_color_6' : 'content_bg2'}.png`;
  }
}
