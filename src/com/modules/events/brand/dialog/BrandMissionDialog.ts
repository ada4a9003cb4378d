import { compareStatus } from '#modules/start/mission/missions';
import { BrandMissionDialogUI } from '#res/brand/BrandMissionDialogUI';
import { UIList } from '#ui/lists/UIList';
import { leaveEnded } from '../../activity/countDown.ts';
import { BrandDataCenter } from '../BrandDataCenter.ts';
import { BrandMissionItem } from '../view/BrandMissionItem.ts';

/** Missions that bring cards. */
export class BrandMissionDialog extends BrandMissionDialogUI {
  private missions!: UIList<BrandMissionItem>;

  protected override initUI(): void {
    this.missions = UIList.SetUIList(this, this.listBox, BrandMissionItem);
    this.missions.keepPlacesBy(({ id }) => id);
    this.missions.SetSpace(0, 6);
    this.missions.isBoxCenter = true;
  }

  /** Lists the missions. When the gathering ends, so do they: only its cards can still be exchanged. */
  protected override Refresh(): void {
    const { mission_list, endTime, isRunning } = BrandDataCenter.instance;
    if (endTime > 0 && !isRunning) {
      leaveEnded(this);
      return;
    }
    this.missions.array = [...mission_list].sort((a, b) => compareStatus(a.status, b.status));
  }
}
