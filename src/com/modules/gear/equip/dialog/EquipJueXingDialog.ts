/*
 * Shows the awakening page in the frame of EquipDialog. Only setTab differs, with its own title,
 * page and red dot, while creating the tabs and selecting the first on opening are inherited.
 */
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { systemTab } from '#ui/tabs/systemTab';
import { EquipDataCenter } from '../EquipDataCenter.ts';
import { EquipJuexingListView } from '../view/EquipJuexingListView.ts';
import { EquipDialog } from './EquipDialog.ts';

/** Where equipment that the smithy has finished becomes something better. */
export class EquipJueXingDialog extends EquipDialog {
  protected override setTab(): void {
    this.topIns.setTitle('觉 醒');
    const { RED_AWAKEN } = EquipDataCenter;
    const { EQUIP } = PanelEventConstants;
    this.tabs.array = [systemTab(EQUIP, 1, '觉\n醒', { page: EquipJuexingListView, redId: RED_AWAKEN })];
  }
}
