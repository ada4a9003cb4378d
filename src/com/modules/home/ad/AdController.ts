import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { lateDialogs } from '#core/lateDialogs';
import { GameUtil } from '#ui/GameUtil';
import { TipsUtil } from '#ui/TipsUtil';
import { tipsHooks } from '#ui/tipsHooks';
import { adsToShow, type LevelStep, muteKey } from './adsToShow.ts';

const { AdDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Shows what is new after the first entry and when the role has risen. Other offers are asked for at the same time. */
export class AdController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.addEventListener(command.OPEN_AD_DIALOG, this, (step) => {
      if (GlobalConfig.showRecharge) this.openDialog(AdDialog, step);
      else TipsUtil.removePopUpWindowVO(command.OPEN_AD_DIALOG);
    });
    this.addEventListener(command.FIRST_MAP_ENTER, this, () => {
      this.offer(null);
      this.dispatchEvent(command.CHECK_HERO_ACT_TIPS_AD);
      this.dispatchEvent(command.CHECK_BANNER_SHOP_TIPS_AD);
      this.dispatchEvent(command.CHECK_GUAJI_REWARD_FULL);
    });
    this.addEventListener(command.LEVEL_UP, this, this.offer);
  }

  private offer(step: LevelStep | null): void {
    const isAllowed =
      GameUtil.isSysOpen(PanelEventConstants.AD_SHOW, 0, false) && tipsHooks.today.checkTodayTip(muteKey);
    if (isAllowed && adsToShow(step).length > 0) TipsUtil.setPopUpWindows(ModuleCommand.OPEN_AD_DIALOG, step);
    else this.dispatchEvent(ModuleCommand.CLOSE_AD_DIALOG);
  }
}
