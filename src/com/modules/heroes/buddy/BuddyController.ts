import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { engine } from '#engine/Engine';
import { SocketCommand } from '#modules/SocketCommand';
import { countAsSystemsOpen } from '#ui/countAsSystemsOpen';
import { GameSoundManager } from '#ui/GameSoundManager';
import { MusicUtil } from '#ui/MusicUtil';
import { BuddyDataCenter, FateWork } from './BuddyDataCenter.ts';
import type { m_buddy_info_toc, m_buddy_operate_toc } from './buddyMessages.ts';

const { BuddyActiveDialog, BuddyDialog, BuddyOneDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Keeps the fates as the server tells of them, and celebrates each that is activated. */
export class BuddyController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(BuddyDialog, ModuleCommand.OPEN_BUDDY_DIALOG);
    this.registerDialog(BuddyOneDialog, ModuleCommand.OPEN_ONE_BUDDY_DIALOG);
    this.registerDialog(BuddyActiveDialog, ModuleCommand.OPEN_ACTIVE_BUDDY_DIALOG);
    // Heroes may come after the news of their fates, and leave.
    for (const event of [SocketCommand.HERO_LIST, SocketCommand.HERO_UPDATE_LIST, SocketCommand.HERO_RECYCLE]) {
      this.addEventListener(event, this, () => engine.later.add(this, this.checkRed));
    }
    countAsSystemsOpen(this, this.checkRed);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.BUDDY_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.BUDDY_OPERATE, this.onDone);
  }

  private checkRed(): void {
    BuddyDataCenter.instance.updateRed();
  }

  private onInfo(info: m_buddy_info_toc): void {
    BuddyDataCenter.instance.setInfo(info);
    this.checkRed();
    this.dispatchEvent(ModuleCommand.BUDDY_UPDATE);
  }

  private onDone(answer: m_buddy_operate_toc): void {
    BuddyDataCenter.instance.updateData(answer);
    this.checkRed();
    if (answer.op_type === FateWork.Activate) {
      this.dispatchEvent(ModuleCommand.OPEN_ACTIVE_BUDDY_DIALOG, answer.buddy_id);
    } else {
      GameSoundManager.instance.musicIdPlay(MusicUtil.HERO_LEVEL_UPDATE);
      this.dispatchEvent(ModuleCommand.BUDDY_UPDATE_LEVEL);
    }
  }
}
