/*
 * Lists the blessings that the player holds in one war, or shows a hint if there are none. The
 * dialog keeps only the war type; Refresh takes the ids from the data center and looks up each one
 * in the config.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { CsgdWarBlessInfoDialogUI } from '#res/csgdwar/CsgdWarBlessInfoDialogUI';
import { UIList } from '#ui/lists/UIList';
import { CsgdWarMissionDataCenter } from '../CsgdWarMissionDataCenter.ts';
import { CsgdWarBlessInfoItem } from '../view/CsgdWarBlessInfoItem.ts';

/** The blessings under which the player fights a war. */
export class CsgdWarBlessInfoDialog extends CsgdWarBlessInfoDialogUI {
  private warType!: number;
  private blessings!: UIList<CsgdWarBlessInfoItem>;

  protected override initUI(): void {
    this.blessings = UIList.SetUIList(this, this.list, CsgdWarBlessInfoItem);
    this.blessings.SetSpace(0, 6);
    this.emptyTips.UpdateInfo('暂无战场祝福');
  }

  override onOpen(warType: number): void {
    this.warType = warType;
    this.Refresh();
  }

  protected override Refresh(): void {
    const ids = CsgdWarMissionDataCenter.instance.getBlessToc(this.warType);
    // An id without a config entry yields an empty array, which flatMap drops.
    this.blessings.array = ids.flatMap((id) => ConfigManager.cfg_csfjj_war_blessCache.get(id) ?? []);
    this.emptyTips.visible = ids.length === 0;
  }
}
