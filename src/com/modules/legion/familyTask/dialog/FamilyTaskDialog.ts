import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { FamilyTaskPanelUI } from '#res/familyTask/FamilyTaskPanelUI';
import { fillFromBelow } from '#ui/controls/fillFromBelow';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import { FamilyTaskDataCenter } from '../FamilyTaskDataCenter.ts';
import { FamilyTaskBoxItem } from '../view/FamilyTaskBoxItem.ts';
import { FamilyTaskItem } from '../view/FamilyTaskItem.ts';

/** The last box is moved back by this, so that it doesn't stand beyond the end of the bar. */
const lastBoxOffset = 10;
/** The margin of the paper around the list. */
const paperEdge = 18;

/** What members can do for their legion, and what they have reached together. */
export class FamilyTaskDialog extends FamilyTaskPanelUI {
  private score!: UIProgressBar;
  private boxItems!: readonly FamilyTaskBoxItem[];
  private tasks!: UIList<FamilyTaskItem>;

  protected override initData(): void {
    this.resName = UrlConfig.FAMILY_RES;
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.score = UIProgressBar.SetUIProgressBar(this, this.scoreBar, '');
    const { cfg_family_task_giftCache: rows } = ConfigManager;
    this.boxItems = rows.map((row, position) => {
      const box = this.boxes.addChild(new FamilyTaskBoxItem());
      const offset = position === rows.length - 1 ? lastBoxOffset : 0;
      box.x = (this.boxes.width * row.score) / this.highest - offset;
      box.setData(row, position);
      return box;
    });
    this.tasks = UIList.SetUIList(this, this.listBox, FamilyTaskItem);
    this.tasks.SetSpace(0, 8);
  }

  private get highest(): number {
    return Math.max(...ConfigManager.cfg_family_task_giftCache.map(({ score }) => score));
  }

  override onOpen(): void {
    this.Refresh();
    FamilyTaskDataCenter.instance.m_family_task_info_tos();
  }

  protected override Refresh(): void {
    const sum = FamilyTaskDataCenter.instance.getSumScore();
    this.scoreTxt.text = String(sum);
    this.score.SetProgress(sum, this.highest);
    fillFromBelow(this.gaugeBox, sum / this.highest);
    for (const box of this.boxItems) box.refresh();
    this.tasks.array = [...ConfigManager.cfg_family_taskCache.values()];
    // In high windows the paper ends below the last task, as most of it would be empty.
    this.paper.bottom = this.listBox.bottom! - paperEdge + Math.max(0, this.tasks.spareHeight);
  }
}
