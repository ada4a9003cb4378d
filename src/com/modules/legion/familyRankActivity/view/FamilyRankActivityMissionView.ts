/*
 * Shows a tab for each kind of mission and below it the missions of the chosen one. The wanted
 * kind has to arrive before the first Refresh, which fills the tabs and chooses one; from then on
 * a refresh only fills the missions again.
 */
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
  /** The kind to begin with; 0 for the first with a reward that waits. */
  private wanted!: number;

  onParameter(kind: number): void {
    this.wanted = kind;
  }

  protected override initUI(): void {
    this.kinds = UIList.SetUIList(this, this.tabBox, FamilyRankActivityMissionTabItem, this.chooseKind, false);
    this.missions = UIList.SetUIList(this, this.listBox, FamilyRankActivityMissionItem);
    // Missions are known again by their id, so a row stays in its place when its reward is taken,
    // though the sorted list would move it.
    this.missions.keepPlacesBy(({ cfg }) => cfg?.id);
    this.missions.SetSpace(0, 8);
  }

  override onOpen(): void {
    this.Refresh();
  }

  protected override Refresh(): void {
    const { cfg_family_buildup_act_missions_tabCache: rows } = ConfigManager;
    // A kind without a row in the tab table gets no tab.
    this.kinds.array = FamilyRankActivityDataCenter.instance.GetMissionTab().flatMap((id) => rows.get(id) ?? []);
    // Choosing only while nothing is selected keeps the player at his kind when news arrive.
    if (this.kinds.selectedIndex < 0) this.kinds.choose(this.firstToShow);
    else this.showMissions();
  }

  private get firstToShow(): number {
    const kinds = [...this.kinds.array.values()].map(({ data }) => data.id);
    const isCalling = (kind: number) => FamilyRankActivityDataCenter.instance.GetIsShowRedByType(kind);
    // For tabs 1, 10, 2 a wanted kind 2 gives index 2. If the wanted kind has no tab, the first
    // one with a waiting reward is taken; if none waits, findIndex gives -1 and the maximum makes
    // it 0.
    return Math.max(0, kinds.includes(this.wanted) ? kinds.indexOf(this.wanted) : kinds.findIndex(isCalling));
  }

  /** The one whose missions are shown; 0 for none. */
  get kind(): number {
    return this.kinds.array.get(this.kinds.selectedIndex)?.data.id ?? 0;
  }

  private chooseKind(): void {
    this.showMissions();
    // Only a change of kind goes back to the top; a refresh leaves the scrolling alone.
    this.missions.ScrollTo(0);
  }

  private showMissions(): void {
    this.missions.array = FamilyRankActivityDataCenter.instance.GetMissionListByType(this.kind);
  }
}
