/*
 * Puts the server's lists of silver and forage into TaxDataCenter, each replacing the former one
 * whole. Both raise the same event, and only after storing, so its listeners read the new list
 * there.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '../SocketCommand.ts';
import { TaxDataCenter } from './TaxDataCenter.ts';

export class TaxController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.TAX_SILVER_INFO, ({ info_list }) => {
      TaxDataCenter.instance.silver = info_list;
      this.dispatchEvent(ModuleCommand.UPDATE_TAX_INFO);
    });
    this.addSocketListener(SocketCommand.TAX_FORAGE_INFO, ({ info_list }) => {
      TaxDataCenter.instance.forage = info_list;
      this.dispatchEvent(ModuleCommand.UPDATE_TAX_INFO);
    });
  }
}
