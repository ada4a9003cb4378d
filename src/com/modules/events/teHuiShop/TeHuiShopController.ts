import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';

const { TeHuiShopDialog, ShopGrainDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Opens the shops whose packs come back. */
export class TeHuiShopController extends BaseController {
  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.OPEN_TE_HUI_SHOP_DIALOG, this, (param) => {
      const shop = this.dialogInSight(TeHuiShopDialog);
      if (shop) shop.goTo(param?.child_id);
      else this.openDialog(TeHuiShopDialog, param);
    });
    this.registerDialog(ShopGrainDialog, ModuleCommand.OPEN_SHOP_GRAIN_DIALOG);
  }
}
