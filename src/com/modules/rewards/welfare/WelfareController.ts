/*
 * Connects the server's welfare messages, the two data centers and the dialogs. Info answers are
 * stored in a data center first and announced with an event afterwards, so that listeners read the
 * new state. Changes such as a new VIP level, a purchase or a fetched card aren't worked out on
 * the client but lead to a fresh request. The passes and daily boxes are first asked for on
 * entering the map, the sign-in and month cards on ASK_FOR_STATE.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { secondsPerHour } from '#core/util/DateUtil';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { whenDue } from '#ui/whenDue';
import { WelfareDialog } from './dialog/WelfareDialog.ts';
import { WelfareGiftBuyTipDialog } from './dialog/WelfareGiftBuyTipDialog.ts';
import { WelfareRewardInfoDialog } from './dialog/WelfareRewardInfoDialog.ts';
import { WarMakesDataCenter } from './WarMakesDataCenter.ts';
import { WelfareDataCenter } from './WelfareDataCenter.ts';

/**
 * These four dialogs are reached through a dynamic import, so this module has no static dependency
 * on their code.
 */
const { SpecialFundsDialog, SpecialFundsShowRewardDialog, WelfareWarMakesBuyDialog, WelfareWarMakesAllDialog } =
  lateDialogs(() => import('./dialogs.ts'));

const askForSigns = () => WelfareDataCenter.instance.m_fuli_sign_info_tos();

/** Keeps the rewards for coming back, such as the sign-in and month cards, and opens their dialogs. */
export class WelfareController extends BaseController {
  /** The hour of the last heartbeat, counted since 1970; 0 before the first one. */
  private hour = 0;

  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.addEventListener(command.OPEN_WELFARE_DIALOG, this, (param) => {
      // A dialog that is already there only changes its page. Without a `child_id`, `goTo` gets
      // undefined and falls back to the sign-in.
      const panel = this.dialogInSight(WelfareDialog);
      if (panel) panel.goTo(param?.child_id);
      else this.openDialog(WelfareDialog, param);
    });
    this.registerDialog(WelfareRewardInfoDialog, command.OPEN_WELFARE_REWARD_DIALOG);
    this.registerDialog(WelfareGiftBuyTipDialog, command.OPEN_WELFARE_GIFT_BUY_TIP_DIALOG);
    this.registerDialog(SpecialFundsDialog, command.OPEN_SPECIAL_FUNDS_DIALOG);
    this.registerDialog(SpecialFundsShowRewardDialog, command.OPEN_SPECIAL_FUNDS_REWARD_DIALOG);
    this.registerDialog(WelfareWarMakesBuyDialog, command.OPEN_WAR_MAKES_BUY_DIALOG);
    this.registerDialog(WelfareWarMakesAllDialog, command.OPEN_WAR_MAKES_ALL_DIALOG);

    this.addEventListener(command.FIRST_MAP_ENTER, this, () => {
      WarMakesDataCenter.instance.askForAll();
      WelfareDataCenter.instance.m_daily_fuli_info_tos();
    });
    this.addEventListener(command.ASK_FOR_STATE, this, () => {
      askForSigns();
      WelfareDataCenter.instance.m_fuli_yueka_info_tos();
    });
    // With a higher VIP level, some days of the sign-in can be taken once more.
    this.addEventListener(command.ATTR_CHANGE_VIP_LEVEL, this, askForSigns);
    // A month card has been bought: asks for its state.
    this.addEventListener(command.UPDATE_PAYMENT_SHOP_INFO, this, (businessType: number) => {
      const { instance: welfare } = WelfareDataCenter;
      if (welfare.isCardShop(businessType)) welfare.m_fuli_yueka_info_tos();
    });
    // `getVipCardState` doesn't look at the clock, so a card past its end still counts as bought
    // until a new answer replaces its `end_time`. The ends are passed as a function, as the list
    // changes with each answer.
    whenDue(
      this,
      () => WelfareDataCenter.instance.cardEnds,
      () => WelfareDataCenter.instance.m_fuli_yueka_info_tos(),
    );
    // `instance` is looked up inside the callbacks and not once here, so a count reads the data
    // center that `perRole` returns at that moment.
    keepCounted(this, () => WelfareDataCenter.instance.checkSignRedPoint());
    keepCounted(this, () => WelfareDataCenter.instance.checkCardRedPoint());
    keepCounted(this, () => WelfareDataCenter.instance.checkBoxRedPoint());
    keepCounted(this, () => WarMakesDataCenter.instance.checkTokenRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.FULI_SIGN_INFO, (info) => {
      WelfareDataCenter.instance.setSignInfo(info);
      this.dispatchEvent(ModuleCommand.UPDATE_WELFARE_SIGN_INFO);
    });
    // This answer holds a single day. `updateSignList` replaces a day that is already in the list
    // and ignores an unknown one, which then comes with the full answer.
    this.addSocketListener(SocketCommand.FULI_SIGN_FETCH, ({ sign_info }) => {
      WelfareDataCenter.instance.updateSignList(sign_info);
      this.dispatchEvent(ModuleCommand.UPDATE_WELFARE_SIGN_INFO);
      // Asks for the number of signed days, and for the chests that they open.
      askForSigns();
    });
    // The content of this answer isn't used: the new states of the chests come with the sign-in
    // info.
    this.addSocketListener(SocketCommand.FULI_SIGN_ACC, askForSigns);
    this.addSocketListener(SocketCommand.FULI_YUEKA_FETCH, () => WelfareDataCenter.instance.m_fuli_yueka_info_tos());
    this.addSocketListener(SocketCommand.FULI_YUEKA_INFO, (info) => {
      WelfareDataCenter.instance.setCardInfo(info);
      this.dispatchEvent(ModuleCommand.UPDATE_WELFARE_CARD_INFO);
    });
    // Passes arrive one at a time, so the event names the type that has changed.
    this.addSocketListener(SocketCommand.FULI_TOKEN_INFO, (info) => {
      WarMakesDataCenter.instance.setInfo(info);
      this.dispatchEvent(ModuleCommand.UPDATE_WELFARE_WAR_MAKES_INFO, info.type);
    });
    this.addSocketListener(SocketCommand.DAILY_FULI_INFO, (info) => {
      WelfareDataCenter.instance.fuliInfo = info;
      this.dispatchEvent(ModuleCommand.M_DAILY_FULI_INFO_TOC);
    });
    this.addSocketListener(SocketCommand.SYSTEM_HEARTBEAT, this.onHeartbeat);
  }

  /** Asks for the daily boxes each hour, as each of them can be opened at certain hours only. */
  private onHeartbeat({ server_time }: { readonly server_time: number }): void {
    // Counts whole hours through all days, so the comparison also holds across midnight. A server
    // time of 7199 gives hour 1, and 7200 gives hour 2.
    const hour = Math.floor(server_time / secondsPerHour);
    // The first heartbeat only stores the hour. A jump over several hours sends one request, and a
    // time that goes back sends none but becomes the new starting point.
    if (this.hour > 0 && hour > this.hour) WelfareDataCenter.instance.m_daily_fuli_info_tos();
    this.hour = hour;
  }
}
