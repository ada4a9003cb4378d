/*
 * Joins the server's messages about these shops to the data center and the dialogs. Opening times
 * are stored in `FailedShopDataCenter`, while goods and purchases are passed on as events and kept
 * by the dialog that shows them.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { SocketCommand } from '#modules/SocketCommand';
import { FailedShopDialog } from './dialog/FailedShopDialog.ts';
import { FailedShopTips } from './dialog/FailedShopTips.ts';
import { FailedShopDataCenter } from './FailedShopDataCenter.ts';

/** Tells of the shops that come after a defeat, and opens them. */
export class FailedShopController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(FailedShopDialog, command.OPEN_FAILED_SHOP_DIALOG);
    // In versions without payments the command does nothing, and the shop stays marked as new,
    // because it is the tip that takes the mark away when it opens.
    this.addEventListener(command.OPEN_FAILED_SHOP_TIPS, this, (shopId: number) => {
      if (GlobalConfig.showRecharge) this.openDialog(FailedShopTips, shopId);
    });
    this.addEventListener(command.CLOSE_FAILED_SHOP_TIPS, this, () => this.closeDialog(FailedShopTips));
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.FAILED_SHOP_OPEN, ({ open_list }) => {
      FailedShopDataCenter.instance.SetShopList(open_list);
    });
    // `open_list` is a single pair here. It is stored before the event goes out, so that listeners
    // already find the closing time.
    this.addSocketListener(SocketCommand.FAILED_SHOP_UPDATE, ({ open_list: shop }) => {
      FailedShopDataCenter.instance.UpdateShopList(shop);
      this.dispatchEvent(ModuleCommand.FAILED_SHOP_ADD, shop.key);
    });
    this.addSocketListener(SocketCommand.FAILED_SHOP_INFO, (info) => {
      this.dispatchEvent(ModuleCommand.UPDATE_FAILED_SHOP_INFO, info);
    });
    this.addSocketListener(SocketCommand.FAILED_SHOP_BUY, (answer) => {
      this.dispatchEvent(ModuleCommand.UPDATE_FAILED_SHOP_BUY, answer);
    });
  }
}
