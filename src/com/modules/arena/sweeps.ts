import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameUtil } from '#core/GameUtil';
import { TipsUtil } from '#ui/TipsUtil';
import { PaymentDataCenter } from '../payment/PaymentDataCenter.ts';
import { PaymentVO } from '../payment/PaymentVO.ts';
import { ArenaDataCenter } from './ArenaDataCenter.ts';

/** Whether the player's VIP level allows a kind of sweep. If not, he is offered the way to the level that does. */
export function hasSweepPrivilege(privilege: number, gain: string): boolean {
  if (PaymentDataCenter.isOpenPrivilege(privilege)) return true;
  const level = PaymentDataCenter.getOpenPrivilegeLv(privilege);
  const link = `${PanelEventConstants.PAYMENT}|${PaymentVO.KEY_SVIP_SHOP}|${level}`;
  TipsUtil.showDialog(null, `提升至VIP${level}级，${gain}`, '提升VIP', () => GameUtil.gotoSystemPanel(link));
  return false;
}

/** Lets the server fight five challenges at once, if the player agrees. */
export function askForSweep(): void {
  const { instance: arena, SWEEP_TYPE_5_TIMES } = ArenaDataCenter;
  TipsUtil.showDialog(null, '主公，是否连续扫荡5次？', '扫荡确认', () =>
    arena.m_arena_sweep_tos(SWEEP_TYPE_5_TIMES, 1),
  );
}
