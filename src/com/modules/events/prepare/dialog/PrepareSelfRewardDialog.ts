/*
 * Lists the player's own stages from the altar, or none while the altar is unknown.
 */
import { compareStatus } from '#modules/start/mission/missions';
import { PrepareSelfRewardDialogUI } from '#res/prepare/PrepareSelfRewardDialogUI';
import { UIList } from '#ui/lists/UIList';
import { PrepareDataCenter } from '../PrepareDataCenter.ts';
import { PrepareSelfRewardItem } from '../view/PrepareSelfRewardItem.ts';

/** What the player's own sacrifices bring, stage by stage. */
export class PrepareSelfRewardDialog extends PrepareSelfRewardDialogUI {
  private stages!: UIList<PrepareSelfRewardItem>;

  protected override initUI(): void {
    this.stages = UIList.SetUIList(this, this.viewBox, PrepareSelfRewardItem);
    this.stages.keepPlacesBy(({ key }) => key);
    this.stages.SetSpace(0, 6);
  }

  protected override Refresh(): void {
    const stages = PrepareDataCenter.instance.altar?.self_status ?? [];
    // Sorting works on a copy, since sort would reorder the altar's own list. The status decides
    // first; stages of equal status compare as 0 there and fall back to their key.
    this.stages.array = [...stages].sort((a, b) => compareStatus(a.val, b.val) || a.key - b.key);
  }
}
