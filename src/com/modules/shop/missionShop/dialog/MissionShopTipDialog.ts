import { ModuleCommand } from '#core/constants/ModuleCommand';
import { MissionShopDialog } from './MissionShopDialog.ts';

/** A pack whose offer has just begun. */
export class MissionShopTipDialog extends MissionShopDialog {
  protected override get openEvent(): string {
    return ModuleCommand.OPEN_MISSION_SHOP_TIP_DIALOG;
  }
}
