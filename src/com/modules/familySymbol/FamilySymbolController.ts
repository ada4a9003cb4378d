/*
 * Answers the request for the weapon-making dialog by going to the workshop's system panel, so
 * callers dispatch one command and need not know which panel serves it.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameUtil } from '#core/GameUtil';

export class FamilySymbolController extends BaseController {
  protected override initModuleListeners(): void {
    // The legion's workshop makes the weapons that this screen shows.
    this.addEventListener(ModuleCommand.OPEN_FAMILY_SYMBOL_MAKE_DIALOG, this, () =>
      GameUtil.gotoSystemPanelById(PanelEventConstants.SYMBOL),
    );
  }
}
