/*
 * Turns the two help events into the opening and closing of HelpDialog. The help value passes
 * through unread; the dialog itself tells page numbers from texts.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { tellClosed } from '#ui/dialogs/openScreen';
import { HelpDialog, type HelpText } from './HelpDialog.ts';

/** Opens help texts, one at a time. */
export class HelpController extends BaseController {
  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.OPEN_HELP_DIALOG, this, (help: HelpText) => {
      // With showRecharge off no dialog opens, so tellClosed runs at once in its place.
      if (GlobalConfig.showRecharge) this.openDialog(HelpDialog, help);
      else tellClosed();
    });
    this.addEventListener(ModuleCommand.CLOSE_HELP_DIALOG, this, () => this.closeDialog(HelpDialog));
  }
}
