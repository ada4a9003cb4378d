import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { lateDialogs } from '#core/lateDialogs';
import { SystemAccess } from '#core/SystemAccess';
import { asGreeting } from '#ui/dialogs/comingUp/whenFree';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { tipsHooks } from '#ui/tips/tipsHooks';
import { adsToShow, type LevelStep, muteKey } from './adsToShow.ts';

const { AdDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Shows what is new after the first entry and when the role has risen. Other offers come after it, each in its time. */
export class AdController extends BaseController {
  /** How far the role has risen since posters were shown last. */
  private step: LevelStep | null = null;
  /** What is offered as the player comes into the game, each in its turn after letters to him. */
  private readonly entry = [
    () => this.offer(null),
    () => this.dispatchEvent(ModuleCommand.CHECK_HERO_ACT_TIPS_AD),
    () => this.dispatchEvent(ModuleCommand.CHECK_BANNER_SHOP_TIPS_AD),
    () => this.dispatchEvent(ModuleCommand.CHECK_GUAJI_REWARD_FULL),
  ];

  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.addEventListener(command.OPEN_AD_DIALOG, this, (step) => {
      if (GlobalConfig.showRecharge) this.openDialog(AdDialog, step);
      else PopUpWindows.removePopUpWindowVO(command.OPEN_AD_DIALOG);
    });
    this.addEventListener(command.FIRST_MAP_ENTER, this, () => {
      for (const offer of this.entry) asGreeting(offer, offer);
    });
    this.addEventListener(command.LEVEL_UP, this, this.onLevelUp);
  }

  override reset(): void {
    this.step = null;
  }

  private onLevelUp(step: LevelStep | null = null): void {
    if (step) this.step = { ...step, old_level: this.step?.old_level ?? step.old_level };
    asGreeting(this, this.offerStep);
  }

  private offerStep(): void {
    if (this.step) this.offer(this.step);
    this.step = null;
  }

  private offer(step: LevelStep | null): void {
    const isAllowed = SystemAccess.isOpen(PanelEventConstants.AD_SHOW) && tipsHooks.today.checkTodayTip(muteKey);
    if (isAllowed && adsToShow(step).length > 0) PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_AD_DIALOG, step);
    else this.dispatchEvent(ModuleCommand.CLOSE_AD_DIALOG);
  }
}
