import { ImageTabItemUI } from '#res/common/ImageTabItemUI';
import type { UITabData } from '#ui/UITabData';
import { TabRedPoint } from './TabRedPoint.ts';

/** A tab that is a picture; the chosen one is larger and lies in a light. */
export class ImageTabItem extends ImageTabItemUI {
  private redPoint!: TabRedPoint;

  protected override initData(): void {
    this.redPoint = new TabRedPoint(this, 92, 8);
  }

  UpdateItem(tab: UITabData, select: boolean): void {
    this.imgTab.skin = tab.skin;
    this.isSelect = select;
    this.redPoint.follow(tab);
  }

  set isSelect(value: boolean) {
    this.imgTab.scale(value ? 1.2 : 1);
    this.imgSelect.visible = value;
  }
}
