/*
 * Shows the name of a tab, and switches its background and the colour of the name when it is
 * chosen or left.
 */
import { ColorUtil } from '#core/util/ColorUtil';
import { GameHelperHelperTabItemUI } from '#res/gameHelper/GameHelperHelperTabItemUI';
import type { UITabData } from '#ui/tabs/UITabData';

/** The tab of a group of articles. */
export class GameHelperHelperTabItem extends GameHelperHelperTabItemUI {
  set isSelect(isSelected: boolean) {
    this.imgBg.skin = isSelected ? 'gameHelper/img_tab_select.png' : 'gameHelper/img_tab_un_select.png';
    this.lbName.color = isSelected ? ColorUtil.FONT_NORAML : ColorUtil.FONT_WHITE;
  }

  UpdateItem({ name }: UITabData, isSelected: boolean): void {
    this.lbName.text = name;
    // Set on each update, so a reused tab doesn't keep the look of its last data.
    this.isSelect = isSelected;
  }
}
