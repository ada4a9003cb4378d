/*
 * Feeds BannerShopDataCenter from two messages: the shop's info replaces everything, and the
 * answer to a purchase exchanges one pack. Both end in UPDATE_BANNER_SHOP_INFO. On
 * CHECK_BANNER_SHOP_TIPS_AD it also registers the dialog as a pop-up if the sale is due.
 */
import { BaseController } from '#core/BaseController';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { lateDialogs } from '#core/lateDialogs';
import { roleState } from '#core/roleState';
import { SocketCommand } from '#modules/SocketCommand';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { BannerShopDataCenter } from './BannerShopDataCenter.ts';

const { BannerShopDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Keeps the sale of packs around heroes as the server tells it, and offers it after the login. */
export class BannerShopController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(BannerShopDialog, ModuleCommand.OPEN_BANNER_SHOP_DIALOG);
    this.addEventListener(ModuleCommand.CHECK_BANNER_SHOP_TIPS_AD, this, this.offer);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.BANNER_SHOP_INFO, (info) => {
      BannerShopDataCenter.instance.info = info;
      this.dispatchEvent(ModuleCommand.UPDATE_BANNER_SHOP_INFO);
    });
    this.addSocketListener(SocketCommand.PAYMENT_BUY, (answer) => {
      // onBought ignores failed purchases and those with another shop's id, so this listener need
      // not filter; the event is sent in either case.
      BannerShopDataCenter.instance.onBought(answer);
      this.dispatchEvent(ModuleCommand.UPDATE_BANNER_SHOP_INFO);
    });
  }

  /** Offers the sale once after the login, to players from a certain VIP level on. */
  private offer(): void {
    // All three must hold. isOnSale is false without info or with every pack sold out, so nothing
    // is offered then.
    const isDue =
      BannerShopDataCenter.instance.isOnSale &&
      roleState.vipLevel >= MiscConst.banner_shop_vip &&
      MenuDataCenter.instance.isIconOpen(PanelEventConstants.BANNER_SHOP);
    // The dialog clears this entry again when it closes.
    if (isDue) PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_BANNER_SHOP_DIALOG);
  }
}
