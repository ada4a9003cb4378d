/*
 * Stores each race the server tells of, together with the type of the one running now. The event
 * follows the storing and names the race that changed, which needn't be the current one.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '../SocketCommand.ts';
import { TopsActDataCenter } from './TopsActDataCenter.ts';

export class TopsActivityController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.TOPS_ACTIVITY_INFO, ({ info, cur_act_type }) => {
      TopsActDataCenter.ins.setInfo(info, cur_act_type);
      this.dispatchEvent(ModuleCommand.TOPS_ACTIVITY_INFO_TOC, info.act_type);
    });
  }
}
