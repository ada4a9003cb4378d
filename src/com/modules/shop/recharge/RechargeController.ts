/*
 * Connects payments with the server, the platform and the dialogs. Answers of the server are
 * stored in `RechargeDataCenter` and then announced by an event, so dialogs read the data and
 * never the message. An order from the server goes through `pay` to the platform. The first
 * payment is offered after news of waiting gifts, on a change of the main tab or after a won
 * fight; these offers pass through `PopUpWindows` and come back as the event that runs
 * `openFirstPay`.
 */
import { BaseController } from '#core/BaseController';
import { numberList } from '#core/config/cells';
import { MainIconConst } from '#core/constants/MainIconConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { lateDialogs } from '#core/lateDialogs';
import { ConsoleUtils } from '#core/log/ConsoleUtils';
import { doings } from '#core/net/Doings';
import { roleState } from '#core/roleState';
import { engine } from '#engine/Engine';
import { SocketCommand } from '#modules/SocketCommand';
import { IconSwitch, MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { m_payment_request_toc } from '../payment/paymentMessages.ts';
import { FirstRechargeDialog } from './dialog/FirstRechargeDialog.ts';
import type { FirstPay } from './FirstPay.ts';
import { payArgumentsOf, payInfoOf } from './payInfoOf.ts';
import { RechargeDataCenter, type RechargeVO } from './RechargeDataCenter.ts';
import type { FirstPayOffer } from './rechargeEvents.ts';
import type { p_daily_pay_info, p_first_pay_info } from './rechargeMessages.ts';

/**
 * The module is imported by a function, so its dialogs needn't be loaded along with this
 * controller.
 */
const { ContinuePayDialog, DailyPayDialog, FireFoldPayDialog, FireFoldBuyTips } = lateDialogs(
  () => import('./dialogs.ts'),
);

/** The main tabs on which the first payment is offered, and the number of such offers after a login. */
const offerTabs: readonly number[] = [MainIconConst.TAB_CITY, MainIconConst.TAB_GUAJI];
const mostOffers = 2;
/**
 * In ms, handed to `PopUpWindows` with the offer.
 */
const offerDelay = { usual: 500, afterFight: 700 };
/** How long the result of a fight is shown before the offer covers it. */
const resultMs = 1000;
/** From this VIP level on, won fights bring no offer. */
const noOfferFrom = 7;

/** Takes the orders of the server to the platform, whatever the player buys for money, and offers a first payment. */
export class RechargeController extends BaseController {
  /**
   * Counts only the offers made by `offerOnTab`; those after fights or after news from the server
   * don't use it up.
   */
  private offersByTab = 0;
  /** When the fight was won that has brought the offer, in ms of the engine's clock. */
  private wonAt = 0;

  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.PAY_SHOP_BUY, this, this.buyGold);
    // Known from the login on: players who use a Pandora box while their first payment is still doubled are warned.
    for (const event of [ModuleCommand.REFRESH_PAY_SHOP_LIST, ModuleCommand.ASK_FOR_STATE]) {
      this.addEventListener(event, this, () => RechargeDataCenter.instance.m_payment_shop_tos());
    }
    this.addEventListener(ModuleCommand.OPEN_FIRST_RECHARGE_DIALOG, this, this.openFirstPay);
    this.addEventListener(ModuleCommand.CLOSE_FIRST_RECHARGE_DIALOG, this, () => this.closeDialog(FirstRechargeDialog));
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, () => {
      // `ContinuePayDialog` takes this point away when it is opened.
      RedPointMgr.ins.SetRedData(PanelEventConstants.CONTINUE_PAY, 0, 1);
    });
    keepCounted(this, () => RechargeDataCenter.instance.checkRedPoints());
    this.registerDialog(ContinuePayDialog, ModuleCommand.OPEN_CONTINUE_PAY_DIALOG);
    this.registerDialog(DailyPayDialog, ModuleCommand.OPEN_DAILY_PAY_DIALOG);
    this.registerDialog(FireFoldBuyTips, ModuleCommand.OPEN_FIRE_FOLD_PAY_TIPS);
    this.addEventListener(ModuleCommand.OPEN_FIRE_FOLD_PAY_DIALOG, this, () => {
      // The event does nothing at all while recharging is hidden, not even show the tip.
      if (!GlobalConfig.showRecharge) return;
      // The dialog reads this record without a check for null, so it must be there before the
      // dialog opens.
      if (RechargeDataCenter.instance.fire_fold_pay_info) this.openDialog(FireFoldPayDialog, null);
      else TipsUtil.showTips('活动已结束或暂未开始');
    });
    this.addEventListener(ModuleCommand.CLOSE_FIRE_FOLD_PAY_DIALOG, this, () => this.closeDialog(FireFoldPayDialog));
    this.addEventListener(ModuleCommand.ON_CLICK_MAIN_TAB_CHANGER, this, this.offerOnTab);
    this.addEventListener(ModuleCommand.ON_MAIN_BATTLE_FIGHT_SUCC, this, this.offerAfterFight);
  }

  protected override initNetListeners(): void {
    // The end of a round trip: `REFRESH_PAY_SHOP_LIST` sends the request, the answer is stored
    // here, and `PAY_SHOP_LIST` tells of it.
    this.addSocketListener(SocketCommand.PAYMENT_SHOP, ({ list }) => {
      RechargeDataCenter.instance.payShopGoodsList = list;
      this.dispatchEvent(ModuleCommand.PAY_SHOP_LIST);
    });
    this.addSocketListener(SocketCommand.PAYMENT_REQUEST, this.pay);
    // The first payment is doubled, the next one isn't: asks for the amounts anew.
    this.addSocketListener(SocketCommand.PAYMENT_PAY_RESULT, () => {
      this.dispatchEvent(ModuleCommand.REFRESH_PAY_SHOP_LIST);
    });
    this.addSocketListener(SocketCommand.FIRST_PAY_INFO, ({ task_list }) => {
      // Stored first, because `hasReward` looks through the stored tiers.
      this.firstPay.updateFirstPayTaskInfoList(task_list);
      if (this.firstPay.hasReward()) this.offer(offerDelay.usual);
    });
    // Changes the one tier in place. A gift id that isn't in the list changes nothing, though the
    // event is still sent.
    this.addSocketListener(SocketCommand.FIRST_PAY_FETCH, ({ task }) => this.firstPay.updateFirstPayTaskInfo(task));
    this.listenForOffers();
  }

  private listenForOffers(): void {
    const command = SocketCommand;
    this.addSocketListener(command.CONTINUE_PAY_INFO, ({ list }) => {
      RechargeDataCenter.instance.setContinuePayInfoList(list);
      this.dispatchEvent(ModuleCommand.UPDATE_CONTINUE_PAY_INFO);
    });
    this.addSocketListener(command.DAILY_PAY_INFO, ({ info }) => this.setDailyPay(info));
    this.addSocketListener(command.DAILY_PAY_FETCH, ({ is_finished }) => {
      // Until the gift is finished, a fetch alone changes nothing here.
      if (!is_finished) return;
      MenuDataCenter.instance.updateIconState(PanelEventConstants.DAILY_PAY, IconSwitch.Close);
      // Without a record the red point goes out at the next count, as its status is no longer
      // `Ready`.
      this.setDailyPay(null);
      this.dispatchEvent(ModuleCommand.CLOSE_DAILY_PAY_DIALOG);
    });
    // Despite its name, `task_list` is a single record here, not an array as in `FIRST_PAY_INFO`.
    this.addSocketListener(command.CHOICE_PAY_INFO, ({ task_list }) => this.setChoice(task_list));
    this.addSocketListener(command.CHOICE_PAY_FETCH, ({ task }) => this.setChoice(task));
  }

  override reset(): void {
    // Also drops an opening that `openFirstPay` has put off, as its timer is registered for this
    // object.
    engine.timer.clearAll(this);
    this.offersByTab = 0;
    this.wonAt = 0;
  }

  private setDailyPay(info: p_daily_pay_info | null): void {
    RechargeDataCenter.instance.daily_pay_info = info;
    this.dispatchEvent(ModuleCommand.UPDATE_DAILY_PAY_INFO);
  }

  private setChoice(info: p_first_pay_info): void {
    RechargeDataCenter.instance.fire_fold_pay_info = info;
    this.dispatchEvent(ModuleCommand.UPDATE_FIRE_FOLD_PAY);
  }

  private buyGold({ pay_money = 0, vip_type = 0 }: Partial<RechargeVO>): void {
    // A missing `vip_type` counts as 0: `{ pay_money: 30 }` orders gold for 30, while the same
    // with a `vip_type` of 2 is ignored here.
    if (vip_type === 0) RechargeDataCenter.instance.m_payment_recharge_tos(pay_money);
  }

  /** Hands an order of the server to the platform. Every payment goes this way. */
  private pay(order: m_payment_request_toc): void {
    // An order with `call_type` 0 is only logged and never reaches the platform.
    if (order.call_type === 0) ConsoleUtils.warn('无效的充值请求');
    else hooks.platform.recharge(payInfoOf(order), payArgumentsOf(order));
  }

  // ---- the offer for a first payment ----

  private get firstPay(): FirstPay {
    return RechargeDataCenter.instance.firstPay;
  }

  private offer(delay: number, data: FirstPayOffer | null = null): void {
    doings.unasked(() => PopUpWindows.oncePopUpWindows(ModuleCommand.OPEN_FIRST_RECHARGE_DIALOG, data, delay));
  }

  private offerOnTab(tab: number): void {
    // Other tabs and tabs without a waiting gift return before the count, so they don't use up one
    // of the two offers.
    if (!offerTabs.includes(tab) || this.offersByTab >= mostOffers || !this.firstPay.hasReward()) return;
    this.offersByTab++;
    this.offer(offerDelay.usual);
  }

  private offerAfterFight(pass: number): void {
    const isDue = numberList(MiscConst.first_pay_show).includes(pass);
    // Milder than the condition for tabs: a player who has bought nothing has no gift waiting, but
    // isn't done either, and so gets this offer. VIP 6 still sees it, VIP 7 doesn't.
    if (!isDue || roleState.vipLevel >= noOfferFrom || this.firstPay.isDoneToday) return;
    // Noted before the offer is queued, because `openFirstPay` reckons from the win and not from
    // the moment its turn comes.
    this.wonAt = engine.timer.currTimer;
    this.offer(offerDelay.afterFight, { delay: true });
  }

  private openFirstPay(offer?: FirstPayOffer): void {
    if (!GlobalConfig.showRecharge) {
      // No dialog will open for this offer, so its entry is removed.
      PopUpWindows.removePopUpWindowVO(ModuleCommand.OPEN_FIRST_RECHARGE_DIALOG);
      return;
    }
    // Only what is left of the second is waited for. A fight won at 10000 with the opening at
    // 10700 leaves 300 ms; an opening at 12000 gives -1000, and the dialog opens at once. Offers
    // without `delay` never wait.
    const wait = offer?.delay ? this.wonAt + resultMs - engine.timer.currTimer : 0;
    const open = () => this.openDialog(FirstRechargeDialog, null);
    if (wait > 0) engine.timer.once(wait, this, PopUpWindows.putOff(doings.postponed(open)));
    else open();
  }
}
