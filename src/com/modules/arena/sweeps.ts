import { TipsUtil } from '#ui/TipsUtil';
import { offerVipLevel } from '../payment/offerVipLevel.ts';
import { PaymentDataCenter } from '../payment/PaymentDataCenter.ts';
import { ArenaDataCenter } from './ArenaDataCenter.ts';

/** Whether the player's VIP level allows a kind of sweep. If not, he is offered the way to the level that does. */
export function hasSweepPrivilege(privilege: number, gain: string): boolean {
  if (PaymentDataCenter.isOpenPrivilege(privilege)) return true;
  offerVipLevel(PaymentDataCenter.getOpenPrivilegeLv(privilege), gain);
  return false;
}

/** Lets the server fight five challenges at once, if the player agrees. */
export function askForSweep(): void {
  const { instance: arena, SWEEP_TYPE_5_TIMES } = ArenaDataCenter;
  TipsUtil.showDialog(null, '主公，是否连续扫荡5次？', '扫荡确认', () =>
    arena.m_arena_sweep_tos(SWEEP_TYPE_5_TIMES, 1),
  );
}
