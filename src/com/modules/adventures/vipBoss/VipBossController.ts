import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { VipBossDataCenter } from './VipBossDataCenter.ts';

const { VipBossDialog, VipBossFightTipDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Keeps the bosses for VIP players as the server tells them, and opens their screens. */
export class VipBossController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(VipBossDialog, ModuleCommand.OPEN_VIP_BOSS_DIALOG);
    this.registerDialog(VipBossFightTipDialog, ModuleCommand.OPEN_VIP_BOSS_FIGHT_TIP_DIALOG);
    // Each day has another boss: asks for his state, as the old one says that he is beaten.
    this.addEventListener(ModuleCommand.CHANGE_DAY, this, () => VipBossDataCenter.instance.askForToday());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.VIP_BOSS_INFO, (info) => {
      VipBossDataCenter.instance.setInfo(info);
      this.dispatchEvent(ModuleCommand.VIP_BOSS_UPDATE_INFO);
    });
  }
}
