/*
 * Ties the commands of the two shops to their dialogs and requests the weekly and monthly packs
 * ahead of any dialog.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { lateDialogs } from '#core/lateDialogs';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { askWhenOpen } from '#ui/dialogs/askWhenOpen';

const { KEY_WELFARE_WEEK, KEY_WELFARE_MONTH } = PaymentVO;
/**
 * The dialogs are reached only through this import callback; a static import of them here would
 * load their code along with the controller.
 */
const { TeHuiShopDialog, ShopGrainDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Opens the shops whose packs come back. */
export class TeHuiShopController extends BaseController {
  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.OPEN_TE_HUI_SHOP_DIALOG, this, (param) => {
      const shop = this.dialogInSight(TeHuiShopDialog);
      // A shop already open is turned to the page rather than opened twice. Without a child_id,
      // goTo falls back to its default, the weekly page.
      if (shop) shop.goTo(param?.child_id);
      else this.openDialog(TeHuiShopDialog, param);
    });
    this.registerDialog(ShopGrainDialog, ModuleCommand.OPEN_SHOP_GRAIN_DIALOG);
    // Asked for early, as one of their packs may be free.
    askWhenOpen(this, PanelEventConstants.TE_HUI_SHOP, () => {
      for (const shop of [KEY_WELFARE_WEEK, KEY_WELFARE_MONTH])
        PaymentDataCenter.instance.m_payment_shop_info_tos(shop);
    });
  }
}
