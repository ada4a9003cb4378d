/*
 * Connects the server's messages about permanent privileges with ForeverPrivilegeDataCenter and
 * the screens. Info, update and fetch messages are stored first and announced by an event
 * afterwards, so that listeners read the new state. Answers to operations store nothing here:
 * those to purchases open the reward dialog. On loading, the module also hands its flight effect
 * to the code of rewards through a hook.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { rewardHooks } from '#modules/items/common/rewardHooks';
import { SocketCommand } from '#modules/SocketCommand';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { ForeverPrivilegeDataCenter, PrivilegeAction } from './ForeverPrivilegeDataCenter.ts';
import { ForeverPrivilegeEffect } from './ForeverPrivilegeEffect.ts';

const { ForeverPrivilegeDialog, ForeverPrivilegeInfoDialog, ForeverPrivilegeRewardDialog, ForeverPrivilegeBoxDialog } =
  lateDialogs(() => import('./dialogs.ts'));

/** Keeps the permanent privileges as the server tells them, and opens their dialogs. */
export class ForeverPrivilegeController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(ForeverPrivilegeDialog, command.OPEN_FOREVER_PRIVILEGE_DIALOG);
    this.registerDialog(ForeverPrivilegeInfoDialog, command.OPEN_FOREVER_PRIVILEGE_INFO_DIALOG);
    this.registerDialog(ForeverPrivilegeRewardDialog, command.OPEN_FOREVER_PRIVILEGE_REWARD_DIALOG);
    this.registerDialog(ForeverPrivilegeBoxDialog, command.OPEN_FOREVER_PRIVILEGE_HERO_DIALOG);
    // Many screens show badges and offers of the privileges.
    this.addEventListener(command.ASK_FOR_STATE, this, () =>
      ForeverPrivilegeDataCenter.instance.m_forever_privilege_info_tos(),
    );
    // Stored rewards and chests are counted in separate slots, 0 and 1, of the same red point
    // entry, so neither count overwrites the other.
    keepCounted(this, () => ForeverPrivilegeDataCenter.instance.checkRedPoint());
    keepCounted(this, () => ForeverPrivilegeDataCenter.instance.checkHeroRedPoint());
  }

  protected override initNetListeners(): void {
    const command = ModuleCommand;
    this.addSocketListener(SocketCommand.FOREVER_PRIVILEGE_INFO, (info) => {
      ForeverPrivilegeDataCenter.instance.setInfo(info);
      this.dispatchEvent(command.UPDATE_FOREVER_PRIVILEGE_INFO);
    });
    // The event carries the id alone, and the record is read from the data center. When the last
    // privilege turns active, updateOne also asks for the whole info.
    this.addSocketListener(SocketCommand.FOREVER_PRIVILEGE_UPDATE, ({ info }) => {
      ForeverPrivilegeDataCenter.instance.updateOne(info);
      this.dispatchEvent(command.UPDATE_FOREVER_PRIVILEGE_ONE, info.privilege_id);
    });
    this.addSocketListener(SocketCommand.FOREVER_PRIVILEGE_FETCH, ({ fetch_list }) => {
      ForeverPrivilegeDataCenter.instance.setHeroInfo(fetch_list);
      this.dispatchEvent(command.UPDATE_FOREVER_PRIVILEGE_HERO_INFO);
    });
    // Answers to Take and TakeAll pass without a dialog.
    this.addSocketListener(SocketCommand.FOREVER_PRIVILEGE_OP, (answer) => {
      const isPurchase = answer.op_type === PrivilegeAction.Buy || answer.op_type === PrivilegeAction.BuyAll;
      // Several payments may be confirmed at once: each gets its own dialog, one after the other.
      if (isPurchase) PopUpWindows.showInTurn(command.OPEN_FOREVER_PRIVILEGE_REWARD_DIALOG, answer);
    });
  }
}

// While a flight is under way on the same screen, newInstance returns that one, and this onEnd
// isn't run.
rewardHooks.putAside = (screen, from, badge, id, onEnd) =>
  void ForeverPrivilegeEffect.newInstance(screen, from, badge, id, null, onEnd);
