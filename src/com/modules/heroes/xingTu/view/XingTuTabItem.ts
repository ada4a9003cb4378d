import { ModuleCommand } from '#core/constants/ModuleCommand';
import { XingTuTabItemUI } from '#res/xingTu/XingTuTabItemUI';
import { TabRedPoint } from '#ui/TabRedPoint';
import type { UITabData } from '#ui/UITabData';
import { type Chart, XingTuDataCenter } from '../XingTuDataCenter.ts';

/** A chart among the others, grey while it is closed. */
export class XingTuTabItem extends XingTuTabItemUI {
  private chart!: Chart | null;
  private redPoint!: TabRedPoint;

  protected override initData(): void {
    this.chart = null;
    this.redPoint = new TabRedPoint(this, 124, 0);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_XING_TU_VIEW, this, this.checkOpen);
    this.addEventListener(ModuleCommand.ON_XING_TU_UPGRADE, this, this.checkOpen);
  }

  UpdateItem(tab: UITabData<Chart>, select: boolean): void {
    this.chart = tab.data;
    this.titleImg.skin = `xingTu/${tab.data.title}.png`;
    this.isSelect = select;
    this.redPoint.follow(tab);
    this.checkOpen();
  }

  set isSelect(value: boolean) {
    this.imgSelect.visible = value;
  }

  private checkOpen(): void {
    const isOpen = XingTuDataCenter.instance.isXingTuChapterAct(this.chart?.chapter ?? 0);
    this.titleImg.gray = this.lockImg.visible = !isOpen;
  }
}
