/*
 * Shows a chart's title, selection, red point and lock. All of it is set anew in UpdateItem, so a
 * chart that opens or closes changes its look only when its tab is updated.
 */
import { XingTuTabItemUI } from '#res/xingTu/XingTuTabItemUI';
import { TabRedPoint } from '#ui/tabs/TabRedPoint';
import type { UITabData } from '#ui/tabs/UITabData';
import { type Chart, XingTuDataCenter } from '../XingTuDataCenter.ts';

/** A chart among the others, grey while it is closed. */
export class XingTuTabItem extends XingTuTabItemUI {
  private redPoint!: TabRedPoint;

  protected override initData(): void {
    this.redPoint = new TabRedPoint(this, 124, 0);
  }

  UpdateItem(tab: UITabData<Chart>, select: boolean): void {
    this.titleImg.skin = `xingTu/${tab.data.title}.png`;
    this.isSelect = select;
    this.redPoint.follow(tab);
    // One value drives both, so the title is grey exactly while the lock shows.
    this.titleImg.gray = this.lockImg.visible = !XingTuDataCenter.instance.isXingTuChapterAct(tab.data.chapter);
  }

  set isSelect(value: boolean) {
    this.imgSelect.visible = value;
  }
}
