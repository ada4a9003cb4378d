import { WarTabCountUI } from '#res/war/WarTabCountUI';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';

const badgeScale = 0.8;

/** A tab that can show a number. */
export class WarTabItem extends TabPageWItem {
  private badge?: WarTabCountUI;

  setCount(count: number): void {
    this.badge ??= this.addChild(new WarTabCountUI());
    // In the very corner: the names of tabs take nearly all of their width, and beyond it the row of tabs is cut off.
    this.badge.scale(badgeScale);
    this.badge.pos(this.width - this.badge.width * badgeScale, 0);
    this.badge.visible = count > 0;
    this.badge.countTxt.text = String(count);
  }
}
