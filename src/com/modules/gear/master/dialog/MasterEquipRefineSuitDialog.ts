/*
 * Lists every refine suit by group when the dialog opens, a title above each group and each suit
 * marked as active or not.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { MasterEquipRefineSuitDialogUI } from '#res/master/MasterEquipRefineSuitDialogUI';
import { MasterEquipRefineSuitTitleItemUI } from '#res/master/MasterEquipRefineSuitTitleItemUI';
import { MasterEquipDataCenter, sortingRefineSuitCfgList } from '../MasterEquipDataCenter.ts';
import { MasterEquipRefineSuitItem } from '../view/equip/MasterEquipRefineSuitItem.ts';

/** What many refined places give together. */
export class MasterEquipRefineSuitDialog extends MasterEquipRefineSuitDialogUI {
  override onOpen(): void {
    const suits = [...ConfigManager.cfg_role_equip_refine_suitCache.values()];
    for (const { group, cfgList } of sortingRefineSuitCfgList(suits)) {
      this.suitBox.addChild(new MasterEquipRefineSuitTitleItemUI()).titleTxt.text = `精炼套装lv${group}`;
      for (const suit of cfgList) {
        const isActive = MasterEquipDataCenter.instance.isRefineSuitAct(suit);
        this.suitBox.addChild(new MasterEquipRefineSuitItem()).show(suit, isActive);
      }
    }
    this.panel.refresh();
    // Measured once all rows are in. A panel of 600 with rows of 450 passes 150; a longer list
    // passes a negative number.
    this.fitEntries(this.panel.height - this.suitBox.height);
  }
}
