import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';

const { HeroRemarkDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Opens what players say about a hero. Nothing of it is kept: the dialog shows what the server answers. */
export class HeroRemarkController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(HeroRemarkDialog, ModuleCommand.OPEN_HERO_REMARK_DIALOG);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.HERO_COMMENT_INFO, (answer) =>
      this.dispatchEvent(ModuleCommand.UPDATE_HERO_REMARK, answer),
    );
  }
}
