/*
 * Leads from a page of the limited-time activities to a shop in the payment panel. The button is
 * marked while the red point of this page's sub type is lit.
 */
import { ActSubType } from '#core/constants/ActSubType';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { FirstEnterDialogUI } from '#res/activity/FirstEnterDialogUI';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { leaveHub } from '../../timeActivity/leaveHub.ts';

/** Tells players where the present of a VIP level waits. */
export class FirstEnterDialog extends FirstEnterDialogUI {
  static readonly subTypes = [ActSubType.SEND_VIP];

  protected override initUI(): void {
    this.lightButton(this.btn, true);
  }

  protected override addClick(): void {
    // The target is a single string: the panel's id, a bar, then the key of the shop within it.
    this.addOnClick(this, this.btn, () => leaveHub(`${PanelEventConstants.PAYMENT}|${PaymentVO.KEY_SVIP_SHOP}`));
  }

  protected override Refresh(): void {
    const isWaiting = RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.LIMIT_TIME_ACT, ActSubType.SEND_VIP);
    this.markButton(this.btn, isWaiting);
  }
}
