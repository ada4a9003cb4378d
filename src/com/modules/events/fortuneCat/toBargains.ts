import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { SystemAccess } from '#core/SystemAccess';

/** Leads to the shop whose packs raise the VIP level, and from there back here. */
export function toBargains(): void {
  const { TE_HUI_SHOP, FORTUNE_CAT } = PanelEventConstants;
  DispatchManager.dispatchEvent(ModuleCommand.CLOSE_FORTUNE_CAT_LOOK_DIALOG);
  SystemAccess.gotoSystemPanelById(TE_HUI_SHOP, 0, ModuleCommand.CLOSE_FORTUNE_CAT_DIALOG, {
    close_back_id: FORTUNE_CAT,
  });
}
