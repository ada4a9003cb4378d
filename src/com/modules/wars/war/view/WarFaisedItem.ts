/*
 * Shows a level's box picture and its remaining number: -1 reads as unlimited in green, 0 is red,
 * and 3 is green.
 */
import type { p_kv } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { WarFaisedItemUI } from '#res/war/WarFaisedItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** Boxes of one level, and how many are left; below 0 they don't run out. */
export class WarFaisedItem extends WarFaisedItemUI {
  UpdateItem({ data: { key, val } }: UIListItemData<p_kv>, isSelected: boolean): void {
    this.icon.skin = `${UrlConfig.WAR_RES_URL}box_lv_${key}.png`;
    this.nameTxt.text = val < 0 ? '无限' : String(val);
    this.nameTxt.color = val === 0 ? ColorUtil.FONT_RED : ColorUtil.FONT_GREEN;
    this.isSelect = isSelected;
  }

  /**
   * Can also be set on its own, to move the mark without filling the row again.
   */
  set isSelect(value: boolean) {
    this.selectIcon.visible = value;
  }
}
