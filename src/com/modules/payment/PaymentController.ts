/*
 * Files what the server tells of the pay shops and of the daily code, and then announces it. The
 * shop event carries only the business type, the key under which the shop is stored.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '../SocketCommand.ts';
import { PaymentDataCenter } from './PaymentDataCenter.ts';

export class PaymentController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.PAYMENT_SHOP_INFO, (info) => {
      PaymentDataCenter.instance.setPaymentVOInfo(info.biz_type, info);
      this.dispatchEvent(ModuleCommand.UPDATE_PAYMENT_SHOP_INFO, info.biz_type);
    });
    this.addSocketListener(SocketCommand.DAILY_AD_CODE_INFO, (info) => {
      PaymentDataCenter.instance.dailyAdCodeInfo = info;
      // Reads the info stored just above, so it has to come after it.
      PaymentDataCenter.instance.checkDailyAdCodeRedPoint();
      this.dispatchEvent(ModuleCommand.UPDATE_DAILY_AD_CODE, info);
    });
  }
}
