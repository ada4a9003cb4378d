/*
 * Lists the possible gifts of the current reward group, one row for each level. On opening, the
 * group is read from BlessingDataCenter and looked up in the config cache, and each row gets the
 * rewards of one level.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { LimitTimeBlessingPreviewRewardDialogUI } from '#res/blessing/LimitTimeBlessingPreviewRewardDialogUI';
import { UIList } from '#ui/lists/UIList';
import { BlessingDataCenter } from '../BlessingDataCenter.ts';
import { LimitTimeBlessingRewardItem } from '../view/LimitTimeBlessingRewardItem.ts';

/** What the gifts can be, level by level. */
export class LimitTimeBlessingPreviewRewardDialog extends LimitTimeBlessingPreviewRewardDialogUI {
  private levels!: UIList<LimitTimeBlessingRewardItem>;

  protected override initUI(): void {
    this.levels = UIList.SetUIList(this, this.listBox, LimitTimeBlessingRewardItem);
    this.levels.SetSpace(0, 6);
  }

  override onOpen(): void {
    // Without info the group falls back to 0; a group that the table lacks gives an empty list
    // rather than an error.
    const group = BlessingDataCenter.instance.info?.rewards_id ?? 0;
    this.levels.array = [...(ConfigManager.cfg_time_activity_blessing_rewardCache.get(group)?.values() ?? [])];
  }
}
