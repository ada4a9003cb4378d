/*
 * Turns the server's message about the current pack into the state of an icon and a dialog. Each
 * message replaces the stored id, and an id of 0 or less withdraws the offer.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { IconSwitch, MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { PaymentVipDataCenter } from './PaymentVipDataCenter.ts';
import type { m_svip_pay_info_toc } from './paymentVipMessages.ts';

/**
 * The dialog's module is imported through a function, so it loads on demand rather than with this
 * controller.
 */
const { PaymentVipLevelDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Keeps the pack on offer to players of high VIP levels: its icon shows as long as there is one. */
export class PaymentVipController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(PaymentVipLevelDialog, ModuleCommand.OPEN_PAYMENT_VIP_LEVEL_DIALOG);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.SVIP_PAY_INFO, this.m_svip_pay_info_toc);
  }

  private m_svip_pay_info_toc({ id }: m_svip_pay_info_toc): void {
    // Stored before the events go out, so that their listeners read the new id.
    PaymentVipDataCenter.ins.id = id;
    const state = id > 0 ? IconSwitch.Open : IconSwitch.Close;
    if (id <= 0) this.dispatchEvent(ModuleCommand.CLOSE_PAYMENT_VIP_LEVEL_DIALOG);
    MenuDataCenter.instance.updateIconState(PanelEventConstants.PAYMENT_VIP, state);
    this.dispatchEvent(ModuleCommand.UPDATE_SVIP_PAY_INFO_TOC);
    // Comes after the icon's state is updated, so that a list rebuilt on it sees the new state.
    this.dispatchEvent(ModuleCommand.SET_ICON_LIST);
  }
}
