/*
 * Connects the server's messages about silver and forage with `TaxDataCenter` and the dialogs.
 * When the state is asked for, it requests both lists. Each answer is first stored in the data
 * centre and then announced by `UPDATE_TAX_INFO` with the kind it concerns; the order matters,
 * since the dialogs read their data from there.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '#modules/SocketCommand';
import { TaxDialog } from './dialog/TaxDialog.ts';
import { TaxForageDialog } from './dialog/TaxForageDialog.ts';
import { TaxDataCenter } from './TaxDataCenter.ts';

const { TYPE_TAX_SILVER, TYPE_TAX_FORAGE } = TaxDataCenter;

/** Keeps how often silver and forage can be collected, and opens their dialogs. */
export class TaxController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(TaxDialog, ModuleCommand.OPEN_TAX_DIALOG);
    this.registerDialog(TaxForageDialog, ModuleCommand.OPEN_TAX_FORAGE_DIALOG);
    this.addEventListener(ModuleCommand.ASK_FOR_STATE, this, () => {
      TaxDataCenter.instance.m_tax_silver_info_tos();
      TaxDataCenter.instance.m_tax_forage_info_tos();
    });
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.TAX_SILVER_INFO, (info) => {
      TaxDataCenter.instance.updateTaxList(info);
      this.dispatchEvent(ModuleCommand.UPDATE_TAX_INFO, TYPE_TAX_SILVER);
    });
    // The answer names only the way that was used, not what is left, so the data centre lowers
    // that way's count by one itself.
    this.addSocketListener(SocketCommand.TAX_SILVER_FETCH, ({ tax_type }) => {
      TaxDataCenter.instance.onFetch(tax_type);
      this.dispatchEvent(ModuleCommand.UPDATE_TAX_INFO, TYPE_TAX_SILVER);
    });
    this.addSocketListener(SocketCommand.TAX_FORAGE_INFO, ({ info_list }) => {
      TaxDataCenter.instance.updateForageInfoList(info_list);
      this.dispatchEvent(ModuleCommand.UPDATE_TAX_INFO, TYPE_TAX_FORAGE);
    });
    this.addSocketListener(SocketCommand.TAX_FORAGE_FETCH, ({ tax_type }) => {
      TaxDataCenter.instance.onForageFetch(tax_type);
      this.dispatchEvent(ModuleCommand.UPDATE_TAX_INFO, TYPE_TAX_FORAGE);
    });
  }
}
