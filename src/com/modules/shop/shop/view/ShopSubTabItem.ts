import { ShopSubTabItemUI } from '#res/shop/ShopSubTabItemUI';
import { emphasize } from '#ui/controls/emphasize';
import { TabRedPoint } from '#ui/tabs/TabRedPoint';
import type { UITabData } from '#ui/tabs/UITabData';

/** The tab of a shop, where several of them stand together. */
export class ShopSubTabItem extends ShopSubTabItemUI {
  private redPoint!: TabRedPoint;

  protected override initData(): void {
    this.redPoint = new TabRedPoint(this);
  }

  UpdateItem(tab: UITabData, select: boolean): void {
    this.btn.label = tab.name;
    // Guides find the tab by this name.
    this.btn.name = `btn${tab.childId}`;
    this.isSelect = select;
    this.redPoint.follow(tab);
  }

  set isSelect(value: boolean) {
    emphasize(this.btn, value);
  }
}
