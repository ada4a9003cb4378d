/*
 * Links the server's messages about fates with the stored data, the dialogs and the red points.
 * Each answer goes into `BuddyDataCenter` first and is announced afterwards, so that listeners
 * read the new state. An activation leads to a dialog, and any other operation to a sound and an
 * event.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { BuddyDataCenter, FateWork } from './BuddyDataCenter.ts';
import type { m_buddy_info_toc, m_buddy_operate_toc } from './buddyMessages.ts';

/**
 * The dialogs' module is imported dynamically, and these names must match what `dialogs.ts`
 * exports.
 */
const { BuddyActiveDialog, BuddyDialog, BuddyOneDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Keeps the fates as the server tells of them, and celebrates each that is activated. */
export class BuddyController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(BuddyDialog, ModuleCommand.OPEN_BUDDY_DIALOG);
    this.registerDialog(BuddyOneDialog, ModuleCommand.OPEN_ONE_BUDDY_DIALOG);
    this.registerDialog(BuddyActiveDialog, ModuleCommand.OPEN_ACTIVE_BUDDY_DIALOG);
    keepCounted(this, () => BuddyDataCenter.instance.updateRed());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.BUDDY_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.BUDDY_OPERATE, this.onDone);
  }

  private onInfo(info: m_buddy_info_toc): void {
    BuddyDataCenter.instance.setInfo(info);
    this.dispatchEvent(ModuleCommand.BUDDY_UPDATE);
  }

  /**
   * For an activation `updateData` changes nothing: the fate turns active with the next
   * `BUDDY_INFO`, whose handler raises `BUDDY_UPDATE`. The dialog is therefore given just the id
   * and must not rely on `active`.
   */
  private onDone(answer: m_buddy_operate_toc): void {
    BuddyDataCenter.instance.updateData(answer);
    if (answer.op_type === FateWork.Activate) {
      // Activations can follow each other quickly, so their dialogs wait in line.
      // `BuddyActiveDialog` clears its command on closing, which makes room for the next.
      PopUpWindows.showInTurn(ModuleCommand.OPEN_ACTIVE_BUDDY_DIALOG, answer.buddy_id);
    } else {
      GameSoundManager.instance.musicIdPlay(MusicUtil.HERO_LEVEL_UPDATE);
      this.dispatchEvent(ModuleCommand.BUDDY_UPDATE_LEVEL);
    }
  }
}
