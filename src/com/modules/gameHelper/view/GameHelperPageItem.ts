/*
 * Shows the picture whose skin arrives as the list item's data, replacing the former one.
 */
import { GameHelperPageItemUI } from '#res/gameHelper/GameHelperPageItemUI';
import type { UIListItemData } from '#ui/UIListItemData';

/** A framed picture. */
export class GameHelperPageItem extends GameHelperPageItemUI {
  UpdateItem({ data }: UIListItemData<string>): void {
    this.img.skin = data;
  }
}
