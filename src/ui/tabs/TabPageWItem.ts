import { TabPageWItemUI } from '#res/base/TabPageWItemUI';
import { TabRedPoint } from './TabRedPoint.ts';
import type { UITabData } from './UITabData.ts';

const labelSize = 24;
const chosenLabelSize = 26;
const leastLabelSize = 20;

/** Latin letters and digits are half as wide as Chinese characters. */
const lengthOf = (name: string) =>
  [...name.replaceAll(' ', '')].reduce((sum, letter) => sum + (letter < '\u0100' ? 0.5 : 1), 0);

/** A fifth of the tab stays free. */
const sizeThatFits = (name: string, width: number) =>
  Math.max(leastLabelSize, Math.floor((width * 0.8) / Math.max(1, lengthOf(name))));

/** A tab with words, in the look of its bar or with a picture of its own. */
export class TabPageWItem extends TabPageWItemUI {
  private redPoint!: TabRedPoint;

  protected override initData(): void {
    this.redPoint = new TabRedPoint(this);
  }

  UpdateItem(tab: UITabData, select: boolean): void {
    if (tab.width > 0 && tab.height > 0) {
      this.size(tab.width, tab.height);
      this.tabBtn.size(tab.width, tab.height);
    }
    if (tab.type) this.tabBtn.skin = tab.skin;
    this.tabBtn.label = tab.name;
    if (tab.parameter?.labelColors) this.tabBtn.labelColors = tab.parameter.labelColors;
    this.isSelect = select;
    this.redPoint.follow(tab);
  }

  set isSelect(value: boolean) {
    this.tabBtn.selected = value;
    const wanted = value ? chosenLabelSize : labelSize;
    this.tabBtn.labelSize = Math.min(wanted, sizeThatFits(this.tabBtn.label, this.width));
  }
}
