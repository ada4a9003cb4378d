/*
 * Carries a purchase between the game, the server and the platform. A buy event just asks the
 * server for an order; when the order comes back, pay hands it to the platform. After a payment
 * result the shop list is requested again, and its answer is stored and announced.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { hooks } from '#core/hooks';
import { ConsoleUtils } from '#core/log/ConsoleUtils';
import type { m_payment_request_toc } from '../payment/paymentMessages.ts';
import { SocketCommand } from '../SocketCommand.ts';
import { payArgumentsOf, payInfoOf } from './payInfoOf.ts';
import { RechargeDataCenter, type RechargeVO } from './RechargeDataCenter.ts';

/** Takes the orders of the server to the platform, whatever the player buys for money. */
export class RechargeController extends BaseController {
  protected override initModuleListeners(): void {
    const recharge = RechargeDataCenter.instance;
    // Orders that were waiting when the connection broke are taken up again.
    this.addEventListener(ModuleCommand.RECONNECT_SUCCESS, this, () => recharge.confirmWaiting());
    this.addEventListener(ModuleCommand.PAY_SHOP_BUY, this, this.buyGold);
    this.addEventListener(ModuleCommand.REFRESH_PAY_SHOP_LIST, this, () => recharge.m_payment_shop_tos());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.PAYMENT_SHOP, ({ list }) => {
      // Stored before the event goes out, as its listeners may read the list at once.
      RechargeDataCenter.instance.payShopGoodsList = list;
      this.dispatchEvent(ModuleCommand.PAY_SHOP_LIST);
    });
    // Passed without binding: pay mustn't use this.
    this.addSocketListener(SocketCommand.PAYMENT_REQUEST, this.pay);
    // The first payment of an amount may have been doubled: the next one isn't.
    this.addSocketListener(SocketCommand.PAYMENT_PAY_RESULT, () => {
      // Comes back to this controller, whose listener above asks for the list.
      this.dispatchEvent(ModuleCommand.REFRESH_PAY_SHOP_LIST);
    });
    this.addSocketListener(SocketCommand.CHOICE_PAY_INFO, ({ task_list }) => {
      RechargeDataCenter.instance.fire_fold_pay_info = task_list;
    });
  }

  private buyGold({ pay_money = 0, vip_type = 0 }: Partial<RechargeVO>): void {
    // Goods with a vip_type send nothing from here; a missing one counts as 0.
    if (vip_type === 0) RechargeDataCenter.instance.m_payment_recharge_tos(pay_money);
  }

  /** The only way by which a payment begins. */
  private pay(order: m_payment_request_toc): void {
    // Type 0 marks an order as invalid: it is logged and never reaches the platform.
    if (order.call_type === 0) ConsoleUtils.warn('无效的充值请求');
    else hooks.platform.recharge(payInfoOf(order), payArgumentsOf(order));
  }
}
