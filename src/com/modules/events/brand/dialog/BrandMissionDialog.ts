import { compareStatus } from '#modules/start/mission/missions';
import { BrandMissionDialogUI } from '#res/brand/BrandMissionDialogUI';
import { UIList } from '#ui/lists/UIList';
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

  protected override Refresh(): void {
    const { mission_list } = BrandDataCenter.instance;
    this.missions.array = [...mission_list].sort((a, b) => compareStatus(a.status, b.status));
  }
}
