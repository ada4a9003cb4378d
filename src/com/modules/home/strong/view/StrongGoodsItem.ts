/*
 * Fills a topic's row with name, text and item, and marks the chosen one.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { textColor } from '#core/util/palette';
import { StrongGoodsItemUI } from '#res/strong/StrongGoodsItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A topic of growing. */
export class StrongGoodsItem extends StrongGoodsItemUI {
  UpdateItem({ data: { name, desc, pic } }: UIListItemData<ConfigManager.cfg_strong>, isSelect: boolean): void {
    this.nameTxt.text = name;
    this.descTxt.text = desc;
    this.item.SetItemData(pic);
    this.isSelect = isSelect;
  }

  /**
   * Both cases set ground and colours, so a row that is filled again keeps nothing of its earlier
   * state.
   */
  set isSelect(value: boolean) {
    this.groundImg.skin = value ? 'common/content_bg2.png' : 'common/content_bg.png';
    this.nameTxt.color = this.descTxt.color = value ? textColor.tabOn : textColor.tabOff;
  }
}
