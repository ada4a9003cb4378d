/*
 * Shows one kind of missions as a tab, with its name and emphasis, and a red point if a reward of
 * that kind waits. The red point is worked out anew at each update, so it goes with the kind's
 * last waiting reward.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { FamilyRankActivityMissionTabItemUI } from '#res/familyRankActivity/FamilyRankActivityMissionTabItemUI';
import { emphasize } from '#ui/controls/emphasize';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { FamilyRankActivityDataCenter } from '../FamilyRankActivityDataCenter.ts';

export class FamilyRankActivityMissionTabItem extends FamilyRankActivityMissionTabItemUI {
  UpdateItem({ data }: UIListItemData<ConfigManager.cfg_family_buildup_act_missions_tab>, select: boolean): void {
    this.tabBtn.label = data.mission_name;
    this.isSelect = select;
    this.SetRedPoint(this, FamilyRankActivityDataCenter.instance.GetIsShowRedByType(data.id));
  }

  /**
   * Changes the emphasis alone, leaving label and red point as they are.
   */
  set isSelect(value: boolean) {
    emphasize(this.tabBtn, value);
  }
}
