import { WarTabCountUI } from '#res/war/WarTabCountUI';
import { TabPageWItem } from '#widgets/TabPageWItem';

/** A tab that can show a number. */
export class WarTabItem extends TabPageWItem {
  private badge?: WarTabCountUI;

  setCount(count: number): void {
    this.badge ??= this.addChild(new WarTabCountUI());
    this.badge.pos(this.width - this.badge.width - 2, 0);
    this.badge.visible = count > 0;
    this.badge.countTxt.text = String(count);
  }
}
