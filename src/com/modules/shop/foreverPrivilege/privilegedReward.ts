import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForeverPrivilegeDataCenter } from './ForeverPrivilegeDataCenter.ts';
import type { ForeverPrivilegeVo } from './ForeverPrivilegeVo.ts';

export interface PrivilegedReward {
  readonly privilege: ForeverPrivilegeVo;
  readonly goods: GoodsVO;
}

/** A permanent privilege with the reward that it raises; null where it raises none. */
export function privilegedReward(type: number, rewards: readonly GoodsVO[]): PrivilegedReward | null {
  const privilege = ForeverPrivilegeDataCenter.instance.getInfoVo(type);
  const goods = rewards.findLast(({ typeId }) => typeId === privilege?.bonusItem);
  // A bonus of less than one piece adds nothing.
  return privilege && goods && privilege.raised(goods.num) > goods.num ? { privilege, goods } : null;
}
