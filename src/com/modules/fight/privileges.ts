import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { MiscConst } from '#core/constants/MiscConst';
import { DataCenter } from '../login/DataCenter.ts';

/** Rows of the VIP privileges: the right to skip fights, and the fast speeds by their number. */
const skipping = 1;

const rowOf = (privilege: number) => ConfigManager.cfg_pay_vip_privilege_function_typeCache.get(privilege);

/** The VIP level from which fights may be played at a speed. */
export function vipLevelFor(speed: number): number {
  return speed > 1 ? (rowOf(speed)?.open_vip_level ?? 0) : 0;
}

/** May skip fights as often as he likes, by his VIP level alone. */
function isVipSkipper(): boolean {
  return DataCenter.vipLevel >= (rowOf(skipping)?.open_vip_level ?? 0);
}

function canSkipFreely(): boolean {
  return isVipSkipper() || DataCenter.myLevel >= MiscConst.finish_fight_lv_limit;
}

/** Free skips are counted from one level to another. */
export function countsFreeSkips(): boolean {
  return !canSkipFreely() && DataCenter.myLevel >= MiscConst.free_finish_fight_lv;
}

export function freeSkipsLeft(used: number): number {
  return MiscConst.free_finish_fight_times - used;
}

/** Whether this player may skip fights of a kind. */
export function canSkip(matchType: number, used: number): boolean {
  const isListed = numberList(rowOf(skipping)?.condition ?? '').includes(matchType);
  return isListed && (canSkipFreely() || (countsFreeSkips() && freeSkipsLeft(used) > 0));
}
