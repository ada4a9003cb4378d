/*
 * Ties events about the legion's part in the war to the dialogs that show it, mostly by plain
 * registration. The treasury takes a longer path, because one event both opens it and brings it
 * new boxes. When boxes fill or a draw is answered, `countBoxes` asks for the present state, but
 * only while the treasury is open, and `openTreasury` takes the answer. A flag shared by the two
 * tells a refresh from a wish to open, so a treasury closed in the meantime doesn't spring up
 * again.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { DateUtil, secondsPerHour } from '#core/util/DateUtil';
import { SocketCommand } from '#modules/SocketCommand';
import { whenDue } from '#ui/whenDue';
import { boxHours } from './treasury.ts';
import { WarDataCenter } from './WarDataCenter.ts';
import type { m_war_family_box_info_toc } from './warMessages.ts';

/**
 * The import stands inside a function, so loading this controller doesn't by itself load the
 * dialogs.
 */
const {
  FamilyCampDialog,
  FamilyCampLockInfoDialog,
  FamilyNoticeDialog,
  FamilyXuanZhanDialog,
  FamilyZhenBingDialog,
  WarAssembleDialog,
  WarAtkDialog,
  WarDeclareDialog,
  WarDialog,
  WarDiaoBingDialog,
  WarEndDialog,
  WarFaisedDialog,
  WarHelpDialog,
  WarKillDnemyDialog,
  WarKillPreviewDialog,
  WarKillRankDialog,
  WarLockAwardDialog,
  WarLockDialog,
  WarManorDialog,
  WarManorInfoDialog,
  WarManorTeSheDialog,
  WarManorWaiveDialog,
  WarPositionDialog,
  WarPositionInfoDialog,
  WarRenMianDialog,
  WarUnifyAwardDialog,
  WarUnifyDialog,
} = lateDialogs(() => import('./legionDialogs.ts'));

/** When the legion's cities fill new boxes today, in server seconds. */
function boxTimes(): number[] {
  // An hour of 12, for example, gives the start of the day plus 12 × 3600 = 43200 seconds.
  return boxHours().map((hour) => DateUtil.getDateStartTime() + secondsPerHour * hour);
}

/** What the national war brings a legion, and how its members have a part in it. */
export class WarLegionController extends BaseController {
  /**
   * True from a request for a refresh until its answer: an answer that then finds the treasury
   * closed is dropped.
   */
  private isTreasuryAsked = false;

  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(WarHelpDialog, command.OPEN_WAR_HELP_DIALOG);
    this.registerDialog(WarEndDialog, command.OPEN_WAR_END_DIALOG);
    this.registerDialog(WarLockDialog, command.OPEN_WAR_LOCK_DIALOG);
    // The player may tap on the next box before the content of the first has come: only the latest one is shown.
    this.addEventListener(command.OPEN_WAR_LOCK_AWARD_DIALOG, this, (content) =>
      this.showLatest(WarLockAwardDialog, content),
    );
    this.registerDialog(FamilyNoticeDialog, command.OPEN_FAMILY_NOTICE_DIALOG);
    this.registerDialog(WarKillDnemyDialog, command.OPEN_WAR_KILL_DNEMY_DIALOG);
    this.registerDialog(WarKillPreviewDialog, command.OPEN_WAR_KILL_PREVIEW_DIALOG);
    this.registerDialog(WarKillRankDialog, command.OPEN_WAR_KILL_RANK_DIALOG);
    this.registerDialog(WarUnifyDialog, command.OPEN_WAR_UNIFY_DIALOG);
    this.registerDialog(WarUnifyAwardDialog, command.OPEN_WAR_UNIFY_AWARD_DIALOG);
    // Not a plain registration: the event may also carry news for a treasury that is already open.
    this.addEventListener(command.OPEN_WAR_FAISED_DIALOG, this, this.openTreasury);
    // An answer still awaited won't come over a closed connection. With the flag left set, the
    // player's next attempt to open the treasury would be swallowed.
    this.addEventListener(command.SOCKET_CLOSED, this, () => {
      this.isTreasuryAsked = false;
    });
    // The function itself is handed over, not its result, so the times can be worked out afresh on
    // another day.
    whenDue(this, boxTimes, () => this.countBoxes());
    this.registerDialog(WarDialog, command.OPEN_WAR_DIALOG);
    this.registerDialog(WarManorDialog, command.OPEN_WAR_MANOR_DIALOG);
    // The name of this event is misspelt everywhere, so it has to be given.
    this.registerDialog(WarManorInfoDialog, command.OPEN_WAR_MANOR_INFO_DIALOG, {
      closeEvent: command.COLSE_WAR_MANOR_INFO_DIALOG,
    });
    this.registerDialog(WarManorTeSheDialog, command.OPEN_WAR_MANOR_TESHE_DIALOG);
    this.registerDialog(WarManorWaiveDialog, command.OPEN_WAR_MANOR_WAIVE_DIALOG);
    this.registerDialog(WarPositionDialog, command.OPEN_WAR_POSITION_DIALOG);
    this.registerDialog(WarPositionInfoDialog, command.OPEN_WAR_POSITION_INFO_DIALOG);
    this.registerDialog(WarRenMianDialog, command.OPEN_WAR_REN_MIAN_DIALOG);
    this.openRallies();
    this.addEventListener(command.ON_QUIT_FAMILY, this, this.closeDialogs);
  }

  /**
   * Opens nothing itself: it only registers the dialogs about rallies, camps and declarations of
   * war, and runs once from `initModuleListeners`.
   */
  private openRallies(): void {
    const command = ModuleCommand;
    this.registerDialog(WarAssembleDialog, command.OPEN_WAR_ASSEMBLE_DIALOG);
    this.registerDialog(WarDeclareDialog, command.OPEN_WAR_DECLARE_DIALOG);
    this.registerDialog(WarAtkDialog, command.OPEN_WAR_ATK_DIALOG);
    this.registerDialog(WarDiaoBingDialog, command.OPEN_WAR_DIAO_BING_DIALOG);
    this.registerDialog(FamilyCampDialog, command.OPEN_FAMILY_CAMP_DIALOG);
    this.registerDialog(FamilyCampLockInfoDialog, command.OPEN_FAMILY_CAMP_LOCK_INFO_DIALOG);
    this.registerDialog(FamilyXuanZhanDialog, command.OPEN_FAMILY_XUAN_ZHAN_DIALOG);
    this.registerDialog(FamilyZhenBingDialog, command.OPEN_FAMILY_ZHEN_BING_DIALOG);
  }

  protected override initNetListeners(): void {
    // A draw leaves fewer boxes: ask for the new count, if the treasury is still open.
    this.addSocketListener(SocketCommand.WAR_FAMILY_BOX_LOTTERY, this.countBoxes);
  }

  private countBoxes(): void {
    // Set before the request goes out, and to false if the treasury is closed: nothing is sent
    // then, so no answer would come to clear it.
    this.isTreasuryAsked = this.openedDialog(WarFaisedDialog) !== null;
    if (this.isTreasuryAsked) WarDataCenter.instance.m_war_family_box_info_tos_req();
  }

  private openTreasury(boxes: m_war_family_box_info_toc): void {
    // An open treasury is updated in place; a closed one is opened only if no refresh was pending.
    const treasury = this.openedDialog(WarFaisedDialog);
    if (treasury) treasury.showBoxes(boxes.box_list);
    else if (!this.isTreasuryAsked) this.openDialog(WarFaisedDialog, boxes);
    // One answer uses up the flag, so the next event can open the treasury again.
    this.isTreasuryAsked = false;
  }
}
