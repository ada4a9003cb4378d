/*
 * Shows a heading with the player's progress and below it a list with one entry for each row of
 * the reward table, both filled anew at each Refresh.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { ForeverPrivilegeBoxDialogUI } from '#res/foreverPrivilege/ForeverPrivilegeBoxDialogUI';
import { UIList } from '#ui/lists/UIList';
import { progressText } from '../progressText.ts';
import { ForeverPrivilegeBoxItem } from '../view/ForeverPrivilegeBoxItem.ts';

/** Chests with heroes for players who have all privileges. Each opens after some days. */
export class ForeverPrivilegeBoxDialog extends ForeverPrivilegeBoxDialogUI {
  private chests!: UIList<ForeverPrivilegeBoxItem>;

  protected override initUI(): void {
    this.chests = UIList.SetUIList(this, this.chestBox, ForeverPrivilegeBoxItem);
    this.chests.SetSpace(12, 14);
  }

  protected override Refresh(): void {
    this.descTxt.innerHTML = progressText(ColorUtil.FONT_GREEN);
    // The rows go in unfiltered, so chests that are taken or not yet open stay in the list.
    this.chests.array = [...ConfigManager.cfg_forever_privilege_rewardsCallCache.values()];
  }
}
