import { ConfigManager } from '#core/config/ConfigManager';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { GrowDailyMissionPanelUI } from '#res/growDailyMission/GrowDailyMissionPanelUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { isTold } from '#ui/dialogs/questions';
import { UIList } from '#ui/lists/UIList';
import { GrowDailyMissionDataCenter } from '../GrowDailyMissionDataCenter.ts';
import { GrowDailyMissionItem } from '../view/GrowDailyMissionItem.ts';
import { GrowDailyMissionTab } from '../view/GrowDailyMissionTab.ts';

export interface CopyParam {
  /** The kind to show. */
  child_id?: number;
}

/** The day's copies: a tab for each kind, and its levels below. */
export class GrowDailyMissionDialog extends GrowDailyMissionPanelUI {
  private levels!: UIList<GrowDailyMissionItem>;
  private tabs!: GrowDailyMissionTab;
  /** 0 while no tab is chosen. */
  private kind = 0;
  /** The index of the level to which the list was scrolled last; null before that. */
  private recommended: number | null = null;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg16.jpg`;
  }

  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.htmlNumTip, 22, '#E0EDFB', 8, 'center');
    this.levels = UIList.SetUIList(this, this.listBox, GrowDailyMissionItem);
    this.levels.SetSpace(0, 10);
    this.tabs = this.tabPanel.addChild(new GrowDailyMissionTab());
    this.tabs.centerX = 0;
    this.tabs.y = 5;
    this.tabs.onChosen = (index) => this.showKind(index);
  }

  override onOpen({ child_id }: CopyParam): void {
    const { instance: copies } = GrowDailyMissionDataCenter;
    this.callLater(() => this.tabs.choose(copies.tabTypeList.indexOf(kindOfToday(child_id))));
    copies.m_daily_copy_process_tos();
  }

  get pageParam(): CopyParam {
    return { child_id: this.kind };
  }

  protected override leadBack(): void {
    this.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_LILIAN);
  }

  private showKind(index: number): void {
    const { instance: copies } = GrowDailyMissionDataCenter;
    GrowDailyMissionDataCenter.tarTabIndex = index;
    const kind = copies.tabTypeList[index];
    if (kind === this.kind) return;
    this.kind = kind;
    this.recommended = null;
    this.Refresh();
  }

  protected override Refresh(): void {
    const { instance: copies } = GrowDailyMissionDataCenter;
    if (!this.kind || !(copies.isKnown || isTold(this))) return;
    const levels = copies.getDailyCopyListByType(this.kind);
    const recommended = copies.findRecommonIndex(levels);
    this.levels.array = levels;
    // The list scrolls only when another level is next, not after each sweep.
    if (recommended !== this.recommended) this.levels.ScrollTo(Math.max(0, recommended));
    this.recommended = recommended;
    this.showEntries();
  }

  private showEntries(): void {
    const { instance: copies } = GrowDailyMissionDataCenter;
    const free = copies.freeTimesLeft(this.kind);
    const [text, count] =
      free > 0 ? ['今日剩余免费次数：', free] : ['今日可购买次数：', copies.buyTimesLeft(this.kind)];
    this.htmlNumTip.innerHTML = text + ColorUtil.GetColorHtml(count, ColorUtil.FONT_RED_ITEM);
    // The server decides what costs an entry, so the text comes from the table.
    this.ruleTxt.text = ConfigManager.getSysOpenLvConfig(PanelEventConstants.DAILY_COPY, this.kind)?.preview_desc ?? '';
  }
}

/** The wanted kind, or the first one if that isn't open on this day of the week. */
function kindOfToday(wanted: number | undefined): number {
  const { tabTypeList } = GrowDailyMissionDataCenter.instance;
  const today = String(DateUtil.getWeek());
  const isToday = (kind: number) =>
    ConfigManager.cfg_daily_copy_typeCache.get(kind)?.open_week.split('|').includes(today) ?? false;
  const kind = wanted && tabTypeList.includes(wanted) ? wanted : tabTypeList[0];
  return isToday(kind) ? kind : (tabTypeList.find(isToday) ?? kind);
}
