/*
 * Shows one chapter of the charts: its attributes, skills, progress and a filtered list of
 * entries. Just the chapter's number is kept, and the chart getter fetches the chapter anew, so
 * that Refresh and the buttons work on current data. Refresh fills the upper parts and hands the
 * list to showEntries, which the filter also calls by itself. Opened with an entry instead of a
 * chapter, the dialog scrolls to it. A reset of the whole chapter starts here too.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { EventType } from '#engine/core/EventType';
import { BagDataCenter } from '#modules/items/bag/BagDataCenter';
import { CommonAttrBaseItem } from '#modules/items/common/CommonAttrBaseItem';
import { ZhenTuUpdateDialogUI } from '#res/zhentu/ZhenTuUpdateDialogUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { ChartEntry } from '../chartRows.ts';
import { ZhenTuSkillItem } from '../view/ZhenTuSkillItem.ts';
import { ZhenTuUpdateItem } from '../view/ZhenTuUpdateItem.ts';
import { ZhenTuDataCenter } from '../ZhenTuDataCenter.ts';
import { ChartFilter, ZhenTuVo } from '../ZhenTuVo.ts';

/** A chapter, or an entry that is to be found in it. */
export type ChartTarget = ZhenTuVo | ChartEntry;

/** Learns the entries of a chapter, and gives them stars. */
export class ZhenTuUpdateDialog extends ZhenTuUpdateDialogUI {
  private chapter = 0;
  private entries!: UIList<ZhenTuUpdateItem>;
  private skills!: UIList<ZhenTuSkillItem>;
  private attributes!: UIList<CommonAttrBaseItem>;
  private progress!: UIProgressBar;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.attributes = UIList.SetUIList(this, this.attrBox, CommonAttrBaseItem);
    this.attributes.SetSpace(0, 18);
    this.skills = UIList.SetUIList(this, this.skillBox, ZhenTuSkillItem);
    this.skills.SetSpace(12);
    this.entries = UIList.SetUIList(this, this.listBox, ZhenTuUpdateItem);
    // The key stays the same while an entry's level changes, so it can tell which place belongs to
    // which entry.
    this.entries.keepPlacesBy(({ key }) => key);
    this.entries.SetSpace(0, 8);
    this.progress = UIProgressBar.SetUIProgressBar(this, this.missionProgress, '阵图值 {0}/{1}');
    // The names are joined with commas into one string. Their order is that of filters(), so an
    // index of the combo box is also an index into that list; showEntries and bringIntoView rely
    // on this.
    this.comboList.labels = filters()
      .map(({ comobo_name }) => comobo_name)
      .join();
    this.comboList.selectedIndex = 0;
  }

  protected override addClick(): void {
    this.comboList.on(EventType.CHANGE, this, () => {
      // Called before showEntries sets the new array, so that another filter does not inherit the
      // places of the last one. The scroll comes last, when the new entries are in.
      this.entries.sortNext();
      this.showEntries();
      this.entries.ScrollTo(0);
    });
    this.addOnClick(this, this.resetBtn, this.askForReset);
    this.addOnClick(this, this.bagBtn, () =>
      SystemAccess.gotoSystemPanelById(PanelEventConstants.BAG, BagDataCenter.TAB_ZHEN_TU),
    );
    this.addOnClick(this, this.openAttrBtn, () => {
      // Summed up at the tap, so that it includes what was learnt since the opening. Without a
      // chapter the list is empty.
      const attributes = this.chart?.getSumAttr() ?? [];
      this.dispatchEvent(ModuleCommand.OPEN_ZHEN_TU_ATTR_TIPS_SINGLE_DIALOG, [attributes]);
    });
  }

  override onOpen(target: ChartTarget): void {
    this.chapter = target.chapter;
    this.Refresh();
    // Must follow Refresh, as it searches the filled list. An entry's row carries mission_id, a
    // chapter does not.
    if (!(target instanceof ZhenTuVo)) this.bringIntoView(target.mission_id);
  }

  /** The present state of the chapter. */
  private get chart(): ZhenTuVo | null {
    return ZhenTuDataCenter.instance.getSingleinfo(this.chapter);
  }

  /** Scrolls to an entry. The filter is set to all entries, as another one might hide it. */
  private bringIntoView(missionId: number): void {
    // No call of showEntries follows, so refilling the list rests on the CHANGE listener. If the
    // table had no such filter the index would be -1, which showEntries treats as all entries.
    this.comboList.selectedIndex = filters().findIndex(({ comobo_type }) => comobo_type === ChartFilter.All);
    // Searches the list's own array, since keepPlacesBy may hold the entries in another order than
    // the chapter gives.
    const place = [...this.entries.array.values()].findIndex(({ data }) => data.key === missionId);
    if (place >= 0) this.entries.ScrollTo(place);
  }

  protected override Refresh(): void {
    const { chart } = this;
    // Without the chapter's data the dialog stays as it is.
    if (!chart) return;
    this.attributes.array = chart.getBaseAttr();
    // The skill items read their chapter from this parameter, so it is set before their array.
    this.skills.parameter = chart;
    this.skills.array = chart.skillList;
    this.progress.SetValue(chart.ownValue, chart.sumValue);
    this.resetBtn.gray = this.isCoolingDown;
    this.showEntries();
  }

  private showEntries(): void {
    const { chart } = this;
    // An index without a row, such as -1, shows all entries.
    const type = filters()[this.comboList.selectedIndex]?.comobo_type ?? ChartFilter.All;
    const entries = chart?.getTypeMissionList(type) ?? [];
    if (chart) this.entries.parameter = chart;
    this.entries.array = entries;
    this.empty.UpdateInfo(type === ChartFilter.Wishes ? '暂无心愿条目' : '暂无相关条目');
    this.empty.visible = entries.length === 0;
  }

  private get isCoolingDown(): boolean {
    // reset_cd is the moment at which the cooldown ends, in seconds of server time. With 1000 it
    // still runs at 999 and is over at 1000. A chapter that is not found has none.
    return (this.chart?.info.reset_cd ?? 0) > roleState.serverTimeSeconds;
  }

  /**
   * Asks the player before a reset. During the cooldown the request goes out at once: the server refuses it and says
   * why.
   */
  private askForReset(): void {
    const reset = () => {
      // The 0 stands in the place of a skill's key: the whole chapter is reset. ZhenTuSkillItem
      // sends the same operation with a key to reset a single skill.
      ZhenTuDataCenter.instance.m_zhentu_upgrade_tos(ZhenTuDataCenter.OP_TYPE_RESET, this.chapter, 0);
    };
    if (this.isCoolingDown) {
      reset();
      return;
    }
    const notes = ['（重置后所有养成资源将返还）', `（每次重置存在${this.chart?.cfg?.reset_time ?? 0}天冷却时间）`];
    const text = '重置后，本章消耗将全额返还，同时重置所有不满足解锁条件的章节，是否继续重置？';
    const marked = notes.map((note) => ColorUtil.GetColorHtml(note, ColorUtil.FONT_RED));
    TipsUtil.showDialog(this, [text, ...marked].join('<br/>'), '提示', reset);
  }
}

/**
 * Read from the table at the call and copied into an array, so that it can be indexed and
 * searched.
 */
const filters = () => [...ConfigManager.cfg_zhentu_comboCache];
