import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { m_climb_tower_info_tos } from '#modules/adventures/trial/trialMessages';
import { NewTipsMgr } from '#ui/tips/NewTipsMgr';

/** Starts the badges of new systems once the role is in the game. */
export class NewTipsController extends BaseController {
  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, this.start);
  }

  /**
   * Begins to look for new systems. Some open with floors of the trial tower, whose state the server only tells when it
   * is asked.
   */
  private start(): void {
    const isTrialOpen = SystemAccess.isOpen(PanelEventConstants.TRIAL);
    // Added before the manager's own listener, which would announce what the known floors have opened long ago.
    if (isTrialOpen) this.addEventListenerOnce(ModuleCommand.UPDATE_TRIAL_INFO, this, this.onFloorsKnown);
    NewTipsMgr.ins.init();
    if (isTrialOpen) this.sendSocketMessage(new m_climb_tower_info_tos());
  }

  private onFloorsKnown(): void {
    NewTipsMgr.ins.takeOpenAsSeen();
  }
}
