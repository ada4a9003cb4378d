import { ConfigManager } from '#core/config/ConfigManager';
import { FamilyRankActivityMissionViewUI } from '#res/familyRankActivity/FamilyRankActivityMissionViewUI';
import { UIList } from '#ui/lists/UIList';
import { FamilyRankActivityDataCenter } from '../FamilyRankActivityDataCenter.ts';
import { FamilyRankActivityMissionItem } from './FamilyRankActivityMissionItem.ts';
import { FamilyRankActivityMissionTabItem } from './FamilyRankActivityMissionTabItem.ts';

/** The missions of the race, kind by kind. */
export class FamilyRankActivityMissionView extends FamilyRankActivityMissionViewUI {
  private kinds!: UIList<FamilyRankActivityMissionTabItem>;
  private missions!: UIList<FamilyRankActivityMissionItem>;

  protected override initUI(): void {
    this.kinds = UIList.SetUIList(this, this.tabBox, FamilyRankActivityMissionTabItem, this.chooseKind);
    this.missions = UIList.SetUIList(this, this.listBox, FamilyRankActivityMissionItem);
    this.missions.keepPlacesBy(({ cfg }) => cfg?.id);
    this.missions.SetSpace(0, 8);
  }

  override onOpen(): void {
    this.Refresh();
  }

  protected override Refresh(): void {
    const { cfg_family_buildup_act_missions_tabCache: rows } = ConfigManager;
    this.kinds.array = FamilyRankActivityDataCenter.instance.GetMissionTab().flatMap((id) => rows.get(id) ?? []);
    this.showMissions();
  }

  private chooseKind(): void {
    this.showMissions();
    this.missions.ScrollTo(0);
  }

  private showMissions(): void {
    const kind = this.kinds.array.get(Math.max(0, this.kinds.selectedIndex))?.data;
    this.missions.array = kind ? FamilyRankActivityDataCenter.instance.GetMissionListByType(kind.id) : [];
  }
}
