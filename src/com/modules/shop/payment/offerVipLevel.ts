import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { EventName } from '#core/EventData';
import { SystemAccess } from '#core/SystemAccess';
import { TipsUtil } from '#ui/TipsUtil';
import { PaymentVO } from './PaymentVO.ts';

/** Tells what a VIP level would bring, and offers the way to it. */
export function offerVipLevel(level: number, gain: string): void {
  TipsUtil.showDialog(null, `提升至VIP${level}级，${gain}`, '提升VIP', () => goToVipLevel(level));
}

/** Opens the page of a VIP level. If the way is open, the event closes what the player comes from. */
export function goToVipLevel(level: number, closeEvent: EventName | null = null): void {
  SystemAccess.gotoSystemPanel(`${PanelEventConstants.PAYMENT}|${PaymentVO.KEY_SVIP_SHOP}|${level}`, closeEvent);
}
