/*
 * Draws the tab of one merchant, grey and with a lock until public order is high enough for him,
 * and ties the red point to his tab data.
 */
import { CityActMarkTabItemUI } from '#res/cityAct/CityActMarkTabItemUI';
import { TabRedPoint } from '#ui/tabs/TabRedPoint';
import type { UITabData } from '#ui/tabs/UITabData';
import { CityActDataCenter } from '../CityActDataCenter.ts';

/** A merchant; locked until he dares to come. */
export class CityActMarkTabItem extends CityActMarkTabItemUI {
  private redPoint!: TabRedPoint;

  protected override initData(): void {
    this.redPoint = new TabRedPoint(this);
  }

  UpdateItem(merchant: UITabData): void {
    // `index` holds the shop id that `CityActMarkView` gave the tab, not its place in the row.
    const isOpen = CityActDataCenter.instance.checkShopSecureScoreEnough(merchant.index);
    this.tabbtn.label = merchant.name;
    this.tabbtn.gray = this.lock.visible = !isOpen;
    this.redPoint.follow(merchant);
  }

  set isSelect(value: boolean) {
    this.tabbtn.selected = value;
  }
}
