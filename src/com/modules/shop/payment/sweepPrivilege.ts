import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import type { Button } from '#engine/ui/Button';
import { showLock } from '#ui/controls/showLock';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { waitsFor } from '#ui/waitsFor';
import { goToVipLevel, offerVipLevel } from './offerVipLevel.ts';
import { PaymentDataCenter } from './PaymentDataCenter.ts';

/** Whether the player's VIP level allows a kind of sweep. If not, he is offered the way to the level that does. */
export function hasSweepPrivilege(privilege: number, gain: string): boolean {
  if (PaymentDataCenter.isOpenPrivilege(privilege)) return true;
  offerVipLevel(PaymentDataCenter.getOpenPrivilegeLv(privilege), gain);
  return false;
}

/** The sweep to the end opens like a system of its own, with this sub id. */
const oneKeySystem = 100;

/** Tells on the button of a sweep to the end which level it waits for. */
export function showOneKeySweep(button: Button, sysId: number, privilege: number): void {
  const isOpen = SystemAccess.isOpen(sysId, oneKeySystem) || PaymentDataCenter.isOpenPrivilege(privilege);
  showLock(button, isOpen ? '' : waitsFor(sysId, oneKeySystem));
}

/**
 * Whether the player may sweep to the end. It takes a level of the role or a VIP level; a player with neither is told
 * of both.
 */
export function hasOneKeySweep(sysId: number, privilege: number): boolean {
  const lock = SystemAccess.getSysOpenDesc(sysId, { childId: oneKeySystem, isSystemName: false });
  if (!lock || PaymentDataCenter.isOpenPrivilege(privilege)) return true;
  const level = PaymentDataCenter.getOpenPrivilegeLv(privilege);
  const text = `${lock}一键讨伐`;
  if (!GlobalConfig.showRecharge) TipsUtil.showTips(text);
  else TipsUtil.showDialog(null, `提升至VIP${level}级 或 ${text}`, '提升等级', () => goToVipLevel(level));
  return false;
}
