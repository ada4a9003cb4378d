import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { doings } from '#core/net/Doings';
import { SocketCommand } from '#modules/SocketCommand';
import { DataCenter } from '#modules/start/login/DataCenter';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { whenDue } from '#ui/whenDue';
import { askInLegion } from '../family/askInLegion.ts';
import { FamilyCastDataCenter } from './FamilyCastDataCenter.ts';
import type { m_family_cast_info_toc } from './familyCastMessages.ts';

const {
  FamilyCastDialog,
  FamilyCastShowDialog,
  FamilyCastPlayDialog,
  FamilyCastRankDialog,
  FamilyCastPreViewRewardDialog,
} = lateDialogs(() => import('./dialogs.ts'));

const casting = () => FamilyCastDataCenter.instance;

/** Keeps the state of the legion's statue. By day its screen is the one for casting, in the evening that with the boxes. */
export class FamilyCastController extends BaseController {
  /** Whether the boxes are to open when the server's answer comes. */
  private isNeedOpenCastShowDialog = false;

  protected override initModuleListeners(): void {
    const event = ModuleCommand;
    this.registerDialog(FamilyCastDialog, event.OPEN_FAMILY_CAST_DIALOG);
    this.registerDialog(FamilyCastShowDialog, event.OPEN_FAMILY_CAST_SHOW_DIALOG);
    this.registerDialog(FamilyCastPlayDialog, event.OPEN_FAMILY_CAST_PLAY_DIALOG);
    this.registerDialog(FamilyCastRankDialog, event.OPEN_FAMILY_CAST_RANK_DIALOG);
    this.registerDialog(FamilyCastPreViewRewardDialog, event.OPEN_FAMILY_CAST_PREV_VIEW_REWARD_DIALOG);
    this.addEventListener(event.ON_CLICK_FAMILY_CAST_MODEL, this, this.enter);
    this.addEventListener(event.CHANGE_DAY, this, this.onNewDay);
    this.addEventListener(event.ON_QUIT_FAMILY, this, this.closeDialogs);
    keepCounted(this, () => casting().updateRedPoint());
    // The boxes exist from the evening on, and the server sends them only when asked.
    whenDue(
      this,
      () => [casting().castShowTime],
      () => {
        if (DataCenter.myFamilyId > 0) casting().m_family_cast_info_tos();
      },
    );
    askInLegion(this, () => {
      casting().m_family_cast_info_tos();
      casting().m_family_cast_role_tos();
    });
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.FAMILY_CAST_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.FAMILY_CAST_ROLE, (info) => {
      casting().setRole(info);
      this.dispatchEvent(ModuleCommand.ON_FAMILY_CAST_ROLE_TOC);
    });
  }

  private enter(): void {
    this.isNeedOpenCastShowDialog = casting().isShowCast();
    if (this.isNeedOpenCastShowDialog) casting().m_family_cast_info_tos();
    else this.dispatchEvent(ModuleCommand.OPEN_FAMILY_CAST_DIALOG);
  }

  private onInfo(info: m_family_cast_info_toc): void {
    casting().setInfo(info);
    this.dispatchEvent(ModuleCommand.UPDATE_FAMILY_CAST_LEVEL);
    this.dispatchEvent(ModuleCommand.UPDATE_FAMILY_CAST_INFO);
    if (!this.isNeedOpenCastShowDialog) return;
    this.isNeedOpenCastShowDialog = false;
    if (doings.isPassedOver) return;
    // Opens the boxes at once, also for players who have watched the end of the casting without tapping on anything.
    if (info.box_info.length > 0) doings.atOnce(() => this.dispatchEvent(ModuleCommand.OPEN_FAMILY_CAST_SHOW_DIALOG));
    else TipsUtil.showTips('本日活动未开启，请明日再来');
  }

  /** At midnight, a player who looks at the boxes is led to the casting of the new day. */
  private onNewDay(): void {
    if (this.dialogInSight(FamilyCastShowDialog)) {
      doings.atOnce(() => this.dispatchEvent(ModuleCommand.OPEN_FAMILY_CAST_DIALOG));
    }
    this.dispatchEvent(ModuleCommand.CLOSE_FAMILY_CAST_SHOW_DIALOG);
  }

  override reset(): void {
    this.isNeedOpenCastShowDialog = false;
  }
}
