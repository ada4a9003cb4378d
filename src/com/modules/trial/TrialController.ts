/*
 * Stores the server's latest tower state in the shared data centre first and only then raises the
 * two events, so that their handlers can already read the new state.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '../SocketCommand.ts';
import { TrialDataCenter } from './TrialDataCenter.ts';

export class TrialController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.CLIMB_TOWER_INFO, (info) => {
      TrialDataCenter.instance.info = info;
      this.dispatchEvent(ModuleCommand.UPDATE_TRIAL_INFO);
      this.dispatchEvent(ModuleCommand.UPDATE_TRIAL_INFO_DIALOG);
    });
  }
}
