/*
 * Passes the server's welfare messages on to `WelfareDataCenter` and then tells the open views to
 * refresh. Full reports replace what is stored, while replies to a claim mostly just lead to a new
 * request, so the state shown comes from the server instead of being worked out here. Dialogs are
 * tied to the commands that open them.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '../SocketCommand.ts';
import { WelfareDialog } from './dialog/WelfareDialog.ts';
import { WelfareGiftBuyTipDialog } from './dialog/WelfareGiftBuyTipDialog.ts';
import { WelfareRewardInfoDialog } from './dialog/WelfareRewardInfoDialog.ts';
import { WelfareDataCenter } from './WelfareDataCenter.ts';

/**
 * Looks up the data center at each call, and takes no parameter, so it can serve as a socket
 * listener that ignores its message.
 */
const askForSigns = () => WelfareDataCenter.instance.m_fuli_sign_info_tos();

/** Keeps what players get for coming back as the server tells it, and opens its dialogs. */
export class WelfareController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(WelfareDialog, command.OPEN_WELFARE_DIALOG);
    this.registerDialog(WelfareRewardInfoDialog, command.OPEN_WELFARE_REWARD_DIALOG);
    this.registerDialog(WelfareGiftBuyTipDialog, command.OPEN_WELFARE_GIFT_BUY_TIP_DIALOG);
  }

  protected override initNetListeners(): void {
    // Stored before the event goes out, because the event carries no data and its listeners have
    // to find the new state in the data center.
    this.addSocketListener(SocketCommand.FULI_SIGN_INFO, (info) => {
      WelfareDataCenter.instance.setSignInfo(info);
      this.dispatchEvent(ModuleCommand.UPDATE_WELFARE_SIGN_INFO);
    });
    // Views refresh at once with the one changed entry, and again when the full report arrives.
    this.addSocketListener(SocketCommand.FULI_SIGN_FETCH, ({ sign_info }) => {
      WelfareDataCenter.instance.updateSignList(sign_info);
      this.dispatchEvent(ModuleCommand.UPDATE_WELFARE_SIGN_INFO);
      // What it adds up to, only the whole says.
      askForSigns();
    });
    this.addSocketListener(SocketCommand.FULI_SIGN_ACC, askForSigns);
    // The reply itself is not stored; the report asked for here comes in through the next
    // listener, which updates the views.
    this.addSocketListener(SocketCommand.FULI_YUEKA_FETCH, () => WelfareDataCenter.instance.m_fuli_yueka_info_tos());
    this.addSocketListener(SocketCommand.FULI_YUEKA_INFO, (info) => {
      WelfareDataCenter.instance.setCardInfo(info);
      this.dispatchEvent(ModuleCommand.UPDATE_WELFARE_CARD_INFO);
    });
  }

  /** Another role may come. */
}
