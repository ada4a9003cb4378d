/*
 * Lists the missions of one sub type, ordered by status. The calls have to come as initUI,
 * onParameter, Refresh: the parameter is written into the list that initUI makes, and Refresh
 * fetches by it.
 */
import { byStatus } from '#modules/start/mission/missions';
import { SpringShopListViewUI } from '#res/springShop/SpringShopListViewUI';
import { UIList } from '#ui/lists/UIList';
import { SpringShopDataCenter } from '../SpringShopDataCenter.ts';
import { SpringShopMissionItem } from './SpringShopMissionItem.ts';

/** Missions of one kind. */
export class SpringShopMissionListView extends SpringShopListViewUI {
  private subType!: number;
  private missions!: UIList<SpringShopMissionItem>;

  protected override initUI(): void {
    this.missions = UIList.SetUIList(this, this.listBox, SpringShopMissionItem);
    this.missions.keepPlacesBy(({ id }) => id);
    this.missions.SetSpace(0, 6);
  }

  onParameter(subType: number): void {
    this.subType = subType;
    // The items need the sub type too, to find their configured rows.
    this.missions.parameter = subType;
  }

  protected override Refresh(): void {
    const missions = SpringShopDataCenter.instance.getMissions(this.subType);
    // Sorts a copy, as sort would reorder the array from the data centre.
    this.missions.array = [...missions].sort(byStatus);
  }
}
