/*
 * Connects the siege game with the rest of the client. Module commands open its dialogs, and the
 * server's progress message goes to the data center, whose gift count is handed over for the red
 * points. No move or fight passes through here.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { SiegelordDataCenter } from './SiegelordDataCenter.ts';
import type { m_siegelord_info_toc } from './siegelordMessages.ts';

const { SiegelordGameDialog, SiegelordSceneDialog, SiegelordResultDialog } = lateDialogs(() => import('./dialogs.ts'));

/** The siege game, in which cities send troops against each other. It is played in the client alone. */
export class SiegelordController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(SiegelordGameDialog, ModuleCommand.OPEN_SIEGELORD_GAME_DIALOG);
    // Not modal, and closed by a command: the result dialog sends that command when it closes, and
    // leaves it out when the player tries again.
    this.registerDialog(SiegelordSceneDialog, ModuleCommand.OPEN_SIEGELORD_SCENE_DIALOG, {
      isModal: false,
      closeEvent: ModuleCommand.CLSOE_SIEGELORD_SCENE_DIALOG,
    });
    this.registerDialog(SiegelordResultDialog, ModuleCommand.OPEN_SIEGELORD_RESULT_DIALOG);
    keepCounted(this, () => SiegelordDataCenter.instance.countGifts());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.SIEGELORD_INFO, (progress: m_siegelord_info_toc) => {
      SiegelordDataCenter.instance.setSiegelordInfo(progress);
    });
  }
}
