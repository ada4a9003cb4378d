import { ForeverPrivilegeDataCenter } from '../foreverPrivilege/ForeverPrivilegeDataCenter.ts';
import { ForeverPrivilegeVo } from '../foreverPrivilege/ForeverPrivilegeVo.ts';
import type { GoodsVO } from '../goods/GoodsVO.ts';

export const { FOREVER_PRIVILEG_TRIAL } = ForeverPrivilegeVo;

/** The permanent privilege of the tower with the reward that it raises; null where it raises none. */
export function privilegedReward(
  rewards: readonly GoodsVO[],
): { privilege: ForeverPrivilegeVo; goods: GoodsVO } | null {
  const privilege = ForeverPrivilegeDataCenter.instance.getInfoVo(FOREVER_PRIVILEG_TRIAL);
  const goods = rewards.findLast(({ typeId }) => typeId === privilege?.bonusItem);
  return privilege && goods ? { privilege, goods } : null;
}
