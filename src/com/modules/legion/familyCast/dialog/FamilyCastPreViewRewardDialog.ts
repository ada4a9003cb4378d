/*
 * Lists the rows of the statue's level table under a line that names the present quality. The list
 * control is made once in initUI, and onOpen fills it and writes the line anew.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { FamilyCastPreViewRewardDialogUI } from '#res/familyCast/FamilyCastPreViewRewardDialogUI';
import { UIList } from '#ui/lists/UIList';
import { FamilyCastDataCenter } from '../FamilyCastDataCenter.ts';
import { FamilyCastPreViewRewardItem } from '../view/FamilyCastPreViewRewardItem.ts';

/** What the boxes hold, the better the statue. */
export class FamilyCastPreViewRewardDialog extends FamilyCastPreViewRewardDialogUI {
  private levels!: UIList<FamilyCastPreViewRewardItem>;

  protected override initUI(): void {
    this.levels = UIList.SetUIList(this, this.listBox, FamilyCastPreViewRewardItem);
    this.levels.SetSpace(0, 10);
  }

  override onOpen(): void {
    const { cast_level } = FamilyCastDataCenter.instance;
    this.txtLevel.text = `当前铸像品质：${FamilyCastDataCenter.instance.getCastNameByLevel(cast_level)}`;
    // The rows keep the order in which the cache yields them, as nothing sorts them here.
    this.levels.array = [...ConfigManager.cfg_family_cast_levelCache.values()];
  }
}
