import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { MiscConst } from '#core/constants/MiscConst';
import { GlobalConfig } from '#core/GlobalConfig';
import { roleState } from '#core/roleState';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';

const { FINISH_FIGHT } = PaymentDataCenter;
/** From this VIP level on nobody asks how fights may be skipped. */
export const skippingVipLevel = 7;

/** So can everybody where the privilege isn't sold. */
function canSkipFreely(): boolean {
  const hasLevel = roleState.myLevel >= MiscConst.finish_fight_lv_limit || roleState.vipLevel >= skippingVipLevel;
  return !GlobalConfig.showRecharge || hasLevel || PaymentDataCenter.isOpenPrivilege(FINISH_FIGHT);
}

/** Free skips are counted from one level to another. */
export function countsFreeSkips(): boolean {
  return !canSkipFreely() && roleState.myLevel >= MiscConst.free_finish_fight_lv;
}

export function freeSkipsLeft(used: number): number {
  return MiscConst.free_finish_fight_times - used;
}

/** The role level from which on the player may skip fights without paying; 0 if he may now. */
export function levelToSkip(used: number): number {
  const { free_finish_fight_lv, finish_fight_lv_limit } = MiscConst;
  if (canSkipFreely()) return 0;
  if (!countsFreeSkips()) return free_finish_fight_lv;
  return freeSkipsLeft(used) > 0 ? 0 : finish_fight_lv_limit;
}

/** Whether this player may skip fights of a kind. */
export function canSkip(matchType: number, used: number): boolean {
  const kind = ConfigManager.cfg_pay_vip_privilege_function_typeCache.get(FINISH_FIGHT);
  const isListed = numberList(kind?.condition ?? '').includes(matchType);
  return isListed && levelToSkip(used) === 0;
}
