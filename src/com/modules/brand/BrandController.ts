import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '../SocketCommand.ts';
import { BrandDataCenter } from './BrandDataCenter.ts';

export class BrandController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.GATHER_ACTIVITY_INFO, ({ end_time }) => {
      // Without an end the known one holds.
      if (end_time > 0) BrandDataCenter.instance.endTime = end_time;
      this.dispatchEvent(ModuleCommand.UPDATE_BRAND_EXCHANGE_LIST);
    });
  }
}
