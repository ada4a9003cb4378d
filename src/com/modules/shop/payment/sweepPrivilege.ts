import { offerVipLevel } from './offerVipLevel.ts';
import { PaymentDataCenter } from './PaymentDataCenter.ts';

/** Whether the player's VIP level allows a kind of sweep. If not, he is offered the way to the level that does. */
export function hasSweepPrivilege(privilege: number, gain: string): boolean {
  if (PaymentDataCenter.isOpenPrivilege(privilege)) return true;
  offerVipLevel(PaymentDataCenter.getOpenPrivilegeLv(privilege), gain);
  return false;
}
