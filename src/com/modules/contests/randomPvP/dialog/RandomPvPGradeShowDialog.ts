/*
 * Lists the grades from the configuration, without asking the server.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { RandomPvPGradeShowDialogUI } from '#res/randomPvP/RandomPvPGradeShowDialogUI';
import { UIList } from '#ui/lists/UIList';
import { RandomPvPGradeShowItem } from '../view/RandomPvPGradeShowItem.ts';

/** All grades with their scores. */
export class RandomPvPGradeShowDialog extends RandomPvPGradeShowDialogUI {
  protected override initData(): void {
    this.resName = UrlConfig.RANDOM_PVP_RES;
  }

  protected override initUI(): void {
    const levels = UIList.SetUIList(this, this.listBox, RandomPvPGradeShowItem);
    levels.SetSpace(0, 8);
    // Each row gets one entry of the group cache, not a single grade, in the order of the map. The
    // spread makes the array that the list needs.
    levels.array = [...ConfigManager.cfg_random_pvpGroupCache.values()];
  }
}
