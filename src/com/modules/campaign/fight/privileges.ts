import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { MiscConst } from '#core/constants/MiscConst';
import { GlobalConfig } from '#core/GlobalConfig';
import { roleState } from '#core/roleState';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';

const { FINISH_FIGHT } = PaymentDataCenter;

/** So can everybody where the privilege isn't sold. */
function canSkipFreely(): boolean {
  const hasLevel = roleState.myLevel >= MiscConst.finish_fight_lv_limit;
  return !GlobalConfig.showRecharge || hasLevel || PaymentDataCenter.isOpenPrivilege(FINISH_FIGHT);
}

/** Free skips are counted from one level to another. */
export function countsFreeSkips(): boolean {
  return !canSkipFreely() && roleState.myLevel >= MiscConst.free_finish_fight_lv;
}

export function freeSkipsLeft(used: number): number {
  return MiscConst.free_finish_fight_times - used;
}

/** Whether this player may skip fights of a kind. */
export function canSkip(matchType: number, used: number): boolean {
  const kind = ConfigManager.cfg_pay_vip_privilege_function_typeCache.get(FINISH_FIGHT);
  const isListed = numberList(kind?.condition ?? '').includes(matchType);
  return isListed && (canSkipFreely() || (countsFreeSkips() && freeSkipsLeft(used) > 0));
}
