/*
 * Stores the number of draws left that the server sends, and then tells the views and the icon
 * list.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '../SocketCommand.ts';
import { LotteryDataCenter } from './LotteryDataCenter.ts';

export class LotteryController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.OPTION_LOTTERY_INFO, ({ rest_num }) => {
      // Set before the events, since `isOpenThousandLottery` reads this number.
      LotteryDataCenter.instance.thousand_lottery_rest_num = rest_num;
      this.dispatchEvent(ModuleCommand.UPDATE_THOUSAND_LOTTERY_INFO);
      this.dispatchEvent(ModuleCommand.SET_ICON_LIST);
    });
  }
}
