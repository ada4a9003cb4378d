/*
 * Stores the end time from each activity info message before it announces the update, so that
 * listeners already read the new value from the data center.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '../SocketCommand.ts';
import { CornucopiaDataCenter } from './CornucopiaDataCenter.ts';

export class CornucopiaController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.OPTION_ACTIVITY_INFO, ({ act_end_time }) => {
      CornucopiaDataCenter.instance.act_end_time = act_end_time;
      this.dispatchEvent(ModuleCommand.UPDATE_CORNUCAPIA_INFO);
    });
  }
}
