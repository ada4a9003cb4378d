/*
 * Connects the server's news of the races with TopsActDataCenter and the rest of the game. Each
 * message is stored first and announced afterwards with the race's type, so that listeners such as
 * the dialog read the new state. It also registers the dialog and sets the login reminder.
 */
import { BaseController } from '#core/BaseController';
import { ActBigType } from '#core/constants/ActBigType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TimeActivityDataCenter } from '../timeActivity/TimeActivityDataCenter.ts';
import { TopsActDataCenter } from './TopsActDataCenter.ts';

/**
 * The import sits inside a function, so the dialog's module is loaded when that function is called
 * and not together with this controller.
 */
const { TopsActivityDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Keeps the races for the top as the server tells them. */
export class TopsActivityController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(TopsActivityDialog, ModuleCommand.OPEN_TOPS_ACTIVITY_DIALOG);
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, () => TopsActDataCenter.ins.isLoginRed());
    keepCounted(this, () => TopsActDataCenter.ins.isAwardRed());
    // After a cut line the server tells only of the race that runs now.
    this.addEventListener(ModuleCommand.ASK_FOR_STATE, this, () => {
      // The races stored as running may have ended meanwhile. Asking for each brings its new
      // status, after which isAwardRed leaves out the rewards of those that are over.
      const { instance: activities } = TimeActivityDataCenter;
      for (const race of TopsActDataCenter.ins.running) activities.m_activity_info_tos(ActBigType.TOPS_ACT, race);
    });
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.TOPS_ACTIVITY_INFO, ({ info, cur_act_type }) => {
      TopsActDataCenter.ins.setInfo(info, cur_act_type);
      this.dispatchEvent(ModuleCommand.TOPS_ACTIVITY_INFO_TOC, info.act_type);
    });
    this.addSocketListener(SocketCommand.TOPS_ACTIVITY_UPDATE, ({ act_type, mission }) => {
      // An update for a race or mission that isn't stored changes nothing, though the event still
      // goes out.
      TopsActDataCenter.ins.updateStatus(act_type, mission);
      this.dispatchEvent(ModuleCommand.TOPS_ACTIVITY_UPDATE_TOC, act_type);
    });
  }
}
