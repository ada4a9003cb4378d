/*
 * Lists a weapon's stage talents, one row for each configured stage above 0, and tells each row
 * whether the weapon has reached its stage.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { MasterStageTalDialogUI } from '#res/master/MasterStageTalDialogUI';
import { MasterDataCenter } from '../MasterDataCenter.ts';
import { MasterStageTalItem } from '../view/MasterStageTalItem.ts';

/** All talents that the stages of a weapon bring. */
export class MasterStageTalDialog extends MasterStageTalDialogUI {
  override onOpen(typeId: number): void {
    // A weapon without an entry counts as stage 0, so each row is told that it isn't reached.
    const reached = MasterDataCenter.instance.getIdToSweapon(typeId)?.stage ?? 0;
    for (const row of ConfigManager.cfg_sweapon_stageCache.get(typeId) ?? []) {
      if (row.stage > 0) this.talentBox.addChild(new MasterStageTalItem()).show(row, reached >= row.stage);
    }
    this.panel.refresh();
    this.fitEntries(this.panel.height - this.talentBox.height);
  }
}
