import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '#modules/SocketCommand';
import { ActivityShopDataCenter } from './ActivityShopDataCenter.ts';
import { ActivityShopBuyDialog } from './dialog/ActivityShopBuyDialog.ts';

/** Keeps the shops of activities as the server tells them, and shows what their packs hold. */
export class ActivityShopController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(ActivityShopBuyDialog, ModuleCommand.OPEN_ACTIVITY_SHOP_BUY_DIALOG);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.ACTIVITY_SHOP_INFO, (info) => {
      ActivityShopDataCenter.instance.setData(info);
      this.dispatchEvent(ModuleCommand.UPDATE_ACTIVITY_SHOP_INFO, info.big_type);
    });
    this.addSocketListener(SocketCommand.ACTIVITY_SHOP_UPDATE, (update) => {
      ActivityShopDataCenter.instance.updateData(update);
      this.dispatchEvent(ModuleCommand.UPDATE_ACTIVITY_SHOP_INFO, update.big_type);
    });
  }
}
