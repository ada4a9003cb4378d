/*
 * Shows an affairs level as two pictures, both picked by the level's number, and a mark when it is
 * selected.
 */
import { WarPositionTitleItemUI } from '#res/war/WarPositionTitleItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** An affairs level to look at. */
export class WarPositionTitleItem extends WarPositionTitleItemUI {
  UpdateItem({ data: level }: UIListItemData<number>, isSelected: boolean): void {
    this.bgImg.skin = `war/img_name_bg_${level}.png`;
    this.nameImg.skin = `war/img_name_${level}.png`;
    this.isSelect = isSelected;
  }

  /**
   * Lets the mark change without loading the pictures again.
   */
  set isSelect(value: boolean) {
    this.selectImg.visible = value;
  }
}
