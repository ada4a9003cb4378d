import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { MiscConst } from '#core/constants/MiscConst';
import { GlobalConfig } from '#core/GlobalConfig';
import { roleState } from '#core/roleState';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';

const { FINISH_FIGHT } = PaymentDataCenter;
/** From this VIP level on, all fights can be skipped. */
export const skippingVipLevel = 7;

/**
 * Whether the player can skip any fight: by his level or a privilege, or because the privilege isn't sold on this platform.
 */
function canSkipFreely(): boolean {
  const hasLevel = roleState.myLevel >= MiscConst.finish_fight_lv_limit || roleState.vipLevel >= skippingVipLevel;
  return !GlobalConfig.showRecharge || hasLevel || PaymentDataCenter.isOpenPrivilege(FINISH_FIGHT);
}

/** Whether the player's skips are limited: he has reached the level for a number of free ones, but not yet that for any. */
export function countsFreeSkips(): boolean {
  return !canSkipFreely() && roleState.myLevel >= MiscConst.free_finish_fight_lv;
}

export function freeSkipsLeft(used: number): number {
  return MiscConst.free_finish_fight_times - used;
}

/** The role level at which the player can skip fights; 0 if he can now. `used` are his free skips. */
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
