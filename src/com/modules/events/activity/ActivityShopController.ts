/*
 * Stores the shop data that the server sends and then announces it, both for the activity as a
 * whole and for single shops. A full info replaces an activity's shops, while an update changes
 * goods within one of them.
 */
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
      // False for the first info of an activity, as there is nothing to compare. Later, purchase
      // counts going from "0,1" to "0,2" make it true.
      const hasSold = ActivityShopDataCenter.instance.setData(info);
      this.dispatchEvent(ModuleCommand.UPDATE_ACTIVITY_SHOP_INFO, info.big_type);
      // The comparison doesn't tell which shop has sold, so every shop in the info is announced.
      for (const { shop_id } of hasSold ? info.shop_list : []) this.dispatchEvent(ModuleCommand.SHOP_BUY_TOC, shop_id);
    });
    this.addSocketListener(SocketCommand.ACTIVITY_SHOP_UPDATE, (update) => {
      ActivityShopDataCenter.instance.updateData(update);
      this.dispatchEvent(ModuleCommand.UPDATE_ACTIVITY_SHOP_INFO, update.big_type);
      this.dispatchEvent(ModuleCommand.SHOP_BUY_TOC, update.shop_id);
    });
  }
}
