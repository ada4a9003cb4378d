import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';

const { HeroSellDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Opens the sale of hero chips. The bag sells them. */
export class HeroSellController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(HeroSellDialog, ModuleCommand.OPEN_HERO_SELL_DIALOG);
  }
}
