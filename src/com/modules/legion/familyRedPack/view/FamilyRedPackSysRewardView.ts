/*
 * Lists the red packet missions that the data center holds and shows a hint in their place when
 * there are none. The request goes out once, while the UI is being set up; Refresh then reads
 * whatever the center holds at that moment.
 */
import { FamilyRedPackMissionListViewUI } from '#res/familyRedPack/FamilyRedPackMissionListViewUI';
import { UIList } from '#ui/lists/UIList';
import { FamilyRedPackDataCenter } from '../FamilyRedPackDataCenter.ts';
import { FamilyRedPackMissionItem } from './FamilyRedPackMissionItem.ts';

/** Packets that the player was given for reaching something, for him to send. */
export class FamilyRedPackSysRewardView extends FamilyRedPackMissionListViewUI {
  private bonuses!: UIList<FamilyRedPackMissionItem>;

  protected override initUI(): void {
    this.bonuses = UIList.SetUIList(this, this.listBox, FamilyRedPackMissionItem);
    this.bonuses.SetSpace(20, 12);
    this.emptyTips.UpdateInfo('当前没有可以发的红包哦~');
    // Hidden until Refresh has read the list, so that the hint doesn't claim too early that it's
    // empty.
    this.emptyTips.visible = false;
    FamilyRedPackDataCenter.instance.m_family_hongbao_mission_info_tos();
  }

  protected override Refresh(): void {
    const { mission_info_List: list } = FamilyRedPackDataCenter.instance;
    this.bonuses.array = list;
    this.emptyTips.visible = list.length === 0;
  }
}
