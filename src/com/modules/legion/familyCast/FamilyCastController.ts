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

/** Keeps the statue of the legion as the server tells it. By day it leads to the casting, in the evening to the boxes. */
export class FamilyCastController extends BaseController {
  /** The player wants to see the boxes, and the server tells of them first. */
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
    // The boxes are there from the evening on, and the server tells of them only when asked.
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
    // Also for whoever has watched the casting until its end, and has asked for nothing himself.
    if (info.box_info.length > 0) doings.atOnce(() => this.dispatchEvent(ModuleCommand.OPEN_FAMILY_CAST_SHOW_DIALOG));
    else TipsUtil.showTips('本日活动未开启，请明日再来');
  }

  /** Whoever watches the boxes at midnight sees the new day's casting. */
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
