/*
 * Ties three commands to the guidebook's dialogs, whose classes come through one dynamic import.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';

/**
 * The import stands inside a function, so loading the controller doesn't load the dialogs with it;
 * lateDialogs decides when that happens.
 */
const { GameHelperDialog, GameHelperHelperDialog, GameHelperWikiDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Opens the screens of the game's own guidebook. */
export class GameHelperController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(GameHelperDialog, command.OPEN_GAME_HELPER_DIALOG);
    this.registerDialog(GameHelperHelperDialog, command.OPEN_GAME_HELPER_HELPER_DIALOG);
    this.registerDialog(GameHelperWikiDialog, command.OPEN_GAME_HELPER_WIKI_DIALOG);
  }
}
