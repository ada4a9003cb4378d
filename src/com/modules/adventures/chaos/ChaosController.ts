import { BaseController } from '#core/BaseController';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { lineUpVariants } from '#modules/heroes/lineUp/LineUpEditors';
import { SocketCommand } from '#modules/SocketCommand';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { whenDue } from '#ui/whenDue';
import { ChaosDataCenter } from './ChaosDataCenter.ts';
import { LineUpChaosDialog } from './dialog/LineUpChaosDialog.ts';

const dialogs = lateDialogs(() => import('./dialogs.ts'));
lineUpVariants.set(GameConst.MATCH_TYPE_CHAOS_FB, LineUpChaosDialog);

const chaos = () => ChaosDataCenter.instance;

/** Keeps the chaos copy as the server tells it, opens its screens, and brings players back to it from their fights. */
export class ChaosController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(dialogs.ChaosChapterDialog, command.OPEN_CHAOS_CHAPTER_DIALOG);
    this.registerDialog(dialogs.ChaosDialog, command.OPEN_CHAOS_DIALOG);
    this.registerDialog(dialogs.ChaosFightDialog, command.OPEN_CHAOS_FIGHT_DIALOG);
    this.registerDialog(dialogs.ChaosSuccRewardDialog, command.OPEN_CHAOS_REWARD_DIALOG);
    this.registerDialog(dialogs.ChaosRewardTipsView, command.OPEN_CHAOS_REWARD_TIPS_DIALOG);
    this.addEventListener(command.CHAOS_COPY_FIGHT_FINISH_REBACK, this, this.chaosCopyfinish);
    for (const map of [command.OPEN_CHAOS_CHAPTER_DIALOG, command.OPEN_CHAOS_DIALOG]) {
      this.addEventListener(map, this, this.showGifts);
    }
    // When a period ends, the server is asked for the next one.
    whenDue(
      this,
      () => [chaos().chaosCopyInfo?.end_time ?? 0],
      () => chaos().chaosCopyInfo && chaos().m_chaos_copy_info_tos(),
    );
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.CHAOS_COPY_INFO, (info) => {
      chaos().setChaosCopyInfo(info);
      this.dispatchEvent(ModuleCommand.CHAOS_COPY_INFO);
    });
    this.addSocketListener(SocketCommand.CHAOS_COPY_REWARD, (reward) => chaos().rewardList.push(reward));
    this.addSocketListener(SocketCommand.CHAOS_COPY_MONSTER, (answer) => {
      this.dispatchEvent(ModuleCommand.CHAOS_COPY_MONSTER, answer);
    });
  }

  /** After a fight: opens the next pass, or the chapters when one of them has opened or all are cleared. */
  private chaosCopyfinish(): void {
    const { openChapter, chaosCopyInfo } = chaos();
    if (openChapter > 0 || chaosCopyInfo?.cur_pass_status) this.dispatchEvent(ModuleCommand.OPEN_CHAOS_CHAPTER_DIALOG);
    else this.dispatchEvent(ModuleCommand.OPEN_CHAOS_DIALOG);
  }

  /**
   * Runs when a map opens: the rewards for first clearings wait until the player is back, also from a fight that has
   * ended without him.
   */
  private showGifts(): void {
    if (chaos().rewardList.length > 0) PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_CHAOS_REWARD_DIALOG);
  }
}
