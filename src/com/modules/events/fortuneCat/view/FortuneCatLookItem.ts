/*
 * Fills one row with a VIP level and its number of times, and marks the row of the player's own
 * level.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { roleState } from '#core/roleState';
import { FortuneCatLookItemUI } from '#res/fortuneCat/FortuneCatLookItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** How often a VIP level may ask the cat. */
export class FortuneCatLookItem extends FortuneCatLookItemUI {
  UpdateItem({ data: { vip, all_times } }: UIListItemData<ConfigManager.cfg_cat_activity_vip_times>): void {
    this.vipTxt.text = `VIP ${vip}`;
    this.timesTxt.text = `${all_times}次`;
    // Set either way, so a refilled row loses an old mark.
    this.shownow.visible = vip === roleState.vipLevel;
  }
}
