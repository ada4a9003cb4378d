import { ModuleCommand } from '#core/constants/ModuleCommand';
import { MissionShopDialog } from './MissionShopDialog.ts';

/** A pack that has just come onto offer. */
export class MissionShopTipDialog extends MissionShopDialog {
  protected override get openEvent(): string {
    return ModuleCommand.OPEN_MISSION_SHOP_TIP_DIALOG;
  }
}
