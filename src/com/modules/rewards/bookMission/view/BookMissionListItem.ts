/*
 * Fills one row of a chapter's mission list with its title, progress, and either a done mark or a
 * button to where the mission can be done. `UpdateItem` keeps the row's link, and the click
 * handler reads it only at the tap, so it follows whatever row was shown last.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { SystemAccess } from '#core/SystemAccess';
import { MissionStatus } from '#modules/start/mission/missions';
import { BookMissionListItemUI } from '#res/bookmission/BookMissionListItemUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { BookMissionDataCenter } from '../BookMissionDataCenter.ts';

/** A mission of a chapter. */
export class BookMissionListItem extends BookMissionListItemUI {
  private link!: string;
  private bar!: UIProgressBar;

  protected override initData(): void {
    this.link = '';
  }

  protected override initUI(): void {
    this.bar = UIProgressBar.SetUIProgressBar(this, this.expBar);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.goBtn, () => SystemAccess.followLink(this.link));
  }

  UpdateItem({ data: row, parameter }: UIListItemData<ConfigManager.cfg_book_mission_type, { isOpen: boolean }>): void {
    const mission = BookMissionDataCenter.instance.getMissionInfo(row.id);
    // In a closed chapter no mission counts as done, whatever its status; in an open one, every
    // status but `Running` does.
    const isDone = parameter.isOpen && mission.status !== MissionStatus.Running;
    this.link = row.link;
    this.missionNameTxt.text = row.event_name;
    this.bar.SetValue(mission.cur_progress, row.max_progress);
    this.completeImg.visible = isDone;
    this.goBtn.visible = !isDone && SystemAccess.leadsOn(row.link);
    this.goBtn.gray = !parameter.isOpen;
  }
}
