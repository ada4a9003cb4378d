/*
 * Shows a group's name as a tab whose background and text colour follow the selection.
 */
import { textColor } from '#core/util/palette';
import { CmdTabItemUI } from '#res/cmd/CmdTabItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A group of commands. */
export class CmdTabItem extends CmdTabItemUI {
  UpdateItem({ data }: UIListItemData<string>, isSelect: boolean): void {
    this.txtName.text = data;
    // Goes through the setter below, which repaints both background and name.
    this.isSelect = isSelect;
  }

  set isSelect(value: boolean) {
    this.imgBg.skin = value ? 'common/content_bg2.png' : 'common/content_bg.png';
    this.txtName.color = value ? textColor.tabOn : textColor.tabOff;
  }
}
