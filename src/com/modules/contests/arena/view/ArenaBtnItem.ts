import { ArenaBtnItemUI } from '#res/arena/ArenaBtnItemUI';
import { TabRedPoint } from '#ui/tabs/TabRedPoint';
import type { UITabData } from '#ui/tabs/UITabData';

/** One of the buttons at the head of the arena. */
export class ArenaBtnItem extends ArenaBtnItemUI {
  private redPoint!: TabRedPoint;

  protected override initData(): void {
    this.redPoint = new TabRedPoint(this);
  }

  UpdateItem(tab: UITabData): void {
    this.icon.skin = tab.skin;
    this.redPoint.follow(tab);
  }
}
