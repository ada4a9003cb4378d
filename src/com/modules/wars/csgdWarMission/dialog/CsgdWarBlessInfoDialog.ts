import { ConfigManager } from '#core/config/ConfigManager';
import { CsgdWarBlessInfoDialogUI } from '#res/csgdwar/CsgdWarBlessInfoDialogUI';
import { UIList } from '#ui/UIList';
import { CsgdWarMissionDataCenter } from '../CsgdWarMissionDataCenter.ts';
import { CsgdWarBlessInfoItem } from '../view/CsgdWarBlessInfoItem.ts';

/** The blessings under which the player fights a war. */
export class CsgdWarBlessInfoDialog extends CsgdWarBlessInfoDialogUI {
  override onOpen(warType: number): void {
    const ids = CsgdWarMissionDataCenter.instance.getBlessToc(warType);
    const blessings = UIList.SetUIList(this, this.list, CsgdWarBlessInfoItem);
    blessings.SetSpace(0, 6);
    blessings.array = ids.flatMap((id) => ConfigManager.cfg_csfjj_war_blessCache.get(id) ?? []);
    this.emptyTips.UpdateInfo('暂无战场祝福');
    this.emptyTips.visible = ids.length === 0;
  }
}
