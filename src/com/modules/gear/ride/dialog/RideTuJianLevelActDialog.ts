/*
 * Finds the bond's row by its id and lists the mounts it names, each beside the level they must
 * reach.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { RideTuJianActDialogUI } from '#res/ride/RideTuJianActDialogUI';
import { UIList } from '#ui/lists/UIList';
import { RideTuJianActItem } from '../view/RideTuJianActItem.ts';

/** Which mounts a bond still waits for. */
export class RideTuJianLevelActDialog extends RideTuJianActDialogUI {
  override onOpen(rowId: number): void {
    const row = ConfigManager.cfg_ride_tujian_levelSingleCache.get(rowId);
    const mounts = UIList.SetUIList(this, this.listBox, RideTuJianActItem);
    mounts.SetSpace(0, 8);
    // Set before the array, so that the level is there when the items get their mounts.
    mounts.parameter = row?.level ?? 0;
    mounts.array = numberList(row?.ride_list ?? '');
  }
}
