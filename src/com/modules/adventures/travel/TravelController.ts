import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { DataCenter } from '#modules/start/login/DataCenter';
import { askWhenOpen } from '#ui/dialogs/askWhenOpen';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { whenDue } from '#ui/whenDue';
import { TravelDataCenter } from './TravelDataCenter.ts';
import type { m_travel_accept_toc, m_travel_info_toc } from './travelMessages.ts';

const { TravelDialog, TravelHeroDialog, TravelPrivilegeDialog2 } = lateDialogs(() => import('./dialogs.ts'));

const travel = () => TravelDataCenter.instance;

/** Keeps the missions of travelling heroes as the server tells them, and opens their screens. */
export class TravelController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(TravelDialog, command.OPEN_TRAVEL_DIALOG);
    this.registerDialog(TravelHeroDialog, command.OPEN_TRAVEL_HERO_DIALOG);
    this.registerDialog(TravelPrivilegeDialog2, command.OPEN_TRAVEL_PRIVILEGE_DIALOG);
    keepCounted(this, () => travel().checkRed());
    keepCounted(this, () => travel().checkPrivilegeRedPoint());
    // The warning of a full score and the red points need these answers before the player opens the screen.
    askWhenOpen(this, PanelEventConstants.TRAVEL, () => {
      travel().m_travel_info_tos();
      PaymentDataCenter.instance.m_payment_shop_info_tos(PaymentVO.KEY_PRIVILEGE_SHOP);
    });
    // When a mission's time is over, the server is asked whether the heroes are back.
    whenDue(
      this,
      () => travel().accept_list.map(({ finish_time }) => finish_time),
      () => travel().accept_list.length > 0 && travel().m_travel_info_tos(),
    );
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.TRAVEL_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.TRAVEL_ACCEPT, this.onAccepted);
  }

  private onInfo(info: m_travel_info_toc): void {
    DataCenter.maxTravelScore = info.max_travel_score;
    travel().SetInfo(info);
    this.dispatchEvent(ModuleCommand.UPDATE_TRAVEL_INFO);
  }

  private onAccepted({ mission_id }: m_travel_accept_toc): void {
    this.dispatchEvent(ModuleCommand.ACCEPT_TRAVEL_EFFECT, mission_id);
  }
}
