/*
 * Shows the picture that the list hands it, cut off at the edges of a window.
 */
import { Rectangle } from '#engine/geom/Rectangle';
import { GameHelperPageItemUI } from '#res/gameHelper/GameHelperPageItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A framed picture. */
export class GameHelperPageItem extends GameHelperPageItemUI {
  protected override initUI(): void {
    const { width, height } = this.window;
    // Taken once from the window's size: a later resize wouldn't move the cut.
    this.window.scrollRect = new Rectangle(0, 0, width, height);
  }

  UpdateItem({ data }: UIListItemData<string>): void {
    this.img.skin = data;
  }
}
