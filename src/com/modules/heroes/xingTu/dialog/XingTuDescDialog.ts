/*
 * Lists the attributes that lit points add up to, under one tab for the current chart and one for
 * all charts. Each tab carries a chapter number as its data; `Refresh` reads it from the chosen
 * tab and asks `XingTuDataCenter` for the sums. With nothing to list, a text gives the reason in
 * place of the score.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { CommonAttrBaseItem } from '#modules/items/common/CommonAttrBaseItem';
import { XingTuDescDialogUI } from '#res/xingTu/XingTuDescDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { type Chart, XingTuDataCenter } from '../XingTuDataCenter.ts';

/**
 * The data center filters by chapter only above 0, so 0 yields the points of all charts.
 */
const ofAll = 0;

/** What the lit points give: those of one chart, or all of them. */
export class XingTuDescDialog extends XingTuDescDialogUI {
  private attributes!: UIList<CommonAttrBaseItem>;
  private tabs!: UITab<TabPageWItem>;

  protected override initUI(): void {
    this.attributes = UIList.SetUIList(this, this.descBox, CommonAttrBaseItem);
    this.attributes.SetSpace(60, 20);
    // `Refresh` is also what the tabs call on a choice, so it relies on a tab being selected.
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, null, this.Refresh);
    this.tabs.SetTabSize(170, 60);
    this.tabs.SetSpace(10);
  }

  override onOpen({ cfg }: { readonly cfg: Chart }): void {
    this.tabs.array = [UITab.GetItemData(1, '当前星图', cfg.chapter), UITab.GetItemData(2, '全部星图', ofAll)];
  }

  protected override Refresh(): void {
    const chapter: number = this.tabs.selectData.data;
    const stars = XingTuDataCenter.instance;
    const attributes = stars.getXingTuChapterAttrList(chapter);
    // This is the total of all charts, on both tabs, because charts open by the total and not by
    // their own score.
    const score = ColorUtil.GetColorHtml(stars.getXingTuScoreByChapter(), ColorUtil.FONT_GREEN);
    const isClosed = chapter !== ofAll && !stars.isXingTuChapterAct(chapter);
    const needed = ConfigManager.cfg_xingtuCache.get(chapter)?.cost_xingtu ?? 0;
    // With a total of 30, a chart that needs 50 shows 30/50 here. An open chart, or the tab for
    // all, just says that nothing is lit yet.
    const emptyText = isClosed ? `总星图值需达到${score}/${needed}后解锁` : '尚未激活任何属性';
    this.attributes.array = attributes;
    this.emptyTxt.innerHTML = attributes.length === 0 ? emptyText : '';
    this.htmlScore.innerHTML = attributes.length > 0 ? `总星图值：${score}` : '';
  }
}
