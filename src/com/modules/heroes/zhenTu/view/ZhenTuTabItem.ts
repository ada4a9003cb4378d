/*
 * Draws one chapter as a tab of ZhenTuView, with pictures picked by its number. The data center
 * says whether the chapter is open, and that single answer switches between the progress box and
 * the lock box. For a closed chapter needsOf writes the conditions, coloured by whether they are
 * met.
 */
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { ZhenTuTabItemUI } from '#res/zhentu/ZhenTuTabItemUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { TabRedPoint } from '#ui/tabs/TabRedPoint';
import type { UITabData } from '#ui/tabs/UITabData';
import { ZhenTuDataCenter } from '../ZhenTuDataCenter.ts';
import type { ZhenTuVo } from '../ZhenTuVo.ts';

/** The scroll of a chapter. */
export class ZhenTuTabItem extends ZhenTuTabItemUI {
  private progress!: UIProgressBar;
  private redPoint!: TabRedPoint;

  protected override initData(): void {
    this.redPoint = new TabRedPoint(this, 280, 10);
  }

  protected override initUI(): void {
    this.progress = UIProgressBar.SetUIProgressBar(this, this.expBar, '阵图值 {0}/{1}');
  }

  UpdateItem(tab: UITabData<ZhenTuVo>): void {
    const chart = tab.data;
    // Asked without the second argument that ZhenTuView passes when a tab is chosen; here the
    // answer is needed just for drawing.
    const isOpen = ZhenTuDataCenter.instance.isOpenChapter(chart.chapter);
    this.bg.skin = UrlConfig.getResUIUrl('zhenTu', `chapter_${chart.chapter}.png`);
    this.titleImg.skin = UrlConfig.getResUIUrl('zhenTu', `chapter_${chart.chapter}_title.png`);
    this.bg.gray = !isOpen;
    this.indexTxt.text = `第${chart.chapter}章`;
    this.lightImg.skin = UrlConfig.getResUIUrl('zhenTu', `chapter_${chart.chapter}_light.png`);
    this.lightImg.visible = isOpen;
    this.SetLight('zhentu', this.bg, isOpen);
    this.openBox.visible = isOpen;
    this.lockBox.visible = !isOpen;
    this.progress.SetValue(chart.ownValue, chart.sumValue);
    // Emptied for an open chapter, as the item may have shown a closed one before.
    this.lockHtml.innerHTML = isOpen ? '' : needsOf(chart).join('<br/>');
    // The tab carries the redId that ZhenTuView gave it for this chapter.
    this.redPoint.follow(tab);
  }
}

/** What opens the chapter, and which of that is reached. */
function needsOf({ cfg, isLevelReached }: ZhenTuVo): string[] {
  // A chapter without a config counts as needing level 0 and value 0.
  const { level = 0, cost_zhentu: value = 0 } = cfg ?? {};
  // Measured against the sum over the charts, not against this chapter's own value.
  const isValueReached = ZhenTuDataCenter.instance.sumZhenTuValue >= value;
  const write = (text: string, isMet: boolean) =>
    ColorUtil.GetColorHtml(text, isMet ? ColorUtil.TOTAL_GREEN : ColorUtil.FONT_RED_ITEM);
  // The level has a line in any case, the value just when it is above 0. With level 30 not
  // reached, and 600 of a needed 500, the first line is red and the second green.
  return [
    write(isLevelReached ? `主公等级已达到${level}级` : `主公等级达到${level}级开启`, isLevelReached),
    ...(value > 0
      ? [write(isValueReached ? `总阵图值已达到${value}` : `总阵图值达到${value}开启`, isValueReached)]
      : []),
  ];
}
