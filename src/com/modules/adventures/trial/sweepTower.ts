import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { goToVipLevel } from '#modules/shop/payment/offerVipLevel';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { hasSweepPrivilege } from '#modules/shop/payment/sweepPrivilege';
import { TipsUtil } from '#ui/TipsUtil';
import { TrialDataCenter } from './TrialDataCenter.ts';

/** What a sweep takes in, as the server counts it. */
const Reach = { Floor: 0, ThreeStars: 1, BestPass: 2 } as const;
/** The sweep to the best pass opens like a system of its own. */
const oneKeySystem = 100;

const sweep = (reach: number) => TrialDataCenter.instance.m_climb_tower_sweep_tos(reach);

/** Answers whether the sweep has begun. */
export function sweepFloor(): boolean {
  const isAllowed = hasSweepPrivilege(PaymentDataCenter.CLIMB_SWEEP, '开启本层扫荡');
  if (isAllowed) sweep(Reach.Floor);
  return isAllowed;
}

export function sweepThreeStars(): void {
  const isAllowed = !GlobalConfig.showRecharge || hasSweepPrivilege(PaymentDataCenter.CLIMB_SWEEP_ALL, '开启三星扫荡');
  if (isAllowed) sweep(Reach.ThreeStars);
}

/** Opens with the role or with a VIP level, whichever comes first. */
export function sweepToBestPass(): void {
  const { CLIMB_SWEEP_ONE_KEY } = PaymentDataCenter;
  const question = { childId: oneKeySystem, isSystemName: false };
  const lock = SystemAccess.getSysOpenDesc(PanelEventConstants.TRIAL, question);
  if (lock && !PaymentDataCenter.isOpenPrivilege(CLIMB_SWEEP_ONE_KEY)) {
    const level = PaymentDataCenter.getOpenPrivilegeLv(CLIMB_SWEEP_ONE_KEY);
    const offer = `提升至VIP${level}级 或 ${lock}一键讨伐`;
    TipsUtil.showDialog(null, offer, '提升等级', () => goToVipLevel(level));
    return;
  }
  const text = '一键讨伐可以扫荡至历史最高关卡，按照<br/>通关星数获得讨伐奖励，是否继续？';
  TipsUtil.showDialog(null, text, '提示', () => sweep(Reach.BestPass));
}
