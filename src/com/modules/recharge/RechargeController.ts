import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '../SocketCommand.ts';
import { RechargeDataCenter } from './RechargeDataCenter.ts';

export class RechargeController extends BaseController {
  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.RECONNECT_SUCCESS, this, () => RechargeDataCenter.instance.confirmWaiting());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.CHOICE_PAY_INFO, ({ task_list }) => {
      RechargeDataCenter.instance.fire_fold_pay_info = task_list;
    });
  }
}
