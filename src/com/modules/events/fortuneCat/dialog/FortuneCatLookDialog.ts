/*
 * Lists the tries that VIP levels grant, starts at the player's own level, and leads to the shop
 * through toBargains.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { roleState } from '#core/roleState';
import { FortuneCatLookDialogUI } from '#res/fortuneCat/FortuneCatLookDialogUI';
import { UIList } from '#ui/lists/UIList';
import { toBargains } from '../toBargains.ts';
import { FortuneCatLookItem } from '../view/FortuneCatLookItem.ts';

/** How often each VIP level may ask the cat. */
export class FortuneCatLookDialog extends FortuneCatLookDialogUI {
  protected override initUI(): void {
    const levels = UIList.SetUIList(this, this.list, FortuneCatLookItem);
    levels.SetSpace(0, 5);
    levels.isBoxCenter = true;
    levels.array = [...ConfigManager.cfg_cat_activity_vip_timesCache.values()];
    // List places count from 0, so VIP 3 scrolls to place 2. At VIP 0 the subtraction gives -1,
    // which is raised to 0.
    levels.ScrollTo(Math.max(0, roleState.vipLevel - 1));
  }

  protected override Refresh(): void {
    this.nowlvtxt.text = `VIP等级：${roleState.vipLevel}`;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.imgGo, toBargains);
  }
}
