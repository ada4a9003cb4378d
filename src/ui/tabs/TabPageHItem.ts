import { TabPageHItemUI } from '#res/base/TabPageHItemUI';
import { TabRedPoint } from './TabRedPoint.ts';
import type { UITabData } from './UITabData.ts';

/** A tab of a bar that stands beside its pages. Its name stands upright: one character a line. */
export class TabPageHItem extends TabPageHItemUI {
  private redPoint!: TabRedPoint;

  protected override initData(): void {
    this.redPoint = new TabRedPoint(this);
  }

  UpdateItem(tab: UITabData, select: boolean): void {
    if (tab.type) this.tabBtn.skin = tab.skin;
    this.tabBtn.label = tab.name;
    this.isSelect = select;
    this.redPoint.follow(tab);
  }

  set isSelect(value: boolean) {
    this.tabBtn.selected = value;
  }
}
