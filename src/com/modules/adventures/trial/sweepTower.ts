import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import type { Button } from '#engine/ui/Button';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { showPrivilege } from '#modules/shop/payment/showPrivilege';
import { hasOneKeySweep, hasSweepPrivilege, showOneKeySweep } from '#modules/shop/payment/sweepPrivilege';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TrialDataCenter } from './TrialDataCenter.ts';

/** `sweep_type` of a sweep: the current floor, all passes with three stars, or all up to the best pass ever. */
const Reach = { Floor: 0, ThreeStars: 1, BestPass: 2 } as const;

const sweep = (reach: number) => TrialDataCenter.instance.m_climb_tower_sweep_tos(reach);

interface SweepButtons {
  readonly sweepBtn: Button;
  readonly allSweepBtn: Button;
  readonly oneKeySweepBtn: Button;
}

/** Tells on the buttons what they wait for. */
export function showSweeps({ sweepBtn, allSweepBtn, oneKeySweepBtn }: SweepButtons): void {
  showPrivilege(sweepBtn, PaymentDataCenter.CLIMB_SWEEP);
  showPrivilege(allSweepBtn, PaymentDataCenter.CLIMB_SWEEP_ALL);
  showOneKeySweep(oneKeySweepBtn, PanelEventConstants.TRIAL, PaymentDataCenter.CLIMB_SWEEP_ONE_KEY);
}

/** Returns whether the player may sweep, and the request has gone out. */
export function sweepFloor(): boolean {
  const isAllowed = hasSweepPrivilege(PaymentDataCenter.CLIMB_SWEEP, '开启本层扫荡');
  if (isAllowed) sweep(Reach.Floor);
  return isAllowed;
}

export function sweepThreeStars(): void {
  const isAllowed = !GlobalConfig.showRecharge || hasSweepPrivilege(PaymentDataCenter.CLIMB_SWEEP_ALL, '开启三星扫荡');
  if (isAllowed) sweep(Reach.ThreeStars);
}

export function sweepToBestPass(): void {
  if (!hasOneKeySweep(PanelEventConstants.TRIAL, PaymentDataCenter.CLIMB_SWEEP_ONE_KEY)) return;
  const text = '一键讨伐可以扫荡至历史最高关卡，按照<br/>通关星数获得讨伐奖励，是否继续？';
  TipsUtil.showDialog(null, text, '提示', () => sweep(Reach.BestPass));
}
