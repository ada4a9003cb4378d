/*
 * Opens a help dialog on one event and closes it on another. _dialog holds the open one and
 * returns to null when the dialog raises CLOSE, which is what lets the next help in.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { EventType } from '#engine/core/EventType';
import { HelpDialog, type HelpText } from './HelpDialog.ts';

declare module '#core/EventData' {
  interface EventData {
    OPEN_HELP_DIALOG: HelpText;
  }
}

/** Opens help texts, one at a time. */
export class HelpController extends BaseController {
  static instance: HelpController;
  private _dialog: HelpDialog | null = null;

  constructor() {
    super();
    HelpController.instance = this;
  }

  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.OPEN_HELP_DIALOG, this, this.openHelp);
    this.addEventListener(ModuleCommand.CLOSE_HELP_DIALOG, this, () => this._dialog?.close());
  }

  /**
   * A request that comes while a help is up is dropped, not queued: the open text stays. With
   * showRecharge off, none opens.
   */
  private openHelp(help: HelpText): void {
    if (!GlobalConfig.showRecharge || this._dialog) return;
    this._dialog = new HelpDialog();
    this._dialog.once(EventType.CLOSE, this, () => {
      this._dialog = null;
    });
    this._dialog.open(false, help);
  }
}
